using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what a person's page does when somebody is due for care; nothing is gained by it.</summary>
static class CharacterBurnishArrival
{
    [Arrival(SQ.CHARACTER_BURNISH)]
    static IEnumerator Arrive(string person = "c02350")
    {
        yield return CharacterInfoArrival.Arrive(person, CharacterInfoType.BurnishToInfo);
        SVO.on_view_chara.status = CharaVO.STATUS_FATIGUE;
    }
}

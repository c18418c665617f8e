using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what a person's page does when somebody is due for care; nothing is gained by it.</summary>
static class CharacterBurnishArrival
{
    [Arrival(SQ.CHARACTER_BURNISH)]
    static IEnumerator Arrive(string person = "c02350")
    {
        yield return CharacterInfoArrival.Arrive(person, nameof(CharacterInfoType.BurnishToInfo));
        var tired = SVO.on_view_chara;
        tired.status = CharaVO.STATUS_FATIGUE;
        SVO.m_GiftingResponseVo = new()
        {
            chara_after_care = new(tired.chara_id, tired.trust_level, tired.trust_level, tired.trust_exp, tired.trust_exp, tired.trust_exp_table)
        };
    }
}

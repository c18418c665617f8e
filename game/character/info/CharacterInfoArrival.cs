using System.Collections;
using static Tomoshibi.CharacterInfoType;

namespace Tomoshibi;

/// <summary>Whose page opens, and with what.</summary>
static class CharacterInfoArrival
{
    /// <param name="why">Also decides where the player comes back to.</param>
    public static SQ Person(string charaId, CharacterInfoType why)
    {
        (SVO.m_TransrateCharacterInfoId, SVO.m_CharacterInfoType) = (charaId, why);
        return SQ.CHARACTER_INFO;
    }

    /// <param name="person">Who isn't there yet joins the account.</param>
    /// <param name="level">0 leaves the person as is.</param>
    /// <param name="room">The event whose battle rooms the player comes from.</param>
    [Arrival(SQ.CHARACTER_INFO)]
    internal static IEnumerator Arrive(string person = "c02350", CharacterInfoType page = Normal, int level = 0, string room = "")
    {
        yield return BattleArrival.Prepare(new
        {
            SVO.session, quest = "a00002-q00001", difficulty = 1, party = person, level, sheets = 0, tools = "", dice = 1, drops = -1
        });
        yield return ScreenlessLogIn.Call(MemberProxy.GetUserData, MemberProxy.m_GetUserData);
        yield return ScreenlessLogIn.Call(CharaProxy.List, CharaProxy.m_List);
        Person(person, page);
        if (CharaVO.SerchFrom_chara_id(person) is { } owned)
            SVO.on_view_chara = new(owned);
        if (page is GiftToBurnish or BurnishToInfo)
            AnswerCare(SVO.on_view_chara);
        if (room.Length == 0)
            yield break;
        yield return ScreenlessLogIn.Call(() => QuestProxy.ContinuouslBattleStatus(room), QuestProxy.m_ContinuousBattleStatus);
        SVO.continual_battle_room!.isContinualBattleRoomScene = true;
    }

    /// <summary>Somebody has been cared for, and nothing was gained by it.</summary>
    static void AnswerCare(CharaVO person) => SVO.m_GiftingResponseVo = new()
    {
        chara_after_care = new(person.chara_id, person.trust_level, person.trust_level, person.trust_exp, person.trust_exp, person.trust_exp_table)
    };
}

using System.Collections;

namespace Tomoshibi;

/// <summary>The quest that those who meet in the test scene set out for.</summary>
static class CoopTestArrival
{
    [Arrival(SQ.COOP)]
    static IEnumerator Arrive(string quest = "e02201-q00002", int difficulty = 1)
    {
        yield return BattleArrival.Prepare(new { SVO.session, quest, difficulty, party = "c01001,c00570,c01630", level = 0, sheets = 0, tools = "", dice = 1, drops = -1 });
        SVO.m_CallAccessoryProxyList = SVO.m_CallCharaProxyList = SVO.m_CallItemBoxProxyList = SVO.m_CallPartyProxyList = false;
        yield return ScreenlessLogIn.Call(MemberProxy.GetUserData, MemberProxy.m_GetUserData);
        yield return ScreenlessLogIn.Call(static () => AccessoryProxy.List(), AccessoryProxy.m_List);
        yield return ScreenlessLogIn.Call(static () => QuestProxy.List(null, null), QuestProxy.m_List);
        yield return ScreenlessLogIn.Call(CharaProxy.List, CharaProxy.m_List);
        yield return ScreenlessLogIn.Call(static () => QuestProxy.Helper(null, null), QuestProxy.m_Helper);
        yield return ScreenlessLogIn.Call(static () => PartyProxy.List(null, null, false), PartyProxy.m_List);
        BattleArrival.SetQuest(quest, difficulty, false);
    }
}
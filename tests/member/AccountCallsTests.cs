/*
 * Sends the requests of the menus one by one, for a new and for an advanced account, and waits for
 * each answer through PlayerSession.Until. The answers land in the static SVO, from which some
 * later questions take their arguments and the final asserts compare one answer with another.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Everything that the menus ask for, of accounts that differ most.</summary>
public sealed class AccountCallsTests : Stage
{
    [Theory]
    [InlineData(AccountStart.New)]
    [InlineData(AccountStart.Advanced)]
    public void Every_question_of_the_menus_is_answered(AccountStart start)
    {
        using var session = new PlayerSession(start);
        var someone = "";
        (BaseProxy Call, Action Ask)[] questions =
        [
            (AccessoryProxy.m_List, static () => AccessoryProxy.List()),
            (CharaProxy.m_List, CharaProxy.List),
            (PartyProxy.m_List, static () => PartyProxy.List(null, null, false)),
            (ItemBoxProxy.m_List, static () => ItemBoxProxy.List()),
            (MemberProxy.m_GetUserData, MemberProxy.GetUserData),
            (MemberProxy.m_DailyLogin, MemberProxy.DailyLogin),
            (MemberProxy.m_GetMypage, MemberProxy.GetMypageData),
            (MemberProxy.m_GetTutorialSkipReward, MemberProxy.GetTutorialSkipReward),
            (MemberProxy.m_MemberRecordData, static () => MemberProxy.GetMemberRecordData(MemberProxy.Self)),
            (MemberProxy.m_GetFriendData, static () => MemberProxy.GetFriendData(SVO.user_data.user_id)),
            (CharaProxy.m_GetIdList, () => CharaProxy.GetIdList(SVO.chara_list.chara[0].chara_group_id, ids => someone = ids[0])),
            (QuestProxy.m_List, static () => QuestProxy.List(null, null)),
            (QuestProxy.m_Helper, static () => QuestProxy.Helper(null, null)),
            (QuestProxy.m_ArchiveCleardScenarioQuestListProxy, static () => QuestProxy.ArchiveCleardScenarioQuestListCall(null)),
            (DropProxy.m_DropLocation, static () => DropProxy.DropLocation("itm10001", null)),
            (PresentBoxProxy.m_GetPresentList, static () => PresentBoxProxy.GetPresentList_Call(null, PresentBoxProxy.All, PresentBoxProxy.All)),
            (PresentBoxProxy.m_GetReceiveHistoryList, static () => PresentBoxProxy.GetReceiveHistoryList_Call(1, new())),
            (AchievementProxy.AchievementListProxy, static () => AchievementProxy.AchievementListCall(false)),
            (AchievementProxy.EventAchievementListProxy, static () => AchievementProxy.EventAchievementListCall()),
            (RequestProxy.m_Check, RequestProxy.Check),
            (RequestProxy.m_Proposal, RequestProxy.Proposal),
        ];
        foreach (var (call, ask) in questions)
        {
            ask();
            session.Until(call);
        }

        // The friend asked about is the player, so the same user_id must come back, and the first
        // id of the group must be the person whose group was asked for.
        Assert.Equal((SVO.chara_list.chara[0].chara_id, SVO.user_data.user_id, 5), (someone, SVO.friend_data.user_id, SVO.request_slots.Count));
        // Counts from one answer must agree with lists from another: chara_cnt with the people and
        // present_cnt with the presents.
        Assert.Equal((SVO.chara_list.chara.Count, SVO.user_data.present_cnt), (SVO.m_MemberRecord.chara_cnt, SVO.m_PresentList.presents.Count));
    }
}

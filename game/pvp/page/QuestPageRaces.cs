/*
 * Runs the race dialogs of the quest page as steps of the page's mode. A click or a call changes
 * the mode to an INIT value, Step does that mode's work once, and the LOOP modes wait until a
 * dialog or a request is ready. Opening the info or rank dialog and closing the ranking all end in
 * CLICK_INIT. The ranking that was fetched is kept here and serves both the leader's panel and the
 * ranking dialog. Load has to run first, as it initialises two of the dialogs.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>What races have on the quest page beside their rooms: who leads, who may run, and what a rank brings.</summary>
public sealed class QuestPageRaces(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts, QuestPageChoice choice)
{
    PvpRankingTop m_PvpRankingTop = new();

    PvpCurrentStateCtrl Standing => parts.m_PvpCurrentStateCtrl;
    PvpInfoDialogCtrl People => parts.m_pvpInfoDialogCtrl;
    Pvp2RankRewardListDialogCtrl Ranks => parts.m_pvp2RankRewardsDialogCtrl;
    QuestPvpRankingDialogCtrl Ranking => parts.m_PvpRankingDialogCtrl;

    /// <summary>
    /// True when the mode was dealt with. A LOOP mode whose condition doesn't hold yet drops to the
    /// default, so false can also mean that a dialog is still moving.
    /// </summary>
    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.PVP_GET_RANKING_API_INIT: AskForRanking(); return true;
            case MODE.PVP_GET_RANKING_API_LOOP when PvpQuestProxy.m_PvpRanking.m_callback_task_finish:
                // The switch has no case for this mode, so the chain goes on with whoever else
                // steps the page.
                mode.Change(MODE.PVP_QUEST_EVENT_REWARD_LIST_API_INIT);
                return true;
            case MODE.PVP_RANKING_DIALOG_INIT when Ranking.isOpen(): mode.Change(MODE.PVP_RANKING_DIALOG_LOOP); return true;
            case MODE.PVP_RANKING_DIALOG_CLOSE_INIT: CloseRanking(); return true;
            case MODE.PVP_RANKING_DIALOG_CLOSE_LOOP when Ranking.isClose(): EndRanking(); return true;
            case MODE.PVP_INFO_OPEN_INIT: OpenPeople(); return true;
            case MODE.PVP_INFO_OPEN_LOOP when People.IsOpen() && People.IsLoaded: EndWait(); return true;
            case MODE.PVP2_RANK_REWARDS_DIALOG_OPEN_INIT: AskForRanks(); return true;
            // OpenRanks is passed along instead of called, because it reads rewards that exist
            // only after the answer.
            case MODE.PVP2_RANK_REWARDS_DIALOG_API_LOOP: mode.Await(PvpQuestProxy.m_Pvp2RankRewardList, OpenRanks); return true;
            case MODE.PVP2_RANK_REWARDS_DIALOG_OPEN_LOOP when Ranks.IsOpen() && Ranks.IsLoaded: EndWait(); return true;
            default: return false;
        }
    }

    public void Load()
    {
        foreach (var dialog in (StandardDialogCtrl[])[People, Ranks])
        {
            // The lambda captures this turn's dialog, so each one closes itself.
            dialog.Init(null, () => dialog.CloseRq(null), false);
            dialog.Node.Active = false;
        }
    }

    void AskForRanking()
    {
        mode.Change(MODE.PVP_GET_RANKING_API_LOOP);
        // Calls back before it returns, so the ranking is stored by the time a later Step sees the
        // finish flag.
        PvpQuestProxy.GetPVPRanking(choice.EventId, OnSuccessPvpRankingAPICallback);
    }

    void OnSuccessPvpRankingAPICallback(PvpRankingTop data) => m_PvpRankingTop = data;

    /// <summary>The first of the ranking stands beside the quests as long as these do.</summary>
    public void ShowLeader()
    {
        // An empty ranking hides the panel, which also protects the access to the first entry
        // below.
        Standing.Node.Active = m_PvpRankingTop.ranking.Count > 0;
        if (!Standing.Node.Active)
            return;
        Standing.Init(m_PvpRankingTop.ranking[0], OnPvpRankingDialogOpenCallback);
        if (!Standing.IsOpen())
            Standing.OpenRq();
    }

    /// <summary>
    /// Only asks the panel to close; IsLeaderHidden tells when it has.
    /// </summary>
    public void HideLeader()
    {
        if (Standing.Node.Active && Standing.IsOpen())
            Standing.CloseRq();
    }

    /// <summary>
    /// Reading this also changes something: once the panel has closed, its node is switched off. It
    /// is meant to be polled after HideLeader.
    /// </summary>
    public bool IsLeaderHidden
    {
        get
        {
            if (Standing.Node.Active && !Standing.IsClose())
                return false;
            Standing.Node.Active = false;
            return true;
        }
    }

    void OnPvpRankingDialogOpenCallback()
    {
        // Without the click lock nothing happens, so a press that comes while the lock is taken
        // can't open the dialog.
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        Ranking.Node.Active = true;
        Ranking.Init(m_PvpRankingTop.ranking, OnPvpRankingDialogCloseCallback);
        Ranking.OpenRq();
        mode.Change(MODE.PVP_RANKING_DIALOG_INIT);
    }

    void OnPvpRankingDialogCloseCallback()
    {
        // Closing counts only once the dialog is fully open. A second press finds the mode already
        // at PVP_RANKING_DIALOG_CLOSE_INIT and is ignored.
        if (mode.Now != MODE.PVP_RANKING_DIALOG_LOOP)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        mode.Change(MODE.PVP_RANKING_DIALOG_CLOSE_INIT);
    }

    void CloseRanking()
    {
        Ranking.CloseRq();
        mode.Change(MODE.PVP_RANKING_DIALOG_CLOSE_LOOP);
    }

    void EndRanking()
    {
        // Done only after the dialog reports itself closed; switching the node off earlier would
        // cut the closing short.
        Ranking.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>False for quests that are no races.</summary>
    public bool ShowInfo(string eventType, QuestVO quest)
    {
        switch (eventType)
        {
            case OutGameConst.EVENT_TYPE_PVP: OpenPvpInfoDialog(quest); return true;
            case OutGameConst.EVENT_TYPE_PVP2: OpenPvp2RankRewardsDialog(quest); return true;
            default: return false;
        }
    }

    /// <summary>Those whom the quest names, the rarest first. One that admits everybody names nobody.</summary>
    public void OpenPvpInfoDialog(QuestVO quest)
    {
        People.Node.Active = true;
        // The list of ids wins over the buffs: a group with 2 ids and 3 buffs shows only those 2
        // characters. Ids without a row are dropped, and equal rarities are ordered by id so that
        // the order stays the same each time.
        People.SetCharacters(battle_group_mast_Proxy.GetGroupId(quest.enlist_chara_group_id ?? "") is not { } group ? []
            : [.. (group.chara_id_list.Count > 0
                ? group.chara_id_list.Select(chara_mast_Proxy.Get_chara_mast_VO_From_chara_id).OfType<chara_mast_VO>()
                : group.buff_list.SelectMany(chara_mast_Proxy.Get_chara_mast_VOs_From_buff_id))
                .OrderByDescending(static row => row.rarity).ThenBy(static row => row.chara_id, StringComparer.Ordinal)]);
        People.OpenRq(null);
        mode.Change(MODE.PVP_INFO_OPEN_INIT);
    }

    /// <summary>
    /// The dialog was already asked to open; this covers the page until EndWait sees it open and
    /// loaded.
    /// </summary>
    void OpenPeople()
    {
        SA.m_APILoadingCtrl.OpenRq();
        mode.Change(MODE.PVP_INFO_OPEN_LOOP);
    }

    void OpenPvp2RankRewardsDialog(QuestVO quest)
    {
        // Limited means that the group exists and names at least one id or buff. Otherwise the
        // button is hidden and has no callback, as there would be nobody to list.
        var isLimited = battle_group_mast_Proxy.GetGroupId(quest.enlist_chara_group_id ?? "") is { } group
            && (group.chara_id_list.Count > 0 || group.buff_list.Count > 0);
        Ranks.Node.Active = true;
        Ranks.SetQuest(quest);
        Ranks.SetActivePlayableCharacterButton(isLimited);
        Ranks.SetPlayableCharacterButtonCallback(isLimited ? OpenPvpInfoDialog : null);
        mode.Change(MODE.PVP2_RANK_REWARDS_DIALOG_OPEN_INIT);
    }

    void AskForRanks()
    {
        // Set by OpenPvp2RankRewardsDialog before it changes to the mode that leads here, so it
        // isn't null.
        var quest = Ranks.QuestVO!;
        mode.Call(MODE.PVP2_RANK_REWARDS_DIALOG_API_LOOP,
            () => PvpQuestProxy.Pvp2RankRewardList(quest.chapter_id, quest.quest_id, quest.difficulty, quest.rarity));
    }

    void OpenRanks()
    {
        var rewards = SVO.m_Pvp2RankRewardListResponseVO;
        // The rows are filled before the dialog opens, so it never shows the rewards of the quest
        // looked at before.
        Ranks.SetARankRewards(rewards.a_rank_rewards);
        Ranks.SetBRankRewards(rewards.b_rank_rewards);
        Ranks.SetCRankRewards(rewards.c_rank_rewards);
        Ranks.OpenRq(null);
        SA.m_APILoadingCtrl.OpenRq();
        mode.Change(MODE.PVP2_RANK_REWARDS_DIALOG_OPEN_LOOP);
    }

    /// <summary>
    /// Closes the loading cover that OpenPeople or OpenRanks opened, so both have to end here.
    /// </summary>
    void EndWait()
    {
        SA.m_APILoadingCtrl.CloseRq();
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>What happens to a room is not said over it.</summary>
    public void CloseInfo()
    {
        // Dialogs that are inactive or already closed are skipped.
        foreach (var dialog in (StandardDialogCtrl[])[People, Ranks])
            if (dialog.Node.Active && !dialog.IsClose())
                dialog.CloseRq(null);
    }
}

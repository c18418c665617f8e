/*
 * Writes the server's answers to the start and the end of a battle into SVO. TakeStart and
 * TakeTrialStart store the start answer, whose quest_no and drops are needed later to report the
 * outcome. TakeResult and TakeTrialResult expect SVO.m_QuestRegisterBattleVO to hold that outcome
 * already, since it decides whether growth is taken over. New action points go through
 * TakeActionPoints, which keeps the notice of a full stock in step.
 */
namespace Tomoshibi;

public static partial class QuestProxy
{
    static void TakeStart(Dictionary<string, object?> data)
    {
        var start = SVO.m_QuestStartResponseVO = DeserializeQuestStartResponse(data);
        // An answer without a boost leaves the player's present one untouched.
        if (start.exp_boost is { } boost)
            SVO.user_data.exp_boost = boost;
        TakeActionPoints(start.quest_key);
        SetStage(start.rarity);
    }

    static void TakeTrialStart(Dictionary<string, object?> data)
    {
        const int OnlyStage = 1;
        SVO.m_QuestStartResponseVO = new(null, null, DictionaryUtil.GetString(data, "quest_no"), OnlyStage, []);
        // A trial's answer brings no new stock here, so the notice is planned again from the one
        // the player already has.
        SVO.user_data.quest_key?.AddRecoverPushNotification(LocalPushManager.ID_ACTION_RECOVER);
        SetStage(OnlyStage);
    }

    static void SetStage(int rarity)
    {
        if (SVO.battle_quest is not { } quest)
            return;
        // The rarity is set before the quest looks up its master data.
        quest.rarity = rarity;
        quest.GetClientMaster();
    }

    /// <summary>
    /// Replaces the player's stock, even with null. The notice is replanned or removed only when
    /// there is a stock; with null it stays as it was.
    /// </summary>
    internal static void TakeActionPoints(MandateVO? stock)
    {
        SVO.user_data.quest_key = stock;
        stock?.AddRecoverPushNotification(LocalPushManager.ID_ACTION_RECOVER);
    }

    /// <summary>The player's own level, and what a fight has used up.</summary>
    internal static void TakeGrowth(QuestRegisterResponseVO result)
    {
        // The old rank must be compared before the new one is stored. Going from 11 to 12 clears
        // m_CallItemBoxProxyList; an unchanged rank leaves the flag as it is.
        var player = SVO.user_data;
        // What a full lantern holds grows along, and with it what is told of the bottle that fills it.
        SVO.m_CallItemBoxProxyList &= player.rank == result.rank_after;
        (player.rank, player.exp, player.exp_table) = (result.rank_after, result.exp_after,
            OutGameUtility.GetReachedExpTable(result.exp_table, result.rank_after == player.max_rank));
        (player.exp_boost, player.event_key) = (result.exp_boost, result.event_key);
        TakeActionPoints(result.quest_key);
    }

    static void TakeResult(Dictionary<string, object?> data)
    {
        var result = SVO.m_QuestRegisterResponseVO = QuestRegisterDeserialize(data);
        var player = SVO.user_data;
        // After a defeat or a retreat, rank, action points and limits stay as they are; rewards
        // and tickets below are still taken over.
        if (SVO.m_QuestRegisterBattleVO.m_QuestResult == QuestRegisterBattleVO.RESULT_CLEAR)
        {
            TakeGrowth(result);
            (player.max_party_cnt, player.max_salvage_cnt) = (result.max_party_cnt_after, result.max_salvage_cnt_after);
            (player.curr_follow_cnt, player.max_follow_cnt) = (result.curr_follow_cnt, result.max_follow_cnt);
        }

        // Null for an event quest, so that neither next_quest_id nor the flag for a finished story
        // is touched by one.
        var story = SVO.battle_quest is { chapter_type: OutGameConst.CHAPTER_TYPE_NORMAL } quest ? quest : null;
        if (story is not null)
            player.next_quest_id = result.next_quest_id;

        SVO.m_IsNewRewardItems = RewardBase.FindNew(result.drop_reward);
        PresentBoxProxy.TakeGranted(data);
        ItemBoxProxy.SyncUserdataFromReward(data);

        player.challenge_ticket = result.challenge_ticket_after;
        // The count is written after the rewards are synced, so the number the server gives for
        // the consumed item is the one that stands.
        if (!string.IsNullOrEmpty(result.consume_item_id))
            foreach (var item in SVO.item_list.items.Where(item => item.item_id == result.consume_item_id))
                item.SetCount(result.consume_item_after_cnt);

        // Harder forms are won for the first time even later.
        if (story is { difficulty: 1 } && result.first_clear && result.next_quest_id.IsNullOrNullStringOrEmpty()
            && battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(story.chapter_id) is { tab_number: 1 })
        {
            PlayerPrefsEx.SetInt(OutGameConst.key_ClearAllQuest, 0);
            PlayerPrefsEx.Save();
        }
    }

    static void TakeTrialResult(Dictionary<string, object?> data)
    {
        var result = SVO.m_QuestRegisterResponseVO = TrialQuestRegisterDeserialize(data);
        // A trial takes over only the action points, and only when won; rank and experience are
        // left alone.
        if (SVO.m_QuestRegisterBattleVO.m_QuestResult == QuestRegisterBattleVO.RESULT_CLEAR)
            TakeActionPoints(result.quest_key);
        ItemBoxProxy.SyncUserdataFromReward(data);
    }
}

/*
 * Handles a tap on a quest: the checks run one after another, and the first that fails ends the
 * tap. A quest that can be paid for goes to GoOn, which stores it in choice and picks the next
 * mode; missing stamina leads to the recovery dialog or to a refusal. Refuse keeps the click lock
 * until its dialog is closed. GoAheadDirectlyBattle fills the battle fields of SVO for players
 * still in their lessons, both from here and when the page is entered.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>A tap on a quest: whether the player can afford it, and what has to be chosen before he sets out.</summary>
public sealed class QuestPageStart(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
    QuestPageChoice choice, QuestPageMemory memory, QuestPageSortie sortie, QuestPageRooms rooms)
{
    public void OnStartButtonClickCallback(QuestVO quest)
    {
        SVO.battle_quest_list_type = choice.EventType;
        if (!clicks.Take())
            return;
        if (choice.IsWithOthers && !sortie.CheckTime(quest))
            return;
        // A quest without a master row needs a ticket too, since null differs from the story-only
        // type.
        if (choice.EventType == OutGameConst.EVENT_TYPE_CHALLENGE_EVENT && SVO.user_data.challenge_ticket < 1
            && quest.m_battle_quest_mast_VO?.battle_type != OutGameConst.BATTLE_TYPE_ONLY_SCENARIO)
        {
            Refuse(text_mast_Proxy.Get_string("QUEST_CHARANGE_TICKET_SHORTAGE_MESSAGE"));
            return;
        }
        // Two cases ask for an item: a free boss quest of a scenario event, and a co-op quest that
        // names one. An empty id in co-op means no item. HasQuestStartConsumeItem opens the
        // refusal itself, so here it is enough to return.
        if (choice.EventType == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && quest.IsFreeBossQuest()
            && !HasQuestStartConsumeItem(quest.GetConsumeItemId(), quest.GetConsumeItemCnt())
            || choice.IsCoop && quest.GetConsumeItemId().Length > 0
                && !HasQuestStartConsumeItem(quest.GetConsumeItemId(), quest.GetConsumeItemCnt()))
            return;
        // The flag is stored in the same step, so it agrees with the cost that is compared below.
        var cost = (SVO.is_battle_actpoint_campaign = IsActPointCampaign(choice.RunningChapter)) ? quest.campaign_cost : quest.cost;
        var stamina = SVO.user_data.quest_key!;
        // With a cost of 20, a current stamina of 25 goes on, 5 with a maximum of 30 opens the
        // recovery, and 5 with a maximum of 15 is refused, since even a full bar would not do.
        if (stamina.curr >= cost)
            GoOn(quest);
        else if (stamina.max >= cost)
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            choice.SetJumpSQInfo();
            mode.Change(MODE.ACT_POINT_RECOVER_DIALOG_OPEN_INIT);
        }
        else
            Refuse(text_mast_Proxy.Get_string("QUEST_COST_OVER_MESSAGE"));
    }

    /// <summary>Quests of the chapter take less oil for a while.</summary>
    public static bool IsActPointCampaign(QuestListVO? chapter) => chapter?.actPointCampaignVO?.IsRunning() == true;

    void GoOn(QuestVO quest)
    {
        choice.m_SelectQuestVO = quest;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        if (!QuestPageChoice.HasLearnedToFight)
        {
            GoAheadDirectlyBattle(quest.chapter_id, quest.quest_id);
            mode.Change(MODE.QUEST_PARTY_SET_PARTY_API_INIT);
        }
        else if (QuestPageSortie.IsOnlyStory(quest))
        {
            SVO.battle_quest = quest;
            SVO.battle_party = SVO.party_list.default_party;
            SVO.battle_helper = choice.m_SelectHelperVO;
            memory.SaveJumpQuestInfo();
            mode.Change(sortie.StartMode);
        }
        else
        {
            choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_QUEST_LIST;
            if (choice.IsRoom)
                choice.m_ContinualBattleRoomPartyVO = new();
            else if (!choice.IsWithOthers)
                parts.m_QuestHelperListCtrl.SetBringRandomHelperToDefault();
            choice.m_AfterCloseOpenMode = choice.IsRoom ? MODE.CONTINUAL_BATTLE_ROOM_PARTY_LIST_API_INIT
                : choice.IsWithOthers ? rooms.Begin(quest)
                : MODE.QUEST_PARTY_OPEN_INIT;
            mode.Change(MODE.QUEST_CHAPTER_LIST_CLOSE_INIT);
        }
    }

    /// <summary>A first battle has its own party, as far as the player knows its people.</summary>
    public void GoAheadDirectlyBattle(string chapterId, string questId)
    {
        var party = tutorial_party_mast_Proxy.GetTutorialPartyByStageId($"{chapterId}-{questId}") is { } row ? new PartyVO(row) : new();
        party.party_no = 1;
        // Places of characters the player does not own are emptied before a leader is sought,
        // because that search leaves out whoever still stands in a sub place.
        if (!IsOwned(party.leader_chara_id))
            (party.leader_chara_id, party.leader_chara_group_id, party.leader_chara) = ("", "", null);
        if (!IsOwned(party.sub1_chara_id))
            (party.sub1_chara_id, party.sub1_chara_group_id, party.sub1_chara) = ("", "", null);
        if (!IsOwned(party.sub2_chara_id))
            (party.sub2_chara_id, party.sub2_chara_group_id, party.sub2_chara) = ("", "", null);
        // Takes the last owned character who is not a sub: of A, B and C with C as sub1, it is B.
        // If there are only subs, the first owned one leads as well; with nobody owned the place
        // stays empty.
        if (party.leader_chara_id.Length == 0
            && (SVO.chara_list.chara.FindLast(chara => chara.chara_id != party.sub1_chara_id && chara.chara_id != party.sub2_chara_id)
                ?? SVO.chara_list.chara.FirstOrDefault()) is { } leader)
        {
            (party.leader_chara_id, party.leader_chara_group_id) = (leader.chara_id, leader.chara_group_id);
            party.SetReference();
        }
        choice.m_PartyVO = party;

        var quest = new QuestVO { part_no = 1, chapter_id = chapterId, quest_id = questId };
        quest.GetClientMaster();
        for (var i = 0; i < SVO.battle_quest_randoms.Length; i++)
            SVO.battle_quest_randoms[i] = BattleUtili.GetWaveRandom();
        (SVO.battle_quest, SVO.battle_party, SVO.battle_helper) = (quest, party, null);

        static bool IsOwned(string charaId) => SVO.chara_list.GetCharaVOByCharaId(charaId) is not null;
    }

    /// <summary>
    /// An item the player does not have gives null, and null &gt;= 0 is false, so it is refused
    /// even where the count needed is 0.
    /// </summary>
    bool HasQuestStartConsumeItem(string itemId, int requiredItemCount)
    {
        if (ItemBoxProxy.GetItemVoInfo(itemId)?.cnt >= requiredItemCount)
            return true;
        Refuse(text_mast_Proxy.Format("QUEST_CONSUME_ITEM_SHORTAGE_MESSAGE", item_mast_Proxy.GetItemMasterFromID(itemId)?.name ?? ""));
        return false;
    }

    void Refuse(string message) => MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_CONFIRM"), message,
        center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CLOSE, () => clicks.IsOn = false));
}

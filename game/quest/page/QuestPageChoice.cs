using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>What the player has chosen so far on the quest page, and where the present list leads when it has closed.</summary>
public sealed class QuestPageChoice
{
    public int m_SelectChapterCategoryId;
    /// <summary>0 stands for the list of all parts.</summary>
    public int m_SelectPartNo;
    public int m_SelectQuestChapterNo = -1;
    public QuestListVO? m_SelectQuestListVO;
    public QuestVO? m_SelectQuestVO;
    public HelperVO? m_SelectHelperVO;
    public PartyVO? m_PartyVO, m_ContinualBattleRoomPartyVO;
    /// <summary>1 or 3, the hard form.</summary>
    public int m_CurrentDifficulty;
    public bool m_OpenEventBossQuest;

    public MODE m_AfterCloseOpenMode;
    public int m_ReturnButtonMode, m_PreReturnButton;

    public string EventId => m_SelectQuestListVO?.event_id ?? "";
    public string EventType => m_SelectQuestListVO?.event_type ?? "";
    public bool IsRoom => EventType == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT;
    public bool IsCoop => EventType == OutGameConst.EVENT_TYPE_COOP;
    /// <summary>A race, against each other or together.</summary>
    public bool IsPvP => CoopPartyVO.IsOsd(EventType);
    public bool IsWithOthers => CoopPartyVO.IsWithOthers(EventType);
    /// <summary>Points are counted at the lower edge.</summary>
    public bool HasFooter => EventType == OutGameConst.EVENT_TYPE_SCENARIO_EVENT || IsPvP;
    /// <summary>One party alone can go.</summary>
    public bool IsPartyFixed => EventType == OutGameConst.EVENT_TYPE_GUEST || IsRoom || m_SelectQuestListVO?.IsPrologueChapter == true;
    public EventChapterListVO? Running => SVO.FindEvent(m_SelectQuestListVO?.event_id);
    /// <summary>The chosen chapter as the latest list has it. For whoever is there while its event ends and begins anew that is the new one.</summary>
    public QuestListVO? RunningChapter => m_SelectQuestListVO is { } chosen
        ? (chosen.IsEvent() ? Running?.chapter : SVO.main_quests.SelectMany(static part => part.quests))
            ?.FirstOrDefault(chapter => chapter.chapter_id == chosen.chapter_id) ?? chosen
        : null;

    public bool IsAllClearSelectQuestFromEvent => Running?.IsAllQuestClear() == true;
    public float GetTotalEventQuestClearRateFromVOs() => Running?.GetTotalQuestClearRate() ?? 0f;

    /// <summary>The chosen event has ended, though it may be announced for another time.</summary>
    public bool IsOver => m_SelectQuestListVO?.IsEvent() == true && (Running is null || RunningChapter?.IsInHeldTime() == false);
    /// <summary>The quest is still open to those whom it asks for.</summary>
    public bool IsInHeldTime(QuestVO quest) => (RunningChapter?.Find(quest) ?? quest).IsInHeldTime();

    public static bool CanMoveToNormalQuestPartOneOrLater => SVO.main_quests.Count > 1;
    /// <summary>The first battles are behind him: from then on waits are shown.</summary>
    public static bool HasLearnedToFight => SVO.user_data.HasLearnedToFight;

    public void Choose(QuestListVO? chapter)
    {
        m_SelectQuestListVO = chapter;
        SVO.battle_quest_list_type = chapter?.event_type ?? "";
    }

    /// <summary>Takes the mode that was due after the list.</summary>
    public MODE TakeNext() => (m_AfterCloseOpenMode, m_AfterCloseOpenMode = MODE.NONE).Item1;

    public void Clear() => (m_SelectQuestListVO, m_SelectQuestVO, m_SelectChapterCategoryId, m_SelectPartNo, m_ReturnButtonMode) =
        (null, null, OutGameConst.CHAPTER_CATEGORY_NORMAL, 0, RETURN_BUTTON_MODE_MY_PAGE);

    /// <summary>For the scene that the player goes to, and his way back.</summary>
    public void SetJumpSQInfo()
    {
        SVO.m_SelectChapterCategoryId = m_SelectChapterCategoryId;
        SVO.m_SelectQuestListVO = m_SelectQuestListVO;
        SVO.m_SelectQuestVO = m_SelectQuestVO;
        SVO.m_SelectChapterNo = m_SelectQuestChapterNo;
        SVO.m_SelectHelperVO = m_SelectHelperVO;
        SVO.m_TransratePartyNo = m_PartyVO?.party_no ?? 0;
        SVO.m_QuestDifficulty = m_CurrentDifficulty;
    }
}

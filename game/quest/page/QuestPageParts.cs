/*
 * Holds the nodes and controls of the quest page in one object, so that the classes which run the
 * page work on the same instances. It has no logic of its own: the fields start as null despite
 * their types and must be filled from outside before a class uses them.
 */
namespace Tomoshibi;

/// <summary>What the quest page is built of.</summary>
public sealed class QuestPageParts
{
    /// <summary>
    /// Loaded dialogs are copied under m_DialogLayer, so it must be set before QuestPageInfo.Load
    /// delivers one.
    /// </summary>
    public Node m_BGLayer = null!, m_HeaderLayer = null!, m_DialogLayer = null!, m_CharaListParent = null!, m_RadioChatRoot = null!;
    public QuestCategoryButtonListCtrl m_CategoryButtonListCtrl = null!;
    public QuestPartListCtrl m_QuestPartListCtrl = null!;
    public QuestEventListCtrl m_QuestEventListCtrl = null!;
    /// <summary>
    /// QuestPageJump sets IsUnlockChapter on it after a battle has opened a room.
    /// </summary>
    public QuestChapterListCtrl m_QuestChapterListCtrl = null!;
    /// <summary>
    /// Hidden while the part or event list opens, yet still asked for the highlight that the part
    /// list shows.
    /// </summary>
    public QuestHighlightCtrl m_HighlightCtrl = null!;
    public QuestPlaceCtrl m_PlaceCtrl = null!;
    public QuestEventBGCtrl m_QuestEventBGCtrl = null!;
    public QuestEventCommonInfoCtrl m_EventInfoCtrl = null!;
    public QuestEventCommonMenuCtrl m_EventMenuCtrl = null!;
    public QuestEventFooterMenuCtrl m_EventFooterCtrl = null!;
    public QuestEventRewardListCtrl m_EventRewardListCtrl = null!;
    public QuestEventHelpCtrl m_EventHelpCtrl = null!;
    public QuestPartyGroupCtrl m_QuestPartyGroupCtrl = null!;
    public QuestHelperListCtrl m_QuestHelperListCtrl = null!;
    public QuestBoostRecoverDialogCtrl m_QuestBoostRecoverDialogCtrl = null!;
    public SortieHistoryDialogCtrl m_SortieHistoryDialogCtrl = null!;
    public ContinualBattleRoomSuppressionGaugeCtrl m_SuppressionGauge = null!;
    public ContinualBattleRoomTotalSuppressionViewCtrl m_TotalSuppression = null!;
    public ContinualBattleRoomAllClearDialogCtrl m_ContinualBattleDialogCtrl = null!;
    public CoopSortieLimitCtrl m_CoopSortieLimitCtrl = null!;
    public PvpCurrentStateCtrl m_PvpCurrentStateCtrl = null!;
    public PvpInfoDialogCtrl m_pvpInfoDialogCtrl = null!;
    public Pvp2RankRewardListDialogCtrl m_pvp2RankRewardsDialogCtrl = null!;
    public QuestPvpRankingDialogCtrl m_PvpRankingDialogCtrl = null!;
    public ButtonCtrl m_CompleteSuppressionButton = null!;
}

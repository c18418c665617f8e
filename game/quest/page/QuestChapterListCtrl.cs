/*
 * Fills a limited infinite scroll with rows that show either a chapter or a quest. m_ContentList
 * holds the entries in display order; for an index, OnUpdateItem ties the row object to the entry
 * there and hands it to BindChapter or BindQuest. Taps travel back through the callbacks
 * registered by the Set methods, and motion is left to the SlidingList made in Awake. Awake has to
 * run before an open, close or time call, and Init before rows are shown, since it prepares the
 * header controls and the scroll.
 */
namespace Tomoshibi;

/// <summary>
/// Chapters, with the quests of the one that is open; or the quests of one chapter alone. It is shown, filled and moved as a
/// <see cref="QuestBaseListCtrl"/> is.
/// </summary>
public sealed partial class QuestChapterListCtrl : Component, IInfiniteScrollSetup, ISlidingList
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Node m_NotExistListText = null!;
    [Wired] Animator m_Animator = null!;
    /// <summary>What moves with the frame.</summary>
    [Wired] Node m_SlideAnimationParent = null!;
    [Wired] QuestSwitchDifficultyButtonCtrl m_SwitchDifficultyButtonCtrl = null!;
    [Wired] QuestListEventHeaderCtrl m_ListEventHeaderCtrl = null!;
    [Wired] QuestEventFooterMenuCtrl m_EventFooterCtrl = null!;
    /// <summary>
    /// A chapter's own entry has no quest, while a quest's entry also carries its chapter. A
    /// chapter entry followed by three of its quests therefore names the same chapter four times.
    /// </summary>
    readonly List<SwapableContentVOList> m_ContentList = [];
    SlidingList sliding = null!;
    int m_AutoScrollIndex, m_CurrentCategory;
    /// <summary>The chapter that is open.</summary>
    string m_ToDisableChapterID = "";
    /// <summary>
    /// m_IsHighlightingQuest picks what OnUpdateItem compares with m_QuestHighlight: the quest id
    /// when true, the chapter id when false.
    /// </summary>
    bool m_IsCreateList, m_IsHighlightingQuest;
    QuestHighlight? m_QuestHighlight;
    Node? m_HighlightedObject;
    string m_ResetButtonText = "";
    Action<int, QuestListVO>? m_OnChapterClickCallback;
    Action<QuestVO>? m_OnQuestClickCallback;
    Action<string, QuestVO>? m_OnInfoButtonClickCallback;
    Action<string>? m_OnResetButtonCallback;
    Action? m_OnUnlockFinishCallback;

    /// <summary>A row, and the object that shows it now.</summary>
    public sealed class SwapableContentVOList(QuestListVO chapter, QuestVO? quest = null)
    {
        public QuestListVO QuestListVO => chapter;
        public QuestVO? QuestVO => quest;
        /// <summary>
        /// Null while no row object shows the entry. OnUpdateItem clears a row object from its
        /// former entry before storing it here, so two entries don't claim the same one.
        /// </summary>
        public QuestSwapableContent? SwapableContent;
    }

    /// <summary>The last chapter is to be seen opening.</summary>
    public bool IsUnlockChapter { get; set; }

    protected override void Awake()
    {
        sliding = new(m_Animator, m_InfiniteScroll, m_ScrollRect, SetSlideContents);
        m_ResetButtonText = text_mast_Proxy.Get_string("RESET_BUTTON_TEXT");
    }

    protected override void Update() => sliding.Serve();

    public void Init()
    {
        // A second call changes nothing: neither the header nor the scroll is set up again.
        if (m_IsCreateList)
            return;
        m_SwitchDifficultyButtonCtrl.Init();
        m_ListEventHeaderCtrl.Init();
        ResetHeader();
        m_NotExistListText.Active = false;
        m_IsCreateList = true;
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
    }

    /// <summary>
    /// The chapter and quest callbacks are read at the moment of a tap, so a later change reaches
    /// rows already bound. The info, reset and unlock callbacks are handed over while a row is
    /// bound, so set them before the list is filled.
    /// </summary>
    public void SetOnChapterClickCallback(Action<int, QuestListVO> callback) => m_OnChapterClickCallback = callback;
    public void SetOnQuestClickCallback(Action<QuestVO> callback) => m_OnQuestClickCallback = callback;
    public void SetSwitchDifficultyButtonCallback(Action callback) => m_SwitchDifficultyButtonCtrl.SetDifficultyButtonCallback(callback);
    public void SwitchDifficultyView(int difficulty) => m_SwitchDifficultyButtonCtrl.SwitchDifficultyButton(difficulty);
    public void SetOnInfoButtonClickCallback(Action<string, QuestVO> callback) => m_OnInfoButtonClickCallback = callback;
    public void SetOnResetButtonClickCallback(Action<string> callback) => m_OnResetButtonCallback = callback;
    public void SetOnUnlockFinishCallback(Action callback) => m_OnUnlockFinishCallback = callback;

    public void ResetHeader()
    {
        m_SwitchDifficultyButtonCtrl.SetActive(false);
        m_ListEventHeaderCtrl.SetActive(false);
    }

    public void SetChallengeEventHeaderActive(bool flag) => m_ListEventHeaderCtrl.SetActive(flag);
    public void UpdateTickets() => m_ListEventHeaderCtrl.UpdateCount();
    public void SetScrollViewBottomOffset(float bottomOffset) => m_ScrollRect.Node.OffsetMin = m_ScrollRect.Node.OffsetMin with { Y = bottomOffset };
    public void ResetAutoScroll() => m_AutoScrollIndex = 0;

    public void OpenRq() => sliding.OpenRq();
    public void RightOpenRq() => sliding.RightOpenRq();
    public void RightCloseRq() => sliding.RightCloseRq();
    public bool IsOpen() => sliding.IsOpen;
    public bool IsClose() => sliding.IsClose;
    public bool IsRightClose() => sliding.IsRightClose;
    /// <param name="time">Seconds since the list began to move.</param>
    public void SetTime(float time) => sliding.SetTime(time);
    public bool IsCompleteSlide() => sliding.IsComplete;

    /// <param name="moveHeader">Whether what stands above the list leaves with it.</param>
    public void CloseRq(bool moveHeader)
    {
        // Under m_SlideAnimationParent the header controls travel with the frame; under this
        // component's own node they don't take part in its motion. The parent is chosen before the
        // closing begins.
        var parent = moveHeader ? m_SlideAnimationParent : Node;
        m_SwitchDifficultyButtonCtrl.SetParent(parent);
        m_ListEventHeaderCtrl.SetParent(parent);
        sliding.CloseRq();
    }

    void SetSlideContents() => sliding.NameRows(static row => row.Get<QuestSwapableContent>()!.GetSlideContent());

    /// <summary>Binds the last row once more, which then is seen opening.</summary>
    public void StartChapterUnlock() => m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_ContentList.Count, false);

    /// <summary>The event's chapters, their time or their price have changed since the list was filled.</summary>
    public bool IsNeedRefresh(QuestListVO selectedQuestVO) =>
        !IsFreeBossQuestList() && IsUnlike(ListedChapters(ChaptersOf(selectedQuestVO.event_id)));

    /// <summary>The same for a part of the story.</summary>
    public bool IsNeedRefresh(int partNo) => IsUnlike(ChaptersOf(partNo));

    /// <summary>
    /// Compares sets, so order and repeated chapters don't count. Rows for A, a quest of A, and B
    /// give {A, B}, which equals incoming B, A and yields false; a new to_time for A yields true.
    /// </summary>
    bool IsUnlike(IEnumerable<QuestListVO> chapters)
    {
        return !m_ContentList.Select(static row => Offer(row.QuestListVO)).ToHashSet().SetEquals(chapters.Select(Offer));

        // The third value is null without a campaign, so a campaign that appears, vanishes or gets
        // another end makes the chapter differ.
        static (string, long, long?) Offer(QuestListVO chapter) => (chapter.chapter_id, chapter.to_time, chapter.actPointCampaignVO?.campaign_to_time);
    }

    /// <summary>
    /// Chapter entries have no quest and don't count, so an empty list or one with chapters alone
    /// gives false.
    /// </summary>
    public bool IsFreeBossQuestList() => m_ContentList.Exists(static row => row.QuestVO?.IsFreeBossQuest() == true);

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (m_ContentList.Count == 0)
            return;
        var row = obj.Get<QuestSwapableContent>()!;
        // Row objects are reused while scrolling. If this one showed entry 2 and now gets index 9,
        // entry 2 must let go of it first, or both entries would point at the same object.
        foreach (var shown in m_ContentList)
            if (ReferenceEquals(shown.SwapableContent, row))
                shown.SwapableContent = null;
        // An index outside the list gives null; the row's slide is then forced to its end and the
        // object hidden.
        var entry = m_ContentList.ElementAtOrDefault(itemIndex);
        if (entry is null)
            row.GetSlideContent().SetForceFinish();
        obj.Active = entry is not null;
        if (entry is null)
            return;
        entry.SwapableContent = row;
        row.SetEnabledContent(entry.QuestVO is null ? QuestSwapableContent.CONTENT.CHAPTER : QuestSwapableContent.CONTENT.QUEST);
        if (entry.QuestVO is { } quest)
            BindQuest(row.QuestContent, quest, entry.QuestListVO);
        else
            BindChapter(row.ChapterContent, entry.QuestListVO, itemIndex);

        // A chapter row has no quest id to compare when a quest is to be highlighted.
        var isMarked = m_QuestHighlight is not null
            && (m_IsHighlightingQuest ? entry.QuestVO?.quest_id == m_QuestHighlight.m_QuestID : entry.QuestListVO.chapter_id == m_QuestHighlight.m_ChapterID);
        // Called for unmarked rows as well, with the object highlighted so far; what comes back is
        // remembered for the next row. Without a highlight the memory becomes null.
        m_HighlightedObject = m_QuestHighlight?.SetHighlightedContent(entry.QuestVO is null ? row.ChapterContent.Node : row.QuestContent.Node,
            isMarked, m_HighlightedObject);
    }

    void BindQuest(QuestLineCtrl row, QuestVO quest, QuestListVO chapter)
    {
        // Chapters of the normal type qualify whatever their event type; others need one of the
        // event types named here. A PVP event's chapter that isn't of the normal type passes
        // false.
        var showBossWeakness = chapter.chapter_type == OutGameConst.CHAPTER_TYPE_NORMAL || chapter.event_type
            is OutGameConst.EVENT_TYPE_SCENARIO_EVENT or OutGameConst.EVENT_TYPE_CHARA_EVENT
            or OutGameConst.EVENT_TYPE_MARATHON_EVENT or OutGameConst.EVENT_TYPE_HIGHLEVEL_EVENT
            or OutGameConst.EVENT_TYPE_EXP_TRAINING_EVENT or OutGameConst.EVENT_TYPE_ACCESSORY_TRIAL_EVENT
            or OutGameConst.EVENT_TYPE_CHALLENGE_EVENT or OutGameConst.EVENT_TYPE_COOP;
        row.Set(quest, chapter, m_OnInfoButtonClickCallback, showBossWeakness);
        row.SetOnStartButtonClickCallback(OnQuestClickCallback);
    }

    void BindChapter(QuestChapterCtrl row, QuestListVO chapter, int index)
    {
        row.SetVO(index, chapter, m_CurrentCategory);
        // A reused row may still carry the lock of the chapter it showed before, so that is taken
        // off before the state of this one is applied.
        row.UnlockChapterBannerButton();
        if (chapter.event_type == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT)
            UpdateContinualBattleContent(row, chapter, isLast: index == m_ContentList.Count - 1);
        else
            row.SetBannerInteractive(chapter.chapter_id != m_ToDisableChapterID);
        row.SetOnChapterClickCallback(OnChapterClickCallback);
        row.SetOnResetButtonClickCallback(m_OnResetButtonCallback, m_ResetButtonText);
    }

    /// <summary>The last room tells whether all is done.</summary>
    void UpdateContinualBattleContent(QuestChapterCtrl row, QuestListVO chapter, bool isLast)
    {
        // Only the last entry can be the one seen opening, and only while IsUnlockChapter is set.
        var opens = isLast && IsUnlockChapter;
        // Needs a filled list; OnUpdateItem has already returned if it is empty.
        var last = m_ContentList[^1].QuestListVO;
        // The second text needs the last room unlocked and cleared at exactly 100; at 99 the first
        // one stays.
        if (last.IsChapterLocked() || last.QuestClearRate != 100)
            row.ChangeSuppressitonText();
        else
            row.ChangeAllSuppressitonText();
        // A room about to be seen opening is bound as locked, although its data may already call
        // it unlocked, so that the animation starts from the locked look.
        if (chapter.IsChapterLocked() || opens)
            row.LockChapterBannerButton();
        else
            row.SetBannerInteractive(chapter.chapter_id != m_ToDisableChapterID);
        // While the list isn't open yet, the flag survives and the row stays locked;
        // StartChapterUnlock binds it again later and can then start the animation.
        if (!opens || !IsOpen())
            return;
        // Cleared before the animation starts, so binding the row again doesn't start it a second
        // time.
        IsUnlockChapter = false;
        StartRoutine(row.UnlockAnimPlay(m_OnUnlockFinishCallback, true));
    }

    void OnChapterClickCallback(int index, QuestListVO chapter)
    {
        // A chapter counts as open when a quest of it is among the entries. Tapping chapter number
        // 3 while closed reports 3; tapping it while open sets the scroll target first and reports
        // -1.
        var isOpen = m_ContentList.Exists(row => row.QuestVO?.chapter_id == chapter.chapter_id);
        if (isOpen)
            SetAutoScrollByChapterID(chapter.chapter_id);
        m_OnChapterClickCallback?.Invoke(isOpen ? -1 : chapter.chapter_no, chapter);
    }

    void OnQuestClickCallback(int index, QuestVO quest) => m_OnQuestClickCallback?.Invoke(quest);
}

/*
 * Shows a scroll list of quests for one chapter of an event, with a tab per chapter. Init maps
 * chapters to their quests, wires the tabs and fills the list, whose rows are drawn through
 * OnUpdateItem. A tap on a tab just reports its index to the owner; ChangeViewArea switches the
 * rows and ChangeAreaButtonSprite the look of the tabs, as separate calls. Opening and closing are
 * requested from Panel, which Update serves with the animator triggers.
 */
namespace Tomoshibi;

/// <summary>Who was sent last to each quest of a room, and who cleared it; one chapter at a time.</summary>
public sealed class SortieHistoryDialogCtrl : BaseDialogCtrl, IInfiniteScrollSetup
{
    /// <summary>
    /// Indexes into both sprite arrays, so they must match the order in which the sprites are
    /// wired.
    /// </summary>
    const int AREA_BUTTON_SPRITE_LEFT = 0, AREA_BUTTON_SPRITE_CENTER = 1, AREA_BUTTON_SPRITE_RIGHT = 2;
    const int Difficulty = 1;

    [Wired] Animator m_Animator = null!;
    [Wired] ButtonCtrl m_CloseButtonCtrl = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    /// <summary>The left, a middle and the right tab.</summary>
    [Wired] Sprite?[] m_NotSelectAreaButtonSprites = new Sprite?[3], m_SelectAreaButtonSprites = new Sprite?[3];
    [Wired] List<ButtonCtrl> m_AreaButtonCtrlList = [];
    Dictionary<string, List<QuestVO>> m_SelectQuestList = [];
    List<string> m_ChapterIDList = [];
    string m_ViewChapterId = "";
    Action? m_CloseButtonCallback;
    PanelSwitch? panel;

    /// <summary>
    /// Built at first use. The back action reads m_CloseButtonCallback when it fires, so it follows
    /// the latest Init.
    /// </summary>
    PanelSwitch Panel => panel ??= new(m_Animator, back: () => m_CloseButtonCallback?.Invoke());
    /// <summary>
    /// An unknown chapter, such as the empty id when the event has no chapters, gives an empty
    /// list.
    /// </summary>
    List<QuestVO> ShownQuests => m_SelectQuestList.GetValueOrDefault(m_ViewChapterId) ?? [];

    protected override void Update() => Panel.Serve(Open, Close);
    protected override void OnDestroy() => Panel.CloseRq();

    public void Init(string event_id, Action? closeButtonCallback, Action<int>? areaButtonClickCallback)
    {
        m_CloseButtonCallback = closeButtonCallback;
        m_CloseButtonCtrl.SetOnPointerClickCallback(closeButtonCallback);
        var chapters = SVO.FindEvent(event_id)?.chapter ?? [];
        // Free quests come first; the ordinary ones stand in when there is no free entry for the
        // difficulty, and an empty list when neither exists. Chapter ids must be unique, as
        // ToDictionary throws on a duplicate.
        m_SelectQuestList = chapters.ToDictionary(static chapter => chapter.chapter_id,
            static chapter => chapter.free_quest.GetValueOrDefault(Difficulty) ?? chapter.quest.GetValueOrDefault(Difficulty) ?? []);
        m_ChapterIDList = chapters.ConvertAll(static chapter => chapter.chapter_id);
        m_ViewChapterId = m_ChapterIDList.FirstOrDefault("");
        for (var i = 0; i < m_AreaButtonCtrlList.Count; i++)
        {
            // The click callback needs its own copy of the index: i is shared by the whole loop,
            // so with three tabs each would report 3 after it ended.
            var (tab, place) = (m_AreaButtonCtrlList[i], i);
            tab.Node.Active = i < m_ChapterIDList.Count;
            if (tab.Node.Active)
                tab.SetOnPointerClickCallback(() => areaButtonClickCallback?.Invoke(place),
                    battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(m_ChapterIDList[i])?.chapter_no ?? "");
        }
        // With no chapters even index 0 is out of range and would be logged as an error.
        if (m_ChapterIDList.Count > 0)
            ChangeAreaButtonSprite(0);
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        SetActiveFromScrollRect(true);
        ShowRows();
    }

    public void ChangeAreaButtonSprite(int index)
    {
        // Counts just the tabs that have a chapter: five buttons and three chapters give 3, so
        // index 3 is refused.
        var tabs = Math.Min(m_AreaButtonCtrlList.Count, m_ChapterIDList.Count);
        if (index >= tabs)
        {
            Log.Error($"変更しようとした地方が異常な値になっています buttonIndex:{index}");
            return;
        }
        for (var i = 0; i < tabs; i++)
        {
            // The place is judged by the number of chapters, not of buttons: with three chapters,
            // tabs 0, 1 and 2 take the left, centre and right sprites.
            m_AreaButtonCtrlList[i].SetImageSprite((i == index ? m_SelectAreaButtonSprites : m_NotSelectAreaButtonSprites)[PlaceOf(i, isChosen: i == index)]);
            m_AreaButtonCtrlList[i].SetTextOutlineColor(i == index ? OutGameConst.RedButtonTitleColor : OutGameConst.NormalButtonTitleColor);
        }
    }

    public void ChangeViewArea(int index)
    {
        if (index >= m_ChapterIDList.Count)
        {
            Log.Error($"変更しようとした地方が異常な値になっています chapterIndex:{index}");
            return;
        }
        m_ViewChapterId = m_ChapterIDList[index];
        ShowRows();
    }

    public void OpenRq()
    {
        Node.Active = true;
        Panel.OpenRq();
    }

    public void CloseRq() => Panel.CloseRq();
    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => Panel.IsClose;
    public void SetActiveFromScrollRect(bool isActive) => m_ScrollRect.Node.Active = isActive;

    public void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        m_Animator.SetTrigger("Open");
    }

    public void Close() => m_Animator.SetTrigger("Close");

    /// <summary>
    /// OnDestroy does not do this, so the owner decides when the sprites go. ChangeAreaButtonSprite
    /// draws from the same arrays and belongs before it.
    /// </summary>
    public void AllSpriteRelease()
    {
        MemUtil.SafeReleaseSprite(m_NotSelectAreaButtonSprites);
        MemUtil.SafeReleaseSprite(m_SelectAreaButtonSprites);
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemCount, Node obj)
    {
        // The scroll list may ask for places outside the data: with four quests, -1 and 4 are
        // hidden while 0 to 3 are filled.
        obj.Active = itemCount >= 0 && itemCount < ShownQuests.Count;
        if (obj.Active)
            obj.Get<SortieHistoryContentCtrl>()!.Make(m_ViewChapterId, ShownQuests[itemCount].quest_id);
    }

    void ShowRows() => m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, ShownQuests.Count, true);

    /// <summary>A tab that is the first and the last looks like the first while it is chosen.</summary>
    int PlaceOf(int tab, bool isChosen) =>
        tab == m_ChapterIDList.Count - 1 && !(isChosen && tab == 0) ? AREA_BUTTON_SPRITE_RIGHT : tab == 0 ? AREA_BUTTON_SPRITE_LEFT : AREA_BUTTON_SPRITE_CENTER;
}

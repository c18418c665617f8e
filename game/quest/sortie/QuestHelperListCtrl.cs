/*
 * Lists the helpers who lend somebody at the favourite place chosen by the tabs, and keeps whether
 * a stranger may come instead. Init prepares the texts and, once, the scroll; UpdateList then
 * filters the helpers and refreshes the rows, which OnUpdateItem fills. A tap on a row or on the
 * top button runs through Decide, where the caller's callback has the last word. Opening and
 * closing the whole list is left to SlidingList, while the slide of the rows at a change of tabs
 * has its own animator and state here.
 */
namespace Tomoshibi;

/// <summary>
/// Other players who offer to come along, each with one of his favourites; the tabs choose which. The row on top says whether a stranger
/// may come when nobody is chosen.
/// </summary>
public sealed class QuestHelperListCtrl : Component, ISlidingList, IInfiniteScrollSetup
{
    static readonly Vector2 HELPER_TITLE_BG_SIZE_NORMAL = new(640f, 42f);
    static readonly Vector2 HELPER_TITLE_BG_SIZE_LIMIT_QUEST = new(900f, 42f);

    public enum ListSlideState { IN_LOOP, IN, OUT_LOOP, OUT }

    [Wired] Animator m_Animator = null!, m_ListAnimator = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ButtonCtrl m_EmptyHelper = null!;
    [Wired] Text m_TextHelperTitle = null!, m_TextNotGoTakeButton = null!;
    [Wired] Node m_ObjectNoList = null!;
    [Wired] Text m_LimitQuestText = null!;
    [Wired] Node m_HelperTitleBg = null!;
    [Wired] QuestHelperTabCtrl m_QuestHelperTabCtrl = null!;
    /// <summary>
    /// Null until the property below is first read, so go through the property.
    /// </summary>
    SlidingList? sliding;
    Func<HelperVO?, bool>? m_OnHelperClickCallback;
    Action<HelperVO>? m_OnHelperDetailClickCallback;
    /// <summary>
    /// A stranger may come unless the player decides otherwise.
    /// </summary>
    bool m_IsCreateList, m_BringRandomHelper = true;
    ListSlideState m_ListSlideState;
    QuestVO? m_QuestVO;
    FavoriteCharaIndex m_HelperIndex;
    List<HelperVO> m_DisplayHelperList = [];

    /// <summary>Asked before the list is shown for the first time, too.</summary>
    SlidingList Sliding => sliding ??= new(m_Animator, m_InfiniteScroll, m_ScrollRect, NameRows);

    protected override void Awake() => m_TextHelperTitle.Value = text_mast_Proxy.Get_string("QUEST_HELPER_LIST_TITLE");

    /// <summary>
    /// SlidingList isn't driven by the engine itself, so it is served from here each frame.
    /// </summary>
    protected override void Update() => Sliding.Serve();

    public void InitTab(FavoriteCharaIndex defaultTab, Action<FavoriteCharaIndex>? callback) => m_QuestHelperTabCtrl.Init(defaultTab, callback);
    public void ChangeSelectedTab(FavoriteCharaIndex index) => m_QuestHelperTabCtrl.ChangeSelectedTab(index);
    /// <summary>Gets nobody when the player has only chosen whether a stranger comes along. False while a choice doesn't count.</summary>
    public void SetOnHelperClickCallback(Func<HelperVO?, bool>? callback) => m_OnHelperClickCallback = callback;
    public void SetOnHelperDetailCallback(Action<HelperVO>? callback) => m_OnHelperDetailClickCallback = callback;
    public bool IsBringingRandomHelper() => m_BringRandomHelper;
    public void SetBringRandomHelperToDefault() => SetBringRandomHelper(true);
    public void SetBringRandomHelper(bool isBringing) => m_BringRandomHelper = isBringing;

    public void Init(QuestVO questVO)
    {
        m_QuestVO = questVO;
        m_EmptyHelper.SetOnPointerClickCallback(SwitchRandomHelper);
        // The key follows the present setting, so the setting must be in place before Init for the
        // caption to match.
        m_TextNotGoTakeButton.Value = text_mast_Proxy.Get_string(m_BringRandomHelper
            ? "QUEST_HELPER_NOT_GO_TAKE_BUTTON_TEXT" : "QUEST_HELPER_BRING_RANDOM_BUTTON_TEXT");
        m_LimitQuestText.Node.Active = questVO.IsLimitQuest();
        m_LimitQuestText.Value = text_mast_Proxy.Get_string("QUEST_HELP_LIST_LIMIT_QUEST_TEXT");
        m_HelperTitleBg.SizeDelta = questVO.IsLimitQuest() ? HELPER_TITLE_BG_SIZE_LIMIT_QUEST : HELPER_TITLE_BG_SIZE_NORMAL;
        // The texts above change with each quest, but the scroll is set up a single time.
        if (m_IsCreateList)
            return;
        m_IsCreateList = true;
        ShowList(false);
        // Starts with no rows; UpdateList brings the real count.
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
    }

    /// <summary>Shows those who have somebody at that place of their favourites.</summary>
    public void UpdateList(FavoriteCharaIndex index)
    {
        m_HelperIndex = index;
        // The rows are places in this filtered list, not in SVO.helper_list, so an item index must
        // be looked up here.
        m_DisplayHelperList = SVO.helper_list.FindAll(helper => QuestHelperCtrl.ShownBy(helper, index) is not null);
        // Switches the scroll view on before its rows are refreshed.
        ShowList(m_DisplayHelperList.Count > 0);
        m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_DisplayHelperList.Count, true);
    }

    public void OpenRq() => Sliding.OpenRq();
    public void CloseRq() => Sliding.CloseRq();
    public bool IsOpen() => Sliding.IsOpen;
    public bool IsClose() => Sliding.IsClose;
    /// <param name="time">Seconds since the list began to move.</param>
    public void SetTime(float time) => Sliding.SetTime(time);
    public bool IsCompleteSlide() => Sliding.IsComplete;

    public void ListSlideIn() => Slide("SlideIn", ListSlideState.IN, ListSlideState.IN_LOOP);
    public bool IsListSlideIn() => HasSlid("SlideInLoop", ListSlideState.IN_LOOP);
    public void ListSlideOut() => Slide("SlideOut", ListSlideState.OUT, ListSlideState.OUT_LOOP);
    public bool IsListSlideOut() => HasSlid("SlideOutLoop", ListSlideState.OUT_LOOP);

    /// <summary>
    /// Without this the scroll wouldn't hand its rows to OnUpdateItem.
    /// </summary>
    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        var row = obj.Get<QuestHelperCtrl>()!;
        // An index before or after the list gives null, and the row is a spare one.
        var helper = m_DisplayHelperList.ElementAtOrDefault(itemIndex);
        // A spare row has its slide ended first and is then hidden.
        if (helper is null)
            row.GetSlideContent()!.SetForceFinish();
        obj.Active = helper is not null;
        if (helper is null)
            return;
        // Make before SetFavoriteChara, which reads the helper stored by it.
        row.Make(helper, m_QuestVO);
        row.SetFavoriteChara(m_HelperIndex);
        row.SetOnHelperClickCallback(Choose);
        row.SetOnClickHelperDetaolCallback(m_OnHelperDetailClickCallback);
    }

    /// <summary>
    /// Choosing a helper turns the stranger off, because the place is taken.
    /// </summary>
    void Choose(HelperVO helper) => Decide(helper, false);
    /// <summary>
    /// Null stands for nobody, and the setting is turned round: from true the callback is asked
    /// about false, and back again at the next tap.
    /// </summary>
    void SwitchRandomHelper() => Decide(null, !m_BringRandomHelper);

    void Decide(HelperVO? helper, bool isBringing)
    {
        // The setting changes after the callback has agreed. False or no callback at all leaves it
        // as it was, and during the call IsBringingRandomHelper still gives the old value.
        if (m_OnHelperClickCallback?.Invoke(helper) == true)
            m_BringRandomHelper = isBringing;
    }

    void ShowList(bool hasRows)
    {
        m_ObjectNoList.Active = !hasRows;
        m_ScrollRect.Node.Active = hasRows;
    }

    /// <summary>The list comes with its rows in place, wherever the last change of tabs has left them.</summary>
    void NameRows()
    {
        // Puts the animator and the state at rest together; otherwise IsListSlideIn could still
        // report the state of an earlier slide.
        m_ListAnimator.Play("SlideInLoop");
        m_ListSlideState = ListSlideState.IN_LOOP;
        Sliding.NameRows(static row => row.Get<QuestHelperCtrl>()!.GetSlideContent()!);
    }

    /// <summary>Without rows there is nothing to see moving.</summary>
    void Slide(string state, ListSlideState moving, ListSlideState rest)
    {
        // An inactive animator doesn't advance, so waiting for it would never end. The state
        // therefore goes straight to the resting one, and the next question whether the slide is
        // over gets true.
        m_ListSlideState = m_ListAnimator.Node.ActiveInScene ? moving : rest;
        m_ListAnimator.Play(state);
    }

    /// <summary>
    /// Asking also moves the state on. After ListSlideOut the state is OUT; once the animator rests
    /// in SlideOutLoop, the next call sets OUT_LOOP and returns true, and it stays true until
    /// another slide.
    /// </summary>
    bool HasSlid(string state, ListSlideState rest)
    {
        if (m_ListAnimator.RestsIn(state))
            m_ListSlideState = rest;
        return m_ListSlideState == rest;
    }
}

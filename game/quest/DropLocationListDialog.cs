/*
 * Lists the places of one item in an infinite scroll, or a text when there are none. Init comes
 * first and sets the texts, the difficulty names and the scroll; UpdateScrollList then takes the
 * places and counts them, and OpenRq goes by that count. Opening and closing are only requested
 * from the panel, which gets Open and Close as its steps on every Update. The scroll fills its
 * rows through OnUpdateItem, which maps an index to a quest or a request.
 */
namespace Tomoshibi;

/// <summary>Where an item can be had: first the quests, then the requests, each with a way there.</summary>
public sealed class DropLocationListDialog : BaseDialogCtrl, IInfiniteScrollSetup
{
    const int Difficulties = 5;

    [Wired] Animator m_Animator = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Text m_DialogTitle = null!;
    [Wired] Node m_NoDropLocationObject = null!;
    [Wired] Text m_NoDropLocationText = null!;
    [Wired] ButtonCtrl m_CloseButton = null!;

    /// <summary>
    /// Starts at difficulty 1, so a difficulty's name is at its value minus one.
    /// </summary>
    readonly List<string> m_QuestDifficultyNameList = [];
    DropLocationVO? m_DropLocationVO;
    int m_TotalCount;
    string m_NormalQuestName = "", m_TransitionButtonName = "";
    Action? m_GoToQuestPageCallback, m_GoToRequestPageCallback;
    PanelSwitch panel = null!;

    /// <summary>The item whose places are known.</summary>
    public string DropID => m_DropLocationVO?.drop_id ?? "";
    public bool IsOpen() => panel.IsOpen;
    /// <summary>
    /// A dialog that is not active in the scene counts as closed, whatever the panel says.
    /// </summary>
    public bool IsClose() => !Node.ActiveInScene || panel.IsClose;
    public void SetCloseButtonCallback(Action? callback) => m_CloseButton.SetOnPointerClickCallback(callback);

    protected override void Awake()
    {
        base.Awake();
        panel = new(m_Animator, back: () =>
        {
            CloseRq(null);
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        });
    }

    protected override void Update() => panel.Serve(Open, Close);
    /// <summary>The way to a quest leads on from the open dialog.</summary>
    protected override void OnDestroy() => panel.CloseRq();

    /// <summary>Once; the ways lead to the quest page, which finds there what was chosen, and to the requests.</summary>
    public void Init(Action? goToQuestPageCallback, Action? goToRequestPageCallback)
    {
        (m_GoToQuestPageCallback, m_GoToRequestPageCallback) = (goToQuestPageCallback, goToRequestPageCallback);
        m_DialogTitle.Value = text_mast_Proxy.Get_string("DROP_LOCATION_DIALOG_TITLE");
        m_NormalQuestName = text_mast_Proxy.Get_string("DROP_LOCATION_NORMAL_QUEST");
        m_TransitionButtonName = text_mast_Proxy.Get_string("DROP_LOCATION_TRANSITION_BUTTON");
        m_NoDropLocationText.Value = text_mast_Proxy.Get_string("DROP_LOCATION_NO_LOCATION");
        // Names are appended, never cleared, so a second Init would add five more.
        for (var difficulty = 1; difficulty <= Difficulties; difficulty++)
            m_QuestDifficultyNameList.Add(text_mast_Proxy.Get_string($"QUEST_DIFFICULTY_{difficulty}"));
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        m_ScrollRect.Node.Active = false;
    }

    public void UpdateScrollList(DropLocationVO? locations)
    {
        m_DropLocationVO = locations;
        if (locations is null)
            return;
        // Init and Close leave the scroll hidden, so it is shown again before its list is updated.
        m_ScrollRect.Node.Active = true;
        m_TotalCount = locations.GetDropLocationCount();
        m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_TotalCount, true);
    }

    public void OpenRq(Action? callback)
    {
        // Decided anew at each opening, because Close hides the scroll even when there are places.
        m_ScrollRect.Node.Active = m_TotalCount > 0;
        m_NoDropLocationObject.Active = m_TotalCount < 1;
        panel.OpenRq(callback);
    }

    public void CloseRq(Action? callback) => panel.CloseRq(callback);
    public void Open() => m_Animator.SetTrigger("Open");

    public void Close()
    {
        m_Animator.SetTrigger("Close");
        m_ScrollRect.Node.Active = false;
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    /// <summary>A quest of a difficulty that has no name is no place to go to.</summary>
    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (m_DropLocationVO is null)
            return;
        var quests = m_DropLocationVO.drop_quest_location_list ?? [];
        var row = obj.Get<DropLocationListContentCtrl>()!;
        // The range is checked first, then the difficulty, and that only for quests, as requests
        // have none. With three quests and two requests, index 3 is the first request, 4 the
        // second, and 5 is hidden.
        obj.Active = itemIndex >= 0 && itemIndex < m_TotalCount && (itemIndex >= quests.Count || quests[itemIndex].dificality is >= 1 and <= Difficulties);
        if (!obj.Active)
            return;
        // Past the quests but below the total there must be a request, so the request list can't
        // be null here. The check above keeps the name index between 0 and 4.
        if (itemIndex < quests.Count)
            row.UpdateContent(quests[itemIndex], m_GoToQuestPageCallback, m_TransitionButtonName,
                m_NormalQuestName, m_QuestDifficultyNameList[quests[itemIndex].dificality - 1]);
        else
            row.UpdateContent(m_DropLocationVO.drop_request_location_list![itemIndex - quests.Count], m_GoToRequestPageCallback, m_TransitionButtonName);
    }
}

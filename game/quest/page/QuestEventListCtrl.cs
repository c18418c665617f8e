namespace Tomoshibi;

/// <summary>The events that run.</summary>
public sealed class QuestEventListCtrl : QuestBaseListCtrl
{
    public bool m_IsLoadCompletedWebImage { get; set; }
    /// <summary>Banners that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList { get; } = [];
    /// <summary>The first chapter of the event tapped last.</summary>
    public QuestListVO? m_SelectQuestListVO { get; private set; }

    public void Init() => m_IsLoadCompletedWebImage = true;
    public void InitTab(Action<int> onClickTabCallback) => _ = Node;
    public void SetOnEventBannerClickCallback(Action callback) => _ = Node;
    public void UpdateEventList(int category, int subCategory) => m_SelectQuestListVO = null;
    public void UpdateViewedEventIds(int selectedCategoryID, List<string> viewedEventIds) => _ = Node;
    public static int GetCategoryByEventType(string eventType) => 0;
    public void OnChangeSelectedTab(int index) => _ = Node;
    public bool IsNeedRefresh() => !Node.Active;
}

namespace Tomoshibi;

/// <summary>The parts of the story.</summary>
public sealed class QuestPartListCtrl : QuestBaseListCtrl
{
    public bool m_IsLoadCompletedWebImage { get; private set; }
    /// <summary>Banners that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList { get; } = [];
    /// <summary>The part tapped last.</summary>
    public int SelectPartNo { get; private set; }

    public void Init(bool isTabActive) => (m_IsLoadCompletedWebImage, SelectPartNo) = (true, 0);
    public void InitTab(Action<int> onClickTabCallback) => _ = Node;
    public void SetOnPartClickCallback(Action callback) => _ = Node;
    public void UpdateList(int category, QuestHighlight? questHighlight) => _ = Node;
    public void OnChangeSelectedTab(int index) => _ = Node;
}

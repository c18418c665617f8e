namespace Tomoshibi;

/// <summary>Where one can go: the story, events, quests for several, training.</summary>
public sealed class QuestCategoryButtonListCtrl : Component
{
    public void OpenRq() => _ = Node;
    public void CloseRq() => _ = Node;
    public bool IsOpen() => Node.Active;
    public bool IsClose() => !Node.Active;
    public void SetActive(bool active) => _ = Node;
    public void SetCallbackCategoryButton(int categoryId, Action callback) => _ = Node;
    public void ChangeCategoryButton(int categoryId, bool canPressNormalCategoryButton) => _ = Node;
    public void SetClearMarkWithNormal(bool isAllClearedEasy, bool isAllClearedHard) => _ = Node;
    public void SetFlowerMark(List<int> toActiveIndex) => _ = Node;
    public void CheckActiveCoopCategoryButton(bool canPlayCoopQuest) => _ = Node;
    public bool IsActiveEventCategoryButton() => Node.Active;
}

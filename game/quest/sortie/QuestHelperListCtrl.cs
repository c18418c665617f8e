namespace Tomoshibi;

/// <summary>Other players who offer to come along.</summary>
public sealed class QuestHelperListCtrl : Component, ISlidingList, IInfiniteScrollSetup
{
    public enum ListSlideState { IN_LOOP, IN, OUT_LOOP, OUT }

    public void InitTab(FavoriteCharaIndex defaultTab, Action<FavoriteCharaIndex>? callback) { }
    public void Init(QuestVO questVO) { }
    public void UpdateList(FavoriteCharaIndex index) { }
    public void ChangeSelectedTab(FavoriteCharaIndex index) { }
    /// <summary>Gets nobody when the player has only chosen whether a stranger comes along.</summary>
    public void SetOnHelperClickCallback(Action<HelperVO?>? callback) { }
    public void SetOnHelperDetailCallback(Action<HelperVO>? callback) { }
    public bool IsBringingRandomHelper() => true;
    public void SetBringRandomHelperToDefault() { }
    public void OpenRq() { }
    public void CloseRq() { }
    public bool IsOpen() => true;
    public bool IsClose() => true;
    public void SetTime(float time) { }
    public bool IsCompleteSlide() => true;
    public void ListSlideIn() { }
    public bool IsListSlideIn() => true;
    public void ListSlideOut() { }
    public bool IsListSlideOut() => true;
    public void OnPostSetupItems() { }
    public void OnUpdateItem(int itemIndex, Node obj) { }
}

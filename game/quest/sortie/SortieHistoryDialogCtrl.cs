namespace Tomoshibi;

/// <summary>Who was sent last to each quest of a room, and who cleared it.</summary>
public sealed class SortieHistoryDialogCtrl : BaseDialogCtrl, IInfiniteScrollSetup
{
    public void Init(string event_id, Action? closeButtonCallback, Action<int>? areaButtonClickCallback) { }
    public void ChangeAreaButtonSprite(int index) { }
    public void ChangeViewArea(int index) { }
    public void OpenRq() { }
    public void CloseRq() { }
    public bool IsOpen() => true;
    public bool IsClose() => true;
    public void SetActiveFromScrollRect(bool isActive) { }
    public void AllSpriteRelease() { }
    public void OnPostSetupItems() { }
    public void OnUpdateItem(int itemIndex, Node obj) { }
}

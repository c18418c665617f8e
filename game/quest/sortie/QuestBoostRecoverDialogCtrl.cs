namespace Tomoshibi;

/// <summary>More boosts, for silver or for gold.</summary>
public sealed class QuestBoostRecoverDialogCtrl : Component, IInfiniteScrollSetup
{
    public void Init(Action? callbackContent, Action? callbackPurchaseIap, Action? callbackClose) { }
    public void OpenRq() { }
    public void CloseRq() { }
    public bool IsOpen() => true;
    public bool IsClose() => true;
    public void SetPlaySe(bool isPlaySe) { }
    public void SetActive(bool active) => Node.Active = active;
    public BoostCurrencyItem? GetSelectedItem() => null;
    public bool IsSelectedGold() => false;
    public void OnClickCloseButton() { }
    public void OnPostSetupItems() { }
    public void OnUpdateItem(int itemIndex, Node obj) { }
}

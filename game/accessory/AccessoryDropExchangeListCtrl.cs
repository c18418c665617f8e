namespace Tomoshibi;

/// <summary>What can be had for collected things.</summary>
public sealed class AccessoryDropExchangeListCtrl : Component
{
    public AccessoryDropExchangeContentCtrl? m_SelectedContentCtrl { get; private set; }

    public void CheckExistsSoulTypeGoodsInExchangeList() { }
    public void Make(Action? callbackContent, Action? callbackToggle, ExchangerDisplayType type) { }
    public void UpdateList(ExchangerDisplayType type) { }
    public void OpenDropEnableButton() { }
    public void ChangeSpriteDisplayButton(bool selected) { }
    public ExchangerVO? GetSelectedItemVO() => null;
    public void UpdateSelectedItemVO(ExchangerVO? offer) { }
    public void OpenRq() { }
    public void CloseRq() { }
    public bool IsOpen() => true;
    public bool IsClose() => true;
}

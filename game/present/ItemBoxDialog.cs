namespace Tomoshibi;

/// <summary>What an item is for, and the way to where it can be found; told in the shared dialog.</summary>
public sealed class ItemBoxDialog : Component
{
    string name = "", description = "";
    Action? okCallback, dropLocationCallback;
    bool isOpen;

    public bool IsOpen() => isOpen;
    public bool IsClose() => !isOpen;

    /// <param name="itemBoxScene">The box in which items can be used; null everywhere else.</param>
    public void Init(Component? itemBoxScene, Component? itemBox) { }

    /// <param name="dropLocation">Is given the item's id.</param>
    public void Make(ItemVO item, bool isItemBox, Action? ok, Action<string>? dropLocation)
    {
        var row = item_mast_Proxy.GetItemMasterFromID(item.item_id);
        (name, description, okCallback) = (row?.name ?? "", row?.description.ToCorrectLine() ?? "", ok);
        dropLocationCallback = dropLocation is null ? null : () => dropLocation(item.item_id);
    }

    public void Make(AccessoryVO accessory, Action? ok) =>
        (name, description, okCallback, dropLocationCallback) = (accessory.accessory_name, accessory.accessory_desc, ok, null);

    /// <summary>The exchange ticket, whatever the type.</summary>
    public void MakeForCurrency(ItemInfoUtil.UserCurrencyType type, Action? ok, Action? accessoryList) =>
        (name, description, okCallback, dropLocationCallback) = (text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_NAME"), text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_DESCRIPTION").ToCorrectLine(), ok, null);

    public void OpenRq()
    {
        isOpen = true;
        MessageDialog.Open(CommonDialogCtrl.TYPE_MIDDLE, name, description,
            left: dropLocationCallback is null ? null : MessageDialog.Closing("DROP_LOCATION_LIST", SoundManagerCtrl.COMMON_SE_OK, dropLocationCallback),
            right: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_CLOSE, okCallback));
    }

    public void CloseRq() => isOpen = false;
}

namespace Tomoshibi;

/// <summary>What an item is for, and the way to where it can be found; told in the shared dialog.</summary>
public sealed class ItemBoxDialog : Component
{
    ItemVO m_ItemVO = new("", "", 0, 0, 0);
    Action? m_OkCallback;
    Action<string>? m_DropLocationCallback;
    bool isOpen;

    public bool IsOpen() => isOpen;
    public bool IsClose() => !isOpen;

    /// <param name="itemBoxScene">The box in which items can be used; null everywhere else.</param>
    public void Init(Component? itemBoxScene, Component? itemBox) { }

    /// <param name="dropLocationCallback">Is given the item's id.</param>
    public void Make(ItemVO item, bool isItemBox, Action? okCallback, Action<string>? dropLocationCallback) => (m_ItemVO, m_OkCallback, m_DropLocationCallback) = (item, okCallback, dropLocationCallback);

    public void OpenRq()
    {
        isOpen = true;
        var row = item_mast_Proxy.GetItemMasterFromID(m_ItemVO.item_id);
        MessageDialog.Open(CommonDialogCtrl.TYPE_MIDDLE, row?.name ?? "", row?.description.ToCorrectLine() ?? "",
            left: m_DropLocationCallback is null ? null : MessageDialog.Closing("DROP_LOCATION_LIST", SoundManagerCtrl.COMMON_SE_OK, () => m_DropLocationCallback(m_ItemVO.item_id)),
            right: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_CLOSE, m_OkCallback));
    }

    public void CloseRq() => isOpen = false;
}

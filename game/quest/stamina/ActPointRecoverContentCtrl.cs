/*
 * Draws one row of the refill list, with name, description, stock and a pooled icon, and reports a
 * tap to the owner with the row and item id. Init must come first, since UpdateStock and
 * SwitchItemIconActive use the item and icon it stores. The row shares the ItemVO with its owner,
 * so after the owner changes the count a call of UpdateStock is enough.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Something that refills the lantern, and how many the player has.</summary>
public sealed class ActPointRecoverContentCtrl : Component
{
    static readonly Color ENOUGH_ITEM_COLOR = Color.FromBytes(67, 67, 67);
    static readonly Color NOT_ENOUGH_ITEM_COLOR = Color.FromBytes(191, 61, 61);
    const float IconScale = 0.7f;

    [Wired] Node m_ImageLoadIcon = null!;
    [Wired] Text m_TextItemName = null!, m_TextItemDescription = null!, m_TextItemOwnParam = null!, m_TextItemOwnValue = null!;
    [Wired] ButtonCtrl m_ButtonContent = null!;
    [Wired] Node m_PoolIconParentTransform = null!;
    cItemIconController? m_PoolIconCtrl;
    ItemVO m_ItemVo = null!;

    public void Init(ItemVO itemVo, Action<ActPointRecoverContentCtrl, string>? callbackContent)
    {
        m_ItemVo = itemVo;
        var row = item_mast_Proxy.GetItemMasterFromID(itemVo.item_id);
        (m_TextItemName.Value, m_TextItemDescription.Value) = (row?.name ?? "", row?.description ?? "");
        m_ImageLoadIcon.Active = true;
        // Init runs again when the row is reused for another item, so the icon is requested once
        // and then initialised anew.
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        // The loading image stays visible until this callback lets SwitchItemIconActive put the
        // icon in its place.
        m_PoolIconCtrl.Initialize(TypeOf(row?.icon_type), itemVo.item_id, () => SwitchItemIconActive(true), RarityType.NON,
            Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
        m_PoolIconCtrl.Node.LocalScale = new(IconScale);
        m_ButtonContent.SetOnPointerClickCallback(() => callbackContent?.Invoke(this, itemVo.item_id));
        UpdateStock();
    }

    public void UpdateStock()
    {
        // At 0 the number takes the warning colour, the button stops responding and the icon is
        // dimmed; at 1 all three are normal again.
        var hasAny = m_ItemVo.cnt != 0;
        m_TextItemOwnParam.Value = text_mast_Proxy.Get_string("ACT_RECOVER_DIALOG_OWN_TEXT");
        m_TextItemOwnValue.Value = m_ItemVo.cnt.ToString(CultureInfo.InvariantCulture);
        m_TextItemOwnValue.Color = hasAny ? ENOUGH_ITEM_COLOR : NOT_ENOUGH_ITEM_COLOR;
        m_ButtonContent.SetInteractive(hasAny);
        m_PoolIconCtrl!.SetDisabledColor(!hasAny);
    }

    public void SwitchItemIconActive(bool active)
    {
        m_ImageLoadIcon.Active = !active;
        m_PoolIconCtrl!.Node.Active = active;
    }

    /// <summary>
    /// An unlisted icon type, or null when the item has no master row, is treated as
    /// TYPE_ITEM_OTHER.
    /// </summary>
    static int TypeOf(string? iconType) => iconType switch
    {
        OutGameConst.item_icon_costume => cItemIconController.TYPE_ITEM_COSTUME,
        OutGameConst.item_icon_bg => cItemIconController.TYPE_ITEM_BG,
        OutGameConst.item_icon_gift => cItemIconController.TYPE_ITEM_GIFT,
        "con" => cItemIconController.TYPE_ITEM_CONSUME,
        _ => cItemIconController.TYPE_ITEM_OTHER,
    };

    protected override void OnDestroy()
    {
        // The row may go before Init has requested an icon, or after the pool itself has gone.
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
    }
}

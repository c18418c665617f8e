/*
 * Shows one material with the amount needed, the amount in stock and a pooled item icon. Make
 * fills it and may be called again on the same instance, which keeps its icon until OnDestroy
 * gives it back to the pool. Make sets the load flag itself, so IsLoadCompleted is true once it
 * returns. A tap and a long press both end in OnClick, which hands the item to the caller's
 * callback.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A thing that is given, with how many are needed and how many there are.</summary>
public sealed class CharacterReviseItemIconCtrl : Component
{
    [Wired] Node m_Parent = null!;
    [Wired(Optional = true)] Color m_NormalColor = Color.White, m_ErrorColor = Color.FromBytes(255, 90, 70);
    [Wired] Text m_NeedNumTitle = null!, m_StockNumTitle = null!, m_NeedNum = null!;
    [Wired] Text m_StockLabel = null!, m_StockNum = null!;
    [Wired] LongPressButtonCtrl m_ButtonCtrl = null!;

    UiOutline2D? m_uiOutLine2D;
    cItemIconController? m_Icon;
    ItemVO? m_ItemVo;
    Action<ItemVO>? m_OnClickCallback;
    bool m_IsLoadComplete;

    public bool IsLoadCompleted() => m_IsLoadComplete;

    protected override void Awake()
    {
        m_NeedNumTitle.Value = text_mast_Proxy.Get_string("TEXT_NEED_NUM");
        m_StockNumTitle.Value = text_mast_Proxy.Get_string("TEXT_STOCK_NUM");
    }

    public void Make(string itemId, int needNum, int StockNum, Action<ItemVO>? callback)
    {
        m_IsLoadComplete = false;
        m_NeedNum.Value = needNum.ToString(CultureInfo.InvariantCulture);
        m_StockNum.Value = StockNum.ToString(CultureInfo.InvariantCulture);
        if (m_uiOutLine2D == null)
            m_uiOutLine2D = m_NeedNum.Get<UiOutline2D>();
        // Having exactly enough isn't a shortage: 5 of 5 keeps the normal colour, 4 of 5 takes the
        // error one.
        m_StockNum.Color = StockNum < needNum ? m_ErrorColor : m_NormalColor;
        if (m_uiOutLine2D != null)
            m_uiOutLine2D.Color = StockNum < needNum ? OutGameConst.warningOutLineColor : Color.Black;
        // Only the first Make asks the pool; a further request would leave the earlier icon with
        // nobody to return it.
        if (m_Icon == null)
            m_Icon = SA.m_ItemIconPoolCtrl.Request(m_Parent);

        // An item that the tables don't know yet keeps the sign for one, and can't be asked about.
        var row = item_mast_Proxy.GetItemMasterFromID(itemId);
        m_ItemVo = row is null ? null : ItemBoxProxy.GetItemVo(row, 0);
        // The null case covers a missing row, so an unknown item is drawn as one of the other
        // items, with rarity N and element 0 below.
        var kind = row?.icon_type switch
        {
            OutGameConst.item_icon_gift => cItemIconController.TYPE_ITEM_GIFT,
            OutGameConst.item_icon_other or null => cItemIconController.TYPE_ITEM_OTHER,
            OutGameConst.item_icon_bg => cItemIconController.TYPE_ITEM_BG,
            OutGameConst.item_icon_costume => cItemIconController.TYPE_ITEM_COSTUME,
            OutGameConst.item_icon_consume => cItemIconController.TYPE_ITEM_CONSUME,
            _ => cItemIconController.TYPE_CHARA,
        };
        m_Icon.Initialize(kind, itemId, null, row is null ? RarityType.N : (RarityType)row.rarity,
            (Element)(row?.element_type ?? 0), CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
        m_IsLoadComplete = true;

        m_OnClickCallback = callback;
        // Set on each Make, since a reused icon may have had a callback before and its old
        // handlers stay on the button.
        m_ButtonCtrl.Enabled = callback is not null;
        if (callback is null)
            return;
        m_ButtonCtrl.SetOnPointerClickCallback(OnClick);
        m_ButtonCtrl.SetOnPointerLongPressCallback(OnClick);
    }

    public void OnClick()
    {
        if (m_ItemVo is not null)
            m_OnClickCallback?.Invoke(m_ItemVo);
    }

    public void SetActiveStockNum(bool active) => m_StockLabel.Node.Active = m_StockNum.Node.Active = active;

    protected override void OnDestroy()
    {
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_Icon);
    }
}

/*
 * Shows one possession in a cell that can be used again and again. Make or MakeForCurrency sets
 * what is shown, borrows an icon from the pool if the cell has none, and sets up tap and mark.
 * SetIcon then draws, once for each Make, so a list can put the drawing off until the cell is
 * needed. AllSpriteRelease gives the icon back, and after it a new Make has to come before SetIcon
 * or SetCount, which both need the borrowed icon.
 */
using static Tomoshibi.cItemIconController;
using static Tomoshibi.ItemInfoUtil;

namespace Tomoshibi;

/// <summary>
/// One thing that the player has: a stack of items, an accessory or a currency. Its icon is borrowed from the pool and drawn only when asked for.
/// </summary>
public sealed class cItemBoxIconCtrl : Component
{
    [Wired] LongPressButtonCtrl m_ButtonCtrl = null!;
    [Wired] Image m_NewIcon = null!;
    [Wired] Node m_PoolIconParentTransform = null!;

    cItemIconController? m_PoolIconCtrl;
    SQ_ItemBoxCtrl? m_SQ_ItemBoxCtrl;
    Action<ItemVO>? m_OnClickItemIconCallBack;
    Action<AccessoryVO>? m_OnClickAccessoryIconCallBack;
    /// <summary>
    /// True once the icon is drawn; Prepare clears it. SetVoForMake alone doesn't, so a cell that
    /// is already drawn keeps its old picture.
    /// </summary>
    bool isInitializeIcon;

    /// <summary>At most one of the three is shown.</summary>
    public ItemVO? ItemVO { get; private set; }
    public AccessoryVO? DisplayedAccessoryVO { get; private set; }
    public UserCurrencyType CurrencyType { get; private set; }
    public string ItemID { get; private set; } = "";
    public string DisplayedAccessoryID { get; private set; } = "";

    /// <summary>That of the stack itself.</summary>
    public int ItemCount
    {
        // Reads 0 for an accessory or a currency, and a number set then goes nowhere.
        get => ItemVO?.cnt ?? 0;
        set => ItemVO?.SetCount(value);
    }

    /// <param name="newItemIds">The items that the player has looked at; all others are marked. Without the list nothing is.</param>
    /// <param name="callBack">Without it the icon can't be tapped.</param>
    public void Make(SQ_ItemBoxCtrl? sq_ItemBoxCtrl, ItemVO itemVO, List<string>? newItemIds, Action<ItemVO>? callBack)
    {
        // Has to come before Prepare, whose id argument is the ItemID that is set here.
        SetVoForMake(itemVO, null, UserCurrencyType.None);
        Prepare(sq_ItemBoxCtrl, ItemID, newItemIds, callBack, null);
    }

    public void Make(SQ_ItemBoxCtrl? sq_ItemBoxCtrl, AccessoryVO accessoryVO, List<string>? newAccessoryIds, Action<AccessoryVO>? callBack)
    {
        SetVoForMake(null, accessoryVO, UserCurrencyType.None);
        Prepare(sq_ItemBoxCtrl, DisplayedAccessoryID, newAccessoryIds, null, callBack);
    }

    public void MakeForCurrency(UserCurrencyType userCurrencyType)
    {
        SetVoForMake(null, null, userCurrencyType);
        // Without id and list there is no mark, and without callbacks the button is off.
        Prepare(null, "", null, null, null);
    }

    /// <summary>Only what is shown: icon, tap and mark stay as they are.</summary>
    public void SetVoForMake(ItemVO? itemVO, AccessoryVO? accessoryVO, UserCurrencyType userCurrencyType)
    {
        (ItemVO, DisplayedAccessoryVO, CurrencyType) = (itemVO, accessoryVO, userCurrencyType);
        (ItemID, DisplayedAccessoryID) = (itemVO?.item_id ?? "", accessoryVO?.accessory_id ?? "");
    }

    public void SetIcon()
    {
        if (isInitializeIcon)
            return;
        if (CurrencyType != UserCurrencyType.None)
            m_PoolIconCtrl!.InitializeForCurrency(CurrencyType);
        else if (ItemVO is not null)
        {
            // An item that the table lacks leaves row null, and Draw then falls back on its
            // defaults instead of failing.
            var row = item_mast_Proxy.GetItemMasterFromID(ItemID);
            Draw(row is null ? null : TypeOf(row.icon_type), ItemID, row?.rarity, row?.element_type);
            // A stack of 0 is drawn without a number.
            if (ItemCount != 0)
                SetCount(ItemCount);
        }
        else if (DisplayedAccessoryVO is not null)
        {
            var row = accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(DisplayedAccessoryID);
            Draw(row is null ? null : row.accessory_type == AccessoryVO.TYPE_SKL ? TYPE_ACCESSORY_SKILL : TYPE_ACCESSORY_EQUIP,
                DisplayedAccessoryID, row?.rarity, row?.element_type);
        }
        else
            return;
        // Reached just when something was drawn. An empty cell has returned before, so it can
        // still be drawn later.
        isInitializeIcon = true;
    }

    /// <summary>
    /// Changes the count in the ItemVO itself and not just the label, so whoever shares that object
    /// sees the new number.
    /// </summary>
    public void SetCount(int _cnt)
    {
        ItemCount = _cnt;
        m_PoolIconCtrl!.SetItemCount(_cnt, false);
    }

    public void AllSpriteRelease()
    {
        (ItemVO, DisplayedAccessoryVO, CurrencyType) = (null, null, UserCurrencyType.None);
        // On the way out of a scene the pool may be destroyed before this cell, and then there is
        // nothing to return the icon to.
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        // Makes the next Prepare borrow a new icon instead of using the returned one.
        m_PoolIconCtrl = null;
        MemUtil.SafeReleaseSprite(m_NewIcon);
    }

    protected override void OnDestroy() => AllSpriteRelease();

    void Prepare(SQ_ItemBoxCtrl? scene, string id, List<string>? seenIds, Action<ItemVO>? itemTapped, Action<AccessoryVO>? accessoryTapped)
    {
        (m_SQ_ItemBoxCtrl, m_OnClickItemIconCallBack, m_OnClickAccessoryIconCallBack) = (scene, itemTapped, accessoryTapped);
        // A cell that is made again keeps the icon that it has already borrowed.
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        m_ButtonCtrl.Enabled = itemTapped is not null || accessoryTapped is not null;
        m_ButtonCtrl.SetOnPointerClickCallback(OnClick);
        // A long press does the same as a tap.
        m_ButtonCtrl.SetOnPointerLongPressCallback(OnClick);
        // With a list of "a" and "b", an item "c" is marked and "a" is not; with no list or an
        // empty id there is no mark.
        m_NewIcon.Node.Active = seenIds is not null && id.Length > 0 && !seenIds.Contains(id);
        isInitializeIcon = false;
    }

    /// <summary>What no table knows has no type, and gets a plain plate.</summary>
    void Draw(int? type, string id, uint? rarity, uint? element) =>
        m_PoolIconCtrl!.Initialize(type ?? TYPE_ITEM_OTHER, id, null, (RarityType)(rarity ?? (uint)RarityType.N),
            (Element)(element ?? (uint)Element.NON), CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);

    /// <summary>
    /// An icon type that matches no constant gives 0, whereas a missing row reaches Draw as null
    /// and becomes TYPE_ITEM_OTHER.
    /// </summary>
    static int TypeOf(string iconType) => iconType switch
    {
        OutGameConst.item_icon_gift => TYPE_ITEM_GIFT,
        OutGameConst.item_icon_other => TYPE_ITEM_OTHER,
        OutGameConst.item_icon_bg => TYPE_ITEM_BG,
        OutGameConst.item_icon_costume => TYPE_ITEM_COSTUME,
        OutGameConst.item_icon_consume => TYPE_ITEM_CONSUME,
        _ => 0,
    };

    void OnClick()
    {
        // While the item box is busy the tap is dropped. A cell without an item box has no such
        // lock.
        if (m_SQ_ItemBoxCtrl != null && m_SQ_ItemBoxCtrl.m_ClickLock)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        // Hides the mark on this cell but doesn't touch the list of seen ids, which is left to
        // others.
        m_NewIcon.Node.Active = false;
        if (ItemVO is not null)
        {
            m_OnClickItemIconCallBack?.Invoke(ItemVO);
            SA.m_HadoopLogManager.Add("ITEM_BOX_CLICK_ITEM_DETAIL", "item_id", ItemID);
        }
        else if (DisplayedAccessoryVO is not null)
        {
            m_OnClickAccessoryIconCallBack?.Invoke(DisplayedAccessoryVO);
            SA.m_HadoopLogManager.Add("ITEM_BOX_CLICK_ITEM_DETAIL", "accessory_id", DisplayedAccessoryID);
        }
    }
}

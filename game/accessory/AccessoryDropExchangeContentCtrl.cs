/*
 * Draws one exchange offer as a row and reports a tap on it. The list calls Init each time it
 * gives the row an offer, so the same row shows different offers as the list scrolls. Init borrows
 * icons from the shared pool the first time and keeps them for later offers; OnDestroy gives them
 * back. SetInformation does the drawing and can also be called alone to refresh a row without
 * touching its pictures.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>An offer in the list: what the player would get, and for what.</summary>
public sealed class AccessoryDropExchangeContentCtrl : Component
{
    [Wired] SlideContentCtrl m_SlideContentCtrl = null!;
    [Wired] Node m_ExchangeItemIconParent = null!;
    /// <summary>A place for each thing that is wanted, and how it looks while it is empty.</summary>
    [Wired] Node[] m_MaterialIconsParent = [], m_MaterialEmptyBg = [];
    [Wired] Text m_ExchangeItemNameText = null!, m_ExchangeLimitPrefixText = null!, m_ExchangeLimitTimeText = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;

    cItemIconController? m_ExchangeItemIcon;
    readonly List<cItemIconController> m_MaterialIcons = [];
    ExchangerVO? m_ExchangerVO;
    List<ExchangerMaterialItemData> m_MaterialItems = [];
    Action<AccessoryDropExchangeContentCtrl, ExchangerVO>? m_CallbackIntent;

    public SlideContentCtrl GetSlideContent() => m_SlideContentCtrl;
    /// <summary>
    /// An offer that asks for no material counts as enough, since TrueForAll is true for an empty
    /// list.
    /// </summary>
    public bool IsEnoughMaterialItem() => m_MaterialItems.TrueForAll(static material => material.IsFullMaterial());

    protected override void OnDestroy()
    {
        // The pool may be gone before the row when everything is torn down, and then there is
        // nowhere to return the icons to.
        if (SA.m_ItemIconPoolCtrl == null)
            return;
        SA.m_ItemIconPoolCtrl.Return(m_ExchangeItemIcon);
        foreach (var icon in m_MaterialIcons)
            SA.m_ItemIconPoolCtrl.Return(icon);
    }

    public void Init(ExchangerVO offer, Action<AccessoryDropExchangeContentCtrl, ExchangerVO>? callback)
    {
        (m_CallbackIntent, m_ExchangerVO) = (callback, offer);
        if (m_ExchangeItemIcon == null)
            m_ExchangeItemIcon = SA.m_ItemIconPoolCtrl.Request(m_ExchangeItemIconParent);
        // The count of icons is also the index of the next free place. With four places the first
        // Init requests four icons, and later ones request none.
        while (m_MaterialIcons.Count < m_MaterialIconsParent.Length)
            m_MaterialIcons.Add(SA.m_ItemIconPoolCtrl.Request(m_MaterialIconsParent[m_MaterialIcons.Count]));
        SetInformation(offer, true, false);
        m_ButtonCtrl.SetOnPointerClickCallback(OnClickContent);
    }

    public void OnClickContent()
    {
        if (m_ExchangerVO is not null)
            m_CallbackIntent?.Invoke(this, m_ExchangerVO);
    }

    /// <param name="isIconUpdate">The pictures stay as they are.</param>
    public void SetInformation(ExchangerVO offer, bool enabledButton, bool isIconUpdate)
    {
        // Stored first because SetLimitTimeInfo takes no argument and reads the offer from this
        // field.
        m_ExchangerVO = offer;
        // The materials are read anew even when the pictures stay, so IsEnoughMaterialItem answers
        // for the offer just given.
        m_MaterialItems = ExchangerMaterialItemData.ListOf(offer.consume_item_info);
        m_ButtonCtrl.Enabled = enabledButton;
        SetItem(offer.exchange_id);
        SetLimitTimeInfo();
        if (isIconUpdate)
            return;
        SetIcon(offer.exchange_id, offer.goods_info, offer.goods_type_string);
        // Goes through the places, not the materials. With four places and two materials, places 0
        // and 1 show icons and 2 and 3 show the empty look. m_MaterialEmptyBg therefore needs an
        // entry for each place.
        for (var i = 0; i < m_MaterialIcons.Count; i++)
        {
            var isUsed = i < m_MaterialItems.Count;
            m_MaterialIcons[i].Node.Active = isUsed;
            m_MaterialEmptyBg[i].Active = !isUsed;
            if (isUsed)
                SetMaterialIcon(i, m_MaterialItems[i].ItemInfoData!);
        }
    }

    public void SetItem(string exchange_id) => m_ExchangeItemNameText.Value = ExchangerProxy.Get_exchange_mast_VO(exchange_id)?.name ?? "";

    /// <summary>
    /// Needs m_ExchangerVO to be set, so it can be called only after Init or SetInformation.
    /// </summary>
    public void SetLimitTimeInfo()
    {
        m_ExchangeLimitPrefixText.Value = text_mast_Proxy.Get_string("EXCHANGE_CHANGE_TIME_TITLE");
        // Zero stands for an offer without an end, and must be caught before it is turned into a
        // date.
        if (m_ExchangerVO!.validation_to_time == 0)
        {
            m_ExchangeLimitTimeText.Value = text_mast_Proxy.Get_string("EXCHANGE_ITEM_NO_LIMIT_TIME");
            return;
        }
        // Shown in the player's local time, each part with at least two digits: the 5th of March
        // at 9:07 gives 03, 05, 09 and 07. The time is formatted first and goes into the outer
        // text as its third value.
        var end = TimeUtil.ConvertUnixtimeToLocalDateTime(m_ExchangerVO.validation_to_time);
        m_ExchangeLimitTimeText.Value = text_mast_Proxy.Format("EXCHANGE_ITEM_TERM_RESET_TIME", Two(end.Month),
            Two(end.Day), text_mast_Proxy.Format("EXCHANGE_ITEM_TIME_FORMAT", Two(end.Hour), Two(end.Minute)));

        static string Two(int number) => number.ToString("D2", CultureInfo.InvariantCulture);
    }

    public void SetIcon(string exchange_id, string goods_info, string goods_type)
    {
        // The icon's id comes from the exchange row, so without a row there is nothing to look up
        // and the picture is left alone.
        if (ExchangerProxy.Get_exchange_mast_VO(exchange_id) is not { } row)
            return;
        var goods = Shop_ExchangerItem.GetGoodsData(row.icon, goods_type);
        ExchangeIcon.Show(m_ExchangeItemIcon!, goods.iconType, goods.iconID, (RarityType)goods.rarity, (Element)goods.element);
    }

    public void SetMaterialIcon(int index, ItemInfoUtil.ItemInfoData material) => ExchangeIcon.ShowMaterial(m_MaterialIcons[index], material);
}

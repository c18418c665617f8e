/*
 * Fills the panel of one offer with its name, price, stock or limit break, time and icon. Init
 * keeps the offer and the callback, sends a character chosen with a surprise ticket to
 * SetSuprizeItemInformation and other offers to SetInformation, and then tints the button by
 * whether the materials suffice. Both ways go through SetMaterialIcons before the stock, time and
 * materials are shown, as it sets the offer and material list that those steps read. Both can also
 * be called without Init, and then a tap has no callback unless an earlier Init left one.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>An offer: what it gives, what it costs, how often and until when. Stands in the counter's list, and without its tap area in the dialog.</summary>
public sealed partial class Shop_ExchangerItem : Component
{
    const float baseItemNameWidth = 475f, surpriseItemNameWidth = 277f;
    /// <summary>The tint of what the player can't pay.</summary>
    static readonly Color baseButtonColor = Color.FromBytes(210, 210, 210);

    [Wired] SlideContentCtrl m_SlideContentCtrl = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Text m_NameText = null!, m_DescriptionText = null!;
    [Wired] Image m_NoLimitChangeNumImage = null!;
    [Wired] Text m_ChangeNumText = null!;
    [Wired(Optional = true)] Node? m_LimitBreakObject;
    [Wired] Text m_LimitBreakText = null!;
    /// <summary>Lit and dark marks, as many of either.</summary>
    [Wired(Optional = true)] List<Image> m_LimitBreakList = [], m_NoLimitBreakList = [];
    [Wired] Image m_NewIconImage = null!;
    [Wired] Animator m_NewIconAnimator = null!;
    [Wired(Optional = true)] ExchangeMaterialListCtrl? m_ExchangeMaterialListCtrl;

    Action<Shop_ExchangerItem, ExchangerVO>? m_CallbackIntent;
    List<ExchangerMaterialItemData> m_MaterialItems = [];

    /// <summary>
    /// Null until an offer is set, and m_IsOutOfStock is false as long as it is. With 3 of 3 taken,
    /// an offer counts as out of stock if term_reset_time is set, but not if it is 0.
    /// </summary>
    public ExchangerVO? exchangerVO { get; private set; }

    /// <summary>Nothing is left until the next term.</summary>
    public bool m_IsOutOfStock => exchangerVO is { term_reset_time: not 0, stock_num_per_term: > 0 } offer && offer.term_times >= offer.stock_num_per_term;

    public SlideContentCtrl GetSlideContent() => m_SlideContentCtrl;
    public bool IsNew() => m_NewIconImage.Enabled;
    /// <summary>
    /// True for an empty list too, so an offer without materials counts as payable.
    /// </summary>
    public bool IsEnoughMaterialItem() => m_MaterialItems.TrueForAll(static material => material.IsFullMaterial());

    public void Init(ExchangerVO vo, Action<Shop_ExchangerItem, ExchangerVO>? callbackIntent)
    {
        m_CallbackIntent = callbackIntent;
        exchangerVO = vo;
        // The bridge row may be missing; then the texts, materials and time are left as they were.
        if (vo is CharaSurpriseTicketExchangerVO ticket)
            SetSuprizeItemInformation(ticket, gacha_exchange_bridge_mast_Proxy.GetMastByGachaControlID(ticket.gacha_control_id), true, false, true);
        else
            SetInformation(vo, true, false, true, true);
        m_NameText.Node.SetSizeDeltaWidth(vo is CharaSurpriseTicketExchangerVO ? surpriseItemNameWidth : baseItemNameWidth);
        m_ButtonCtrl.SetOnPointerClickCallback(OnClickContent);
        var isPayable = IsEnoughMaterialItem();
        // An offer the player can't pay keeps its callback and can still be tapped; it is tinted
        // and loses the colour change on press.
        m_ButtonCtrl.enableDownUpChangeColor = isPayable;
        m_ButtonCtrl.SetColor(isPayable ? Color.White : baseButtonColor);
    }

    public void OnClickContent()
    {
        // Without a callback or an offer the tap is silent as well.
        if (m_CallbackIntent is null || exchangerVO is null)
            return;
        m_CallbackIntent(this, exchangerVO);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    /// <param name="enabledButton">The offer can be tapped.</param>
    /// <param name="isIconUpdate">The picture stays as it is.</param>
    /// <param name="isExchangeListView">What the player lacks stands out.</param>
    public void SetInformation(ExchangerVO vo, bool enabledButton, bool isIconUpdate, bool isStockView, bool isExchangeListView)
    {
        // Has to come first: SetTime and ShowMaterials below work from the offer and materials
        // stored here.
        SetMaterialIcons(vo, enabledButton);
        SetItem(vo.exchange_id);
        SetStock(vo.term_times, vo.stock_num_per_term, isStockView);
        // The third piece of goods_info between colons, less one, is the number of lit marks: a
        // third piece of 3 lights two, and a missing or unreadable one lights none. This must
        // follow SetStock, which may hide the limit break node that is shown again here.
        if (vo.goods_type == ExchangerVO.GoodsType.cha)
            SetLimitBreakCount(int.TryParse(vo.goods_info.Split(':').ElementAtOrDefault(2),
                NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) ? count - 1 : 0);
        SetTime(vo);
        ShowMaterials(isExchangeListView);
        if (!isIconUpdate)
            SetIcon(vo.exchange_id, vo.goods_type_string);
    }

    /// <param name="bridge_mast">Without one the panel keeps what it shows.</param>
    public void SetSuprizeItemInformation(CharaSurpriseTicketExchangerVO vo,
        gacha_exchange_bridge_mast_VO? bridge_mast, bool enabledButton, bool isIconUpdate, bool isExchangeListView)
    {
        // Stored before the check for the bridge, so that a tap hands over this offer even when
        // the panel isn't refilled.
        exchangerVO = vo;
        if (bridge_mast is null)
            return;
        SetMaterialIcons(vo, enabledButton);
        // Name and description come from the character, not from the exchange table; an unknown
        // character leaves both as they were.
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(vo.chara_id) is { } chara)
            SetItem(chara.chara_name, chara.exchange_desc);
        // Passed on as it stands, whereas SetInformation takes one off the number it reads.
        SetStock(vo.limit_break_cnt);
        SetTime(vo);
        ShowMaterials(isExchangeListView);
        // The icon is looked up by the character's id, since the choice was made by the player and
        // isn't read from the exchange row.
        if (!isIconUpdate)
            SetIcon(GetGoodsData(vo.chara_id, vo.goods_type_string));
    }

    public void Reset()
    {
        // Clears texts and the no-limit picture; the offer, its materials and its icon stay.
        foreach (var text in (ReadOnlySpan<Text>)[m_ChangeNumText, m_ChangeTimeTitleText, m_ChangeTimeText, m_NameText, m_DescriptionText])
            text.Value = "";
        m_NoLimitChangeNumImage.Enabled = false;
    }

    /// <summary>
    /// Replaces offer and materials together, so that the payable check and the list speak of the
    /// same offer.
    /// </summary>
    public void SetMaterialIcons(ExchangerVO vo, bool enabledButton)
    {
        exchangerVO = vo;
        m_MaterialItems = ExchangerMaterialItemData.ListOf(vo.consume_item_info);
        m_ButtonCtrl.Enabled = enabledButton;
        if (!enabledButton)
            m_ButtonCtrl.SetInteractiveNoChangeColor(false);
    }

    /// <summary>
    /// In the list the parsed materials are handed over, the same ones IsEnoughMaterialItem checks.
    /// Otherwise the offer itself goes along, so exchangerVO must be set by then.
    /// </summary>
    void ShowMaterials(bool isExchangeListView)
    {
        if (m_ExchangeMaterialListCtrl == null)
            return;
        if (isExchangeListView)
            m_ExchangeMaterialListCtrl.SetExchangeMaterials(m_MaterialItems);
        else
            m_ExchangeMaterialListCtrl.SetExchangeMaterials(exchangerVO!);
    }

    /// <summary>
    /// An unknown id keeps the name and description shown before.
    /// </summary>
    public void SetItem(string exchange_id)
    {
        if (ExchangerProxy.Get_exchange_mast_VO(exchange_id) is { } row)
            SetItem(row.name, row.description);
    }

    public void SetItem(string name, string description) => (m_NameText.Value, m_DescriptionText.Value) = (name, description.ToCorrectLine());

    /// <summary>
    /// A limit of 0 or less means no limit and shows the picture instead of a number. With 5 a term
    /// and 2 taken, the text gets 3. The nodes switch the whole stock display, while Enabled in
    /// SetChangeNum picks between number and picture.
    /// </summary>
    public void SetStock(int term_times, int stock_num_per_term, bool isView)
    {
        m_ChangeNumText.Node.Active = m_NoLimitChangeNumImage.Node.Active = isView;
        if (!isView)
            return;
        var isLimited = stock_num_per_term > 0;
        SetChangeNum(!isLimited);
        if (isLimited)
            m_ChangeNumText.Value = text_mast_Proxy.Format("EXCHANGE_ITEM_STOCK", (stock_num_per_term - term_times).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>A chosen character has no stock, but may come stronger.</summary>
    public void SetStock(int limitBreakCount)
    {
        m_ChangeNumText.Enabled = m_NoLimitChangeNumImage.Enabled = false;
        SetLimitBreakCount(limitBreakCount);
    }

    /// <summary>
    /// Also hides the limit break node, so that a panel used for a character before doesn't keep
    /// its marks.
    /// </summary>
    public void SetChangeNum(bool isNoLimit)
    {
        m_ChangeNumText.Enabled = !isNoLimit;
        m_NoLimitChangeNumImage.Enabled = isNoLimit;
        if (m_LimitBreakObject != null)
            m_LimitBreakObject.Active = false;
    }

    public void SetLimitBreakCount(int breakCount)
    {
        if (m_LimitBreakObject != null)
            m_LimitBreakObject.Active = true;
        m_LimitBreakText.Enabled = true;
        // With four marks and a count of 2, the lit ones show at 0 and 1 and the dark ones at 2
        // and 3. The dark list is read by the lit list's index, so it must be at least as long. A
        // count of 0 or below lights none, and one above the length lights them all.
        for (var i = 0; i < m_LimitBreakList.Count; i++)
            (m_LimitBreakList[i].Enabled, m_NoLimitBreakList[i].Enabled) = (i < breakCount, i >= breakCount);
    }

    /// <summary>
    /// The animator runs only while the mark is shown; IsNew reads the picture's state back.
    /// </summary>
    public void SetNewIcon(bool isNew) => m_NewIconImage.Enabled = m_NewIconAnimator.Enabled = isNew;
}

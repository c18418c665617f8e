/*
 * Fills one row of the shelf from a ShopItemVO, as a good with coin prices or as gold coins with a
 * price in money, and passes taps to the list. The list calls Init again when the row gets another
 * entry, so views have to be switched off as well as on. UpdateStock ends Init and is also called
 * alone when a stock may have changed. ShopItemListCtrl.CoRemove starts the animations and waits
 * on IsAnimationPlaying. Sprites arrive by callback, which therefore checks the row before it
 * writes.
 */
using System.Globalization;
using static Tomoshibi.ShopItemListVO;

namespace Tomoshibi;

/// <summary>A row of the shelf: a good for the game's coins, or gold coins for money.</summary>
public sealed class ShopItemContentCtrl : Component
{
    static readonly Color
        Shop_Text_Stock_White_color = Color.FromBytes(255, 250, 252), Shop_Text_Stock_White_OutLine_color = Color.FromBytes(67, 67, 67),
        Shop_Text_Stock_Red_color = Color.FromBytes(191, 61, 61), Shop_Text_Stock_Red_OutLine_color = Color.FromBytes(255, 250, 252),
        Shop_Image_White_color = Color.White, Shop_Image_Gray_color = Color.FromBytes(154, 148, 150);

    [Wired] SlideContentCtrl m_SlideContentCtrl = null!;
    /// <summary>Moves the row by itself, while the list rests.</summary>
    [Wired] Animator m_Animation = null!;
    [Wired] Node m_ItemView = null!, m_IapView = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!, m_IapButtonCtrl = null!;

    [Wired] Node m_ParentItemIconCtrl = null!;
    [Wired] Text m_TextItemName = null!, m_TextItemDescription = null!, m_TextOwnItemParam = null!, m_TextOwnItemValue = null!;
    [Wired] UiOutline2D m_TextOwnItemValueOutLine = null!;
    [Wired] Node m_ObjectGoldPrice = null!, m_ObjectSilverPrice = null!, m_ObjectCopperPrice = null!;
    [Wired] Text m_TextPriceGoldParam = null!, m_TextPriceSilverParam = null!, m_TextPriceCopperParam = null!;
    [Wired] Text m_TextPriceGoldValue = null!, m_TextPriceSilverValue = null!, m_TextPriceCopperValue = null!;
    /// <summary>Covers the price of what gold can't buy.</summary>
    [Wired] Node m_TextPriceGoldParamMask = null!;
    [Wired] Node m_ObjectGoldPriceDiscountView = null!, m_ObjectSilverPriceDiscountView = null!;
    [Wired] Text m_ObjectGoldBeforePrice = null!, m_ObjectSilverBeforePrice = null!;
    [Wired] Node m_DiscountTermView = null!, m_ValidationView = null!, m_ImageValidationMark = null!;
    [Wired] Text m_TextDiscountTermValue = null!, m_TextValidationValue = null!;
    /// <summary>What pales when nothing is left.</summary>
    [Wired] List<Image> m_ImageList = [];
    [Wired] List<Text> m_TextList = [];

    [Wired] Text m_TextTitle = null!, m_TextGetCount = null!, m_TextCost = null!, m_TextGoldLable = null!;
    [Wired] Image m_ImageGold = null!;
    [Wired] Node m_LimitedDateView = null!;
    [Wired] Text m_LimitedDateText = null!;
    /// <summary>
    /// These may be left unwired, so code that uses them tests for null first.
    /// </summary>
    [Wired(Optional = true)] Node? m_ObjBuyLimit, m_ObjOmakeMess;
    [Wired(Optional = true)] Text? m_TextBuyLimit;
    [Wired(Optional = true)] Image? m_ImageOmakeMess;

    /// <summary>
    /// Null until the row first shows a good; from then on the same pooled icon serves later
    /// entries, and OnDestroy gives it back.
    /// </summary>
    cItemIconController m_ItemIcon = null!;
    Action<ShopItemContentCtrl, ShopItemVO>? m_CallbackIntent;

    /// <summary>The row's place in the list.</summary>
    public int IndexId { get; private set; }
    public ShopItemVO ShopItemVO { get; private set; } = new();
    /// <summary>
    /// Judged by the rest states: the row counts as moving whenever the animator rests in none of
    /// these three.
    /// </summary>
    public bool IsAnimationPlaying => !m_Animation.RestsIn("ShopAnimationReset") && !m_Animation.RestsIn("Gone") && !m_Animation.RestsIn("Risen");

    public SlideContentCtrl GetSlideContent() => m_SlideContentCtrl;

    public void Init(ShopItemVO shopItemVO, Action<ShopItemContentCtrl, ShopItemVO>? callbackIntent, int index)
    {
        (ShopItemVO, m_CallbackIntent, IndexId) = (shopItemVO, callbackIntent, index);
        m_ItemView.Active = shopItemVO.type == ViewType.Normal;
        m_IapView.Active = shopItemVO.type == ViewType.IapItem;
        if (shopItemVO.type == ViewType.Normal)
            ShowGood();
        else
            ShowProduct();
        // Comes after ShowGood, because colouring a good goes through m_ItemIcon, which ShowGood
        // requests.
        UpdateStock();
        m_ButtonCtrl.SetOnPointerClickCallback(OnClickContent);
        m_IapButtonCtrl.SetOnPointerClickCallback(OnClickContent);
    }

    /// <summary>How many are left.</summary>
    public void UpdateStock()
    {
        if (ShopItemVO.type == ViewType.IapItem)
        {
            if (m_ObjBuyLimit != null && m_TextBuyLimit != null)
            {
                // A limit below 1 hides the view. With a limit of 5 and 2 bought, the text gets 3.
                m_ObjBuyLimit.Active = ShopItemVO.buy_limit >= 1;
                m_TextBuyLimit.Value = text_mast_Proxy.Format("SHOP_BUY_LIMIT_BASE", ShopItemVO.buy_limit - ShopItemVO.bought_quantity);
            }
            return;
        }
        // A max_stock_num of -1 means endless: the text then holds no number, and button and
        // colours ignore stock_num, even at 0. With a maximum of 10 and a stock of 0 the button is
        // off and the row is gray.
        var isEndless = ShopItemVO.max_stock_num == -1;
        m_TextOwnItemValue.Value = text_mast_Proxy.Format("SHOP_BUY_LIMIT_BASE",
            isEndless ? text_mast_Proxy.Get_string("SHOP_ITEM_OWN_INFINITE_VALUE") : Number(ShopItemVO.stock_num));
        m_ButtonCtrl.SetInteractiveExceptColor(isEndless || ShopItemVO.stock_num != 0);
        SetShopItemColor(!isEndless && ShopItemVO.stock_num == 0);
    }

    /// <summary>The rows above have gone, this one follows them up.</summary>
    public void SildeIn() => m_Animation.Play("ShopSlideAnimation");
    public void FadeOut() => m_Animation.Play("ShopFadeAnimation");
    public void AnimationReset() => m_Animation.Play("ShopAnimationReset");

    protected override void OnDestroy()
    {
        // The icon belongs to the pool, so it is returned and not left to go with the row. A row
        // that has only shown gold coins has none.
        if (m_ItemIcon != null)
            SA.m_ItemIconPoolCtrl.Return(m_ItemIcon);
        MemUtil.SafeReleaseSprite(m_ImageGold);
        MemUtil.SafeReleaseSprite(m_ImageOmakeMess);
    }

    void OnClickContent()
    {
        // Without a callback a tap does nothing, not even the sound.
        if (m_CallbackIntent is not { } choose)
            return;
        choose(this, ShopItemVO);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    void ShowGood()
    {
        if (m_ItemIcon == null)
            m_ItemIcon = SA.m_ItemIconPoolCtrl.Request(m_ParentItemIconCtrl);
        CreateIcon(ShopItemVO.item_id);
        // A goods_id without a master row leaves name and description empty; the prices come from
        // the entry and are shown all the same.
        var row = shop_mast_Proxy.GetItemMasterFromGoodsId(ShopItemVO.goods_id);
        m_TextItemName.Value = row?.name ?? "";
        m_TextItemDescription.Value = row?.desc.ToCorrectLine() ?? "";
        m_TextOwnItemParam.Value = text_mast_Proxy.Get_string("SHOP_ITEM_OWN_LABEL");
        m_TextPriceGoldParam.Value = m_TextPriceSilverParam.Value = m_TextPriceCopperParam.Value = text_mast_Proxy.Get_string("SHOP_COST_TEXT");
        m_TextPriceGoldValue.Value = Number(ShopItemVO.gold_price);
        m_TextPriceSilverValue.Value = Number(ShopItemVO.silver_price);
        m_TextPriceCopperValue.Value = Number(ShopItemVO.copper_price);
        m_ObjectGoldPriceDiscountView.Active = m_ObjectSilverPriceDiscountView.Active = ShopItemVO.is_discount;
        m_ObjectGoldBeforePrice.Value = Number(ShopItemVO.gold_original_price);
        m_ObjectSilverBeforePrice.Value = Number(ShopItemVO.silver_original_price);
        m_ImageValidationMark.Active = ShopItemVO.is_validation;
        UpdateCurrencyList();
        UpdateLeftTime();
    }

    void CreateIcon(string itemId)
    {
        var row = item_mast_Proxy.GetItemMasterFromID(itemId);
        // Equip and skill extension items count as UR whatever their master row says. Others take
        // the row's rarity, or 0 where there is no row.
        var rarity = item_mast_Proxy.IsEquipExtensionItem(itemId) || item_mast_Proxy.IsSkillExtensionItem(itemId) ? RarityType.UR
            : (RarityType)(row?.rarity ?? 0);
        m_ItemIcon.Initialize(row is null ? cItemIconController.TYPE_ITEM_OTHER : cItemIconController.GetIconType(row.icon_type, false), itemId, null, rarity,
            Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
        m_ItemIcon.SetActiveRarity(false);
    }

    /// <summary>Copper is named where nothing else is taken.</summary>
    void UpdateCurrencyList()
    {
        // Gold keeps its place beside silver, masked if it is not taken. Gold 0 and silver 0 show
        // copper alone; gold 30 and silver 0 show gold alone; gold 0 and silver 50 show silver
        // next to a masked gold place without a value.
        m_ObjectCopperPrice.Active = ShopItemVO is { gold_price: 0, silver_price: 0 };
        m_ObjectGoldPrice.Active = !m_ObjectCopperPrice.Active;
        m_ObjectSilverPrice.Active = ShopItemVO.silver_price != 0;
        m_TextPriceGoldParamMask.Active = ShopItemVO.gold_price == 0;
        m_TextPriceGoldValue.Node.Active = ShopItemVO.gold_price != 0;
    }

    void UpdateLeftTime()
    {
        // A discount whose discount_to is 0 has no term to show, though ShowGood still shows the
        // price before it.
        m_DiscountTermView.Active = ShopItemVO.is_discount && ShopItemVO.discount_to != 0;
        if (m_DiscountTermView.Active)
            m_TextDiscountTermValue.Value = Until("SHOP_DISCOUNT_EVENT_LIMIT_FORMAT", TimeUtil.ConvertUnixtimeToLocalDateTime(ShopItemVO.discount_to));
        m_ValidationView.Active = ShopItemVO.is_validation;
        if (ShopItemVO.is_validation)
            m_TextValidationValue.Value = Until("SHOP_PURCHASE_TIME_FORMAT", TimeUtil.ConvertUnixtimeToLocalDateTime(ShopItemVO.validation_to_time));
    }

    void SetShopItemColor(bool isStockOver)
    {
        // White is written as well, so that a reused row loses the gray of a sold-out entry.
        var color = isStockOver ? Shop_Image_Gray_color : Shop_Image_White_color;
        // The icon comes from the pool and is not wired here, so its images are looked up at each
        // call.
        foreach (var image in m_ImageList.Concat(m_ItemIcon.Node.GetAll<Image>()))
            image.Color = color;
        foreach (var text in m_TextList)
            text.Color = color;
        // Follows the loop over m_TextList, so the stock text keeps its own colour even if it is
        // in that list.
        m_TextOwnItemValue.Color = isStockOver ? Shop_Text_Stock_Red_color : Shop_Text_Stock_White_color;
        m_TextOwnItemValueOutLine.Color = isStockOver ? Shop_Text_Stock_Red_OutLine_color : Shop_Text_Stock_White_OutLine_color;
    }

    void ShowProduct()
    {
        m_TextTitle.Value = text_mast_Proxy.Get_string("SHOP_IAP_CONTENT_TITLE");
        m_TextGetCount.Value = text_mast_Proxy.Format("SHOP_IAP_CONTENT_GOLD_LABEL", ShopItemVO.label);
        m_TextCost.Value = Number(ShopItemVO.price);
        m_TextGoldLable.Value = text_mast_Proxy.Get_string("SHOP_COST_LABEL");
        // End gets the zone's base offset added, which leaves out daylight saving time, before
        // Until takes it apart.
        m_LimitedDateView.Active = ShopItemVO.IsLimited;
        if (ShopItemVO.IsLimited)
            m_LimitedDateText.Value = Until("SHOP_PURCHASE_TIME_FORMAT", ShopItemVO.End + Clock.Zone.BaseUtcOffset);
        ShowBonus();
        ResourceUtil.LoadItemIconSprite(OutGameConst.gold_coin, sprite =>
        {
            // The sprite may arrive when the row is already gone.
            if (m_ImageGold != null)
                m_ImageGold.Sprite = sprite;
        }, "", true);
    }

    void ShowBonus()
    {
        if (m_ObjOmakeMess == null || m_ImageOmakeMess == null)
            return;
        // Hidden first, as the row may still show the bonus of its last entry. A group below the
        // constant, or a sprite that comes back null, leaves it hidden.
        m_ObjOmakeMess.Active = false;
        var group = ShopItemVO.group_key;
        if (group >= game_const_mast_Proxy.Get_int("SUP_TICKET_GROUP_KEY"))
            ResourceUtil.LoadItemOmakeSprite(group, sprite =>
            {
                // The captured group is the one the load began with. If the row has been given an
                // entry of another group meanwhile, the late sprite is dropped and does not land
                // on the wrong product.
                if (sprite is null || m_ObjOmakeMess == null || ShopItemVO.group_key != group)
                    return;
                m_ImageOmakeMess.Sprite = sprite;
                m_ObjOmakeMess.Active = true;
            }, true);
    }

    /// <summary>
    /// The text needs places for month, day, hour and minute, in this order; the year is not
    /// passed. 5 March, 18:00 gives 3, 5, 18 and 0.
    /// </summary>
    static string Until([TextKey] string format, DateTime end) => text_mast_Proxy.Format(format, end.Month, end.Day, end.Hour, end.Minute);
    /// <summary>
    /// Writes no group separators: 1200 becomes "1200".
    /// </summary>
    static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}

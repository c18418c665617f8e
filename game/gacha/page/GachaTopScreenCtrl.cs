/*
 * Init first notes the tickets that the offered gachas take, then loads their icons one after the
 * other, and only then fills the carousel with its pages and callbacks. The page is ready when
 * both this chain and the carousel say so. Apart from that, the class writes the player's money
 * into the header and changes between the paid, the copper and the ticket header. The icons are
 * kept in one dictionary, which the loading fills and the header reads.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Holds the page of the draws, and shows the money that the present one takes.</summary>
public sealed class GachaTopScreenCtrl : BaseUI
{
    [Wired] GachaCarouselScroll m_GachaCarouselScroll = null!;
    [Wired] ButtonCtrl m_SpecificSaleButton = null!, m_ProbabilityButton = null!, m_AddGoldCoinButton = null!;
    /// <summary>Gold and silver, copper, tickets.</summary>
    [Wired] Node m_PaidHeader = null!, m_FreeHeader = null!, m_TicketHeader = null!;
    [Wired] Image m_TicketIconImage = null!;
    [Wired] Text m_GoldCoin = null!, m_SilverCoin = null!, m_CopperCoin = null!, m_TicketNum = null!;
    [Wired(Optional = true)] Node? m_BaseBackground, m_Background;

    /// <summary>By ticket; null until it is loaded.</summary>
    readonly Dictionary<string, Sprite?> m_ItemCurrencyIconList = [];
    bool m_IsLoadCompleted;

    /// <summary>
    /// The own flag only says that the carousel's Init was called; its pages may still be loading,
    /// so both are asked.
    /// </summary>
    public bool IsLoadCompleted => m_IsLoadCompleted && m_GachaCarouselScroll != null && m_GachaCarouselScroll.IsLoadCompleted;

    public ButtonCtrl GetSpecificSaleButton() => m_SpecificSaleButton;
    public ButtonCtrl GetProbabilityButton() => m_ProbabilityButton;
    public ButtonCtrl GetAddGoldCoinButton() => m_AddGoldCoinButton;

    protected override void Awake()
    {
        base.Awake();
        m_ProbabilityButton.SetTitle(text_mast_Proxy.Get_string("GACHA_PROBABILITY_INFO_TEXT"));
        m_SpecificSaleButton.SetTitle(text_mast_Proxy.Get_string("GACHA_COMMERCIAL_LAW_INFO_TEXT"));
        if (!SVO.IsIphoneX())
            return;
        // Both backgrounds are optional, hence the null check on each.
        foreach (var background in (Node?[])[m_BaseBackground, m_Background])
            if (background != null)
                SA.m_CommonCanvasCtrl.SetIphoneXFullScreen(background);
    }

    public void Init(List<GachaBoxResponseVO> a_GachaBoxItemList, Action callbackAddGoldCoin, Action callbackGachaHistory,
        Action<GachaVO> callbackProbabilityWeb, Action callbackGachaInfoButton, Action callbackGachaStepInfoButton,
        Action callbackBoxGachaInfoButton, Action callbackBoxGachaResetButton, Action callbackBoxItemListButton)
    {
        m_IsLoadCompleted = false;
        // The empty id leaves the ticket number alone, as no gacha is chosen yet.
        UpdateMoneyText("");
        m_AddGoldCoinButton.SetOnPointerClickCallback(callbackAddGoldCoin);
        // Has to come before the routine, which goes through the tickets noted here.
        CheckUseItemCurrencyGacha();
        // The carousel is filled in the callback, when each ticket has had its answer, so
        // GetItemCurrencyIcon can serve it from then on.
        StartRoutine(LoadItemCurrencyIcon(() =>
        {
            m_GachaCarouselScroll.Init(this, a_GachaBoxItemList, callbackGachaHistory, callbackProbabilityWeb, callbackGachaInfoButton,
                callbackGachaStepInfoButton, callbackBoxGachaInfoButton, callbackBoxGachaResetButton, callbackBoxItemListButton);
            m_IsLoadCompleted = true;
        }));
    }

    public void UpdateMoneyText(string itemId)
    {
        var player = SVO.user_data;
        m_GoldCoin.Value = player.gold_coin.ToStringNumberDigit(OutGameConst.GoldStringLength);
        m_SilverCoin.Value = player.silver_coin.ToStringNumberDigit(OutGameConst.SilverStringLength);
        m_CopperCoin.Value = OutGameUtility.GetDispCopperCoin(player.copper_coin).ToStringNumberDigit(OutGameConst.CopperStringLength);
        // A ticket that the player doesn't own is missing from the list and shows as 0.
        if (!itemId.IsNullOrNullStringOrEmpty())
            SetTicketNum(SVO.item_list.GetItemVoFromId(itemId)?.cnt ?? 0);
    }

    public void UpdateGachaContentDisplays(string itemId) => UpdateMoneyText(itemId);

    public void SetTicketNum(int ticketNum) => m_TicketNum.Value = ticketNum.ToString(CultureInfo.InvariantCulture);

    public void SwitchRightHeader(CurrencyType currencyType, string itemId)
    {
        // A value outside the real currencies changes nothing, so the header shown before stays.
        if (currencyType is CurrencyType.UNDEFIND or >= CurrencyType.MAX_TYPE)
            return;
        m_FreeHeader.Active = currencyType == CurrencyType.COPPER_COIN;
        m_TicketHeader.Active = currencyType == CurrencyType.GACHA_TICKET;
        // What is neither copper nor ticket falls to the paid header, so gold and silver share it.
        m_PaidHeader.Active = !m_FreeHeader.Active && !m_TicketHeader.Active;
        if (m_TicketHeader.Active)
            m_TicketIconImage.Sprite = GetItemCurrencyIcon(itemId);
    }

    public Sprite? GetItemCurrencyIcon(string itemId)
    {
        // Null comes back in two cases: the ticket was never noted, which is logged here, or its
        // icon isn't loaded or couldn't be had, which passes silently.
        if (!m_ItemCurrencyIconList.TryGetValue(itemId, out var icon))
            Log.Error($"no draw takes the ticket {itemId}");
        return icon;
    }

    public void SetGachaButtonCallBack(Action<GachaGroupVO, GachaButtonStruct, bool> gachaButtonCallBack) =>
        m_GachaCarouselScroll.SetGachaButtonCallBack(gachaButtonCallBack);
    public void UpdateButtonDisplay() => m_GachaCarouselScroll.UpdateButtonDisplay();

    /// <summary>Notes the tickets that the offered draws take.</summary>
    void CheckUseItemCurrencyGacha()
    {
        // OfType drops groups without a present step. TryAdd leaves a known ticket as it is, so an
        // icon from an earlier Init isn't lost or loaded twice.
        foreach (var step in SVO.m_GachaList.Select(static group => group.nowStepGacha).OfType<GachaVO>()
            .Where(static step => step.GetGachaCurrencyType(0) == CurrencyType.GACHA_TICKET))
            if (step.TicketId is { Length: > 0 } ticket)
                m_ItemCurrencyIconList.TryAdd(ticket, null);
            else
                Log.Error($"{step.gacha_control_id} takes a ticket without a name");
    }

    IEnumerator LoadItemCurrencyIcon(Action completed)
    {
        // The open tickets are copied into a list first, because the answers write into the
        // dictionary while the loop still runs. A ticket whose icon failed stays null and is tried
        // again at the next Init.
        foreach (var ticket in m_ItemCurrencyIconList.Where(static entry => entry.Value is null).Select(static entry => entry.Key).ToList())
        {
            // Set before the request, since the answer may come at once.
            var isAnswered = false;
            ResourceUtil.LoadItemIconSprite(ticket, icon =>
            {
                isAnswered = true;
                if (icon is null)
                    Log.Error($"no icon for the ticket {ticket}");
                // An icon that is already there is kept.
                m_ItemCurrencyIconList[ticket] ??= icon;
            }, "", true);
            // Waits frame by frame, so there is one request at a time. A failed icon counts as an
            // answer too and doesn't hold up the rest.
            while (!isAnswered)
                yield return null;
        }
        completed();
    }
}

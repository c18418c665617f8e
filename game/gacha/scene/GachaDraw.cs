/*
 * Carries a draw from the button press to the server's answer as steps of the page's mode machine.
 * OnClickGachaButton leads to a message about missing money, straight to the draw, or to the
 * confirm dialog, whose answer is kept until the dialog has closed. OnGachaSpinButtonCallback
 * stores the request in the visit and rings the bell, Spin sends it, and TakeAnswer or EndFailed
 * finishes it. The visit's m_IsGachaAnimation is the lock against a second press: it is taken at
 * the press and released here by the ways that end without a draw.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>A draw, from the press of its button to the server's answer: the question what it costs, or the word that money is short.</summary>
public sealed class GachaDraw(SceneModes<MODE> mode, PageFrame<MODE> page, ClickLock clicks, GachaVisit visit,
    GachaTopScreenCtrl topScreen, GachaCarouselScroll carousel, GachaConfirmDialogCtrl confirm, Animator bell)
{
    const string MissingTickets = "チケットが{0}枚足りません。";

    const float BellTime = 0.6f;

    float rungAt;
    /// <summary>
    /// What the player's answer leads to, kept from the press in the confirm dialog until
    /// GoOnFromConfirm runs it.
    /// </summary>
    Action? m_GachaSpinCheckCallback;
    uint m_GachaSpinCount;
    /// <summary>
    /// The number of prizes, handed over by NoteSpin for the ceiling countdown after the log entry
    /// has used it.
    /// </summary>
    int m_GachaSpinCntForAnim;

    public bool IsConfirmClose => confirm.IsClose();

    public void OnClickGachaButton(GachaGroupVO a_GachaGroupVO, GachaButtonStruct a_GachaButtonStruct, bool a_CanGachaSpin)
    {
        if (visit.m_IsGachaAnimation)
            return;
        visit.m_IsGachaAnimation = true;
        visit.m_GachaButtonType = a_GachaButtonStruct.buttonType;
        if (!a_CanGachaSpin)
        {
            TellShortfall(a_GachaGroupVO, a_GachaButtonStruct);
            return;
        }
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        var request = GetGachaSpinStruct(a_GachaGroupVO, a_GachaButtonStruct);
        // When the first price is zero there is nothing to ask, so the draw starts without the
        // confirm dialog.
        if (a_GachaButtonStruct.gachaVO.IsFirstPriceZero())
            OnGachaSpinButtonCallback(request, a_GachaButtonStruct);
        else
            OpenGachaConfirmDialog(a_GachaButtonStruct, request);
    }

    /// <summary>The very number of draws that the button and the question tell.</summary>
    public static GachaSpinStruct GetGachaSpinStruct(GachaGroupVO a_GachaGroupVO, GachaButtonStruct a_GachaButtonStruct)
    {
        // The item id stays empty unless the button is paid with tickets. A box takes
        // use_item_id_one whichever button was pressed; other gachas choose between the single and
        // the multiple ticket.
        var (step, type) = (a_GachaButtonStruct.gachaVO, a_GachaButtonStruct.buttonType);
        var ticket = GachaFunctionPresenter.ConvertGachaButtonTypeIntoCurrencyType(type) != CurrencyType.GACHA_TICKET ? ""
            : a_GachaGroupVO.IsBox || a_GachaButtonStruct.isOneSpin ? step.use_item_id_one : step.use_item_id_n;
        return new(a_GachaGroupVO.gacha_control_id, step.step_no.ToString(CultureInfo.InvariantCulture),
            (uint)TimesOf(a_GachaGroupVO, a_GachaButtonStruct), GachaFunctionPresenter.ConvertInfoFromGachaButtonType(type), ticket,
            a_GachaButtonStruct.isOneSpin, a_GachaButtonStruct.isDiscount, a_GachaButtonStruct.isFixed);
    }

    /// <summary>
    /// Only the two MANY buttons can ask for more than one time. A fixed multiple draw is one time
    /// as well, and its number of prizes comes from times_n. For a box the remaining count goes
    /// into the rounding.
    /// </summary>
    static int TimesOf(GachaGroupVO group, GachaButtonStruct button) =>
        button.buttonType is GachaButtonType.COPPER_COIN_MANY_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON
            ? GachaUtil.RoundSpinCount(button.buttonType, group, button.gachaVO,
                button.isBoxGacha ? button.boxRemainCount : GachaUtil.NotABox, button.boxSpinType) : 1;

    void TellShortfall(GachaGroupVO group, GachaButtonStruct button)
    {
        var player = SVO.user_data;
        // The price of the whole request, so that the messages can tell the difference: 10 draws
        // at 1 ticket each with 7 held leave 3 missing.
        var price = button.gachaVO.GetGachaPriceToCheck(button) * TimesOf(group, button);
        switch (GachaFunctionPresenter.ConvertGachaButtonTypeIntoCurrencyType(button.buttonType))
        {
            // The guarded case must stand before the plain one. The lock is released here because
            // the error dialog gets no callback that could do it.
            case CurrencyType.GOLD_COIN when SVO.common_defines.is_obt_progress:
                visit.m_IsGachaAnimation = false;
                SA.m_CommonDialogCtrl.OpenShopOBTError(null);
                break;
            case CurrencyType.GOLD_COIN:
                SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
                MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("GACHA_DEFICIENT_GOLD_COIN"),
                    left: new("GACHA_DONT_BUY_GOLD_COIN", OnCancelBuyGoldCoin), right: new("GACHA_BUY_GOLD_COIN", OnBuyGoldCoin));
                // The OK sound has just been played, so the dialog opens without its own.
                SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
                break;
            case CurrencyType.GACHA_TICKET:
                // The id comes from the same method that builds the request, so the tickets
                // counted are the ones the draw would use.
                Tell(string.Format(CultureInfo.InvariantCulture, MissingTickets, price - HeldTickets(GetGachaSpinStruct(group, button).item_id)));
                break;
            case CurrencyType.SILVER_COIN:
                Tell(text_mast_Proxy.Format("GACHA_DEFICIENT_SILVER_COIN", price - player.silver_coin));
                break;
            default:
                Tell(text_mast_Proxy.Format("GACHA_DEFICIENT_COPPER_COIN", price - player.copper_coin));
                break;
        }

        void Tell(string message) => MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", message, center: new("GACHA_CLOSE", OnCancelBuyGoldCoin));
    }

    /// <summary>
    /// An item without an entry in the list counts as 0 held.
    /// </summary>
    static int HeldTickets(string id) => SVO.item_list.GetItemVoFromId(id)?.cnt ?? 0;

    void OnCancelBuyGoldCoin()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        visit.m_IsGachaAnimation = false;
        SA.m_CommonDialogCtrl.CloseRq();
    }

    void OnBuyGoldCoin()
    {
        // If the click lock is taken, the press does nothing: the dialog stays open and the draw
        // lock stays held.
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        visit.m_IsGachaAnimation = false;
        SA.m_CommonDialogCtrl.CloseRq();
        mode.Change(MODE.SHOP_IAP_LIST_INIT);
    }

    public void AddGoldCoinCallback()
    {
        // Outside the OBT case a draw in progress keeps the shop shut, because the change of mode
        // would cut into its steps.
        if (SVO.common_defines.is_obt_progress)
            SA.m_CommonDialogCtrl.OpenShopOBTError(null);
        else if (!visit.m_IsGachaAnimation && clicks.Take())
            mode.Change(MODE.SHOP_IAP_LIST_INIT);
    }

    /// <summary>Buttons and purse know of the new coins at once.</summary>
    public void OpenIapList()
    {
        mode.Change(MODE.SHOP_API_LIST_LOOP);
        SQ_ShopDialogCtrl.Open(() => mode.Change(MODE.INPUT_WAIT_INIT), () =>
        {
            topScreen.UpdateButtonDisplay();
            topScreen.UpdateMoneyText("");
        });
    }

    void OpenGachaConfirmDialog(GachaButtonStruct a_GachaButtonStruct, GachaSpinStruct a_SpinStruct)
    {
        m_GachaSpinCheckCallback = null;
        // Both answers only store what comes next and ask for the dialog to close. A draw
        // therefore starts after the dialog is gone, and a refusal releases the lock no earlier
        // than that.
        confirm.Init(() => CloseWith(() => OnGachaSpinButtonCallback(a_SpinStruct, a_GachaButtonStruct)), () =>
        {
            carousel.ResetButtonDisplay();
            CloseWith(() =>
            {
                visit.m_IsGachaAnimation = false;
                mode.Change(MODE.INPUT_WAIT_INIT);
            });
        }, false);

        var (step, player) = (a_GachaButtonStruct.gachaVO, SVO.user_data);
        var isMany = a_GachaButtonStruct.buttonType is GachaButtonType.COPPER_COIN_MANY_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON;
        // The first value is the real balance used for the sum, the second is the one displayed.
        // They differ for copper coins, which pass through GetDispCopperCoin.
        var (held, shown, digits) = GachaFunctionPresenter.ConvertGachaButtonTypeIntoCurrencyType(a_GachaButtonStruct.buttonType) switch
        {
            CurrencyType.GOLD_COIN => (player.gold_coin, player.gold_coin, OutGameConst.GoldStringLength),
            CurrencyType.SILVER_COIN => (player.silver_coin, player.silver_coin, OutGameConst.SilverStringLength),
            CurrencyType.COPPER_COIN => (player.copper_coin, OutGameUtility.GetDispCopperCoin(player.copper_coin), OutGameConst.CopperStringLength),
            CurrencyType.GACHA_TICKET => (HeldTickets(a_SpinStruct.item_id), HeldTickets(a_SpinStruct.item_id), OutGameConst.TicketStringLength),
            _ => (0L, 0L, 0),
        };
        // What the player would have afterwards: 5000 held, a price of 300 and 10 times leave
        // 2000. It is worked out from the real balance, not the displayed one.
        var left = held - step.GetGachaPriceToCheck(a_GachaButtonStruct) * a_SpinStruct.times;
        // A MANY button tells the requested times; the others tell how many prizes one press
        // brings. Without a ticket id no currency icon is passed.
        confirm.SetDisplay(a_GachaButtonStruct.buttonType, shown.ToStringNumberDigit(digits), left.ToStringNumberDigit(digits),
            isMany ? (int)a_SpinStruct.times : a_SpinStruct.is_one_spin ? step.times_one : step.times_n,
            a_SpinStruct.item_id.Length == 0 ? null : topScreen.GetItemCurrencyIcon(a_SpinStruct.item_id));
        mode.Change(MODE.GACHA_SPIN_CHECK_OPEN_INIT);

        void CloseWith(Action then)
        {
            m_GachaSpinCheckCallback = then;
            mode.Change(MODE.GACHA_SPIN_CHECK_CLOSE_INIT);
        }
    }

    /// <summary>The page waits as ever; <see cref="GachaVisit.m_IsGachaAnimation"/> keeps everything else from happening.</summary>
    public void OpenConfirm()
    {
        // The mode is changed before the request, so the callback's INPUT_WAIT_INIT has the last
        // word even if it were to come at once.
        mode.Change(MODE.GACHA_SPIN_CHECK_OPEN_LOOP);
        confirm.OpenRq(() => mode.Change(MODE.INPUT_WAIT_INIT));
    }

    /// <summary>"Back" answers too, and leaves the dialog as it is.</summary>
    public void CloseConfirm()
    {
        // The answers of the dialog do not go through Take, so the click lock is set here by hand.
        clicks.IsOn = true;
        confirm.CloseRq(null);
        mode.Change(MODE.GACHA_SPIN_CHECK_CLOSE_LOOP);
    }

    public void GoOnFromConfirm()
    {
        // Taken out and cleared before the call, so the step cannot run twice and may itself store
        // a new one. Without a stored step nothing happens.
        var then = m_GachaSpinCheckCallback;
        m_GachaSpinCheckCallback = null;
        then?.Invoke();
    }

    void OnGachaSpinButtonCallback(GachaSpinStruct a_GachaSpinStruct, GachaButtonStruct a_GachaButtonStruct)
    {
        // Nothing else opens between the bell and whoever answers it.
        clicks.IsOn = true;
        visit.m_GachaSpinStruct = a_GachaSpinStruct;
        // Worked out now because the button is not kept; NoteSpin needs the number once the server
        // has answered or failed.
        m_GachaSpinCount = GetGlimmetLogToGachaSpinCount(a_GachaSpinStruct.times, a_GachaButtonStruct);
        // Noted before the request goes out, so that a draw cut off on its way leaves a trace.
        UnseenDraw.Note();
        SA.m_SoundManagerCtrl.PlaySE("draw_bell");
        bell.SetTrigger("Ring");
        rungAt = Clock.Time;
        mode.Change(MODE.GACHA_SPIN_API_INIT);
    }

    /// <summary>Prizes, where one press brings several.</summary>
    public static uint GetGlimmetLogToGachaSpinCount(uint times, GachaButtonStruct? gachaButtonStruct)
    {
        // Bad input is logged and counts as 0 prizes instead of stopping the draw.
        if (times == 0 || gachaButtonStruct is null)
        {
            Log.Error($"a draw of {times} without a button or a number");
            return 0;
        }
        // More than one time is taken as the number of prizes itself, so 10 times give 10. One
        // time with a multiple button whose times_n is 10 gives 10 too.
        return times > 1 ? times : (uint)(gachaButtonStruct.isOneSpin ? gachaButtonStruct.gachaVO.times_one : gachaButtonStruct.gachaVO.times_n);
    }

    /// <summary>It is heard and seen before anything covers it.</summary>
    public bool HasBellRung => Clock.Time - rungAt >= BellTime;

    /// <summary>
    /// The answer is stored in the visit, where later steps find it. GACHA_LIST_API_INIT is handed
    /// over as the mode to follow, so the gacha list is requested again after a draw.
    /// </summary>
    public void Spin() =>
        mode.Call(MODE.GACHA_SPIN_API_LOOP,
            () => GachaProxy.GachaSpin(visit.m_GachaSpinStruct!, answer => visit.m_GachaResultResponseVO = answer), MODE.GACHA_LIST_API_INIT);

    /// <summary>The answer's balances are the player's already.</summary>
    public void TakeAnswer()
    {
        // Must come before CountDown, which needs the number that is moved here.
        NoteSpin();
        SA.m_HeaderCtrl.UpdateParameter();
        topScreen.UpdateGachaContentDisplays(visit.m_GachaSpinStruct!.item_id);
        carousel.ResetButtonDisplay();
        // The ceiling is asked about first and wins over the tutorial; CountDown then covers the
        // page itself.
        if (carousel.IsGachaCeiling)
            mode.Change(MODE.GACHA_CEILING_SUBSTRACTION_ANIM_INIT);
        else if (visit.IsTutorial)
            mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT);
        else
            page.Cover(MODE.GACHA_RENDITION_LOAD_INIT, isDarkened: true);
    }

    /// <summary>What the server refused has brought nothing; what the line lost may have.</summary>
    public void EndFailed(string responceCode)
    {
        // A failed draw is logged as well, and the pending count is emptied. The note of an unseen
        // draw stays only for codes that begin with "errors.server".
        NoteSpin();
        if (!responceCode.StartsWith("errors.server", StringComparison.Ordinal))
            UnseenDraw.Forget();
    }

    void NoteSpin()
    {
        // The log entry uses the count before the swap below sets it to 0. Both values of the swap
        // are read before either is written, so the countdown gets the old number.
        SA.m_HadoopLogManager.Add("GACHA_CLICK_RUN", "gacha_control_id", carousel.GetViewGachaControlId(),
            "count", m_GachaSpinCount.ToString(CultureInfo.InvariantCulture));
        (m_GachaSpinCntForAnim, m_GachaSpinCount) = ((int)m_GachaSpinCount, 0);
    }

    public void CountDown()
    {
        mode.Change(MODE.GACHA_CEILING_SUBSTRACTION_ANIM_LOOP);
        // The page is covered only from the animation's callback, so the countdown can be watched
        // to its end.
        carousel.SetCeilingSubstractionAnimation(m_GachaSpinCntForAnim, () => page.Cover(MODE.GACHA_RENDITION_LOAD_INIT, isDarkened: true));
        m_GachaSpinCntForAnim = 0;
    }
}

/*
 * Runs the two dialogs for a slot that is on its way, the calling back and the coach, each as a
 * chain of modes that Step moves on. A click stores the slot in road.m_SelectedSlotVO, and
 * everything after it reads the slot from there. Leaving a dialog takes two steps: the handler
 * notes the following mode in m_OrderNextMode and asks for closing, and Step goes there once the
 * dialog reports closed. Both chains end in a server call whose success goes through End, which
 * closes the slot list. Bind has to run before the dialogs are used.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_RequestCtrl;

namespace Tomoshibi;

/// <summary>Somebody on the way is called back, or comes home by coach.</summary>
public sealed class RequestCaring(SceneModes<MODE> mode, PageFrame<MODE> page, RequestRoad road,
    RequestNavigator navigator, RequestOrderDialogCtrl m_OrderDialogCtrl, RequestTimeReductionDialogCtrl coach)
{
    /// <summary>
    /// Where to go once the closing dialog is shut. Both dialogs share it, so it is set just before
    /// the closing mode is entered and read when that mode ends.
    /// </summary>
    MODE m_OrderNextMode;
    /// <summary>
    /// Set by Pay before the question is asked. The question and the server call both read it, so
    /// the price shown and the currency sent agree.
    /// </summary>
    string m_TimeReductionCurrency = RequestProxy.CURRENCY_SILVER;

    /// <summary>The way home ended while the player was still asked: the question goes, for whoever is there is met, neither called nor fetched.</summary>
    bool IsBack => TimeUtil.GetRemainTimeFromServerTime(road.m_SelectedSlotVO.to_time) <= TimeSpan.Zero;

    /// <summary>
    /// Until this has run the order dialog has no close callback, and its back key does nothing.
    /// </summary>
    public void Bind()
    {
        m_OrderDialogCtrl.AbortButton.SetOnPointerClickCallback(OnOrderDialogAbortButtonClickCallback);
        m_OrderDialogCtrl.TimeReductionButton.SetOnPointerClickCallback(OnOrderDialogTimeReductionButtonClickCallback);
        m_OrderDialogCtrl.SetCloseCallback(OnOrderDialogCloseButtonClickCallback);
        coach.RunTimeRedctionBySilverButton.SetOnPointerClickCallback(OnTimeRedctionDialogSilverButton);
        coach.RunTimeRedctionByGoldButton.SetOnPointerClickCallback(OnTimeRedctionDialogGoldButton);
        coach.SetCloseCallback(OnTimeRedctionDialogCloseButtonClickCallback);
    }

    public void OnOrderButtonClickCallback(long request_no)
    {
        // A request that is no longer among the slots is passed over without a sound or a change
        // of mode.
        if (SVO.request_slots.Find(slot => slot.request_no == request_no) is { } slot)
            page.Take(COMMON_SE_OK, () =>
            {
                road.m_SelectedSlotVO = slot;
                mode.Change(MODE.ORDER_DIALOG_OPEN_INIT);
            });
    }

    public void Step()
    {
        // At most one case runs per call, and the upper one wins. The cases for a finished way
        // home therefore stand first, and a mode named nowhere here is left alone.
        switch (mode.Now)
        {
            // An open dialog stays up during INPUT_WAIT_LOOP, so IsOpen tells which of the two is
            // meant. It is asked before IsBack, which reads the selected slot.
            case MODE.INPUT_WAIT_LOOP when m_OrderDialogCtrl.IsOpen() && IsBack: OnOrderDialogCloseButtonClickCallback(); break;
            case MODE.INPUT_WAIT_LOOP when coach.IsOpen() && IsBack: OnTimeRedctionDialogCloseButtonClickCallback(); break;
            case MODE.ABORT_DIALOG_OPEN_LOOP or MODE.REQUEST_TIME_REDUCTION_CONFIRM_LOOP when SA.m_CommonDialogCtrl.IsOpen() && IsBack:
                // The question is shut directly, going through neither the yes nor the no answer,
                // and the page returns to waiting for input.
                SA.m_CommonDialogCtrl.CloseRq();
                mode.Change(MODE.INPUT_WAIT_INIT);
                break;

            case MODE.ORDER_DIALOG_OPEN_INIT:
                navigator.OnCharaMessageCancel();
                m_OrderDialogCtrl.OpenRq(null);
                mode.Change(MODE.ORDER_DIALOG_OPEN_LOOP);
                break;
            case MODE.ORDER_DIALOG_OPEN_LOOP when m_OrderDialogCtrl.IsOpen(): mode.Change(MODE.INPUT_WAIT_INIT); break;
            // The next step waits for the dialog to be fully shut. After "abort" that is
            // ABORT_DIALOG_OPEN_INIT, after a plain close INPUT_WAIT_INIT.
            case MODE.ORDER_DIALOG_CLOSE_LOOP when m_OrderDialogCtrl.IsClose(): mode.Change(m_OrderNextMode); break;

            case MODE.ABORT_DIALOG_OPEN_INIT:
                mode.Change(MODE.ABORT_DIALOG_OPEN_LOOP);
                MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("REQUEST_ABORT_TITLE"),
                    text_mast_Proxy.Get_string("REQUEST_ABORT_DESC"),
                    left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CLOSE, OnAbortDialogCloseButtonClickCallback),
                    right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, OnAbortDialogRunButtonClickCallback));
                SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
                break;
            // In the very moment of the answer.
            case MODE.REQUEST_ABORT_API_INIT when IsBack: mode.Change(MODE.INPUT_WAIT_INIT); break;
            // Reached when the way home still has time left, as the guarded case above takes the
            // other. Swapping the two would make the guard unreachable.
            case MODE.REQUEST_ABORT_API_INIT:
                mode.Call(MODE.REQUEST_ABORT_API_LOOP, () => RequestProxy.Abort(road.m_SelectedSlotVO.request_no), MODE.INPUT_WAIT_INIT);
                break;
            case MODE.REQUEST_ABORT_API_LOOP: mode.Await(RequestProxy.m_Abort, () => End(SCENE_MOVEMODE_STATUS_LIST)); break;

            case MODE.TIME_REDUCTION_DIALOG_OPEN_INIT:
                navigator.OnCharaMessageCancel();
                // Filled at each opening, also when the player comes back from a "no", so the
                // coach dialog shows the slot now selected.
                coach.SetInfomation(road.m_SelectedSlotVO);
                coach.OpenRq(null);
                mode.Change(MODE.TIME_REDUCTION_DIALOG_OPEN_LOOP);
                break;
            case MODE.TIME_REDUCTION_DIALOG_OPEN_LOOP when coach.IsOpen(): mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.TIME_REDUCTION_DIALOG_CLOSE_LOOP when coach.IsClose(): mode.Change(m_OrderNextMode); break;
            case MODE.REQUEST_TIME_REDUCTION_CONFIRM_INIT:
                // "No" leads back to the coach dialog, where the other currency can be picked. The
                // "no" to calling somebody back goes to waiting for input instead.
                ShowReductionConfirm(() => mode.Change(MODE.REQUEST_TIME_REDUCTION_API_INIT), () => mode.Change(MODE.TIME_REDUCTION_DIALOG_OPEN_INIT));
                break;
            case MODE.REQUEST_TIME_REDUCTION_API_INIT:
                mode.Call(MODE.REQUEST_TIME_REDUCTION_API_LOOP,
                    () => RequestProxy.TimeReduction(road.m_SelectedSlotVO.request_no, m_TimeReductionCurrency), MODE.INPUT_WAIT_INIT);
                break;
            case MODE.REQUEST_TIME_REDUCTION_API_LOOP: mode.Await(RequestProxy.m_TimeReduction, () => End(SCENE_MOVEMODE_RESULT)); break;
        }
    }

    void OnOrderDialogAbortButtonClickCallback() => CloseOrder(COMMON_SE_OK, MODE.ABORT_DIALOG_OPEN_INIT);
    void OnOrderDialogTimeReductionButtonClickCallback() => CloseOrder(COMMON_SE_OK, MODE.TIME_REDUCTION_DIALOG_OPEN_INIT);
    void OnOrderDialogCloseButtonClickCallback() => CloseOrder(COMMON_SE_CLOSE, MODE.INPUT_WAIT_INIT);
    void OnAbortDialogCloseButtonClickCallback() => mode.Change(MODE.INPUT_WAIT_INIT);
    void OnAbortDialogRunButtonClickCallback() => mode.Change(MODE.REQUEST_ABORT_API_INIT);
    void OnTimeRedctionDialogSilverButton() => Pay(RequestProxy.CURRENCY_SILVER);
    void OnTimeRedctionDialogCloseButtonClickCallback() => page.Take(COMMON_SE_CLOSE, () => CloseCoach(MODE.INPUT_WAIT_INIT));

    void OnTimeRedctionDialogGoldButton()
    {
        // While is_obt_progress is set gold is not taken: the shop's error opens, the coach dialog
        // closes towards DIALOG_LOOP, and confirming the error brings the coach dialog back.
        if (!SVO.common_defines.is_obt_progress)
        {
            Pay(RequestProxy.CURRENCY_GOLD);
            return;
        }
        page.Take(COMMON_SE_OK, () =>
        {
            SA.m_CommonDialogCtrl.OpenShopOBTError(() => mode.Change(MODE.TIME_REDUCTION_DIALOG_OPEN_INIT));
            CloseCoach(MODE.DIALOG_LOOP);
        });
    }

    void CloseOrder(int sound, MODE next) => page.Take(sound, () =>
    {
        m_OrderNextMode = next;
        m_OrderDialogCtrl.CloseRq(null);
        mode.Change(MODE.ORDER_DIALOG_CLOSE_LOOP);
    });

    /// <summary>
    /// Does not go through page.Take itself, as its callers are already inside one. CloseOrder, by
    /// contrast, wraps its own.
    /// </summary>
    void CloseCoach(MODE next)
    {
        m_OrderNextMode = next;
        coach.CloseRq(null);
        mode.Change(MODE.TIME_REDUCTION_DIALOG_CLOSE_LOOP);
    }

    void Pay(string currency) => page.Take(COMMON_SE_OK, () =>
    {
        m_TimeReductionCurrency = currency;
        CloseCoach(MODE.REQUEST_TIME_REDUCTION_CONFIRM_INIT);
    });

    void ShowReductionConfirm(Action callbackYes, Action callbackNo)
    {
        // The fee comes from the slot itself: gold asks for return_fee_gold_coin and silver for
        // return_fee_silver_coin. The commercial law button is shown with gold and hidden with
        // silver.
        var slot = road.m_SelectedSlotVO;
        var isGold = m_TimeReductionCurrency == RequestProxy.CURRENCY_GOLD;
        mode.Change(MODE.REQUEST_TIME_REDUCTION_CONFIRM_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_CONFIRM"),
            isGold
                ? text_mast_Proxy.Format("REQUEST_TIME_REDUCTION_CONFIRM_GOLD_MESSAGE", slot.return_fee_gold_coin)
                : text_mast_Proxy.Format("REQUEST_TIME_REDUCTION_CONFIRM_SILVER_MESSAGE", slot.return_fee_silver_coin),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL, callbackNo), right: MessageDialog.Closing("TEXT_YES", COMMON_SE_DECIDE, callbackYes));
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        SA.m_CommonDialogCtrl.SetActiveCommercialLawButton(isGold);
    }

    void End(int next)
    {
        // Set before the slot list starts to close, so the destination is known by then: the
        // status list after a calling back, the result after a coach.
        road.m_SceneMovemode = next;
        mode.Change(MODE.SLOT_LIST_CLOSE_INIT);
    }
}

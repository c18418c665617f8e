/*
 * Runs the selling side of the present box as a state machine over the page's shared mode. Bind
 * connects the buttons, whose callbacks go through page.Take and set the next mode; Step then acts
 * on that mode and has to be called repeatedly, since waiting modes do nothing until the list or a
 * dialog reports that it is open or closed. A sale goes from the question dialog, with an extra
 * warning for UR things, to the API call, the result dialog, the removal of the sold entries and a
 * reopening of the list.
 */
using static Tomoshibi.PresentBoxFilteringDialogCtrl;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_PresentBoxCtrl.MODE;

namespace Tomoshibi;

/// <summary>The other way of the present box: what lies in it is sold without being taken out.</summary>
sealed class PresentSelling(SceneModes<SQ_PresentBoxCtrl.MODE> m_Mode, PageFrame<SQ_PresentBoxCtrl.MODE> page,
    PresentBoxUICtrl screen, AccessorySellDialogCtrl question, AccessoryResultSellCtrl result)
{
    /// <summary>
    /// The ids sent with the last sale. They outlive the call because the result's count and the
    /// removal of the entries both need them.
    /// </summary>
    List<long> m_SellPresentIdList = [];
    /// <summary>
    /// The answer given in the question dialog, kept until that dialog has closed: Yes sets it, No
    /// clears it.
    /// </summary>
    bool m_IsExecutionOfSaleAPI;

    /// <summary>Also while the record lies over it.</summary>
    public bool m_OnSellMode { get; set; }
    public bool IsOpenPresentBoxSellList => List.IsOpen();

    PresentBoxSellListCtrl List => screen.SellList;

    /// <summary>
    /// The filter comes as a function, so it is read at each press of auto select and not once at
    /// binding.
    /// </summary>
    public void Bind(Func<CHECKBOX_FLAG> filter, Action openFilter)
    {
        List.TabCtrl.Init(SQ_PresentBoxCtrl.Texts("PRESENT_BOX_ALL", "PRESENT_BOX_SKILL", "PRESENT_BOX_EQUIP"), 0, OnClickedSellTab);
        List.GetSortButton().SetOnPointerClickCallback(OnClickSellListSortButtonCallback);
        List.AutoSettingButton.SetOnPointerClickCallback(openFilter);
        List.AutoSelectButton.SetOnPointerClickCallback(() => page.Take(COMMON_SE_OK, () =>
        {
            List.UpdateSelectNumberByFilter(filter());
            m_Mode.Change(INPUT_WAIT_INIT);
        }));
        List.SetOnAccessoryClickCallback(OnAccessoryClickCallback);
        question.SetOnYesButtonCallback(OnAccessorySellDialogYesButtonCallback);
        question.SetOnNoButtonCallback(OnAccessorySellDialogNoButtonCallback);
        result.SetOnCloseButtonCallback(OnAccessoryResultSellDialogCloseButtonCallback);
    }

    public void OnAccessorySellClickCallback() => page.Take(COMMON_SE_OK, OPEN_ACCESSORY_SELL_DIALOG_INIT);

    public void Step()
    {
        switch (m_Mode.Now)
        {
            case CLOSE_RECIEVE_LIST_TO_OPEN_SELL_LIST_CLOSE or CLOSE_HISTORY_LIST_TO_OPEN_SELL_LIST_CLOSE:
                // Relies on the order of the enum: the closing wait is one after this mode and the
                // opening mode two after. The target is worked out before Change, for m_Mode.Now
                // is different afterwards. The wait is entered before the routine starts, so that
                // the next Step doesn't start it again.
                var opening = m_Mode.Now + 2;
                m_Mode.Change(m_Mode.Now + 1);
                screen.StartRoutine(screen.RightUICloseCoroutine(() => m_Mode.Change(opening)));
                break;
            case CLOSE_RECIEVE_LIST_TO_OPEN_SELL_LIST_OPEN or CLOSE_HISTORY_LIST_TO_OPEN_SELL_LIST_OPEN:
                screen.SwitchReceiveAllAndSellButton(false);
                Show(m_Mode.Now + 1);
                break;
            // The condition holds for all three modes. While the list is still opening no case
            // matches, and the mode stays for the next Step.
            case CLOSE_RECIEVE_LIST_TO_OPEN_SELL_LIST_OPEN_WAIT or CLOSE_HISTORY_LIST_TO_OPEN_SELL_LIST_OPEN_WAIT
                or UPDATE_PRESENT_SELL_LIST_OPENWAIT when List.IsOpen():
                m_Mode.Change(INPUT_WAIT_INIT);
                break;
            // One body serves three modes because each is expected to have its own waiting mode
            // right after it in the enum. A value put between them would break this.
            case CLOSE_SELL_LIST_TO_OPEN_RECEIVE_LIST_INIT or CLOSE_SELL_LIST_TO_OPEN_HISTORY_LIST_INIT or UPDATE_PRESENT_SELL_LIST_CLOSE:
                List.CloseRq();
                m_Mode.Change(m_Mode.Now + 1);
                break;
            case CLOSE_SELL_LIST_TO_OPEN_RECEIVE_LIST_LOOP when List.IsClose():
                screen.SwitchReceiveAllAndSellButton(true);
                GiveWay(GET_PRESENT_UPDATE_INIT);
                break;
            case CLOSE_SELL_LIST_TO_OPEN_HISTORY_LIST_LOOP when List.IsClose():
                screen.SwitchPresentWindow(PresentBoxUICtrl.VIEWTYPE_GETHISTORY);
                GiveWay(GET_PRESENT_HISTORY_INIT);
                break;
            // A change of tab, a new sort order and a finished sale all come through here: the
            // list closes, and Show refills it as it opens again.
            case UPDATE_PRESENT_SELL_LIST_CLOSEWAIT when List.IsClose(): Show(UPDATE_PRESENT_SELL_LIST_OPENWAIT); break;

            case OPEN_ACCESSORY_SELL_DIALOG_INIT:
                question.Node.Active = true;
                question.Make(List.SelectSellItemList, List.ExistsSkillInSelectItemList, List.ExistsEquipInSelectItemList);
                question.OpenRq();
                m_Mode.Change(OPEN_ACCESSORY_SELL_DIALOG_LOOP);
                break;
            case OPEN_ACCESSORY_SELL_DIALOG_LOOP when question.IsOpen(): m_Mode.Change(INPUT_WAIT_INIT); break;
            case CLOSE_ACCESSORY_SELL_DIALOG_INIT:
                question.CloseRq();
                m_Mode.Change(CLOSE_ACCESSORY_SELL_DIALOG_LOOP);
                break;
            case CLOSE_ACCESSORY_SELL_DIALOG_LOOP when question.IsClose():
                question.Node.Active = false;
                // After No it is back to input. After Yes a selection with a UR thing goes to the
                // warning first, and any other goes straight to the call.
                m_Mode.Change(!m_IsExecutionOfSaleAPI ? INPUT_WAIT_INIT
                    : List.ExistsURRarityInSelectItemList ? OPEN_CAUTION_UR_SELL_DIALOG_INIT
                    : SELL_API_INIT);
                break;
            case OPEN_CAUTION_UR_SELL_DIALOG_INIT: Warn(); break;
            case SELL_API_INIT:
                // ConvertAll builds a list of its own, so a later change of the selection does not
                // alter what is counted and removed.
                m_SellPresentIdList = List.SelectSellItemList.ConvertAll(static entry => entry.PresentId);
                m_Mode.Call(SELL_API_LOOP, () => PresentBoxProxy.DirectSale_Call(m_SellPresentIdList));
                break;
            case SELL_API_LOOP: m_Mode.Await(PresentBoxProxy.m_DirectSale, OPEN_ACCESSORY_RESULT_SELL_DIALOG_INIT); break;
            case OPEN_ACCESSORY_RESULT_SELL_DIALOG_INIT: Tell(); break;
            case OPEN_ACCESSORY_RESULT_SELL_DIALOG_LOOP when result.IsOpen(): m_Mode.Change(INPUT_WAIT_INIT); break;
            case CLOSE_ACCESSORY_RESULT_SELL_DIALOG_INIT:
                result.CloseRq();
                m_Mode.Change(CLOSE_ACCESSORY_RESULT_SELL_DIALOG_LOOP);
                break;
            case CLOSE_ACCESSORY_RESULT_SELL_DIALOG_LOOP when result.IsClose():
                result.Node.Active = false;
                // The sold entries have to go before the mode below starts the reopening, since
                // that is what fills the list anew.
                screen.RemoveSoldContent(m_SellPresentIdList);
                m_Mode.Change(UPDATE_PRESENT_SELL_LIST_CLOSE);
                break;
        }
    }

    /// <summary>
    /// Hides the shared scroll bar for as long as the sell list is up; GiveWay brings it back. The
    /// caller names the mode that waits for the list to open.
    /// </summary>
    void Show(SQ_PresentBoxCtrl.MODE waiting)
    {
        screen.SetScrollBarActive(false);
        List.OpenRq();
        List.UpdateContent();
        m_Mode.Change(waiting);
    }

    /// <summary>
    /// Undoes the way in: the scroll bar returns and the right-hand UI, closed on entering, opens
    /// again. The mode passed in decides whether the receive list or the history follows.
    /// </summary>
    void GiveWay(SQ_PresentBoxCtrl.MODE next)
    {
        List.Node.Active = false;
        screen.SetScrollBarActive(true);
        screen.RightUIOpenRq();
        m_Mode.Change(next);
    }

    void OnClickedSellTab(int index) => page.Take(COMMON_SE_TAB_TAP, () =>
    {
        List.TabCtrl.ChangeSelectedTab(index);
        // The index is cast as it is, so the order of the tab texts in Bind has to match TabType.
        List.UpdateAllSkillEquipTabButtonActive((PresentBoxSellListCtrl.TabType)index);
        m_Mode.Change(UPDATE_PRESENT_SELL_LIST_CLOSE);
    });

    void OnClickSellListSortButtonCallback() => page.Take(COMMON_SE_OK, () =>
    {
        List.SwitchSortType();
        m_Mode.Change(UPDATE_PRESENT_SELL_LIST_CLOSE);
    });

    void OnAccessoryClickCallback(AccessoryData entry) => page.Take(COMMON_SE_SELECT, () =>
    {
        List.UpdateSelectUIDisplay(entry);
        m_Mode.Change(INPUT_WAIT_INIT);
    });

    /// <summary>
    /// Takes the form of Take without a sound, because Yes plays the sale's own sound. The dialog
    /// is closed first, and the flag tells the closing mode to go on with the sale.
    /// </summary>
    void OnAccessorySellDialogYesButtonCallback() => page.Take(() =>
    {
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_ACCESSORY_SELL, 1f, 1f);
        m_IsExecutionOfSaleAPI = true;
        m_Mode.Change(CLOSE_ACCESSORY_SELL_DIALOG_INIT);
    });

    void OnAccessorySellDialogNoButtonCallback() => page.Take(COMMON_SE_CLOSE, () =>
    {
        m_IsExecutionOfSaleAPI = false;
        m_Mode.Change(CLOSE_ACCESSORY_SELL_DIALOG_INIT);
    });

    void OnAccessoryResultSellDialogCloseButtonCallback() => page.Take(COMMON_SE_CLOSE, CLOSE_ACCESSORY_RESULT_SELL_DIALOG_INIT);

    /// <summary>The rarest things are asked for twice.</summary>
    void Warn()
    {
        // Changed before the dialog opens, or the next Step would open another. Step has no case
        // for this mode; the dialog's buttons lead out of it.
        m_Mode.Change(OPEN_CAUTION_UR_SELL_DIALOG_LOOP);
        // Equal flags, normally both true, take the combined text. Skill true and equip false
        // gives the skill text, the reverse the equip text.
        var words = List.ExistsSkillInSelectItemList == List.ExistsEquipInSelectItemList ? "CAUTION_UR_SKILL_EQUIP_SELL_DIALOG_TEXT"
            : List.ExistsSkillInSelectItemList ? "CAUTION_UR_SKILL_SELL_DIALOG_TEXT"
            : "CAUTION_UR_EQUIP_SELL_DIALOG_TEXT";
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(words),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL, () => m_Mode.Change(INPUT_WAIT_INIT)),
            right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, () => m_Mode.Change(SELL_API_INIT)));
        MessageDialog.PreferNo();
    }

    void Tell()
    {
        SA.m_HeaderCtrl.UpdateCopperCoin();
        result.Node.Active = true;
        // The number comes from the ids that were sent, but the two flags are still read from the
        // selection, so the selection has to last until here.
        result.Make(m_SellPresentIdList.Count, List.ExistsSkillInSelectItemList, List.ExistsEquipInSelectItemList);
        result.OpenRq();
        m_Mode.Change(OPEN_ACCESSORY_RESULT_SELL_DIALOG_LOOP);
    }
}

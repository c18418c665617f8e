/*
 * Runs the dialogs and the item list around box draws as steps of the page's mode machine, most of
 * them ending in a change of mode. A reset goes from AskForReset over GoOnFromQuestion and Reset
 * to TellReset. News of a finished box goes from Note and LookForNews to TellNews and
 * GoOnFromNews. The question and the news share m_BoxGachaResetState, which IsAnswered reads.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>Boxes: the list of what is inside, the way to the next box, and the word that it is open.</summary>
public sealed class GachaBoxes(SceneModes<MODE> mode, ClickLock clicks, GachaVisit visit, GachaCarouselScroll carousel, GachaBoxItemListCtrl list)
{
    readonly GachaBoxResetCheckCtrl m_GachaBoxResetCheckCtrl = new();
    BoxGachaResetState m_BoxGachaResetState;

    /// <summary>The box drawn from last makes room for the next one, and the player does not know yet.</summary>
    public bool m_IsShowBoxGachaResetAlertDialog { get; private set; }
    public bool IsListShown => list.IsShow;
    /// <summary>The page has to stay at the box: its list lies open there, or the next one is about to be offered.</summary>
    public bool IsInHand => IsListShown || m_IsShowBoxGachaResetAlertDialog;
    public bool IsListAtRest => list.IsExitSlideAnimation;
    public bool IsAnswered => m_BoxGachaResetState != BoxGachaResetState.SELECT_WAIT;

    /// <summary>
    /// Has to run before LookForNews, which takes the id of the box last drawn from out of the
    /// checker. Before any draw there is no spin struct, so only the reset flags are recorded.
    /// </summary>
    public void Note(List<GachaGroupVO> boxes)
    {
        foreach (var box in boxes)
        {
            m_GachaBoxResetCheckCtrl.SetGachaControlId(box.gacha_control_id, box.can_reset_box);
            if (visit.m_GachaSpinStruct?.gacha_control_id == box.gacha_control_id)
                m_GachaBoxResetCheckCtrl.SetPreSpinGachaGroupVO(box);
        }
    }

    /// <summary>
    /// The flag is worked out anew on each call: it becomes false when that box cannot be reset,
    /// has no entry among the answers, or its remaining count does not pass the check.
    /// </summary>
    public void LookForNews(List<GachaBoxResponseVO> answers) => m_IsShowBoxGachaResetAlertDialog = m_GachaBoxResetCheckCtrl.CanResetPreSpinBoxGacha
        && answers.Find(answer => answer.gacha_control_id == m_GachaBoxResetCheckCtrl.GetPreSpinBoxGachaControlId) is { } box
        && m_GachaBoxResetCheckCtrl.CheckShowBoxGacgaResetDialog(box.remain_cnt);

    public void BoxGachaItemListButtonCallback()
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.GACHA_BOX_ITEM_LIST_OPEN_INIT);
    }

    public void BoxGachaResetButtonCallback()
    {
        if (clicks.Take())
            mode.Change(MODE.GACHA_BOX_RESET_CHECK_INIT);
    }

    public void OpenList()
    {
        list.OpenBoxItemList();
        mode.Change(MODE.GACHA_BOX_ITEM_LIST_OPEN_LOOP);
    }

    public void CloseList()
    {
        list.CloseBoxItemList();
        mode.Change(MODE.GACHA_BOX_ITEM_LIST_CLOSE_LOOP);
    }

    public void AskForReset()
    {
        // Back to waiting before the dialog opens, or the answer to an earlier question would make
        // IsAnswered true at once.
        m_BoxGachaResetState = BoxGachaResetState.SELECT_WAIT;
        // A max_time below 1 gets the text without a limit. Otherwise the text tells the resets
        // left: with a max_time of 5 and 2 resets done it says 3.
        var box = carousel.GetViewGachaGroupVO();
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "",
            box.max_time < 1
                ? text_mast_Proxy.Get_string("GACHA_BOX_RESET_TEXT")
                : text_mast_Proxy.Format("GACHA_BOX_RESET_TEXT_TO_LIMIT", box.max_time - box.current_reset_box_count),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CLOSE, () => m_BoxGachaResetState = BoxGachaResetState.CANCEL),
            right: MessageDialog.Closing("TEXT_YES", COMMON_SE_DECIDE, () => m_BoxGachaResetState = BoxGachaResetState.RESET));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        mode.Change(MODE.GACHA_BOX_RESET_CHECK_LOOP);
    }

    public void GoOnFromQuestion()
    {
        // Undoes the rich text switched on by AskForReset, since the same dialog object serves
        // other messages too.
        SA.m_CommonDialogCtrl.EnableMessageRichText(false);
        mode.Change(m_BoxGachaResetState == BoxGachaResetState.RESET ? MODE.GACHA_BOX_RESET_INIT : MODE.INPUT_WAIT_INIT);
    }

    public void Reset() => mode.Call(MODE.GACHA_BOX_RESET_LOOP, () => GachaProxy.GachaBoxReset(carousel.GetViewGachaControlId()), MODE.INPUT_WAIT_INIT);

    public void TellReset()
    {
        m_GachaBoxResetCheckCtrl.ResetIdList();
        mode.Change(MODE.GACHA_BOX_RESET_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("GACHA_BOX_RESET_COMPLETE"),
            center: MessageDialog.Closing("GACHA_CLOSE", COMMON_SE_CLOSE, () =>
            {
                // Read when the dialog is closed, not when it opens. With the item list still
                // open, the list has to close first and the flag leaves word that the gachas need
                // updating; otherwise the gacha list is requested straight away.
                visit.m_IsUpdateGachaList = list.IsShow;
                mode.Change(list.IsShow ? MODE.GACHA_BOX_ITEM_LIST_CLOSE_INIT : MODE.GACHA_LIST_API_INIT);
            }));
        SA.m_CommonDialogCtrl.SetCenterButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
    }

    public void TellNews()
    {
        // Cleared first, so the news is told once and IsInHand depends on the item list alone
        // again.
        m_IsShowBoxGachaResetAlertDialog = false;
        m_BoxGachaResetState = BoxGachaResetState.SELECT_WAIT;
        mode.Change(MODE.GACHA_BOX_RESET_NOTIFICATION_DIALOG_LOOP);
        m_GachaBoxResetCheckCtrl.ShowDialog(() =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
            SA.m_CommonDialogCtrl.CloseRq();
            // CANCEL only marks the news as read, which makes IsAnswered true. GoOnFromNews does
            // not look at this state but at whether the box is empty.
            m_BoxGachaResetState = BoxGachaResetState.CANCEL;
        });
    }

    /// <summary>An empty box makes room at once.</summary>
    public void GoOnFromNews() => mode.Change(m_GachaBoxResetCheckCtrl.IsAllGetBoxItem ? MODE.GACHA_BOX_RESET_INIT : MODE.INPUT_WAIT_INIT);
}

/*
 * Sells accessories in steps joined by MODE values: a question, the request and a result. A sale
 * starts from the detail or from the list, and the scene move remembers which, so that a no leads
 * back there. Build has to run beforehand, since it ties the buttons of both dialogs to these
 * steps. The list of chosen accessories must last until ShowResult, because the question, the
 * request and the count in the result all read it.
 */
using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.OutGameConst;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>Accessories are sold: those chosen in the list, or the one that is looked at closely.</summary>
public sealed class AccessorySales(SceneModes<MODE> mode, ClickLock clickLock, AccessoryRoad road, AccessoryChoice choice, AccessoryNavigator navigator,
    AccessorySellDialogCtrl question, AccessoryResultSellCtrl result)
{
    DialogResult m_DialogResult;

    public void Build()
    {
        question.SetOnYesButtonCallback(() => Answer(DialogResult.YES));
        question.SetOnNoButtonCallback(() => Answer(DialogResult.NO));
        result.SetOnCloseButtonCallback(() =>
        {
            if (!clickLock.Take())
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
            mode.Change(MODE.RESULT_SELL_CLOSE_INIT);
        });
    }

    public void OnSellButtonCallback()
    {
        if (!clickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        var entry = road.m_DetailAccessoryData!;
        AccessoryDialogs.Log("LIST_SELECT_SALE", entry.AccessoryVo);
        // Empties the choice first, so that nothing picked earlier is sold along with this one.
        choice.Clear();
        choice.m_SellList.Add(entry);
        road.m_SceneMovemode = SCENE_MOVEMODE_SELL_DETAIL_TO_SELL;
        // The question has to wait until the detail has closed, so it is left as the mode that
        // follows.
        road.m_DetailCloseAfterMode = MODE.SELL_DIALOG_OPEN_INIT;
        mode.Change(MODE.DETAIL_CLOSE_INIT);
    }

    public void OnSellRunButtonCallback()
    {
        // The count is tested before the lock is taken, so a tap with nothing chosen blocks
        // nothing.
        if (choice.m_SellList.Count == 0 || !clickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        road.m_SceneMovemode = SCENE_MOVEMODE_SELL_SELL_TO_SELL;
        mode.Change(MODE.SELL_DIALOG_OPEN_INIT);
    }

    public void Ask()
    {
        question.OpenRq();
        question.Make((int)road.m_AccessoryType, choice.m_SellList);
        // Forgets the answer of the last sale; only a fresh yes can lead to the request.
        m_DialogResult = DialogResult.NONE;
        navigator.PlayNaviVoice(AccessorySellConfirmVoiceKey);
        mode.Change(MODE.SELL_DIALOG_OPEN_LOOP);
    }

    public void CloseQuestion()
    {
        question.CloseRq();
        mode.Change(MODE.SELL_DIALOG_CLOSE_LOOP);
    }

    /// <summary>
    /// After a no, a sale begun in the detail loads that detail again, which works because its
    /// accessory is dropped only in TakeAnswer. One begun in the list returns to taps there.
    /// </summary>
    public void GoOnFromQuestion() => mode.Change(
        m_DialogResult == DialogResult.YES ? MODE.ACCESSORY_SALE_API_INIT
            : road.m_SceneMovemode == SCENE_MOVEMODE_SELL_DETAIL_TO_SELL ? MODE.DETAIL_LOAD_INIT
            : MODE.CLICK_INIT);

    public void Sell() => mode.Call(MODE.ACCESSORY_SALE_API_LOOP, () => AccessoryProxy.Sale(choice.m_SellList), MODE.CLICK_INIT);

    public void TakeAnswer()
    {
        SA.m_HeaderCtrl.UpdateParameter();
        AccessoryRuns.RemoveNewAccessoryUqId(choice.m_SellList);
        // The accessory may be among those sold, so the detail must not hold on to it.
        road.m_DetailAccessoryData = null;
        mode.Change(MODE.RESULT_SELL_OPEN_INIT);
    }

    public void ShowResult()
    {
        result.OpenRq();
        result.Make((int)road.m_AccessoryType, choice.m_SellList.Count);
        navigator.PlayNaviVoice(AccessorySellResultVoiceKey);
        mode.Change(MODE.RESULT_SELL_OPEN_LOOP);
    }

    public void CloseResult()
    {
        result.CloseRq();
        mode.Change(MODE.RESULT_SELL_CLOSE_LOOP);
    }

    void Answer(DialogResult answer)
    {
        if (!clickLock.Take())
            return;
        m_DialogResult = answer;
        if (answer == DialogResult.YES)
            SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_SELL, 1f, 1f);
        else
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        mode.Change(MODE.SELL_DIALOG_CLOSE_INIT);
    }
}

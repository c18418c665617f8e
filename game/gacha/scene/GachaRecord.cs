/*
 * Shows the history of draws and also uses it to check on a draw whose result was not seen. Both
 * ways go through Turn, which notes the page and sets the mode; the scene then calls Ask, and Show
 * or Refuse when the answer is there. Show opens the dialog, refreshes it if it is already open,
 * or goes back to waiting without a word, depending on the flag that Ask has settled.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>The past draws, fetched page by page.</summary>
public sealed class GachaRecord(SceneModes<MODE> mode, ClickLock clicks, GachaCarouselScroll carousel, GachaHistoryCtrl history)
{
    /// <summary>
    /// Pages count from 1. It is noted here because Ask and Show run later than the press.
    /// </summary>
    int m_GachaHistoryPageIndex;
    /// <summary>The record is wanted for the draw alone that was not seen.</summary>
    bool isAboutUnseen;

    public bool IsClose => history.IsClose();

    public void Build()
    {
        history.SetCloseButtonCallback(GachaHistoryCloseButtonCallBack);
        history.SetPagerButtonCallback(GachaHistoryPagerButtonCallback);
    }

    void GachaHistoryCloseButtonCallBack()
    {
        if (clicks.Take())
            mode.Change(MODE.GACHA_HISTORY_CLOSE_INIT);
    }

    void GachaHistoryPagerButtonCallback(int pageIndex)
    {
        if (!clicks.Take())
            return;
        SA.m_HadoopLogManager.Add("GACHA_CLICK_HISTORY", "gacha_control_id", carousel.GetViewGachaControlId());
        Turn(pageIndex);
    }

    public void GachaHistoryButtonCallBack()
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        Turn(1);
    }

    /// <summary>Whoever comes back learns what came.</summary>
    public void LookForUnseen()
    {
        isAboutUnseen = true;
        Turn(1);
    }

    void Turn(int page)
    {
        m_GachaHistoryPageIndex = page;
        mode.Change(MODE.GACHA_HISTORY_LIST_API_INIT);
    }

    public void Ask() => mode.Call(MODE.GACHA_HISTORY_LIST_API_LOOP, () => GachaProxy.GachaHistory(m_GachaHistoryPageIndex, (count, draws) =>
    {
        history.SetHistoryData(count, draws);
        // Stays set only if it was set and the draw is missing from this page. Show then opens
        // nothing; if the draw is found, the history opens as if the button had been pressed. A
        // normal press starts with false and stays so.
        isAboutUnseen &= !UnseenDraw.IsIn(draws);
    }));

    public void Show()
    {
        // Comes after Ask has compared the draws, since the comparison needs the note that is
        // dropped here.
        UnseenDraw.Forget();
        if (isAboutUnseen)
        {
            isAboutUnseen = false;
            mode.Change(MODE.INPUT_WAIT_INIT);
            return;
        }
        // Whoever turns the page while it still opens is heard, too.
        if (history.IsClose())
        {
            mode.Change(MODE.GACHA_HISTORY_OPEN_INIT);
            return;
        }
        history.UpdateHistory(m_GachaHistoryPageIndex);
        mode.Change(MODE.INPUT_WAIT_INIT);
    }

    /// <summary>A page that can't be had isn't asked for without end.</summary>
    public void Refuse(string code) => mode.HandleError(code, mode.Recover, () =>
    {
        // Left set, it could make Show swallow a history that the player opens later by hand.
        isAboutUnseen = false;
        mode.Change(MODE.INPUT_WAIT_INIT);
    });

    public void Open()
    {
        mode.Change(MODE.GACHA_HISTORY_OPEN_LOOP);
        history.OpenRq(() => mode.Change(MODE.INPUT_WAIT_INIT));
    }

    public void Close()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        history.CloseRq(null);
        mode.Change(MODE.GACHA_HISTORY_CLOSE_LOOP);
    }
}

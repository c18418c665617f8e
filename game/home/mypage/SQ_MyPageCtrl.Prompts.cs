/*
 * Shows the platform's news page, two warnings, the review question, the inquiry page and the
 * question before quitting. News runs from AskNewsPage through AskForPage into the web view;
 * LeaveNewsPage then leads to WarnBeforeUninstall, on to DrawLineLinkWarningDialog if that is
 * wanted, and finally to MYPAGE_OPEN_MESSAGE_OPEN_LOOP. These steps park the mode in
 * HOME_NEWS_BANNER_WAIT, and the callback of the web view or dialog moves it on, so a callback
 * that left the mode alone would leave the visit standing.
 */
using System.Collections;
using System.Globalization;
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// Pages and dialogs that come by themselves, and the question before the game ends.
public sealed partial class SQ_MyPageCtrl
{
    /// <summary>A page is worth this much waiting for another call to the platform.</summary>
    const double PlatformWait = 5d;

    void AskNewsPage()
    {
        // Set before the call, so a page that fails or takes too long also counts as shown and
        // GoOnFromOpening doesn't ask for it again.
        SVO.m_IsNoticeDisplayedMyPageOnce = true;
        AskForPage(GlimmetAPIProxy.GetNewsURL_Call, MODE.HOME_NEWS_BANNER_CLOSE_LOOP, () =>
        {
            // The page is read even while something is about to happen.
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
            SA.m_WebViewCtrl.OpenReqWithCloseCallback(() =>
            {
                // Once the page is closed, taps have to be kept off again while a story, a
                // finished request or a greeting is still to come.
                if (IsEventSequence)
                    SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
                ModeChange(MODE.HOME_NEWS_BANNER_CLOSE_LOOP);
            });
        });
    }

    /// <summary>Without the page the visit goes on at <paramref name="without"/>.</summary>
    void AskForPage(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, MODE without, Action open)
    {
        // Set before the wait begins, so that an error at any later point finds where the visit
        // goes on.
        m_RecoverMode = without;
        ModeChange(MODE.HOME_NEWS_BANNER_WAIT);
        StartRoutine(Ask());

        // The platform drops what is asked while another call runs, so that one ends first; if it does not, the page is left out.
        IEnumerator Ask()
        {
            // The deadline is fixed once, in real time: begun at 100 s, a call still running just
            // after 105 s ends the wait and the platform isn't asked at all. With no call running,
            // the loop is skipped and the question goes out without losing a frame.
            for (var limit = Clock.RealTime + PlatformWait; GlimmetAPIProxy.IsCalling; )
            {
                if (Clock.RealTime > limit)
                {
                    ModeChange(without);
                    yield break;
                }
                yield return null;
            }
            PlatformCall.Ask(() => ModeChange(MODE.HOME_NEWS_BANNER_WAIT), () => m_Mode == MODE.HOME_NEWS_BANNER_WAIT, call, answer =>
            {
                SA.m_WebViewCtrl.SetUrl(DictionaryUtil.GetString(answer, "url_with_token"));
                // Comes before open, whose callback may set another mode later; the inquiry page
                // has no such callback and simply stays with the click modes.
                ModeChange(MODE.CLICK_INIT);
                open();
            }, error => HandleError(error.ErrorCode));
        }
    }

    void CloseSilentBalloon()
    {
        if (m_CharacterViewMessageCtrl!.IsOpen() && !SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            m_CharacterViewMessageCtrl.CloseRq();
    }

    void LeaveNewsPage()
    {
        m_ClickLock = true;
        ChangeBehindMask(MODE.UNINSTALL_WARNING_DIALOG_OPEN_INIT);
    }

    static MODE AfterMonthlyWarning => SVO.m_DrawLineLinkWarningDialog ? MODE.LINE_LINK_WARNING_DIALOG_OPEN_INIT : MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP;

    void WarnBeforeUninstall()
    {
        var month = TimeUtil.GetNowDateTimeForSv().Month;
        // Only the month number is compared. The default 0 is no month, so the warning also comes
        // when nothing was stored; with 3 stored it comes in April and then stores 4.
        if (month == Preferences.GetInt(OutGameConst.key_LastLoginMonth, 0))
        {
            ModeChange(AfterMonthlyWarning);
            return;
        }
        // Leaves the init mode at once, otherwise the next frame would open the dialog again.
        ModeChange(MODE.HOME_NEWS_BANNER_WAIT);
        Tell(TYPE_SMALL, "", "UNINSTALL_WARNING_MESSAGE", () =>
        {
            // Stored when the player closes the dialog, not when it opens, so a game ended in
            // between shows the warning again.
            Preferences.Set(OutGameConst.key_LastLoginMonth, month);
            ModeChange(AfterMonthlyWarning);
        });
    }

    void DrawLineLinkWarningDialog()
    {
        ModeChange(MODE.HOME_NEWS_BANNER_WAIT);
        Tell(TYPE_MIDDLE, text_mast_Proxy.Get_string("LINE_LINK_WARNING_DIALOG_TITLE"), "LINE_LINK_WARNING_DIALOG_MESSAGE", () =>
        {
            Preferences.Set(OutGameConst.key_DrawedLineLinkWarningDialog, 1);
            ModeChange(MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP);
        });
    }

    /// <summary>
    /// Opens a dialog with a single closing button. The title is passed as finished text, the
    /// message as a key to look up; read runs before the dialog is asked to close, so the mode has
    /// already moved on by then.
    /// </summary>
    static void Tell(int type, string title, string messageKey, Action read) =>
        SA.m_CommonDialogCtrl.OpenRq(type, title, text_mast_Proxy.Get_string(messageKey), false, "", null, true, text_mast_Proxy.Get_string("TEXT_CLOSE"), () =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
            read();
            SA.m_CommonDialogCtrl.CloseRq();
        }, false, "", null, false, true);

    void ShowReviewDialog()
    {
        // The quest id must have two parts around one dash, and the number after the chapter's
        // first character must be above 4: "q5-1" is due, "q4-3" isn't. A chapter without a
        // readable number counts as due. A character of rarity UR is needed as well.
        if (!IsReviewDue(SVO.common_defines.is_show_review, PlayerPrefsEx.GetInt(OutGameConst.myPageShowReviewKey, 0), SVO.user_data.next_quest_id) || !SVO.chara_list.IsHasRarityUR())
            return;
        var dialog = m_MyPageConfirmReviewDialog;
        dialog.Init(() => Answer(() =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
            Device.OpenBrowser(SVO.common_defines.store_url ?? "");
        }), Close, () => Answer(ShowInquiry));
        dialog.Node.Active = true;
        dialog.OpenRq();
        // The back key answers like the closing button. Answer has to take this callback off
        // again, because IsAtRest expects a single entry on the stack.
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(Close);

        void Close() => Answer(static () => SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL));

        void Answer(Action then)
        {
            SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Close);
            dialog.CloseRq();
            then();
            // Stored for all three answers, closing included, so the question isn't put a second
            // time.
            PlayerPrefsEx.SetInt(OutGameConst.myPageShowReviewKey, 1);
            PlayerPrefsEx.Save();
        }
    }

    /// <summary>Whoever has left the first chapters behind has something to tell.</summary>
    public static bool IsReviewDue(bool isAsked, int answered, string next_quest_id) =>
        isAsked && answered == 0 && next_quest_id.Split('-') is [{ Length: > 0 } chapter, _]
        && !(int.TryParse(chapter.AsSpan(1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) && number <= 4);

    void ShowInquiry() => AskForPage(GlimmetAPIProxy.GetOpinionURL_Call, MODE.CLICK_INIT, SA.m_WebViewCtrl.OpenRq);

    void OnClickBackKey()
    {
        if (m_Mode != MODE.CLICK_LOOP || SA.m_WebViewCtrl.IsOpen() || m_IsFatigueAndLeftEvent)
            return;
        // No is the left button and only closes the dialog; yes is the right one and quits.
        SA.m_CommonDialogCtrl.OpenRq(TYPE_SMALL, "", text_mast_Proxy.Get_string("APPLICATION_QUIT_TEXT"), true, text_mast_Proxy.Get_string("TEXT_NO"), static () =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
            SA.m_CommonDialogCtrl.CloseRq();
        }, false, "", null, true, text_mast_Proxy.Get_string("TEXT_YES"), static () =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            Device.Quit();
        }, false, true);
        SA.m_CommonDialogCtrl.SetLeftButtonImage(BUTTON_TYPE_WHITE);
    }
}

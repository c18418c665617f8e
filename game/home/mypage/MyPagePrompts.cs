using System.Collections;
using System.Globalization;
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>Pages and dialogs that come by themselves over the home page, and the question before the game ends.</summary>
public sealed class MyPagePrompts(SceneModes<MODE> mode, Component page, MyPageConfirmReviewDialog review)
{
    /// <summary>A page is worth this much waiting for another call to the platform.</summary>
    const double PlatformWait = 5d;

    static MODE AfterMonthlyWarning => SVO.m_DrawLineLinkWarningDialog ? MODE.LINE_LINK_WARNING_DIALOG_OPEN_INIT : MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP;

    public void AskNewsPage(bool isEventDue)
    {
        SVO.m_IsNoticeDisplayedMyPageOnce = true;
        AskForPage(GlimmetAPIProxy.GetNewsURL_Call, MODE.HOME_NEWS_BANNER_CLOSE_LOOP, () =>
        {
            // The page is read even while something is about to happen.
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
            SA.m_WebViewCtrl.OpenReqWithCloseCallback(() =>
            {
                if (isEventDue)
                    SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
                mode.Change(MODE.HOME_NEWS_BANNER_CLOSE_LOOP);
            });
        });
    }

    public void WarnBeforeUninstall()
    {
        var month = TimeUtil.GetNowDateTimeForSv().Month;
        if (month == Preferences.GetInt(OutGameConst.key_LastLoginMonth, 0))
        {
            mode.Change(AfterMonthlyWarning);
            return;
        }
        mode.Change(MODE.HOME_NEWS_BANNER_WAIT);
        Tell(TYPE_SMALL, "", "UNINSTALL_WARNING_MESSAGE", () =>
        {
            Preferences.Set(OutGameConst.key_LastLoginMonth, month);
            mode.Change(AfterMonthlyWarning);
        });
    }

    public void DrawLineLinkWarningDialog()
    {
        mode.Change(MODE.HOME_NEWS_BANNER_WAIT);
        Tell(TYPE_MIDDLE, text_mast_Proxy.Get_string("LINE_LINK_WARNING_DIALOG_TITLE"), "LINE_LINK_WARNING_DIALOG_MESSAGE", () =>
        {
            Preferences.Set(OutGameConst.key_DrawedLineLinkWarningDialog, 1);
            mode.Change(MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP);
        });
    }

    public void ShowReviewDialog()
    {
        if (!IsReviewDue(SVO.common_defines.is_show_review, PlayerPrefsEx.GetInt(OutGameConst.myPageShowReviewKey, 0), SVO.user_data.next_quest_id)
            || !SVO.chara_list.IsHasRarityUR())
            return;
        review.Init(() => Answer(() =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
            Device.OpenBrowser(SVO.common_defines.store_url ?? "");
        }), Close, () => Answer(ShowInquiry));
        review.Node.Active = true;
        review.OpenRq();
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(Close);

        void Close() => Answer(static () => SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL));

        void Answer(Action then)
        {
            SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Close);
            review.CloseRq();
            then();
            PlayerPrefsEx.SetInt(OutGameConst.myPageShowReviewKey, 1);
            PlayerPrefsEx.Save();
        }
    }

    /// <summary>Whoever has left the first chapters behind has something to tell.</summary>
    public static bool IsReviewDue(bool isAsked, int answered, string next_quest_id) =>
        isAsked && answered == 0 && next_quest_id.Split('-') is [{ Length: > 0 } chapter, _]
        && !(int.TryParse(chapter.AsSpan(1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) && number <= 4);

    public static void AskToQuit() =>
        MessageDialog.Open(TYPE_SMALL, "", text_mast_Proxy.Get_string("APPLICATION_QUIT_TEXT"),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL), right: new("TEXT_YES", static () =>
            {
                SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
                Device.Quit();
            }));

    void ShowInquiry() => AskForPage(GlimmetAPIProxy.GetOpinionURL_Call, MODE.CLICK_INIT, SA.m_WebViewCtrl.OpenRq);

    /// <summary>Without the page the visit goes on at <paramref name="without"/>.</summary>
    void AskForPage(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, MODE without, Action open)
    {
        mode.Recover = without;
        mode.Change(MODE.HOME_NEWS_BANNER_WAIT);
        page.StartRoutine(Ask());

        // The platform drops what is asked while another call runs, so that one ends first; if it does not, the page is left out.
        IEnumerator Ask()
        {
            for (var limit = Clock.RealTime + PlatformWait; GlimmetAPIProxy.IsCalling; )
            {
                if (Clock.RealTime > limit)
                {
                    mode.Change(without);
                    yield break;
                }
                yield return null;
            }
            mode.Ask(MODE.HOME_NEWS_BANNER_WAIT, call, answer =>
            {
                SA.m_WebViewCtrl.SetUrl(DictionaryUtil.GetString(answer, "url_with_token"));
                mode.Change(MODE.CLICK_INIT);
                open();
            });
        }
    }

    static void Tell(int type, string title, [TextKey] string messageKey, Action read) =>
        MessageDialog.Open(type, title, text_mast_Proxy.Get_string(messageKey), center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CANCEL, read));
}

/*
 * Runs the pages and dialogs that open from the waiting title: support, news, terms, cache
 * clearing, maintenance and the restriction warning. A page first asks the platform for its
 * address and then opens in the shared web view. Support and terms return to m_RecoverMode, so
 * whoever opens them must set it first; the news page returns to CLICK_INIT. Clearing the cache
 * takes three dialogs in a row, each moving the mode on from its button.
 */
using System.Collections;
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// The menu of the waiting title, with its pages and dialogs.
public sealed partial class SQ_GameStartCtrl
{
    /// <summary>The support's page; its closing shows how many replies are left.</summary>
    public void OnInformation()
    {
        // RefreshReplies returns here after the page is closed. LeaveWarningFor sets another mode,
        // and so the same page can lead back to the warning.
        m_RecoverMode = MODE.CLICK_INIT;
        m_Mode.Change(MODE.INFORMATION_WEB_VIEW_OPEN_INIT);
    }

    void OpenInquiry() =>
        m_Mode.Ask(MODE.INFORMATION_WEB_VIEW_OPEN_LOOP, GlimmetAPIProxy.GetInformationURL_Call,
            answer => OpenPage(answer, () => StartRoutine(RefreshReplies())));

    IEnumerator RefreshReplies()
    {
        // The page may be closed while another platform call is running, so the count is asked for
        // only when that has ended.
        while (GlimmetAPIProxy.IsCalling)
            yield return null;
        // The mode of the open page serves as the waiting mode again, and the title hears no taps
        // until the new count has come.
        GetInquiryResponsesNumber(MODE.INFORMATION_WEB_VIEW_OPEN_LOOP, () => m_Mode.Change(m_RecoverMode));
    }

    void OpenNews() => m_Mode.Ask(MODE.NEWS_LOOP, GlimmetAPIProxy.GetNewsURL_Call, answer =>
    {
        SA.m_WebViewCtrl.SetUrl(AddressOf(answer));
        SA.m_WebViewCtrl.OpenReqWithCloseCallback(() =>
        {
            // Sent away before it has come, it never opens.
            if (m_Mode.Now == MODE.NEWS_LOOP)
                m_Mode.Change(MODE.CLICK_INIT);
        });
    });

    void OpenTerms() => m_Mode.Ask(MODE.TERMS_OF_SERVICE_WEBVIEW_LOOP,
        static (answered, refused) => GlimmetAPIProxy.GetCommonTemplateURL_Call(SVO.TERMS_OF_SERVICE_URL_KEY, answered, refused),
        answer => OpenPage(answer, () => m_Mode.Change(m_RecoverMode)),
        error =>
        {
            // "Try again" asks for the page; its closing still leads to where the player came from.
            var back = m_RecoverMode;
            m_RecoverMode = MODE.TERMS_OF_SERVICE_WEBVIEW_INIT;
            HandleError(error.ErrorCode);
            // The page's closing callback reads the field when it runs, not when it is made, so
            // the old value has to be back by then.
            m_RecoverMode = back;
        });

    static void OpenPage(Dictionary<string, object?> answer, Action closed)
    {
        SA.m_WebViewCtrl.SetUrl(AddressOf(answer));
        SA.m_WebViewCtrl.OpenReqWithCloseCallback(closed);
    }

    static string AddressOf(Dictionary<string, object?> answer) => DictionaryUtil.GetString(answer, "url_with_token");

    void AskForCacheClear()
    {
        // Moves the extra warning into the shared dialog. Both ways out must hide it again: "No"
        // does so below, "Yes" in ConfirmCacheClear.
        SetCacheClearWarningMessage();
        m_Mode.Change(MODE.DELETE_ALL_RESOURCES_DIALOG_LOOP);
        Open(TYPE_LARGE, Text("CACHE_CLEAR_DIALOG_TITLE"), Text("CACHE_CLEAR_DIALOG_MESSAGE"),
            left: Closing("TEXT_NO", COMMON_SE_CANCEL, () =>
            {
                m_Mode.Change(MODE.CLICK_INIT);
                HideCacheClearWarning();
            }),
            right: Closing("TEXT_YES", COMMON_SE_OK, () => m_Mode.Change(MODE.DELETE_ALL_RESOURCES_CONFIRM_DIALOG_INIT)), isOpenedByUser: true);
        SetCacheDialogLayout();
        SA.m_CommonDialogCtrl.SetCacheButtonPos();
        SA.m_CommonDialogCtrl.SetScrollObjDeactive();
    }

    void ConfirmCacheClear()
    {
        HideCacheClearWarning();
        // The first dialog may still be closing. Returning leaves the mode as it is, so the step
        // can be tried again until the shared dialog is free.
        if (!SA.m_CommonDialogCtrl.IsClose())
            return;
        m_Mode.Change(MODE.DELETE_ALL_RESOURCES_CONFIRM_DIALOG_LOOP);
        Open(TYPE_SMALL, "", Text("CACHE_CLEAR_CONFIRM_DIALOG_MESSAGE"),
            left: Closing("TEXT_NO", COMMON_SE_CANCEL, () => m_Mode.Change(MODE.CLICK_INIT)),
            right: Closing("TEXT_YES", COMMON_SE_OK, () => m_Mode.Change(MODE.DELETE_ALL_RESOURCES_INIT)), isOpenedByUser: true);
        SetCacheDialogLayout();
    }

    void ClearCache()
    {
        // Waits for the confirmation to close, as above. The mode changes only after this test, so
        // the deletion below is not started early.
        if (!SA.m_CommonDialogCtrl.IsClose())
            return;
        m_Mode.Change(MODE.DELETE_ALL_RESOURCES_LOOP);
        // The deletion runs while the arguments are worked out, before the dialog opens, and its
        // result picks the message.
        Open(TYPE_SMALL, Text("CACHE_CLEAR_DIALOG_TITLE"), Text(StoredContent.Delete() ? "CACHE_CLEAR_RESULT_DIALOG_MESSAGE" : "CACHE_CLEAR_FAILED_MESSAGE"),
            center: Closing("TEXT_OK", COMMON_SE_CLOSE, () => m_Mode.Change(MODE.CLICK_INIT)));
    }

    void SetCacheClearWarningMessage()
    {
        // The warning object is optional; without it the dialog shows only its normal message.
        if (m_CacheClearWarning == null)
            return;
        m_CacheClearWarning.Value = Text("CACHE_CLEAR_DIALOG_MESSAGE2");
        SA.m_CommonDialogCtrl.AddDialogObject(m_CacheClearWarning.Node);
        m_CacheClearWarning.Node.Active = true;
    }

    void HideCacheClearWarning()
    {
        if (m_CacheClearWarning != null)
            m_CacheClearWarning.Node.Active = false;
    }

    static void SetCacheDialogLayout() => PreferNo();

    /// <summary>
    /// A message from the server gets the middle-sized dialog. If it is empty, the small one shows
    /// the built-in maintenance text, or nothing if that is missing too. The news button leads to
    /// recoverMode, the close button to the waiting title.
    /// </summary>
    void ShowMaintenance(MODE recoverMode)
    {
        m_Mode.Change(MODE.MAINTENANCE_LOOP);
        var isTold = !SVO.m_MaintenanceMessage.IsNullOrNullStringOrEmpty();
        Open(isTold ? TYPE_MIDDLE : TYPE_SMALL, Text("TEXT_MAINTENANCE"),
            isTold ? SVO.m_MaintenanceMessage : internal_app_error_text_Proxy.Get_string(APIErrorDialogCtrl.ERROR_CODE_MAINTENANCE) ?? "",
            left: Closing("TEXT_CLOSE", COMMON_SE_CANCEL, () => m_Mode.Change(MODE.CLICK_INIT)),
            right: new("TEXT_NEWS", () =>
            {
                SA.m_CommonDialogCtrl.CloseRq();
                m_Mode.Change(recoverMode);
            }));
    }

    void ShowBanLevelWarning(string title, string message) => Open(TYPE_MIDDLE, title, message,
        left: Closing("TEXT_CLOSE", COMMON_SE_CANCEL),
        center: new("TEXT_TERMS_OF_SERVICE", () => LeaveWarningFor(MODE.TERMS_OF_SERVICE_WEBVIEW_INIT)),
        right: new("TEXT_INQUIRY", () => LeaveWarningFor(MODE.INFORMATION_WEB_VIEW_OPEN_INIT)));

    /// <summary>The warning comes back when the page is closed.</summary>
    void LeaveWarningFor(MODE page)
    {
        SA.m_CommonDialogCtrl.CloseRq();
        // Closing the page leads back to the step of the open buttons, where m_IsBan still holds
        // and GoOnFromButtons shows the warning anew.
        m_RecoverMode = MODE.GAME_START_BUTTON_OPEN_LOOP;
        m_Mode.Change(page);
    }
}

/*
 * Turns an error code into a dialog, where the switch chooses the title and the buttons. A button
 * either runs the caller's retry callback through RetryCall or goes back through ReturnTitle.
 * Maintenance and the play time restriction build their own dialogs, which can also be opened
 * directly. A false result means that nothing was shown, so the caller still has to tell the
 * player.
 */
namespace Tomoshibi;

public sealed partial class APIErrorDialogCtrl
{
    /// <summary>Codes with a dialog of their own. False when the code is none of them, or has no text.</summary>
    public bool OpenCommonErrorDialog(string? errorCode, Action<ERROR_TYPE>? retryCallback, string sOption)
    {
        string Text([TextKey(From = TextSource.BuiltIn)] string key) => internal_text_mast_Proxy.Get_string(key);
        (string, Action) Retry(string label) => (label, () => RetryCall(retryCallback));
        (string, Action) Title(string label) => (label, ReturnTitle);

        // No code at all is treated as a network failure and needs no row of text: yes tries
        // again, no returns to the title.
        if (errorCode.IsNullOrNullStringOrEmpty())
        {
            Show(CommonDialogCtrl.TYPE_SMALL, Text("ERROR_NETWORK_TITLE"), Text("ERROR_NETWORK_QUESTION"), Title("TEXT_NO"), null, Retry("TEXT_YES"));
            return true;
        }
        // Comes before the switch, so even a code with a case below is refused when it has no row.
        if (internal_app_error_text_Proxy.GetById(errorCode) is not { } row)
            return false;

        var message = CodedMessage(row.text_ja, row.discrimination_code);
        // One button in the middle; the text of the row is used unless another is given.
        void Center([TextKey(From = TextSource.BuiltIn)] string title, (string, Action) button, string? text = null) =>
            Show(CommonDialogCtrl.TYPE_SMALL, Text(title), text ?? message, null, button, null);

        switch (errorCode)
        {
            case "errors.server.connect":
                // The general network message replaces the row's own text here, but the row's
                // discrimination code still goes with it.
                Center("ERROR_NETWORK_TITLE", Retry("TEXT_RETRY"), CodedMessage(Text("ERROR_NETWORK_MESSAGE"), row.discrimination_code));
                return true;
            case ERROR_CODE_NO_SPACE:
                Show(CommonDialogCtrl.TYPE_SMALL, Text("ERROR_SERVER_TITLE"), message, null, null, Retry("TEXT_RETRY"));
                return true;
            case ERROR_CODE_TIMEOUT or ERROR_CODE_NETWORK:
                Center("ERROR_SERVER_TITLE", Retry("TEXT_RETRY"));
                return true;
            case ERROR_CODE_WEBBANNER_DOWNLOAD:
                Center("ERROR_SERVER_TITLE", Retry("TEXT_OK"));
                return true;
            // Names of failed or dropped realtime connections. The button says close, yet it runs
            // the retry callback.
            case "AuthenticationTicketExpired" or "DisconnectByServerUserLimit"
                or "InvalidAuthentication" or "InternalReceiveException" or "DisconnectByServerLogic"
                or "ExceptionOnConnect" or "DisconnectByClientTimeout" or "DebugForceErrorPhoton"
                or "Exception" or "SecurityExceptionOnConnect" or "MaxCcuReached"
                or "InvalidRegion" or "DisconnectByServerTimeout":
                Center("ERROR_SERVER_TITLE", Retry("TEXT_CLOSE"));
                return true;
            case ERROR_CODE_CERTIFICATE:
                Center("ERROR_NETWORK_TITLE", Title("TEXT_OK"));
                return true;
            // For these there is no retry; the only button leads to the title.
            case ERROR_CODE_DUPLICATION or "errors.server.500error" or "errors.server.502error"
                or "errors.server.damaged" or ERROR_CODE_NOT_EXIST_FILE or ERROR_CODE_UNZIP
                or "errors.session.invalid" or "errors.session.expired" or "masterversion.update":
                Center("ERROR_SERVER_TITLE", Title("TEXT_OK"));
                return true;
            case ERROR_CODE_NEED_ASSET_UPDATE or ERROR_CODE_NOT_ENOUGHT_FREE_SIZE:
                Center("ERROR_APPLICATION_TITLE", Title("TEXT_OK"));
                return true;
            case "errors.glimmetplayertoken.expired":
                // The stored token is overwritten before the dialog appears, not when its button
                // is pressed.
                PlayerPrefsEx.SetString("glimmet_user_token", "");
                Center("ERROR_SERVER_TITLE", Title("TEXT_OK"));
                return true;
            case ERROR_CODE_APP_UPDATE:
                Show(CommonDialogCtrl.TYPE_SMALL, Text("ERROR_NETWORK_TITLE"), message, Title("TEXT_OK"), null, ("TEXT_APP_STORE", OpenStore), whiteLeft: true);
                return true;
            case ERROR_CODE_MAINTENANCE:
                OpenMaintenanceDialog();
                return true;
            case ERROR_CODE_PLAY_TIME_RESTRICTION:
                OpnePlayTimeRestriction();
                return true;
            default:
                // A code can have a row and still no dialog here.
                return false;
        }
    }

    public void OpenMaintenanceDialog()
    {
        // A message that was told gets the larger dialog; otherwise the built-in text for the code
        // is used, or an empty one if that is missing.
        var told = !string.IsNullOrEmpty(SVO.m_MaintenanceMessage);
        Show(told ? CommonDialogCtrl.TYPE_MIDDLE : CommonDialogCtrl.TYPE_SMALL, internal_text_mast_Proxy.Get_string("TEXT_MAINTENANCE"),
            told ? SVO.m_MaintenanceMessage : internal_app_error_text_Proxy.Get_string(ERROR_CODE_MAINTENANCE) ?? "",
            null, ("TEXT_CLOSE", ReturnTitle), null);
    }

    public void OpnePlayTimeRestriction()
    {
        // Without restriction data the dialog still opens, with an empty title and message, and
        // its button still leads to the title.
        var restriction = SVO.user_data.accountBanVo;
        Show(CommonDialogCtrl.TYPE_MIDDLE, restriction?.title ?? "", restriction?.message ?? "", null, ("TEXT_CLOSE", ReturnTitle), null);
    }

    void OpenStore()
    {
        // The address from the common defines wins; the fixed one serves when that is empty.
        Device.OpenBrowser(SVO.common_defines.store_url.IsNullOrNullStringOrEmpty() ? SVO.STORE_URL : SVO.common_defines.store_url);
        ReturnTitle();
    }
}

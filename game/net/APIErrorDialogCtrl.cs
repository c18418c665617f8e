using System.Globalization;

namespace Tomoshibi;

/// <summary>Tells the player what went wrong and what can be done: try again, or go back to the title.</summary>
public sealed partial class APIErrorDialogCtrl : BaseDialogCtrl
{
    public const string ERROR_CODE_TIMEOUT = "errors.timeout";
    /// <summary>Nothing was lost: once there is room on its disk, the server takes the same request.</summary>
    public const string ERROR_CODE_NO_SPACE = "errors.server.nospace";
    public const string ERROR_CODE_NOT_ENOUGHT_FREE_SIZE = "errors.notenough.free.size";
    public const string ERROR_CODE_NETWORK = "errors.assetbundle.network";
    public const string ERROR_CODE_NOT_EXIST_FILE = "errors.assetbundle.notexist";
    public const string ERROR_CODE_NEED_ASSET_UPDATE = "errors.assetbundle.need.update";
    public const string ERROR_CODE_MAINTENANCE = "errors.maintenance";
    public const string ERROR_CODE_DUPLICATION = "errors.transaction.duplication";
    public const string ERROR_CODE_APP_UPDATE = "errors.appversion.update";
    public const string ERROR_CODE_PLAY_TIME_RESTRICTION = "errors.playtime.restriction";
    public const string ERROR_CODE_CERTIFICATE = "errors.sslcertificate.invalid";
    public const string ERROR_CODE_UNZIP = "errors.assetbundle.unzip";
    public const string ERROR_CODE_WEBBANNER_DOWNLOAD = "errors.webbanner.download";

    /// <summary>What the dialog's answer means to whoever opened it.</summary>
    public enum ERROR_TYPE { COMMON, APPLICATION_API, GLIMMET_API, ETC }

    readonly Queue<Action> waiting = new();
    /// <summary>What is told until the player has answered.</summary>
    readonly List<Action> unanswered = [];
    int m_RetryCnt;
    bool m_IsRetried;

    public bool IsRetried { get => m_IsRetried; set => m_IsRetried = value; }

    protected override void Awake()
    {
        base.Awake();
        SA.m_APIErrorDialogCtrl = this;
    }

    /// <summary>
    /// One dialog at a time: an error is told after the question or the error that is open. The retry of an error has brought the sign of waiting back.
    /// What a page or another question took away unanswered is told again.
    /// </summary>
    protected override void Update()
    {
        if (waiting.Count + unanswered.Count == 0 || !IsFree)
            return;
        SA.m_APILoadingCtrl.CloseRq();
        if (waiting.TryDequeue(out var next))
            next();
        else
            unanswered[0]();
    }

    /// <summary>A dialog that was asked for in this frame rests in its closed state still.</summary>
    bool IsFree => IsClose() && !SA.m_CommonDialogCtrl.IsOpenRq();

    public bool IsClose() => SA.m_CommonDialogCtrl.IsClose();

    public void HandleError(string responceCode) => OpenErrorDialog(responceCode, static _ => { }, "", true);

    public void OpenBannerLoadErrorDialog(Action closeCallback, string errorString) =>
        OpenErrorDialog(ERROR_CODE_WEBBANNER_DOWNLOAD, _ => closeCallback(), errorString, true);

    /// <summary>Tells of the first picture that could not be had, which leaves the list.</summary>
    public void TellNextMissing(List<string> addresses, Action closed)
    {
        var address = addresses[0];
        addresses.RemoveAt(0);
        OpenBannerLoadErrorDialog(closed, address);
    }

    public void OpenErrorDialog(string? responseCode, Action<ERROR_TYPE>? callbackError, string debugMessage, bool needsPlayOpenSE)
    {
        if (OpenCommonErrorDialog(responseCode, callbackError, debugMessage))
            return;

        var title = internal_text_mast_Proxy.Get_string("ERROR_SERVER_TITLE");
        if (internal_app_error_text_Proxy.GetById(responseCode!) is { } application)
            OpenGeneric(title, CodedMessage(application.text_ja, application.discrimination_code),
                "TEXT_OK", ERROR_TYPE.APPLICATION_API, callbackError, needsPlayOpenSE);
        else if (internal_glimmet_error_text_Proxy.GetByErrorCode(responseCode!) is { } platform)
            OpenGeneric(title, CodedMessage(platform.text_ja, platform.discrimination_code),
                responseCode == "NETWORK_ERROR" ? "TEXT_RETRY" : "TEXT_OK", ERROR_TYPE.GLIMMET_API, callbackError, needsPlayOpenSE);
        else
            OpenGeneric(title, string.Format(CultureInfo.InvariantCulture, internal_text_mast_Proxy.Get_string("ERROR_SERVER_ETC_MESSAGE"), responseCode),
                "TEXT_OK", ERROR_TYPE.ETC, callbackError, needsPlayOpenSE);
    }

    /// <summary>For whoever can't go on without an answer: only the return to the title ends the question.</summary>
    public void OpenUntilAnswered(string responseCode, Action answered, string debugMessage)
    {
        void Tell() => OpenErrorDialog(responseCode, _ =>
        {
            unanswered.Remove(Tell);
            answered();
        }, debugMessage, true);

        unanswered.Add(Tell);
        Tell();
    }

    void OpenGeneric(string title, string message, string label, ERROR_TYPE type, Action<ERROR_TYPE>? callbackError, bool needsPlayOpenSE) =>
        Show(CommonDialogCtrl.TYPE_SMALL, title, message, null, (label, () =>
        {
            SA.m_CommonDialogCtrl.CloseRq();
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
            callbackError?.Invoke(type);
        }), null, needsPlayOpenSE);

    static string CodedMessage(string text, string code) =>
        string.Format(CultureInfo.InvariantCulture, internal_text_mast_Proxy.Get_string("ERROR_MESSAGE_FORMAT"), text.ToCorrectLine(), code);

    void RetryCall(Action<ERROR_TYPE>? handler)
    {
        m_RetryCnt = m_IsRetried ? m_RetryCnt + 1 : 1;
        m_IsRetried = true;
        Log.Info($"Retry Cnt : {m_RetryCnt}");
        SA.m_CommonDialogCtrl.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        handler?.Invoke(ERROR_TYPE.COMMON);
    }

    /// <summary>The player goes back to the title: what is still to be told is nobody's any more.</summary>
    public void Forget()
    {
        m_IsRetried = false;
        m_RetryCnt = 0;
        waiting.Clear();
        unanswered.Clear();
    }

    static void ReturnTitle()
    {
        SA.m_SQManager.ReturnTitle();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    /// <summary>Opens the common dialog now, or when the one before has been answered. It also moves where the game's time stands still.</summary>
    void Show(int type, string title, string message, (string Label, Action Action)? left, (string Label, Action Action)? center,
        (string Label, Action Action)? right, bool needsPlayOpenSE = true, bool whiteLeft = false)
    {
        void Open()
        {
            string Label((string Label, Action Action)? button) => button is { } shown ? internal_text_mast_Proxy.Get_string(shown.Label) : "";
            SA.m_CommonDialogCtrl.OpenRq(type, title, message,
                left.HasValue, Label(left), left?.Action, center.HasValue, Label(center), center?.Action, right.HasValue, Label(right), right?.Action,
                false, needsPlayOpenSE, AnimatorClock.Unscaled);
            SA.m_CommonDialogCtrl.EnableMessageRichText(true);
            if (whiteLeft)
                SA.m_CommonDialogCtrl.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        }

        if (!IsFree || waiting.Count > 0)
            waiting.Enqueue(Open);
        else
            Open();
    }
}

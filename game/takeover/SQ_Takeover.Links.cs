/*
 * Runs the steps for linking an account with an outside service, for unlinking it, and for opening
 * a service's login page in the game. The steps share m_Mode: each sets a waiting mode, and the
 * answer of a request or a dialog button sets the next. Unlinking asks twice, through AskToUnlink
 * and then ShowUnlinkConfirm, before Unlink sends the request. The page methods instead fetch an
 * address and leave the outcome to the callbacks they were given.
 */
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.GlimmetSystemCallback;
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// Linking the present account with an outside service, and ending that.
public sealed partial class SQ_Takeover
{
    const int TWITTER_LINK = 1, LINE_LINK = 2;

    /// <summary>The view stays open meanwhile. Nothing that the browser says later may reach the scene: its return is taken back in any case.</summary>
    void Link(MODE waiting, Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, MODE next, Action? finish = null, Action? clear = null)
    {
        // Reset before the request goes out, so that a return to the game noted earlier is not
        // taken for the one from this request.
        m_IsReturnApplication = false;
        m_Mode.Ask(waiting, call, _ =>
        {
            finish?.Invoke();
            clear?.Invoke();
            m_Mode.Change(next);
        }, error =>
        {
            // The error is handled before the callback is cleared; finish runs on success only.
            HandleError(error.ErrorCode, MODE.CLICK_INIT);
            clear?.Invoke();
        });
    }

    /// <summary>The game's server has missions about links.</summary>
    void NoteLink(int service, MODE waiting) => m_Mode.Call(waiting, () => MemberProxy.SNSLinkCall(service));

    /// <summary>
    /// Second half of NoteLink, waiting for the answer to its call. An invalid link goes back to
    /// the choice of buttons; other errors lead to the caller's retry mode.
    /// </summary>
    void AwaitNote(MODE retry, MODE next) =>
        m_Mode.Await(MemberProxy.m_SNSLinkProxy, () => m_Mode.Change(next),
            code => HandleError(code, code == "errors.snslink.invalid" ? MODE.CLICK_INIT : retry));

    /// <summary>
    /// Takes a text key, not finished text. Closing this dialog closes the whole scene through
    /// SQClose.
    /// </summary>
    void TellResult([TextKey(From = TextSource.BuiltIn)] string message, MODE waiting)
    {
        CloseViewQuietly();
        m_Mode.Change(waiting);
        Open(TYPE_SMALL, "", Text(message), center: Closing("TEXT_CLOSE", COMMON_SE_CLOSE, SQClose), isOpenedByUser: true);
    }

    /// <summary>
    /// The first of two questions. "No" brings the view back; "yes" only changes the mode and sends
    /// nothing yet.
    /// </summary>
    void AskToUnlink([TextKey(From = TextSource.BuiltIn)] string message, MODE waiting, MODE next)
    {
        CloseViewQuietly();
        m_Mode.Change(waiting);
        Open(TYPE_SMALL, "", Text(message), left: Closing("TEXT_NO", COMMON_SE_CLOSE, ReopenViewQuietly),
            right: Closing("TEXT_YES", COMMON_SE_OK, () => m_Mode.Change(next)));
    }

    /// <summary>
    /// Does nothing until the common dialog has closed, because the second question uses the same
    /// dialog. The mode stays unchanged meanwhile, so the step can be tried again; once it changes,
    /// the question is opened a single time.
    /// </summary>
    void AskAgain(MODE waiting, MODE next)
    {
        if (!SA.m_CommonDialogCtrl.IsClose())
            return;
        m_Mode.Change(waiting);
        ShowUnlinkConfirm(next);
    }

    void ShowUnlinkConfirm(MODE nextMode) => Open(TYPE_SMALL, "", Text("TAKEOVER_DIALOG_UNLINK_REMIND_MESSAGE"),
        left: Closing("TEXT_NO", COMMON_SE_CLOSE, ReopenViewQuietly), right: Closing("TEXT_YES", COMMON_SE_OK, () => m_Mode.Change(nextMode)));

    /// <summary>
    /// The sound is turned off before the mode change that opens the view, since the button that
    /// led here has its own.
    /// </summary>
    void ReopenViewQuietly()
    {
        m_TakeoverViewCtrl.SetPlaySe(false);
        m_Mode.Change(MODE.TAKE_OVER_DIALOG_INIT);
    }

    /// <summary>
    /// A refusal returns to the view, not to the questions.
    /// </summary>
    void Unlink(MODE waiting, Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, MODE next) =>
        m_Mode.Ask(waiting, call, _ => m_Mode.Change(next), error => HandleError(error.ErrorCode, MODE.TAKE_OVER_DIALOG_INIT));

    /// <summary>Links with the service's page inside the game.</summary>
    public void LinkWithSNSWebViewAuth(int type, OnSuccess onSuccess, OnError onError, Action onClose)
    {
        if (type == PROCESS_TWITTER)
            AskForPage(GlimmetAPIProxy.GetTwitterAuthenticateUrl, type, onSuccess, onError, onClose);
        else if (type == PROCESS_LINE)
            AskForPage(GlimmetAPIProxy.GetLineAuthenticateUrl, type, onSuccess, onError, onClose);
    }

    /// <summary>Restores an account with the service's page inside the game; its other devices lose it.</summary>
    public void CreatePlayerSNSWebViewAuth(int type, OnSuccess onSuccess, OnError onError, Action onClose)
    {
        if (type == PROCESS_TWITTER)
            AskForPage(static (answered, refused) => GlimmetAPIProxy.GetCreatePlayerTwitterAuthenticateUrl(false, answered, refused),
                type, onSuccess, onError, onClose);
        else if (type == PROCESS_LINE)
            AskForPage(static (answered, refused) => GlimmetAPIProxy.GetCreatePlayerLineAuthenticateUrl(false, answered, refused),
                type, onSuccess, onError, onClose);
    }

    /// <summary>
    /// A refusal is shown through HandleError; onError and onClose are not called for it. The
    /// loading display has to be closed here, as no page will open. A null answer becomes an empty
    /// dictionary, so that the address can be looked up.
    /// </summary>
    void AskForPage(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, int type, OnSuccess onSuccess, OnError onError, Action onClose) =>
        call(answer => OpenWebViewAuthPage(answer ?? [], type, onSuccess, onError, onClose), error =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            HandleError(error.ErrorCode, MODE.CLICK_INIT);
        });

    void OpenWebViewAuthPage(Dictionary<string, object?> answer, int type, OnSuccess onSuccess, OnError onError, Action onClose)
    {
        var url = DictionaryUtil.GetString(answer, "authenticate_url");
        if (url.IsNullOrNullStringOrEmpty())
        {
            SA.m_APILoadingCtrl.CloseRq();
            // No address means no page, so the player gets an error named after the service
            // instead.
            HandleError(type switch { PROCESS_TWITTER => "GAME_NOT_TWITTER_LINKAGE", PROCESS_LINE => "GAME_NOT_LINE_LINKAGE", _ => "" }, MODE.CLICK_INIT);
            return;
        }
        // The callbacks are set before the page opens, so they are in place when it answers.
        SA.m_GlimmetEventCallback.SetCallback(onSuccess, onError);
        SA.m_WebViewCtrl.SetUrl(url);
        SA.m_WebViewCtrl.OpenReqWithCloseCallbackAndNoIPhoneXBackground(onClose);
    }
}

/*
 * Drives the panel by requests that Update carries out over the following frames. The page is
 * loaded only once the panel switch reports that it is open, and IsOpenRq turns false at that
 * moment. A second switch holds the question that comes before an outside address goes to the
 * browser. Messages and outside addresses arrive from the web view through the delegates set in
 * Awake and may close the panel, load a scene or raise that question. CallbackCloseButton runs the
 * caller's callback once, while Forget drops it.
 */
namespace Tomoshibi;

/// <summary>The panel over everything else that shows the game's pages: news, terms, help, support. Callers set an address, ask to open and poll.</summary>
public sealed class WebViewCtrl : Component
{
    const int SPRITE_OFF = 0, SPRITE_ON = 1;
    const int OVER_OTHER_SCREENS = 200;

    [Wired] Animator m_Animator = null!;
    [Wired] WebView m_WebView = null!;
    /// <summary>
    /// Arrow pictures by index, 0 for no page that way and 1 for one; Update needs both entries.
    /// </summary>
    [Wired] List<Sprite> m_SpriteList = [];
    [Wired] ButtonCtrl m_ButtonPrev = null!;
    [Wired] ButtonCtrl m_ButtonNext = null!;
    [Wired] Image m_ImagePrev = null!;
    [Wired] Image m_ImageNext = null!;
    [Wired] ButtonCtrl m_CloseButton = null!;
    /// <summary>Asks before the player's browser opens.</summary>
    [Wired] Animator m_Question = null!;
    [Wired] Text m_QuestionTitle = null!;
    [Wired] Text m_QuestionText = null!;
    [Wired] ButtonCtrl m_ButtonYes = null!;
    [Wired] ButtonCtrl m_ButtonNo = null!;

    string m_Url = "";
    PanelSwitch m_Switch = null!, question = null!;
    /// <summary>
    /// Read when the panel opens and again when it closes, so that the side backgrounds shown by
    /// the one are taken away by the other.
    /// </summary>
    bool m_IsIphoneXBackground = true;
    Action? m_OnCloseCallBack;

    /// <summary>Until the page loads, or is sent away before that.</summary>
    public bool IsOpenRq { get; private set; }

    protected override void Awake()
    {
        GetInParents<Canvas>()!.SortingOrder = OVER_OTHER_SCREENS;
        SA.m_WebViewCtrl = this;
        m_Switch = new(m_Animator, back: CallbackCloseButton);
        question = new(m_Question, back: StayInGame);
        m_CloseButton.SetOnPointerClickCallback(CallbackCloseButton);
        m_ButtonPrev.SetButtonScaleToLeft();
        m_ButtonPrev.SetOnPointerClickCallback(() => Turn(m_WebView.CanGoBack(), m_WebView.GoBack));
        m_ButtonNext.SetOnPointerClickCallback(() => Turn(m_WebView.CanGoForward(), m_WebView.GoForward));
        m_WebView.Message = CallbackMessage;
        m_WebView.Outside = AskForBrowser;
        m_WebView.SetVisibility(false);
    }

    protected override void Update()
    {
        m_Switch.Serve(Open, Close);
        question.Serve();
        if (IsOpenRq && IsOpen())
        {
            IsOpenRq = false;
            OpenWebView();
        }
        m_ImagePrev.Sprite = m_SpriteList[m_WebView.CanGoBack() ? SPRITE_ON : SPRITE_OFF];
        m_ImageNext.Sprite = m_SpriteList[m_WebView.CanGoForward() ? SPRITE_ON : SPRITE_OFF];
    }

    /// <summary>An empty address keeps the one before.</summary>
    public void SetUrl(string? a_url)
    {
        if (!string.IsNullOrEmpty(a_url))
            m_Url = a_url;
    }

    public void OpenRq()
    {
        // The other ways of opening pass through here, and what the opening before had chosen is
        // reset. They must therefore set their callback and background after this call, or it
        // would be lost.
        m_OnCloseCallBack = null;
        IsOpenRq = m_IsIphoneXBackground = true;
        m_Switch.OpenRq();
    }

    public void OpenReqWithCloseCallback(Action? a_OnCloseCallBack)
    {
        OpenRq();
        m_OnCloseCallBack = a_OnCloseCallBack;
    }

    public void OpenReqWithCloseCallbackAndNoIPhoneXBackground(Action? a_OnCloseCallBack)
    {
        OpenReqWithCloseCallback(a_OnCloseCallBack);
        m_IsIphoneXBackground = false;
    }

    public void CloseRq()
    {
        IsOpenRq = false;
        m_Switch.CloseRq();
    }

    /// <summary>The scene below is left: nobody waits for the end of the page any more.</summary>
    public void Forget()
    {
        // A panel neither asked for nor shown needs nothing; otherwise it closes without calling
        // back.
        if (!IsOpenRq && m_Switch.IsClose)
            return;
        m_OnCloseCallBack = null;
        EndQuestion(null, false);
        CloseRq();
    }

    /// <summary>The callback may open the next page at once.</summary>
    public void CallbackCloseButton()
    {
        // The field is emptied and the close requested before the callback runs. In another order,
        // a callback that opens the next page would have its own callback wiped or its request
        // cancelled.
        var closed = m_OnCloseCallBack;
        m_OnCloseCallBack = null;
        // Passing true would lead back into this method.
        EndQuestion(null, false);
        CloseRq();
        closed?.Invoke();
    }

    public bool IsOpen() => m_Switch.IsOpen;
    public bool IsClose() => m_Switch.IsClose;

    void Open()
    {
        ShowSideBackgrounds(true);
        m_Animator.SetTrigger("Open");
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_COMMON_DIALOG);
    }

    void Close()
    {
        m_WebView.SetVisibility(false);
        ShowSideBackgrounds(false);
        m_Animator.SetTrigger("Close");
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
    }

    void ShowSideBackgrounds(bool isShown)
    {
        if (m_IsIphoneXBackground && SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetActionIphoneXBackground(isShown, false, false);
    }

    void OpenWebView()
    {
        // The same first address in a view that still shows keeps the page and its history.
        if (m_WebView.GetVisibility() && m_WebView.FirstAddress == m_Url)
            return;
        // Hiding first empties the history; otherwise the back button would lead into the pages of
        // the last visit.
        m_WebView.SetVisibility(false);
        m_WebView.SetVisibility(true);
        m_WebView.LoadURL(m_Url);
    }

    static void Turn(bool can, Action turn)
    {
        if (!can)
            return;
        turn();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    /// <summary>A page may name a scene of the game, which then finds the whole message, or an address for the player's browser.</summary>
    void CallbackMessage(string message)
    {
        // A message counts only while the current page is one of the game's own. Text that holds
        // no object merely closes the panel.
        if (!WebRules.IsOwn(m_WebView.Address) || WebRules.ReadMessage(message) is not { } wish)
        {
            CallbackCloseButton();
            return;
        }
        var scene = WebRules.SceneOf(wish);
        if (scene == SQ.NONE && DictionaryUtil.GetString(wish, "type") == "web_browser")
        {
            AskForBrowser(DictionaryUtil.GetString(wish, "url"), closes: true);
            return;
        }
        // Closing comes before the check, so a refused scene closes the panel too, and the close
        // callback runs before the new scene is loaded.
        CallbackCloseButton();
        if (!WebRules.CanJump(SA.m_SQManager.CurrectSQ, scene))
        {
            Log.Warning($"a page may not ask for scene {(int)scene}");
            return;
        }
        SA.m_SQManager.LoadForce(SVO.Ask(scene, wish));
    }

    void AskForBrowser(string address) => AskForBrowser(address, closes: false);

    /// <summary>The panel closes with the answer when nothing of the game's own lies behind the question.</summary>
    void AskForBrowser(string address, bool closes)
    {
        if (WebRules.WebAddress(address) is not { } uri)
        {
            Log.Warning($"no address for a browser: {address}");
            // With no page loaded behind it the panel would stay open and blank.
            if (closes || m_WebView.Address.Length == 0)
                CallbackCloseButton();
            return;
        }
        m_QuestionTitle.Value = MessageDialog.Text("TEXT_CONFIRM");
        m_QuestionText.Value = MessageDialog.Text("WEB_OUTSIDE_MESSAGE", uri.Host);
        // Set anew for each question, since Yes opens this very address. The closes flag binds Yes
        // alone: No goes through StayInGame, so declining a page's wish for the browser leaves
        // that page open.
        m_ButtonYes.SetOnPointerClickCallback(() =>
        {
            Device.OpenBrowser(uri.AbsoluteUri);
            EndQuestion(SoundManagerCtrl.COMMON_SE_OK, closes || m_WebView.Address.Length == 0);
        }, MessageDialog.Text("TEXT_YES"));
        m_ButtonNo.SetOnPointerClickCallback(StayInGame, MessageDialog.Text("TEXT_NO"));
        question.OpenRq();
    }

    /// <summary>
    /// Serves the No button and the back action alike. Declining a link returns to its page; when
    /// the first address was itself outside, no page was loaded and the panel closes.
    /// </summary>
    void StayInGame() => EndQuestion(SoundManagerCtrl.COMMON_SE_CANCEL, m_WebView.Address.Length == 0);

    /// <summary>
    /// A null sound means silence, for questions that end without the player's answer.
    /// </summary>
    void EndQuestion(int? sound, bool closes)
    {
        if (sound is { } heard)
            SA.m_SoundManagerCtrl.PlayCommonSE(heard);
        question.CloseRq();
        if (closes)
            CallbackCloseButton();
    }
}

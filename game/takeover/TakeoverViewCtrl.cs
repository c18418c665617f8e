/*
 * Shows the buttons for linking or logging in and a page of cautions, and reports taps as numbers.
 * Init resets and hides the view, InitWithLink or InitWithLogin then sets its kind, texts and
 * callbacks, and OpenRq shows it. Report picks the number from m_IsLink and the linkage flags;
 * Turn and ShowPage change pages. The back key, the close button and the owner all close through
 * CloseRq, which ends with the close callback.
 */
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The ways to carry an account to another device, with a page of cautions behind them. It only shows and reports.</summary>
public sealed class TakeoverViewCtrl : Component
{
    /// <summary>
    /// The tens tell the kind: 1 to 4 link, 11 to 14 log in, 21 to 23 unlink. A passphrase has no
    /// unlinking.
    /// </summary>
    public const int TYPE_TWITTER_LINK = 1, TYPE_LINE_LINK = 2, TYPE_PASSPHRASE_LINK = 3, TYPE_APPLE_LINK = 4;
    public const int TYPE_TWITTER_LOGIN = 11, TYPE_LINE_LOGIN = 12, TYPE_PASSPHRASE_LOGIN = 13, TYPE_APPLE_LOGIN = 14;
    public const int TYPE_TWITTER_UNLINK = 21, TYPE_LINE_UNLINK = 22, TYPE_APPLE_UNLINK = 23;
    /// <summary>
    /// Places in m_SpriteList, which must hold at least eight sprites in this order. OFF and ON
    /// without a name are for the page arrows.
    /// </summary>
    const int SPRITE_OFF = 0, SPRITE_ON = 1, SPRITE_TWITTER_OFF = 2, SPRITE_TWITTER_ON = 3,
        SPRITE_LINE_OFF = 4, SPRITE_LINE_ON = 5, SPRITE_APPLE_OFF = 6, SPRITE_APPLE_ON = 7;

    [Wired] Sprite[] m_SpriteList = [];
    [Wired] Text m_TitleText = null!;
    [Wired] Text m_TextListMessage = null!;
    [Wired] Text m_TextCautionSubTitle = null!;
    [Wired] Text m_TextCautionMessage = null!;
    [Wired] ButtonCtrl m_ButtonCaution = null!;
    [Wired] ButtonCtrl m_ButtonApple = null!;
    [Wired] ButtonCtrl m_ButtonTwitter = null!;
    [Wired] ButtonCtrl m_ButtonLine = null!;
    [Wired] ButtonCtrl m_ButtonPassphrase = null!;
    [Wired] ButtonCtrl m_ButtonBack = null!;
    [Wired] ButtonCtrl m_ButtonForward = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!;
    [Wired] Image m_ImageBack = null!;
    [Wired] Image m_ImageForward = null!;
    [Wired] Image m_ImageAppleLinkStatus = null!;
    [Wired] Image m_ImageTwitterLinkStatus = null!;
    [Wired] Image m_ImageLineLinkStatus = null!;
    [Wired] Node m_Root = null!;
    [Wired] Node m_RootList = null!;
    [Wired] Node m_RootCaution = null!;

    Action<int>? m_CallbackClickButton;
    Action? m_CallbackCloseButton;
    bool m_IsLink;
    /// <summary>
    /// Say which arrow works: back on the cautions, forward on the list once the cautions have been
    /// read. After Init neither does.
    /// </summary>
    bool m_IsCanGoBack, m_IsCanGoForward;
    bool m_IsPlaySe;
    bool m_IsFinishedAppleLinkage, m_IsFinishedTwitterLinkage, m_IsFinishedLineLinkage;

    protected override void OnDestroy()
    {
        // The back key would otherwise still call Leave on a view that is gone.
        RemoveBackKey();
        m_SpriteList = [];
    }

    public void Init()
    {
        m_IsLink = false;
        m_IsPlaySe = true;
        // Without Apple sign-in the button is hidden, in both kinds of view.
        m_ButtonApple.Node.Active = SVO.IsAppleSignInEnable;
        m_ButtonBack.SetOnPointerClickCallback(GoBack);
        m_ButtonForward.SetOnPointerClickCallback(GoForward);
        ShowPage(isCaution: false, canGoBack: false, canGoForward: false);
        m_Root.Active = false;
    }

    public void InitWithLink(bool isFinishedAppleLinkage, bool isFinishedTwitterLinkage,
        bool isFinishedLineLinkage, Action<int> callbackClickButton, Action callbackClose)
    {
        (m_IsLink, m_IsFinishedAppleLinkage, m_IsFinishedTwitterLinkage, m_IsFinishedLineLinkage) =
            (true, isFinishedAppleLinkage, isFinishedTwitterLinkage, isFinishedLineLinkage);
        // Must come after the flags are set, since Fill shows or hides the status images by
        // m_IsLink.
        Fill("LINK", callbackClickButton, callbackClose);
        m_ButtonTwitter.SetTitle(Text(isFinishedTwitterLinkage ? "TAKEOVER_BUTTON_UNLINK_TWITTER" : "TAKEOVER_BUTTON_LINK_TWITTER"));
        m_ButtonLine.SetTitle(Text(isFinishedLineLinkage ? "TAKEOVER_BUTTON_UNLINK_LINE" : "TAKEOVER_BUTTON_LINK_LINE"));
        m_ImageAppleLinkStatus.Sprite = m_SpriteList[isFinishedAppleLinkage ? SPRITE_APPLE_ON : SPRITE_APPLE_OFF];
        m_ImageTwitterLinkStatus.Sprite = m_SpriteList[isFinishedTwitterLinkage ? SPRITE_TWITTER_ON : SPRITE_TWITTER_OFF];
        m_ImageLineLinkStatus.Sprite = m_SpriteList[isFinishedLineLinkage ? SPRITE_LINE_ON : SPRITE_LINE_OFF];
    }

    public void InitWithLogin(bool isFinishedAppleLinkage, bool isFinishedTwitterLinkage,
        bool isFinishedLineLinkage, Action<int> callbackClickButton, Action callbackClose)
    {
        // Logging in shows no links, so the flags are cleared whatever the caller passes.
        m_IsLink = m_IsFinishedAppleLinkage = m_IsFinishedTwitterLinkage = m_IsFinishedLineLinkage = false;
        Fill("LOGIN", callbackClickButton, callbackClose);
        m_ButtonTwitter.SetTitle(Text("TAKEOVER_BUTTON_LOGIN_TWITTER"));
        m_ButtonLine.SetTitle(Text("TAKEOVER_BUTTON_LOGIN_LINE"));
    }

    public void SetPlaySe(bool isPlaySe) => m_IsPlaySe = isPlaySe;

    public void OpenRq()
    {
        PlaySe(COMMON_SE_OPEN);
        // Taken back by CloseRq, or by OnDestroy if the view goes while it is open.
        SA.m_AndroidBackKeyCtrl.RaiseBackKeyCallback(Leave);
        ShowPage(isCaution: false, m_IsCanGoBack, m_IsCanGoForward);
        m_Root.Active = true;
        var movement = m_Root.Get<Animator>();
        // The animation is optional; without an Animator the view simply appears.
        if (movement != null)
            movement.SetTrigger("Open");
    }

    public void CloseRq()
    {
        PlaySe(COMMON_SE_CLOSE);
        RemoveBackKey();
        m_Root.Active = false;
        // Comes last, when the view is already hidden and the back key released. The owner's
        // callback may choose the next step, and the code after CloseRq may still change it.
        m_CallbackCloseButton?.Invoke();
    }

    /// <summary>
    /// The kind, LINK or LOGIN, becomes part of the text keys, as in
    /// TAKEOVER_LIST_DIALOG_LINK_TITLE, so each kind needs its own texts under these names.
    /// </summary>
    void Fill(string kind, Action<int> callbackClickButton, Action callbackClose)
    {
        (m_CallbackClickButton, m_CallbackCloseButton) = (callbackClickButton, callbackClose);
        m_TitleText.Value = Text($"TAKEOVER_LIST_DIALOG_{kind}_TITLE");
        m_TextListMessage.Value = Text($"TAKEOVER_LIST_DIALOG_{kind}_MESSAGE");
        m_TextCautionSubTitle.Value = Text("TAKEOVER_CAUTION_DIALOG_SUB_TITLE");
        m_TextCautionMessage.Value = Text("TAKEOVER_CAUTION_DIALOG_MESSAGE");
        foreach (var status in (Image[])[m_ImageAppleLinkStatus, m_ImageTwitterLinkStatus, m_ImageLineLinkStatus])
            status.Node.Active = m_IsLink;

        m_ButtonCaution.SetOnPointerClickCallback(ShowCaution, Text("TAKEOVER_BUTTON_SHOW_CAUTION"));
        // Passes the link number twice and false, because there is nothing to unlink: linking
        // gives 3, logging in 13.
        m_ButtonPassphrase.SetOnPointerClickCallback(() => Report(TYPE_PASSPHRASE_LINK, TYPE_PASSPHRASE_LINK, TYPE_PASSPHRASE_LOGIN, false),
            Text($"TAKEOVER_BUTTON_{kind}_PASSPHRASE"));
        m_ButtonApple.SetOnPointerClickCallback(() => Report(TYPE_APPLE_LINK, TYPE_APPLE_UNLINK, TYPE_APPLE_LOGIN, m_IsFinishedAppleLinkage));
        // The flag is read at the tap and not when the callback is set.
        m_ButtonTwitter.SetOnPointerClickCallback(() => Report(TYPE_TWITTER_LINK, TYPE_TWITTER_UNLINK, TYPE_TWITTER_LOGIN, m_IsFinishedTwitterLinkage));
        m_ButtonLine.SetOnPointerClickCallback(() => Report(TYPE_LINE_LINK, TYPE_LINE_UNLINK, TYPE_LINE_LOGIN, m_IsFinishedLineLinkage));
        m_ButtonClose.SetOnPointerClickCallback(CloseByPlayer);
    }

    /// <summary>
    /// Logging in goes before the linkage. For Twitter this gives 11 when logging in, 21 when
    /// linking with a link already there, and 1 without one.
    /// </summary>
    void Report(int link, int unlink, int login, bool isLinked) => m_CallbackClickButton?.Invoke(!m_IsLink ? login : isLinked ? unlink : link);

    /// <summary>One step back: from the cautions to the ways, from there out.</summary>
    void Leave()
    {
        if (m_IsCanGoBack)
            GoBack();
        else
            CloseByPlayer();
    }

    void CloseByPlayer()
    {
        // The owner may have muted the view for a dialog of his own; a closing by the player is
        // heard all the same.
        m_IsPlaySe = true;
        CloseRq();
    }

    void ShowCaution() => Turn(isCaution: true);

    void GoBack()
    {
        // The arrow can be tapped while it looks switched off, so the tap is tested here.
        if (m_IsCanGoBack)
            Turn(isCaution: false);
    }

    void GoForward()
    {
        if (m_IsCanGoForward)
            Turn(isCaution: true);
    }

    void Turn(bool isCaution)
    {
        // Each page opens just the arrow that leads to the other one. The sound belongs to the
        // turning, which is why Init and OpenRq call ShowPage directly.
        ShowPage(isCaution, canGoBack: isCaution, canGoForward: !isCaution);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
    }

    void ShowPage(bool isCaution, bool canGoBack, bool canGoForward)
    {
        m_RootList.Active = !isCaution;
        m_RootCaution.Active = isCaution;
        (m_IsCanGoBack, m_IsCanGoForward) = (canGoBack, canGoForward);
        m_ImageBack.Sprite = m_SpriteList[canGoBack ? SPRITE_ON : SPRITE_OFF];
        m_ImageForward.Sprite = m_SpriteList[canGoForward ? SPRITE_ON : SPRITE_OFF];
    }

    void PlaySe(int sound)
    {
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(sound);
    }

    void RemoveBackKey() => SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Leave);
}

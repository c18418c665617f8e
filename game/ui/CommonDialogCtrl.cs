/*
 * Runs the dialog as a small state machine driven by Update. OpenRq fills in the content at once
 * and CloseRq only marks the wish; Update then fires the animator triggers and waits until the
 * animator rests in the open or closed state. Closing is served before opening, which is how a
 * following dialog waits its turn. Taps, the close mark and the back key all go through Stage,
 * which keeps one action for Update to run after the requests have been served.
 */
namespace Tomoshibi;

/// <summary>
/// The one message dialog of the game: a title, a message and up to three buttons. A tap is remembered and carried out in the next frame;
/// its action asks the dialog to close. A dialog that follows waits until the one before has gone.
/// </summary>
public sealed partial class CommonDialogCtrl : Component
{
    public const int TYPE_SMALL = 1;
    public const int TYPE_MIDDLE = 2;
    public const int TYPE_LARGE = 3;
    public const int TYPE_ERROR = 11;

    static readonly Color DEFAULT_MESSAGE_COLOR = Color.FromBytes(67, 67, 67);
    const int DEFAULT_MESSAGE_FONT_SIZE = 30;
    const float MESSAGE_AREA_OFFSET_Y = 33f;
    const float SHOW_TITLE_MESSAGE_AREA_OFFSET_Y = -30f;

    /// <summary>
    /// Indexed by the BUTTON_TYPE constants; CheckButtonSize also compares against these objects by
    /// reference.
    /// </summary>
    [Wired] Sprite[] m_SpriteButtons = [];
    [Wired(Optional = true)] ScrollView? m_LScrollRect;
    [Wired] DialogType m_CommonDialog = null!;
    [Wired] Node m_ScrollParent = null!;
    [Wired] Text m_Message = null!;
    [Wired] Node m_BottonRoot = null!;
    [Wired(Optional = true)] ButtonCtrl? m_ButtonCommercialLaw;
    [Wired] Node m_LButtonRect = null!;
    [Wired] Node m_CButtonRect = null!;
    [Wired] Node m_RButtonRect = null!;
    [Wired] ButtonCtrl m_LeftButton = null!;
    [Wired] ButtonCtrl m_CenterButton = null!;
    [Wired] ButtonCtrl m_RightButton = null!;
    [Wired] LayoutElement m_CenterButtonSpacing = null!;
    [Wired(Optional = true)] Image? m_CloseButton;
    [Wired] ButtonCtrl m_OuterDialogButton = null!;
    /// <summary>
    /// Text keys whose translations mark a left button as a plain "close", which the close mark can
    /// replace.
    /// </summary>
    [Wired(Optional = true)] List<string> CloseTextKeys = [];

    Animator m_Animator = null!;
    DialogAutoResizer m_DialogAutoResizer = null!;
    HorizontalLayout m_HorizontalLayoutGroup = null!;
    /// <summary>
    /// Rq means asked for and not yet finished, Run means the animator trigger has been fired. The
    /// pair keeps a trigger from being fired again in each frame until the animation arrives.
    /// </summary>
    bool m_OpenRq, m_CloseRq, m_OpenRun, m_CloseRun;
    /// <summary>
    /// The first four belong to the dialog as set up; m_CallbackRq is the chosen action, waiting
    /// for Update.
    /// </summary>
    Action? m_L_Callback, m_C_Callback, m_R_Callback, m_Close_Callback, m_CallbackRq;
    int m_DialogType = TYPE_SMALL;
    bool m_IsOpenedByUser;
    bool m_NeedsPlayOpenSE = true;

    public sealed class DialogType
    {
        public Node parent = null!;
        public Text title = null!;
        public ButtonType lButton = null!;
        public ButtonType cButton = null!;
        public ButtonType rButton = null!;
    }

    public sealed class ButtonType
    {
        public ButtonCtrl button = null!;
        public Text text = null!;
        [Wired(Optional = true)] public UiOutline2D? outline;
    }

    protected override void Awake()
    {
        SA.m_CommonDialogCtrl = this;
        m_Animator = Get<Animator>()!;
        // Inactive children are searched too, so the resizer is found even while its part of the
        // dialog is hidden.
        m_DialogAutoResizer = GetInChildren<DialogAutoResizer>(withInactive: true)!;
        m_HorizontalLayoutGroup = m_BottonRoot.Get<HorizontalLayout>()!;
        var closeMark = m_CloseButton == null ? null : m_CloseButton.Get<ButtonCtrl>();
        if (closeMark != null)
            closeMark.SetOnPointerClickCallback(Close_Callback);
        if (m_ButtonCommercialLaw == null)
            return;
        m_ButtonCommercialLaw.SetOnPointerClickCallback(static () => SA.m_CommonMenuCtrl.LoadCommonWebView(SVO.COMMERCIAL_URL_KEY));
        m_ButtonCommercialLaw.Node.Active = false;
    }

    protected override void Update()
    {
        // While a close is pending, a new open request stays untouched; it is served in a later
        // frame, once ServeClose has cleared m_CloseRq.
        if (m_CloseRq)
            ServeClose();
        else if (m_OpenRq)
            ServeOpen();

        if (m_CallbackRq is not { } staged)
            return;
        // Cleared before the call, so the action runs once even if it throws, and anything it
        // stages is not wiped afterwards.
        m_CallbackRq = null;
        staged();
    }

    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
    public bool IsOpenRq() => m_OpenRq;

    public void OpenRq(int a_Type, string a_Title, string a_Message, bool a_L_Active, string a_L_Label, Action? a_L_Callback, bool a_C_Active,
        string a_C_Label, Action? a_C_Callback, bool a_R_Active, string a_R_Label, Action? a_R_Callback,
        bool isOpenedByUser, bool needsPlayOpenSE, AnimatorClock updateMode = AnimatorClock.Normal, Node? addUI = null)
    {
        // The dialog before is still going. Its leftovers are cleared now, because ServeClose
        // skips the reset once m_OpenRq is set; done later, it would wipe the new content's
        // settings. It also precedes ResetButtonLayout because restoring the sprites can change
        // button sizes.
        if (m_CloseRq)
            ResetAfterClose();

        ResetButtonLayout();
        ResizeFrame(a_Type, a_L_Active && a_C_Active && a_R_Active);
        SetMessage(a_Type, a_Message);
        m_NeedsPlayOpenSE = needsPlayOpenSE;
        m_IsOpenedByUser = isOpenedByUser;
        // Must be set before UseCloseMark, which places the message by it.
        m_DialogType = a_Type;
        m_CommonDialog.title.Value = a_Title;

        HideButtons();
        (m_L_Callback, m_C_Callback, m_R_Callback, m_Close_Callback) = (a_L_Callback, a_C_Callback, a_R_Callback, null);
        // A tap outside does nothing unless UseCloseMark sets an action below.
        m_OuterDialogButton.SetOnPointerClickCallback(null);
        m_Message.Node.SetLocalPositionY(MESSAGE_AREA_OFFSET_Y);
        if (a_L_Active)
        {
            // A left button labelled as "close" gives way to the close mark, where there is one. A
            // centre or right button beside it stays an ordinary button.
            if (m_CloseButton != null && IsCloseText(a_L_Label))
                UseCloseMark(ref m_L_Callback, a_Title);
            else
                ShowButton(m_CommonDialog.lButton, a_L_Label, () => Stage(m_L_Callback));
        }
        if (a_C_Active)
        {
            // A centre button that stands alone becomes the close mark whatever its label says.
            if (m_CloseButton != null && !a_L_Active && !a_R_Active)
                UseCloseMark(ref m_C_Callback, a_Title);
            else
                ShowButton(m_CommonDialog.cButton, a_C_Label, () => Stage(m_C_Callback));
        }
        if (a_R_Active)
            ShowButton(m_CommonDialog.rButton, a_R_Label, () => Stage(m_R_Callback));
        // Alone in a frame without title and buttons, the message rests in the middle.
        if (m_LScrollRect != null && a_Type is TYPE_SMALL or TYPE_ERROR && !HasButtons)
            m_LScrollRect.Node.AnchoredPosition = new(0f, -MESSAGE_AREA_OFFSET_Y);

        m_OpenRq = true;
        m_Animator.Clock = updateMode;
        if (addUI != null)
            AddDialogObject(addUI);
        SA.m_AndroidBackKeyCtrl.RaiseBackKeyCallback(OnBackKey);
        // Comes last because it looks at which buttons are visible.
        CheckButtonSize();
    }

    /// <summary>Harmless on a dialog that has gone. One that is still opening closes as soon as it is open.</summary>
    public void CloseRq()
    {
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnBackKey);
        // Gives up an opening that has already begun. A request whose trigger has not fired is
        // kept, since it belongs to the dialog waiting behind this one.
        if (m_OpenRun)
            m_OpenRq = m_OpenRun = false;
        m_CloseRq = true;
    }

    /// <summary>
    /// Its only button is the centre one, so it becomes the close mark where that exists. CloseRq
    /// comes before callbackClose, so a dialog opened there queues behind this one.
    /// </summary>
    public void OpenShopOBTError(Action? callbackClose) =>
        OpenRq(TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_ERROR"), text_mast_Proxy.Get_string("SHOP_OBT_ERROR"),
            false, "", null, true, text_mast_Proxy.Get_string("TEXT_CLOSE"), () =>
            {
                CloseRq();
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
                callbackClose?.Invoke();
            }, false, "", null, false, true, AnimatorClock.Unscaled);

    void ServeClose()
    {
        // In the middle of the opening animation neither state is at rest, so the request simply
        // waits here for a later frame.
        if (!m_CloseRun && IsOpen())
        {
            m_CloseRun = true;
            Close();
        }
        if (!IsClose())
            return;
        // With an open request waiting, OpenRq has already filled in the next dialog, and a reset
        // would spoil it.
        if (!m_OpenRq)
            ResetAfterClose();
        m_CloseRq = m_CloseRun = m_OpenRun = false;
    }

    void ServeOpen()
    {
        if (!m_OpenRun && IsClose())
        {
            m_OpenRun = true;
            Open();
        }
        // Also ends a request made on a dialog that is already open: the content has changed in
        // place, with no trigger and no sound.
        if (IsOpen())
            m_OpenRq = m_OpenRun = false;
    }

    void Open()
    {
        // Played here and not in OpenRq, so the sound comes when the dialog appears and not while
        // it waits. An error outranks the question of who opened it.
        if (m_NeedsPlayOpenSE)
            SA.m_SoundManagerCtrl.PlayCommonSE(m_DialogType == TYPE_ERROR ? SoundManagerCtrl.COMMON_SE_ERROR
                : m_IsOpenedByUser ? SoundManagerCtrl.COMMON_SE_OPEN
                : SoundManagerCtrl.COMMON_SE_COMMON_DIALOG);
        m_Animator.SetTrigger("Open");
    }

    void Close()
    {
        m_Animator.SetTrigger("Close");
        // The next dialog has set its own message up already.
        if (!m_OpenRq && m_LScrollRect != null)
            m_LScrollRect.Enabled = false;
    }

    /// <summary>What the next dialog must not inherit. When the next one is already set up, this has been done before.</summary>
    void ResetAfterClose()
    {
        m_ScrollParent.Active = false;
        SetActiveCommercialLawButton(false);
        m_Message.Size = DEFAULT_MESSAGE_FONT_SIZE;
        // These calls restore the text colours along with the sprites.
        SetLeftButtonImage(BUTTON_TYPE_BLUE);
        SetCenterButtonImage(BUTTON_TYPE_BLUE);
        SetRightButtonImage(BUTTON_TYPE_BLUE);
        m_Message.Color = DEFAULT_MESSAGE_COLOR;
    }

    /// <summary>
    /// The text is set before its height is measured. In a large dialog with text 500 high and a
    /// view of 400, the content gets 500 + 66 - 400 = 166; text 300 high would give -34, which is
    /// held at 0.
    /// </summary>
    void SetMessage(int type, string message)
    {
        m_Message.Value = message;
        m_Message.Enabled = true;
        m_ScrollParent.Active = type == TYPE_LARGE;
        EnableMessageRichText(false);
        EnableOutLine(false, Color.Black, 2f);
        SetMessageAlignment(TextPlace.MiddleCenter);
        if (m_LScrollRect == null)
            return;
        // Takes back the shift that OpenRq gives a small dialog without buttons.
        m_LScrollRect.Node.AnchoredPosition = default;
        // A long message is as high as its text; any other fills its area.
        m_LScrollRect.Content!.SizeDelta = new(0f,
            type == TYPE_LARGE ? Math.Max(0f, m_Message.PreferredHeight + 2f * MESSAGE_AREA_OFFSET_Y - m_LScrollRect.View!.Size.Y) : 0f);
        m_LScrollRect.Content.AnchoredPosition = default;
        m_LScrollRect.Enabled = type == TYPE_LARGE;
        if (type == TYPE_LARGE)
            m_LScrollRect.NormalizedPosition = new(0f, 1f);
    }

    /// <summary>
    /// The close mark does not count, so a dialog that has only that is treated as having no
    /// buttons.
    /// </summary>
    bool HasButtons => m_CommonDialog.lButton.button.Node.Active || m_CommonDialog.cButton.button.Node.Active || m_CommonDialog.rButton.button.Node.Active;

    void HideButtons()
    {
        m_CommonDialog.lButton.button.Node.Active = false;
        m_CommonDialog.cButton.button.Node.Active = false;
        m_CommonDialog.rButton.button.Node.Active = false;
        if (m_CloseButton != null)
            m_CloseButton.Node.Active = false;
    }

    /// <summary>
    /// The sprite is left as it is; it was set by ResetAfterClose or by a caller.
    /// </summary>
    static void ShowButton(ButtonType button, string label, Action clicked)
    {
        button.button.Node.Active = true;
        button.text.Value = label;
        button.button.SetOnPointerClickCallback(clicked);
    }

    /// <summary>The close mark, a tap outside and "back" take the button's place.</summary>
    void UseCloseMark(ref Action? callback, string title)
    {
        // Callers check beforehand that the mark exists. The action moves from the button's field
        // to m_Close_Callback, so it has one owner.
        m_CloseButton!.Node.Active = true;
        m_OuterDialogButton.SetOnPointerClickCallback(Close_Callback);
        m_Close_Callback = callback;
        callback = null;
        // Replaces the usual 33: a middle dialog with a title gets -30 to clear it, while a small
        // one, or any without a title, gets 0.
        m_Message.Node.SetLocalPositionY(m_DialogType is TYPE_SMALL or TYPE_ERROR || title.IsNullOrNullStringOrEmpty() ? 0f : SHOW_TITLE_MESSAGE_AREA_OFFSET_Y);
    }

    /// <summary>
    /// Compares translated texts, so it works in whichever language the label was fetched.
    /// </summary>
    bool IsCloseText(string labelText) => CloseTextKeys.Exists(key => text_mast_Proxy.Get_string(key) == labelText);

    void Close_Callback() => Stage(m_Close_Callback);

    /// <summary>
    /// From the first tap on, the others do nothing. What the next dialog says is set up while this one still goes:
    /// the second tap of a hasty finger must not choose there.
    /// </summary>
    void Stage(Action? callback)
    {
        // Taps count only while the dialog rests open and no close is pending.
        if (m_CloseRq || !IsOpen())
            return;
        // If left and right are tapped before the next Update, the second finds its field emptied
        // and passes null, so the left action stays staged.
        m_CallbackRq = callback ?? m_CallbackRq;
        m_L_Callback = m_C_Callback = m_R_Callback = m_Close_Callback = null;
    }

    void OnBackKey()
    {
        // Back prefers the close mark, then the left button, then the centre one. The right button
        // is never chosen, and with no action found the key does nothing here.
        if ((m_Close_Callback ?? CallbackOf(m_CommonDialog.lButton, m_L_Callback) ?? CallbackOf(m_CommonDialog.cButton, m_C_Callback)) is { } callback)
            Stage(callback);

        static Action? CallbackOf(ButtonType type, Action? callback) => type.button.Node.Active ? callback : null;
    }
}

/*
 * Turns pointer events into a pressed look and a callback, and puts the normal look back
 * afterwards. Prepare records the original colours once; OnPointerDown changes scale, colour and
 * position, LetGo undoes them when the finger lifts or the button is disabled, and OnPointerClick
 * runs the callback. The flag m_Interactive gates presses and clicks, while m_OrgColor and
 * m_OrgLocalPos hold what has to be restored. Code that writes the flag from outside must call
 * Prepare first.
 */
namespace Tomoshibi;

/// <summary>The button of every screen: it shrinks and darkens while it is held, then runs its one action. Sounds are its owner's business.</summary>
public partial class ButtonCtrl : Component, IPointerDown, IPointerUp, IPointerClick
{
    public const int BUTTON_COLOR_TYPE_BLUE = 1;
    public const int BUTTON_COLOR_TYPE_RED = 2;
    /// <summary>
    /// The OFF colours are about half of the ON ones: 18, 77, 81 becomes 9, 38, 41, and white text
    /// becomes 128.
    /// </summary>
    public static readonly Color BLUE_BUTTON_COLOR_ON = Color.FromBytes(18, 77, 81);
    public static readonly Color BLUE_BUTTON_COLOR_OFF = Color.FromBytes(9, 38, 41);
    public static readonly Color BLUE_BUTTON_TEXT_COLOR_ON = Color.White;
    public static readonly Color BLUE_BUTTON_TEXT_COLOR_OFF = Color.FromBytes(128, 128, 128);
    public static readonly Color RED_BUTTON_COLOR_ON = Color.FromBytes(179, 26, 26);
    public static readonly Color RED_BUTTON_COLOR_OFF = Color.FromBytes(90, 13, 13);
    public static readonly Color RED_BUTTON_TEXT_COLOR_ON = Color.White;
    public static readonly Color RED_BUTTON_TEXT_COLOR_OFF = Color.FromBytes(128, 128, 128);
    public static readonly Color DEFAULT_DOWN_COLOR = Color.FromBytes(210, 210, 210);

    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    /// <summary>Scales of a button that is mirrored to the left.</summary>
    protected static readonly Vector3 LEFT_SCALE = new(-1f, 1f, 1f), LEFT_SCALE_DOWN = new(-0.95f, 0.95f, 0.95f);

    [Wired(Optional = true)] protected Color m_DownChangeColor = DEFAULT_DOWN_COLOR;
    [Wired] protected Node m_RectTransform = null!;
    [Wired(Optional = true)] protected Image? m_Image;
    [Wired(Optional = true)] protected Text? m_Title;
    /// <summary>What stands on a plate so dark that grey would hardly show on it.</summary>
    [Wired(Optional = true)] Graphic? m_Sign;
    [Wired(Optional = true)] bool m_EnableDownScale = true;
    [Wired(Optional = true)] bool m_EnableDownUpChangeColor = true;
    [Wired(Optional = true)] bool m_EnableDownPosAndShadowDismiss;
    /// <summary>
    /// Children that keep their apparent size while the button shrinks around them.
    /// </summary>
    [Wired(Optional = true)] List<Node> m_NonScaleObjs = [];

    UiOutline2D? m_Outline;
    UiGradation2D? m_Gradation;
    protected Action? m_OnPointerClickCallback;
    /// <summary>
    /// Colour that the image returns to after a press or a switch-off; Prepare reads it from the
    /// image.
    /// </summary>
    protected Color m_OrgColor = Color.White;
    Color m_OriginalSignColor = Color.White;
    Color m_OriginalGradationColorLeft = Color.White;
    Color m_OriginalGradationColorRight = Color.White;
    Vector3 m_NormalScale = Vector3.One;
    Vector3 m_DownScale = new(0.95f);
    /// <summary>
    /// Rest position while the button stands offset, and null while it does not. This is what keeps
    /// the offset from being added twice.
    /// </summary>
    Vector3? m_OrgLocalPos;
    Vector3 m_DownAddLocalPos = new(10f, -10f, 0f);
    /// <summary>
    /// False until Prepare or a setter turns it on.
    /// </summary>
    internal bool m_Interactive;
    /// <summary>
    /// isPressed is set only by a press that was accepted, so LetGo undoes nothing else.
    /// </summary>
    bool isPrepared, isPressed;

    public Node RectTransform => m_RectTransform;
    public Image? Image => m_Image;
    public Text? Title => m_Title;
    public bool Interactive => m_Interactive;
    public Vector3 DownAddLocalPos => m_DownAddLocalPos;
    public bool enabledDownScale { get => m_EnableDownScale; set => m_EnableDownScale = value; }
    public bool enableDownUpChangeColor { get => m_EnableDownUpChangeColor; set => m_EnableDownUpChangeColor = value; }
    public bool enableDownPosAndShadowDismiss { get => m_EnableDownPosAndShadowDismiss; set => m_EnableDownPosAndShadowDismiss = value; }
    /// <summary>
    /// Only stored: the scale shows at the next release, click or SetHeld(false), and the pressed
    /// scale stays as it was.
    /// </summary>
    public Vector3 NormalScale { set => m_NormalScale = value; }

    protected override void Awake() => Prepare();

    /// <summary>A button in a hidden panel may be switched off before it wakes, and stays off then.</summary>
    internal void Prepare()
    {
        // Without an image nothing is recorded and the flag is not turned on.
        if (isPrepared || m_Image == null)
            return;
        isPrepared = true;
        // Must be read before anything tints the image, or the tint would be taken for the
        // original colour.
        m_OrgColor = m_Image.Color;
        if (m_Sign != null)
            m_OriginalSignColor = m_Sign.Color;
        if (m_Title != null)
        {
            m_Outline = m_Title.Get<UiOutline2D>();
            m_Gradation = m_Title.Get<UiGradation2D>();
            if (m_Gradation != null)
                (m_OriginalGradationColorLeft, m_OriginalGradationColorRight) = (m_Gradation.ColorLeft, m_Gradation.ColorRight);
        }
        m_Interactive = true;
    }

    protected override void OnDestroy() => Release();

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!m_Interactive)
            return;
        isPressed = true;
        if (m_EnableDownScale)
        {
            m_RectTransform.LocalScale = m_DownScale;
            // Dividing by the pressed scale cancels the parent's shrinking: 1 / 0.95 is about
            // 1.053, and 1.053 × 0.95 gives 1 again.
            foreach (var child in m_NonScaleObjs)
                child.LocalScale = m_NormalScale / m_DownScale;
        }
        if (m_EnableDownUpChangeColor)
            SetColor(m_DownChangeColor);
        ApplyOffset();
    }

    public virtual void OnPointerUp(PointerEvent pointer) => LetGo();

    /// <summary>Hidden, it hears of no finger that leaves.</summary>
    protected override void OnDisable() => LetGo();

    /// <summary>It may have been switched off meanwhile, and looks so then.</summary>
    void LetGo()
    {
        // Disabling also comes here without a press; leaving early then keeps a look set by
        // SetHeld or a switch-off.
        if (!isPressed)
            return;
        isPressed = false;
        m_RectTransform.LocalScale = m_NormalScale;
        foreach (var child in m_NonScaleObjs)
            child.LocalScale = m_NormalScale;
        // A button switched off during the press keeps its grey. If the switch-off left the colour
        // alone, as SetInteractiveExceptColor does, the image still has the pressed colour and
        // must be restored here.
        if (m_EnableDownUpChangeColor && (m_Interactive || m_Image != null && m_Image.Color == m_DownChangeColor))
            SetColor(m_OrgColor);
        // While switched off the button stays offset; SetInteractive(true) brings it back later.
        if (m_Interactive)
            RemoveOffset();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!m_Interactive)
            return;
        // The look is restored before the callback runs, so whatever the callback sets, such as
        // grey or held, is not overwritten here.
        m_RectTransform.LocalScale = m_NormalScale;
        if (m_EnableDownUpChangeColor)
            SetColor(m_OrgColor);
        m_OnPointerClickCallback?.Invoke();
    }

    /// <summary>
    /// Replaces the earlier action, and null removes it; a null title leaves the present text.
    /// </summary>
    public void SetOnPointerClickCallback(Action? a_OnPointerClickCallback, string? title = null)
    {
        m_OnPointerClickCallback = a_OnPointerClickCallback;
        if (title is not null)
            SetTitle(title);
    }

    public void SetTitle(string _title)
    {
        if (m_Title != null)
            m_Title.Value = _title;
    }

    /// <summary>
    /// The type is not used; only the text changes.
    /// </summary>
    public void SetTitleWithType(int type, string text) => SetTitle(text);
    /// <summary>
    /// Needs an image, unlike SetColor, which does nothing without one.
    /// </summary>
    public void SetImageSprite(Sprite? newSpt) => m_Image!.Sprite = newSpt;
    public Sprite? GetImageSprite() => m_Image!.Sprite;

    public void SetColor(Color color)
    {
        if (m_Image != null)
            m_Image.Color = color;
    }

    /// <summary>What was chosen looks as if it were held.</summary>
    public void SetHeld(bool isHeld)
    {
        // Recorded first, so that the held colour is not taken for the original one. isPressed
        // stays untouched, so disabling the button does not end this look, but a click does.
        Prepare();
        if (m_EnableDownScale)
            m_RectTransform.LocalScale = isHeld ? m_DownScale : m_NormalScale;
        if (m_EnableDownUpChangeColor)
            SetColor(isHeld ? m_DownChangeColor : m_OrgColor);
    }

    public void SetTextColor(Color color)
    {
        if (m_Title != null)
            m_Title.Color = color;
    }

    public void SetTextOutlineColor(Color color)
    {
        Prepare();
        if (m_Outline != null)
            m_Outline.Color = color;
    }

    public void SetTextGradationColor(Color left, Color right)
    {
        // Finds the gradation, which is null before Prepare. The new colours also replace the
        // remembered ones, so switching the button on again brings back these.
        Prepare();
        if (m_Gradation == null)
            return;
        (m_OriginalGradationColorLeft, m_OriginalGradationColorRight) = (left, right);
        (m_Gradation.ColorLeft, m_Gradation.ColorRight) = (left, right);
    }

    /// <summary>
    /// Both scales change together so that a press does not flip the button; neither is applied
    /// until the next change of scale.
    /// </summary>
    public void SetButtonScaleToLeft() => (m_NormalScale, m_DownScale) = (LEFT_SCALE, LEFT_SCALE_DOWN);
    /// <summary>
    /// Set this while the button is at rest: SetAnchoredPositionX subtracts the current offset, not
    /// the one that was applied.
    /// </summary>
    public void SetDownAddLocalPosition(Vector3 offset) => m_DownAddLocalPos = offset;

    /// <summary>A button that stands offset stays so at its new place.</summary>
    public void SetAnchoredPosition(Vector2 position)
    {
        // The position given is the rest position. If the button is offset, the new rest is
        // remembered below and the offset added again.
        m_RectTransform.AnchoredPosition = position;
        if (!m_EnableDownPosAndShadowDismiss || m_OrgLocalPos is null)
            return;
        m_OrgLocalPos = m_RectTransform.LocalPosition;
        m_RectTransform.LocalPosition += m_DownAddLocalPos;
    }

    public void SetAnchoredPositionX(float x)
    {
        var isOffset = m_EnableDownPosAndShadowDismiss && m_OrgLocalPos is not null;
        // The present Y includes the offset, so it is taken out first: resting at 50 with an
        // offset of -10 it reads 40, and 40 - (-10) gives 50.
        SetAnchoredPosition(new(x, m_RectTransform.AnchoredPosition.Y - (isOffset ? m_DownAddLocalPos.Y : 0f)));
    }

    public void Release() => MemUtil.SafeReleaseSprite(m_Image);

    void ApplyOffset()
    {
        // A button switched off during a press is already offset; moving it again would store the
        // shifted place as its rest.
        if (!m_EnableDownPosAndShadowDismiss || m_OrgLocalPos is not null)
            return;
        m_Image!.Material = SA.m_MaterialManager.GetAlphaDismissMaterial();
        m_OrgLocalPos = m_RectTransform.LocalPosition;
        m_RectTransform.LocalPosition += m_DownAddLocalPos;
    }

    void RemoveOffset()
    {
        if (!m_EnableDownPosAndShadowDismiss || m_OrgLocalPos is not { } rest)
            return;
        m_Image!.Material = null;
        // Restores the stored position instead of subtracting, so a changed offset value does no
        // harm here.
        m_RectTransform.LocalPosition = rest;
        m_OrgLocalPos = null;
    }
}

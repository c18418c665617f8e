/*
 * Tells a tap from a long press by timing how long a finger stays down, and manages the button's
 * press scale and dimmed colours. OnPointerDown starts the timer, Update counts while pressed is
 * true and fires the long press, and OnPointerClick reads the same time to decide whether the
 * click was a tap. Awake caches normal and dimmed colours in lists that run parallel to m_Images
 * and m_TextGrads, so that SetDisableColor only chooses between them. The dimmed look and
 * m_Interactive are separate switches, and neither sets the other.
 */
namespace Tomoshibi;

/// <summary>The button of item icons: a tap does one thing, holding it half a second another. It can look disabled and still react.</summary>
public sealed class LongPressButtonCtrl : Component, IPointerDown, IPointerUp, IPointerClick
{
    static readonly float LONG_PRESS_TIME = 0.5f;
    /// <summary>In canvas units: a finger that moves so far does not hold.</summary>
    static readonly float LONG_PRESS_CANCEL_MOVE_AMOUNT = 20f;
    /// <summary>
    /// Compared with a squared length, which spares a square root each frame: 20 units become 400.
    /// </summary>
    static readonly float LONG_PRESS_CANCEL_MOVE_AMOUNT_SQR = LONG_PRESS_CANCEL_MOVE_AMOUNT * LONG_PRESS_CANCEL_MOVE_AMOUNT;

    [Wired(Optional = true)] float m_DisableColorRate = 0.5f;
    [Wired] Node m_RectTransform = null!;
    [Wired(Optional = true)] List<Node> m_NonScaleObjs = [];
    [Wired(Optional = true)] List<Image?> m_Images = [];
    [Wired(Optional = true)] List<UiGradation2D?> m_TextGrads = [];

    readonly List<Color> m_OrgColorImage = [], m_DisableColorImage = [];
    readonly List<Color> m_OrgColorTextL = [], m_OrgColorTextR = [], m_DisableColorTextL = [], m_DisableColorTextR = [];
    readonly Vector3 m_NormalScale = Vector3.One, m_DownScale = new(0.95f);
    bool m_Interactive = true;
    bool m_IsUseDisableColor;
    bool m_IsInitialized;
    Action? m_OnPointerClickCallback, m_OnPointerLongPressCallback, m_OnPointerUpCallback;
    float m_PressTime;
    PointerEvent? finger;

    public bool IsUseDisableColor => m_IsUseDisableColor;
    /// <summary>A finger is held on the button and may become a long press.</summary>
    public bool pressed { get; set; }

    public void SetOnPointerClickCallback(Action? a_OnPointerClickCallback) => m_OnPointerClickCallback = a_OnPointerClickCallback;
    public void SetOnPointerLongPressCallback(Action? a_OnPointerLongPressCallback) => m_OnPointerLongPressCallback = a_OnPointerLongPressCallback;
    public void SetOnPointerUpCallback(Action? a_OnPointerUpCallback) => m_OnPointerUpCallback = a_OnPointerUpCallback;
    /// <summary>Not interactive, the button still answers to being held.</summary>
    public void SetInteractive(bool value) => m_Interactive = value;

    protected override void Awake()
    {
        foreach (var image in m_Images)
        {
            // An empty slot still gets an entry, so that an index in the colour lists fits the
            // same index in m_Images.
            m_OrgColorImage.Add(image != null ? image.Color : default);
            m_DisableColorImage.Add(CreateColorFade(m_OrgColorImage[^1], m_DisableColorRate));
        }
        foreach (var gradation in m_TextGrads)
        {
            var (left, right) = gradation != null ? (gradation.ColorLeft, gradation.ColorRight) : default;
            m_OrgColorTextL.Add(left);
            m_OrgColorTextR.Add(right);
            m_DisableColorTextL.Add(CreateColor32Fade(left, m_DisableColorRate));
            m_DisableColorTextR.Add(CreateColor32Fade(right, m_DisableColorRate));
        }
        m_IsInitialized = true;
        // A request made before now has only set the flag. It must be forced, since the value
        // equals the flag and would otherwise return early.
        if (m_IsUseDisableColor)
            SetDisableColor(true, isForce: true);
    }

    protected override void Update()
    {
        if (!pressed)
            return;
        m_PressTime += Clock.Delta;
        if (m_PressTime >= LONG_PRESS_TIME)
        {
            // Cleared before the callback, so that one touch fires only once. m_PressTime stays at
            // or above the limit, which is how OnPointerClick knows that the hold has been used.
            pressed = false;
            m_OnPointerLongPressCallback?.Invoke();
        }
        else if (finger is not null && finger.Travel.LengthSquared() >= LONG_PRESS_CANCEL_MOVE_AMOUNT_SQR)
            pressed = false;
    }

    /// <summary>The finger is not followed while the button is hidden.</summary>
    protected override void OnDisable()
    {
        // Only a button with a finger on it can be shrunk, so the scale needs putting back only
        // then.
        if (finger is not null)
            Scale(m_NormalScale);
        finger = null;
        pressed = false;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        finger = pointer;
        m_PressTime = 0f;
        pressed = true;
        if (m_Interactive)
            Scale(m_DownScale);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        finger = null;
        pressed = false;
        Scale(m_NormalScale);
        // The scale is restored before this check, because the button may have lost its
        // interactivity while it was shrunk.
        if (!m_Interactive)
            return;
        ShowNormal();
        // Runs on a release of any length, including one that ends a long press.
        m_OnPointerUpCallback?.Invoke();
    }

    /// <summary>A finger that was held long has had its effect already.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        if (!m_Interactive)
            return;
        ShowNormal();
        // A hold of 0.3 seconds is a tap, one of 0.6 is not. If the finger moved too far, the time
        // stopped short of the limit, so a click that still arrives counts as a tap.
        var isTap = m_PressTime < LONG_PRESS_TIME;
        m_PressTime = 0f;
        if (isTap)
            m_OnPointerClickCallback?.Invoke();
    }

    /// <summary>May be asked for before the button was ever active.</summary>
    public void SetDisableColor(bool disable, bool isForce = false)
    {
        if (disable == m_IsUseDisableColor && !isForce)
            return;
        m_IsUseDisableColor = disable;
        // Before Awake the colour lists are empty and indexing them could throw, so only the flag
        // is kept for Awake to apply.
        if (!m_IsInitialized)
            return;
        if (disable)
            SetColor(m_DisableColorImage, m_DisableColorTextL, m_DisableColorTextR);
        else
            RestoreColor();
    }

    public void RestoreColor() => SetColor(m_OrgColorImage, m_OrgColorTextL, m_OrgColorTextR);

    /// <summary>
    /// The lists are read by the indices of m_Images and m_TextGrads, so each needs an entry for
    /// every filled slot.
    /// </summary>
    public void SetColor(List<Color> imageColor, List<Color> textColorL, List<Color> textColorR)
    {
        for (var i = 0; i < m_Images.Count; i++)
            if (m_Images[i] != null)
                m_Images[i]!.Color = imageColor[i];
        for (var i = 0; i < m_TextGrads.Count; i++)
            if (m_TextGrads[i] != null)
                (m_TextGrads[i]!.ColorLeft, m_TextGrads[i]!.ColorRight) = (textColorL[i], textColorR[i]);
    }

    /// <summary>Seen at once, also while the button looks disabled.</summary>
    public void SetOriginalTextGradationColor(int index, Color topColor, Color bottomColor)
    {
        if (m_TextGrads[index] == null)
            return;
        (m_TextGrads[index]!.ColorLeft, m_TextGrads[index]!.ColorRight) = (topColor, bottomColor);
        // Before Awake nothing needs caching: Awake will read the new colours from the gradation
        // itself.
        if (!m_IsInitialized)
            return;
        (m_OrgColorTextL[index], m_OrgColorTextR[index]) = (topColor, bottomColor);
        (m_DisableColorTextL[index], m_DisableColorTextR[index]) =
            (CreateColor32Fade(topColor, m_DisableColorRate), CreateColor32Fade(bottomColor, m_DisableColorRate));
    }

    public static Color CreateColorFade(Color color, float rate) => new(color.R * rate, color.G * rate, color.B * rate, color.A);

    /// <summary>Darkens whole steps of 255, rounding down.</summary>
    public static Color CreateColor32Fade(Color color, float rate)
    {
        // With a rate of 0.5, a part of 169/255 becomes 169, then 84.5, and is cut to 84. The rate
        // should stay between 0 and 1, as the cast has no defined result outside a byte's range.
        byte Fade(float part) => (byte)(MathF.Round(part * 255f) * rate);
        return Color.FromBytes(Fade(color.R), Fade(color.G), Fade(color.B)) with { A = color.A };
    }

    void ShowNormal()
    {
        Scale(m_NormalScale);
        // A dimmed button that is tapped must stay dimmed. Otherwise the cached colours return,
        // which also replaces colours given through SetColor.
        if (!m_IsUseDisableColor)
            RestoreColor();
    }

    void Scale(Vector3 scale)
    {
        m_RectTransform.LocalScale = scale;
        // The inverse scale, about 1.053 for 0.95, cancels the shrinking for these nodes, so that
        // they keep their size under the pressed button.
        foreach (var child in m_NonScaleObjs)
            child.LocalScale = m_NormalScale / scale;
    }
}

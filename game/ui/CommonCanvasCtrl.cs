namespace Tomoshibi;

/// <summary>The layers over every screen: two curtains, the touch mask, the place of the header, and the bars beside the safe area of long screens.</summary>
public sealed partial class CommonCanvasCtrl : Component
{
    /// <summary>How screens fit themselves to long displays.</summary>
    public static readonly Vector2 IPHONEX_OFFSET_MIN = new(-89f, -41f);
    public static readonly Vector2 IPHONEX_OFFSET_MAX = new(89f, 0f);
    public static readonly Vector3 IPHONEX_SPINE_SCALE = new(115f);
    public static readonly Vector3 IPHONEX_DIALOG_SCALE = new(0.945f);
    public static readonly Vector3 IPHONEX_BUTTON_SCALE = new(0.945f);
    public const int IPHONEX_MESSAGE_WIDTH = 1650;
    public static readonly Vector2 IPHONEX_BG_MAX_OFFSET = new(0f, 720f);
    public static readonly Vector2 IPHONEX_BG_MIN_OFFSET = new(0f, -720f);
    public static readonly Vector3 IPHONEX_BG_SCALE = new(1.15f);
    public static readonly Vector2 IPHONEX_SCROLL_VIEW_OBJECT_SIZE = new(1445f, 750f);

    const int LEFT = 0, RIGHT = 1, BOTTOM = 2;
    /// <summary>Bars reach this far under the safe area, so that no gap shines through.</summary>
    const float OVERLAP = 2f;
    const float DEFAULT_PER_SEC = 2f;

    [Wired] Canvas m_OverlayCanvas = null!;
    [Wired] Node m_HeaderParent = null!;
    [Wired] ImageFadeCtrl m_Fade3D = null!;
    [Wired] ImageFadeCtrl m_Fade2D = null!;
    [Wired] Node m_InputEffect = null!;
    [Wired] Node m_DebugParent = null!;
    [Wired] Node m_TouchMask = null!;
    /// <summary>Left, right and bottom.</summary>
    [Wired] ImageFadeCtrl[] m_IphoneXBackgrounds = [];
    [Wired(Optional = true)] Node? m_TipsLoadingCharacterRectTransform;
    Vector2 fittedFor;

    protected override void Awake() => SA.m_CommonCanvasCtrl = this;

    /// <summary>A window may be drawn to another shape at any time.</summary>
    protected override void Update()
    {
        var size = m_IphoneXBackgrounds[LEFT].Node.Parent!.Size;
        if (size == fittedFor)
            return;
        fittedFor = size;
        PlaceBars(size, SVO.IsIphoneX());
    }

    public Node GetHeaderParent() => m_HeaderParent;
    public Node DebugMenuParent() => m_DebugParent;
    public Canvas GetOverlayCanvas() => m_OverlayCanvas;

    public void Fade3DIn() => m_Fade3D.FadeIn();
    public void Fade3DOut() => m_Fade3D.FadeOut();

    /// <summary>Covers the screen, always from the clear state.</summary>
    public void Fade2DIn()
    {
        m_Fade2D.StateFadeOut();
        m_Fade2D.FadeIn();
    }

    /// <summary>Uncovers the screen, always from the covered state.</summary>
    public void Fade2DOut()
    {
        m_Fade2D.StateFadeIn();
        m_Fade2D.FadeOut();
    }

    public void SetFade2DIn() => m_Fade2D.StateFadeIn();
    public void SetFade2DOut() => m_Fade2D.StateFadeOut();
    public bool IsFade2DIn() => m_Fade2D.IsFadeIn();
    public bool IsFade2DOut() => m_Fade2D.IsFadeOut();
    public bool IsFade() => m_Fade2D.IsFade();
    public void SetFade2DColor(float a_r, float a_g, float a_b) => m_Fade2D.SetColor(a_r, a_g, a_b);

    public void SetFade2DPerSeconds(float a_fadeout_per_sec, float a_fadein_per_sec)
    {
        m_Fade2D.SetFadeOutPerSec(a_fadeout_per_sec);
        m_Fade2D.SetFadeInPerSec(a_fadein_per_sec);
    }

    public void ResetFade2DPerSeconds() => SetFade2DPerSeconds(DEFAULT_PER_SEC, DEFAULT_PER_SEC);
    public void SetActiveInputEffect(bool isActive) => m_InputEffect.Active = isActive;
    public void SetActiveTouchMask(bool isActive) => m_TouchMask.Active = isActive;

    /// <summary>Shows or hides the bars beside the safe area; a scene with a frame of its own has none.</summary>
    public void SetActionIphoneXBackground(bool isActive, bool isStateFade, bool isFrameMode)
    {
        if (isFrameMode)
            return;
        m_IphoneXBackgrounds[LEFT].Node.Parent!.Active = true;
        foreach (var bar in m_IphoneXBackgrounds)
            switch (isActive, isStateFade)
            {
                case (true, true): bar.StateFadeIn(); break;
                case (true, false): bar.FadeIn(); break;
                case (false, true): bar.StateFadeOut(); break;
                case (false, false): bar.FadeOut(); break;
            }
    }

    public void SetIphoneXFullScreen(Node rect) => (rect.OffsetMin, rect.OffsetMax) = (IPHONEX_OFFSET_MIN, IPHONEX_OFFSET_MAX);

    /// <summary>A band along the foot of a screen reaches past the safe area of a long display.</summary>
    public static void SetIphoneXBand(Node band)
    {
        if (!SVO.IsIphoneX())
            return;
        band.OffsetMax = band.OffsetMax with { X = IPHONEX_OFFSET_MAX.X };
        band.OffsetMin = band.OffsetMin with { X = IPHONEX_OFFSET_MIN.X };
        band.SetLocalPositionY(band.LocalPosition.Y + IPHONEX_OFFSET_MIN.Y);
        band.SetSizeDeltaHeight(band.SizeDelta.Y - IPHONEX_OFFSET_MIN.Y);
    }

    public void SetIPhoneXBackgroundSize(Node rect) => (rect.OffsetMax, rect.OffsetMin) = (IPHONEX_BG_MAX_OFFSET, IPHONEX_BG_MIN_OFFSET);
    public void SetIphoneXMessageWidth(Node rect) => rect.SizeDelta = rect.SizeDelta with { X = IPHONEX_MESSAGE_WIDTH };

    /// <summary>Mirrored figures stay mirrored.</summary>
    public void SetIphoneXSpineEffectScale(Node transform) =>
        transform.LocalScale = IPHONEX_SPINE_SCALE with { X = transform.LocalScale.X < 0f ? -IPHONEX_SPINE_SCALE.X : IPHONEX_SPINE_SCALE.X };

    void PlaceBars(Vector2 size, bool isLong)
    {
        var safe = SetCanvasBounds.SafeAreaAnchor;
        var (left, right, bottom) = isLong ? (safe.X * size.X + OVERLAP, (1f - safe.XMax) * size.X + OVERLAP, safe.Y * size.Y + OVERLAP) : default;
        PlaceAtSide(m_IphoneXBackgrounds[LEFT].Node, left, left * 0.5f);
        PlaceAtSide(m_IphoneXBackgrounds[RIGHT].Node, right, right * -0.5f);
        var lower = m_IphoneXBackgrounds[BOTTOM].Node;
        lower.SizeDelta = lower.SizeDelta with { Y = bottom };
        lower.AnchoredPosition = lower.AnchoredPosition with { Y = bottom * 0.5f };
        if (isLong && m_TipsLoadingCharacterRectTransform != null)
            m_TipsLoadingCharacterRectTransform.OffsetMin = m_TipsLoadingCharacterRectTransform.OffsetMin with { Y = IPHONEX_OFFSET_MIN.Y };
    }

    static void PlaceAtSide(Node bar, float width, float x)
    {
        bar.SizeDelta = bar.SizeDelta with { X = width };
        bar.AnchoredPosition = bar.AnchoredPosition with { X = x };
    }
}

/*
 * Puts the driver's texture into a RawImage and turns touches and long looks into callbacks. Init
 * must run before the rest, since it finds the animator, the canvas and the nodes and copies the
 * areas. Opening and closing is normally requested from m_Switch and served in Update; under
 * m_EmoteStepUpdate it goes straight to the animator with a change of colour. Pointer up picks the
 * gazed area, Update counts the time on it, and movement or a hit by a click drops it. The areas
 * are copies in table order, so InitDecisionRects has to run again whenever the viewed character
 * changes.
 */
namespace Tomoshibi;

/// <summary>
/// The person on the screen: shows what an <see cref="EmoteCtrl"/> draws, opens and closes, moves, grows and turns, and tells which part was touched.
/// Areas and the way the person looks belong to the viewed character.
/// </summary>
public sealed partial class EmoteRenderImageCtrl : Component, IPointerClick, IPointerUp
{
    public enum WindowDirection { Vertical_From_Orientation_Right, Vertical_From_Orientation_Left, Horizontal }
    public enum TOUCH_RECT { BODY, FACE, BREAST }

    /// <summary>
    /// Upper bound for pinching; the lower one is SCALE_MIN.
    /// </summary>
    public const float SCALE_MAX = 4f;
    public const float BURNISH_SCALE = 2.6f;
    public const float HORIZONTAL_SCALE_MIN = 1f;
    public const float VERTICAL_SCALE_MIN = 1f;
    /// <summary>
    /// A count of fixed steps for moves and turns, so a larger number is slower; SCALE_SPEED counts
    /// the same way.
    /// </summary>
    public const float ROTATE_ANIMATION_SPEED = 60f;
    public const float SCALE_SPEED = 12f;
    public const float RESET_SPEED = 40f;
    public const float WINDOW_SCALE_IN_CHARACTER_LARGE = 0.5f;
    public const float WINDOW_SCALE_IN_CHARACTER_SMALL = 0.6f;

    public static readonly Vector3 AT_CENTER_POSITION = new(0f, -555f, 0f);
    public static readonly Vector3 AT_LEFT_POSITION = new(-224f, -555f, 0f);
    public static readonly Vector3 AT_RIGHT_POSITION = new(224f, -555f, 0f);
    public static readonly Vector3 AT_RIGHT_EDGE_POSITION = new(424f, -555f, 0f);
    /// <summary>
    /// The opposite side is this vector negated. TweenPosition knows both by value and leaves out
    /// the eye offset for them.
    /// </summary>
    public static readonly Vector3 AT_CHARA_VIEW_VERTICAL_POSITION = new(260f, 0f, 0f);
    public static readonly Vector3 AT_CHARA_EQUIP_POSITION = new(-370f, -555f, 0f);
    public static readonly Vector3 AT_ACCESSORY_LIST_POSITION = new(-323f, -555f, 0f);
    public static readonly Vector3 AT_CHARA_REVISE_POSITION = new(-420f, -555f, 0f);
    public static readonly Vector3 AT_REQUEST_POSITION = new(-64f, -280f, 0f);
    public static readonly Vector3 AT_MYPAGE_POSITION = new(-29f, -346f, 0f);
    public static readonly Vector3 AT_MYPAGE_TUTORIAL_POSITION = new(-165f, -346f, 0f);
    public static readonly Vector3 AT_BURNISH_ZOOM_POSITION = new(0f, -720f, 0f);
    public static readonly Vector3 AT_SHOP_POSITION = new(-323f, -555f, 0f);
    public static readonly Vector3 AT_EXCHANGE_POSITION = new(-341.4f, -611.5f, 0f);
    public static readonly Vector3 AT_EXCHANGE_IPHONEX_POSITION = new(-450f, -611.5f, 0f);
    public static readonly Vector3 AT_ARCHIVE_POSITION = new(-390f, -555f, 0f);

    /// <summary>
    /// Cannot clash with a gazed area, since those are numbered from 1.
    /// </summary>
    const int NoRect = -1;
    /// <summary>
    /// Bounds in seconds of the random time that a look must last.
    /// </summary>
    const float GazeLeast = 3f, GazeMost = 5f;

    /// <summary>Shows the illustration; its lower left corner is the origin of all areas.</summary>
    [Wired] Node m_ImageRectTransform = null!;
    [Wired] public EmoteCtrl m_EmoteCtrl = null!;
    [Wired(Optional = true)] Canvas m_MainCanvas = null!;

    Animator m_Animator = null!;
    PanelSwitch? m_Switch;
    Node m_rectTransform = null!;
    Node m_MainCanvasRect = null!;
    Node m_ParentTransform = null!;
    /// <summary>
    /// The size that a pinch starts from. Tweens set it to their target at once, so it may differ
    /// from LocalScale meanwhile.
    /// </summary>
    float m_Scale = 1f;
    Action<int>? m_ClickCallback, m_GazeCallback;
    /// <summary>
    /// An index in m_ClickRects is also the index of the table row, so nothing may be sorted or
    /// left out; entry 0 is the whole figure.
    /// </summary>
    readonly List<Rect> m_ClickRects = [], m_GazeRects = [];
    /// <summary>Closed without movement, which leaves the illustration without colour.</summary>
    bool isCleared;
    int m_GazingRectId = NoRect;
    float m_GazingTime;
    float m_Const_Gazing_Time = GazeLeast;

    internal EmoteCtrl Driver => m_EmoteCtrl;
    /// <summary>The size that moves to a fixed place bring back.</summary>
    public Vector3 m_DefaultScale { get; set; }
    public List<Rect> ClickRects => m_ClickRects;
    public WindowDirection windowDirection { get; set; } = WindowDirection.Horizontal;

    public void Init()
    {
        m_Animator = Get<Animator>()!;
        m_Switch = new(m_Animator);
        m_rectTransform = Node;
        // The canvas may be left unwired; then the nearest one among the parents is used.
        if (m_MainCanvas == null)
            m_MainCanvas = GetInParents<Canvas>()!;
        m_rectTransform.LocalScale = OutGameConst.normalEmoteScale;
        m_MainCanvasRect = m_MainCanvas.Node;
        m_ParentTransform = m_rectTransform.Parent!;
        // Read back after normalEmoteScale is set, so moves to fixed places return to that size
        // until somebody sets another default.
        m_DefaultScale = m_rectTransform.LocalScale;
        m_Scale = m_DefaultScale.Y;
        InitDecisionRects();
        // With the setting off the image starts empty, and SetTexture can fill it later.
        m_ImageRectTransform.Get<RawImage>()!.Source = SVO.view_emote_by_render_rexture ? m_EmoteCtrl.Picture : null;
    }

    /// <summary>Takes the areas of the character that is viewed now.</summary>
    public void InitDecisionRects()
    {
        m_ClickRects.Clear();
        m_GazeRects.Clear();
        m_ClickRects.AddRange(SVO.on_view_chara.m_chara_touch_rect_mast_VOs.Select(static row => ToRect(row.area_rect)));
        m_GazeRects.AddRange(SVO.on_view_chara.m_chara_zoom_rect_mast_VOs.Select(static row => ToRect(row.area_rect)));

        // A row [10, 20, 30, 40] covers x 10 to 40 and y 20 to 60. A row with fewer than four
        // numbers becomes an empty area instead of being skipped, which keeps the indices equal to
        // those of the rows.
        static Rect ToRect(List<int> area) => area is [var x, var y, var width, var height, ..] ? new(x, y, width, height) : default;
    }

    public void SetTexture(Texture? texture)
    {
        // Null leaves the present picture in place, so this cannot be used to clear it.
        if (texture is not null && m_ImageRectTransform.Get<RawImage>() is { } image)
            image.Source = texture;
    }

    /// <summary>
    /// The callback receives the area_no of the table row, while the one for gazing receives the
    /// position in the list counted from 1.
    /// </summary>
    public void SetClickCallback(Action<int>? callback) => m_ClickCallback = callback;
    public void SetZoomUpCallback(Action<int>? callback) => m_GazeCallback = callback;
    public void ResetGazingRectId() => m_GazingRectId = NoRect;

    public void OpenRq()
    {
        if (!SVO.m_EmoteStepUpdate)
        {
            m_Switch?.OpenRq();
            return;
        }
        // Without this check the trigger would be set again for a person who is already open.
        if (IsOpen())
            return;
        // A close under m_EmoteStepUpdate left the driver transparent, so the colour must come
        // back or an invisible person would open.
        ShowColor();
        m_Animator.SetTrigger("ForceOpen");
    }

    public void CloseRq()
    {
        if (!SVO.m_EmoteStepUpdate)
        {
            m_Switch?.CloseRq();
            return;
        }
        if (IsClose())
            return;
        // The driver keeps this colour and sets it again in its own Update, so the person stays
        // invisible until ShowColor runs; isCleared lets Open know that this is needed.
        m_EmoteCtrl.SetColor(Color.White.WithAlpha(0f));
        isCleared = true;
        m_EmoteCtrl.StopTalkAnimation();
        m_Animator.SetTrigger("ForceClose");
    }

    /// <summary>
    /// False before Init, as is IsClose, because there is no switch yet.
    /// </summary>
    public bool IsOpen() => m_Switch is { IsOpen: true };
    public bool IsClose() => m_Switch is { IsClose: true };

    /// <summary>The player may have switched the movement on since the last closing.</summary>
    public void Open()
    {
        if (isCleared)
            ShowColor();
        Node.Active = true;
        m_Animator.SetTrigger("Open");
    }

    public void Close() => m_Animator.SetTrigger("Close");

    void ShowColor()
    {
        m_EmoteCtrl.SetColor(Color.White);
        isCleared = false;
    }

    protected override void Update()
    {
        // Open and Close are handed over as the answers to what OpenRq and CloseRq asked for, so a
        // request takes effect only while Update runs.
        m_Switch?.Serve(Open, Close);
        CountGaze();
    }

    protected override void OnDestroy()
    {
        if (m_EmoteCtrl != null)
            m_EmoteCtrl.UnloadPSB();
    }

    void CountGaze()
    {
        if (m_GazingRectId == NoRect)
        {
            m_GazingTime = 0f;
            // Drawn anew each frame while nothing is gazed at; the last draw holds once an area is
            // picked.
            m_Const_Gazing_Time = Dice.Range(GazeLeast, GazeMost);
            return;
        }
        if (m_GazingTime >= m_Const_Gazing_Time && m_GazeCallback is not null)
        {
            var gazed = m_GazingRectId;
            // Dropped before the call, so that one look is reported once and an area chosen inside
            // the callback is not wiped afterwards.
            ResetGazingRectId();
            m_GazeCallback(gazed);
        }
        m_GazingTime += Clock.Delta;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        // The point is in the picture's own coordinates, the same as the areas, so movement, size
        // and turn of the person need no further care here.
        if (m_MainCanvas.ToLocal(m_ImageRectTransform, pointer.Position) is not { } point || m_ClickCallback is null)
            return;
        // The first area is the whole figure, so the parts go before it.
        var touched = m_ClickRects.FindIndex(Math.Min(1, m_ClickRects.Count), rect => rect.Contains(point));
        // Reached when no part was hit. Where parts overlap, the first in table order wins; with
        // no areas at all the search starts at the end of the list and finds nothing.
        if (touched < 0 && m_ClickRects is [var whole, ..] && whole.Contains(point))
            touched = 0;
        if (touched < 0)
            return;
        // Reads the row from the character viewed now, so the areas must have been copied from
        // that same character.
        m_ClickCallback((int)SVO.on_view_chara.m_chara_touch_rect_mast_VOs[touched].area_no);
        ResetGazingRectId();
    }

    /// <summary>
    /// By the time the finger is lifted a drag or pinch has done its work, so the areas are
    /// measured where the person came to rest.
    /// </summary>
    public void OnPointerUp(PointerEvent pointer) => IsOnViewZoomUpPoint();

    /// <summary>An area is looked at when it is larger than the screen on all sides, its middle still there.</summary>
    void IsOnViewZoomUpPoint()
    {
        var seen = VisibleArea;
        // Cleared first, so a release over nothing ends the look. If the same area is picked again
        // before the next Update, its time goes on counting.
        m_GazingRectId = NoRect;
        for (var i = 0; i < m_GazeRects.Count && m_GazingRectId == NoRect; i++)
        {
            var rect = m_GazeRects[i];
            // With a screen from 0 to 100 both ways, an area from -20 to 120 is picked: its
            // corners are outside and its middle, 50, inside. One from 20 to 80 shows its corners
            // and is not.
            if (!Sees(rect.Min) && !Sees(rect.Max) && !Sees(new(rect.X, rect.YMax)) && !Sees(new(rect.XMax, rect.Y)) && Sees(rect.Center))
                m_GazingRectId = i + 1;
        }

        bool Sees(Vector2 point) => seen.Contains(ToWorld(point));
    }

    Rect VisibleArea
    {
        get
        {
            // World rectangle of the canvas. Its own rect counts from its pivot: at place 500 and
            // scale 0.5, an x of -500 and a width of 1000 give 250 to 750. The X scale serves both
            // axes, so the canvas must be scaled evenly.
            var (rect, scale) = (m_MainCanvasRect.Rect, m_MainCanvasRect.WorldScale.X);
            var place = m_MainCanvasRect.Position;
            return new(place.X + rect.X * scale, place.Y + rect.Y * scale, rect.Width * scale, rect.Height * scale);
        }
    }

    /// <summary>
    /// Goes through the node's transform, so the present place, size and turn of the person are
    /// included; only the depth is dropped.
    /// </summary>
    Vector2 ToWorld(Vector2 pointOfImage) => m_ImageRectTransform.TransformPoint(new(pointOfImage, 0f)) is var world ? new(world.X, world.Y) : default;
}

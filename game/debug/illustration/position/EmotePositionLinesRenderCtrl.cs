/*
 * Sizes and centres two guide lines, once at the start and again when the window has kept its size
 * for m_InvokeTime. Update polls the size each frame, and every change pushes the deadline in due
 * back, so a long resize ends in one redraw.
 */
namespace Tomoshibi;

/// <summary>Two lines through the middle of the canvas, which follow the window's size a moment later.</summary>
public sealed class EmotePositionLinesRenderCtrl : Component
{
    const float Width = 2f;

    /// <summary>The upright one and the level one.</summary>
    [Wired] Image[] m_Lines = [];
    [Wired] Node m_MainCanvasPrefab = null!, m_RectTransform = null!;
    [Wired(Optional = true)] float m_InvokeTime = 0.1f;
    Vector2 m_ScreenSize;
    /// <summary>
    /// Null while no redraw is pending. A comparison with null is false, which is why Update tests
    /// for it separately.
    /// </summary>
    float? due;

    protected override void Start()
    {
        m_ScreenSize = Window.Size;
        UpdateGrid();
    }

    protected override void Update()
    {
        if (IsAspectChanged())
            due = Clock.UnscaledTime + m_InvokeTime;
        if (Clock.UnscaledTime < due || due is null)
            return;
        due = null;
        UpdateGrid();
    }

    /// <summary>
    /// Stores the new size while comparing, so a second call in the same frame returns false.
    /// </summary>
    public bool IsAspectChanged()
    {
        var before = m_ScreenSize;
        m_ScreenSize = Window.Size;
        return m_ScreenSize != before;
    }

    public void UpdateGrid()
    {
        // A canvas of 1000 by 600 gives lines of 2 by 600 and 1000 by 2, both placed at (500,
        // 300).
        var size = m_MainCanvasPrefab.Size;
        m_RectTransform.SetSize(size.X, size.Y);
        m_Lines[0].Node.SetSize(Width, size.Y);
        m_Lines[1].Node.SetSize(size.X, Width);
        foreach (var line in m_Lines)
            line.Node.LocalPosition = new(size / 2f, 0f);
    }
}

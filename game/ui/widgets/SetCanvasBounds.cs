/*
 * Anchors the wired panels inside the free part of the screen. Awake does so only where
 * SVO.IsIphoneX holds, and ApplySafeArea then takes SafeAreaAnchor; on other screens it turns the
 * given area into shares of the window.
 */
namespace Tomoshibi;

/// <summary>Keeps panels away from what covers the edges of long screens.</summary>
public sealed class SetCanvasBounds : Component
{
    /// <summary>Canvas units that are left free at each side at most.</summary>
    const float WidestMargin = 90f;
    const float Margin = 0.055f;

    [Wired] Node[] panel = [];
    Rect lastSafeArea;

    /// <summary>The free part of the screen, from 0 to 1.</summary>
    public static Rect SafeAreaAnchor => SafeAreaAnchorOf(SVO.GetScreenAspect(), SVO.SafeArea, Window.Size);

    public static Rect SafeAreaAnchorOf(SVO.ScreenAspect aspect, Rect safeArea, Vector2 screen)
    {
        // Only the 4:3 case uses the given safe area; the others leave 0.055 free at the left, the
        // right and the bottom, and nothing at the top.
        var (min, max) = aspect == SVO.ScreenAspect.Ratio4To3 ? (safeArea.Min / screen, safeArea.Max / screen) : (new(Margin), new(1f - Margin, 1f));
        // The divisor is the canvas width. If the default height is 1080, a 2:1 screen is 2160
        // wide, 90 units are about 0.042, and a margin of 0.055 shrinks to that.
        var widest = WidestMargin / (screen.X / screen.Y * OutGameConst.DEFAULT_SCREEN_SIZE.Height);
        min.X = Math.Min(min.X, widest);
        max.X = Math.Max(max.X, 1f - widest);
        return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    protected override void Awake()
    {
        if (!SVO.IsIphoneX())
            return;
        var area = GetSafeArea();
        if (area != lastSafeArea)
            ApplySafeArea(area);
    }

    public Rect GetSafeArea() => new(0f, 0f, Window.Width, Window.Height);

    public void ApplySafeArea(Rect area)
    {
        var anchor = SafeAreaAnchor;
        if (!SVO.IsIphoneX())
        {
            lastSafeArea = area;
            anchor = new(area.X / Window.Width, area.Y / Window.Height, area.Width / Window.Width, area.Height / Window.Height);
        }
        foreach (var part in panel)
            (part.AnchorMin, part.AnchorMax) = (anchor.Min, anchor.Max);
    }
}

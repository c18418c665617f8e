/*
 * Sizes a node to the canvas it hangs below and moves it to the canvas's place. Awake or Start
 * calls SetSize if the wired mode names that moment; with NON only a call from elsewhere does. The
 * static methods work on any node without the component. Both look up the canvas first and leave
 * the target as it is when none with a size is found.
 */
namespace Tomoshibi;

/// <summary>Stretches an object over the whole canvas, wherever it hangs below it.</summary>
public sealed class ResetCanvasBounds : Component
{
    public enum SET_MODE { NON, SET_AWAKE, SET_AWAKE_IPHONE_X_MODE_ONLY, SET_START, SET_START_IPHONE_X_MODE_ONLY }

    [Wired(Optional = true)] public SET_MODE m_SetMode;
    /// <summary>Canvas units added to width and height.</summary>
    [Wired(Optional = true)] int m_OuterSize;

    public bool IsSetOnIphoneXModeOnly => m_SetMode is SET_MODE.SET_AWAKE_IPHONE_X_MODE_ONLY or SET_MODE.SET_START_IPHONE_X_MODE_ONLY;
    public bool IsSetOnAwake => m_SetMode is SET_MODE.SET_AWAKE or SET_MODE.SET_AWAKE_IPHONE_X_MODE_ONLY;
    public bool IsSetOnStart => m_SetMode is SET_MODE.SET_START or SET_MODE.SET_START_IPHONE_X_MODE_ONLY;

    protected override void Awake()
    {
        if (IsSetOnAwake)
            SetSize();
    }

    protected override void Start()
    {
        if (IsSetOnStart)
            SetSize();
    }

    public void SetSize()
    {
        if (!IsSetOnIphoneXModeOnly || SVO.IsIphoneX())
            ResetRectTransformToScreenSize(Node, m_OuterSize);
    }

    public static void ResetRectTransformToScreenSize(Node target, int outerSize)
    {
        var canvas = GetRootCanvasRectTransform(target);
        if (canvas == null)
            return;
        // Only with both anchors on one point is SizeDelta the size itself; a canvas of 1920 by
        // 1080 and an outerSize of 10 then give 1930 by 1090.
        target.AnchorMin = target.AnchorMax = target.Pivot = new(0.5f);
        target.SizeDelta = canvas.Size + new Vector2(outerSize);
        target.Position = canvas.Position;
    }

    /// <summary>Over the canvas's height alone; what is added grows upwards.</summary>
    public static void ResetRectTransformToScreenHeight(Node target, int topOffset)
    {
        var canvas = GetRootCanvasRectTransform(target);
        if (canvas == null)
            return;
        target.AnchorMin = target.AnchorMin with { Y = 0.5f };
        target.AnchorMax = target.AnchorMax with { Y = 0.5f };
        target.Pivot = target.Pivot with { Y = 0.5f };
        target.SetSize(height: canvas.Size.Y + topOffset);
        target.Position = target.Position with { Y = canvas.Position.Y };
        // Half of what was added lifts the centre: with a topOffset of 40 the node is 40 taller
        // and stands 20 higher, so its lower edge stays on the canvas's.
        target.AnchoredPosition += new Vector2(0f, topOffset / 2);
    }

    /// <summary>Null without a canvas above, or with one that has no size.</summary>
    public static Node? GetRootCanvasRectTransform(Node target)
    {
        if (target.GetInParents<Canvas>() is not { } canvas)
            return null;
        var root = canvas.Root.Node;
        return root.Size.X > 0f && root.Size.Y > 0f ? root : null;
    }
}

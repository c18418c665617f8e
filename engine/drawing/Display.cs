namespace Tomoshibi.Engine;

/// <summary>Draws everything: cameras by depth, then canvases.</summary>
public static class Display
{
    /// <summary>Draws one picture and shows it. Without an open window it does nothing.</summary>
    public static void Draw() { }

    /// <summary>The last picture as PNG bytes.</summary>
    public static byte[] Capture() => [];

    /// <summary>The picture as a texture, from the lower left.</summary>
    public static Texture CaptureTexture() => new(1, 1);

    internal static void TreeChanged() { }
}

using System.Numerics;
using System.Runtime.InteropServices;

namespace Tomoshibi.Engine;

/// <summary>What is drawn into one target with one view.</summary>
sealed class DrawPass
{
    internal readonly List<DrawCall> Calls = [];
    internal RenderTexture? Target;
    internal ClipArea Viewport;
    internal Matrix4x4 ViewProjection;
    internal Color? Clear;
    internal bool ClearsDepth;
    /// <summary>The rest of its texture is clear already.</summary>
    internal ClipArea Wiped = ClipArea.None;
    internal bool UsesDepth;
    internal bool UsesMasks;
    /// <summary>Its texture holds the same picture already.</summary>
    internal bool IsDone;

    /// <summary>Steps of painting: wiping, then each call.</summary>
    internal int Steps => Calls.Count + 1;

    /// <summary>Where a world point is seen, in pixels of the viewport from its lower left.</summary>
    internal Vector2 ToPixels(Vector3 world)
    {
        var clip = Vector4.Transform(new Vector4(world, 1f), ViewProjection);
        var size = new Vector2(Viewport.Width, Viewport.Height);
        return (new Vector2(clip.X, clip.Y) / Math.Max(clip.W, 1e-6f) + Vector2.One) / 2f * size;
    }
}

/// <summary>Triangles with one state of the device.</summary>
struct DrawCall
{
    internal Shader Shader;
    internal Material? Values;
    internal Texture Texture;
    internal Blend Blend;
    internal ClipArea Clip;
    internal int MaskDepth;
    internal MaskStep MaskStep;
    internal MaskPicture? Mask;
    internal bool WritesDepth;
    internal int First;
    internal int Count;
    internal int FirstCorner;
    internal int CornerCount;
    /// <summary>Versions of what it was painted with.</summary>
    internal int TextureVersion;
    internal int ValuesVersion;
}

/// <summary>A rectangle of whole pixels, from the lower left of its surroundings.</summary>
readonly record struct ClipArea(int X, int Y, int Width, int Height)
{
    internal static readonly ClipArea None = new(0, 0, int.MaxValue, int.MaxValue);

    internal bool IsEmpty => Width <= 0 || Height <= 0;

    internal ClipArea Inside(in ClipArea other)
    {
        if (this == None)
            return other;
        if (other == None)
            return this;
        var x = Math.Max(X, other.X);
        var y = Math.Max(Y, other.Y);
        return new(x, y, Math.Max(0, Math.Min(X + Width, other.X + other.Width) - x), Math.Max(0, Math.Min(Y + Height, other.Y + other.Height) - y));
    }
}

/// <summary>What a draw call does with the mask: nothing but obey it, or make it one step deeper or flatter.</summary>
enum MaskStep { None, Deeper, Flatter }

[StructLayout(LayoutKind.Sequential)]
struct BatchCorner
{
    internal Vector3 Place;
    internal uint Color;
    internal Vector2 Uv;
    internal Vector2 Uv2;
}

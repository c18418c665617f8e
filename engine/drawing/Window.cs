using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>The game's window: shape, display and what the system says about it.</summary>
public static class Window
{
    public const float CanvasWidth = 1334f;
    public const float CanvasHeight = 750f;

    public static bool IsOpen { get; private set; }
    /// <summary>The picture's size in pixels; never as wide as 2:1, the canvas is kept whole inside.</summary>
    public static Vector2 Size { get; private set; } = new(CanvasWidth, CanvasHeight);
    public static int Width => (int)Size.X;
    public static int Height => (int)Size.Y;
    /// <summary>The part of the picture that nothing covers; on a desktop all of it.</summary>
    public static Rect SafeArea => new(0, 0, Size.X, Size.Y);
    /// <summary>The player closed the window.</summary>
    public static bool IsClosing { get; private set; }

    /// <summary>Opens the window, or draws off-screen where nobody looks.</summary>
    public static void Open(string title, int width, int height, bool offscreen = false) { }
    public static void Close() { }

    /// <summary>Takes the system's events of this frame and hands them to input, text fields and pause.</summary>
    internal static void Pump() { }
}

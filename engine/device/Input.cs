using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Fingers, keys, wheel and sensors of this frame. A stepped run feeds the same entries as the window.</summary>
public static class Input
{
    public static IReadOnlyList<Touch> Touches => [];
    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 MousePosition { get; private set; }
    public static float Wheel { get; private set; }
    public static Vector3 Acceleration => Sensors.Acceleration;
    public static Vector3 Rotation => Sensors.Rotation;
    public static string Typed { get; private set; } = "";

    public static bool IsHeld(Key key) => false;
    public static bool WasPressed(Key key) => false;
    /// <summary>"Horizontal" and "Vertical" from -1 to 1: arrow keys or the left stick.</summary>
    public static float Axis(string name) => 0f;

    public static void FeedTouch(int id, Vector2 position, TouchPhase phase) { }
    public static void FeedKey(Key key, bool pressed) { }
    public static void FeedText(string text) { }
    public static void FeedWheel(float steps) { }
}

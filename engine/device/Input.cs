using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Fingers, keys, wheel and sensors of this frame. A stepped run feeds the same entries as the window.</summary>
public static class Input
{
    static readonly int keyCount = Enum.GetValues<Key>().Length;
    static readonly List<Touch> touches = [];
    static readonly List<Touch> fed = [];
    static readonly List<int> seen = [];
    static readonly bool[] held = new bool[keyCount];
    static readonly bool[] pressed = new bool[keyCount];
    static readonly bool[] repeated = new bool[keyCount];
    static readonly List<(Key Key, bool Pressed)> fedKeys = [];
    static Vector2 stick;
    static string fedText = "";
    static float fedWheel;

    public static IReadOnlyList<Touch> Touches => touches;
    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 MousePosition { get; private set; }
    public static float Wheel { get; private set; }
    public static Vector3 Acceleration => Sensors.Acceleration;
    public static Vector3 Rotation => Sensors.Rotation;
    public static bool HasGyroscope => Sensors.HasGyroscope;
    /// <summary>What was written in this frame.</summary>
    public static string Typed { get; private set; } = "";
    /// <summary>What an input method holds that is not settled yet.</summary>
    public static string Composition { get; private set; } = "";

    public static bool IsHeld(Key key) => held[(int)key];
    public static bool WasPressed(Key key) => pressed[(int)key];
    public static bool WasAnyPressed => Array.IndexOf(pressed, true) >= 0;
    /// <summary>The press had its effect: nobody else hears of it.</summary>
    public static void Use(Key key) => pressed[(int)key] = false;
    /// <summary>Pressed, or repeated because it is held long; for writing.</summary>
    public static bool WasRepeated(Key key) => repeated[(int)key];

    /// <summary>"Horizontal" and "Vertical" from -1 to 1: arrow keys or the left stick.</summary>
    public static float Axis(string name)
    {
        var (low, high, tilt) = name switch
        {
            "Horizontal" => (Key.Left, Key.Right, stick.X),
            "Vertical" => (Key.Down, Key.Up, stick.Y),
            _ => throw new ArgumentException($"no axis {name}"),
        };
        var keys = (IsHeld(high) ? 1f : 0f) - (IsHeld(low) ? 1f : 0f);
        return keys != 0f ? keys : MathF.Abs(tilt) < 0.2f ? 0f : tilt;
    }

    /// <summary>Text is written into the part of the picture given in pixels: an input method opens beside it.</summary>
    public static void BeginText(Rect area) => Window.StartText(area);
    public static void EndText()
    {
        Composition = "";
        Window.StopText();
    }

    public static void FeedTouch(int id, Vector2 position, TouchPhase phase) => fed.Add(new(id, position, default, phase));
    public static void FeedKey(Key key, bool pressed) => fedKeys.Add((key, pressed));
    public static void FeedText(string text)
    {
        fedText += text;
        Composition = "";
    }
    public static void FeedComposition(string text) => Composition = text;
    public static void FeedWheel(float steps) => fedWheel += steps;
    internal static void FeedMouse(Vector2 position) => MousePosition = position;
    public static void FeedStick(bool vertical, float tilt) => stick = vertical ? stick with { Y = tilt } : stick with { X = tilt };

    /// <summary>The window is no longer looked at: nothing is held any more.</summary>
    internal static void ReleaseAll()
    {
        foreach (var touch in touches)
            if (touch.Phase is not (TouchPhase.Ended or TouchPhase.Canceled))
                FeedTouch(touch.Id, touch.Position, TouchPhase.Canceled);
        for (var key = 0; key < keyCount; key++)
            if (held[key])
                FeedKey((Key)key, false);
        stick = default;
    }

    /// <summary>Nothing is touched, held or written.</summary>
    internal static void Clear()
    {
        touches.Clear();
        fed.Clear();
        fedKeys.Clear();
        Array.Clear(held);
        Typed = fedText = Composition = "";
        fedWheel = 0f;
        stick = default;
    }

    /// <summary>Makes what was fed the state of the new frame. A finger or key that came and went at once still counts for a whole frame.</summary>
    internal static void NextFrame()
    {
        NextTouches();
        NextKeys();
        Typed = fedText;
        fedText = "";
        Wheel = fedWheel;
        fedWheel = 0f;
    }

    static void NextTouches()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Canceled)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Delta = default, Phase = TouchPhase.Stationary };
        }

        seen.Clear();
        for (var i = 0; i < fed.Count; i++)
        {
            var next = fed[i];
            var index = IndexOf(next.Id);
            var ends = next.Phase is TouchPhase.Ended or TouchPhase.Canceled;
            var began = index >= 0 && touches[index].Phase == TouchPhase.Began;
            if (seen.Contains(next.Id) || (ends && began) || (next.Phase == TouchPhase.Began && index >= 0))
            {
                // The mouse and the first finger have one number; who comes while the other is down takes its place.
                if (!ends && !seen.Contains(next.Id) && touches[index].Phase != TouchPhase.Ended)
                    touches[index] = touches[index] with { Phase = TouchPhase.Canceled };
                seen.Add(next.Id);
                continue;
            }
            fed.RemoveAt(i--);
            if (next.Phase == TouchPhase.Began)
                touches.Add(next);
            else if (index >= 0)
                touches[index] = next with
                {
                    Delta = touches[index].Delta + next.Position - touches[index].Position,
                    Phase = began ? TouchPhase.Began : next.Phase,
                };
            if (next.Id == 0)
                MousePosition = next.Position;
        }
    }

    static int IndexOf(int id)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id)
                return i;
        return -1;
    }

    static void NextKeys()
    {
        Array.Clear(pressed);
        Array.Clear(repeated);
        var anyPressed = false;
        for (var i = 0; i < fedKeys.Count; i++)
        {
            var (key, down) = fedKeys[i];
            var index = (int)key;
            // Releases wait until the press before them was seen: Control is still held when its letter counts.
            if (!down && anyPressed)
                continue;
            fedKeys.RemoveAt(i--);
            repeated[index] |= down;
            pressed[index] |= down && !held[index];
            anyPressed |= pressed[index];
            held[index] = down;
        }
    }
}

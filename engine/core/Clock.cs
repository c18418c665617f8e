namespace Tomoshibi.Engine;

/// <summary>Every time and date of the program. A frame's values stand still while it runs.</summary>
public static class Clock
{
    /// <summary>Length of a fixed step in game seconds.</summary>
    public const float FixedDelta = 0.02f;

    static readonly System.Diagnostics.Stopwatch watch = System.Diagnostics.Stopwatch.StartNew();
    static double offset;
    static TimeProvider provider = TimeProvider.System;

    /// <summary>Speed of game time; 0 stands still.</summary>
    public static float TimeScale { get; set; } = 1f;
    /// <summary>Frames a second that are aimed at; -1 is as many as do any good.</summary>
    public static int TargetRate { get; set; } = 30;
    /// <summary>Waits for that many refreshes of the display before a picture is shown; 0 waits for none.</summary>
    public static int VSync { get; set; }
    /// <summary>Longest game time that one frame may take.</summary>
    public static float MaximumDelta { get; set; } = 1f / 3f;

    public static float Delta { get; private set; }
    public static float SmoothDelta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    /// <summary>Game time since the start.</summary>
    public static float Time => (float)time;
    public static float UnscaledTime { get; private set; }
    /// <summary>Game time without the rounding that grows over a long run.</summary>
    internal static double ExactTime => time;
    /// <summary>Seconds since the program started, whatever the game does; the only one that runs on within a frame.</summary>
    public static double RealTime => watch.Elapsed.TotalSeconds + offset;
    public static int FrameCount { get; private set; }

    static double time;
    static float smoothed;

    /// <summary>The device's clock and zone.</summary>
    public static DateTimeOffset Now => provider.GetLocalNow();
    public static DateTimeOffset UtcNow => provider.GetUtcNow();
    public static TimeZoneInfo Zone => provider.LocalTimeZone;

    /// <summary>Lets a test set the device's clock and zone.</summary>
    public static void Use(TimeProvider source) => provider = source;

    /// <summary>Lets a stepped run count its frames as real time too.</summary>
    public static void Skip(double seconds) => offset += seconds;

    /// <summary>Begins a frame that took that many real seconds.</summary>
    internal static void Advance(float elapsed)
    {
        FrameCount++;
        UnscaledDelta = elapsed;
        var counted = Math.Min(elapsed, MaximumDelta);
        Delta = counted * TimeScale;
        smoothed = FrameCount == 1 ? counted : smoothed + (counted - smoothed) * 0.2f;
        SmoothDelta = smoothed * TimeScale;
        time += Delta;
        UnscaledTime += elapsed;
    }
}

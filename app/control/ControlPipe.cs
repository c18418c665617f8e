/*
 * Reads one command line at a time and answers it before it takes the next, so commands run in
 * order on the thread that calls Run. Answer parses a line, Carry picks the work by the command's
 * name, and whatever is thrown on the way becomes an "error" answer while the loop goes on.
 * Commands that wait or touch go through Step, which runs one undrawn frame and moves both clocks
 * with it; the two measurements run frames of their own. Failures raised inside frames gather in a
 * list that the next answer of either kind empties.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using SDL;
using Tomoshibi.Engine;

namespace Tomoshibi.App.Control;

/// <summary>
/// Lets another program steer the game: one JSON array a line, the command's name first; one JSON object a line back,
/// with "ok" or "error". Frames pass only when asked for, each a thirtieth of a second long.
/// </summary>
sealed class ControlPipe(Stream input, Stream output, SetTime time, Action openWindow)
{
    const float FrameLength = 1f / 30f;
    /// <summary>Real time; only work that hangs reaches it, on the slowest machine too.</summary>
    static readonly TimeSpan jobLimit = TimeSpan.FromSeconds(100);
    /// <summary>How long a finger waits for what it is to touch.</summary>
    const int PatientFrames = 150;

    /// <summary>
    /// Measure over zero frames divides 0 by 0, and JSON refuses NaN unless named literals are
    /// allowed. Answers are serialized outside the catch in Answer, so a refusal there would end
    /// the loop.
    /// </summary>
    static readonly JsonSerializerOptions form = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    readonly List<string> failures = [];
    /// <summary>
    /// Last point of each finger by its id, kept so that "release" can lift it where it was;
    /// entries stay after the release.
    /// </summary>
    readonly Dictionary<int, Vector2> fingers = [];
    PlayingHand? hand;

    public void Run()
    {
        Device.ReachesOut = false;
        Frame.Failed += (where, exception) => failures.Add($"{where}: {exception.GetType().Name}: {exception.Message}");
        using var reader = new StreamReader(input, new UTF8Encoding(false));
        // Flushes each line, since the other side waits for the answer before it goes on; no byte
        // order mark precedes the first one.
        using var writer = new StreamWriter(output, new UTF8Encoding(false)) { AutoFlush = true };
        // An empty line ends the loop just as the end of the stream does.
        while (reader.ReadLine() is { } line && line.Length > 0)
            writer.WriteLine(JsonSerializer.Serialize(Answer(line), form));
    }

    Dictionary<string, object?> Answer(string line)
    {
        try
        {
            // ["until","shown","Start",90] gives the command "until" and three arguments, counted
            // from 0 without the name.
            var words = JsonSerializer.Deserialize<JsonElement[]>(line)!;
            // Entries are evaluated in order: the command runs first, so failures from its own
            // frames are already in the list when it is taken.
            return new() { ["ok"] = Carry(words[0].GetString()!, words[1..]), ["failures"] = TakeFailures() };
        }
        catch (Exception exception)
        {
            return new() { ["error"] = exception.Message, ["failures"] = TakeFailures() };
        }
    }

    string[] TakeFailures()
    {
        // Copied before clearing, as the answer is serialized only later.
        var taken = failures.ToArray();
        failures.Clear();
        return taken;
    }

    object? Carry(string command, JsonElement[] arguments)
    {
        string Text(int index) => arguments[index].GetString()!;
        float Number(int index) => arguments[index].GetSingle();
        // Only whole numbers may be left out and then count as 0, so ["press","Start"] uses finger
        // 0. A missing text or number throws.
        int Whole(int index) => arguments.Length > index ? arguments[index].GetInt32() : 0;
        switch (command)
        {
            case "step":
                for (var i = arguments[0].GetInt32(); i > 0; i--)
                    Step();
                return null;
            case "until": return Until(Text(0), Text(1), arguments[2].GetInt32());
            case "enter":
                Arrivals.Go(SQManager.m_SQ_List.First(entry => entry.Value == Text(0)).Key, arguments[1].Deserialize<Dictionary<string, string>>()!);
                return null;
            // Runs no frame itself; follow it with "step" or "until" to let time pass.
            case "go": Go(SQManager.m_SQ_List.First(entry => entry.Value == Text(0)).Key, onTop: arguments[1].GetBoolean()); return null;
            case "scene": return Scenes.Active.Name;
            case "scenes": return Scenes.Loaded.Select(scene => scene.Name).ToArray();
            case "find": return Finder.Describe(Finder.Find(Text(0)));
            case "texts": return Finder.Texts(arguments.Length > 0 ? Text(0) : null);
            case "read": return Values.Read(Text(0), arguments.Length > 1 ? Text(1) : null);
            case "press": return Finger(Reach(Text(0)), TouchPhase.Began, Whole(1));
            // A finger that never touched is lifted at (0, 0).
            case "release": return Finger(fingers.GetValueOrDefault(Whole(0)), TouchPhase.Ended, Whole(0));
            case "touch": return Finger(new Vector2(Number(1), Number(2)), Enum.Parse<TouchPhase>(Text(0)), Whole(3));
            case "key": Input.FeedKey(Enum.Parse<Key>(Text(0)), arguments[1].GetBoolean()); return null;
            case "pad": Window.FeedPad(Enum.Parse<SDL_GamepadButton>("SDL_GAMEPAD_BUTTON_" + Text(0)), arguments[1].GetBoolean()); return null;
            case "hand": hand = arguments[0].GetBoolean() ? new() : null; return null;
            case "tilt":
                Input.FeedStick(vertical: false, Number(0));
                Input.FeedStick(vertical: true, Number(1));
                return null;
            case "type": Input.FeedText(Text(0)); return null;
            case "dice": Dice.Seed(arguments[0].GetInt32()); return null;
            case "address": return Device.LastAddress;
            case "clipboard": return Device.Clipboard;
            case "pause": Frame.Pause(arguments[0].GetBoolean(), arguments[1].GetBoolean()); return null;
            case "time": time.Set(DateTimeOffset.Parse(Text(0), CultureInfo.InvariantCulture)); return null;
            case "picture":
                if (!Window.IsOpen)
                    openWindow();
                // Step runs its frames undrawn, so the present state has to be drawn before it can
                // be captured.
                Display.Draw();
                File.WriteAllBytes(Text(0), Display.Capture());
                return null;
            case "measure": return Measure(arguments[0].GetInt32(), isDrawn: arguments[1].GetBoolean());
            case "memory": return MeasureMemory();
            case "sounds":
                // All since the last question; the first one begins to listen.
                var heard = SoundEngine.Journal;
                // A fresh list instead of a cleared one, so what was heard stays whole for the
                // answer.
                SoundEngine.Journal = [];
                return heard;
            default: throw new ArgumentException($"no command {command}");
        }
    }

    /// <summary>Milliseconds that a frame takes, on average.</summary>
    double Measure(int frames, bool isDrawn)
    {
        if (isDrawn && !Window.IsOpen)
            openWindow();
        var watch = new Stopwatch();
        for (var i = 0; i < frames; i++)
        {
            // Waiting for jobs and moving the clocks stay outside the watch, which adds up the
            // frames alone: 60 frames in 300 ms give 5.
            AwaitJobs();
            time.Skip(TimeSpan.FromSeconds(FrameLength));
            Clock.Skip(FrameLength);
            watch.Start();
            Frame.Run(FrameLength, isDrawn);
            // Only a look at the last picture waits until all are done.
            if (isDrawn && i == frames - 1)
                Display.Capture();
            watch.Stop();
        }
        return watch.Elapsed.TotalMilliseconds / frames;
    }

    /// <summary>Megabytes that the program holds once everything unused is gone: collected ones, and all.</summary>
    static double[] MeasureMemory()
    {
        for (var i = 0; i < 2; i++)
        {
            Resources.FreeUnused();
            Frame.Run(FrameLength, draw: false);
        }
        using var process = Process.GetCurrentProcess();
        // Elements are evaluated left to right, so the forced collection is over before the
        // working set is read.
        return [GC.GetTotalMemory(forceFullCollection: true) / 1e6, process.WorkingSet64 / 1e6];
    }

    static void Go(SQ scene, bool onTop)
    {
        if (onTop)
            SA.m_SQManager.LoadAsyncAdditive(scene, null);
        else
            SA.m_SQManager.LoadAsync(scene, null);
    }

    /// <summary>Lets frames pass until it is so: true, or false after the last one.</summary>
    bool Until(string what, string name, int frames)
    {
        // An unknown state throws before any frame passes. "read" is content with part of a text,
        // while "shown" needs a whole name, path end or text.
        Func<bool> reached = what switch
        {
            "shown" => () => Finder.Find(name) != null,
            "gone" => () => Finder.Find(name) == null,
            "read" => () => Finder.Texts(null).Any(text => text.Contains(name, StringComparison.Ordinal)),
            "scene" => () => Scenes.Active.Name == name,
            _ => throw new ArgumentException($"no state {what}"),
        };
        // Looks before each frame and once after the last: 2 frames mean up to three looks, 0 a
        // single one.
        for (; !reached(); frames--)
        {
            if (frames <= 0)
                return false;
            Step();
        }
        return true;
    }

    /// <summary>Like a player, a finger waits until the object has come, lies open and stands still.</summary>
    Vector2 Reach(string name)
    {
        for (var frames = PatientFrames; ; frames--)
        {
            var (point, hindrance) = Finder.Reach(name);
            // No frame passes between this look and the touch that uses the point, so the object
            // cannot move away in between.
            if (hindrance is null)
                return point;
            if (frames <= 0)
                throw new InvalidOperationException(hindrance);
            Step();
        }
    }

    /// <summary>Where the finger is then.</summary>
    float[] Finger(Vector2 point, TouchPhase phase, int id)
    {
        fingers[id] = point;
        Input.FeedTouch(id, point, phase);
        // The touch gets a frame of its own, so a press and its release never fall into the same
        // one.
        Step();
        return [point.X, point.Y];
    }

    void Step()
    {
        // Game time stands still during this wait, so slow jobs cost no frames. The hand acts
        // next, so that its input is there for the frame about to run.
        AwaitJobs();
        hand?.Act();
        time.Skip(TimeSpan.FromSeconds(FrameLength));
        Clock.Skip(FrameLength);
        Frame.Run(FrameLength, draw: false);
    }

    static void AwaitJobs()
    {
        // Measured by the system's ticks, because the game's clocks do not move here: 100 s are
        // 100,000 ms. Running out throws, which fails the command but not the loop.
        var end = Environment.TickCount64 + (long)jobLimit.TotalMilliseconds;
        while (Jobs.Open > 0)
        {
            if (Environment.TickCount64 > end)
                throw new TimeoutException($"{Jobs.Open} jobs have not answered");
            Thread.Sleep(1);
        }
    }
}

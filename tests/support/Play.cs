using System.Diagnostics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tomoshibi.Tests;

/// <summary>
/// A player for tests: starts the built game as its own process with its own data folder and steers it.
/// Names are object names, ends of paths ("Dialog/Retry") or shown texts. Every call fails with what the player would see.
/// </summary>
public sealed class Play : IDisposable
{
    const int FramesPerSecond = 30;

    /// <summary>The hand that holds while the other one taps.</summary>
    const int OtherHand = 1;

    static readonly JsonSerializerOptions values = new()
    {
        Converters = { new JsonStringEnumConverter() }, NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals
    };

    readonly Process process;
    readonly StringBuilder log = new();
    readonly bool ownsFolder;
    readonly List<string> expected = [];
    bool failed;

    Play(string? scene, string? dataFolder, params string[] more)
    {
        ownsFolder = dataFolder is null;
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("tomoshibi-").FullName;
        var program = Path.Combine(AppContext.BaseDirectory, "Tomoshibi.dll");
        var start = new ProcessStartInfo("dotnet")
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            StandardInputEncoding = new UTF8Encoding(false), StandardOutputEncoding = Encoding.UTF8, StandardErrorEncoding = Encoding.UTF8,
        };
        foreach (var argument in (string[])["exec", program, "--steered", "--data", DataFolder, .. scene is null ? (string[])[] : ["--scene", scene], .. more])
            start.ArgumentList.Add(argument);
        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) => { lock (log) log.AppendLine(line.Data); };
        process.BeginErrorReadLine();
    }

    public string DataFolder { get; }

    /// <summary>The program from its first picture, or from a scene that needs nothing before it.</summary>
    public static Play Start(string? scene = null, string? dataFolder = null, params string[] more) => new(scene, dataFolder, more);

    /// <summary>
    /// Right in a scene of the game, with an own account and server.
    /// The scene's arrival says what can be wished for: <c>Play.From("SQ_Battle", "quest=t00001-q00001")</c>.
    /// </summary>
    public static Play From(string scene, params string[] wishes) => new Play(scene, null, wishes).UntilScene(scene);

    public string Scene => Ask("scene").GetString()!;

    /// <summary>All scenes that are there, the lowest first.</summary>
    public string[] Scenes => Ask("scenes").Deserialize<string[]>()!;

    /// <summary>Changes the scene as a screen's code would, alone or on top of the present one.</summary>
    public Play Go(string scene, bool onTop = false)
    {
        Ask("go", scene, onTop);
        return this;
    }

    /// <summary>Goes from here right into another scene, as the debug drawer does, with the wishes of its arrival.</summary>
    public Play Enter(string scene, params string[] wishes)
    {
        Ask("enter", scene, wishes.Select(static wish => wish.Split('=', 2)).ToDictionary(static wish => wish[0], static wish => wish[1]));
        return this;
    }

    /// <summary>All texts that are shown, or those below one object.</summary>
    public string[] Texts(string? below = null) => (below is null ? Ask("texts") : Ask("texts", below)).Deserialize<string[]>()!;

    /// <summary>
    /// What no text on the screen tells, by public names: <c>Read&lt;int&gt;("BattleUI.ComboNum")</c> begins at a component, of one object if that is
    /// named, <c>"SVO.battle_party.party_no"</c> at a class. Lists give their count, their entries go by number, and other things by their class.
    /// </summary>
    public T? Read<T>(string value, string? of = null) => (of is null ? Ask("read", value) : Ask("read", value, of)).Deserialize<T>(values);

    /// <summary>The left lower corner of an object, in window pixels; in the world, where the camera shows it.</summary>
    public (float X, float Y) Place(string name) => Ask("find", name) is { ValueKind: JsonValueKind.Object } place
        ? (place.GetProperty("x").GetSingle(), place.GetProperty("y").GetSingle()) : throw Fail($"not shown: {name}");

    /// <summary>The address that the game last gave to the browser or the mail program.</summary>
    public string Address => Ask("address").GetString()!;

    /// <summary>The cues that have begun since the last question; the first one begins to listen.</summary>
    public string[] Heard() => Ask("sounds") is { ValueKind: JsonValueKind.Array } sounds
        ? [.. sounds.EnumerateArray().Select(static sound => sound.GetProperty("Cue").GetString()!)] : [];

    public string Clipboard => Ask("clipboard").GetString()!;

    public bool IsShown(string name) => Ask("find", name).ValueKind == JsonValueKind.Object;

    public Play Step(int frames = 1)
    {
        Ask("step", frames);
        return this;
    }

    /// <summary>Lets time pass until the object or text is shown.</summary>
    public Play Until(string name, float seconds = 20f) => Until("shown", name, seconds);

    public Play UntilGone(string name, float seconds = 20f) => Until("gone", name, seconds);

    public Play UntilScene(string name, float seconds = 30f) => Until("scene", name, seconds);

    Play Until(string what, string name, float seconds) =>
        Ask("until", what, name, (int)(seconds * FramesPerSecond)).GetBoolean() ? this : throw Fail($"after {seconds} s not {what}: {name}");

    /// <summary>The same for what no name tells. Each look costs a moment.</summary>
    public Play Until(Func<bool> reached, string what, float seconds = 20f)
    {
        for (var frames = (int)(seconds * FramesPerSecond); !reached(); frames--)
        {
            if (frames <= 0)
                throw Fail($"after {seconds} s not: {what}");
            Step();
        }
        return this;
    }

    /// <summary>The text stands somewhere on the screen, alone or within another.</summary>
    public Play Shows(string text) => Reads(text) ? this : throw Fail($"not shown: {text}");

    /// <summary>Lets time pass until the text stands there, and then a moment more, so that a dialog around it rests.</summary>
    public Play UntilShows(string text, float seconds = 20f) => Until("read", text, seconds).Step(18);

    bool Reads(string text) => Texts().Any(shown => shown.Contains(text, StringComparison.Ordinal));

    /// <summary>Steps that a walk has named.</summary>
    public Play Then(Func<Play, Play> steps) => steps(this);

    /// <summary>A finger waits a few seconds until the object has come, lies open and rests, as a player does. <see cref="TapIn"/> waits for nothing.</summary>
    public Play Tap(string name)
    {
        Ask("press", name);
        Ask("release");
        return Step();
    }

    public Play Press(string name, float seconds = 0f)
    {
        Ask("press", name);
        return Step((int)(seconds * FramesPerSecond));
    }

    public Play Release()
    {
        Ask("release");
        return this;
    }

    /// <summary>A finger goes down on the object and is drawn away by that many window pixels, in that many frames.</summary>
    public Play Drag(string name, float right, float up, int frames = 10)
    {
        var place = Ask("press", name);
        var (x, y) = (place[0].GetSingle(), place[1].GetSingle());
        for (var i = 1; i <= frames; i++)
            Ask("touch", "Moved", x + right * i / frames, y + up * i / frames);
        Ask("touch", "Ended", x + right, y + up);
        return this;
    }

    /// <summary>
    /// The other hand holds the object, drawn away by that many window pixels, until <see cref="LetGo()"/>.
    /// Meanwhile the first one taps and drags as ever.
    /// </summary>
    public Play Hold(string name, float right = 0f, float up = 0f)
    {
        var place = Ask("press", name, OtherHand);
        if (right != 0f || up != 0f)
            Ask("touch", "Moved", place[0].GetSingle() + right, place[1].GetSingle() + up, OtherHand);
        return this;
    }

    public Play LetGo()
    {
        Ask("release", OtherHand);
        return this;
    }

    /// <summary>Keeps a key down until it is let go.</summary>
    public Play Hold(Key key)
    {
        Ask("key", key.ToString(), true);
        return Step();
    }

    public Play LetGo(Key key)
    {
        Ask("key", key.ToString(), false);
        return Step();
    }

    /// <summary>A tap so far from an object's left lower corner, in window pixels.</summary>
    public Play TapIn(string name, float right, float up)
    {
        var (x, y) = Place(name);
        Ask("touch", "Began", x + right, y + up);
        Ask("touch", "Ended", x + right, y + up);
        return Step();
    }

    public Play Key(Key key, int frames = 1) => Hold(key).Step(frames - 1).LetGo(key);

    /// <summary>The stick of a game pad, from -1 to 1, until it is tilted anew.</summary>
    public Play Tilt(float right, float up)
    {
        Ask("tilt", right, up);
        return Step();
    }

    /// <summary>A button of a game pad by its place: EAST, DPAD_UP, LEFT_SHOULDER …</summary>
    public Play Pad(string button, int frames = 1)
    {
        Ask("pad", button, true);
        Step(frames);
        Ask("pad", button, false);
        return Step();
    }

    public Play Back() => Key(Engine.Key.Escape);

    public Play Type(string text)
    {
        Ask("type", text);
        return Step();
    }

    /// <summary>The game goes to the background, or comes back. It may also stay in sight while the player looks at another window.</summary>
    public Play Pause(bool paused, bool isPutAway = true)
    {
        Ask("pause", paused, isPutAway);
        return this;
    }

    public Play SeedDice(int seed)
    {
        Ask("dice", seed);
        return this;
    }

    /// <summary>Sets the device's clock alone.</summary>
    public Play SetDeviceTime(DateTimeOffset time)
    {
        Ask("time", time.ToString("O"));
        return this;
    }

    /// <summary>Draws what the player sees now; the file's path. Where nobody looks, as in a run of all tests, only some are drawn.</summary>
    public string Picture(string name, bool always = false)
    {
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "pictures")).FullName;
        var path = Path.Combine(folder, name + ".png");
        if (always || Environment.GetEnvironmentVariable("TOMOSHIBI_PICTURES") != "few")
            Ask("picture", path);
        return path;
    }

    /// <summary>Failures in the game's log that hold this text are part of the test.</summary>
    public Play Expect(string failure)
    {
        expected.Add(failure);
        return this;
    }

    /// <summary>Ends the program at once, as a crash or an empty battery would.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    /// <summary>The same somewhere within the next frames, so many milliseconds from now.</summary>
    public void KillAmidSteps(int milliseconds)
    {
        process.StandardInput.WriteLine("""["step",1000]""");
        process.StandardInput.Flush();
        Thread.Sleep(milliseconds);
        Kill();
    }

    public void Dispose()
    {
        if (!process.HasExited)
        {
            process.StandardInput.Close();
            if (!process.WaitForExit(60_000))
                Kill();
        }
        process.Dispose();
        if (ownsFolder && !failed)
            Directory.Delete(DataFolder, recursive: true);
    }

    JsonElement Ask(string command, params object[] arguments)
    {
        process.StandardInput.WriteLine(JsonSerializer.Serialize((object[])[command, .. arguments]));
        process.StandardInput.Flush();
        if (process.StandardOutput.ReadLine() is not { } line)
            throw Fail("the game has ended", picture: false);

        using var document = JsonDocument.Parse(line);
        var answer = document.RootElement.Clone();
        var surprises = answer.GetProperty("failures").EnumerateArray().Select(item => item.GetString()!).Where(item => !expected.Any(item.Contains)).ToArray();
        if (surprises.Length > 0 && !failed)
            throw Fail(string.Join("\n", surprises));
        if (answer.TryGetProperty("error", out var error) && !failed)
            throw Fail(error.GetString()!);
        return answer.TryGetProperty("ok", out var result) ? result : default;
    }

    InvalidOperationException Fail(string what, bool picture = true)
    {
        if (failed)
            return new(what);
        failed = true;
        var message = new StringBuilder(what);
        if (picture)
        {
            try
            {
                message.Append($"\nscene {Scene}, texts: {string.Join(" | ", Texts())}\npicture: {Picture($"failed-{process.Id}", always: true)}");
            }
            catch (Exception exception)
            {
                message.Append($"\nno picture: {exception.Message}");
            }
        }
        message.Append($"\ndata: {DataFolder}\n");
        lock (log)
            message.Append(log.Length > 4000 ? log.ToString(log.Length - 4000, 4000) : log.ToString());
        return new(message.ToString());
    }
}

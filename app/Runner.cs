using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Tomoshibi.App.Control;
using Tomoshibi.Backend;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>Opens the window and runs frames until the player closes it.</summary>
sealed class Runner(Options options)
{
    const string Title = "灯火 Tomoshibi";
    /// <summary>For when the game names no rate: it loads, and most of its steps are shorter than a frame.</summary>
    const int HighestRate = 120;
    const int FirstPlayer = 1;
    /// <summary>Who enters scenes directly. Their arrivals put the account in order, and nobody's journey shall be changed by that.</summary>
    const int Visitor = 9;

    readonly SetTime? setTime = options.Steered ? new() : null;

    public int Run()
    {
        if (setTime is not null)
            Clock.Use(setTime);
        RoomClient.IsStepped = Http.IsPatient = options.Steered;
        NativeMemory.KeepPicturesApart();
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Text.Lookup = ScreenTexts.Find;
        var home = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "tomoshibi");
        using var seat = options.DataFolder is null
            ? Seat.Take(home, options.Profile > 0 ? options.Profile : options.Scene is null ? FirstPlayer : Visitor)
            : null;
        Files.DataFolder = options.DataFolder ?? seat!.Folder;
        Directory.CreateDirectory(Files.DataFolder);
        Log.ToFile(Path.Combine(Files.DataFolder, "log.txt"));
        Preferences.Open();
        // The data load itself is there to see it come.
        if (options.Installed || (options.Scene is { } scene && scene != "SQ_DataLoad"
            && (scene.StartsWith("SQ_", StringComparison.Ordinal) || (options.Debug && DebugScene.IsOne(scene)))))
            InstalledContent.Bring();

        // All players of this machine meet on the servers of the first.
        using var server = StartServer(Path.Combine(options.DataFolder ?? Path.Combine(home, "player1"), "server"));
        GlimmetSystem.Library = new GlimmetLibrary(options.Server is null ? StartFor(options.Scene) : null);
        World.Begin(options.Scene, options.Wishes, options.Debug);
        if (setTime is not null)
            new ControlPipe(Console.OpenStandardInput(), Console.OpenStandardOutput(), setTime, OpenWindow).Run();
        else
            Play();

        Frame.Quit();
        Preferences.Save();
        Frame.Reset();
        SoundEngine.Close();
        Window.Close();
        return 0;
    }

    /// <summary>The servers that come with the game, unless others are named.</summary>
    StandIn? StartServer(string dataFolder)
    {
        ServerSettings.Load(Path.Combine(AppContext.BaseDirectory, "server.json"));
        var own = options.Server is null ? StandIn.Start(dataFolder, setTime) : null;
        var address = options.Server ?? own!.Url;
        ServerSettings.Set("api.live", address);
        ServerSettings.Set("api.review", address);
        ServerSettings.Set("sdk.address", address);
        ServerSettings.Set("content", address + "/content");
        return own;
    }

    /// <summary>Whoever enters a scene of the game directly has the first evening behind him.</summary>
    static AccountStart StartFor(string? scene) =>
        scene is null or "SQ_Intro" or "SQ_Logo" or "SQ_GameStart" or "SQ_NewPlayer" ? AccountStart.New : AccountStart.Ready;

    void OpenWindow() => Window.Open(Title, options.Width, options.Height, options.Offscreen || options.Steered);

    void Play()
    {
        OpenWindow();
        SoundEngine.Open();
        var watch = Stopwatch.StartNew();
        var last = 0.0;
        // The servers inside this process would keep these signals for themselves, and the game would run on without them.
        var isAskedToEnd = false;
        void End(PosixSignalContext signal) => signal.Cancel = isAskedToEnd = true;
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        while (!Window.IsClosing && !isAskedToEnd)
        {
            var now = watch.Elapsed.TotalSeconds;
            var elapsed = now - last;
            last = now;
            Frame.Run((float)elapsed);
            AwaitNextFrame(watch, now);
        }
    }

    static void AwaitNextFrame(Stopwatch watch, double began)
    {
        var due = began + 1.0 / (Clock.TargetRate > 0 ? Clock.TargetRate : HighestRate);
        while (due - watch.Elapsed.TotalSeconds is > 0 and var rest)
            Thread.Sleep(rest > 0.002 ? (int)(rest * 1000) - 1 : 0);
    }
}

namespace Tomoshibi.Tests;

/// <summary>A frame of its own for tests of engine code in this process. Such tests run one after the other.</summary>
[Collection("stage")]
public abstract class Stage : IDisposable
{
    readonly List<string> failures = [];
    readonly string folderBefore = Files.DataFolder;

    protected Stage()
    {
        Frame.Reset();
        (Clock.TimeScale, Clock.MaximumDelta) = (1f, 1f / 3f);
        Frame.Failed += Remember;
    }

    /// <summary>A copy of a template of the game.</summary>
    protected static Node Copy(string template, Node? parent = null) => Node.Copy(Resources.Load<Node>(template)!, parent);
    protected static T Copy<T>(string template, Node? parent = null) where T : class => Copy(template, parent).Get<T>()!;

    /// <summary>What nearly every dialog leans on: sounds, bundles, pictures of things, "back" and the sign of a wait. Others can be added to it.</summary>
    protected static Node AddServices()
    {
        var services = new Node("Services");
        services.Add<Adx2Manager>();
        services.Add<SoundManagerCtrl>();
        services.Add<AssetBundleManager>();
        services.Add<cItemIconPoolManager>();
        services.Add<AndroidBackKeyCtrl>();
        Copy("ui/api_loading");
        return services;
    }

    /// <summary>Runs frames of a thirtieth of a second without drawing.</summary>
    protected static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame.Run(1f / 30f, draw: false);
    }

    /// <summary>Lets frames pass until it is so. Other threads get the time they need: only what hangs reaches the limit.</summary>
    protected static void Until(Func<bool> reached)
    {
        for (var end = Environment.TickCount64 + 100_000; !reached();)
        {
            Assert.True(Environment.TickCount64 < end,
                $"it never comes to that: {string.Join(" / ", Scenes.Resident.Roots.SelectMany(static root => root.GetAll<Text>()).Select(static text => text.Value))}");
            Step();
            if (Jobs.Open > 0)
                Thread.Sleep(1);
        }
    }

    /// <summary>Lets other threads finish what the last frame gave them.</summary>
    protected static void AwaitJobs()
    {
        for (var end = Environment.TickCount64 + 100_000; Jobs.Open > 0; Thread.Sleep(1))
            Assert.True(Environment.TickCount64 < end, "a job never ends");
    }

    /// <summary>The failures so far; they count as expected.</summary>
    protected List<string> TakeFailures()
    {
        var taken = failures.ToList();
        failures.Clear();
        return taken;
    }

    /// <summary>The next test finds the device's folder, the clock and the tables as this one did.</summary>
    public virtual void Dispose()
    {
        Files.DataFolder = folderBefore;
        Clock.Use(TimeProvider.System);
        MasterTables.PutAway();
        Frame.Reset();
        Frame.Failed -= Remember;
        GC.SuppressFinalize(this);
        Assert.Empty(failures);
    }

    void Remember(string where, Exception exception) => failures.Add($"{where}: {exception.Message}");
}

[CollectionDefinition("stage", DisableParallelization = true)]
public sealed class StageCollection;

namespace Tomoshibi.Tests;

/// <summary>A frame of its own for tests of engine code in this process. Such tests run one after the other.</summary>
[Collection("stage")]
public abstract class Stage : IDisposable
{
    readonly List<string> failures = [];

    protected Stage()
    {
        Frame.Reset();
        Clock.TimeScale = 1f;
        Frame.Failed += Remember;
    }

    /// <summary>Runs frames of a thirtieth of a second without drawing.</summary>
    protected static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame.Run(1f / 30f, draw: false);
    }

    /// <summary>The failures so far; they count as expected.</summary>
    protected List<string> TakeFailures()
    {
        var taken = failures.ToList();
        failures.Clear();
        return taken;
    }

    public virtual void Dispose()
    {
        Frame.Reset();
        Frame.Failed -= Remember;
        GC.SuppressFinalize(this);
        Assert.Empty(failures);
    }

    void Remember(string where, Exception exception) => failures.Add($"{where}: {exception.Message}");
}

[CollectionDefinition("stage", DisableParallelization = true)]
public sealed class StageCollection;

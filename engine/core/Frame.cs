namespace Tomoshibi.Engine;

/// <summary>Runs one frame. The order of its steps is the program's only order; nothing else drives anything.</summary>
public static class Frame
{
    const int MaximumFixedSteps = 10;

    static readonly StepList fixedSteps = new(nameof(Component.FixedUpdate), static component => component.FixedUpdate());
    static readonly StepList updates = new(nameof(Component.Update), static component => component.Update());
    static readonly StepList movers = new(nameof(Component.Animate), static component => component.Animate());
    static readonly StepList lateUpdates = new(nameof(Component.LateUpdate), static component => component.LateUpdate());
    static readonly StepList lastUpdates = new(nameof(Component.LastUpdate), static component => component.LastUpdate());
    static float fixedRest;
    static bool failed;
    static int failedInARow;
    static Component? latestToFail;

    /// <summary>A component's step ended in an exception: where, and which.</summary>
    public static event Action<string, Exception>? Failed;

    /// <summary>Too many frames in a row had a failure; the game goes back to its title.</summary>
    public static event Action? Broken;

    /// <summary>What stands beside the scene's name in an error's log line, such as the controller's mode.</summary>
    public static Func<string>? Situation { get; set; }

    /// <summary>While one of them answers true, results of other threads are taken repeatedly within a frame, for up to 25 ms.</summary>
    public static event Func<bool>? IsLoading;

    /// <summary>One frame that took that many real seconds. Without a picture, drawing is left out.</summary>
    public static void Run(float elapsed, bool draw = true)
    {
        failed = false;
        Clock.Advance(elapsed);
        Scenes.RunDue();
        Window.Pump();
        Guard(null, "touch", Pointers.Run);
        MainThread.Run();
        RunFixedSteps();
        updates.Run();
        Routines.Run(frameEnd: false);
        RunLoading();
        Tweens.Run();
        movers.Run();
        lateUpdates.Run();
        lastUpdates.Run();
        Layouts.Run();
        if (draw)
            Display.Draw();
        Routines.Run(frameEnd: true);
        Graveyard.Bury();
        CountFailures();
    }

    /// <summary>The player has put the window away, rather than looked at another one beside it.</summary>
    public static bool IsPutAway { get; private set; }

    /// <summary>Tells every component that the window lost or won the player's attention.</summary>
    public static void Pause(bool paused, bool isPutAway = true)
    {
        IsPutAway = paused && isPutAway;
        Tell(nameof(Component.OnPause), component => component.OnPause(paused));
        if (paused)
            Preferences.Save();
    }

    /// <summary>Whoever keeps something for the time without the game does so at a pause, and this one has no end.</summary>
    public static void Quit()
    {
        Pause(true);
        Tell(nameof(Component.OnQuit), static component => component.OnQuit());
    }

    /// <summary>Ends everything, so that another game can begin in this process.</summary>
    public static void Reset()
    {
        Scenes.Clear();
        Routines.Clear();
        Tweens.Clear();
        MainThread.Clear();
        Graveyard.Clear();
        Input.Clear();
        Pointers.Clear();
        IsLoading = null;
        fixedRest = 0f;
        failedInARow = 0;
        IsPutAway = false;
    }

    /// <summary>Runs one piece of game code; an exception is logged with its place and does not leave the frame. False after one.</summary>
    public static bool Guard(Component? component, string step, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception)
        {
            Fail(component, step, exception);
            return false;
        }
    }

    internal static void Fail(Component? component, string step, Exception exception)
    {
        (failed, latestToFail) = (true, component);
        var where = component is null ? step : $"{component.GetType().Name}.{step} on {component.Node.Path}";
        where = $"{Scenes.Active.Name} {Situation?.Invoke()} {where}";
        Log.Error(where, exception);
        Failed?.Invoke(where, exception);
    }

    internal static void Enter(Component component)
    {
        fixedSteps.Add(component);
        updates.Add(component);
        movers.Add(component);
        lateUpdates.Add(component);
        lastUpdates.Add(component);
        Layouts.Watch(component);
        Display.Enter(component);
    }

    internal static void Leave(Component component)
    {
        fixedSteps.Remove(component);
        updates.Remove(component);
        movers.Remove(component);
        lateUpdates.Remove(component);
        lastUpdates.Remove(component);
        Layouts.Forget(component);
        Display.Leave(component);
    }

    static void RunFixedSteps()
    {
        fixedRest += Clock.Delta;
        for (var i = 0; fixedRest >= Clock.FixedDelta && i < MaximumFixedSteps; i++)
        {
            fixedRest -= Clock.FixedDelta;
            fixedSteps.Run();
        }
        if (fixedRest >= Clock.FixedDelta)
            fixedRest = 0f;
    }

    static void RunLoading()
    {
        var end = Clock.RealTime + 0.025;
        while (IsAnyLoading() && Clock.RealTime < end)
        {
            MainThread.Run();
            Thread.Sleep(1);
        }
    }

    static bool IsAnyLoading()
    {
        foreach (var isLoading in Delegate.EnumerateInvocationList(IsLoading))
            if (isLoading())
                return true;
        return false;
    }

    static void Tell(string hook, Action<Component> call)
    {
        var active = Scenes.Loaded.Append(Scenes.Resident).SelectMany(static scene => scene.Tops).SelectMany(static top => top.GetAll<Component>());
        foreach (var component in active.Where(static component => component.Enabled).OrderBy(static component => component.Number).ToArray())
            Guard(component, hook, () => call(component));
    }

    static void CountFailures()
    {
        if (!failed)
        {
            // Nothing else may hold on to a scene that is gone.
            (failedInARow, latestToFail) = (0, null);
            return;
        }
        if (++failedInARow < 30)
            return;
        failedInARow = 0;
        // Half of what it does in each frame goes well, and could undo the way out of here.
        if (latestToFail.Alive() is { } culprit && culprit.Node.Scene != Scenes.Resident)
            culprit.Enabled = false;
        Broken?.Invoke();
    }
}

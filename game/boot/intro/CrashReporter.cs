namespace Tomoshibi;

/// <summary>Writes the player's way down beside each failure, once for each place that fails.</summary>
public sealed class CrashReporter : Component
{
    readonly HashSet<string> told = [];

    protected override void Awake() => Frame.Failed += Tell;
    protected override void OnDestroy() => Frame.Failed -= Tell;

    void Tell(string place, Exception exception)
    {
        if (told.Add(place + exception.GetType().Name))
            Log.Info($"the way to {place}: {string.Join(" > ", CrashReport.Breadcrumbs)}");
    }
}

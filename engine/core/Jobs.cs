namespace Tomoshibi.Engine;

/// <summary>Work on other threads. Counted, so that a stepped run can wait until every job has answered.</summary>
public static class Jobs
{
    static int open;

    /// <summary>Jobs that have not answered yet, except those that a test holds back.</summary>
    public static int Open => Volatile.Read(ref open);

    /// <summary>A standing thread has got work, and <see cref="End"/> tells that it has none left.</summary>
    public static void Begin() => Interlocked.Increment(ref open);
    public static void End() => Interlocked.Decrement(ref open);

    public static Task Run(Action work) => Run(() => { work(); return Task.CompletedTask; });

    public static async Task Run(Func<Task> work)
    {
        Interlocked.Increment(ref open);
        try
        {
            await Task.Run(work).ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            Log.Error("job", exception);
        }
        finally
        {
            Interlocked.Decrement(ref open);
        }
    }
}

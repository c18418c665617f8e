namespace Tomoshibi;

/// <summary>Runs work on other threads, ten pieces at once, and tells the end on the main thread.</summary>
public sealed class ThreadManager : Component
{
    const int MAX_THREAD_COUNT = 10;

    int running;

    protected override void Awake() => SA.m_ThreadManager = this;

    public int GetCurrentRunThreadCount() => Volatile.Read(ref running);

    public void Run(Action runCallback, Action? finishedCallback)
    {
        while (GetCurrentRunThreadCount() >= MAX_THREAD_COUNT)
            Thread.Sleep(1);

        Interlocked.Increment(ref running);
        Jobs.Run(() =>
        {
            try
            {
                runCallback();
                if (finishedCallback is not null)
                    MainThread.Post(finishedCallback);
            }
            finally
            {
                Interlocked.Decrement(ref running);
            }
        });
    }
}

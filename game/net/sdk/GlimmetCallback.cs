/*
 * Carries reports from the platform's library to the game over two queues. A Notify method puts a
 * report on the worker's queue, and Update wakes the worker, which has the registry find the
 * handler. The handler pushes the game's callback to the main queue, from which a later Update
 * runs it. Awake must have made the queues first: before it, and after OnDestroy, a push returns
 * false and the action is dropped.
 */
namespace Tomoshibi;

/// <summary>Receives the library's reports, has a thread of its own match them to their calls, and hands at most one result a frame to the game.</summary>
public sealed class GlimmetCallback : Component, IGlimmetQueueHolder
{
    static GlimmetCallback? instance;

    ThreadQueue? mainQueue;
    ThreadQueue? workerQueue;
    Thread? worker;

    protected override void Awake()
    {
        // The first component becomes the one the registry pushes to; a later one still gets
        // queues and a thread of its own.
        if (instance == null)
        {
            instance = this;
            GlimmetCallbackRegistry.MainThreadQueueHolder = this;
            GlimmetCallbackRegistry.ReceiverObjectName = Name;
        }
        mainQueue = new ThreadQueue();
        workerQueue = new ThreadQueue();
        worker = new Thread(workerQueue.ProcessAll) { Name = "Glimmet Worker", IsBackground = true };
        worker.Start();
    }

    protected override void Update()
    {
        // One result is run before the worker is woken, so what the worker finds now waits for a
        // later frame.
        mainQueue?.ProcessOne();
        workerQueue?.ResumeIfJobExists();
    }

    protected override void OnDestroy()
    {
        // The order matters: the worker is told to stop and waited for before the main queue ends
        // and the fields are emptied, so none of its jobs runs on past this point.
        workerQueue?.Terminate();
        worker?.Join();
        mainQueue?.Terminate();
        mainQueue = workerQueue = null;
        worker = null;
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    public void NotifyOnSuccess(string message) => RunOnWorkerThread(() => GlimmetCallbackRegistry.FireOnSuccess(message));
    public void NotifyOnError(string message) => RunOnWorkerThread(() => GlimmetCallbackRegistry.FireOnError(message));
    public bool PushToQueue(Action action) => mainQueue?.Push(action) ?? false;
    public bool RunOnWorkerThread(Action action) => workerQueue?.Push(action) ?? false;

    sealed class ThreadQueue
    {
        /// <summary>
        /// Also serves as the lock for both flags.
        /// </summary>
        readonly Queue<Action> jobs = new(16);
        readonly AutoResetEvent resetEvent = new(false);
        bool terminating, working;

        /// <summary>The frame wakes the worker, so that results come in the order of their reports, a frame later.</summary>
        public bool Push(Action action)
        {
            lock (jobs)
            {
                if (terminating)
                    return false;
                jobs.Enqueue(action);
                return true;
            }
        }

        public void ProcessOne()
        {
            if (Take() is { } job)
                job();
        }

        public void ProcessAll()
        {
            do
            {
                // The event stays set until a wait takes it, so a wake or a Terminate that comes
                // before the worker waits is not lost.
                resetEvent.WaitOne();
                while (Take() is { } job)
                    job();
            }
            while (!IsTerminating);
        }

        public void ResumeIfJobExists()
        {
            lock (jobs)
            {
                // While working is set the worker is still emptying the queue and will find new
                // jobs by itself. The flag also keeps each Jobs.Begin paired with one Jobs.End in
                // Take.
                if (jobs.Count == 0 || working)
                    return;
                working = true;
                Jobs.Begin();
                resetEvent.Set();
            }
        }

        public void Terminate()
        {
            lock (jobs)
                terminating = true;
            resetEvent.Set();
        }

        bool IsTerminating { get { lock (jobs) return terminating; } }

        Action? Take()
        {
            lock (jobs)
            {
                // Once terminating, jobs still in the queue are left there and not run.
                if (!terminating && jobs.TryDequeue(out var job))
                    return job;
                if (working)
                    Jobs.End();
                working = false;
                return null;
            }
        }
    }
}

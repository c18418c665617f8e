/*
 * Advances the coroutines of components, one stretch at a time. Start runs a routine's first
 * stretch inside the call; later passes of Run resume it through GoOn, which asks IsDue about the
 * stored wait and lets Step go on to the next one. Stopping only sets IsDone, so it can happen in
 * the middle of a pass, and Run drops the finished routines after its loop.
 */
using System.Collections;

namespace Tomoshibi.Engine;

/// <summary>Runs the routines of all components.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    internal static Routine Start(Component owner, IEnumerator steps, string expression)
    {
        // Cutting at the parenthesis first keeps dots in the arguments out of the search:
        // "door.Open(0.5f)" becomes "door.Open", then "Open". Stop by name compares with this
        // result.
        var end = expression.IndexOf('(');
        var name = end < 0 ? expression : expression[..end];
        var routine = new Routine(owner, steps, name[(name.LastIndexOf('.') + 1)..]) { StartedIn = Clock.FrameCount };
        if (owner.Ended || !owner.Node.ActiveInScene)
        {
            Log.Warning($"{owner.Name}: {routine.Name} not started, its object is hidden");
            routine.IsDone = true;
            return routine;
        }
        running.Add(routine);
        // A new routine has no wait yet and began in this frame, so IsDue would refuse it; isStart
        // skips that question.
        GoOn(routine, isStart: true);
        return routine;
    }

    internal static void Stop(Routine? routine)
    {
        if (routine is not null)
            routine.IsDone = true;
    }

    internal static void Stop(Component owner, string name)
    {
        foreach (var routine in running)
            if (ReferenceEquals(routine.Owner, owner) && routine.Name == name)
                routine.IsDone = true;
    }

    internal static void StopAll(Component owner)
    {
        foreach (var routine in running)
            if (ReferenceEquals(routine.Owner, owner))
                routine.IsDone = true;
    }

    /// <summary>One pass over everything that is due; the frame calls it before movers, and with <paramref name="frameEnd"/> after drawing.</summary>
    internal static void Run(bool frameEnd)
    {
        // Routines started during the loop land behind this count: they have just had their first
        // stretch and wait for a later pass.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (!routine.IsDone)
                GoOn(routine, frameEnd);
        }
        running.RemoveAll(static routine => routine.IsDone);
    }

    /// <summary>An exception, in what it waits for too, ends the routine.</summary>
    static void GoOn(Routine routine, bool frameEnd = false, bool isStart = false)
    {
        try
        {
            if (isStart || IsDue(routine, frameEnd))
                Step(routine);
        }
        catch (Exception exception)
        {
            routine.IsDone = true;
            Frame.Fail(routine.Owner, routine.Name, exception);
        }
    }

    internal static void Clear() => running.Clear();

    /// <summary>
    /// The frame-end pass resumes FrameEndWait alone, and that wait resumes nowhere else. Timed
    /// waits also need a later frame, so Seconds(0) still pauses until then.
    /// </summary>
    static bool IsDue(Routine routine, bool frameEnd) => routine.Waiting switch
    {
        Wait.FrameEndWait => frameEnd,
        _ when frameEnd => false,
        Wait.SecondsWait => Clock.ExactTime >= routine.Due && Clock.FrameCount > routine.StartedIn,
        Wait.RealSecondsWait => Clock.RealTime >= routine.Due && Clock.FrameCount > routine.StartedIn,
        Wait.UntilWait until => until.Condition(),
        IWaitable waitable => waitable.IsDone,
        _ => Clock.FrameCount > routine.StartedIn,
    };

    static void Step(Routine routine)
    {
        while (!routine.IsDone)
        {
            var steps = routine.Steps.Peek();
            var more = steps.MoveNext();
            // The step may have stopped its own routine; what it yielded then no longer counts.
            if (routine.IsDone)
                return;
            if (!more)
            {
                routine.Steps.Pop();
                if (routine.Steps.Count > 0)
                    continue;
                routine.IsDone = true;
                return;
            }
            if (steps.Current is IEnumerator inner)
            {
                // The inner enumerator begins in this same call, and once it is popped the outer
                // one goes on at once, so nesting by itself costs no frame.
                routine.Steps.Push(inner);
                continue;
            }
            routine.StartedIn = Clock.FrameCount;
            routine.Waiting = steps.Current;
            routine.Due = steps.Current switch
            {
                Wait.SecondsWait wait => Clock.ExactTime + wait.Length,
                Wait.RealSecondsWait wait => Clock.RealTime + wait.Length,
                _ => 0,
            };
            return;
        }
    }
}

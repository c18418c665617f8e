/*
 * Decides for each variable who leads it: a value asked for by Set, the newest playing timeline
 * with a track for it, or its default. Start and Set only record what is wanted, except that a Set
 * without a glide writes its value directly. Advance moves the clocks, drops what has ended, picks
 * the leaders and glides each value towards its target. The results are in Values, in the order of
 * the illustration's variables.
 */
namespace Tomoshibi.Engine;

/// <summary>The timelines that play on an illustration, and the numbers that they lead.</summary>
sealed class IllustrationVariables
{
    internal sealed class Playing(Illustration.Timeline timeline, int start)
    {
        internal readonly Illustration.Timeline Timeline = timeline;
        internal readonly int Start = start;
        internal float Time;
        internal TimelineData Data => Timeline.Data;
        internal bool IsRunning => Data.Loops || Time < Data.Length;
        /// <summary>
        /// A loop wraps, so 2.5 s at length 1 is 0.5; a length of 0 is kept away from the
        /// remainder, which would be NaN.
        /// </summary>
        internal float Place => Data.Loops && Data.Length > 0f ? Time % Data.Length : Time;
    }

    struct Variable
    {
        internal float Value, From, Glided, Glide;
        internal Playing? Leader;
        /// <summary>What code asked for, and when in the order of starts; 0 is never.</summary>
        internal float Asked, Easing;
        internal int AskedAt;
        internal bool IsAsked;
    }

    readonly Illustration illustration;
    readonly Variable[] variables;
    readonly List<Playing> playing = [];
    /// <summary>
    /// Numbers both Start and Set, so that the two can be compared for which came later.
    /// </summary>
    int starts;

    internal IllustrationVariables(Illustration illustration)
    {
        this.illustration = illustration;
        variables = new Variable[illustration.Data.Variables.Count];
        Values = new float[variables.Length];
        foreach (var timeline in illustration.Data.Timelines)
            if (timeline.Kind == TimelineKind.Always)
                Start(timeline.Name, false);
        // Defaults must be in place before the first Advance, because a glide starts from Value.
        // That Advance begins the blends of the timelines started above, and Settle can then end
        // them; it can't end a glide that hasn't begun.
        for (var i = 0; i < variables.Length; i++)
            variables[i].Value = illustration.Data.Variables[i].Default;
        Advance(0f);
        Settle();
    }

    internal float[] Values { get; }
    internal List<Playing> Timelines => playing;
    internal bool IsGliding { get; private set; }

    /// <summary>A face takes the place of the one before, unless it is started beside it.</summary>
    internal void Start(string name, bool replaces)
    {
        if (illustration.FindTimeline(name) is not { } timeline)
            return;
        // Runs backward because RemoveAt shifts what follows. The same timeline goes too, so
        // starting it again plays it from 0 with a new rank.
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var other = playing[i];
            if (ReferenceEquals(other.Timeline, timeline)
                || (timeline.Data.Resets && other.Data.Kind == TimelineKind.Parallel && !other.Data.Stays)
                || (replaces && timeline.Data.Kind == TimelineKind.Main && other.Data.Kind == TimelineKind.Main))
                playing.RemoveAt(i);
        }
        // Adding at the end keeps the list in order of Start, which the search for a leader relies
        // on.
        playing.Add(new(timeline, ++starts));
    }

    internal void Set(int variable, float value, float time, float easing)
    {
        ref var asked = ref variables[variable];
        asked.IsAsked = true;
        asked.Asked = value;
        // Outranks every timeline playing now, until a later one has a track for this variable.
        asked.AskedAt = ++starts;
        asked.Easing = easing;
        asked.Leader = null;
        asked.From = asked.Value;
        asked.Glided = 0f;
        asked.Glide = time;
        // Readers of Values see the number without waiting for the next Advance.
        if (time <= 0f)
            Values[variable] = asked.Value = value;
    }

    /// <summary>What glides arrives at once.</summary>
    internal void Settle()
    {
        foreach (ref var variable in variables.AsSpan())
            variable.Glided = variable.Glide;
        Advance(0f);
    }

    internal void Advance(float seconds)
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var timeline = playing[i];
            timeline.Time += seconds;
            // Only parallel timelines that don't hold leave by themselves; the others stay past
            // their end and can go on leading.
            if (!timeline.IsRunning && timeline.Data.Kind == TimelineKind.Parallel && !timeline.Data.Holds)
                playing.RemoveAt(i);
        }

        IsGliding = false;
        for (var i = 0; i < variables.Length; i++)
            Advance(ref variables[i], i, seconds);
    }

    void Advance(ref Variable variable, int index, float seconds)
    {
        var data = illustration.Data.Variables[index];
        Playing? leader = null;
        for (var i = playing.Count - 1; i >= 0 && leader is null; i--)
            if (playing[i].Timeline.Tracks[index] is not null)
                leader = playing[i];
        // Asked at 5, a value beats a leader started at 4 and yields to one started at 6. Yielding
        // clears IsAsked, so the value doesn't return when that timeline ends.
        if (variable.IsAsked && (leader is null || leader.Start < variable.AskedAt))
            leader = null;
        else
            variable.IsAsked = false;

        if (!variable.IsAsked && !ReferenceEquals(leader, variable.Leader))
        {
            // A new leader glides from wherever the value is now, so a change in the middle of a
            // glide doesn't jump.
            variable.From = variable.Value;
            variable.Glided = 0f;
            // The incoming timeline sets the length; when none follows, the outgoing one's Blend
            // leads back to the default.
            variable.Glide = (leader ?? variable.Leader)?.Data.Blend ?? 0f;
            // Easing 1 settles: half the time covers 0.75 of the way, where 0 would give 0.5 and
            // -1 would give 0.25.
            variable.Easing = 1f;
        }
        variable.Leader = leader;

        // Read anew on each call, so a glide follows a target that is itself moving.
        var target = variable.IsAsked ? variable.Asked : leader?.Timeline.Tracks[index]!.At(leader.Place) ?? data.Default;
        variable.Glided += seconds;
        if (variable.Glided >= variable.Glide)
            variable.Value = target;
        else
        {
            IsGliding = true;
            // Glide is above 0 here, since Glided is not negative and fell short of it. A variable
            // with Steps jumps to the target at a share of 0.5.
            var share = variable.Glided / variable.Glide;
            variable.Value = data.Steps ? (share < 0.5f ? variable.From : target) : variable.From + (target - variable.From) * Eased(share, variable.Easing);
        }
        Values[index] = variable.Value;
    }

    /// <summary>0 is even, above settles, below gathers speed.</summary>
    internal static float Eased(float share, float easing) =>
        easing > 0f ? 1f - MathF.Pow(1f - share, 1f + easing) : MathF.Pow(share, 1f - easing);
}

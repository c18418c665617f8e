namespace Tomoshibi.Engine;

/// <summary>What is marked for destruction, until the frame's end.</summary>
static class Graveyard
{
    static readonly List<EngineObject> marked = [];
    static readonly List<(EngineObject Target, double Due)> delayed = [];

    internal static void Add(EngineObject? target, float delay)
    {
        if (target == null)
            return;

        if (delay > 0f)
        {
            delayed.Add((target, Clock.ExactTime + delay));
            return;
        }
        target.Destroyed = true;
        marked.Add(target);
    }

    /// <summary>Runs the hooks of everything marked, parents first, then ends it. What a hook marks is ended too.</summary>
    internal static void Bury()
    {
        for (var i = delayed.Count - 1; i >= 0; i--)
        {
            if (delayed[i].Due > Clock.ExactTime)
                continue;
            var target = delayed[i].Target;
            delayed.RemoveAt(i);
            Add(target, 0f);
        }

        for (var i = 0; i < marked.Count; i++)
        {
            if (marked[i] is Node node)
                node.End();
            else if (marked[i] is Component component)
                component.End();
        }
        marked.Clear();
    }

    internal static void Clear()
    {
        marked.Clear();
        delayed.Clear();
    }
}

using System.Collections;

namespace Tomoshibi.Engine;

/// <summary>A running routine: a handle to stop it, and something that other routines can wait for.</summary>
public sealed class Routine : IWaitable
{
    internal readonly Component Owner;
    internal readonly string Name;
    internal readonly Stack<IEnumerator> Steps = new();
    internal object? Waiting;
    internal double Due;
    internal int StartedIn;

    internal Routine(Component owner, IEnumerator steps, string name)
    {
        Owner = owner;
        Name = name;
        Steps.Push(steps);
    }

    public bool IsDone { get; internal set; }
}

namespace Tomoshibi.Engine;

/// <summary>Anything that lives in a scene and can be destroyed; a destroyed one equals null, its plain members stay readable.</summary>
public abstract class EngineObject
{
    static int created;

    /// <summary>Rises with every object, so that "in the order of creation" can be decided.</summary>
    internal readonly int Number = Interlocked.Increment(ref created);

    internal bool Destroyed;

    public virtual string Name { get; set; } = "";

    /// <summary>Marks the object; its hooks and its end come at the end of the frame, or of the frame in which the delay has run out.</summary>
    public static void Destroy(EngineObject? target, float delay = 0f) => Graveyard.Add(target, delay);

    public static bool operator ==(EngineObject? left, EngineObject? right) =>
        ReferenceEquals(left, right) || (Absent(left) && Absent(right));

    public static bool operator !=(EngineObject? left, EngineObject? right) => !(left == right);

    public static implicit operator bool(EngineObject? target) => !Absent(target);

    public override bool Equals(object? other) => other is EngineObject engineObject ? this == engineObject : other is null && Destroyed;

    public override int GetHashCode() => Number;

    public override string ToString() => Destroyed ? "null" : Name;

    static bool Absent(EngineObject? target) => target is null || target.Destroyed;
}

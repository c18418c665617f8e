namespace Tomoshibi.Engine;

/// <summary>Where a state machine stands.</summary>
public readonly record struct AnimatorState(string Name, int Hash, float NormalizedTime, float Length, bool Loops)
{
    public bool Is(string name) => Name == name;
}

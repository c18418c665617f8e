namespace Tomoshibi.Engine;

/// <summary>
/// A state machine that moves fields of the objects below it. Triggers wait until a transition uses them.
/// Hiding its object clears them and puts the machine back into its first state.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>Path of the machine's data.</summary>
    public string Machine { get; set; } = "";
    public AnimatorClock Clock { get; set; }
    public float Speed { get; set; } = 1f;
    /// <summary>The state of the first layer; during a transition the one that is left.</summary>
    public AnimatorState State => default;
    public bool InTransition => false;
    /// <summary>Rests in the state: no transition is running. False while hidden.</summary>
    public bool RestsIn(string state) => !InTransition && State.Is(state);

    public void SetTrigger(string name) { }
    public void ResetTrigger(string name) { }
    public bool IsTriggerSet(string name) => false;
    public void SetBool(string name, bool value) { }
    public void SetInteger(string name, int value) { }
    public void SetFloat(string name, float value) { }
    public bool GetBool(string name) => false;
    public int GetInteger(string name) => 0;
    public float GetFloat(string name) => 0f;
    /// <summary>Jumps to a state of the first layer, at a part of its length.</summary>
    public void Play(string state, float normalizedTime = 0f) { }
    public void Play(int hash, float normalizedTime = 0f) { }
    public void PlayAtSeconds(int hash, float seconds) { }
    /// <summary>Seconds that the machine has run.</summary>
    public float PlayedTime => 0f;
    public bool HasState(string state) => false;
    public static int HashOf(string state) => state.GetHashCode(StringComparison.Ordinal);
}

/*
 * Plays a StateMachine on a node: it advances the current state, makes the calls that fall due,
 * changes state and writes the resulting values through slots. Awake or a later change of Machine
 * runs Build, which binds the slots and enters the first state. After that, one of FixedUpdate and
 * Animate drives Step, depending on Clock. Play, hiding and Build go through Enter, which replaces
 * the state and poses at once. Called methods may do the same in the middle of a step, so Step
 * stops as soon as MakeCalls returns false.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>
/// A state machine that moves fields of the objects below it. Triggers wait until a transition uses them.
/// Hiding its object clears them and puts the machine back into its first state; what is asked of it while hidden is ignored, except numbers.
/// Disabling it freezes it.
/// </summary>
public sealed class Animator : Component
{
    string name = "";
    StateMachine? machine;
    /// <summary>
    /// Runs parallel to the machine's Fields; null where the target or its member wasn't found.
    /// </summary>
    MachineSlot?[] slots = [];
    readonly HashSet<string> triggers = [];
    /// <summary>
    /// Bools, integers and floats share this one store, and a name that was never set reads as 0 or
    /// false.
    /// </summary>
    readonly Dictionary<string, float> numbers = [];
    /// <summary>
    /// Until Awake, setting Machine only notes the name; Build then binds it.
    /// </summary>
    bool woken;

    /// <summary>
    /// Without a state in next no transition is running; without one in now there is no machine and
    /// Step does nothing.
    /// </summary>
    Playing now, next;
    float blended, blendLength;
    /// <summary>Rises when code moves the machine, so that a step notices when a call of its own did.</summary>
    int jumps;

    /// <summary>A state on its way; calls up to and including <see cref="Called"/> are made.</summary>
    struct Playing(StateMachine.State? state, float time)
    {
        internal readonly StateMachine.State? State = state;
        internal float Time = time;
        /// <summary>
        /// A jump into the middle skips the calls before it. At time 0 it is -1, so that a call at
        /// 0 still lies ahead.
        /// </summary>
        internal float Called = time > 0f ? time : -1f;
    }

    /// <summary>Name of the machine's data: "panel" stands in "content/machines/panel.xml".</summary>
    public string Machine
    {
        get => name;
        set
        {
            if (name == value)
                return;
            name = value;
            if (woken)
                Build();
        }
    }

    public AnimatorClock Clock { get; set; }
    public float Speed { get; set; } = 1f;
    /// <summary>The state of the first layer; during a transition the one that is left.</summary>
    public AnimatorState State =>
        now.State is { } state ? new(state.Name, state.Hash, now.Time / state.Length, state.Length, state.Loops) : new("", 0, 0f, 0f, false);
    public bool InTransition => next.State is not null;
    /// <summary>Rests in the state: no transition is running. False while hidden.</summary>
    public bool RestsIn(string state) => !InTransition && now.State?.Name == state && !Destroyed && Node.ActiveInScene;

    public void SetTrigger(string name)
    {
        if (Node.ActiveInScene)
            _ = triggers.Add(name);
    }

    public void ResetTrigger(string name) => triggers.Remove(name);
    public void SetBool(string name, bool value) => numbers[name] = value ? 1f : 0f;
    public void SetInteger(string name, int value) => numbers[name] = value;
    public void SetFloat(string name, float value) => numbers[name] = value;
    public bool GetBool(string name) => GetFloat(name) != 0f;
    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    /// <summary>Jumps to a state of the first layer, at a part of its length, and shows it at once.</summary>
    public void Play(string state, float normalizedTime = 0f) => Play(HashOf(state), normalizedTime);

    /// <summary>
    /// An unknown hash, or no machine, changes nothing.
    /// </summary>
    public void Play(int hash, float normalizedTime = 0f)
    {
        if (machine?.StateOf(hash) is { } state)
            PlayAtSeconds(hash, normalizedTime * state.Length);
    }

    public void PlayAtSeconds(int hash, float seconds)
    {
        if (Node.ActiveInScene && machine?.StateOf(hash) is { } state)
            Enter(state, seconds);
    }

    /// <summary>Seconds that the machine has run.</summary>
    public float PlayedTime { get; private set; }
    public static int HashOf(string state) => StateMachine.HashOf(state);

    protected internal override void Awake()
    {
        woken = true;
        Build();
    }

    protected internal override void FixedUpdate()
    {
        if (Clock == AnimatorClock.Physics)
            Step(Engine.Clock.FixedDelta);
    }

    protected internal override void Animate()
    {
        if (Clock != AnimatorClock.Physics)
            Step(Clock == AnimatorClock.Unscaled ? Engine.Clock.UnscaledDelta : Engine.Clock.Delta);
    }

    /// <summary>
    /// Numbers stay as they are, so conditions still hold when the object is shown again.
    /// </summary>
    internal override void OnHidden()
    {
        triggers.Clear();
        if (machine is not null)
            Enter(machine.States[0], 0f);
    }

    /// <summary>
    /// Old state and slots go first, so an unknown name leaves an idle animator and not one that
    /// mixes two machines.
    /// </summary>
    void Build()
    {
        machine = StateMachine.Find(name);
        triggers.Clear();
        PlayedTime = 0f;
        now = next = default;
        slots = [];
        if (machine is null)
            return;
        slots = new MachineSlot?[machine.Fields.Length];
        for (var i = 0; i < slots.Length; i++)
        {
            var field = machine.Fields[i];
            var target = field.Path == "" ? Node : Node.Find(field.Path);
            if (target is null || (slots[i] = MachineSlot.Of(target, field.Member)) is null)
                Log.Warning($"{Node.Path}: machine {name} finds no {field.Path} {field.Member}");
        }
        Enter(machine.States[0], 0f);
    }

    void Enter(StateMachine.State state, float time)
    {
        // Tells a running MakeCalls that its state is gone.
        jumps++;
        now = new(state, time);
        next = default;
        foreach (var slot in slots)
            slot?.Forget();
        Pose();
    }

    void Step(float seconds)
    {
        if (now.State is null)
            return;
        seconds *= Speed;
        PlayedTime += seconds;
        now.Time += seconds;
        // No pose is needed here: a method that moved the machine went through Enter, which has
        // posed already.
        if (!MakeCalls(ref now))
            return;

        if (InTransition)
        {
            // Both states run on during a transition, and no other way is looked for until a step
            // after its end.
            next.Time += seconds;
            blended += seconds;
            if (!MakeCalls(ref next))
                return;
            if (blended >= blendLength)
                (now, next) = (next, default);
        }
        else if (FindWay() is { } way)
        {
            // What remains of this step after the state's end belongs to the next one.
            var rest = now.Time - way.After * now.State!.Length;
            if (way.After <= 0f || rest > seconds)
                rest = 0f;
            // Only the way that is taken uses up its triggers; others go on waiting.
            foreach (var trigger in way.Triggers)
                _ = triggers.Remove(trigger);
            // Called is set back because the constructor would count the calls between 0 and the
            // rest as made.
            var target = new Playing(machine!.StateOf(way.To), rest) { Called = -1f };
            if (way.Over > 0f)
                (next, blended, blendLength) = (target, 0f, way.Over);
            else
                now = target;
            if (!MakeCalls(ref (way.Over > 0f ? ref next : ref now)))
                return;
        }
        Pose();
    }

    /// <summary>
    /// The first open way wins, those from any state before the state's own. One from any state
    /// without triggers may not lead to the current state, or it would restart it in each step.
    /// </summary>
    StateMachine.Way? FindWay()
    {
        foreach (var way in machine!.FromAny)
            if ((way.Triggers.Length > 0 || way.To != now.State!.Name) && IsOpen(way))
                return way;
        foreach (var way in now.State!.Ways)
            if (IsOpen(way))
                return way;
        return null;
    }

    bool IsOpen(StateMachine.Way way)
    {
        // The time of a looping state isn't wrapped, so a way with After 1 stays open from the end
        // of the first pass.
        if (now.Time < way.After * now.State!.Length)
            return false;
        foreach (var trigger in way.Triggers)
            if (!triggers.Contains(trigger))
                return false;
        foreach (var condition in way.Conditions)
        {
            var value = GetFloat(condition.Name);
            var holds = condition.Test switch
            {
                '<' => value < condition.Value,
                '>' => value > condition.Value,
                '!' => value != condition.Value,
                _ => value == condition.Value,
            };
            if (!holds)
                return false;
        }
        return true;
    }

    /// <summary>False when one of the called methods moved the machine itself, hid it or destroyed it.</summary>
    bool MakeCalls(ref Playing playing)
    {
        var state = playing.State!;
        if (state.Calls.Length == 0)
            return true;
        var (from, to) = (playing.Called, playing.Time);
        // Noted before the calls are made: playing refers to now or next, and a method that calls
        // Play replaces them, so writing later would mark calls of the new state as made.
        playing.Called = to;
        var before = jumps;
        // The pass in which the last step ended. With length 1 and a call at 0.5, a step from 1.4
        // to 1.6 starts at pass 1 and finds the call at 1.5.
        var pass = state.Loops && from > 0f ? MathF.Floor(from / state.Length) : 0f;
        // A long step can cover several passes, and each makes its calls again. The start of the
        // span is excluded and its end included, so a call on the border of two steps is made
        // once.
        do
        {
            foreach (var call in state.Calls)
            {
                var at = call.At + pass * state.Length;
                if (at <= from || at > to)
                    continue;
                Make(call);
                if (jumps != before || Destroyed)
                    return false;
            }
            pass++;
        }
        while (state.Loops && pass * state.Length <= to);
        return true;
    }

    void Make(StateMachine.Call call)
    {
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var reached = false;
        // Works on a copy, since a called method may add or remove components, and checks
        // Destroyed as an earlier one may have destroyed the next.
        foreach (var component in Node.Components.ToArray())
        {
            if (component.Destroyed || component.GetType().GetMember(call.Method, MemberTypes.Method, Any) is not [MethodInfo method, ..])
                continue;
            reached = true;
            // Only the first parameter gets an argument, converted to its type; a method without
            // parameters gets none.
            object?[] arguments = method.GetParameters() is [var first, ..]
                ? [Convert.ChangeType(call.Argument, first.ParameterType, CultureInfo.InvariantCulture)] : [];
            // Unwrapped, an exception arrives as the method threw it and not inside a
            // TargetInvocationException.
            _ = Frame.Guard(component, call.Method,
                () => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, CultureInfo.InvariantCulture));
        }
        if (!reached)
            Log.Warning($"{Node.Path}: no component has the method {call.Method} that machine {name} calls");
    }

    void Pose()
    {
        for (var i = 0; i < slots.Length; i++)
        {
            if (slots[i] is not { } slot)
                continue;
            var (value, text) = ValueOf(now, slot, i);
            if (InTransition)
            {
                var (coming, comingText) = ValueOf(next, slot, i);
                // Numbers blend evenly, while text can't and switches halfway. The length is above
                // 0 here, as a way without one never fills next.
                value = Vector4.Lerp(value, coming, blended / blendLength);
                if (blended * 2f >= blendLength)
                    text = comingText;
            }
            if (machine!.Fields[i].Adds)
                slot.Add(value);
            else if (text is not null)
                slot.Set(value, text);
        }
    }

    static (Vector4, string?) ValueOf(in Playing playing, MachineSlot slot, int field)
    {
        var state = playing.State!;
        // A field that the state doesn't move goes back to its original number.
        if (state.Moves[field] is not { } keys)
            return (slot.Original, slot.GoesByText ? null : "");
        // Time is wrapped only here; calls and ways need it unwrapped.
        var time = state.Loops ? playing.Time % state.Length : playing.Time;
        var index = 0;
        while (index + 1 < keys.Length && keys[index + 1].Time <= time)
            index++;
        ref readonly var from = ref keys[index];
        // Before the first key and after the last one the value holds.
        if (index + 1 == keys.Length || time <= from.Time)
            return (from.Number, from.Text);
        ref readonly var to = ref keys[index + 1];
        // Between keys at 1 and 3 seconds, time 2 is 0.5 of the way, which the curve of the
        // earlier key then bends. Text stays that of the earlier key until the later one is
        // reached.
        return (from.Number + (to.Number - from.Number) * Keys.Along(from.Curve, (time - from.Time) / (to.Time - from.Time)), from.Text);
    }
}

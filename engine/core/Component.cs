using System.Collections;
using System.Runtime.CompilerServices;

namespace Tomoshibi.Engine;

/// <summary>A piece of behaviour on a <see cref="Node"/>. The frame calls its hooks; nothing else drives it.</summary>
public abstract class Component : EngineObject
{
    bool enabled = true;
    bool awake;
    bool running;

    internal bool Started;
    /// <summary>Place in the list of what <see cref="Display"/> draws.</summary>
    internal int Slot = -1;

    /// <summary>The object that carries this component; stays readable after its end.</summary>
    public Node Node { get; internal set; } = null!;

    public override string Name { get => Node.Name; set => Node.Name = value; }

    /// <summary>Own switch: a disabled component gets no frame steps, its routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, on an object that is active in the scene.</summary>
    public bool IsActiveAndEnabled => enabled && !Destroyed && Node.ActiveInScene;

    /// <summary>At creation, once, when the object is active for the first time.</summary>
    protected internal virtual void Awake() { }
    protected internal virtual void OnEnable() { }
    /// <summary>Once, right before the first step.</summary>
    protected internal virtual void Start() { }
    protected internal virtual void FixedUpdate() { }
    protected internal virtual void Update() { }
    /// <summary>For the engine's own movers: after routines, before <see cref="LateUpdate"/>.</summary>
    protected internal virtual void Animate() { }
    protected internal virtual void LateUpdate() { }
    /// <summary>After everybody's <see cref="LateUpdate"/>, when all that moves has come to rest.</summary>
    protected internal virtual void LastUpdate() { }
    protected internal virtual void OnDisable() { }
    /// <summary>At the end of the frame in which it was destroyed; children still live.</summary>
    protected internal virtual void OnDestroy() { }
    /// <summary>The object, or one above it, got another parent.</summary>
    protected internal virtual void OnParentChanged() { }
    /// <summary>A canvas group on the object, or above it, has another opacity.</summary>
    protected internal virtual void OnCanvasGroupChanged() { }
    /// <summary>The object's rectangle changed its size; also once when the component begins to run.</summary>
    protected internal virtual void OnResized() { }
    /// <summary>The window lost (true) or won (false) the player's attention.</summary>
    protected internal virtual void OnPause(bool paused) { }
    protected internal virtual void OnQuit() { }
    /// <summary>The object is no longer active in the scene; unlike <see cref="OnDisable"/> also on a disabled component.</summary>
    internal virtual void OnHidden() { }

    public T? Get<T>() where T : class => Node.Get<T>();
    public T? GetInChildren<T>(bool withInactive = false) where T : class => Node.GetInChildren<T>(withInactive);
    public T? GetInParents<T>() where T : class => Node.GetInParents<T>();

    /// <summary>Runs the first step at once, then one step a frame. The routine ends with its object's hiding or destruction.</summary>
    public Routine StartRoutine(IEnumerator steps, [CallerArgumentExpression(nameof(steps))] string name = "") => Routines.Start(this, steps, name);
    public void StopRoutine(Routine? routine) => Routines.Stop(routine);
    /// <summary>Stops this component's routines that were started by a call of the method of that name.</summary>
    public void StopRoutine(string name) => Routines.Stop(this, name);
    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>Calls the action after some game seconds, then again each interval if one is given.</summary>
    public Routine CallLater(Action action, float seconds, float interval = 0f) => Routines.Start(this, Later(action, seconds, interval), action.Method.Name);

    static IEnumerator Later(Action action, float seconds, float interval)
    {
        yield return Wait.Seconds(seconds);
        action();
        while (interval > 0f)
        {
            yield return Wait.Seconds(interval);
            action();
        }
    }

    /// <summary>Brings hooks and step lists in line with the object's present state.</summary>
    internal void Refresh()
    {
        if (Destroyed && !running)
            return;

        var inScene = Node.ActiveInScene;
        if (inScene && !awake)
        {
            awake = true;
            Frame.Guard(this, nameof(Awake), Awake);
            inScene = Node.ActiveInScene;
        }

        var run = awake && enabled && inScene && !Ended;
        if (run == running)
            return;
        running = run;
        if (run)
        {
            Frame.Enter(this);
            Frame.Guard(this, nameof(OnEnable), OnEnable);
        }
        else
        {
            Frame.Leave(this);
            Frame.Guard(this, nameof(OnDisable), OnDisable);
        }
    }

    internal bool Ended { get; private set; }

    internal void End()
    {
        if (Ended)
            return;
        if (running)
        {
            running = false;
            Frame.Leave(this);
            Frame.Guard(this, nameof(OnDisable), OnDisable);
        }
        Routines.StopAll(this);
        if (awake)
            Frame.Guard(this, nameof(OnDestroy), OnDestroy);
        Ended = true;
        Destroyed = true;
        Node.Forget(this);
    }
}

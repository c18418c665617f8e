namespace Tomoshibi;

/// <summary>A panel that a state machine shows and hides. Callers ask, and poll <see cref="IsOpen"/> or <see cref="IsClose"/>.</summary>
public abstract class BaseUI : Component
{
    protected Animator? m_Animator;
    PanelSwitch? panel;

    /// <summary>There as soon as it is asked for: a panel may get its first request while it is still hidden.</summary>
    PanelSwitch m_Switch => panel ??= new PanelSwitch(Get<Animator>(), back: BackKey);
    /// <summary>What "back" does while the panel is open; a panel without leaves it to what lies below.</summary>
    protected virtual Action? BackKey => null;

    protected override void Awake() => m_Animator = Get<Animator>();

    protected override void Update() => m_Switch.Serve(Open, Close);

    protected override void OnDestroy()
    {
        panel?.CloseRq();
        AllDestroyGameObjectAndCtrl();
    }

    public virtual void OpenRq(Action? a_CalleBackAfterOpening = null) => m_Switch.OpenRq(a_CalleBackAfterOpening);
    public virtual void CloseRq(Action? a_CalleBackAfterCloseing = null) => m_Switch.CloseRq(a_CalleBackAfterCloseing);
    protected void ForgetRequests() => m_Switch.Forget();
    public virtual void Open() => Trigger("Open");
    public virtual void Close() => Trigger("Close");
    /// <summary>Releases what the panel has made.</summary>
    public virtual void AllDestroyGameObjectAndCtrl() { }

    public bool IsOpen() => m_Switch.IsOpen;
    public bool IsClose() => m_Switch.IsClose;
    /// <summary>The opening or closing movement itself is running.</summary>
    public bool IsAnimate() => m_Animator != null && (m_Animator.RestsIn("Open") || m_Animator.RestsIn("Close"));

    protected void Trigger(string name)
    {
        if (m_Animator != null)
            m_Animator.SetTrigger(name);
    }
}

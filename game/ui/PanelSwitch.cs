namespace Tomoshibi;

/// <summary>
/// How everything that opens and closes by a state machine is asked to: a request is kept until the panel rests in the opposite state,
/// a later request replaces an earlier one, and the caller's action runs when the movement begins. "Back" belongs to the panel
/// from the request to open until the one to close, and does nothing before it comes: whoever opens it may be waiting for that.
/// </summary>
public sealed class PanelSwitch
{
    readonly Animator? animator;
    readonly string openRest, closeRest;
    readonly Action? back;
    bool openWanted, closeWanted;
    Action? opening, closing;

    public PanelSwitch(Animator? animator, string openRest = "OpenLoop", string closeRest = "CloseLoop", Action? back = null)
    {
        this.animator = animator;
        this.openRest = openRest;
        this.closeRest = closeRest;
        this.back = back is null ? null : () =>
        {
            if (!IsComing)
                back();
        };
    }

    /// <summary>A panel without a machine counts as open and never as closed.</summary>
    public bool IsOpen => animator == null || animator.RestsIn(openRest);
    public bool IsClose => animator != null && animator.RestsIn(closeRest);
    /// <summary>Closed, and nobody has asked it to open: whoever waits for the player's answer may go on.</summary>
    public bool IsGone => IsClose && !openWanted;
    /// <summary>Asked for, and not there yet. A hidden panel doesn't come.</summary>
    bool IsComing => openWanted && animator != null && animator.Node.ActiveInScene && !IsOpen;

    public void OpenRq(Action? whenOpening = null)
    {
        opening = whenOpening;
        (openWanted, closeWanted) = (true, false);
        if (back is not null)
            SA.m_AndroidBackKeyCtrl.RaiseBackKeyCallback(back);
    }

    public void CloseRq(Action? whenClosing = null)
    {
        closing = whenClosing;
        (openWanted, closeWanted) = (false, true);
        if (back is not null)
            SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(back);
    }

    /// <summary>Whatever was asked for will not happen.</summary>
    public void Forget() => openWanted = closeWanted = false;

    /// <summary>Called once a frame; carries out the request that is due by setting that trigger of the machine.</summary>
    public void Serve(string open = "Open", string close = "Close")
    {
        if (openWanted || closeWanted)
            Serve(Trigger(open), Trigger(close));
    }

    /// <summary>For a panel that does more than setting a trigger.</summary>
    public void Serve(Action open, Action close)
    {
        if (openWanted && IsClose)
        {
            open();
            openWanted = false;
            opening?.Invoke();
        }
        if (closeWanted && IsOpen)
        {
            close();
            closeWanted = false;
            closing?.Invoke();
        }
    }

    Action Trigger(string name) => () => animator!.SetTrigger(name);
}

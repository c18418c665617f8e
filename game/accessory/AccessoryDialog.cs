namespace Tomoshibi;

/// <summary>A dialog that its owner asks to open and close, and polls. While it is asked to be open, "back" is its own.</summary>
public abstract class AccessoryDialog : BaseDialogCtrl
{
    Animator? m_Animator;
    PanelSwitch? panel;

    PanelSwitch Panel => panel ??= new(m_Animator = Get<Animator>(), back: BackKey);

    /// <summary>Without one the owner sees to it.</summary>
    protected virtual Action? BackKey => null;

    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => !Node.ActiveInScene || Panel.IsClose;

    public virtual void OpenRq()
    {
        Node.Active = true;
        Panel.OpenRq();
    }

    public virtual void CloseRq() => Panel.CloseRq();

    public virtual void Open() => m_Animator!.SetTrigger("Open");
    public virtual void Close() => m_Animator!.SetTrigger("Close");

    protected override void Update() => Panel.Serve(Open, Close);

    protected override void OnDestroy() => panel?.CloseRq();
}

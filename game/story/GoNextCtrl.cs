namespace Tomoshibi;

/// <summary>The mark that asks for the next page.</summary>
public class GoNextCtrl : Component
{
    const string sStateCloseLoop = "MessageGo_CloseLoop", sStateOpenLoop = "MessageGo_OpenLoop", sTriggerOpen = "GoOpen", sTriggerClose = "GoClose";

    [Wired] Animator m_Animator = null!;
    PanelSwitch m_Switch = null!;

    protected override void Awake() => m_Switch = new(m_Animator, sStateOpenLoop, sStateCloseLoop);
    protected override void Update() => m_Switch.Serve(sTriggerOpen, sTriggerClose);

    protected override void OnDestroy()
    {
        if (GetInChildren<Image>(withInactive: true) is { } mark)
            mark.Sprite = null;
    }

    public void mfOpenRq()
    {
        // A hidden mark would never see the request; shown anew, it rests closed.
        Node.Active = true;
        m_Switch.OpenRq();
    }

    public void mfCloseRq() => m_Switch.CloseRq();
    public bool mfIsOpen() => m_Switch.IsOpen;
    public bool mfIsClose() => m_Switch.IsClose;
}

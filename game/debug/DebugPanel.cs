namespace Tomoshibi;

/// <summary>A panel of the drawer. It can be pushed aside so that only its edge is seen.</summary>
public abstract class DebugPanel : Component
{
    const float Strip = 100f;

    protected override void Awake() => Node.Active = false;

    public virtual void OpenRq() => Node.Active = true;
    public virtual void CloseRq() => Node.Active = false;

    /// <summary>What the drawer's button does.</summary>
    public virtual void Toggle()
    {
        if (Node.Active)
            CloseRq();
        else
            OpenRq();
    }

    public virtual void OnClickX() => CloseRq();

    public void OnClickOpenClose() => Node.AnchoredPosition = new(Node.AnchoredPosition.X < 0f ? 0f : Strip - Node.Size.X, 0f);

    protected static void Tell(string title, string message, string button = "閉じる", Action? then = null, int type = CommonDialogCtrl.TYPE_SMALL) =>
        SA.m_CommonDialogCtrl.OpenRq(type, title, message, false, "", null, true, button, () =>
        {
            SA.m_CommonDialogCtrl.CloseRq();
            then?.Invoke();
        }, false, "", null, false, true);
}

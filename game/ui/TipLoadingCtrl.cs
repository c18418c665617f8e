/*
 * Keeps an open flag that changes at once, so IsClose is the exact opposite of IsOpen. Awake puts
 * the component into SA.
 */
namespace Tomoshibi;

public partial class TipLoadingCtrl : Component
{
    bool isOpen;

    protected override void Awake() => SA.m_TipLoadingCtrl = this;

    public bool IsOpen() => isOpen;
    public bool IsClose() => !isOpen;
    public void SetTipsIdForTutorial(int tips_id) { }
    public void OpenRqExceptSetTips() => isOpen = true;
    public void CloseRq() => isOpen = false;
}

namespace Tomoshibi;

/// <summary>How much of a room is won: the bar between the player's side and the other.</summary>
public sealed class ContinualBattleRoomSuppressionGaugeCtrl : BaseGaugeCtrl
{
    public void Init(float currentValue, bool stopParticle) { }
    public void StartAnimation(float fTo) { }
    public bool IsAnimationComplete() => true;
    public void OpenRq() { }
    public void CloseRq() { }
    public bool IsOpen() => true;
    public bool IsClose() => true;
    public float GetUIHeight() => 0f;
    public void SetActiveAllResetButton(bool isActive) { }
    public void SetInteractiveAllResetButton(bool isInteractive) { }
    public void SetOnAllOnResetButtonClickCallback(Action? callback) { }
    public void SetCertificateButtonClickCallBack(Action? callback) { }
}

namespace Tomoshibi;

/// <summary>A whole room is won: its name is cut into the picture.</summary>
public sealed class ContinualBattleRoomTotalSuppressionViewCtrl : Component
{
    public void Init(Action? completeCallback) => completeCallback?.Invoke();
    public void PlaySpine() { }
}

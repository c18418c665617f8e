namespace Tomoshibi;

/// <summary>Points at the own racer.</summary>
public class BattlePvpUIPlayerArrow : Component
{
    public void UpdateMotionData(BattleMotionData? oldMotion, BattleMotionData? newMotion) { }
    public void UpdateBuffPosition(float x, float y) { }
    public void SetActive(bool active) => Node.Active = active;
}

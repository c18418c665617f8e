namespace Tomoshibi;

/// <summary>A bullet that belongs to a buff and hides with it.</summary>
public sealed class BattleBulletBuffCtrl : Component
{
    public void OnShowBuffEffect(BattleCharacterBase parent, bool isShow)
    {
        parent.SetTimeScaleSelf(isShow ? 1f : 0f);
        parent.SetAnimActive(isShow);
    }
}

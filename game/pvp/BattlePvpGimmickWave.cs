namespace Tomoshibi;

/// <summary>Things of a race that belong together.</summary>
public class BattlePvpGimmickWave : Component
{
    public virtual bool IsAnyCleared => false;
    public virtual bool IsClearContidionWave(BattleWave wave) => false;
}

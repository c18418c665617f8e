namespace Tomoshibi;

/// <summary>A rule of a race's map, told by waves of things that break.</summary>
public abstract class BattlePvpGimmickWave : Component
{
    public virtual bool IsAnyCleared => false;
    /// <summary>Nobody strikes it by himself any more, or not yet.</summary>
    public virtual bool IsIgnoreWave(BattleCharacterBase _gimick) => false;
    public virtual bool IsClearContidionWave(BattleWave _wave) => false;
    public virtual bool IsClearTarget(BattleCharacterBase _target) => false;
    public virtual void UpdateManual() { }
    public virtual void AddGimmick(BattleGimmick gimmickObj) { }
    public virtual void OnClearMap(BattleMapParam mapParam) { }

    public void OnEnemyDead(BattleCharacterBase enemyObj) => UpdateManual();

    protected static bool Holds(BattleWave? wave, BattleCharacterBase actor) =>
        wave != null && wave.Gimmicks.Exists(gimmick => gimmick != null && gimmick.UnitId == actor.UnitId);
}

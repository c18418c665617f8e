namespace Tomoshibi;

/// <summary>Who falls behind is fetched; and whom a racer goes for on its own.</summary>
public sealed partial class BattlePvpPlayerCtrl
{
    public float WarpWarningTime { get; set; }
    public float WarpLostCount { get; set; }
    float m_AttackIgnoreTargetTime;

    public bool IsTimeOverWaitIgnoreTarget => m_AttackIgnoreTargetTime > 0f;
    public bool IsOrdarGimmickAutoWait => false;
    public bool CheckAutoAttack => true;

    /// <summary>Each frame, after everything else that the racer does.</summary>
    void UpdateWarp() { }
    /// <summary>Each frame, with the racer's other clocks.</summary>
    void UpdateIgnoreTargetTime() { }

    public bool IsPvpTarget(BattleCharacterBase _enemy) => false;
    public bool UpdateHitWall(BattleCharacterBase? hitWall) => false;
}

/*
 * Frees the players from the debuff groups in m_DebuffGroupIds once no other gimmick with its Id
 * is left. Update tries this after its death, and OnDestroy tries once more if it has not been
 * done.
 */
namespace Tomoshibi;

/// <summary>Weakens the party as long as one of its kind stands.</summary>
public sealed class BattleGimmickElementPillar : BattleGimmick
{
    [Wired(Optional = true)] int[] m_DebuffGroupIds = [];
    bool m_DebuffDetachFlg;

    protected override void Update()
    {
        base.Update();
        if (!m_DebuffDetachFlg && IsDead)
            DetachDebuff();
    }

    public override bool DamageModeChange(DamageArg arg, out bool isUpperBlocked)
    {
        isUpperBlocked = false;
        return FallIfDead();
    }

    public void DetachDebuff()
    {
        // Another of the same Id blocks this while it is listed, even when dead. The flag then
        // stays false, so Update tries again each frame.
        if (SQ_BattleCtrl.Instance == null || Battle.Map == null
            || Battle.Map.EnemyGimmicks.Exists(other => other != null && other.UnitId != UnitId && other.Id == Id))
            return;
        foreach (var player in Battle.AllPlayer)
            if (player != null)
                foreach (var group in m_DebuffGroupIds)
                    player.Buff?.DetachBuff(group, BUFF_CANCEL_CONDITION.NORMAL, null);
        m_DebuffDetachFlg = true;
    }

    protected override void OnDestroy()
    {
        if (!m_DebuffDetachFlg)
            DetachDebuff();
        base.OnDestroy();
    }
}

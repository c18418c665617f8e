/*
 * Waits until the fight is won, then starts its SKILL1 motion, and plays each motion on several
 * skeletons at once. Update watches for the moment, and SetAnim spreads the motion's name over
 * m_Anims with a suffix for each.
 */
namespace Tomoshibi;

/// <summary>Wakes when the last shade has gone.</summary>
public sealed class BattleGimmickMagicCircle : BattleGimmick
{
    [Wired(Optional = true)] Skeleton[] m_Anims = [];
    /// <summary>What each of them adds to the name of a motion.</summary>
    [Wired(Optional = true)] string[] m_AnimName = [];

    public override void Init(ushort unitId, BattleCharacterBase? rootParent, string? enemy_id, int lv, BattleBuff buff, REGION region, bool isLeft,
        Vector3 angle, Vector3 scale, string? gimmickParam, int attackLinkId, string territorySuffix, CHARA_MODE motionId)
    {
        (m_IsBillBoard, m_IsEffectBillBoard) = (true, false);
        base.Init(unitId, rootParent, enemy_id, lv, buff, region, isLeft, angle, scale, null, attackLinkId, territorySuffix, motionId);
    }

    protected override void Update()
    {
        // No living enemy is not enough, since a later wave may still be to come: all waves must
        // have started, unless the map has no parameters. Leaving the wait mode keeps it from
        // firing again.
        if (m_Mode.IsWait() && !Battle.Enemies.Exists(static enemy => enemy != null && !enemy.IsDead)
            && (Battle.Map.CurrentMapParam == null || Battle.Map.CurrentMapParam.WaveParams.All(static wave => wave.IsActive))
            && m_BattleMotion?.Get((int)CHARA_MODE.SKILL1, 0f) is not null)
            ModeChange(CHARA_MODE.SKILL1);
        base.Update();
    }

    public override bool DamageModeChange(DamageArg arg, out bool isUpperBlocked)
    {
        isUpperBlocked = false;
        return FallIfDead();
    }

    public override void ChargeMax()
    {
        base.ChargeMax();
        // Loops over a copy, so an effect may drop out of m_ChildEffects as it ends.
        foreach (var effect in m_ChildEffects.ToArray())
            if (effect != null)
                effect.SetEnd();
    }

    public override bool SetAnim(int index, string? name, BattleEventObjectColor? eventObj)
    {
        if (index != 0 || m_Anims.Length == 0)
            return base.SetAnim(index, name, eventObj);
        // A name "wait" with the suffix "_b" plays "wait_b", and a missing suffix adds nothing.
        // The result is that of the last skeleton, and only m_Anim receives the event colour.
        var isPlaying = true;
        for (var i = 0; i < m_Anims.Length; i++)
            isPlaying = SetAnim(m_Anims[i], string.IsNullOrEmpty(name) ? name : name + m_AnimName.ElementAtOrDefault(i),
                m_Anims[i] == m_Anim ? eventObj : null);
        return isPlaying;
    }
}

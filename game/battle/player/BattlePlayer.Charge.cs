/*
 * Turns the time the attack button has been held into effects and sounds, row by row. UpdateCharge
 * measures that time from two starting points: the loop from its last restart, the charge itself
 * from the moment a charging motion began. KeepCharge carries the second over from one motion to
 * the next, and ForgetCharge sets the loop back for a new press. The coins decide whether the
 * charge itself is shown.
 */
namespace Tomoshibi;

/// <summary>The attack button held down: what shines, sounds, and lets go in the end.</summary>
public sealed partial class BattlePlayer
{
    const float ChargeDelay = 0.2f;

    /// <summary>
    /// The loop's starting point; at first 0.2, so a short tap shows nothing.
    /// </summary>
    float m_ChargeEffectStartPressTime, m_ChargeEffectLastTime = ChargeDelay;
    BattleEffectData? m_BattleChargeEffectData, m_BattleChargeLoopEffectData;
    BattleSeData? m_BattleChargeSeData, m_BattleChargeLoopSeData;
    int m_NextChargeNeedCount;

    /// <summary>Coins that her next charged blow costs.</summary>
    public int NextChargeNeedCount => m_NextChargeNeedCount;

    public override void SetNextChargeLimit(int coins) => m_NextChargeNeedCount = coins;

    public override bool IsCoinEnough(int coins)
    {
        var owned = (int)(m_Buff?.GetBuffParamSum(BUFF_ID.COUNT_BUFF, 1f) ?? 0f);
        // Parts of a coin are cut off, and owning none is not enough even when the price is 0.
        return owned > 0 && owned >= coins;
    }

    /// <summary>Whoever counts coins needs enough of them.</summary>
    public bool CheckExceptionsForCharge() => !HasBuff(BUFF_ID.COUNT_LIMIT_BUFF) || HasBuff(BUFF_ID.COUNT_BUFF) && IsCoinEnough(m_NextChargeNeedCount);

    void UpdateCharge()
    {
        if (m_BattleMotionData is not { } motion)
            return;
        var isCharging = CheckExceptionsForCharge();
        if ((CHARA_MODE)motion.ChargeEffectId is CHARA_MODE.ATTACK1_CHARGE or CHARA_MODE.ATTACK3_CHARGE1_EFFECT
            && m_ReviseCtrl.GetReviseValue(CharaReviseType.UNLOCK_CHARGE_ATTACK) <= 0f)
        {
            // The charge isn't learned yet, so the button is made to look released and never
            // pressed. The time held is then 0, and the method ends below without showing
            // anything.
            m_Input.AttackButtonPressTime = 0f;
            m_Input.AttackButtonLastPressTime = IBattleInput.Never;
            m_Input.IsAttackButtonPress = false;
            isCharging = false;
        }
        // Here only the charge's own effect is withheld; the button stays held and the loop goes
        // on.
        if ((CHARA_MODE)motion.ChargeEffectId == CHARA_MODE.ATTACK3_CHARGE2_EFFECT && m_ReviseCtrl.GetReviseValue(CharaReviseType.UNLOCK_CHARGE_ATTACK2) <= 0f)
            isCharging = false;
        var held = m_Input.AttackButtonPressTime;
        if (held <= m_ChargeEffectLastTime)
            return;
        if (motion.ChargeLoopEffectId > 0
            && !PlayCharge(motion.ChargeLoopEffectId, held - m_ChargeEffectLastTime, ref m_BattleChargeLoopEffectData, ref m_BattleChargeLoopSeData))
        {
            // The loop has run out and begins again from now. Started at 0.2 and out of rows at
            // 1.2, it is at 0.02 when the button has been held 1.22. The last rows are forgotten
            // so that they can play again.
            m_ChargeEffectLastTime = held;
            m_BattleChargeLoopEffectData = null;
            m_BattleChargeLoopSeData = null;
        }
        if (isCharging && CharacterType != CHARACTER_TYPE.PHOTON_PLAYER && motion.ChargeEffectId > 0)
            PlayCharge(motion.ChargeEffectId, held - m_ChargeEffectStartPressTime, ref m_BattleChargeEffectData, ref m_BattleChargeSeData);
    }

    /// <summary>False when nothing is left to show.</summary>
    bool PlayCharge(int id, float time, ref BattleEffectData? lastEffect, ref BattleSeData? lastSe)
    {
        var effects = m_BattleEffect!.GetDatas(id, time, lastEffect, !Battle.IsCoop);
        foreach (var row in effects)
        {
            // The row already playing may be among those returned; it counts as something left to
            // show but isn't started twice.
            if (row == lastEffect)
                continue;
            PlayEffect(row, time, false);
            lastEffect = row;
        }
        foreach (var row in m_BattleSe!.GetDatas(id, time, lastSe))
        {
            if (row == lastSe)
                continue;
            PlaySe(row);
            lastSe = row;
        }
        // Only effects keep a loop alive, not sounds.
        return effects.Count > 0;
    }

    void KeepCharge(BattleMotionData? old, BattleMotionData? motion)
    {
        // A following motion with the same charge effect keeps its last row, so the effect isn't
        // started again.
        if (motion is null || m_BattleChargeEffectData?.Id != motion.ChargeEffectId)
            m_BattleChargeEffectData = null;
        // Set only on coming from a motion without a charge. If that happens at 0.5 seconds held,
        // the effect is 0.3 seconds in at 0.8.
        if (motion is { ChargeEffectId: > 0 } && old is null or { ChargeEffectId: < 1 })
            m_ChargeEffectStartPressTime = m_Input.AttackButtonPressTime;
    }

    void ForgetCharge()
    {
        // Without this a new press would stay dark until it had lasted longer than the old one.
        m_ChargeEffectLastTime = ChargeDelay;
        m_BattleChargeEffectData = m_BattleChargeLoopEffectData = null;
    }
}

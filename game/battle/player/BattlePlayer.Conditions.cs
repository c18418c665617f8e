/*
 * CheckCondition says whether a way of the chain is open, by what she has learned, her buffs and
 * the locks of coop. Once a way is taken, OnConditionChange settles it: it may put another motion
 * in place of the chosen one, and otherwise has Pay take the skill's use or the gauge. A super
 * skill stops the game's time in SuperSkillSuccess, and it runs again when the motion
 * SUPER_SKILL_END reaches EndSuperSkill.
 */
using static Tomoshibi.BattleDefine.CONDITION;

namespace Tomoshibi;

/// <summary>Which ways her chains are open to her, and what it costs to go them.</summary>
public sealed partial class BattlePlayer
{
    const float FadeTime = 0.5f;

    /// <summary>
    /// The base has to agree before anything else is asked. Conditions named here are decided by
    /// their own line alone; the coop locks are asked only for the rest, and a missing lock closes
    /// nothing.
    /// </summary>
    public override bool CheckCondition(BattleChainData chainData, int index) =>
        base.CheckCondition(chainData, index) && chainData.NextConditionTypes[index] switch
        {
            ON_JUST_ATTACK => Has(chainData.NextMotionIds[index] == CHARA_MODE.JUST_ATTACK7
                ? CharaReviseType.UNLOCK_JUST_ATTACK2 : CharaReviseType.UNLOCK_JUST_ATTACK1),
            DUSH_ATTACK_ON_ATTACK => Has(CharaReviseType.UNLOCK_DASH_ATTACK),
            MODE_CHANGE_ON_ATTACK or MODE_CHANGE_ON_FLICK_2 or MODE_CHANGE_ON_FLICK_4 or MODE_CHANGE_ON_FLICK_6 or MODE_CHANGE_ON_FLICK_8
                or MODE_CHANGE_BUFF_END_ANIME or MODE_CHANGE_BUFF_AUTO or MODE_CHANGE_FLICK or MODE_CHANGE_STICK => HasBuff(BUFF_ID.MODE_CHANGE),
            ON_JUST_HOLD_ATTACK => CheckExceptionsForCharge(),
            EX_ATTACK_FLICK_2 or EX_ATTACK_FLICK_4 or EX_ATTACK_FLICK or EX_ATTACK_FLICK_6 or EX_ATTACK_FLICK_8 =>
                Has(CharaReviseType.UNLOCK_JUST_ATTACK1) || HasBuff(BUFF_ID.MODE_CHANGE),
            EX_DASH_FLICK => Has(CharaReviseType.UNLOCK_DASH) || HasBuff(BUFF_ID.DASH_CANCEL),
            SKILL_DASH_FLICK => HasBuff(BUFF_ID.SKILL_DASH_CANCEL),
            RECOVER_BUFF_HOLD_ATTACK or RECOVER_BUFF_HOLD_ATTACK_AND_GROUND => HasBuff(BUFF_ID.DOWN_RECOVER) || HasBuff(BUFF_ID.DOWN_RECOVER_COUNT),
            COMMON_THROW_ENABLE_HIT_ATTACK_AND_DAMAGE_MODE => m_CommonThrow is not null,
            _ => m_CoopSpecialSkillLockCtrl?.CheckCondition(chainData, index) != false
                && (!Battle.IsCoop || BattleCoopSpecialSkillLockCtrl.CheckCondition(this, chainData, index)),
        };

    /// <summary>
    /// A revise value above zero means learned.
    /// </summary>
    bool Has(CharaReviseType learned) => m_ReviseCtrl.GetReviseValue(learned) > 0f;

    public override void OnConditionChange(CONDITION cond, ref CHARA_MODE motionId)
    {
        if (cond.IsSuperSkillButton() && HasBuff(BUFF_ID.ORIGINAL_COMBO))
        {
            // In the original combo the button leads to another motion, and Pay is passed over, so
            // no gauge is taken here.
            motionId = CHARA_MODE.NO_STOP_SUPER_SKILL_START;
            if (Id != Define.KAGE_FERROTAN_CHARA_ID)
                Land();
        }
        else
        {
            // When the coop lock takes the change over, nothing is paid and the race isn't told.
            if (m_CoopSpecialSkillLockCtrl?.OnConditionChange(cond, ref motionId) == true)
                return;
            Pay(cond, motionId);
            // Only the step into a dash counts, not one dash following another.
            if (!m_Mode.IsDash() && motionId.IsDash())
                m_Buff?.OnDashFromChara();
        }
        // Told last, so that it hears of the motion that was finally chosen.
        if (Battle.IsOsd)
            m_PvpCtrl?.OnConditionChange(cond, motionId);
    }

    void Land()
    {
        var place = Node.Position;
        // SetPos takes the place and the way there: from a height of 3 the way is -3.
        SetPos(place.OnGround(), new(0f, -place.Y, 0f));
    }

    void Pay(CONDITION cond, CHARA_MODE motionId)
    {
        switch (cond)
        {
            case >= ON_SKILL1 and <= ON_SKILL7:
                // The seven conditions follow one another, so ON_SKILL3 gives index 2. An empty
                // slot costs nothing.
                m_CurrentSkillIndex = cond - ON_SKILL1;
                if (CurrentSkill is not { } skill)
                    break;
                skill.UseCount(1);
                m_Buff?.OnParentSkill(skill);
                if (Battle.IsOsd)
                    m_PvpCtrl?.OnSkillCoinLost(m_CurrentSkillIndex);
                break;
            case ON_SKILL_ANY_NO_USE_COUNT:
                break;
            case UNIQUE_ACTION_WITH_SUPER_SKILL_BUTTON when IsUniqueActionOnSuperSkillButton():
                // Takes a share of the full gauge, not of what is left: 0.3 of 100 costs 30.
                m_SuperSkillGauge -= ShareOf(BUFF_ID.UNIQUE_ACTION_ON_SUPER_SKILL) * m_SuperSkillGaugeMax;
                break;
            case ON_SUPER_SKILL or ON_SUPER_SKILL_IN_AIR_DAMAGE or ON_SUPER_SKILL_COOP_LOCKED or NO_STOP_SUPER_SKILL_SUCCESS or NO_STOP_FORCE_SUPER_SKILL:
                SuperSkillCount++;
                // With this buff the gauge is set to a share of its maximum and time isn't
                // stopped. In an Osd battle the gauge stays as it is.
                if (HasBuff(BUFF_ID.COUNTER_OUGI))
                {
                    if (!Battle.IsOsd)
                        m_SuperSkillGauge = ShareOf(BUFF_ID.COUNTER_OUGI) * m_SuperSkillGaugeMax;
                }
                else
                    SuperSkillSuccess(motionId);
                m_DodgeAttacker = null;
                if (cond == ON_SUPER_SKILL_IN_AIR_DAMAGE)
                    Land();
                break;
            default:
                // Any other condition is free, but this motion ends the super skill and has to let
                // time go on.
                if (motionId == CHARA_MODE.SUPER_SKILL_END)
                    EndSuperSkill();
                break;
        }
    }

    /// <summary>The world holds its breath for her.</summary>
    public override void SuperSkillSuccess(CHARA_MODE motion)
    {
        m_CoopSpecialSkillLockCtrl?.OnSuperSkillSuccess(motion);
        if (Battle.IsOsd)
            m_PvpCtrl?.UseSuperSkill();
        // She is taken out of the game's time before that time is set to 0, or she would stand
        // still with everybody else.
        SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NO_SCALE);
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL, 0f, -1f);
        Battle.m_BattleUI.Fade(false, FadeTime, false, false);
        m_SuperSkillGauge = 0f;
        // Her bullets stop with the world, except those whose handle asks to go on with her.
        foreach (var bullet in m_BulletList)
            if (bullet != null && bullet.Get<BattleExtensionHandle>() is { } handle
                && handle.IsExceptionHandle(BattleExtensionHandle.ExceptionHandle.PARENT_SUPER_SKILL_SUCCESS_IS_NO_GAME_TIME_SCALE))
                bullet.SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NO_SCALE);
        if (IsNpc)
            Battle.BattleCamera.LookTarget = this;
    }

    void EndSuperSkill()
    {
        SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NON);
        // When every stage is over and the game isn't lost, only her own time scale is put back;
        // the world's time and the interface stay as the super skill left them.
        if (Battle.IsAllStageEnd && !Battle.IsGameOver)
            return;
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL, 1f, -1f);
        Battle.ResetNoTimeScale = false;
        Battle.m_BattleUI.Fade(true, FadeTime, false, false);
    }

    public void ChargeSuperSkillGauge(float gauge, bool enableBuff)
    {
        if (Battle.IsOsd || HasBuff(BUFF_ID.SHADOW_SUPER_SKILL))
            return;
        // A loss stops at 0 and heeds neither the pause nor the buffs.
        if (gauge < 0f)
        {
            m_SuperSkillGauge = Math.Max(m_SuperSkillGauge + gauge, 0f);
            return;
        }
        var rate = enableBuff && m_Buff is not null ? m_Buff.GetBuffParamSumMul(BUFF_ID.SUPER_SKILL_GAUGE_RATEUP, 1f) : 1f;
        // A paused gauge gains nothing. With 90 of 100, a rate of 1.5 and 10 to add, the sum of
        // 105 is cut to 100.
        if (!IsPauseSuperSKillGauge && rate > 0f)
            m_SuperSkillGauge = Math.Min(m_SuperSkillGauge + rate * gauge, m_SuperSkillGaugeMax);
    }

    /// <summary>In whole gauges.</summary>
    public void ChargeSuperSkillNum(float num) => ChargeSuperSkillGauge(m_SuperSkillGaugeMax * num, enableBuff: false);
}

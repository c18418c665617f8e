/*
 * Answers whether the input fulfils a condition of a motion chain. TestInput picks the test by
 * condition; buttons and flicks are remembered for Battle.ScaledPreInputTime, so a press slightly
 * too early still counts. Tests that use up a press do so at the end of their && chain through the
 * Use methods, which return true for that purpose. A condition that fails earlier in the chain
 * therefore leaves the press to others. Timing, stick direction, skills and gauge have helpers of
 * their own.
 */
using static Tomoshibi.BattleDefine.CONDITION;

namespace Tomoshibi;

/// <summary>Conditions of a chain that ask what its player, or its mind, wants. A press that leads somewhere is used up.</summary>
public partial class BattleCharacterBase
{
    /// <summary>How far a flick or stick must lean one way to mean it: the sine of 22.5 degrees.</summary>
    const float Leaning = 0.38268346f;
    /// <summary>
    /// An eighth of pi, or 22.5 degrees: half the width of one of the eight stick sectors.
    /// </summary>
    const float Eighth = 0.3926991f;
    /// <summary>
    /// Two pi, in radians.
    /// </summary>
    const float FullTurn = 6.2831855f;

    /// <summary>
    /// Compares raw numbers, so renumbering CONDITION members changes the answer. Here "and" binds
    /// tighter than "or", and both ends belong to a range: 10 and 35 pass, 36 does not.
    /// </summary>
    static bool IsInputCondition(CONDITION condition) =>
        (int)condition is 5 or >= 10 and <= 35 or 40 or 41 or >= 50 and <= 57 or >= 60 and <= 66 or >= 71 and <= 81
            or >= 300 and <= 321 or >= 340 and <= 348 or 353 or 354 or 360 or 361 or 370
            or >= 604 and <= 615 or 1000 or 1001 or 1010 or 1011 or 1020 or 1022 or 2004;

    /// <summary>Whom it fights: the choice of a shade's mind, or the one that its moves look for.</summary>
    protected BattleCharacterBase? Target => this is BattleEnemy enemy ? enemy.m_AiTarget : m_HomingTarget;

    /// <summary>
    /// A tap counts only after the stick is let go, and only while the press is recent enough.
    /// </summary>
    bool IsTapped => m_Input.LastStickPressTime < Battle.ScaledPreInputTime && !m_Input.IsStickPress;
    /// <summary>
    /// True for a press in this very moment or a remembered one; merely keeping the button down
    /// does not count once the window has passed. IsAttackDown is the opposite: it accepts a held
    /// button but no remembered press.
    /// </summary>
    bool IsAttackPressed => m_Input.IsAttackButtonPressNow || m_Input.AttackButtonLastPressTime < Battle.ScaledPreInputTime;
    bool IsAttackDown => m_Input.IsAttackButtonPressNow || m_Input.IsAttackButtonPress;
    bool IsSuperSkillPressed => m_Input.SuperSkillButtonLastPressTime < Battle.ScaledPreInputTime;

    /// <summary>
    /// The fight's first moment breaks off whatever somebody does: a skill would be spent in vain, a great art leave the world without its time.
    /// </summary>
    static bool IsBeginning => Battle.m_Mode == SQ_BattleCtrl.MODE.WAVE_IN_LOOP;

    public bool IsHoldAttack() => InputAttackEnable && (IsAttackDown || m_Input.AttackButtonLastPressTime < Battle.ScaledPreInputTime);

    /// <summary>
    /// Only ON_SKILL_ANY writes to effective, so the caller must set it beforehand. Conditions that
    /// no case or flick test knows give false.
    /// </summary>
    bool TestInput(CONDITION condition, float deltaTime, ref CONDITION effective)
    {
        switch (condition)
        {
            case ON_STICK_TAP: return InputStickEnable && !HasBuff(BUFF_ID.STICK_TAP_GURAD) && IsTapped && UseTap();
            case STICK or MODE_CHANGE_STICK: return InputStickEnable && m_Input.IsStickInput;
            case NO_STICK: return InputStickEnable && !m_Input.IsStickInput;
            case >= STICK_BACK_DOWN and <= STICK_FRONT_UP: return InputStickEnable && m_Input.IsStickInput && StickSector() == condition;

            case ON_ATTACK or OSD_COIN_LOST_ON_ATTACK or DUSH_ATTACK_ON_ATTACK or MODE_CHANGE_ON_ATTACK:
                return InputAttackEnable && IsAttackPressed && UseAttack();
            case HOLD_ATTACK or RECOVER_BUFF_HOLD_ATTACK or RECOVER_BUFF_HOLD_ATTACK_AND_GROUND: return TestHold(condition, deltaTime);
            case RELEASE_ATTACK: return InputAttackEnable && !m_Input.IsAttackButtonPress;
            case CHARGE_RELEASE_ATTACK: return InputAttackEnable && !m_Input.IsAttackButtonPress && IsChargeEnd;
            case CHARGE_HOLD_ATTACK: return InputAttackEnable && IsChargeEnd;
            case ON_JUST_HOLD_ATTACK: return InputAttackEnable && IsAttackDown && UseAttack();
            case ON_REPEAT_ATTACK or OSD_ON_REPEAT_ATTACK: return InputAttackEnable && m_Input.AttackButtonRepeatNum > 2;
            case ON_DODGE_AND_ATTACK: return InputAttackEnable && this is BattlePlayer player && player.DodgeAttacker != null && IsAttackPressed && UseAttack();
            case ON_NEUTRAL_ATTACK: return InputAttackEnable && IsAttackPressed && !m_Input.IsStickInput && UseAttack();
            // Multiplying by MoveSign turns left and right into back and front: with MoveSign -1,
            // a stick X of 0.4 gives -0.4 and counts as back.
            case RELEASE_ATTACK_AND_BACK: return InputAttackEnable && !m_Input.IsAttackButtonPress && m_Input.StickInput.X * MoveSign < 0f;
            // UseDamage sets m_DamageCount to 0, so one guarded blow allows one answer. It stands
            // after the press test, or the guard would be spent without an attack.
            case ON_GUARD_AND_ATTACK: return InputAttackEnable && m_DamageCount > 0f && IsAttackPressed && UseDamage() && UseAttack();
            case ON_JUST_ATTACK: return TestJustInput(ChainTime, m_Input.IsAttackButtonPressNow);
            case ON_JUST_RELEASE_ATTACK: return TestJustInput(ChainTime, !m_Input.IsAttackButtonPress);
            case ON_JUST_RELEASE_ATTACK2: return TestJustInput(m_ModeTime, !m_Input.IsAttackButtonPress);
            case LEVER_ROUND: return TestLeverRound();

            case ON_SKILL_ANY or ON_SKILL_ANY_NO_USE_COUNT: return TestAnySkill(condition, ref effective);
            case >= ON_SKILL1 and <= ON_SKILL8: return InputSkillEnable && TestSkill(condition - ON_SKILL1);
            // The forced way needs no button and uses up no press, but it too is closed while the
            // fight begins.
            case ON_SUPER_SKILL or ON_SUPER_SKILL_IN_AIR_DAMAGE:
                return !IsBeginning && InputSuperSkillEnable
                    && (IsSuperSkillEnable() && IsSuperSkillPressed && UseSuperSkill() || IsForceSuperSkill());
            case ON_SUPER_SKILL_COOP_LOCKED: return this is BattlePlayer { SpecialSkillLockCtrl.Mode: BattleCoopSpecialSkillLockCtrl.MODE.LOCKED };
            // A player without a lock controller counts as failed; an actor that is no player
            // fulfils neither this condition nor the locked one.
            case ON_SUPER_SKILL_COOP_LOCK_FAILED:
                return this is BattlePlayer { SpecialSkillLockCtrl: null or { Mode: BattleCoopSpecialSkillLockCtrl.MODE.FAILED_LOCK } };
            case NO_STOP_SUPER_SKILL_SUCCESS: return InputSuperSkillEnable && !Battle.IsEvent;
            case NO_STOP_FORCE_SUPER_SKILL: return InputSuperSkillEnable && !Battle.IsEvent && IsForceSuperSkill();
            case UNIQUE_ACTION_WITH_SUPER_SKILL_BUTTON:
                return InputSuperSkillEnable && HasBuff(BUFF_ID.UNIQUE_ACTION_ON_SUPER_SKILL) && IsSuperSkillPressed && UseSuperSkill();
            case SUPERSKILL_GAUGE_CHECK_AND_HOLD_ATTACK: return TestGaugeForHold();

            case ON_STICK_TAP_WHEN_CAN_WOODEN_DUMMY: return InputStickEnable && IsTapped && HasBuff(BUFF_ID.WOODEN_DUMMY) && SendDummy() && UseTap();
            // The product is 1 when the target looks towards this actor. With the actor at X 5 and
            // the target at 3 looking right, 1 * 1 fulfils FRONT; if the target looks left, -1
            // fulfils REV. Equal X counts as standing to its right.
            case STICK_AND_SKILL1_AND_TARGET_FRONT or STICK_AND_SKILL1_AND_TARGET_REV:
                return IsSkillWithStick && Target.Alive() is { } faced
                    && (Node.Position.X >= faced.Node.Position.X ? 1 : -1) * (faced.IsLeft ? -1 : 1)
                        == (condition == STICK_AND_SKILL1_AND_TARGET_FRONT ? 1 : -1);
            // Here the stick is compared with the side the target is on: actor at 5, target at 8
            // and stick X 0.6 give 1 * 1, which is FRONT; stick X -0.6 gives BACK. A stick X of 0
            // counts as right.
            case STICK_FRONT_TARGET_AND_SKILL1_AND or STICK_BACK_TARGET_AND_SKILL1_AND:
                return IsSkillWithStick && Target.Alive() is { } aimed
                    && (aimed.Node.Position.X >= Node.Position.X ? 1 : -1) * (m_Input.StickInput.X >= 0f ? 1 : -1)
                        == (condition == STICK_FRONT_TARGET_AND_SKILL1_AND ? 1 : -1);
            case DIR_BACK_TARGET_ON_MOVE: return InputStickEnable && Target.Alive() is { } behind && IsSteeringBackFrom(behind.Node.Position);
            case DIR_BACK_TARGET_POSITION_ON_MOVE: return InputStickEnable && this is BattleEnemy enemy && IsSteeringBackFrom(enemy.MoveTargetPos);
            default: return IsFlickCondition(condition) && TestFlick(condition);
        }
    }

    static bool IsFlickCondition(CONDITION condition) => condition is FLICK_2 or FLICK_4 or FLICK or FLICK_6 or FLICK_8
        or EX_ATTACK_FLICK_2 or EX_ATTACK_FLICK_4 or EX_ATTACK_FLICK or EX_ATTACK_FLICK_6 or EX_ATTACK_FLICK_8 or EX_DASH_FLICK or SKILL_DASH_FLICK
        or MODE_CHANGE_ON_FLICK_2 or MODE_CHANGE_ON_FLICK_4 or MODE_CHANGE_ON_FLICK_6 or MODE_CHANGE_ON_FLICK_8 or MODE_CHANGE_FLICK
        or NO_ARROW_FLICK_4 or NO_ARROW_FLICK_6 or NO_ARROW_HOLD_ATTACK_AND_FLICK_4 or NO_ARROW_HOLD_ATTACK_AND_FLICK;

    /// <summary>Directions are those of a number pad, seen by somebody who looks to the right.</summary>
    bool TestFlick(CONDITION condition)
    {
        var isHeld = condition is NO_ARROW_HOLD_ATTACK_AND_FLICK_4 or NO_ARROW_HOLD_ATTACK_AND_FLICK;
        // The held variants also need the attack button, and a flick older than the pre-input
        // window no longer counts.
        if (!InputStickEnable || isHeld && !IsHoldAttack() || m_Input.LastFlickTime >= Battle.ScaledPreInputTime)
            return false;
        var flick = m_Input.FlickInput;
        // Each direction looks at one axis only, so a diagonal flick fits two: (0.6, 0.8) with
        // MoveSign 1 passes both the 6 and the 8 conditions. Names without a number take any
        // direction.
        var isRightWay = condition switch
        {
            FLICK_2 or EX_ATTACK_FLICK_2 or MODE_CHANGE_ON_FLICK_2 => flick.Y < -Leaning,
            FLICK_4 or EX_ATTACK_FLICK_4 or MODE_CHANGE_ON_FLICK_4 or NO_ARROW_FLICK_4 or NO_ARROW_HOLD_ATTACK_AND_FLICK_4 => flick.X * MoveSign < -Leaning,
            FLICK_6 or EX_ATTACK_FLICK_6 or MODE_CHANGE_ON_FLICK_6 or NO_ARROW_FLICK_6 => flick.X * MoveSign > Leaning,
            FLICK_8 or EX_ATTACK_FLICK_8 or MODE_CHANGE_ON_FLICK_8 => flick.Y > Leaning,
            _ => true,
        };
        if (!isRightWay)
            return false;
        // The tap is used up with the flick, so that one movement of the stick cannot also fulfil
        // ON_STICK_TAP. The held variants spend the attack press as well.
        m_Input.LastFlickTime = IBattleInput.Never;
        UseTap();
        if (isHeld)
            UseAttack();
        if (condition != FLICK && m_EffectComboRing != null)
            m_EffectComboRing.SetJust();
        return true;
    }

    CONDITION StickSector()
    {
        // Mirroring X by MoveSign puts the front at angle 0 for both facings. Atan2 gives values
        // from -pi to pi, so negative ones are lifted by a full turn: stick (0, -1) gives -1.571,
        // then 4.712, which is STICK_DOWN.
        var angle = MathF.Atan2(m_Input.StickInput.Y, m_Input.StickInput.X * MoveSign);
        if (angle < 0f)
            angle += FullTurn;
        // Sector borders lie 45 degrees apart, starting at 22.5. The front straddles angle 0 and
        // therefore needs both the first and the last arm.
        return angle switch
        {
            < Eighth => STICK_FRONT,
            < 1.1780972f => STICK_FRONT_UP,
            < 1.9634955f => STICK_UP,
            < 2.7488937f => STICK_BACK_UP,
            < 3.5342917f => STICK_BACK,
            < 4.3196902f => STICK_BACK_DOWN,
            < 5.1050882f => STICK_DOWN,
            < 5.8904862f => STICK_FRONT_DOWN,
            _ => STICK_FRONT,
        };
    }

    /// <summary>A press before the right moment spoils it until the chain goes on.</summary>
    bool TestJustInput(float time, bool isPresent)
    {
        if (!InputAttackEnable || !isPresent)
            return false;
        // Clearing m_ChainEnable makes the later test inside the window fail too. For the release
        // conditions isPresent just means that the button is up, so not holding it before the
        // window spoils the chance as well.
        if (time < Battle.GameConstJustInputTimeStart)
        {
            if (m_EffectComboRing != null)
                m_EffectComboRing.SetFast();
            m_ChainEnable = false;
            return false;
        }
        // The window includes its start and excludes its end. Being late only shows on the ring
        // and leaves m_ChainEnable alone.
        if (time >= Battle.GameConstJustInputTimeEnd)
        {
            if (m_EffectComboRing != null)
                m_EffectComboRing.SetSlow();
            return false;
        }
        if (!m_ChainEnable)
            return false;
        if (m_EffectComboRing != null)
            m_EffectComboRing.SetJust();
        return UseAttack();
    }

    bool TestHold(CONDITION condition, float deltaTime)
    {
        // The ground variant also refuses the first step of a mode, when m_ModeTime is not yet
        // above deltaTime, and any moment in the air.
        if (condition == RECOVER_BUFF_HOLD_ATTACK_AND_GROUND && (m_ModeTime <= deltaTime || IsAir) || !IsHoldAttack())
            return false;
        // Charged only after the hold is confirmed, so each success costs one from
        // DOWN_RECOVER_COUNT.
        if (condition.IsRecoverBuffCondition())
            m_Buff?.SubBuffParam(BUFF_ID.DOWN_RECOVER_COUNT, 1f);
        return UseAttack();
    }

    bool TestLeverRound()
    {
        // Only a player steered by a person passes, because the turn of the lever is read from the
        // stick controller of the screen, not from m_Input.
        if (!InputAttackEnable || HasBuff(BUFF_ID.STICK_ROUND_GUARD) || this is not BattlePlayer { IsNpc: false } || BattleUI.Instance == null
            || BattleUI.Instance.StickController.LastLeverRoundTime >= Battle.ScaledPreInputTime || !IsAttackPressed)
            return false;
        BattleUI.Instance.StickController.LastLeverRoundTime = IBattleInput.Never;
        return UseAttack();
    }

    bool TestSkill(int index)
    {
        if (IsBeginning || !IsSkillEnable(index) || m_Input.SkillButtonLastPressTime(index) >= Battle.ScaledPreInputTime)
            return false;
        m_Input.ResetSkillButtonLastPress(index);
        return true;
    }

    bool TestAnySkill(CONDITION condition, ref CONDITION effective)
    {
        // The lowest index with a recent press wins, and only that press is used up; others stay
        // remembered.
        for (var index = 0; InputSkillEnable && index < Define.SKILL_NUM; index++)
        {
            if (!TestSkill(index))
                continue;
            // Tells the caller which skill it was: index 2 yields ON_SKILL1 + 2. The variant
            // without use count leaves effective as it came.
            if (condition == ON_SKILL_ANY)
                effective = ON_SKILL1 + index;
            return true;
        }
        return false;
    }

    bool TestGaugeForHold()
    {
        if (!InputAttackEnable || this is not BattlePlayer player || m_Buff is null)
            return false;
        if (!HasBuff(BUFF_ID.SUPER_SKILL_GAUGE_USE_RATE_SEPTARIN_KYUJI) || !IsAttackDown)
            return false;
        // The sum is a percentage turned into a negative share: 30 gives -0.3, so with a gauge
        // maximum of 200 at least 60 must be there. The sign is dropped for the comparison and
        // kept for ChargeSuperSkillNum.
        var spent = m_Buff.GetBuffParamSum(BUFF_ID.SUPER_SKILL_GAUGE_USE_RATE_SEPTARIN_KYUJI, 1f) / -100f;
        if (player.SuperSkillGauge < MathF.Abs(spent * player.SuperSkillGaugeMax))
            return false;
        player.ChargeSuperSkillNum(spent);
        return UseAttack();
    }

    /// <summary>
    /// Asks for the first skill button in this very moment; a remembered press does not count and
    /// none is used up.
    /// </summary>
    bool IsSkillWithStick => InputSkillEnable && m_Input.IsStickInput && m_Input.IsSkillButtonPressNow(0);

    /// <summary>
    /// The place must lie behind the actor as MoveSign sees it. The stick is only measured for how
    /// level it is, whichever side it points to.
    /// </summary>
    bool IsSteeringBackFrom(Vector3 place) =>
        m_Input.IsStickInput && (place.X - Node.Position.X) * MoveSign < 0f
        && MathF.Abs(Vector2.Normalize(m_Input.StickInput).X) > Define.MOVE_RETURN_THRESHOLD;

    bool SendDummy()
    {
        if (this is BattlePlayer player)
            player.WoodenDummyCtrl?.WoodenDummyProcess(this);
        // True even when no dummy controller exists, so that the condition goes on to use up the
        // tap.
        return true;
    }

    bool UseTap()
    {
        m_Input.LastStickPressTime = IBattleInput.Never;
        return true;
    }

    /// <summary>
    /// Overwrites the remembered press with Never, so that one press cannot fulfil a second
    /// condition through the pre-input window.
    /// </summary>
    bool UseAttack()
    {
        m_Input.AttackButtonLastPressTime = IBattleInput.Never;
        return true;
    }

    bool UseSuperSkill()
    {
        m_Input.SuperSkillButtonLastPressTime = IBattleInput.Never;
        return true;
    }

    bool UseDamage()
    {
        m_DamageCount = 0f;
        return true;
    }
}

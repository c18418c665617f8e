/*
 * Moves one buff on by a picture and decides whether it holds. Update takes time off by the row's
 * kind of countdown, reports an end, then tests the condition and calls OnEnable when it turns
 * from unmet to met. It only returns a result; taking the entry out of the owner's list is left to
 * the caller. Update and the countdown need a running battle, while CheckBuffCondition is also
 * used when a buff is attached and copes without battle or parent.
 */
namespace Tomoshibi;

public sealed partial class BattleBuffData
{
    /// <summary>
    /// Share of the first strength that a PVP_TIME_AND_MOVE buff still has when its time is over,
    /// unless the PvpManager gives another.
    /// </summary>
    const float WebEnds = 0.5f;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void SetEnableCondition(BattleCharacterBase? parent)
    {
        // Calls OnEnable even if the condition held already, so each call counts as a new
        // beginning and raises EnableCount.
        m_EnableCondition = true;
        OnEnable(parent);
    }

    public void SetDisacleCondition() => m_EnableCondition = false;

    /// <param name="isBackGround">Its owner waits off the field, where only few buffs go on.</param>
    public UPDATE_RESULT Update(BattleCharacterBase parent, bool isBackGround)
    {
        // For other kinds all stands still off the field: time, condition, and also the removal of
        // one whose strength is zero.
        if (isBackGround && CountDownType != BUFF_COUNT_DOWN.BACK_GROUND)
            return UPDATE_RESULT.NON;
        // Strength zero is a request to be removed; OnSetNpc uses it. Kinds that count down their
        // strength are exempt: at zero they merely stop holding, and ChargeMax can fill them
        // again.
        if (IsParamEnd)
        {
            EffectTime = 0f;
            return UPDATE_RESULT.REMOVE;
        }
        var before = EffectTime;
        CountDown(parent);
        // Fades from full towards m_EndFadeAlpha as time runs out. With an end value of 0.2 and
        // half the time left, alpha is 0.2 + 0.5 * 0.8 = 0.6.
        if (LoopEffect != null && m_EndFadeAlpha < 1f)
            LoopEffect.EffectColor = Color.White.WithAlpha(m_EndFadeAlpha + RestOfTime * (1f - m_EndFadeAlpha));
        // Only the step across zero is an end: 0.01 less 0.03 ends the buff, while one at -1 just
        // goes further down. The time is set to 0 so that nobody sees a negative rest.
        if (before > 0f && EffectTime <= 0f)
        {
            EffectTime = 0f;
            return UPDATE_RESULT.TIME_UP_REMOVE;
        }
        // The old state is kept for two uses: OnEnable runs only on a change from unmet to met,
        // but COND_CHANGE is reported for both directions.
        var was = m_EnableCondition;
        m_EnableCondition = CheckBuffCondition(parent);
        if (m_EnableCondition && !was)
            OnEnable(parent);
        // Sounds when the whole part of the time changes, as from 3.01 to 2.99. The final step to
        // zero has returned above and makes no such sound.
        if ((int)before != (int)EffectTime && BuffVo?.count_se_id is { } sound && !sound.IsNullOrNullStringOrEmpty())
            Battle.SoundManager.PlaySe(sound, parent.Node.Position, 1f, 1f);
        return was != m_EnableCondition ? UPDATE_RESULT.COND_CHANGE : UPDATE_RESULT.NON;
    }

    /// <summary>
    /// Share of the time still left; a buff attached with time zero gives 0 instead of a division
    /// by zero.
    /// </summary>
    float RestOfTime => DefaultEffectTime == 0f ? 0f : Math.Max(EffectTime / DefaultEffectTime, 0f);

    void CountDown(BattleCharacterBase parent)
    {
        // Zero during an event, which halts the kinds that use it. USE_TIME_SCAE goes by the
        // owner's own clock instead.
        var time = Battle.IsEvent ? 0f : Battle.GameDeltTime;
        switch (CountDownType)
        {
            case BUFF_COUNT_DOWN.USE_TIME_SCAE: EffectTime -= parent.GameDeltaTime; break;
            case BUFF_COUNT_DOWN.ROOT_ATTACKER_SPECIAL:
                // While the attacker is in his super skill and not in a cut-in, the buff runs by
                // his clock, and otherwise by that of the battle.
                EffectTime -= IsRootInSuperSkill ? RootAttacker!.GameDeltaTime : time;
                SetEffectTimeScales(parent, true);
                break;
            case BUFF_COUNT_DOWN.EFFECT_TIME_SCALE_BATTLE_SCENE:
                EffectTime -= time;
                SetEffectTimeScales(parent, false);
                break;
            case BUFF_COUNT_DOWN.NO_SUPER_SKILL_BUTTON_TIME_COUNT:
                if (!parent.HasBuff(BUFF_ID.SUPER_SKILL_BUTTON_TIME_COUNT))
                    EffectTime -= time;
                break;
            case BUFF_COUNT_DOWN.PVP_TIME_AND_MOVE when !Battle.IsEvent:
                // Moving costs double time. Strength falls with the time from DefaultParam to its
                // least share: from 40 with a least share of 0.5, half the time gives 40 * 0.75 =
                // 30. It is worked out from DefaultParam each time, so the loss doesn't pile up.
                EffectTime -= parent.Mode.IsWait() ? time : 2f * time;
                var least = BattleUtili.IsOsd && Battle.PvpManager != null ? Battle.PvpManager.SpiderWebDebuffEndParamRate : WebEnds;
                Param = DefaultParam * (least + (1f - least) * RestOfTime);
                break;
            // Takes the event case, in which neither time nor strength changes.
            case BUFF_COUNT_DOWN.PVP_TIME_AND_MOVE: break;
            default: EffectTime -= time; break;
        }
    }

    bool IsRootInSuperSkill => RootAttacker != null && RootAttacker.IsSuperSkill && !RootAttacker.IsCutIn;

    void SetEffectTimeScales(BattleCharacterBase parent, bool isCountByRootAttacerSuperSkill)
    {
        var source = RootAttacker != null ? RootAttacker : parent;
        SetEffectTimeScale(StartEffect, source, isCountByRootAttacerSuperSkill);
        SetEffectTimeScale(LoopEffect, source, isCountByRootAttacerSuperSkill);
    }

    public void SetEffectTimeScale(BattleEffectBase? effect, BattleCharacterBase parent, bool isCountByRootAttacerSuperSkill)
    {
        if (effect == null)
            return;
        // Cleared first, since a stop set in an earlier picture would otherwise stay after the
        // battle goes on.
        effect.IsTimeScaleStop = false;
        // Stands before the test for a halted battle, so effects tied to the attacker's super
        // skill keep moving while the battle clock is at zero.
        if (isCountByRootAttacerSuperSkill && IsRootInSuperSkill)
            effect.TimeScale = RootAttacker!.GameTimeScaleSelf;
        else if (MathUtil.IsNear(Battle.GameDeltTime, 0f))
        {
            effect.TimeScale = Battle.GameDeltTime;
            effect.IsTimeScaleStop = true;
        }
        else
            effect.TimeScale = Battle.IsEvent ? 0f : parent.GameTimeScaleSelf;
    }

    /// <summary>Whether the buff's condition is met at the moment.</summary>
    public bool CheckBuffCondition(BattleCharacterBase? parent)
    {
        if (BuffVo is null)
            return true;
        var (condition, player) = (ConditionType, parent as BattlePlayer);
        // The distance from the start of the range is the limit in tenths: start + 3 means 0.3,
        // the limit included. One who is dead or not set up yet meets neither kind.
        bool HasHealth(int from, bool isUnder)
        {
            var limit = ((int)condition - from) / 10f;
            return parent != null && parent.IsInit && parent.Hp > 0f && (isUnder ? parent.HpRate <= limit : parent.HpRate >= limit);
        }
        switch (condition)
        {
            case >= BUFF_CONDITION.HP_UNDER_START and < BUFF_CONDITION.HP_UNDER_END: return HasHealth((int)BUFF_CONDITION.HP_UNDER_START, true);
            case >= BUFF_CONDITION.HP_TOP_START and <= BUFF_CONDITION.HP_TOP_END: return HasHealth((int)BUFF_CONDITION.HP_TOP_START, false);
            case BUFF_CONDITION.SKILL_ELEMENT_MATCH:
                // Holds only during a tool's skill, not the person's own, and an element of NON
                // never matches. The two element types are compared by number, so their numbering
                // must agree.
                return player != null && player.BattleSkill is { AccessoryMast: { } skill } now && now != player.CharacterSkill
                    && player.CharacterVo is { element: not Element.NON } person && (int)skill.element_type == (int)person.element;
            case BUFF_CONDITION.SWITCH_IN: return parent != null && parent.IsSwitchIn;
            // Can't be met by testing. SetEnableCondition switches it on from outside, and the
            // next Update that gets as far as the condition switches it off.
            case BUFF_CONDITION.GUARD: return false;
            case BUFF_CONDITION.NOT_SUPER: return parent == null || !parent.IsSuperSkill;
            case BUFF_CONDITION.COMBO_NUM when SQ_BattleCtrl.Instance != null: return Battle.ComboNum >= (int)TryGetConditionFloatParam(0, 10f);
            case BUFF_CONDITION.ANY_CHAIN_COMBO_V2:
                // Reads the flags of the other entries as they stand and doesn't test those again.
                return parent != null && parent.Buff?.BuffList.Exists(static entry => entry.m_EnableCondition && entry.ConditionType.IsChainComboV2()) == true;
            case >= BUFF_CONDITION.COUNT_BUFF_OVER_10 and <= BUFF_CONDITION.COUNT_BUFF_OVER_100:
                // The threshold comes from the last digit: 0 means 10, 3 means 40, 9 means 100.
                // The enum values must therefore start at a multiple of ten and follow one
                // another.
                return player != null && player.Buff is { } counts && counts.GetBuffParamSum(BUFF_ID.COUNT_BUFF, 1f) >= ((int)condition % 10 + 1) * 10;
            case var chain when chain.IsChainCombo() || chain.IsChainComboV2(): return IsInChain(parent, chain.IsChainComboV2());
            default: return !IsParamCountDown || Param != 0f;
        }
    }

    /// <summary>Begins with the blow that it names and lasts until its owner rests or is hit.</summary>
    bool IsInChain(BattleCharacterBase? parent, bool isSecondKind)
    {
        if (parent == null)
            return false;
        // With the lock, the second kind keeps its present state, whether on or off.
        if (isSecondKind && parent.HasBuff(BUFF_ID.CHAIN_COMBO_V2_CONDITION_LOCK))
            return m_EnableCondition;
        var mode = parent.Mode;
        // A common mode ends the chain only after it has lasted longer than one step, so a single
        // picture of rest between two blows doesn't break it. A dash doesn't end it either.
        if (m_EnableCondition)
            return !mode.IsDamage() && !(mode.IsCommon() && !mode.IsDash() && parent.ModeTime > parent.GameDeltaTime);
        var player = parent as BattlePlayer;
        return ConditionType switch
        {
            BUFF_CONDITION.ATTACK_IN_CHAIN_COMBO or BUFF_CONDITION.ATTACK_IN_CHAIN_COMBO_V2 => mode.IsCommonAttack(),
            BUFF_CONDITION.CHARA_SKILL_IN_CHAIN_COMBO or BUFF_CONDITION.CHARA_SKILL_IN_CHAIN_COMBO_V2 =>
                player != null && player.IsSkill && player.BattleSkill is { } own && own == player.CharacterSkill,
            BUFF_CONDITION.SKILL_IN_CHAIN_COMBO or BUFF_CONDITION.SKILL_IN_CHAIN_COMBO_V2 =>
                player != null && player.IsSkill && player.BattleSkill is { } tool && tool == player.Skill,
            _ => player != null && mode == CHARA_MODE.NO_STOP_SUPER_SKILL_START,
        };
    }

    public void OnEnable(BattleCharacterBase? parent)
    {
        const float percent = 100f;
        // EnableCount rises on each call, whatever the kind, and ChargeMax sets it to 0, after
        // which the ONCE kinds pay again. Strength is in percent of a use: 150 charges 1.5 uses.
        var (player, isFirst, uses) = (parent as BattlePlayer, EnableCount++ == 0, Param / percent);
        switch (BuffId)
        {
            case BUFF_ID.CHARACTER_SKILL_GAUGE_UP_ONCE when isFirst && player != null: player.CharacterSkill?.ChargeNum(uses); break;
            case BUFF_ID.SKILL_GAUGE_UP_ONCE when isFirst && player != null: player.Skill?.ChargeNum(uses); break;
            case BUFF_ID.SUPER_SKILL_GAUGE_UP_ONCE when isFirst && player != null: player.ChargeSuperSkillNum(uses); break;
            case BUFF_ID.CHARACTER_SKILL_GAUGE_UP when player != null: player.CharacterSkill?.ChargeNum(uses); break;
            case BUFF_ID.SKILL_GAUGE_UP when player != null: player.Skill?.ChargeNum(uses); break;
            case BUFF_ID.CONDITION_ON_ENABLE_ADD_BUFF or BUFF_ID.GUARD_ADD_BUFF when parent != null && BuffVo is { } row:
                // Passes on DefaultParam, the strength at attachment, not what Param has become
                // since. The time is the row's first number, or 0 without one.
                var added = new BattleDamageUtili.DamageResult.Buff(battle_buff_mast_Proxy.HashOf(row.attach_buff_id), DefaultParam, TryGetFloatParam(0, 0f));
                parent.AttachListBuff(parent, null, parent, [added], out var noEffectCount, null);
                if (noEffectCount > 0 && BattleUI.Instance != null)
                    BattleUI.Instance.ShowNoEffect(null, parent, 0f);
                break;
        }
    }
}

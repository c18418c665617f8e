/*
 * Holds the state of a single buff and works out what it owes. The creator sets kind, strength and
 * time, then calls Init with the row if there is one, and OnAttach last, which fixes the starting
 * values. Later, elapsed time is the difference between DefaultEffectTime and EffectTime, and the
 * Pop methods turn it into payments, with EffectCount as the shared record of those made.
 */
namespace Tomoshibi;

/// <summary>One buff on one actor: what it is, how strong, how long, and whether it holds just now.</summary>
public sealed partial class BattleBuffData
{
    /// <summary>
    /// REMOVE means that the strength is zero, TIME_UP_REMOVE that the time ran out in this step,
    /// and COND_CHANGE that the condition turned either way while the buff goes on.
    /// </summary>
    public enum UPDATE_RESULT { NON, REMOVE, COND_CHANGE, TIME_UP_REMOVE }

    /// <summary>Null for one that no row describes.</summary>
    public battle_buff_mast_VO? BuffVo;
    /// <summary>
    /// Result of the latest test, not a live answer. The owner's IsBuff goes by it, so a buff can
    /// be in the list and yet not count.
    /// </summary>
    public bool m_EnableCondition;
    /// <summary>How often it began to hold since it was last filled up.</summary>
    public int EnableCount;
    public BUFF_ID BuffId;
    /// <summary>
    /// DefaultParam is the strength at attachment, after resistance and merging; Param may change
    /// later.
    /// </summary>
    public float Param, DefaultParam;
    /// <summary>What is left of it; one that begins below zero never ends.</summary>
    public float EffectTime, DefaultEffectTime;
    /// <summary>What has been paid out second by second.</summary>
    public int EffectCount;
    public BattleEffectBase? StartEffect, LoopEffect;
    public int HideCount;
    public BattleParamCtrl? m_ParamCtrl, m_ConditionParamCtrl;
    /// <summary>
    /// At 1 the loop effect keeps its colour; Update fades it only for lower values.
    /// </summary>
    float m_EndFadeAlpha = 1f;

    public BattleCharacterBase? RootAttacker { get; private set; }
    public BattleCharacterBase? Attacker { get; private set; }
    public BattleSkill? RootBattleSkill { get; private set; }
    public bool IsRootSuperSkill { get; private set; }

    public bool EnableCondition => m_EnableCondition;
    public bool IsViewParam => BuffId == BUFF_ID.GUTS;
    public bool IsMixParam => BuffId is BUFF_ID.COUNT_BUFF or BUFF_ID.GUTS;
    public bool IsParamCountDown => BuffId == BUFF_ID.DOWN_RECOVER_COUNT;
    public bool IsParamEnd => !IsParamCountDown && Param == 0f;
    /// <summary>
    /// True while a whole second has passed unpaid: with 10 s at first and 7.4 left, 2 are due, so
    /// it is true as long as EffectCount is below 2.
    /// </summary>
    public bool IsStackParam => EffectCount < (int)(DefaultEffectTime - EffectTime);
    /// <summary>
    /// The flag works in reverse: 0 in the row means limited. Without a row there is no limiter.
    /// </summary>
    public bool HasLimiter => BuffVo is { limiter_flg: 0 };
    public BUFF_CONDITION ConditionType => (BUFF_CONDITION)(BuffVo?.condition_type ?? 0);
    public BUFF_COUNT_DOWN CountDownType => (BUFF_COUNT_DOWN)(BuffVo?.count_down_type ?? 0);
    /// <summary>
    /// Restricts only the condition BUFF_EFFECT_ATTACH_PARENT_ONLY, which needs a player as root
    /// attacker; for all others it is true.
    /// </summary>
    public bool IsShowBuffEffectAttachParentOnly => ConditionType != BUFF_CONDITION.BUFF_EFFECT_ATTACH_PARENT_ONLY
        || (RootAttacker != null && RootAttacker.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER);
    /// <summary>Shown whatever else the actor carries.</summary>
    public bool NoHide => BuffVo is null || (StartEffect == null && LoopEffect == null) || BuffVo.effect_priority < 0;

    public Color BodyColor => BuffId switch
    {
        BUFF_ID.FREEZE or BUFF_ID.UPPER_DAMAGE_UNLIMIT_FREEZE => new(0.25f, 0.25f, 1f),
        BUFF_ID.FROST_BITE => new(0.3f, 0.3f, 1f),
        BUFF_ID.VEZOV_SHADOW_AVATER or BUFF_ID.BODY_BLACK => Color.Black,
        BUFF_ID.CHARM => new(1f, 0.35f, 1f),
        BUFF_ID.BURNING or BUFF_ID.MULTIPLE_BURNING => new(1f, 0.5f, 0.5f),
        _ => Color.White,
    };

    /// <summary>
    /// Each read makes a new object. Effects, attackers, skill and parsed parameters stay behind,
    /// so the TryGet methods of the copy return their defaults until Init is called on it.
    /// </summary>
    public BattleBuffData CloneNoEffect => new()
    {
        BuffVo = BuffVo, m_EnableCondition = m_EnableCondition, EnableCount = EnableCount, BuffId = BuffId, Param = Param, DefaultParam = DefaultParam,
        EffectTime = EffectTime, EffectCount = EffectCount, DefaultEffectTime = DefaultEffectTime,
    };

    public void Init(battle_buff_mast_VO? vo, BattleCharacterBase? rootAttacker, BattleSkill? rootBattleSkill, BattleCharacterBase? attacker)
    {
        (BuffVo, RootAttacker, RootBattleSkill, Attacker) = (vo, rootAttacker, rootBattleSkill, attacker);
        // Settled once, here. For a bullet its own flag decides, so it doesn't matter what the
        // shooter is doing by the time it hits.
        IsRootSuperSkill = attacker is BattleBullet bullet ? bullet.IsSuperSkillBullet : rootAttacker != null && rootAttacker.IsSuperSkill;
        m_ParamCtrl = BattleParamCtrl.From(vo?.param);
        if (TryGetStringParam(0, "") == Define.BUFF_EFFECT_PARAM_TIME_FADE_ALPHA)
            m_EndFadeAlpha = TryGetFloatParam(0, 1f);
        // A row without parameters gets the attacker's name as its parameter, which is why BuffId
        // must be set before Init.
        if (BuffId == BUFF_ID.SAME_ATTACK_INVALID && m_ParamCtrl is null)
            m_ParamCtrl = BattleParamCtrl.From(attacker == null ? "" : attacker.Name);
        m_ConditionParamCtrl = BattleParamCtrl.From(vo?.condition_param);
    }

    /// <summary>One that is over may show for somebody else by now.</summary>
    public void Forget(BattleEffectBase effect)
    {
        if (ReferenceEquals(StartEffect, effect))
            StartEffect = null;
        if (ReferenceEquals(LoopEffect, effect))
            LoopEffect = null;
    }

    public void OnAttach(BattleCharacterBase? parent)
    {
        // Sets only the flag. OnEnable isn't called, so a buff that holds from the start gets its
        // one-time effects only if somebody calls SetEnableCondition, or when the condition lapses
        // and returns.
        m_EnableCondition = CheckBuffCondition(parent);
        DefaultParam = Param;
        EffectReset();
    }

    public void EffectReset() => EffectReset(EffectTime);
    /// <summary>
    /// Moves the point from which elapsed time is measured, and leaves EffectTime alone. With 5 s
    /// left and a time of 8, three seconds count as passed and are due at once.
    /// </summary>
    public void EffectReset(float time) => (EffectCount, DefaultEffectTime) = (0, time);

    public void ChargeMax()
    {
        EnableCount = 0;
        if (IsParamCountDown)
            Param = DefaultParam;
    }

    public void OnSetNpc()
    {
        // Isn't removed on the spot: the zero strength makes a later Update return REMOVE.
        if (BuffVo?.cancel_group_condition == (int)BUFF_CANCEL_CONDITION.ON_SET_NPC)
            Param = 0f;
    }

    /// <summary>Who dashes tears a web sooner.</summary>
    public void OnDash()
    {
        // Has to stay above zero, because Update sees an end only when the time was positive
        // before the step. Set to zero here, the web would never be removed.
        const float shortest = 0.01f;
        if (CountDownType != BUFF_COUNT_DOWN.PVP_TIME_AND_MOVE)
            return;
        if (!BattleUtili.IsOsd || SQ_BattleCtrl.Instance!.PvpManager == null)
            Log.Error($"{BuffVo!.id} belongs to a race");
        else
            EffectTime = Math.Max(EffectTime - DefaultEffectTime * SQ_BattleCtrl.Instance.PvpManager.SpiderWebDashReduce, shortest);
    }

    /// <summary>
    /// No list, or one that ends before paramStartIndex, means no restriction, so every target
    /// fits. Otherwise one matching race is enough.
    /// </summary>
    public bool CheckRaceTarget(BattleCharacterBase target, int paramStartIndex) =>
        m_ParamCtrl?.ParamList is not { } races || races.Count <= paramStartIndex || races.Skip(paramStartIndex).Any(target.IsRace);

    public float TryGetFloatParam(int index, float defaultParam) => m_ParamCtrl?.TryGetFloatParam(index, defaultParam) ?? defaultParam;
    public string TryGetStringParam(int index, string defaultParam) => m_ParamCtrl?.TryGetStringParam(index, defaultParam) ?? defaultParam;
    public float TryGetConditionFloatParam(int index, float defaultParam) => m_ConditionParamCtrl?.TryGetFloatParam(index, defaultParam) ?? defaultParam;
    public string TryGetConditionStringParam(int index, string defaultParam) => m_ConditionParamCtrl?.TryGetStringParam(index, defaultParam) ?? defaultParam;

    /// <summary>What is due for the whole seconds that have passed.</summary>
    public float PopStackParam() => Pay((int)(DefaultEffectTime - EffectTime));

    /// <summary>The same by an interval of its own. One below zero pays at once.</summary>
    public float PopIntervalStackParam()
    {
        // The second number caps the payments and is 0 if missing, so nothing is paid then. With
        // an interval of -2, a cap of 5 and 3 s passed, (int)1.5 + 1 = 2 payments are due; at 0 s
        // it is already 1.
        var interval = TryGetConditionFloatParam(0, 1f);
        return interval == 0f ? 0f
            : Pay(Math.Min((int)((DefaultEffectTime - EffectTime) / MathF.Abs(interval)) + (interval < 0f ? 1 : 0), (int)TryGetConditionFloatParam(1, 0f)));
    }

    float Pay(int count)
    {
        // Pays only the difference to what was paid before: strength 5, 2 paid and 4 due give 10,
        // so a long picture loses nothing. Both Pop methods write the same count, so one entry
        // should be asked through only one of them.
        if (EffectCount >= count)
            return 0f;
        var due = Param * (count - EffectCount);
        EffectCount = count;
        return due;
    }
}

/*
 * Builds a shade from its master row and its figure, and bends the shared character rules for it.
 * Init comes first: it sets gauges, buffs, status, mind, place and first motion, in that order.
 * Later calls read what it left, mainly the form, which shapes the health bar and the animation
 * names, and the territory id, which the group's TerritoryCtrl hands out. OnDead drops the items;
 * OnDeadEnd and OnDestroy both give the territory back.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A shade: a small one, a lord, or one that a whole room fights. It presses buttons like everybody; its mind chooses which.</summary>
[Order(10)]
public partial class BattleEnemy : BattleCharacterBase
{
    const int NoTerritory = -1;
    const float SliverOfGauge = 0.0078125f;
    /// <summary>
    /// Compared with squared distances, so points about 100 units away or farther don't count.
    /// </summary>
    const float FarthestHomingPoint = 9999f;
    const float DropInterval = 0.2f;
    /// <summary>
    /// Has to be exceeded: a throw_resist of 99 isn't enough, 100 is.
    /// </summary>
    const int ThrowResistAlways = 99;

    BattleEnemyImageParam? m_EnemyImageParam;
    BattleEnemyAdditionalParam? m_AdditionalParam;
    Action<BattleCharacterBase>? m_OnDeadEndEvent;
    int m_CurrentTerritoryId = NoTerritory;
    BattleFormationCtrl? m_FormationCtrl;
    BattleMapEnemyParam? m_EnemyParam;
    enemy_mast_VO? m_EnemyMastVo;
    string[]? m_Races;
    enemy_resist_mast_VO? m_EnemyResistMastVo;
    Dictionary<string, int>? m_ExResist;
    BattleCoopBoss? m_CoopBossCore;
    /// <summary>
    /// SetGauges gives it and m_HpBarRate the same length. This one is read from the front by form,
    /// whereas the rates begin with the gauge that is emptied last.
    /// </summary>
    string[] m_FormPrefix = [];
    /// <summary>
    /// Counts from 1; the setter of Form keeps it inside the prefixes, so that m_FormPrefix[m_form
    /// - 1] exists whenever that list isn't empty.
    /// </summary>
    int m_form = 1;
    /// <summary>
    /// Shares of MaxHp. With 0.25, 0.25 and 0.5 and a MaxHp of 100, form 1 empties the last entry
    /// and HealthOfLaterForms is 50 - 1 = 49; in form 3 nothing is left for later and it is 0.
    /// </summary>
    float[] m_HpBarRate = [];
    int m_BlinkCount;
    WEEKNESS_DAMAGE_TYPE m_WeeknessDamageType;
    bool m_IsPvpAutoAttackThroughWallTarget;

    /// <summary>Its turn to strike is over.</summary>
    public event Action<BattleEnemy>? OnAttackEnd;

    public enemy_mast_VO? EnemyMastVo => m_EnemyMastVo;
    public string NameRuby => m_EnemyMastVo?.enemy_ruby ?? "";
    /// <summary>Counts those of its kind on this stage.</summary>
    public int EnemyIndex { get; set; }
    public BattleEnemyGroupAi? GroupAi { get; set; }
    public BattleCoopBoss? CoopBossCore { get => m_CoopBossCore; set => m_CoopBossCore = value; }
    public BattleFormationCtrl? FormationCtrl => m_FormationCtrl;
    public int CurrentTerritoryId => m_CurrentTerritoryId;
    /// <summary>After a fall or a blow a lord can't be stopped for a moment.</summary>
    public float DamageReversalSATime { get; set; }
    public WEEKNESS_DAMAGE_TYPE WeeknessDamageType => m_WeeknessDamageType;
    public bool IsTerritoryEnable => AllMaster.Any(static rows => rows.m_BattleMove.IsTerritory);
    public float AppearOffsetX => (m_EnemyImageParam == null ? 0f : m_EnemyImageParam.m_AppearOffsetX) * MoveSign;
    public bool IsBossAppear =>
        m_Mode is >= CHARA_MODE.BOSS_APPEAR_START and < CHARA_MODE.BOSS_APPEAR_END or >= CHARA_MODE.BOSS_APPEAR2_START and < CHARA_MODE.BOSS_APPEAR2_END;
    public bool IsAnotherBossAppear => (int)m_Mode is >= 8300 and <= 8319;
    bool IsBossAppearOrAppeal =>
        m_Mode is >= CHARA_MODE.BOSS_APPEAR_START and <= CHARA_MODE.BOSS_APPEAR_BACK or >= CHARA_MODE.BOSS_APPEAR2_START and <= CHARA_MODE.BOSS_APPEAR2_BACK;

    /// <summary>Each health gauge has a form of its own.</summary>
    public int Form
    {
        get => m_form;
        set => m_form = Math.Clamp(value, 1, Math.Max(m_FormPrefix.Length, 1));
    }

    public override BattleMapEnemyParam? EnemyParam => m_EnemyParam;
    public override string[]? Races => m_Races;
    public override enemy_resist_mast_VO? EnemyResistMastVo => m_EnemyResistMastVo;
    public override Dictionary<string, int>? ExResist => m_ExResist;
    public override REGION TargetRegion => REGION.PLAYER | REGION.PLAYER_GIMMICK;
    /// <summary>
    /// Any state from the base wins; super armour only fills in where that is NON. With 49 health
    /// for later forms it holds from 50 Hp down, until the form changes.
    /// </summary>
    public override INVALID_TYPE Invalid =>
        base.Invalid is var own && own == INVALID_TYPE.NON && (DamageReversalSATime > 0f || IsBetweenForms) ? INVALID_TYPE.SUPER_ARMER : own;
    /// <summary>Whoever strikes without a pause would keep it from its next form, and none of these blows counts.</summary>
    bool IsBetweenForms => HealthOfLaterForms is > 0f and var rest && Hp <= rest + 1f;
    public override float MiniHpHeight => m_EnemyImageParam == null ? base.MiniHpHeight : m_EnemyImageParam.m_MiniHpHeight;
    public override float BodyHeight => m_EnemyImageParam == null ? DamageBodyHeight : m_EnemyImageParam.m_Height;
    public override bool IsAutoTargetHeight => m_AdditionalParam != null && m_AdditionalParam.IsAutoTargetHeight;
    public override bool IsResetOnChangeAnim => m_AdditionalParam == null ? base.IsResetOnChangeAnim : m_AdditionalParam.IsResetOnChangeAnim;
    public override bool IsPvpAutoAttackThroughWallTarget => m_IsPvpAutoAttackThroughWallTarget;
    public override bool IsTargetable() => Node.Position.Y < Define.UNTARGETABLE_HEIGHT;
    public override int GetCoopRandom(int min, int max) =>
        m_CoopBossCore == null || m_CoopBossCore.SystemRandom is not { } shared ? Dice.Range(min, max) : shared.Next(min, max);

    public override Color StatusColor => IsDead ? new(0.5f, 0.5f, 0.5f)
        : Invalid == INVALID_TYPE.ALL && IsInvalidAllColorBlink && m_BlinkCount % 2 == 0 ? base.StatusColor.WithAlpha(0f)
        : base.StatusColor;

    /// <summary>Whose rows it follows: the own come first.</summary>
    public static string[] GetMotionIdArray(string enemyId, string? motionId, BattleBuff? buff) =>
    [
        enemyId, .. string.IsNullOrEmpty(motionId) ? (string[])[] : [motionId],
        .. buff?.IsBuff(BUFF_ID.RAID_SA) == true ? (string[])["raid"] : [], .. buff?.IsBuff(BUFF_ID.BOSS) == true ? (string[])["boss"] : [],
        Define.MOTION_TYPE_ENEMY, "enemy_gimmick", "null",
    ];

    /// <summary>False if the game doesn't know it: its wave does without.</summary>
    public bool Init(BattleMapEnemyParam? enemyParam, ushort unitId, bool isLeft, Vector3 pos, string enemyId, int lv, BattleBuff buff, int index,
        BattleEnemyGroupAi? groupAi, string overWriteAiId, CHARA_MODE motionId, Action<BattleCharacterBase>? OnDeadEndEvent)
    {
        // This look-up and the next come before the first assignment, so a refused Init leaves the
        // shade as it was.
        if (enemy_mast_Proxy.Get_enemy_mast_VO_From_enemy_id(enemyId) is not { } row)
        {
            Log.Error(enemyId + " のマスター読み込みに失敗しました");
            return false;
        }
        if (Battle.EnemyManager.GetPrefab(enemyId).Alive() is not { } figure)
            return false;
        (m_EnemyParam, m_OnDeadEndEvent, m_EnemyMastVo, m_EnemyImageParam, EnemyIndex, m_CoopBossCore) = (enemyParam, OnDeadEndEvent, row, figure, index, null);
        m_EnemyResistMastVo = enemy_resist_mast_Proxy.GetOrDefault(enemyId, true);
        BattleUtili.ConvResistCharacteristic(m_EnemyResistMastVo?.ex_resist, out m_ExResist);
        m_Races = row.races.IsNullOrNullStringOrEmpty() ? null : row.races.Split(',');
        SetGauges(row);

        // The row's buffs are attached before the status is built, since status.Init is given
        // them.
        buff.Init(this, null, row.buff_time_rate, row.buff_param_rate);
        buff.AddBuffResistTimeRate(Define.CHARM_BUFF_NAME, row.charm_time_rate);
        buff.AttachBuffFromList(row.buff);
        if (m_EnemyResistMastVo?.throw_resist > ThrowResistAlways && !buff.IsBuff(BUFF_ID.THROW_INVALID))
            buff.AttachBuffFromID(BUFF_ID.THROW_INVALID, 1f, -1f);
        var status = new BattleStatus();
        status.Init(row, lv, buff);
        var arg = new CharacterBaseInitArg();
        arg.Set(CHARACTER_TYPE.ENEMY, REGION.ENEMY, unitId, row.enemy_name, lv, status, buff,
            new BattleInputDummy(), figure.Node, row.skin_name, GetMotionIdArray(enemyId, row.motion_id, buff), null,
            figure.m_BodySize, figure.m_BodyHeight, figure.m_BodySize, figure.m_Weight,
            figure.m_Adhesion, figure.m_ShadowSize, row.damage_weight_default / 100f, OnDeadEnd);
        Init(arg);
        IsLeft = isLeft;
        TakeHabits(buff);

        m_IsPvpAutoAttackThroughWallTarget = enemyParam != null && enemyParam.Get<BattlePvpAutoAttackThroughWallTarget>() is not null;
        m_BattleEnemyAi.Load(GetMotionIdArray(overWriteAiId, null, buff));
        m_BattleEnemyAiAttackData = m_BattleEnemyAi.Get(ENEMY_AI.RUN_TO_ATTACK);
        ForgetMind();
        GroupAi = groupAi;
        ShadowHideHeight = figure.m_ShadowHideHeight;
        // Must run before SetPos, as the master client may get another pos back with the place;
        // the others report the pos they were given. A place already held is kept.
        if (m_CurrentTerritoryId == NoTerritory && groupAi is not null)
            m_CurrentTerritoryId = IsMasterClient
                ? groupAi.TerritoryCtrl.SetNewEnemyTerritoty(pos, out pos)
                : groupAi.TerritoryCtrl.SetNewEnemyTerritotyForCoop(pos);
        SetPos(pos);
        if (Battle.HasNavMesh)
            InitNavMeshAgent();
        PostInitAfterEffect();
        if (AllMaster.Any(static rows => rows.m_BattleEffect.IsFakeClone))
            (m_FormationCtrl = new()).Init();
        // Comes after gauges and territory, because SetAnim builds the animation name from both.
        ModeChange(motionId);
        ChangeAI(ENEMY_AI.APPEAR_WAIT);
        return true;
    }

    /// <summary>
    /// Cuts or fills both lists to exactly the number of gauges: three gauges and the text 0.3,0.3
    /// give 0.3, 0.3 and 0. Words beyond that number aren't even parsed.
    /// </summary>
    void SetGauges(enemy_mast_VO row)
    {
        m_form = 1;
        var count = Math.Max(row.hp_gauge_num, 0);
        m_FormPrefix = Fit(row.form_prefix, static word => word, "");
        // Invariant, so that a point is the decimal sign in every locale.
        m_HpBarRate = Fit(row.hp_gauge_rate, static word => float.Parse(word, CultureInfo.InvariantCulture), 0f);

        T[] Fit<T>(string text, Func<string, T> read, T missing)
        {
            var words = text.IsNullOrNullStringOrEmpty() ? [] : text.Split(',');
            return [.. Enumerable.Range(0, count).Select(i => i < words.Length ? read(words[i]) : missing)];
        }
    }

    void TakeHabits(BattleBuff buff)
    {
        m_AdditionalParam = m_Anim == null ? null : m_Anim.Get<BattleEnemyAdditionalParam>();
        if (m_AdditionalParam == null)
            return;
        // A copy keeps the loop intact should ConditionChangeBuff alter the list.
        foreach (var data in buff.BuffList.ToArray())
        {
            if (data.BuffVo is not { } row)
                continue;
            if (m_AdditionalParam.IsInitAttachBuffLoopEffect && !row.effect_id.IsNullOrNullStringOrEmpty())
                data.LoopEffect = AttachBuffEffect(row.effect_id, new(row.x, row.y, row.z), (BUFF_CENTER_POS)row.center_center);
            if (row.id == m_AdditionalParam.InitConditionUpdateBuff)
                ConditionChangeBuff(data, data.CheckBuffCondition(this), false, false);
        }
    }

    /// <summary>The stage stands now, and with it the places that a group holds.</summary>
    public void OnStartMap()
    {
        if (m_CurrentTerritoryId != NoTerritory || GroupAi is not { } group)
            return;
        m_CurrentTerritoryId = group.TerritoryCtrl.SetNewEnemyTerritoty(Node.Position, out _);
        // It already plays the motion of somebody who holds none.
        if (m_CurrentTerritoryId != NoTerritory)
            ModeChange(m_Mode);
    }

    public override float HpBarRate => GetHpBarRate(0f);

    /// <summary>Which gauge is being emptied, and how full it is. No blow goes past the gauge of a form.</summary>
    public override float GetHpBarRate(float damage)
    {
        // With a MaxHp of 100, rates of 0.25, 0.25 and 0.5 and 75 Hp, the loop passes two gauges
        // (edge 0.5) and finds the last half full: 2.5. The whole part counts the full gauges
        // below the current one.
        var rate = (Hp - damage) / MaxHp;
        if (m_HpBarRate.Length == 0)
            return rate;
        var gauge = 0;
        var edge = 0f;
        // Strictly greater: a rate right on an edge counts as the lower gauge, full, not as the
        // upper one, empty. The last gauge is never passed, so the index stays valid.
        while (gauge < m_HpBarRate.Length - 1 && rate > edge + m_HpBarRate[gauge])
            edge += m_HpBarRate[gauge++];
        var share = m_HpBarRate[gauge];
        // The lower bound is the number of gauges for later forms plus a sliver: form 1 of 3 shows
        // at least 2.0078, even if the damage asked about goes deeper. A share of 0 counts as
        // empty, which avoids the division.
        return Math.Max((share > 0f ? Math.Min((rate - edge) / share, 1f) : 0f) + gauge, m_HpBarRate.Length - m_form + SliverOfGauge);
    }

    /// <summary>No blow reaches it before the form changes. One point less, so that whoever changes below an edge does.</summary>
    public override float HealthOfLaterForms => m_HpBarRate.Length > m_form ? m_HpBarRate[..^m_form].Sum() * MaxHp - 1f : 0f;

    public override void ModeChange(CHARA_MODE mode)
    {
        // Asked before base.ModeChange, while the old motion is still the current one.
        if (IsDownMotion && IsBossEnemy)
            DamageReversalSATime = Define.DAMAGE_REVERSAL_SA_TIME;
        var place = Node.Position;
        if (Battle.IsCoop && mode is CHARA_MODE.DEAD_BOUND or CHARA_MODE.DOWN && place.Y > 0f)
            SetPos(place.OnGround(), new(0f, -place.Y, 0f));
        ResetWeeknessType();
        base.ModeChange(mode);
        // A skill without motion data would leave nothing to play, so it goes back to waiting; the
        // inner call passes through this whole method again.
        if (m_BattleMotionData is null && mode.IsSkillStart())
            ModeChange(CHARA_MODE.WAIT);
    }

    public override void UpdateDamageTime(float time)
    {
        // The old value shows the one picture in which the time runs out; later ones begin at 0
        // and don't renew the armour.
        var before = DamageTotalTime;
        base.UpdateDamageTime(time);
        if (before > 0f && DamageTotalTime <= 0f && IsBossEnemy)
            DamageReversalSATime = Define.DAMAGE_REVERSAL_SA_TIME;
    }

    /// <summary>
    /// Under NO_TIME_SCALE_TYPE.DAMAGE a shade in DOWN takes no chain at all, and in other modes
    /// none that leads to WAIT; otherwise the base decides.
    /// </summary>
    public override bool CheckCondition(BattleChainData chainData, int index) =>
        (m_NoGameTimeScaleType != NO_TIME_SCALE_TYPE.DAMAGE || m_Mode != CHARA_MODE.DOWN && chainData.NextMotionIds[index] != CHARA_MODE.WAIT)
        && base.CheckCondition(chainData, index);

    public override BattleDamageUtili.DamageResult? Damage(DamageArg arg)
    {
        // Done before the damage is worked out, so the clones go whatever the blow does in the
        // end. An attack with DamageMode 0 and IsNoDamage spares them.
        if (m_FormationCtrl?.IsAliveAnyMember(this) == true && arg.AttackData is { } row && (row.DamageMode != 0 || !row.IsNoDamage))
            DestroyAllFakeClones();
        return base.Damage(arg);
    }

    /// <summary>
    /// Takes effect only if the current chain waits for a weakness condition. WEEKNESS_SKILL is
    /// never replaced here, while the element value can still rise to it; ModeChange clears both.
    /// </summary>
    public void SetWeeknessType(bool isElementBuff)
    {
        if (m_WeeknessDamageType != WEEKNESS_DAMAGE_TYPE.WEEKNESS_SKILL && m_BattleChainData?.NextConditionTypes.Any(static condition =>
            condition is CONDITION.ON_WEEK_ELEMENT_DAMAGE or CONDITION.ON_WEEK_ELEMENT_DAMAGE2
                or CONDITION.ON_WEEK_ELEMENT_RESONANCE or CONDITION.ON_WEEK_ELEMENT_NOT_RESONANCE) == true)
            m_WeeknessDamageType = isElementBuff ? WEEKNESS_DAMAGE_TYPE.WEEKNESS_ELEMENT_COMMON_ATTACK : WEEKNESS_DAMAGE_TYPE.WEEKNESS_SKILL;
    }

    public void ResetWeeknessType() => m_WeeknessDamageType = WEEKNESS_DAMAGE_TYPE.WEEKNESS_NON;

    public override bool HasHomingTargetPos() => m_EnemyImageParam != null && m_EnemyImageParam.m_HomingOffsetXList.Length > 0 || base.HasHomingTargetPos();

    /// <summary>
    /// Nearest of the figure's points on the wanted side, mirrored with the facing; sign 0 takes
    /// either side. At a MoveSign of -1 an offset of 2 lies at X - 2. If none qualifies, the base
    /// answers, with no side demanded.
    /// </summary>
    public override Vector3 GetHomingTargetPos(Vector3 attackerPos, int sign)
    {
        var (found, nearest) = (default(Vector3?), FarthestHomingPoint);
        foreach (var offset in m_EnemyImageParam == null ? [] : m_EnemyImageParam.m_HomingOffsetXList)
        {
            var point = Node.Position + new Vector3(offset * MoveSign, 0f, 0f);
            var distance = Vector3.DistanceSquared(point, attackerPos);
            if ((sign == 0 || (point.X - attackerPos.X) * sign >= 0f) && distance < nearest)
                (found, nearest) = (point, distance);
        }
        return found ?? base.GetHomingTargetPos(attackerPos, 0);
    }

    public override bool SetAnim(Skeleton? anim, string? name, BattleEventObjectColor? eventObj)
    {
        if (anim != null && anim == m_Anim)
        {
            // The form's version is used only if it exists: prefix b turns wait into b_wait. The
            // look-up comes before the territory suffix, so b_wait itself has to exist.
            if (m_FormPrefix.Length > 0 && anim.HasAnimation($"{m_FormPrefix[m_form - 1]}_{name}"))
                name = $"{m_FormPrefix[m_form - 1]}_{name}";
            // The suffix goes on last and without a look-up. A boss that is appearing and the word
            // for continuing are left out.
            if (m_CurrentTerritoryId != NoTerritory && GroupAi is { } group && !IsBossAppearOrAppeal
                && !string.IsNullOrEmpty(name) && name != Define.MOTION_ANIM_CONTINUE)
                name = $"{name}_{group.TerritoryCtrl.GetTerritoryAnimeSuffix(m_CurrentTerritoryId)}";
        }
        return base.SetAnim(anim, name, eventObj);
    }

    public override void StartMoveData(BattleMoveData data, bool hasPrevMoveTime)
    {
        if (GroupAi is { } group)
        {
            // Only asks for the new place; m_CurrentTerritoryId changes in EndMoveData. If it gets
            // none, it warps to where it stands. The target is set before the base starts the
            // move.
            if (data.MoveType == BattleMoveType.ENEMY_WARP_POS)
                m_MoveTargetPos = group.TerritoryCtrl.RequestNewTerritory(UnitId, m_CurrentTerritoryId, out _) ?? Node.Position;
            else if (data.MoveType == BattleMoveType.ENEMY_WARP_CURRENT_POS)
                m_MoveTargetPos = m_CurrentTerritoryId == NoTerritory ? Node.Position : group.TerritoryCtrl.GetTerritoryPos(m_CurrentTerritoryId);
        }
        base.StartMoveData(data, hasPrevMoveTime);
    }

    public override bool EndMoveData(BattleMoveData? oldMoveData, bool isTimeOut)
    {
        // The requested place becomes its own now, also if the move timed out.
        if (oldMoveData?.MoveType == BattleMoveType.ENEMY_WARP_POS && GroupAi is { } group)
            m_CurrentTerritoryId = group.TerritoryCtrl.OnFinishedMoveToTerritory(UnitId);
        return base.EndMoveData(oldMoveData, isTimeOut);
    }

    /// <summary>Which of the stage's spots it fires at next: one that nobody claims.</summary>
    public override int GetRandomCannon(BattleEffectData row)
    {
        var count = Battle.GameConstVuverediCannonAreaMaxNum;
        var spot = m_CoopBossCore == null ? -1 : m_CoopBossCore.GetNextRandomTable();
        if (spot < 0 || spot >= count)
        {
            // First number that is below the count and unused; if there is none, the last entry of
            // the table serves, claimed or not.
            var free = Array.FindIndex(RandomTable, number => number < count && !Battle.Map.GetAreaUsedFlag(number));
            spot = RandomTable[free >= 0 ? free : ^1];
        }
        // Spots lie ten modes apart: StartMode 100 and spot 3 begin at 130, plus the small draw.
        return spot < 0 ? (int)CHARA_MODE.WAIT : row.StartMode + spot * 10 + GetCoopRandom(0, 2);
    }

    public override void OnDead()
    {
        // The flag belongs to the placement, so its drops come once, even if OnDead is called
        // again.
        if (m_EnemyParam is { m_AppearedFlg: false, ResultDropRarity: { } drops } placement)
        {
            for (var i = 0; i < drops.Count; i++)
            {
                // An effect that can't be had costs its own drop but not the rest, whose delays
                // stay the same: the third still gets 0.4.
                if (Battle.EffectManager.GetInstance(Define.DROP_EFFECT) is not BattleEffectItemDrop effect)
                    continue;
                effect.Node.SetParent(Battle.EffectParent, keepWorldPlace: false);
                effect.Init(drops[i], Node.Position, i * DropInterval, null);
            }
            placement.m_AppearedFlg = true;
        }
        base.OnDead();
    }

    /// <summary>Also gives up a place that it was still on its way to.</summary>
    void LeaveTerritory()
    {
        if (GroupAi is { } group)
        {
            group.TerritoryCtrl.RemoveTerritory(m_CurrentTerritoryId);
            group.TerritoryCtrl.RemoveTerritory(group.TerritoryCtrl.OnFinishedMoveToTerritory(UnitId));
        }
        m_CurrentTerritoryId = NoTerritory;
    }

    void OnDeadEnd(BattleCharacterBase enemy)
    {
        LeaveTerritory();
        m_FormationCtrl = null;
        m_EnemyImageParam = null;
        // Last, so that the listener finds the place already given back.
        m_OnDeadEndEvent?.Invoke(enemy);
    }

    protected override void OnDestroy()
    {
        // EndAttack runs while OnAttackEnd still has its listeners, and LeaveTerritory while
        // GroupAi is still set; without the group no place could be given back.
        EndAttack();
        LeaveTerritory();
        OnAttackEnd = null;
        base.OnDestroy();
        (m_AiTarget, m_OnDeadEndEvent, m_EnemyParam, GroupAi) = (null, null, null, null);
    }
}

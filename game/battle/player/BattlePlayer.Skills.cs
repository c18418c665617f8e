/*
 * Chooses whose rows steer a character and how fast her skills fill again. While a skill runs,
 * motions, blows and moves are looked up in that skill's rows first, and her own serve when it has
 * no motion for the mode; m_ReviseCtrl adjusts blows and reach to what she has learned.
 * UpdateSkills refills the counts, and the small getters show them to callers. The super skill
 * goes by its gauge, except in a race, where an item takes the gauge's place, or under a buff that
 * frees it.
 */
namespace Tomoshibi;

/// <summary>While a skill runs, its rows lead her.</summary>
public sealed partial class BattlePlayer
{
    void UpdateSkills()
    {
        // Whoever waits behind the player gets no refill from here, while an NPC does even when
        // not led.
        if (Battle.Player != this && !IsNpc || IsDead || Battle.IsEvent || m_Buff is not { } buffs)
            return;
        // 0 and 1 change nothing: outside SKILL_RECOVERY_SPEED_UP only the gauge buffs and the
        // time count.
        var (extra, indoor, book) = (0f, 1f, 1f);
        if (m_Mode == CHARA_MODE.SKILL_RECOVERY_SPEED_UP)
        {
            // Taken once before the loop, so that both skills get the same share; a sum of 25
            // gives 0.25.
            extra = buffs.PopBuffIntervalStackParamSum(BUFF_ID.FLOWER_CHARGE) / 100f;
            indoor = buffs.GetBuffParamSumMul(BUFF_ID.INDOOR, 1f);
            book = buffs.GetBuffParamSumMul(BUFF_ID.READ_BOOK, 1f);
        }
        foreach (var skill in m_Skills)
        {
            if (skill is null)
                continue;
            skill.ChargeNum(extra);
            // INDOOR helps only her own skill, READ_BOOK both. With 1.5 for INDOOR, 1.2 for the
            // gauge buff, 1 for the book and 0.02 seconds, hers is given 1.5 × 1.2 × 0.02 = 0.036.
            var rate = skill == CharacterSkill
                ? indoor * buffs.GetBuffParamSumMul(BUFF_ID.CHARACTER_SKILL_GAUGE_RATEUP, 1f)
                : buffs.GetBuffParamSumMul(BUFF_ID.SKILL_GAUGE_RATEUP, 1f);
            skill.UpdateLocal(rate * book * Battle.GameDeltTime);
        }
    }

    public override void GetMotionAndAnyData(CHARA_MODE id, float time, out BattleMotionData? motionData, ref BattleChainData? chainData,
        out BattleMoveData? moveData, BattleAttackData? attackData, ref List<BattleAttackData>? attackDatas,
        BattleEffectData? effectData, out List<BattleEffectData>? effectDatas,
        out BattleColorData? colorData, ref BattleRotData? rotData, out BattleSeData? seData, out BattleSkill? skill)
    {
        m_ReviseCtrl.ConvOriginAttackData(ref attackData);
        // The motion alone decides: a skill with a motion row for this mode and time answers for
        // everything else as well.
        if (CurrentSkill is { BattleMaster: { } rows } running && rows.m_BattleMotion.Get((int)id, time) is not null)
        {
            GetRows(rows, id, time, out motionData, ref chainData, out moveData, attackData,
                ref attackDatas, effectData, out effectDatas, out colorData, ref rotData, out seData);
            skill = running;
            return;
        }
        // Asking for a mode that the running skill lacks thus lets go of the skill.
        m_CurrentSkillIndex = -1;
        base.GetMotionAndAnyData(id, time, out motionData, ref chainData, out moveData, attackData,
            ref attackDatas, effectData, out effectDatas, out colorData, ref rotData, out seData, out skill);
        m_ReviseCtrl.ConvReviceAttackData(ref attackDatas);
    }

    public override BattleAttackData? GetAttackData(int id)
    {
        var row = CurrentSkill?.m_BattleMotion?.Get(id, 0f) is { } motion
            ? CurrentSkill.m_BattleAttack!.GetEnableAttackData(motion.AttackId) : base.GetAttackData(id);
        m_ReviseCtrl.ConvReviceAttackData(ref row);
        return row;
    }

    public override BattleMoveData? GetMoveData(int id) =>
        CurrentSkill?.m_BattleMotion?.Get(id, 0f) is { } motion
            ? CurrentSkill.m_BattleMove!.Get(motion.MoveId, 0f, 0f, 0f, 0f, 0f, 0f, this) : base.GetMoveData(id);

    public override BattleMoveData? GetNextMove(BattleMoveData data) => CurrentSkill?.m_BattleMove is { } moves ? moves.GetNext(data) : base.GetNextMove(data);

    /// <param name="skillIndex">Below 0 for her own rows.</param>
    public BattleAttackData? GetAttackDataByIndex(int attackDataIndex, int skillIndex) =>
        (skillIndex < 0 ? m_BattleAttack : m_Skills.ElementAtOrDefault(skillIndex)?.m_BattleAttack)?.GetAll().ElementAtOrDefault(attackDataIndex);

    /// <summary>
    /// A place without a skill reads as 0, so callers need not test for the empty second slot.
    /// </summary>
    public int GetSkillCount(int index) => m_Skills.ElementAtOrDefault(index)?.SkillCount ?? 0;
    public override bool IsSkillEnable(int index) => GetSkillCount(index) > 0;
    public float GetSkillGaugeRate(int index) => m_Skills.ElementAtOrDefault(index)?.CoolTimeRate ?? 0f;
    public float GetSkillGaugeCountRate(int index) => m_Skills.ElementAtOrDefault(index)?.CountCoolTimeRate ?? 0f;
    public int GetSkillMaxCount(int index) => m_Skills.ElementAtOrDefault(index)?.SkillMaxCount ?? 0;

    /// <summary>Some can begin it while a blow throws them, but not if that blow was the last.</summary>
    public override bool IsSuperSkillEnable() => !IsDead && (HasBuff(BUFF_ID.ORIGINAL_COMBO)
        || (Battle.IsOsd ? m_PvpCtrl?.PvpItem == PVP_ITEM_TYPE.SUPER_SKILL && !HasBuff(BUFF_ID.SUPER_SKILL_BUTTON_TIME_COUNT) : SuperSkillGaugeRate >= 1f));

    public override bool IsForceSuperSkill() => HasBuff(BUFF_ID.ORIGINAL_COMBO) && !HasBuff(BUFF_ID.ORIGINAL_COMBO_TIME_LIMIT);

    /// <summary>
    /// A buff value of 1.5 gives a share of 0.5, so the button works from half a gauge up to just
    /// below full.
    /// </summary>
    public bool IsUniqueActionOnSuperSkillButton() =>
        HasBuff(BUFF_ID.UNIQUE_ACTION_ON_SUPER_SKILL) && SuperSkillGaugeRate >= ShareOf(BUFF_ID.UNIQUE_ACTION_ON_SUPER_SKILL) && SuperSkillGaugeRate < 1f;

    /// <summary>The part of the gauge that a buff names.</summary>
    float ShareOf(BUFF_ID id) => m_Buff!.GetBuffParamMul(id) - 1f;

    /// <summary>Bows and some strings reach farther with what she has learned.</summary>
    public override Vector3 GetBattleMoveDataVecRevise(BattleMoveData? data)
    {
        if (data is null)
            return default;
        var vector = base.GetBattleMoveDataVecRevise(data);
        if (data.MoveType is BattleMoveType.ACCELE_TO_LOCK_ANGLE_BULLET_ROT_BOW
            or BattleMoveType.ACCELE_TO_LOCK_ANGLE_BULLET_BOW or BattleMoveType.ACCELE_TO_MOTION_CENTER_BOW
            or BattleMoveType.BEZIER_START_ACCELE_TO_LOCK_ANGLE_LOW_BOW or BattleMoveType.ACCELE_TO_LOCK_LIMIT_ANGLE_BULLET_ROT_BOW)
        {
            // The bow's length starts from the row's own X and Z, not from the vector above, and Y
            // is the row's too.
            var up = m_ReviseCtrl.GetReviseMoveUpValue(CharaReviseType.BOW_MOVE_UP) + m_ReviseCtrl.GetReviseMoveUpValue(CharaReviseType.ZEZEV_ATTACK_RANGE_UP);
            vector = new(Lengthen(data.X, up.X), data.Y, Lengthen(data.Z, up.Z));
        }
        if (!data.Characteristic.HasFlag(MOVE_CHARACTERISTIC.REVISE_MOVE_UP) && !IsTypeCommonAttack2)
            return vector;
        var reach = m_ReviseCtrl.GetReviseValue(CharaReviseType.ATTACK_MOVE_UP);
        return vector + new Vector3(reach, 0f, reach);
    }

    /// <summary>
    /// Grows away from 0: -3 by 2 gives -5, while a length near 0 stays, as it has no direction.
    /// </summary>
    static float Lengthen(float length, float by) => MathUtil.IsNear(length, 0f) ? length : length + by * MathF.Sign(length);

    public override bool CheckUpdateSpdVector(Vector3 spd, ref Vector3 resSpd)
    {
        if (!Battle.IsOsd || m_PvpCtrl?.IsWarp != true)
            return base.CheckUpdateSpdVector(spd, ref resSpd);
        // While she warps, the speed is taken as given and the base's own check is passed over.
        resSpd = spd;
        return false;
    }
}

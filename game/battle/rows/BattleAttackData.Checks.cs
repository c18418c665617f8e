using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi;

/// <summary>What kind of blow it is, and what somebody's armour does against it.</summary>
public sealed partial class BattleAttackData
{
    const ATTACK_CHARACTERISTIC HealingHp = HEAL_HP | DAMAGE_RATE_HEAL_HP;
    const ATTACK_CHARACTERISTIC Healing = HealingHp | HEAL_SPE | HEAL_SKILL | CLEAR_DEBUFF;

    public ATTACK_CHARACTERISTIC Characteristic => SkillData is null ? m_Characteristic : m_Characteristic | SkillData.Characteristic;
    public ATTACK_CHARACTERISTIC_2 Characteristic2 => SkillData is null ? m_Characteristic2 : m_Characteristic2 | SkillData.Characteristic2;
    public List<string> OtherCharacteristic => m_OtherCharacteristic;
    public attack_VO AttackVO => m_AttackVO;
    public pvp_motion_power_rate_mast_VO? PvpPowerRate => m_PvpPowerRate;
    public float PvpFriendAttackPower => m_AttackVO.power * (m_PvpPowerRate?.power_rate ?? 1f);

    public string? HitEffect => HitEffects[(int)HIT_PARAM_INDEX.DEFAULT];
    public string? GuardInvalidHitEffect => HitEffects[(int)HIT_PARAM_INDEX.GURAD_INVALID];
    public string? HitSe => HitSes[(int)HIT_PARAM_INDEX.DEFAULT];
    public string? GuardInvalidHitSe => HitSes[(int)HIT_PARAM_INDEX.GURAD_INVALID];

    public BattleAttackData? WallDamage2 => m_WallDamage is { } wall && MathUtil.IsNear(wall.EndTime, Define.MASTER_WALL_DAMAGE2_END_TIME) ? wall : null;
    public BattleAttackData? WallDamageOld => WallDamage2 is null ? m_WallDamage : null;
    public bool IsBodyBullet => MathUtil.IsNear(EndTime, Define.MASTER_BODY_BULLET_END_TIME);
    public bool IsBoundAttackData =>
        MathUtil.IsNear(EndTime, Define.MASTER_WALL_DAMAGE_END_TIME) || MathUtil.IsNear(EndTime, Define.MASTER_GROUND_DAMAGE_END_TIME)
        || MathUtil.IsNear(EndTime, Define.MASTER_CAMERA_SIDE_DAMAGE_END_TIME) || MathUtil.IsNear(EndTime, Define.MASTER_WALL_DAMAGE_FIELD_ON_END_TIME)
        || MathUtil.IsNear(EndTime, Define.MASTER_WALL_DAMAGE2_END_TIME);
    public bool IsEndress => EndTime == Define.MASTER_INF_END_TIME;

    public bool IsNoDamage => !Has(SWITCH_ATTACK | INVISIBLE_FINISH | DESTROY_BLOCK_BOX) && Power <= 0f && ConstPower <= 0f;
    public bool IsShowDamage => !Has(INVISIBLE_FINISH | INVISIBLE_ATTACK | DESTROY_BLOCK_BOX);
    public bool IsHeal => Has(Healing) || Has(USE_HALVING_MAX_HP_RATE_HEAL);
    public bool IsHealHP => Has(HealingHp) || Has(USE_HALVING_MAX_HP_RATE_HEAL);
    public bool IsArmorless => Has(ARMORLESS);
    public bool IsNoMiss => Has(ARMORLESS | NO_MISS);
    public bool IsNoKill => IsNoDamage || Has(NO_KILL | COMBO_NO_KILL);
    public bool IsDanceOnly => IsNoDamage && DamageMode.IsQuelmiDance();

    public bool IsRandomDamageMove => Has(DAMAGE_MOVE_RANDOM_ANGLE_YZ_15);
    /// <summary>How it throws its target; another way at each reading if it throws them anyhow.</summary>
    public Vector3 DamageMove => IsRandomDamageMove ? RandomDamegeMove : new(DamageMoveX, DamageMoveY, DamageMoveZ);
    public Vector3 RandomDamegeMove
    {
        get
        {
            var (aboutY, aboutZ) = (0f, 0f);
            if (IsRandomDamageMove)
            {
                aboutY = DamageMoveY + Dice.Range(-Define.DAMAGE_MOVE_ANGLE_15, Define.DAMAGE_MOVE_ANGLE_15);
                aboutZ = DamageMoveZ + Dice.Range(-Define.DAMAGE_MOVE_ANGLE_15, Define.DAMAGE_MOVE_ANGLE_15);
            }
            return Vector3.Transform(new(DamageMoveX, 0f, 0f), Angles.ToRotation(new(0f, aboutY, aboutZ)));
        }
    }

    /// <summary>Seconds until it hits the same target again; below zero for never.</summary>
    public float NoOnceHitTime => (MAX_HIT_NUM)MaxHitNum switch
    {
        MAX_HIT_NUM.NO_LIMIT_NO_ONCE_1SEC => 1f,
        MAX_HIT_NUM.NO_LIMIT_NO_ONCE_3SEC => 3f,
        > MAX_HIT_NUM.NO_LIMIT_NO_ONCE_MSEC_END and <= MAX_HIT_NUM.NO_LIMIT_NO_ONCE_MSEC_START =>
            (MAX_HIT_NUM.NO_LIMIT_NO_ONCE_MSEC_START - (MAX_HIT_NUM)MaxHitNum) / 10f,
        _ => -1f,
    };

    public bool CheckRaidArmorless(BattleCharacterBase? target) => target != null && Has(RAID_ARMORLESS) && !target.Invalid.IsInvalidRaidSuperArmerLess();

    /// <summary>It goes through armour; with <paramref name="isTargetBuff"/> also where a spell has taken the armour away.</summary>
    public bool CheckArmorless(BattleCharacterBase? target, bool isTargetBuff) =>
        IsArmorless || target != null
            && (CheckRaidArmorless(target)
                || Has(DOWN_AND_MOTION_INVALID_ARMORLESS) && (target.Invalid == INVALID_TYPE.DOWN || target.IsAir && target.IsDamage)
                || isTargetBuff && target.HasBuff(BUFF_ID.SUPER_ARMER_INVALID));

    public bool CheckLightArmorless(BattleCharacterBase? target) => CheckArmorless(target, true) || Has(LIGHT_ARMORLESS);

    public bool CheckCoolTimeThrow => Has(COOL_TIME_THROW);

    public bool CheckCoolTimeThrowInvalid(BattleCharacterBase? target) =>
        CheckCoolTimeThrow && target != null && target.Buff?.IsSelfPlayerBuff(BUFF_ID.COOL_TIME_THROW_INVALID_ATTACH_USER_ONLY) == true;

    /// <summary>Whom it hits: as it says itself, else as whoever strikes does.</summary>
    public REGION GetTargetRegion(BattleCharacterBase? attacker) =>
        BattleUtili.UpdateOsdTargetRegion(attacker, TargetRegion == REGION.NON && attacker != null ? attacker.TargetRegion : TargetRegion, IsBodyBullet);

    /// <summary>Any of these, its skill's included.</summary>
    bool Has(ATTACK_CHARACTERISTIC any) => (Characteristic & any) != 0;
    bool Has(ATTACK_CHARACTERISTIC_2 any) => (Characteristic2 & any) != 0;
}

using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi;

/// <summary>One blow: where it hits whom, how hard, and what it does to them.</summary>
public sealed partial class BattleAttackData : IBattleRow
{
    /// <summary>A buff that the blow brings.</summary>
    public sealed record BattleAttackBuffData(battle_buff_mast_VO BuffVo, BUFF_PARAM_TYPE ParamType, float Param, float EffectTime);

    const int NotInTable = -1;

    /// <summary>What the hit goes on doing while it throws its target about: into others, into a wall, onto the ground, out of the picture.</summary>
    public BattleAttackData? m_BodyBullet, m_WallDamage, m_WallDamageFieldOn, m_GroundDamage, m_CameraSideDamage;
    public ATTACK_CHARACTERISTIC m_Characteristic;
    public ATTACK_CHARACTERISTIC_2 m_Characteristic2;
    readonly List<string> m_OtherCharacteristic = [];
    readonly attack_VO m_AttackVO = new();
    readonly pvp_motion_power_rate_mast_VO? m_PvpPowerRate;

    /// <summary>Place among the blows of its owner.</summary>
    public int Index { get; set; } = NotInTable;
    /// <summary>Place in the whole table, by which players tell each other of the blow.</summary>
    public int UqId { get; set; }
    public int Id { get; set; }
    public float EndTime { get; set; }
    /// <summary>Below zero for a window without a hit.</summary>
    public float Power { get; set; }
    public float ConstPower { get; set; }
    public float Critical { get; set; }
    public List<BattleAttackBuffData>? Buffs { get; set; }
    public REGION TargetRegion { get; set; }
    public SHAPE_TARGET ShapeTarget { get; set; }
    public BattleShape Shape { get; set; } = new();
    /// <summary>How many it hits, or a <see cref="MAX_HIT_NUM"/>.</summary>
    public int MaxHitNum { get; set; }
    public CHARA_MODE DamageMode { get; set; }
    public DAMAGE_RETURN_TYPE DamageReturn { get; set; }
    public float DamageTime { get; set; }
    public float DamageMoveX { get; set; }
    public float DamageMoveY { get; set; }
    public float DamageMoveZ { get; set; }
    public float HitStopTime { get; set; }
    public bool IsHitStopTargetOnly { get; set; }
    public float CharaVib { get; set; }
    public string?[] HitEffects { get; } = new string?[(int)HIT_PARAM_INDEX.MAX];
    public float HitEffectAngle { get; set; }
    public string?[] HitSes { get; } = new string?[(int)HIT_PARAM_INDEX.MAX];
    public float HitSePitch { get; set; }
    public float CameraVib { get; set; }
    public float CameraVibTime { get; set; }
    public string[]? attack_elements { get; set; }
    /// <summary>The skill that it belongs to, whose characteristics count as its own.</summary>
    public BattleSkill? SkillData { get; set; }

    public BattleAttackData() { }

    public BattleAttackData(attack_VO row, int index, BattleSkill? skillData, int uqid)
    {
        m_AttackVO = row;
        (Index, UqId, Id, EndTime, Power, ConstPower) = (index, uqid, row.id, row.end_time, row.power, row.const_power);
        if (BattleUtili.IsOsd && pvp_motion_power_rate_mast_Proxy.Get(row.chara_id, row.id) is { } race)
        {
            m_PvpPowerRate = race;
            Power *= race.damage_rate;
            ConstPower *= race.damage_rate;
        }
        Critical = row.critical;
        Buffs = ReadBuffs(row);
        m_Characteristic = BattleUtili.ConvCharacteristic(row.characteristic, out m_OtherCharacteristic);
        m_Characteristic2 = BattleUtili.ConvCharacteristic2(row.characteristic, ref m_OtherCharacteristic!);
        attack_elements = row.attack_elements.IsNullOrNullStringOrEmpty() ? null : row.attack_elements.Split(',');
        TargetRegion = (REGION)row.region;
        (ShapeTarget, Shape) = ReadShape(row);
        MaxHitNum = row.max_hit_num;
        DamageMode = (CHARA_MODE)row.damage_motion;
        DamageReturn = (DAMAGE_RETURN_TYPE)row.damage_return;
        DamageTime = row.damage_time;
        (DamageMoveX, DamageMoveY, DamageMoveZ) = (row.damage_move_x, row.damage_move_y, row.damage_move_z);
        HitStopTime = MathF.Abs(row.hit_stop_time);
        IsHitStopTargetOnly = row.hit_stop_time < 0f;
        CharaVib = row.chara_vib;
        SetHitParam(row.hit_effect, HitEffects);
        SetHitParam(row.hit_se, HitSes);
        (HitEffectAngle, HitSePitch, CameraVib, CameraVibTime) = (row.hit_effect_angle, row.pitch, row.camera_vib, row.camera_vib_time);
        SkillData = skillData;
    }

    /// <summary>A copy with a place and a list of buffs of its own.</summary>
    public BattleAttackData Clone()
    {
        var copy = (BattleAttackData)MemberwiseClone();
        copy.Buffs = Buffs is null ? null : [.. Buffs];
        copy.Shape = Shape.Clone();
        return copy;
    }

    /// <summary>What buffs do second by second.</summary>
    public static BattleAttackData SlipDamage => new() { m_Characteristic = SLIP_DAMAGE | COMBO_NO_KILL };
    public static BattleAttackData InvisibleSlipDamage => new() { m_Characteristic = SLIP_DAMAGE | COMBO_NO_KILL | INVISIBLE_FINISH };
    public static BattleAttackData Regeneration => new() { m_Characteristic = HEAL_HP };

    /// <summary>An attack that breaks guards may name a second effect and sound for that.</summary>
    void SetHitParam(string text, string?[] pair)
    {
        var parts = (m_Characteristic & GUARD_INVALID) != 0 ? text.Split(',') : [text];
        for (var i = 0; i < pair.Length; i++)
            pair[i] = i < parts.Length ? parts[i].NullIfNullString() : null;
    }

    static List<BattleAttackBuffData>? ReadBuffs(attack_VO row)
    {
        if (row.buff.NullIfNullString() is not { Length: > 0 } ids)
            return null;
        var buffs = new List<BattleAttackBuffData>();
        foreach (var id in ids.Split(','))
            if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(id) is { } buff)
                buffs.Add(new(buff, (BUFF_PARAM_TYPE)row.buff_param_type, row.buff_param, row.buff_time));
        return buffs;
    }

    static (SHAPE_TARGET, BattleShape) ReadShape(attack_VO row)
    {
        var type = (ATTACK_SHAPE)row.shape_type;
        return type switch
        {
            ATTACK_SHAPE.MOTION_CENTER_RECT3D => (SHAPE_TARGET.MOTION_CENTER, Full(ATTACK_SHAPE.CENTER_RECT3D)),
            ATTACK_SHAPE.BONE_MOVE_ANIM_CENTER_RECT3D => (SHAPE_TARGET.BONE_MOVE_ANIM_CENTER, Full(ATTACK_SHAPE.CENTER_RECT3D)),
            ATTACK_SHAPE.MOTION_CENTER_CIRCLE3D => (SHAPE_TARGET.MOTION_CENTER, Full(ATTACK_SHAPE.CENTER_CIRCLE3D)),
            ATTACK_SHAPE.TARGET_CENTER_CIRCLE3D => (SHAPE_TARGET.TARGET, Full(ATTACK_SHAPE.CENTER_CIRCLE3D)),
            ATTACK_SHAPE.CENTER_RECT3D or ATTACK_SHAPE.CENTER_CIRCLE3D or ATTACK_SHAPE.LINE_TO_MOVE_3D
                or ATTACK_SHAPE.EXTERN or ATTACK_SHAPE.EXTERN_OFFSET_POS or ATTACK_SHAPE.ONLY_PARENT or ATTACK_SHAPE.ATTACKER_EXTERN =>
                (SHAPE_TARGET.SELF, Full(type)),
            _ => (SHAPE_TARGET.SELF, new(type, row.shape_x, row.size_x, row.size_z)),
        };

        BattleShape Full(ATTACK_SHAPE kind) => new(kind, row.shape_x, row.shape_y, row.shape_z, row.size_x, row.size_y, row.size_z);
    }
}

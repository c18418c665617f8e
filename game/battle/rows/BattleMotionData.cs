namespace Tomoshibi;

/// <summary>One window of an action: its animations, and the ids of all other rows that go with it.</summary>
public sealed class BattleMotionData : IBattleRow
{
    public const float CONST_ANIM_SPEED_START = -20f;
    public const float CONST_ANIM_SPEED_END = -10f;
    const float ThreefoldOwnSpeed = -9f;

    public readonly BattleParamCtrl? m_ParamCtrl;
    public readonly MOTION_CHARACTERISTIC m_Characteristic;

    public int Id { get; }
    public float EndTime { get; }
    public string? AnimeId { get; }
    public string? AnimeId2 { get; }
    /// <summary>How fast the animation runs, or below zero a code for what decides that.</summary>
    public float AnimeSpeed { get; }
    /// <summary>How far before or behind the body the second animation lies.</summary>
    public float Anime2Offset { get; }
    public LOOP_TYPE Loop { get; }
    public int ChainId { get; }
    public int MoveId { get; }
    public int AttackId { get; }
    /// <summary>Also that of colours and turns.</summary>
    public int EffectId { get; }
    public int ChargeLoopEffectId { get; }
    public int ChargeEffectId { get; }
    public int SeId { get; }
    public INVALID_TYPE Invalid { get; }

    public BattleMotionData(motion_VO row)
    {
        Id = row.id;
        EndTime = row.end_time;
        AnimeId = row.anime_id.NullIfNullString();
        AnimeId2 = row.anime_id2.NullIfNullString();
        AnimeSpeed = row.anime_speed;
        Anime2Offset = row.anime2_z_offset;
        Loop = (LOOP_TYPE)row.anime_loop;
        ChainId = OwnIfNegative(row.chain_id);
        MoveId = OwnIfNegative(row.move_id);
        AttackId = OwnIfNegative(row.attack_id);
        EffectId = OwnIfNegative(row.effect_id);
        ChargeLoopEffectId = OwnIfNegative(row.charge_loop_effect_id);
        ChargeEffectId = OwnIfNegative(row.charge_effect_id);
        SeId = OwnIfNegative(row.se_id);
        Invalid = (INVALID_TYPE)row.invalid;
        m_ParamCtrl = BattleParamCtrl.From(row.invalid_param);
        m_Characteristic = BattleUtili.ConvMotionCharacteristic(row.characteristic);
    }

    public MOTION_CHARACTERISTIC Characteristic => m_Characteristic;
    public bool Anim1Loop => Loop == LOOP_TYPE.LOOP;
    /// <summary>The animation is stretched to <see cref="ConstAnimTime"/> seconds.</summary>
    public bool IsConstAnimTime => AnimeSpeed is >= CONST_ANIM_SPEED_START and < CONST_ANIM_SPEED_END;
    public float ConstAnimTime => CONST_ANIM_SPEED_END - AnimeSpeed;
    /// <summary>The animation is as quick as the actor.</summary>
    public bool IsAnimeSpeedStatus => MathUtil.IsNear(AnimeSpeed, CONST_ANIM_SPEED_END);
    public bool IsAnimeSpeedStatus3 => MathUtil.IsNear(AnimeSpeed, ThreefoldOwnSpeed);

    public float TryGetFloatInvalidParam(int index, float defaultParam) => m_ParamCtrl?.TryGetFloatParam(index, defaultParam) ?? defaultParam;

    int OwnIfNegative(int id) => id < 0 ? Id : id;
}

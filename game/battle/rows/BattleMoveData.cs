using System.Diagnostics.CodeAnalysis;

namespace Tomoshibi;

/// <summary>How an actor moves during one window: the kind of move, how far, what stops it, and among whom it looks for a target.</summary>
public sealed class BattleMoveData : IBattleRow
{
    public readonly move_VO m_move_VO;
    public readonly BattleParamCtrl? m_ParamCtrl;
    public readonly MOVE_CHARACTERISTIC m_Characteristic;

    /// <summary>Where it looks for a target; null if it needs none.</summary>
    public BattleShape? Shape { get; }
    public ENEMY_AI_TARGET TargetType { get; }
    /// <summary>Which of the targets in their order it takes.</summary>
    public int TargetOrder { get; }
    public int TargetOrderType { get; }
    public Vector3 XYZ { get; set; }

    public BattleMoveData(move_VO row)
    {
        m_move_VO = row;
        if (row.shape_type != 0)
        {
            TargetOrderType = row.shape_type / (int)ATTACK_SHAPE.HOMING_TARGET_ORDER_PARAM_OFFSET;
            TargetOrder = row.shape_type % (int)ATTACK_SHAPE.HOMING_TARGET_ORDER_PARAM_OFFSET / (int)ATTACK_SHAPE.HOMING_TARGET_ORDER_OFFSET;
            var target = row.shape_type % (int)ATTACK_SHAPE.HOMING_TARGET_ORDER_OFFSET / (int)ATTACK_SHAPE.HOMING_TARGET_TYPE_OFFSET;
            TargetType = target == 0 ? ENEMY_AI_TARGET.LOW_RANGE : (ENEMY_AI_TARGET)target;
            Shape = new((ATTACK_SHAPE)(row.shape_type % (int)ATTACK_SHAPE.HOMING_TARGET_TYPE_OFFSET),
                row.shape_x, row.shape_y, row.shape_z, row.size_x, row.size_y, row.size_z);
        }
        XYZ = new(row.x, row.y, row.z);
        m_ParamCtrl = BattleParamCtrl.From(row.param);
        m_Characteristic = BattleUtili.ConvMoveCharacteristic(row.characteristic);
    }

    public move_VO move_VO => m_move_VO;
    public int Id => m_move_VO.id;
    /// <summary>Also a mark for one of the times for which a hit holds the actor, see <see cref="GetEndTime"/>.</summary>
    public float EndTime => m_move_VO.end_time;
    public BattleMoveType MoveType => (BattleMoveType)m_move_VO.type;
    public string MoveParam => m_move_VO.param;
    public RETURN_TYPE Return => (RETURN_TYPE)m_move_VO.return_type;
    public HOMING_TARGET_FILTER HomingTargetFilter => (HOMING_TARGET_FILTER)m_move_VO.shape_filter;
    public MOVE_CHARACTERISTIC Characteristic => m_Characteristic;
    public BattleParamCtrl? MoveParamCtrl => m_ParamCtrl;

    public float X => XYZ.X;
    public float Y => XYZ.Y;
    public float Z => XYZ.Z;
    public float InertiaX => 1f;
    public float InertiaY => 1f;
    public float InertiaZ => 1f;

    public bool IsTerritory => MoveType is BattleMoveType.ENEMY_WARP_CURRENT_POS or BattleMoveType.ENEMY_WARP_POS;
    public bool IsBoneTrace => (int)MoveType is >= 70 and <= 73;
    public bool IsHomingReturn => Return is RETURN_TYPE.START_HORMING_TARGET or RETURN_TYPE.START_HORMING_TARGET_CENTER
        or RETURN_TYPE.BACKWARD_SEARCH_WITHOUT_RETURN or RETURN_TYPE.ANY_TIME_HORMING_TARGET;
    public bool IsTargetTypeSortAscending => TargetType is ENEMY_AI_TARGET.HIGH_RANGE or ENEMY_AI_TARGET.HIGH_HP;
    public bool IsTargetingInvalidEnable => (HomingTargetFilter & HOMING_TARGET_FILTER.INVALID_ENABLE) != 0;
    public bool IsTargetingAliveExtern => (HomingTargetFilter & HOMING_TARGET_FILTER.TARGET_ALIVE_EXTERTN) != 0;

    public bool IsWallThrough =>
        IsThrough(0, inner: true, all: true) && !((m_Characteristic & MOVE_CHARACTERISTIC.OSD_WALL_THROUGH_LIMIT) != 0 && BattleUtili.IsOsd);
    public bool IsOuterWallThrough => IsThrough(0, inner: false, all: true);
    public bool IsGroundThrough => IsThrough(0, inner: false, all: false);
    public bool IsCharacterThrough => IsThrough(1, inner: true, all: true);
    public bool IsOuterWallHitWithBodySize => IsThrough(2, inner: false, all: false);
    public bool IsGravityThrough => IsThrough(3, inner: false, all: false);

    public int GetCountFloatParam => m_ParamCtrl?.GetCountFloatParam ?? 0;
    public int GetCountStringParam => m_ParamCtrl?.GetCountStringParam ?? 0;
    public float TryGetFloatParam(int index, float defaultParam) => m_ParamCtrl?.TryGetFloatParam(index, defaultParam) ?? defaultParam;

    [return: NotNullIfNotNull(nameof(defaultParam))]
    public string? TryGetStringParam(int index, string? defaultParam) =>
        m_ParamCtrl is null ? defaultParam : m_ParamCtrl.TryGetStringParam(index, defaultParam);

    /// <summary>The end, where it may be that of a hit: its whole time, or the one on the ground, in the air or thrown up.</summary>
    public float GetEndTime(float damageFrame, float damageGroundFrame, float damageAirFrame,
        float damageUpperFrame, float moveStartTime, BattleCharacterBase? parent) => EndTime switch
        {
            Define.MASTER_DAMAGE_END_TIME => damageFrame,
            Define.MASTER_DAMAGE_END_TIME_GROUND => damageGroundFrame,
            Define.MASTER_DAMAGE_END_TIME_AIR => damageAirFrame,
            Define.MASTER_DAMAGE_END_TIME_UPPER => damageUpperFrame,
            var end => end,
        };

    /// <summary>One bit of the column says it, but -1 stands for what lies inside the stage and -2 for everything.</summary>
    bool IsThrough(int bit, bool inner, bool all) => m_move_VO.through switch
    {
        -1 => inner,
        -2 => all,
        var bits => (bits >> bit & 1) != 0,
    };
}

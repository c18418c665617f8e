namespace Tomoshibi;

/// <summary>A turn or shift during one window of an action.</summary>
public sealed class BattleRotData(rot_VO row) : IBattleRow
{
    /// <summary>What turns about what: the figure about its foot, before or after the shift, or about its middle.</summary>
    public enum ROT_TYPE { SHFT_ROT_SHIFT, SHFT_ROT, BODY_CENTER_SHFT_ROT }

    public rot_VO rot_VO { get; } = row;
    public int Id => rot_VO.id;
    public float EndTime => rot_VO.end_time;
    public float RotTime => rot_VO.end_time;
    public ROT_TYPE RotType => (ROT_TYPE)(rot_VO.type % 10);
    public bool IsSpeedAngle => rot_VO.type is >= 10 and < 20;
    public bool IsNoResetAngle => rot_VO.type is >= 20 and < 30;
    public bool IsParentBoneAngle => rot_VO.type is >= 30 and < 40;
    public bool IsScreenCenterAngle => rot_VO.type is >= 40 and < 50;
    public bool IsNoResetAllAngle => rot_VO.type is >= 50 and < 60;
    public bool IsRot => Angle != default || IsSpeedAngle || IsParentBoneAngle || IsScreenCenterAngle;
    public float AngleX => rot_VO.angle_x;
    public float AngleY => rot_VO.angle_y;
    public float AngleZ => rot_VO.angle_z;
    public Vector3 Angle => new(AngleX, AngleY, AngleZ);
    public Vector3 Offset => new(rot_VO.x, rot_VO.y, rot_VO.z);
    public bool IsReset => rot_VO.reset == 1;
}

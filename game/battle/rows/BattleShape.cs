/*
 * Holds the measures of an area, filled from a row's numbers in one of two ways. The constructor
 * with three numbers serves flat kinds and takes their height from constants, while Init gets a
 * full offset and size. Both turn some centred kinds into a basic one such as FRONT_RECT, so
 * whoever reads ShapeType later may see another kind than the one passed in.
 */
using static Tomoshibi.BattleDefine.ATTACK_SHAPE;

namespace Tomoshibi;

/// <summary>
/// A place in which an attack hits or a move looks for a target, as seen by somebody who looks to the right. Width, height and depth are halves.
/// </summary>
public sealed class BattleShape
{
    const float AllRound = 180f;

    /// <summary>One of the few kinds that are tested.</summary>
    public ATTACK_SHAPE ShapeType { get; set; }
    public bool IsWSide { get; set; }
    public float OffsetX { get; set; }
    public float OffsetY { get; set; }
    public float OffsetZ { get; set; }
    public float Width { get; set; }
    public float Depth { get; set; }
    public float Height { get; set; }
    /// <summary>To either side, in degrees.</summary>
    public float AngleRange { get; set; }
    public float DefaultAngleRange { get; set; }
    public float AngleOffset { get; set; }
    /// <summary>The hole of a ring.</summary>
    public float InnerSize { get; set; }

    public Vector3 OffsetPos => new(OffsetX, OffsetY, OffsetZ);
    public float Size => Width;
    public float SizeZ => Depth;

    public BattleShape() { }

    /// <summary>From the three numbers that flat kinds need; what they mean depends on the kind.</summary>
    public BattleShape(ATTACK_SHAPE type, float p1, float p2, float p3)
    {
        // The type carries a flag as an added 10000: 10000 + n sets IsWSide and leaves kind n,
        // while n alone leaves the flag off.
        IsWSide = (int)type > 9999;
        ShapeType = (ATTACK_SHAPE)((int)type % 10000);
        switch (ShapeType)
        {
            // Here p1 moves the centre along X, and p2 and p3 are width and depth. The height
            // grows with p2, and 180 degrees to either side closes the full turn.
            case CIRCLE or TARGET_CIRCLE:
                OffsetX = p1;
                AngleRange = AllRound;
                SetSize(p2, p2 + Define.SHAPE_HEIGHT, p3);
                break;
            case TARGET_DOUGHNUT:
                InnerSize = p1;
                AngleRange = AllRound;
                SetSize(p2, p2 + Define.SHAPE_HEIGHT, p2);
                break;
            // The first number is the angle, and p2 serves as both width and depth.
            case FAN:
                AngleRange = p1;
                SetSize(p2, p2 + Define.SHAPE_HEIGHT, p2);
                break;
            // The offset follows from the length: a p1 of 4 gives OffsetX 2 and Width 4. The
            // centred kinds below take their offset as a number of its own.
            case FRONT_RECT or TARGET_FRONT_RECT:
                OffsetX = p1 * 0.5f;
                SetSize(p1, Define.SHAPE_HEIGHT, p2);
                break;
            case CENTER_RECT or CENTER_RECT3D:
                ShapeType = FRONT_RECT;
                OffsetX = p1;
                SetSize(p2, Define.SHAPE_HEIGHT, p3);
                break;
            // Differs from the centred kinds above only in the height constant.
            case CENTER_RECTXZ:
                ShapeType = FRONT_RECT;
                OffsetX = p1;
                SetSize(p2, Define.SHAPE_HEIGHT_ONLYXZ, p3);
                break;
            case TARGET_CENTER_RECT:
                ShapeType = TARGET_FRONT_RECT;
                OffsetX = p1;
                SetSize(p2, Define.SHAPE_HEIGHT, p3);
                break;
            // The first number shifts this one along Z, not X; once it has become a FRONT_RECT,
            // only OffsetZ tells it apart.
            case DEPTH_CENTER_RECT:
                ShapeType = FRONT_RECT;
                OffsetZ = p1;
                SetSize(p2, Define.SHAPE_HEIGHT, p3);
                break;
            case YIN_YANG:
                OffsetX = p1;
                SetSize(p2, Define.SHAPE_HEIGHT, 0f);
                break;
        }
    }

    public BattleShape(ATTACK_SHAPE type, float x, float y, float z, float width, float height, float depth) => Init(type, x, y, z, width, height, depth);

    /// <summary>Sets all that this kind needs; the rest stays as it is.</summary>
    public void Init(ATTACK_SHAPE type, float x, float y, float z, float width, float height, float depth)
    {
        ShapeType = type;
        (OffsetX, OffsetY, OffsetZ) = (x, y, z);
        IsWSide = (int)type > 9999;
        switch (type)
        {
            case TARGET_DOUGHNUT:
                InnerSize = width;
                AngleRange = AllRound;
                SetSize(width, height, depth);
                break;
            // The width number is the angle here and the depth is the reach: width 45 and depth 3
            // give AngleRange 45, Width 3 and Depth 3.
            case FAN_INPUT_AGNLE3D or FAN_ANGLE3D:
                AngleRange = width;
                SetSize(depth, height, depth);
                break;
            case CENTER_RECT3D:
                ShapeType = FRONT_RECT;
                SetSize(width, height, depth);
                break;
            // Becomes a plain CIRCLE, which needs the full angle set as in the flat constructor.
            case CENTER_CIRCLE3D:
                ShapeType = CIRCLE;
                AngleRange = AllRound;
                SetSize(width, height, depth);
                break;
            case LINE_TO_MOVE_3D:
                AngleRange = AllRound;
                SetSize(width, height, depth);
                break;
        }
    }

    public BattleShape Clone()
    {
        // Every member is a plain value, so the shallow copy shares nothing with its source.
        // DefaultAngleRange alone is not carried over.
        var copy = (BattleShape)MemberwiseClone();
        copy.DefaultAngleRange = 0f;
        return copy;
    }

    void SetSize(float width, float height, float depth) => (Width, Height, Depth) = (width, height, depth);
}

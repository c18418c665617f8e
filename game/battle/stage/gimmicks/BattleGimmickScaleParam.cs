/*
 * Fits a stage object to a requested size. Init stores the scale, stretches the target node or
 * fills the area with copies of it, then enlarges the collider and ground shape if they are there.
 * InitAfter has to follow Init, because it reads Scale to build an enlarged clone of each attack
 * row. The two Conv methods look rows up by UqId in that table, one giving back the row as it was,
 * the other the enlarged one.
 */
namespace Tomoshibi;

/// <summary>One template for things of any size: it grows, or lays out copies like tiles, and hits over all of it.</summary>
public sealed class BattleGimmickScaleParam : Component
{
    public enum MODE { SCALE, TILE_PATTERN }

    [Wired(Optional = true)] MODE m_Mode;
    [Wired] Node m_ScaleTarget = null!;
    Dictionary<int, BattleReviseCtrl.ReviseAttackData>? m_ChangeAttackDatas;

    public Vector3 Scale { get; private set; } = Vector3.One;

    /// <summary>
    /// Call it once: box size and ground shape are changed relative to their present values, so a
    /// second call would enlarge them again.
    /// </summary>
    public void Init(Vector3 scale)
    {
        Scale = scale;
        if (m_Mode == MODE.SCALE)
            m_ScaleTarget.LocalScale = scale;
        else
            LayTiles(scale);
        if (Get<BoxCollider>() is { } box)
            box.Size *= scale;
        if (Get<BattleGimmickGround>() is { } ground)
        {
            ground.m_ShapeParam1 *= scale.X;
            // Grows by half of what exceeds 1: a scale of 3 adds 1, a scale of 1 adds nothing.
            ground.m_ShapeParam2 += (scale.X - 1f) * 0.5f;
            ground.m_ShapeParam3 += (scale.Z - 1f) * 0.5f;
        }
    }

    void LayTiles(Vector3 scale)
    {
        // Tiles lie one unit apart, centred on the target's old place: for a scale.X of 3 the
        // columns stand at -1, 0 and 1 from it.
        var corner = m_ScaleTarget.LocalPosition - new Vector3((int)scale.X - 1, 0f, (int)scale.Z - 1) * 0.5f;
        m_ScaleTarget.LocalPosition = corner;
        // The target itself fills column 0, row 0, so 3 by 2 tiles need five copies.
        for (var column = 0; column < scale.X; column++)
            for (var row = 0; row < scale.Z; row++)
                if (column > 0 || row > 0)
                    Node.Copy(m_ScaleTarget, m_ScaleTarget.Parent).LocalPosition = corner + new Vector3(column, 0f, row);
    }

    public void InitAfter(BattleGimmick parent)
    {
        // Without attack rows the table stays null, and both Conv methods leave their argument as
        // it is.
        if (parent.m_BattleAttack?.GetAll() is not { Count: > 0 } rows)
            return;
        m_ChangeAttackDatas = [];
        foreach (var row in rows)
        {
            var larger = row.Clone();
            var shape = larger.Shape;
            (shape.OffsetX, shape.OffsetY, shape.OffsetZ) = (shape.OffsetX * Scale.X, shape.OffsetY * Scale.Y, shape.OffsetZ * Scale.Z);
            shape.Width += (Scale.X - 1f) * 0.5f;
            shape.Height += (Scale.Y - 1f) * 0.5f;
            shape.Depth += (Scale.Z - 1f) * 0.5f;
            m_ChangeAttackDatas[row.UqId] = new(row, larger);
        }
    }

    public void ConvOriginAttackData(ref BattleAttackData? attackData)
    {
        if (attackData is not null && m_ChangeAttackDatas?.TryGetValue(attackData.UqId, out var known) == true)
            attackData = known.m_Origin;
    }

    public void ConvReviceAttackData(ref List<BattleAttackData>? attackDatas)
    {
        if (m_ChangeAttackDatas is null || attackDatas is null)
            return;
        // Entries are replaced inside the caller's own list; rows that the table does not know
        // stay.
        for (var i = 0; i < attackDatas.Count; i++)
            if (m_ChangeAttackDatas.TryGetValue(attackDatas[i].UqId, out var known))
                attackDatas[i] = known.m_Revise;
    }
}

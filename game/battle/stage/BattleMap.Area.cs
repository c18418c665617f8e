/*
 * Answers where an actor may stand and which wall is in the way. MoveArea follows the state of the
 * map: the current map's area during a fight, the last map's once all are done, and between maps
 * the part of the place that m_GoSignXLimit leaves open. The searches go through Walls, which
 * LoadEnemy and AddGimmick fill, and return the first wall hit or null.
 */
namespace Tomoshibi;

/// <summary>Where one may be.</summary>
public partial class BattleMap
{
    const float ScrollEnd = 1.5f;

    public List<BattleWallCollision> Walls { get; } = [];

    /// <summary>Seen from above: its y is the depth. Between two maps the way leads on, but not back.</summary>
    public Rect MoveArea
    {
        get
        {
            if (CurrentMapParam != null)
                return CurrentMapParam.MoveArea;
            if (IsAllMapEnd && BattleStageParam is { MapParams: [.., var last] })
                return last.MoveArea;
            // Without a place there is nothing to bound the way, so a very large area stands in.
            if (m_FieldParam == null)
                return new(0f, 0f, 999f, 999f);
            // With a place from X 0 to 16 and the limit at 5, the party has 5 to 16; in reverse
            // scroll with the limit at 10 it has 0 to 10. A race leaves the place whole.
            var whole = m_FieldParam.MoveArea;
            return BattleUtili.IsOsd ? whole
                : IsReverseScroll ? new(whole.X, whole.Y, m_GoSignXLimit - whole.X, whole.Height)
                : new(m_GoSignXLimit, whole.Y, whole.XMax - m_GoSignXLimit, whole.Height);
        }
    }

    public bool IsInMoveArea(Vector3 pos)
    {
        var area = MoveArea;
        // The edges belong to the area.
        return area.X <= pos.X && pos.X <= area.XMax && area.Y <= pos.Z && pos.Z <= area.YMax;
    }

    public bool IsInMoveAreaAndOutWall(Vector3 pos, float size) => IsInMoveArea(pos) && SearchWall(pos, size) == null;
    public bool IsInMoveAreaAndOutWall(Vector3 pos, Vector3 from, BattleCharacterBase? ignore) => IsInMoveArea(pos) && SearchWall(pos, from, ignore) == null;

    public BattleWallCollision? SearchWall(Vector3 pos, float size) => Walls.Find(wall => wall.IsHit(pos, size));

    /// <summary>
    /// A wall without a parent counts for everybody. One with a parent counts only while that
    /// parent is active in the scene and is not the one to ignore.
    /// </summary>
    public BattleWallCollision? SearchWall(Vector3 pos1, Vector3 pos2, BattleCharacterBase? ignore) => Walls.Find(wall =>
        (wall.Parent == null || (wall.Parent != ignore && wall.Parent.Node.ActiveInScene)) && wall.IsHit(pos1, pos2));

    /// <summary>
    /// Unbreakable means that the wall has no parent, or that its parent's Invalid is other than
    /// NON.
    /// </summary>
    public BattleWallCollision? SearchUnbreakableWall(Vector3 pos, float size) =>
        Walls.Find(wall => wall.IsHit(pos, size) && (wall.Parent == null || wall.Parent.Invalid != INVALID_TYPE.NON));

    public BattleWallCollision? SearchUnbreakableWall(Vector3 from, Vector3 to, BattleCharacterBase ignore) =>
        Walls.Find(wall => (wall.Parent == null || wall.Parent != ignore && wall.Parent!.Node.ActiveInScene && wall.Parent.Invalid != INVALID_TYPE.NON)
            && wall.IsHit(from, to));

    public void AddWall(BattleWallCollision wall) => Walls.Add(wall);
    public void RemoveWall(BattleWallCollision wall) => Walls.Remove(wall);

    /// <summary>
    /// True from 1.5 units before the edge: with XMax 16, from 14.5 on. In reverse scroll only the
    /// left end counts.
    /// </summary>
    public bool IsRightScrollEnd(Vector3 pos) => !IsReverseScroll && pos.X >= MoveArea.XMax - ScrollEnd;
    public bool IsLeftScrollEnd(Vector3 pos) => IsReverseScroll && pos.X <= MoveArea.X + ScrollEnd;
}

namespace Tomoshibi;

/// <summary>Something that nobody walks through, seen from above: a box along the stage, or a round one.</summary>
public sealed class BattleWallCollision : Component
{
    public enum BODY_SHAPE { CIRCLE, RECT }

    BattleCharacterBase? m_Parent;
    bool m_IsChainWall;

    /// <summary>The thing that it belongs to; null for a wall of the stage.</summary>
    public BattleCharacterBase? Parent => m_Parent;
    public BODY_SHAPE WallShape { get; set; }
    /// <summary>Half the box; for a round one its radius, height, and radius again.</summary>
    public Vector3 WallSize { get; set; }
    public bool IsInit { get; set; }
    public bool IsGimmickWall => m_Parent != null || m_IsChainWall;

    protected override void Start() => Init();

    /// <summary>Takes its measures from the colliders of the object, which are then no longer needed.</summary>
    public void Init()
    {
        if (IsInit)
            return;
        var box = Get<BoxCollider>();
        if (box != null)
        {
            WallShape = BODY_SHAPE.RECT;
            WallSize = box.Size / 2f;
            if (Node.LocalEulerAngles.Y is >= 89f and <= 91f or >= 269f and <= 271f)
                WallSize = new(WallSize.Z, WallSize.Y, WallSize.X);
            box.Enabled = false;
        }
        var capsule = Get<CapsuleCollider>();
        if (capsule != null)
        {
            WallShape = BODY_SHAPE.CIRCLE;
            WallSize = new(capsule.Radius, capsule.Height, capsule.Radius);
            capsule.Enabled = false;
        }
        IsInit = true;
    }

    public void InitGimmick(BattleCharacterBase parent) => m_Parent = parent;

    /// <summary>Between two things that belong together.</summary>
    public void CreateChainWall(BODY_SHAPE shape, Vector3 size)
    {
        (WallShape, WallSize) = (shape, size);
        IsInit = m_IsChainWall = true;
    }

    /// <summary>Grows over the stage's boxes that go on where it ends, so that nobody is caught in a seam.</summary>
    public void InitMapWall(List<BattleWallCollision> walls)
    {
        if (WallShape != BODY_SHAPE.RECT || IsGimmickWall)
            return;
        foreach (var wall in walls)
        {
            if (wall == this || wall.WallShape != BODY_SHAPE.RECT || wall.IsGimmickWall)
                continue;
            var (place, other, size) = (Node.Position, wall.Node.Position, wall.WallSize);
            var apart = other - place;
            if (size.Z >= MathF.Abs(apart.Z) + WallSize.Z && Meets(apart.X, WallSize.X, size.X))
            {
                var (middle, half) = Join(place.X, WallSize.X, other.X, size.X);
                Node.Position = Node.Position with { X = middle };
                WallSize = WallSize with { X = half };
            }
            if (size.X >= MathF.Abs(apart.X) + WallSize.X && Meets(apart.Z, WallSize.Z, size.Z))
            {
                var (middle, half) = Join(place.Z, WallSize.Z, other.Z, size.Z);
                Node.Position = Node.Position with { Z = middle };
                WallSize = WallSize with { Z = half };
            }
        }
    }

    static bool Meets(float apart, float half, float otherHalf) => apart + otherHalf >= -half && half >= apart - otherHalf;

    static (float Middle, float Half) Join(float place, float half, float other, float otherHalf)
    {
        var (from, to) = (Math.Min(place - half, other - otherHalf), Math.Max(place + half, other + otherHalf));
        return ((from + to) / 2f, (to - from) / 2f);
    }

    public bool IsHit(Vector3 pos, float size)
    {
        var apart = (pos - Node.Position).OnGround();
        return WallShape switch
        {
            BODY_SHAPE.RECT => MathF.Abs(apart.X) < WallSize.X + size && MathF.Abs(apart.Z) < WallSize.Z + size,
            BODY_SHAPE.CIRCLE => apart.Length() < WallSize.X + size,
            _ => false,
        };
    }

    /// <summary>Whether the way between two places crosses it.</summary>
    public bool IsHit(Vector3 pos1, Vector3 pos2)
    {
        var (from, to, centre) = (new Vector2(pos1.X, pos1.Z), new Vector2(pos2.X, pos2.Z), new Vector2(Node.Position.X, Node.Position.Z));
        return WallShape switch
        {
            BODY_SHAPE.RECT => BattleCollisionUtil.LineToRectCollision(from, to,
                new(centre.X - WallSize.X, centre.Y - WallSize.Z, 2f * WallSize.X, 2f * WallSize.Z)),
            BODY_SHAPE.CIRCLE => BattleCollisionUtil.LineToCircleCollision(from, to, centre, WallSize.X),
            _ => false,
        };
    }
}

/*
 * Holds what one body collects during a frame and turns it into a single corrected move.
 * StartParentUpdate puts the old wall touches aside, StartCollision empties the sums, SetCollision
 * adds the pushes of one pair to both bodies, and EndCollision moves this body by their average
 * and then takes it out of walls. Since SetCollision also writes to the other body, all bodies
 * must have gone through StartCollision before the first pair is tested, and all pairs must be
 * done before EndCollision.
 */
namespace Tomoshibi;

/// <summary>An actor's body: it pushes others away, slows them, and stays out of walls and inside the stage.</summary>
public sealed partial class BattleBodyCollider
{
    /// <summary>
    /// A weight of 3 becomes 5. Weight acts on the other body: whoever guards pushes others harder,
    /// up to the limit in SetCollision, but isn't pushed less himself.
    /// </summary>
    const float GuardWeight = 10f / 6f;

    readonly BattleCharacterBase m_Parent;
    readonly float m_BodyWeight, m_BodyAdhesion;
    readonly List<BattleWallCollision> m_HitWalls = [];
    /// <summary>
    /// The sum holds speeds, not distances; EndCollision multiplies it by the frame time.
    /// </summary>
    Vector3 m_CollisionSum, m_BlockBoxPosition;
    int m_CollisionHitNum;
    float m_AdhesionSum = 1f;
    bool m_IsBlockBox;

    public BattleBodyCollider(BattleCharacterBase parent, float bodySize, float bodyWeight, float bodyAdhesion)
    {
        m_Parent = parent;
        BodySize = DefaultBodySize = bodySize;
        m_BodyWeight = bodyWeight;
        m_BodyAdhesion = bodyAdhesion;
    }

    public float BodySize { get; set; }
    /// <summary>What effects that change the size go back to.</summary>
    public float DefaultBodySize { get; set; }
    public float AdhesionSum => m_AdhesionSum;
    public float BodyAdhesion => m_BodyAdhesion;
    public List<BattleWallCollision> HitWalls => m_HitWalls;
    public bool IsBodyHit => m_CollisionHitNum > 0;
    /// <summary>Whoever guards stands more firmly.</summary>
    public float BodyWeight =>
        m_Parent.BattleMotionData?.Invalid is INVALID_TYPE.FRONT_GUARD or INVALID_TYPE.DIRAZUR_GUARD ? m_BodyWeight * GuardWeight : m_BodyWeight;

    /// <summary>
    /// SetCollision asks this of the other body only, so its caller has to ask it for this one.
    /// </summary>
    public bool CharaCollisionEnableSelf =>
        m_Parent.GameDeltaTime > 0f && !m_Parent.IsCutIn && !m_Parent.IsAir && !m_Parent.IsHitStop && m_Parent.Hp > 0f
        && !m_Parent.IsDownMotion && !m_Parent.IsCharaThrough && m_Parent.BodyCollider is not null;

    /// <summary>
    /// A heavy body takes no push, and its opponent has to clear the whole overlap alone.
    /// </summary>
    bool IsHeavy => m_Parent.HasBuff(BUFF_ID.HEAVY_COLLISION);

    /// <summary>What was touched in the last frame is remembered for one more.</summary>
    public void StartParentUpdate()
    {
        m_Parent.OldIsGround = !m_Parent.IsAir;
        (m_Parent.IsOldRightWall, m_Parent.IsOldLeftWall, m_Parent.IsOldCaughtWall) = (m_Parent.IsRightWall, m_Parent.IsLeftWall, m_Parent.IsCaughtWall);
        (m_Parent.IsOldTopWall, m_Parent.IsOldBottomWall) = (m_Parent.IsTopWall, m_Parent.IsBottomWall);
        // Must come after the copies above. A second call in the same frame would overwrite the
        // remembered touches with these empty ones.
        m_Parent.IsRightWall = m_Parent.IsLeftWall = m_Parent.IsCaughtWall = m_Parent.IsTopWall = m_Parent.IsBottomWall = false;
        (m_Parent.OldIsBlockBox, m_Parent.OldBlockBoxPosition) = (m_IsBlockBox, m_BlockBoxPosition);
        (m_IsBlockBox, m_BlockBoxPosition) = (false, default);
        m_HitWalls.Clear();
    }

    public void StartCollision()
    {
        m_CollisionSum = default;
        m_CollisionHitNum = 0;
        m_AdhesionSum = 1f;
    }

    /// <summary>
    /// Call it once per pair: from both sides, each body would be counted twice and its adhesion
    /// multiplied twice.
    /// </summary>
    public void SetCollision(BattleCharacterBase enemy)
    {
        if (enemy.BodyCollider is not { CharaCollisionEnableSelf: true } other)
            return;
        var apart = m_Parent.Node.Position - enemy.Node.Position;
        var reach = BodySize + other.BodySize;
        // Measured before the direction is bent below, so giving way backwards doesn't change how
        // deep the bodies overlap.
        var (overlap, time) = (reach - apart.Length(), SQ_BattleCtrl.Instance!.GameDeltTime);
        if (overlap <= 0f)
            return;
        // Whoever meets somebody in front gives way backwards.
        if (apart.X * m_Parent.MoveSign <= 0f)
            apart.X -= reach * m_Parent.MoveSign;
        // The limit is the speed that clears the overlap within this frame, shared by two or borne
        // by one. An overlap of 0.4 in 0.02 seconds allows 10 each, or 20 when one is heavy.
        var (isHeavy, isOtherHeavy) = (IsHeavy, other.IsHeavy);
        // In a stopped world some still move, but nobody is pushed.
        var limit = time <= 0f ? 0f : (isHeavy || isOtherHeavy ? overlap : overlap * 0.5f) / time;
        var way = apart.Direction();
        if (!isHeavy)
            Push(way * Math.Min(overlap * other.BodyWeight, limit), other);
        if (!isOtherHeavy)
            other.Push(-way * Math.Min(overlap * BodyWeight, limit), this);
    }

    /// <summary>
    /// A push of speed zero still counts as a hit. Only bodies of another region slow this one, and
    /// their factors multiply: 0.5 and 0.8 leave 0.4.
    /// </summary>
    void Push(Vector3 speed, BattleBodyCollider by)
    {
        m_CollisionSum += speed;
        m_CollisionHitNum++;
        if (m_Parent.Region != by.m_Parent.Region)
            m_AdhesionSum *= by.m_BodyAdhesion;
    }

    public void EndCollision()
    {
        var from = m_Parent.Node.Position;
        if (m_CollisionHitNum > 0)
        {
            // The average keeps a crowd from adding up: speeds of 4 and -2 in 0.02 seconds move
            // the body by 0.02.
            var move = m_CollisionSum.OnGround() * SQ_BattleCtrl.Instance!.GameDeltTime / m_CollisionHitNum;
            m_Parent.SetPos(from + move, move);
        }
        var pushed = m_Parent.Node.Position;
        // Runs without a push as well, so a body inside a wall always gets corrected. Passing
        // false keeps pushes from marking it as caught.
        var isHit = UpdateWallHit(from, pushed, out var place, false);
        m_Parent.SetPos(place, isHit ? place - pushed : default);
    }
}

namespace Tomoshibi;

/// <summary>How much of the way a thing blocks in a race.</summary>
public sealed class BattleNavMeshObstacleParam : Component
{
    [Wired(Optional = true)] bool m_IsIgnoreViewRange;
    [Wired(Optional = true)] Vector3 m_Center, m_OffsetSize;

    public bool IgnoreViewRange => m_IsIgnoreViewRange;
    public Vector3 Center => m_Center;
    public Vector3 OffsetSize => m_OffsetSize;

    protected override void Awake() => (m_OffsetSize.Y, m_Center.Y) = (1f, 0f);
}

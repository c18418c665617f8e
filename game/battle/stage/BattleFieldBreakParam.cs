/*
 * Lays a row of evenly spaced ground pieces when the place is initialised: with m_CreateNum 4,
 * pieces 0 to 2 come from the common prefab and piece 3 from the breakable one.
 */
namespace Tomoshibi;

/// <summary>A place whose ground is a row of pieces; the last can break.</summary>
public sealed class BattleFieldBreakParam : BattleFieldParam
{
    [Wired] Node m_GroundParent = null!, m_GroundPrefab = null!, m_BreakGroundPrefab = null!;
    [Wired(Optional = true)] Vector3 m_GroundPos, m_GroundStep;
    [Wired] int m_CreateNum;
    readonly List<Node> m_Grounds = [];

    public override void Init()
    {
        for (var i = 0; i < m_CreateNum; i++)
        {
            var ground = Node.Copy(i == m_CreateNum - 1 ? m_BreakGroundPrefab : m_GroundPrefab, m_GroundParent);
            ground.LocalPosition = m_GroundPos + i * m_GroundStep;
            m_Grounds.Add(ground);
        }
        // The base gathers renderers, skeletons and particles just once, so the pieces have to
        // exist by now.
        base.Init();
    }
}

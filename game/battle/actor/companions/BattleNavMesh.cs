namespace Tomoshibi;

/// <summary>Which way to go on the ground. No place of ours has a plan of its ways yet, so everybody goes straight.</summary>
public sealed class BattleNavMesh
{
    BattleCharacterBase m_Parent = null!;

    public void InitNavMeshAgent(BattleCharacterBase parent) => m_Parent = parent;
    public void UpdateNavmeshArea() { }
    public void Update(float deltaTime) { }
    public void ResetDestination(Vector3 targetPos) { }
    public void Warp(Vector3 pos, bool targetReset) { }
    public void SetNextPos(Vector3 pos) { }

    public Vector2 UpdateAndGetAngle(Vector3 targetPos)
    {
        var way = targetPos - m_Parent.Node.Position;
        var ground = new Vector2(way.X, way.Z);
        return ground.LengthSquared() < 1e-10f ? default : Vector2.Normalize(ground);
    }
}

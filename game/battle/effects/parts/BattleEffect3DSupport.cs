namespace Tomoshibi;

/// <summary>Turns an effect with depth the way its owner moves, once.</summary>
public sealed class BattleEffect3DSupport : Component
{
    [Wired(Optional = true)] BattleEffectBase? m_EffectComponnet;

    protected override void Start() => UpdateAngle();

    public void UpdateAngle()
    {
        if (m_EffectComponnet == null || m_EffectComponnet.RootParent.Alive() is not { } owner || Node.Parent != owner.Node)
            return;
        var way = owner.MoveVector;
        var ahead = Vector3.UnitX * owner.MoveSign;
        var axis = Vector3.Cross(way, ahead);
        if (axis.LengthSquared() <= 1e-10f)
            return;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), -MathF.Acos(Math.Clamp(Vector3.Dot(way, ahead), -1f, 1f)));
        // Under a mirrored owner everything turns the other way.
        Node.Rotation = owner.Node.WorldScale.X < 0f ? new(turn.X, -turn.Y, -turn.Z, turn.W) : turn;
    }
}

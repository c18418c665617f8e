namespace Tomoshibi;

/// <summary>Particles under somebody mirrored are not.</summary>
public sealed class BattleParticleScale : Component
{
    protected override void LateUpdate()
    {
        if (Node.WorldScale.X < 0f)
            Node.LocalScale = Node.LocalScale with { X = -Node.LocalScale.X };
    }
}

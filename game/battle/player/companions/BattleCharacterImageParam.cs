namespace Tomoshibi;

/// <summary>What a lantern-bearer's figure says about her in a battle.</summary>
public sealed class BattleCharacterImageParam : Component
{
    /// <summary>Particles that her bullets carry.</summary>
    [Wired(Optional = true)] public Node? m_BowParticle;
    [Wired(Optional = true)] public float m_MiniHpHeight = 1.1f;
    /// <summary>That of her lantern.</summary>
    [Wired(Optional = true)] public Color m_Light = Color.White;

    protected override void OnDestroy() => m_BowParticle = null;
}

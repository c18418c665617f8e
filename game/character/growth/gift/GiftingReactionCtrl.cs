namespace Tomoshibi;

/// <summary>Lights that go by themselves.</summary>
public sealed class GiftingReactionCtrl : Component
{
    [Wired(Optional = true)] float m_DeathTime = 4f;

    protected override void Start() => Destroy(Node, m_DeathTime);
}

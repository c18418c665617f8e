namespace Tomoshibi;

/// <summary>Ends its own object some time after it began.</summary>
public sealed class UIEffectCtrl : Component
{
    [Wired(Optional = true)] bool m_DestroySelf;
    [Wired(Optional = true)] float m_DestroyTime = 5f;

    protected override void Start()
    {
        if (m_DestroySelf)
            Destroy(Node, m_DestroyTime);
    }
}

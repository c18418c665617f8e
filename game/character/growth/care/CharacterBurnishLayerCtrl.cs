namespace Tomoshibi;

/// <summary>What comes into being while somebody is cared for, and where.</summary>
public sealed class CharacterBurnishLayerCtrl : Component
{
    [Wired] Node m_MainUIRectTransform = null!, m_EffectRectTransform = null!;
    [Wired] Node m_DustingPowderPrefab = null!;
    /// <summary>A spark of light.</summary>
    [Wired] Node m_DustingHeartPrefab = null!;

    public Node mainUIRectTransform => m_MainUIRectTransform;
    public Node effectRectTransform => m_EffectRectTransform;
    public Node dustingPowderPrefab => m_DustingPowderPrefab;
    public Node dustingHeartPrefab => m_DustingHeartPrefab;

    protected override void OnDestroy() => m_DustingPowderPrefab = m_DustingHeartPrefab = null!;
}

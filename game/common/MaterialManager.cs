namespace Tomoshibi;

/// <summary>Keeps the material that shared buttons wear while they are pressed or not available.</summary>
public sealed class MaterialManager : Component
{
    [Wired] Material m_AlphaDismissMaterial = null!;

    protected override void Awake() => SA.m_MaterialManager = this;
    protected override void OnDestroy() => SA.m_MaterialManager = null!;

    public Material GetAlphaDismissMaterial() => m_AlphaDismissMaterial;
}

namespace Tomoshibi;

/// <summary>The templates that the home page makes only when it needs them.</summary>
public sealed class MyPageUI : Component
{
    [Wired(Optional = true)] public Node? m_EmoteRenderImagePrefab;
    [Wired(Optional = true)] public Node? m_BannerCarouselScrollPrefab;
    [Wired(Optional = true)] public Node? m_RequestStartEndRenditionPrefab;

    protected override void OnDestroy() => m_EmoteRenderImagePrefab = m_BannerCarouselScrollPrefab = m_RequestStartEndRenditionPrefab = null;
}

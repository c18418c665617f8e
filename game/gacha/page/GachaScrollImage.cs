namespace Tomoshibi;

/// <summary>A picture in a row of banners.</summary>
public sealed class GachaScrollImage : Component
{
    [Wired] Image m_Image = null!;
    [Wired] LoadingBannerCtrl m_LoadingBannerCtrl = null!;

    public Image Image => m_Image;
    public LoadingBannerCtrl LoadingBannerCtrl => m_LoadingBannerCtrl;
}

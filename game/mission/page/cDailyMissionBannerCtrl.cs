namespace Tomoshibi;

/// <summary>One banner of the strip.</summary>
public sealed class cDailyMissionBannerCtrl : Component
{
    [Wired] Image m_BannerImage = null!;

    public Image BannerImage => m_BannerImage;
}

namespace Tomoshibi;

/// <summary>A choice among the counter's banners. A ticket without one has its name there.</summary>
public sealed class ExchangeDropDownData : Component
{
    [Wired] Shop_ExchangeTicketItem m_SummonTicketItem = null!;

    public void ResetBanner(ExchangeDropdownBannerData bannerData)
    {
        m_SummonTicketItem.Node.Active = bannerData.IsOldSummonTicket;
        if (bannerData.IsOldSummonTicket)
            m_SummonTicketItem.Create(bannerData.eventAchievementControlId, bannerData.Sprite);
    }
}

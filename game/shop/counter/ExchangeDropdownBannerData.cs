namespace Tomoshibi;

/// <summary>A choice of the counter's banners: which of a tab's offers are shown.</summary>
public sealed class ExchangeDropdownBannerData(ExchangerType type, Sprite? sprite, int sortOrder,
    string imageUrl, string eventAchievementControlId, ExchangerBannerType bannerType)
{
    public ExchangerType type { get; } = type;
    public Sprite? Sprite { get; set; } = sprite;
    public int SortOrder { get; } = sortOrder;
    public string imageUrl { get; } = imageUrl;
    /// <summary>Of an event; of a ticket its item's id; of other banners a name of their own.</summary>
    public string eventAchievementControlId { get; } = eventAchievementControlId;
    public ExchangerBannerType BannerType { get; } = bannerType;
    /// <summary>It has no picture but that of its item.</summary>
    public bool IsOldSummonTicket => type == ExchangerType.Special && imageUrl.Length == 0;

    public void LoadOldSummonIcon() => ResourceUtil.LoadItemIconSprite(eventAchievementControlId, icon => Sprite = icon ?? Sprite, "", true);
}

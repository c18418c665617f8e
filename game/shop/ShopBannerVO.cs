namespace Tomoshibi;

/// <summary>A word about the shop, with its picture.</summary>
public sealed class ShopBannerVO(int shop_type, int priority, string text, string image_url, long validation_from_time)
{
    /// <summary>Where a tap leads: <see cref="SQ_ShopCtrl.SHOP_TRANSITION_TYPE"/>.</summary>
    public int shop_type { get; } = shop_type;
    /// <summary>The smallest first.</summary>
    public int priority { get; } = priority;
    public string text { get; } = text;
    public string image_url { get; } = image_url;
    public long validation_from_time { get; } = validation_from_time;

    /// <summary>Of equal ones the newest; the empty text when there is none.</summary>
    public static string GetSortedListFirstText(List<ShopBannerVO> banners, SQ_ShopCtrl.SHOP_TRANSITION_TYPE shopType) =>
        banners.Where(banner => shopType == SQ_ShopCtrl.SHOP_TRANSITION_TYPE.ALL || banner.shop_type == (int)shopType)
            .OrderBy(static banner => banner.priority).ThenByDescending(static banner => banner.validation_from_time).FirstOrDefault()?.text ?? "";
}

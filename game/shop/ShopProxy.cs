namespace Tomoshibi;

public static partial class ShopProxy
{
    /// <summary>Answers of the shop and of the home page carry them.</summary>
    public static void DeserializeShopBanners(IReadOnlyDictionary<string, object?> response)
    {
        SVO.m_ShopBannerList.Clear();
        foreach (var banner in DictionaryUtil.GetObjects(response, "shop_banners"))
            SVO.m_ShopBannerList.Add(new()
            {
                shop_type = DictionaryUtil.GetInt(banner, "shop_type"),
                priority = DictionaryUtil.GetInt(banner, "priority"),
                text = DictionaryUtil.GetString(banner, "text"),
                image_url = DictionaryUtil.GetString(banner, "image_url"),
                validation_from_time = DictionaryUtil.GetLong(banner, "validation_from_time"),
            });
    }
}

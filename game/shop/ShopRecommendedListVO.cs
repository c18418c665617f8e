namespace Tomoshibi;

/// <summary>What the shop shows first.</summary>
public sealed class ShopRecommendedListVO
{
    public List<ShopRecommendedVO>? List { get; set; }

    public ShopRecommendedListVO() { }

    public ShopRecommendedListVO(Dictionary<string, object?> dict) => List = [.. DictionaryUtil.GetObjects(dict, "recommended_products_id").Select(static entry => new ShopRecommendedVO
    {
        product_id = DictionaryUtil.GetString(entry, "product_id"),
        is_glimmet_unique_key = DictionaryUtil.GetBool(entry, "is_glimmet_unique_key"),
    })];

    public sealed class ShopRecommendedVO
    {
        public string product_id { get; set; } = "";
        /// <summary>The id names a product of the store, not a good of the shop.</summary>
        public bool is_glimmet_unique_key { get; set; }
    }
}

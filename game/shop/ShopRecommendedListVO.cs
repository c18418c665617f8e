namespace Tomoshibi;

/// <summary>What the shop shows first.</summary>
public sealed class ShopRecommendedListVO
{
    [Answered("recommended_products_id")] public List<ShopRecommendedVO>? List { get; set; }

    [Answered]
    public sealed class ShopRecommendedVO
    {
        public string product_id { get; set; } = "";
        /// <summary>The id names a product of the store, not a good of the shop.</summary>
        public bool is_glimmet_unique_key { get; set; }
    }
}

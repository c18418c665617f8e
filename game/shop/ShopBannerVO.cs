namespace Tomoshibi;

public partial class ShopBannerVO
{
    /// <summary>Where a tap leads.</summary>
    public int shop_type;
    /// <summary>The smallest first.</summary>
    public int priority;
    public string text = "";
    public string image_url = "";
    public long validation_from_time;
}

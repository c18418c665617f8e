namespace Tomoshibi;

public partial class ShopBannerVO
{
}

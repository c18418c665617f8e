namespace Tomoshibi;

public partial class ShopRecommendedListVO
{
}

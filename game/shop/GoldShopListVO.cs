namespace Tomoshibi;

public partial class GoldShopListVO
{
}

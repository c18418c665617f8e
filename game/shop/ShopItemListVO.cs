namespace Tomoshibi;

public partial class ShopItemListVO
{
}

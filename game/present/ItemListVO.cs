namespace Tomoshibi;

public partial class ItemListVO
{
}

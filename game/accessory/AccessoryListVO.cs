namespace Tomoshibi;

public partial class AccessoryListVO
{
}

namespace Tomoshibi;

public partial class AccessorySaleResponseVO
{
}

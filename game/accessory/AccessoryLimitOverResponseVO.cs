namespace Tomoshibi;

public partial class AccessoryLimitOverResponseVO
{
}

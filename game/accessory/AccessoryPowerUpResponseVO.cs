namespace Tomoshibi;

public partial class AccessoryPowerUpResponseVO
{
}

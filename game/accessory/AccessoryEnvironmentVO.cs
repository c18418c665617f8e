namespace Tomoshibi;

public partial class AccessoryEnvironmentVO
{
}

namespace Tomoshibi;

public partial class ResidentResourceManager : Component
{
}

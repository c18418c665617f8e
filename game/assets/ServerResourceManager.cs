namespace Tomoshibi;

public partial class ServerResourceManager : Component
{
}

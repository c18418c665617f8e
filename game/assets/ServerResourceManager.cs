namespace Tomoshibi;

public partial class ServerResourceManager : Component
{
    public void OnChangeSQ() { }
}

namespace Tomoshibi;

public partial class ServerResourceManager : Component
{
    protected override void Awake() => SA.m_ServerResourceManager = this;

    public void OnChangeSQ() { }
}

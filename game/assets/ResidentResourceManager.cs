namespace Tomoshibi;

public partial class ResidentResourceManager : Component
{
    protected override void Awake() => SA.m_ResidentResourceManager = this;
}

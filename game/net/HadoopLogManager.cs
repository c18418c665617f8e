namespace Tomoshibi;

public partial class HadoopLogManager : Component
{
    protected override void Awake() => SA.m_HadoopLogManager = this;
}

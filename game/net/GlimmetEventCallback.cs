namespace Tomoshibi;

public partial class GlimmetEventCallback : Component
{
}

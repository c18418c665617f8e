namespace Tomoshibi;

public partial class ShakePhysicsCtrl : Component
{
}

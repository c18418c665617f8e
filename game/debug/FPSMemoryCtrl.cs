namespace Tomoshibi;

public partial class FPSMemoryCtrl : Component
{
}

namespace Tomoshibi;

public partial class MaxLvDebugCtrl : Component
{
}

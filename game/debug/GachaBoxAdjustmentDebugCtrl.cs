namespace Tomoshibi;

public partial class GachaBoxAdjustmentDebugCtrl : Component
{
}

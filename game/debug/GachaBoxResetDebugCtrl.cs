namespace Tomoshibi;

public partial class GachaBoxResetDebugCtrl : Component
{
}

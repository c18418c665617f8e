namespace Tomoshibi;

public partial class SetCharaLevelDebugMenuCtrl : Component
{
}

namespace Tomoshibi;

public partial class SetCharaNameDebugMenuCtrl : Component
{
}

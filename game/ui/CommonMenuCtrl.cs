namespace Tomoshibi;

public partial class CommonMenuCtrl : Component
{
}

namespace Tomoshibi;

public partial class AndroidBackKeyCtrl : Component
{
}

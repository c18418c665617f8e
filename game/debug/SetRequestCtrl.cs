namespace Tomoshibi;

public partial class SetRequestCtrl : Component
{
}

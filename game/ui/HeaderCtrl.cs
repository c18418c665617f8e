namespace Tomoshibi;

public partial class HeaderCtrl : Component
{
}

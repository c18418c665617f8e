namespace Tomoshibi;

public partial class WebViewCtrl : Component
{
}

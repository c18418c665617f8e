namespace Tomoshibi;

public partial class CommonCanvasCtrl : Component
{
}

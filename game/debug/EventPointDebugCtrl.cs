namespace Tomoshibi;

public partial class EventPointDebugCtrl : Component
{
}

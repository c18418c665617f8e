namespace Tomoshibi;

public partial class SetDailyMissionDebugMenuCtrl : Component
{
}

namespace Tomoshibi;

public partial class AchievementDebugCtrl : Component
{
}

namespace Tomoshibi;

public partial class DailyMissionRewardVO
{
}

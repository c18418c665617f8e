namespace Tomoshibi;

public partial class DailyMissionListVO
{
}

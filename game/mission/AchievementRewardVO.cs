namespace Tomoshibi;

public partial class AchievementRewardVO
{
}

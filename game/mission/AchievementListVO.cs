namespace Tomoshibi;

public partial class AchievementListVO
{
}

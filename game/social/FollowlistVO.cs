namespace Tomoshibi;

public partial class FollowlistVO
{
}

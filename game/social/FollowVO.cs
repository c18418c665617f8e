namespace Tomoshibi;

public partial class FollowVO
{
}

namespace Tomoshibi;

public partial class FriendDataVO
{
}

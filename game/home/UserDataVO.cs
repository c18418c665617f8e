namespace Tomoshibi;

public partial class UserDataVO
{
}

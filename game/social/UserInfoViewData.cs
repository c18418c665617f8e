namespace Tomoshibi;

public partial class UserInfoViewData
{
}

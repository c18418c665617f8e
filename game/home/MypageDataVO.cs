namespace Tomoshibi;

public partial class MypageDataVO
{
}

namespace Tomoshibi;

public partial class CharaListVO
{
}

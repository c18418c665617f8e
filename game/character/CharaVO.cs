namespace Tomoshibi;

public partial class CharaVO
{
}

namespace Tomoshibi;

public partial class GachaGroupVO
{
}

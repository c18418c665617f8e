namespace Tomoshibi;

public partial class CommonVO
{
}

namespace Tomoshibi;

public partial class HelperVO
{
}

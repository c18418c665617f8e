namespace Tomoshibi;

public partial class clsParsedScript
{
}

namespace Tomoshibi;

public partial class RequestResultVO
{
}

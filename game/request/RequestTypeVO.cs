namespace Tomoshibi;

public partial class RequestTypeVO
{
}

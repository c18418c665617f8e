namespace Tomoshibi;

public partial class RequestSlotVO
{
}

namespace Tomoshibi;

public partial class ExchangerEventVO
{
}

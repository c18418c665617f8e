namespace Tomoshibi;

public partial class ExchangerVO
{
}

namespace Tomoshibi;

public partial class CharaSurpriseTicketExchangerEventVO
{
}

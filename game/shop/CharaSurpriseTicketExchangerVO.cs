namespace Tomoshibi;

public partial class CharaSurpriseTicketExchangerVO
{
}

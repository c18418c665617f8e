namespace Tomoshibi;

public partial class PartyListVO
{
}

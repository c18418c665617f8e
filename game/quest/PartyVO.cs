namespace Tomoshibi;

public partial class PartyVO
{
}

namespace Tomoshibi;

public partial class CoopPartyVO
{
}

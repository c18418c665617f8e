namespace Tomoshibi;

public partial class CoopPartyVO
{
    public CoopPlayerVO? player;
}

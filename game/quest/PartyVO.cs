namespace Tomoshibi;

public partial class PartyVO
{
    public CharaVO? GetLeader() => null;
}

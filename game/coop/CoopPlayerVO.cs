namespace Tomoshibi;

public partial class CoopPlayerVO
{
    public CharaVO? chara;
}

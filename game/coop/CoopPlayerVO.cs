namespace Tomoshibi;

public partial class CoopPlayerVO
{
    public int index;
    public CharaVO? chara;
}

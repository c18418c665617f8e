namespace Tomoshibi;

public partial class CoopPlayerVO
{
    public int index;
    public long user_id;
    public string user_name = "";
    public string user_profile = "";
    public int user_rank;
    public CharaVO? chara;
}

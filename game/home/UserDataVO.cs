namespace Tomoshibi;

public partial class UserDataVO
{
    public string user_name = "";
    public AccountBanVO? accountBanVo;
    public List<AppearanceCharaVO>? appearanceCharaVoList;
}

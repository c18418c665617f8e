namespace Tomoshibi;

public partial class UserDataVO
{
    public AccountBanVO? accountBanVo;
    public List<AppearanceCharaVO>? appearanceCharaVoList;
}

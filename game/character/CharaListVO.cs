namespace Tomoshibi;

public partial class CharaListVO
{
    public CharaVO? GetCharaVOByCharaId(string chara_id) => null;
}

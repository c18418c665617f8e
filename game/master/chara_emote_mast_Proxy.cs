/*
 * Lists a character's emotes in table order by scanning; empty when there are none.
 */
namespace Tomoshibi;

public sealed class chara_emote_mast_Proxy : StaticProxy<chara_emote_mast_Proxy, chara_emote_mast_VOs, chara_emote_mast_VO>
{
    public static List<chara_emote_mast_VO> Get_chara_emote_mast_VOs_From_chara_id(string chara_id) =>
        FindAll(chara_id, static (row, id) => row.chara_id == id);
}

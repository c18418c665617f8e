/*
 * Finds a character's animation rows by scanning the table.
 */
namespace Tomoshibi;

public sealed class chara_anime_mast_Proxy : StaticProxy<chara_anime_mast_Proxy, chara_anime_mast_VOs, chara_anime_mast_VO>
{
    /// <summary>
    /// The motion id is compared with the row's face; the first match wins, and null means none.
    /// </summary>
    public static chara_anime_mast_VO? Get_chara_anim_mast_VO(string chara_id, int motion_id) =>
        Find((chara_id, motion_id), static (row, key) => row.chara_id == key.chara_id && row.face == key.motion_id);

    public static List<chara_anime_mast_VO> Get_chara_anim_mast_VOs(string chara_id) => FindAll(chara_id, static (row, id) => row.chara_id == id);
}

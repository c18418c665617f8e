/*
 * Looks up soul sheet rows: a character id alone gives a list, while character id and sheet id
 * together give one row, or null if no row matches both.
 */
namespace Tomoshibi;

public sealed class chara_soul_sheet_mast_Proxy : SingletonProxy<chara_soul_sheet_mast_Proxy, chara_soul_sheet_mast_VOs, chara_soul_sheet_mast_VO>
{
    public static chara_soul_sheet_mast_VOs? m_chara_soul_sheet_mast_VOs => Asset;

    public static List<chara_soul_sheet_mast_VO> Get_chara_soul_sheet_mast_VOs(string chara_id) => FindAll(chara_id, static (row, id) => row.chara_id == id);

    public static chara_soul_sheet_mast_VO? Get_chara_soul_sheet_mast_VO(string chara_id, int sheet_id) =>
        Find((chara_id, sheet_id), static (row, key) => row.chara_id == key.chara_id && row.sheet_id == key.sheet_id);
}

/*
 * Finds characters by id through the base class's index, and by group, type, costume or buff by
 * scanning the rows. Lists are new, but those of rows hold the table's own objects, so a change to
 * a row shows everywhere. During a reload there are no rows: single lookups give null, lists are
 * empty and IsHasBuffType says false.
 */
namespace Tomoshibi;

/// <summary>The playable people.</summary>
public sealed class chara_mast_Proxy : SingletonProxy<chara_mast_Proxy, chara_mast_VOs, chara_mast_VO>
{
    public static chara_mast_VOs? m_chara_mast_VOs => Asset;

    /// <summary>Unlike other tables, a missing one never counts as finished.</summary>
    public static new bool mfIsLoadFinish() => m_chara_mast_VOs is not null;

    protected override string KeyOf(chara_mast_VO row) => row.chara_id;

    public static chara_mast_VO? Get_chara_mast_VO_From_chara_id(string chara_id) => Find(chara_id);

    public static List<chara_mast_VO> Get_chara_mast_VOs_From_chara_group_id(string chara_group_id) =>
        FindAll(chara_group_id, static (row, id) => row.chara_group_id == id);

    public static List<string> Get_chara_ids_From_chara_group_id(string chara_group_id) =>
        Get_chara_mast_VOs_From_chara_group_id(chara_group_id).ConvertAll(static row => row.chara_id);

    public static List<string> Get_chara_ids_From_chara_type(string chara_type) =>
        FindAll(chara_type, static (row, type) => row.chara_type == type).ConvertAll(static row => row.chara_id);

    /// <summary>A part of a costume id finds the row too.</summary>
    public static chara_mast_VO? Get_chara_mast_VOd_From_cos_id(string cos_id) =>
        Find(cos_id, static (row, id) => row.costume_id.Contains(id, StringComparison.Ordinal));

    /// <summary>
    /// Takes over the partial match: "10" also finds a row whose costume_id is "210,211", and the
    /// first such row decides.
    /// </summary>
    public static string? Get_chara_id_From_cos_id(string cos_id) => Get_chara_mast_VOd_From_cos_id(cos_id)?.chara_id;

    /// <summary>
    /// Compares whole names without their parameters: a buff cell "atk:10,def" is found by "atk",
    /// but not by "atk:10" or "at".
    /// </summary>
    public static List<chara_mast_VO> Get_chara_mast_VOs_From_buff_id(string buff_id) =>
        FindAll(buff_id, static (row, id) => row.Get_buff_name_list().Contains(id));

    public static bool IsHasBuffType(string chara_id, string buff_name) => Find(chara_id)?.Get_buff_name_list().Contains(buff_name) ?? false;
}

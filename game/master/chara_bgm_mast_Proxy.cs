/*
 * Finds the music of a costume, or of a whole character group. The group's forms come from
 * chara_mast_Proxy, so its list is empty until that table is loaded too.
 */
namespace Tomoshibi;

public sealed class chara_bgm_mast_Proxy : StaticProxy<chara_bgm_mast_Proxy, chara_bgm_mast_VOs, chara_bgm_mast_VO>
{
    protected override string KeyOf(chara_bgm_mast_VO row) => row.costume_id;

    public static chara_bgm_mast_VO? GetCostumeBgmMast(string costume_id) => Find(costume_id);

    /// <summary>The names in the order in which the table brings them, each once.</summary>
    public static List<string> GetAllCostumeBgmFromCharaGroupID(string chara_group_id)
    {
        var forms = chara_mast_Proxy.Get_chara_mast_VOs_From_chara_group_id(chara_group_id);
        // A music row may be keyed by costume or by character: costume_id "a,b" with chara_id "c"
        // gives the keys a, b and c.
        var keys = forms.SelectMany(static form => form.costume_id.Split(',').Append(form.chara_id)).ToHashSet();
        return Rows.Where(row => keys.Contains(row.costume_id)).Select(static row => row.bgm_name).Distinct().ToList();
    }
}

/*
 * Finds souls by type, by type and set, or for a character. GetAllSoul takes the soul ids from the
 * character's sheets, chara_soul_release_mast_Proxy leads from each id to a soul type, and the
 * index here leads from that to the soul. All three tables must be loaded, or souls are left out
 * without an error.
 */
namespace Tomoshibi;

public sealed class chara_soul_mast_Proxy : SingletonProxy<chara_soul_mast_Proxy, chara_soul_mast_VOs, chara_soul_mast_VO>
{
    protected override string KeyOf(chara_soul_mast_VO row) => row.soul_type;

    public static chara_soul_mast_VO? Get_chara_soul_mast_VO_From_soul_type(string soul_type)
    {
        var soul = Find(soul_type);
        // The result is stored in the shared row, so each further lookup runs ToCorrectLine on its
        // own earlier result.
        if (soul is not null)
            soul.desc = soul.desc.ToCorrectLine();
        return soul;
    }

    /// <summary>
    /// Scans the table, since only soul_type is indexed.
    /// </summary>
    public static chara_soul_mast_VO? Get_from_type_set(string type, int set) =>
        Find((type, set), static (row, key) => row.type == key.type && row.set == key.set);

    /// <summary>What the ids give, in their order; an id that gives nothing is left out.</summary>
    public static List<chara_soul_mast_VO> Get_From_soul_ids(List<string> soul_ids)
    {
        var souls = new List<chara_soul_mast_VO>();
        foreach (var id in soul_ids)
        {
            // Both steps must succeed for an id to count; two ids with the same soul_type put the
            // same object in the list twice.
            if (chara_soul_release_mast_Proxy.Get_chara_soul_release_mast_VO_From_soul_id(id) is { } release
                && Get_chara_soul_mast_VO_From_soul_type(release.soul_type) is { } soul)
                souls.Add(soul);
        }

        return souls;
    }

    /// <summary>The souls of a person's sheets up to that number; below zero: of all sheets.</summary>
    public static List<chara_soul_mast_VO> GetAllSoul(string chara_id, int sheet_limit) =>
        chara_soul_sheet_mast_Proxy.Get_chara_soul_sheet_mast_VOs(chara_id)
            .Where(sheet => sheet_limit < 0 || sheet.sheet_id <= sheet_limit)
            .SelectMany(static sheet => Get_From_soul_ids([.. sheet.soul_id.Split(',')]))
            .ToList();
}

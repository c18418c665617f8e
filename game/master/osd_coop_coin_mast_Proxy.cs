namespace Tomoshibi;

public sealed class osd_coop_coin_mast_Proxy : StaticProxy<osd_coop_coin_mast_Proxy, osd_coop_coin_mast_VOs, osd_coop_coin_mast_VO>
{
    public static osd_coop_coin_mast_VOs? Get_osd_coop_coin_mast_VOs() => Asset;

    /// <summary>
    /// The row that says most about the character in the chapter: the first for both, else the last for chapter and type,
    /// else the last for the character, else the last for the type.
    /// </summary>
    public static osd_coop_coin_mast_VO? Get(CharacterType type_group_id, string chara_id, string capture_id)
    {
        osd_coop_coin_mast_VO? best = null;
        var level = int.MaxValue;
        foreach (var row in Rows)
        {
            var isAnyChapter = row.chapter_id.IsNullOrNullStringOrEmpty();
            var isAnybody = row.chara_id.IsNullOrNullStringOrEmpty();
            if (!isAnyChapter && row.chapter_id != capture_id
                || !isAnybody && row.chara_id != chara_id
                || row.chara_type_group != 0 && row.chara_type_group != (int)type_group_id)
                continue;

            if (!isAnyChapter && !isAnybody)
                return row;
            if (isAnybody && row.chara_type_group == 0)
                continue;

            var rowLevel = !isAnyChapter ? 2 : !isAnybody ? 3 : 4;
            if (rowLevel <= level)
                (best, level) = (row, rowLevel);
        }

        return best;
    }
}

/*
 * Finds chapters by id through the index built from KeyOf; from the start of a reload until its
 * end, lookups give null.
 */
namespace Tomoshibi;

public sealed class battle_chapter_mast_Proxy : SingletonProxy<battle_chapter_mast_Proxy, battle_chapter_mast_VOs, battle_chapter_mast_VO>
{
    public static battle_chapter_mast_VOs? m_battle_chapter_mast_VOs => Asset;

    public static battle_chapter_mast_VO? Get_battle_chapter_VO_From_id(string a_chapter_id) => Find(a_chapter_id);

    protected override string KeyOf(battle_chapter_mast_VO row) => row.chapter_id;
}

/*
 * Finds a loading tip by its numeric tips_id, using a predicate instead of a string key.
 */
namespace Tomoshibi;

public sealed class internal_loading_tips_Proxy : BuiltInProxy<internal_loading_tips_Proxy, loading_tips_mast_VOs, loading_tips_mast_VO>
{
    public static loading_tips_mast_VOs? Get_loading_tips_mast_VOs() => Asset;
    public static loading_tips_mast_VO? GetByTipsId(uint tips_id) => Find(tips_id, static (row, id) => row.tips_id == id);
}

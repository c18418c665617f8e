/*
 * Collects the outgame tutorials of one category; several rows may share it, so the result is a
 * list.
 */
namespace Tomoshibi;

public sealed class tutorial_outgame_mast_Proxy : StaticProxy<tutorial_outgame_mast_Proxy, tutorial_outgame_mast_VOs, tutorial_outgame_mast_VO>
{
    public static List<tutorial_outgame_mast_VO> GetTutorialsByCategoryId(int categoryId) => FindAll(categoryId, static (row, id) => row.category == id);
}

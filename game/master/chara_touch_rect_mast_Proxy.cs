/*
 * Lists a character's touch areas by ascending area_no.
 */
namespace Tomoshibi;

public sealed class chara_touch_rect_mast_Proxy : StaticProxy<chara_touch_rect_mast_Proxy, chara_touch_rect_mast_VOs, chara_touch_rect_mast_VO>
{
    public static List<chara_touch_rect_mast_VO> Get_chara_touch_rect_mast_VOs_From_chara_id(string chara_id)
    {
        var areas = FindAll(chara_id, static (row, id) => row.chara_id == id);
        // List.Sort is unstable, so rows that share an area_no may end up in either order.
        areas.Sort(AscendingSortByAreaNo);
        return areas;
    }

    public static int AscendingSortByAreaNo(chara_touch_rect_mast_VO a, chara_touch_rect_mast_VO b) => a.area_no.CompareTo(b.area_no);
}

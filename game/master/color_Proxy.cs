/*
 * Hands the colour rows to ActionRows with chara_id and id as selectors; GetColorMasterFromID asks
 * FirstOf by chara_id.
 */
namespace Tomoshibi;

public sealed class color_Proxy : ActionProxy<color_Proxy, color_VOs, color_VO>
{
    public static color_VOs? Get_color_VOs() => Asset;

    public static color_VO? GetColorMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    protected override ActionRows<color_VO> Index(List<color_VO> rows) =>
        ActionRows<color_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}

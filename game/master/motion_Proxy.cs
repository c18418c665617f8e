/*
 * Hands the motion rows to ActionRows with chara_id and id as selectors; GetMotionMasterFromID
 * asks FirstOf by chara_id.
 */
namespace Tomoshibi;

public sealed class motion_Proxy : ActionProxy<motion_Proxy, motion_VOs, motion_VO>
{
    public static motion_VOs? Get_motion_VOs() => Asset;

    public static motion_VO? GetMotionMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    protected override ActionRows<motion_VO> Index(List<motion_VO> rows) =>
        ActionRows<motion_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}

/*
 * Indexes its rows by character id and then by row id for the base class.
 */
namespace Tomoshibi;

public sealed class rot_Proxy : ActionProxy<rot_Proxy, rot_VOs, rot_VO>
{
    public static rot_VOs? Get_rot_VOs() => Asset;

    protected override ActionRows<rot_VO> Index(List<rot_VO> rows) =>
        ActionRows<rot_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}

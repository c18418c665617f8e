/*
 * Finds one step of a gacha by gacha_control_id and step_no; both must match in the same row, or
 * the result is null.
 */
namespace Tomoshibi;

public sealed class gacha_step_mast_Proxy : StaticProxy<gacha_step_mast_Proxy, gacha_step_mast_VOs, gacha_step_mast_VO>
{
    public static gacha_step_mast_VOs? Get_gacha_step_mast_VOs() => Asset;

    public static gacha_step_mast_VO? GetGachaStepMasterFromID(string gacha_control_id, uint step_no) =>
        Find((gacha_control_id, step_no), static (row, key) => row.gacha_control_id == key.gacha_control_id && row.step_no == key.step_no);
}

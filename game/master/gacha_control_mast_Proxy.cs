/*
 * Finds a gacha control row, or just its name, by gacha_control_id, the key from KeyOf; without a
 * matching row the name is null too.
 */
namespace Tomoshibi;

public sealed class gacha_control_mast_Proxy : StaticProxy<gacha_control_mast_Proxy, gacha_control_mast_VOs, gacha_control_mast_VO>
{
    public static gacha_control_mast_VOs? Get_gacha_control_mast_VOs() => Asset;

    protected override string KeyOf(gacha_control_mast_VO row) => row.gacha_control_id;

    public static gacha_control_mast_VO? GetGachaControlMasterFromID(string gacha_control_id) => Find(gacha_control_id);
    public static string? GetGachaNameFromID(string gacha_control_id) => Find(gacha_control_id)?.name;
}

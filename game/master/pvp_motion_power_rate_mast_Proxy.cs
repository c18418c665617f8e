/*
 * Finds a row by character and id together; both travel as one key into a static lambda, so a
 * lookup captures nothing.
 */
namespace Tomoshibi;

public sealed class pvp_motion_power_rate_mast_Proxy
    : StaticProxy<pvp_motion_power_rate_mast_Proxy, pvp_motion_power_rate_mast_VOs, pvp_motion_power_rate_mast_VO>
{
    public static pvp_motion_power_rate_mast_VOs? Get_pvp_motion_power_rate_mast_VOs() => Asset;

    public static pvp_motion_power_rate_mast_VO? Get(string _chara_id, int _id) =>
        Find((_chara_id, _id), static (row, key) => row.chara_id == key._chara_id && row.id == key._id);
}

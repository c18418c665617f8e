/*
 * Looks up how much coin loss a motion has, by owner and id together. Both rate lookups return
 * whether a row was found and write the caller's rate only then; the one without an id asks for
 * the row with id -1.
 */
namespace Tomoshibi;

public sealed class pvp_motion_coin_lost_mast_Proxy : StaticProxy<pvp_motion_coin_lost_mast_Proxy, pvp_motion_coin_lost_mast_VOs, pvp_motion_coin_lost_mast_VO>
{
    /// <summary>
    /// Id of the row that holds for the owner as a whole; a lookup with another id doesn't fall
    /// back to it.
    /// </summary>
    const int EveryAction = -1;

    public static pvp_motion_coin_lost_mast_VOs? Get_pvp_motion_coin_lost_mast_VOs() => Asset;

    public static pvp_motion_coin_lost_mast_VO? Get(string motionId, int id) =>
        Find((motionId, id), static (row, key) => row.chara_id == key.motionId && row.id == key.id);

    /// <summary>Leaves the caller's rate as it is when the owner has none.</summary>
    public static bool TryGetCoinLostRate(string motionId, ref float rate) => TryGetMotionCoinLostRate(motionId, EveryAction, ref rate);

    /// <inheritdoc cref="TryGetCoinLostRate"/>
    public static bool TryGetMotionCoinLostRate(string motionId, int id, ref float rate)
    {
        if (Get(motionId, id) is not { } row)
            return false;

        rate = row.lost_rate;
        return true;
    }
}

/*
 * Sorts guard states by matching them against fixed lists of members, so a new member of
 * INVALID_TYPE answers false to each question until it is added to the lists it belongs to.
 */
using static Tomoshibi.BattleDefine.INVALID_TYPE;

namespace Tomoshibi.BattleDefine;

/// <summary>What a guard or an armour does.</summary>
public static class INVALID_TYPE_Extension
{
    public static bool IsRaidSuperArmer(this INVALID_TYPE type) =>
        type is RAID_SUPER_ARMER or RAID_SUPER_ARMER_AND_FLYING or RAID_ARMORLESS_INVALID_RAID_SUPER_ARMER;

    public static bool IsInvalidRaidSuperArmerLess(this INVALID_TYPE type) => type is RAID_ARMORLESS_INVALID_RAID_SUPER_ARMER;

    public static bool IsFlying(this INVALID_TYPE type) =>
        type is FLYING or FLYING_AND_ALL or FORCE_GUARD_AND_FLYING or RAID_SUPER_ARMER_AND_FLYING;

    /// <summary>
    /// Plain FORCE_GUARD answers false; only its two listed variants count.
    /// </summary>
    public static bool IsNoDamageReturn(this INVALID_TYPE type) => type is FORCE_GUARD_AND_FLYING or FORCE_GUARD_NO_DAMAGE_RETURN;

    public static bool IsDashInvalidEnd(this INVALID_TYPE type) => type is NON or SUPER_ARMER;
}

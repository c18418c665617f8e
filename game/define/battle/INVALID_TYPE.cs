/*
 * Numbers the guard and armour states one after another, not as bits, so a mix such as
 * FLYING_AND_ALL is a member of its own and must be matched by name.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>The guard or armour that an actor has.</summary>
public enum INVALID_TYPE
{
    NON = 0,
    ALL = 1,
    FRONT_GUARD = 2,
    SUPER_ARMER = 3,
    DOWN = 4,
    FORCE_GUARD = 5,
    THROWN = 6,
    AIR = 7,
    DIRAZUR_GUARD = 8,
    FLYING = 9,
    RAID_SUPER_ARMER = 10,
    DODGE = 11,
    FLYING_AND_ALL = 12,
    FORCE_GUARD_AND_FLYING = 13,
    RAID_SUPER_ARMER_AND_FLYING = 14,
    FORCE_GUARD_NO_DAMAGE_RETURN = 15,
    UNAVAILABLE_SUPER_ARMER_AND_BLIND = 16,
    RAID_ARMORLESS_INVALID_RAID_SUPER_ARMER = 17,
}

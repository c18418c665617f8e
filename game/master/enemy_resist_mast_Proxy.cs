/*
 * Finds an enemy's resistances by enemy_id. The same column also holds rank names such as boss,
 * which GetOrDefault tries when the enemy has no row and the caller allows defaults.
 */
namespace Tomoshibi;

public sealed class enemy_resist_mast_Proxy : SingletonProxy<enemy_resist_mast_Proxy, enemy_resist_mast_VOs, enemy_resist_mast_VO>
{
    public static enemy_resist_mast_VO? Get(string a_enemy_id) => Find(a_enemy_id);

    /// <summary>The enemy's own resistances, or those of its rank.</summary>
    public static enemy_resist_mast_VO? GetOrDefault(string a_enemy_id, bool _isDefaultResist) =>
        Find(a_enemy_id) ?? (_isDefaultResist ? Find(DefaultKeyOf(ENEMY_RANK_Extension.CategoryOf(a_enemy_id))) : null);

    protected override string KeyOf(enemy_resist_mast_VO row) => row.enemy_id;

    /// <summary>
    /// A rank not listed here shares the common row; if the table lacks the chosen row,
    /// GetOrDefault returns null.
    /// </summary>
    static string DefaultKeyOf(ENEMY_RANK rank) => rank switch
    {
        ENEMY_RANK.ELITE => "elite",
        ENEMY_RANK.BOSS => "boss",
        ENEMY_RANK.SCENARIO_BOSS => "scenario_boss",
        ENEMY_RANK.NAMED_BOSS => "named_boss",
        _ => "common",
    };
}

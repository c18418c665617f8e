/*
 * Finds achievements by id through the index that EndLoad builds from KeyOf; the first row of a
 * repeated id wins.
 */
namespace Tomoshibi;

public sealed class achievement_mast_proxy : SingletonProxy<achievement_mast_proxy, achievement_mast_VOs, achievement_mast_VO>
{
    public static achievement_mast_VOs? achievement_mast_VOs => Asset;

    protected override string KeyOf(achievement_mast_VO row) => row.achievement_id;

    public static achievement_mast_VO? GetById(string achievement_id) => Find(achievement_id);
}

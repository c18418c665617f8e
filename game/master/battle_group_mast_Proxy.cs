/*
 * Finds battle groups by id through the base class's index, which answers from the old rows while
 * a reload runs.
 */
namespace Tomoshibi;

public sealed class battle_group_mast_Proxy : StaticProxy<battle_group_mast_Proxy, battle_group_mast_VOs, battle_group_mast_VO>
{
    public static battle_group_mast_VO? GetGroupId(string a_group_id) => Find(a_group_id);

    protected override string KeyOf(battle_group_mast_VO row) => row.group_id;
}

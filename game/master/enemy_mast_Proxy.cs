/*
 * Finds enemy rows by enemy_id, the key from KeyOf. IsGimmickId judges the prefix of the id alone,
 * so it works without a loaded table.
 */
namespace Tomoshibi;

public sealed class enemy_mast_Proxy : SingletonProxy<enemy_mast_Proxy, enemy_mast_VOs, enemy_mast_VO>
{
    public static enemy_mast_VOs? m_enemy_mast_VOs => Asset;

    public static enemy_mast_VO? Get_enemy_mast_VO_From_enemy_id(string a_enemy_id) => Find(a_enemy_id);

    /// <summary>True for parts of a stage.</summary>
    public static bool IsGimmickId(string a_enemy_id) => a_enemy_id.StartsWith("o9", StringComparison.Ordinal);

    protected override string KeyOf(enemy_mast_VO row) => row.enemy_id;
}

/*
 * Finds a trust level row by level and table_type together; a row that matches just one of them
 * doesn't count.
 */
namespace Tomoshibi;

public sealed class chara_trust_level_mast_Proxy : StaticProxy<chara_trust_level_mast_Proxy, chara_trust_level_mast_VOs, chara_trust_level_mast_VO>
{
    public static chara_trust_level_mast_VO? Get_chara_trust_level_mast_VOs_From_TrustLevel(int level, string table_type) =>
        Find((level, table_type), static (row, key) => row.trust_level == key.level && row.table_type == key.table_type);
}

/*
 * Finds a main loading row by id, the key from KeyOf; null without a match.
 */
namespace Tomoshibi;

public sealed class internal_load_main_Proxy : BuiltInProxy<internal_load_main_Proxy, load_main_mast_VOs, load_main_mast_VO>
{
    public static load_main_mast_VOs? Get_load_main_mast_VOs() => Asset;

    protected override string KeyOf(load_main_mast_VO row) => row.id;

    public static load_main_mast_VO? GetById(string id) => Find(id);
}

/*
 * Indexes its rows by character id and row id, and can also give one row for a character alone.
 */
namespace Tomoshibi;

public sealed class se_Proxy : ActionProxy<se_Proxy, se_VOs, se_VO>
{
    public static se_VOs? Get_se_VOs() => Asset;

    public static se_VO? GetSeMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    protected override ActionRows<se_VO> Index(List<se_VO> rows) =>
        ActionRows<se_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}

/*
 * Gives a character's chain rows; Index tells ActionRows to read the chara_id and id of each row.
 */
namespace Tomoshibi;

public sealed class chain_Proxy : ActionProxy<chain_Proxy, chain_VOs, chain_VO>
{
    public static chain_VOs? Get_chain_VOs() => Asset;

    public static chain_VO? GetChainMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    protected override ActionRows<chain_VO> Index(List<chain_VO> rows) =>
        ActionRows<chain_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}

/*
 * Hands the move rows to ActionRows with chara_id and id as selectors; GetMoveMasterFromID asks
 * FirstOf by chara_id.
 */
namespace Tomoshibi;

public sealed class move_Proxy : ActionProxy<move_Proxy, move_VOs, move_VO>
{
    public static move_VOs? Get_move_VOs() => Asset;

    public static move_VO? GetMoveMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    protected override ActionRows<move_VO> Index(List<move_VO> rows) =>
        ActionRows<move_VO>.Create(rows, static row => row.chara_id, static row => row.id);
}

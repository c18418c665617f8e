/*
 * Hands the enemy AI rows to ActionRows with enemy_id and ai as selectors; GetEnemyAiMasterFromID
 * asks FirstOf by enemy_id.
 */
namespace Tomoshibi;

public sealed class enemy_ai_Proxy : ActionProxy<enemy_ai_Proxy, enemy_ai_VOs, enemy_ai_VO>
{
    public static enemy_ai_VOs? Get_enemy_ai_VOs() => Asset;

    public static enemy_ai_VO? GetEnemyAiMasterFromID(string a_enemy_id) => FirstOf(a_enemy_id);

    protected override ActionRows<enemy_ai_VO> Index(List<enemy_ai_VO> rows) =>
        ActionRows<enemy_ai_VO>.Create(rows, static row => row.enemy_id, static row => row.ai);
}

/*
 * Finds an enemy group AI row by its numeric id, using a predicate instead of a string key.
 */
namespace Tomoshibi;

public sealed class enemy_group_ai_Proxy : StaticProxy<enemy_group_ai_Proxy, enemy_group_ai_VOs, enemy_group_ai_VO>
{
    public static enemy_group_ai_VOs? Get_enemy_group_ai_VOs() => Asset;

    public static enemy_group_ai_VO? GetEnemyAiMasterFromID(int a_id) => Find(a_id, static (row, id) => row.id == id);
}

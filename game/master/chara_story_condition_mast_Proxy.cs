/*
 * Finds the condition row of a story by scenario_id, the key from KeyOf; despite its plural name,
 * the lookup returns a single row.
 */
namespace Tomoshibi;

public sealed class chara_story_condition_mast_Proxy
    : StaticProxy<chara_story_condition_mast_Proxy, chara_story_condition_mast_VOs, chara_story_condition_mast_VO>
{
    protected override string KeyOf(chara_story_condition_mast_VO row) => row.scenario_id;

    /// <summary>The story's row, or null.</summary>
    public static chara_story_condition_mast_VO? Get_chara_story_condition_mast_VOs_From_scenario_id(string scenario_id) => Find(scenario_id);
}

/*
 * Holds one story's open and read state, and looks up its condition row by scenario_id and its
 * costume's name by costume_id.
 */
namespace Tomoshibi;

public partial class CharaStoryVO
{
    public static readonly string SCENARIO_TYPE_MAIN = "main";
    public static readonly string SCENARIO_TYPE_SUB = "sub";
    public static readonly string SCENARIO_TYPE_COSTUME = "cos";
    public static readonly string SCENARIO_TYPE_AWAKE = "awake";

    [Answered] public string scenario_id = "";
    [Answered] public bool open;
    [Answered] public bool read;
    [Answered] public string costume_id = "";
    public chara_story_condition_mast_VO? m_chara_story_condition_mast_VO;

    /// <summary>
    /// A row once found is kept even if scenario_id changes later; a lookup that gave null is tried
    /// again.
    /// </summary>
    public void GetClientMaster() =>
        m_chara_story_condition_mast_VO ??= chara_story_condition_mast_Proxy.Get_chara_story_condition_mast_VOs_From_scenario_id(scenario_id);

    public string GetCostumeName() => item_mast_Proxy.GetItemNameFromID(costume_id) ?? "";
}

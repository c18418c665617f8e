/*
 * Models an enemy's behaviour as a graph of states, where a row is one state, known by its ai
 * number. It holds a shape with range and sizes, four target slots and four exits. Each exit is a
 * condition, the next state and a weight.
 */
namespace Tomoshibi.Tables;

/// <summary>One state of an enemy's behaviour.</summary>
public sealed class enemy_ai_VO
{
    /// <summary>
    /// Takes one of four words or an enemy's motion_id, so enemies that share a motion_id can share
    /// these rows.
    /// </summary>
    [IdOf<enemy_mast_VO>(Word = "enemy"), IdOf<enemy_mast_VO>(Word = "boss"), IdOf<enemy_mast_VO>(Word = "raid"),
        IdOf<enemy_mast_VO>(Word = "enemy_gimmick"), IdOf<enemy_mast_VO>(nameof(enemy_mast_VO.motion_id))] public string enemy_id = "";
    public int ai;
    public string name = "";
    public string description = "";
    public int shape_center;
    public int shape_type;
    public float range;
    public float size1;
    public float size2;
    public int move;
    public float end_time;
    public float cooltime;
    public int turn;
    public int target_cond1;
    public int target1;
    public int target_region1;
    public int target_cond2;
    public int target2;
    public int target_region2;
    public int target_cond3;
    public int target3;
    public int target_region3;
    public int target_cond4;
    public int target4;
    public int target_region4;
    public int cond_check_type;
    public int cond_1;
    /// <summary>
    /// Points to the ai number of a row in this same table; 0 is allowed as a word of its own and
    /// needs no such row.
    /// </summary>
    [IdOf<enemy_ai_VO>(nameof(ai), Word = "0")] public int next_ai_1;
    public int weight_1;
    public int cond_2;
    [IdOf<enemy_ai_VO>(nameof(ai), Word = "0")] public int next_ai_2;
    public int weight_2;
    public int cond_3;
    [IdOf<enemy_ai_VO>(nameof(ai), Word = "0")] public int next_ai_3;
    public int weight_3;
    public int cond_4;
    [IdOf<enemy_ai_VO>(nameof(ai), Word = "0")] public int next_ai_4;
    public int weight_4;
}

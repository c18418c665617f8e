/*
 * Columns of the battle_buff_mast table, whose ids accessories, leader skills, souls and other row
 * classes refer to.
 */
namespace Tomoshibi.Tables;

/// <summary>A buff.</summary>
public sealed class battle_buff_mast_VO
{
    [Key] public string id = "";
    public int condition_type;
    public int type;
    public int group_id;
    /// <summary>
    /// Starts as an empty list, so a row with an empty cell holds no groups rather than null.
    /// </summary>
    public List<int> cancel_group_id = [];
    public string icon_id = "";
    /// <summary>
    /// An empty cell leaves 0, which is not below zero; a buff that must always show needs a
    /// negative number.
    /// </summary>
    public int effect_priority; // below zero: always shown
    public string start_effect_id = "";
    public int start_center_center;
    public float start_x;
    public float start_y;
    public float start_z;
    public string start_se_id = "";
    public string effect_id = "";
    public int center_center;
    public float x;
    public float y;
    public float z;
    /// <summary>
    /// Points back into this same table, so one buff can name another.
    /// </summary>
    [IdOf<battle_buff_mast_VO>] public string attach_buff_id = "";
    public string end_se_id = "";
    public string resist_id = "";
    public int cancel_on_detach;
    public string param = "";
    public int count_down_type;
    public int limit_same_num;
    public string condition_param = "";
    public int cancel_group_condition;
    public string count_se_id = "";
    public int limiter_flg;
}

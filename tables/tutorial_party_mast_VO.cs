/*
 * Fixes the party of a stage in a single row, as four people with a level and three accessories
 * each, every accessory with its own level. The slots are laid out flat as chara1 to chara4, so
 * code that goes through the party has to name each field. People and accessories are only
 * referred to by id; their data stays in chara_mast_VO and accessory_mast_VO.
 */
namespace Tomoshibi.Tables;

/// <summary>The fixed party of a stage: leader, two sub members and a helper.</summary>
public sealed class tutorial_party_mast_VO
{
    /// <summary>
    /// Has the same form as stage_id in tutorial_battle_mast_VO: chapter "c1" and quest "q2" give
    /// "c1-q2".
    /// </summary>
    [Key] public string stage_id = ""; // chapter id, "-", quest id
    [IdOf<chara_mast_VO>] public string chara1_id = "";
    public int chara1_lv;
    /// <summary>
    /// Ids start as empty text and levels as 0, so a slot that a row leaves out shows both.
    /// </summary>
    [IdOf<accessory_mast_VO>] public string chara1_acce1_id = "";
    public int chara1_acce1_lv;
    [IdOf<accessory_mast_VO>] public string chara1_acce2_id = "";
    public int chara1_acce2_lv;
    [IdOf<accessory_mast_VO>] public string chara1_acce3_id = "";
    public int chara1_acce3_lv;
    [IdOf<chara_mast_VO>] public string chara2_id = "";
    public int chara2_lv;
    [IdOf<accessory_mast_VO>] public string chara2_acce1_id = "";
    public int chara2_acce1_lv;
    [IdOf<accessory_mast_VO>] public string chara2_acce2_id = "";
    public int chara2_acce2_lv;
    [IdOf<accessory_mast_VO>] public string chara2_acce3_id = "";
    public int chara2_acce3_lv;
    [IdOf<chara_mast_VO>] public string chara3_id = "";
    public int chara3_lv;
    [IdOf<accessory_mast_VO>] public string chara3_acce1_id = "";
    public int chara3_acce1_lv;
    [IdOf<accessory_mast_VO>] public string chara3_acce2_id = "";
    public int chara3_acce2_lv;
    [IdOf<accessory_mast_VO>] public string chara3_acce3_id = "";
    public int chara3_acce3_lv;
    [IdOf<chara_mast_VO>] public string chara4_id = "";
    public int chara4_lv;
    [IdOf<accessory_mast_VO>] public string chara4_acce1_id = "";
    public int chara4_acce1_lv;
    [IdOf<accessory_mast_VO>] public string chara4_acce2_id = "";
    public int chara4_acce2_lv;
    [IdOf<accessory_mast_VO>] public string chara4_acce3_id = "";
    public int chara4_acce3_lv;
}

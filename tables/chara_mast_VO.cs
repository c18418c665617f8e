/*
 * Holds a playable person's profile, stats and links to their type, skill, buffs, costumes and
 * trust table. Many other row classes refer to chara_id, and those for illustrations and music
 * also to costume_id. The stats follow the same default, max and growth scheme as in
 * accessory_mast_VO.
 */
namespace Tomoshibi.Tables;

/// <summary>A playable person in one form.</summary>
public sealed class chara_mast_VO
{
    public string chara_group_id = "";
    [Key] public string chara_id = "";
    public string chara_name = "";
    public string chara_kana = "";
    public string chara_rubi_name = "";
    public string chara_desc = "";
    /// <summary>
    /// The key of chara_sort_mast_VO is its chara_type column, not chara_sort_id.
    /// </summary>
    [IdOf<chara_sort_mast_VO>] public string chara_type = "";
    public uint element_type;
    public uint rarity;
    public uint lv_default;
    public uint lv_per_maxlimit; // added to the cap for each rank
    /// <summary>
    /// One string for several buffs: "b1:5,b2:3" is b1 with 5 and b2 with 3.
    /// </summary>
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff = ""; // "id:parameter" joined by ","
    public string birthday = "";
    public string cv = "";
    public string illustrator = "";
    public string sword_hamon = "";
    [IdOf<accessory_mast_VO>] public string accessory_default_id = ""; // carries the person's own skill
    public int hp_default;
    public int attack_default;
    public int defense_default;
    public int tech_default;
    public int speed_default;
    public int luck_default;
    public int damage_weight_default;
    public int hp_max;
    public int attack_max;
    public int defense_max;
    public int tech_max;
    public int speed_max;
    public int luck_max;
    [IdOf<growth_mast_VO>] public string hp_growth_id = "";
    [IdOf<growth_mast_VO>] public string attack_growth_id = "";
    [IdOf<growth_mast_VO>] public string defense_growth_id = "";
    [IdOf<growth_mast_VO>] public string tech_growth_id = "";
    [IdOf<growth_mast_VO>] public string speed_growth_id = "";
    [IdOf<growth_mast_VO>] public string luck_growth_id = "";
    public string minichara_filename_normal = "";
    public string minichara_skinname_normal = "";
    /// <summary>
    /// No separator marks where the type id ends.
    /// </summary>
    public string good_request_id = ""; // type id directly followed by request id
    public string not_good_request_id = "";
    [IdOf<item_mast_VO>] public string default_bg = "";
    /// <summary>
    /// May hold several ids, so a costume id from another table matches one part of this text, not
    /// always the whole.
    /// </summary>
    [IdOf<item_mast_VO>] public string costume_id = ""; // joined by ","
    /// <summary>
    /// State 1 is the first element, at index 0.
    /// </summary>
    public List<int> expression = []; // the default face for each trust state, from 1 on
    [IdOf<chara_trust_level_mast_VO>(nameof(chara_trust_level_mast_VO.table_type))] public string trust_table_type = "";
    public uint get_type; // 1: awakened
    public string exchange_desc = "";
    public string resonance_element = "";
}

/*
 * Each public field is a column of the accessory_mast table, found by its name in the CSV's first
 * line, so renaming a field renames the column. An empty cell or absent column leaves the initial
 * value here, which is why strings start as "" and not null. Most values that grow come as a
 * default, a max and the id of a growth_mast_VO row.
 */
namespace Tomoshibi.Tables;

/// <summary>An accessory: equipment, or the skill it teaches.</summary>
public sealed class accessory_mast_VO
{
    /// <summary>
    /// The only key, so the only cell in which "|" is spread: "a1|a2" gives two rows that are
    /// otherwise equal. In other text columns "|" stays part of the text.
    /// </summary>
    [Key] public string accessory_id = "";
    public string accessory_name = "";
    public string accessory_desc = "";
    public string accessory_type = ""; // "skl" or "equ"
    public string accessory_sub_type = ""; // "nor", "exp" or "rnk"
    /// <summary>
    /// An empty cell leaves 0, so it reads as attack.
    /// </summary>
    public int accessory_skill_type; // 0 attack, 1 support; 2 and 3 the same without a shown value
    public uint rarity;
    public uint element_type;
    public string attack_elements = "";
    public string battle_icon_id = "";
    [IdOf<motion_VO>(nameof(motion_VO.chara_id))] public string motion_id = "";
    public int power_default;
    public int critical_default;
    public float buff_time_default;
    public float cooltime_default;
    public float count_default;
    public float revision_default;
    public uint through;
    public string characteristic = "";
    public int power_max;
    public int critical_max;
    public float buff_time_max;
    public float revision_max;
    [IdOf<growth_mast_VO>] public string power_growth_id = "";
    [IdOf<growth_mast_VO>] public string critical_growth_id = "";
    [IdOf<growth_mast_VO>] public string buff_time_growth_id = "";
    [IdOf<growth_mast_VO>] public string revision_growth_id = "";
    /// <summary>
    /// Cooltime and count have only a default and an add, with no max or growth id, unlike power,
    /// critical, buff time and revision. Note that count_default is a float but count_add an int.
    /// </summary>
    public float cooltime_add;
    public int count_add;
    /// <summary>
    /// The six stats here have the same default, max and growth columns as in chara_mast_VO.
    /// </summary>
    public int hp_default;
    public int attack_default;
    public int defense_default;
    public int tech_default;
    public int speed_default;
    public int luck_default;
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
    public uint no;
    public uint max_limit_over;
    [IdOf<chara_mast_VO>] public string chara_id = "";
    /// <summary>
    /// First of three buff slots, each with an id, a parameter, its max, a growth id and a limit
    /// add. Naming the target with nameof makes the build fail if battle_buff_mast_VO.id is renamed
    /// without this.
    /// </summary>
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff_id = "";
    public float buff_param;
    public float buff_param_max;
    [IdOf<growth_mast_VO>] public string buff_param_growth_id = "";
    public float buff_param_limit_add;
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff_id2 = "";
    public float buff_param2;
    public float buff_param2_max;
    [IdOf<growth_mast_VO>] public string buff_param2_growth_id = "";
    public float buff_param2_limit_add;
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff_id3 = "";
    public float buff_param3;
    public float buff_param3_max;
    [IdOf<growth_mast_VO>] public string buff_param3_growth_id = "";
    /// <summary>
    /// Stands amid the third buff's columns, but the reader goes by column names, so the place does
    /// not matter to a CSV.
    /// </summary>
    public string protection_desc = "";
    public float buff_param3_limit_add;
    public uint lv_default;
    public uint lv_per_maxlimit;
    public int sell_price;
    /// <summary>
    /// An empty cell means none. The three buff slots below repeat the layout of the general ones
    /// above.
    /// </summary>
    public int chara_type_group; // whose people receive the type buffs; 0 for none
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string chara_type_buff_id = "";
    public float chara_type_buff_param;
    public float chara_type_buff_param_max;
    [IdOf<growth_mast_VO>] public string chara_type_buff_param_growth_id = "";
    public float chara_type_buff_param_limit_add;
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string chara_type_buff_id2 = "";
    public float chara_type_buff_param2;
    public float chara_type_buff_param2_max;
    [IdOf<growth_mast_VO>] public string chara_type_buff_param2_growth_id = "";
    public float chara_type_buff_param2_limit_add;
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string chara_type_buff_id3 = "";
    public float chara_type_buff_param3;
    public float chara_type_buff_param3_max;
    [IdOf<growth_mast_VO>] public string chara_type_buff_param3_growth_id = "";
    public float chara_type_buff_param3_limit_add;
    /// <summary>
    /// An empty cell leaves 0, so an accessory meant for co-operative battles needs another value
    /// written out.
    /// </summary>
    public int coop_skill_control; // 0: not in co-operative battles
    public int buff_once; // 1: counts once for each person
    public string view_attack_elements = "";
    public int sell_exchange_ticket;
}

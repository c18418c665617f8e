/*
 * Replaces the master tables with a handful of short rows and offers people built on them, for
 * tests that compare computed values. The constructor writes the tables, loads them and gives SVO
 * empty lists of people and accessories; Person then adds to those lists. A SmallWorld must
 * therefore exist before Person is called, and be disposed afterwards so that its tables go away.
 */
namespace Tomoshibi.Tests;

/// <summary>
/// A few people, souls and accessories with numbers that can be worked out by hand. The curve "g" is at 0, a third and the whole at levels 1 to 3.
/// </summary>
sealed class SmallWorld : IDisposable
{
    readonly MasterTables tables = new();

    public SmallWorld()
    {
        // Rates count in ten-thousandths of the way from default to max. An attack from 50 to 150
        // is thus about 83 at level 2, while a value with equal ends, such as a defense of 40, is
        // the same at all three levels.
        tables.Set("growth_mast", "growth_id,level,rate\ng,1,0\ng,2,3333\ng,3,10000");
        tables.Set("game_const_mast", "id,param\nPARAM_TECH_UNIT,100");
        tables.Set("chara_mast", """
            chara_id,chara_group_id,element_type,accessory_default_id,hp_default,hp_max,hp_growth_id,attack_default,attack_max,attack_growth_id,defense_default,defense_max,defense_growth_id,tech_default,tech_max,tech_growth_id,speed_default,speed_max,speed_growth_id,luck_default,luck_max,luck_growth_id,damage_weight_default,resonance_element
            c00010,G1,1,own,101,1000,g,50,150,g,40,40,g,200,200,g,100,100,g,10,10,g,150,light
            c00020,G2,0,own,100,100,g,50,50,g,50,50,g,100,100,g,100,100,g,10,10,g,100,sea
            """);
        tables.Set("chara_special_skill_level_mast",
            "chara_id,power_default,power_max,power_growth_id,revision_default,revision_max,revision_growth_id,buff_time_default,buff_time_max,buff_time_growth_id,max_charge\nc00010,100,200,g,1.5,3,g,2.5,5,g,150");
        // The rows for c00010 leave gaps at ranks 2 and 4. Person gives rank 2, which lies between
        // the rows for 1 and 3.
        tables.Set("chara_leader_skill_level_mast",
            "chara_id,chara_rank,leader_skill_name,buff_id\nc00010,1,one,plain\nc00010,3,three,plain\nc00010,5,five,plain\nc00020,1,copy,copies");
        tables.Set("battle_buff_mast", "id,type\nplain,1\ncopies,200\nfire_all,1254\nfire_common,1204\nwarm,9");
        // Each soul's name serves as both its id and its type, so "attack,sta,1,40.9" becomes the
        // row "attack,attack" here and keeps its values in the next table.
        tables.Set("chara_soul_release_mast",
            string.Join('\n', souls.Select(static soul => $"{soul.Split(',')[0]},{soul.Split(',')[0]}").Prepend("soul_id,soul_type")));
        tables.Set("chara_soul_mast", string.Join('\n', souls.Prepend("soul_type,type,set,value")));
        // The stone takes away more health and attack than either person can have, which brings
        // sums below zero into play.
        tables.Set("accessory_mast", """
            accessory_id,accessory_type,element_type,hp_default,attack_default,defense_default,tech_default,speed_default,buff_once,power_default,power_max,power_growth_id,cooltime_default,cooltime_add,count_default,count_add,revision_default,revision_max,revision_growth_id,buff_time_default,buff_time_max,buff_time_growth_id,buff_param,buff_param_max,buff_param_growth_id,buff_param_limit_add
            lamp,equ,1,0,7,7,0,7,0,0,0,,0,0,0,0,0,0,,0,0,,1,2,g,0.5
            shell,equ,2,0,7,0,0,0,0,0,0,,0,0,0,0,0,0,,0,0,,0,0,,0
            stone,equ,2,-5000,-900,0,30,0,1,0,0,,0,0,0,0,0,0,,0,0,,0,0,,0
            own,skl,1,0,0,0,0,0,0,100,200,g,20,2,2.5,1,1.5,3,g,2,2,g,0,0,,0
            """);
        tables.Set("accessory_resonance_mast", """
            accessory_id,chara_id,slot,buff_id,buff_param,resonance_element,is_equip_view
            lamp,,0,fire_common,10,light,0
            lamp,,2,warm,1,light,0
            shell,,0,fire_all,5,,0
            stone,,0,warm,1,,0
            """);
        // Has to follow the last Set, as it loads what was written above; GetClientMaster in
        // Person relies on the loaded rows.
        ExcelMasterUtil.mfLoadAll();
        SVO.chara_list = new();
        SVO.accessory_list = new();
        SVO.continual_battle_room = null;
    }

    /// <summary>
    /// The columns are soul_type, type, set and value. The first word of an entry is the name that
    /// callers hand to Person.
    /// </summary>
    static readonly string[] souls =
    [
        "attack,sta,1,40.9", "tech,sta,4,150", "hp,sta,3,5", "weight,sta,400,30", "leader,sta,100,2", "lamps_attack,equ,1,20", "lamps_defence,equ,2,10",
        "lamps_body,equ,21,20", "skill,fav,1,10", "quick,fav,2,1.5", "more,fav,3,1", "super,fav,4,10", "gauge,fav,5,10", "long,fav,6,1", "super_long,fav,7,1",
    ];

    /// <summary>One of the player's own people, with owned accessories of these kinds.</summary>
    public static CharaVO Person(string id, int level, string souls = "", string accessories = "")
    {
        // The parameter hides the static table of the same name. It holds names parted by spaces,
        // such as "attack hp", and an empty text gives no souls.
        var person = new CharaVO { chara_id = id, chara_group_id = id == "c00010" ? "G1" : "G2", level = level, chara_rank = 2, release_soul_id = List(souls) };
        foreach (var kind in List(accessories))
        {
            // Ids go on from the number of accessories already owned by anybody: the first is 100,
            // the next 101. Adding each to the list before the next is made keeps them distinct.
            var owned = new AccessoryVO
            {
                accessory_uqid = 100 + SVO.accessory_list.accessory.Count, accessory_id = kind,
                level = 1, equip_chara_group_id_normal = person.chara_group_id
            };
            owned.GetClientMaster();
            SVO.accessory_list.accessory.Add(owned);
            person.slot_normal.Add(new() { no = person.slot_normal.Count + 1, accessory_id = kind, accessory_uqid = owned.accessory_uqid });
        }

        // Comes after souls and slots are filled, so that it meets the finished person.
        person.GetClientMaster();
        SVO.chara_list.chara.Add(person);
        return person;
    }

    public void Dispose() => tables.Dispose();

    static List<string> List(string names) => [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries)];
}

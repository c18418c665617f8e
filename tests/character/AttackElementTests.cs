/*
 * Checks which attack elements the icon view reports for one person's great art, own art, worn art
 * and plain blow, depending on what is worn. The test writes small master tables, loads them,
 * builds the person c00010 and puts one slot on for each word of the row. ElementsOf then gives
 * four values, compared as one string, with a dash where no worn art gives a value.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class AttackElementTests
{
    /// <summary>The great art, the own one, the worn one and the plain blow, after what the tools do to them.</summary>
    [Theory]
    [InlineData("", "LIGHT WATER - SWORD")]
    [InlineData("two", "LIGHT WATER MULTIPLE SWORD")]
    [InlineData("veiled", "LIGHT WATER FIRE SWORD")]
    [InlineData("veiled all", "SPECIAL SPECIAL FIRE SPECIAL")]
    [InlineData("veiled common", "LIGHT WATER FIRE SPECIAL")]
    [InlineData("two mine", "SPECIAL SPECIAL SPECIAL SPECIAL")]
    [InlineData("two others", "LIGHT WATER MULTIPLE SWORD")]
    public void Tools_colour_what_somebody_strikes_with(string worn, string expected)
    {
        using var tables = new MasterTables();
        tables.Set("chara_sort_mast", "chara_sort_id,chara_type,description,view_normal_attack_elements\nt01,1,staff,sword");
        tables.Set("chara_mast", "chara_id,chara_group_id,chara_type,element_type,accessory_default_id\nc00010,G,1,1,own");
        tables.Set("chara_special_skill_level_mast", "chara_id,attack_elements\nc00010,light");
        tables.Set("battle_buff_mast", "id,type\nfire_all,1254\nfire_common,1204");
        // The rows mine and others name the same buff for one type group and differ in
        // element_type. The person has element 1, so mine turns all four values to SPECIAL and
        // others changes nothing.
        tables.Set("accessory_mast", """
            accessory_id,accessory_type,view_attack_elements,attack_elements,element_type,chara_type_group,buff_id,chara_type_buff_id
            own,skl,,water,0,0,,
            two,skl,,"light,water",0,0,,
            veiled,skl,fire,light,0,0,,
            all,equ,,,0,0,fire_all,
            common,equ,,,0,0,fire_common,
            mine,equ,,,1,1,,fire_all
            others,equ,,,2,1,,fire_all
            """);
        ExcelMasterUtil.mfLoadAll();
        SVO.accessory_list = new();
        SVO.continual_battle_room = null;
        var chara = new CharaVO { chara_id = "c00010", chara_group_id = "G" };
        chara.GetClientMaster();
        // An empty string still splits into one empty id, so the first row gets a slot without an
        // accessory.
        foreach (var id in worn.Split(' '))
        {
            var slot = new CharaSlotVO { accessory_id = id, accessory_uqid = 0, accessory_vo = null };
            slot.GetClientMaster(chara);
            chara.slot_normal.Add(slot);
        }

        var (special, own, equipped, normal) = CharaSkillAttackElementIconViewCtrl.ElementsOf(chara);
        Assert.Equal(expected, $"{special} {own} {equipped?.ToString() ?? "-"} {normal}");
    }
}

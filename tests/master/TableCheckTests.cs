using Tomoshibi.Content;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

public sealed class TableCheckTests
{
    [Theory]
    [InlineData("item_mast", "item_id\na\nb\na", 4, "stands twice")]
    [InlineData("shop_mast", "goods_id,item_info\ng,C:10;I:itm:1\nh,I:other:1", 3, "item_mast has no \"other\"")]
    [InlineData("shop_mast", "goods_id,item_info\ng,C", 2, "must be kind:count")]
    [InlineData("chara_mast", "chara_id,rarity,element_type,costume_id,hp_growth_id\nc1,30,1,k,flat\nc2,30,1,k,steep", 3, "growth_mast has no \"steep\"")]
    [InlineData("chara_mast", "chara_id,rarity,element_type,costume_id\nc1,20,1,k", 2, "only 30 and 40")]
    [InlineData("chara_mast", "chara_id,chara_group_id,rarity,element_type,costume_id\nc00121,a,30,1,k\nc00122,a,30,1,k\nc00123,b,30,1,k", 4, "in tens")]
    [InlineData("growth_mast", "growth_id,level\nflat,1\nflat,3", 3, "level 3 stands where 2 must")]
    [InlineData("accessory_resonance_mast", "accessory_id\nring", 2, "accessory_mast has no \"ring\"")]
    [InlineData("battle_quest_rarity_mast", "chapter_id,quest_id\na,q1\nb,q1", 3, "battle_quest_mast has no \"b-q1\"")]
    [InlineData("gacha_step_mast", "gacha_control_id,gacha_weight_id_n\nnull,one_x1;two_x1", 2, "gacha_weight_mast has no \"two_x1\"")]
    [InlineData("gacha_step_mast", "gacha_control_id,step_no,image_id\nnull,1,I:itm\nnull,2,I:lost", 3, "there is no \"I:lost\"")]
    [InlineData("game_const_mast", "id,param\nPARAM_TECH_UNIT,0", 2, "must be above 0")]
    [InlineData("battle_buff_mast", "id,type,condition_type\na,8007,14\nb,8007,40", 3, "no condition has the number 40")]
    [InlineData("battle_buff_mast", "id,type\na,8007\nb,999", 3, "no buff has the number 999")]
    public void A_row_that_the_game_cannot_use_is_refused_where_it_stands(string name, string text, int line, string message)
    {
        var findings = new List<Finding>();
        // The case's own table stands first because Tables keeps the first text for a name; a case
        // for growth_mast thereby replaces the growth_mast given below.
        var tables = Tables((name, text), ("item_mast", "item_id\nitm\nk"), ("battle_quest_mast", "chapter_id,quest_id\na,q1"),
            ("battle_chapter_mast", "chapter_id\na"), ("gacha_weight_mast", "gacha_weight_id\none_x1"), ("growth_mast", "growth_id,level\nflat,1"));
        TableCheck.Run(tables, findings);

        // Single also demands that the supporting tables bring no findings of their own.
        var finding = Assert.Single(findings);
        Assert.Equal(line, finding.Line);
        Assert.Contains(message, finding.Message);
    }

    /// <summary>
    /// Rows are compared within one chara_id and id: a second -1 for a,1 is refused although a,2
    /// lies between, and 0.4 is refused after 0.5 despite the -10 in the middle. In move, x at -1
    /// passes and x at 1 does not.
    /// </summary>
    [Theory]
    [InlineData("effect", "chara_id,id,end_time\na,1,0\na,1,-1\na,2,-1\na,1,-1", 5, "never begins")]
    [InlineData("attack", "chara_id,id,end_time\na,1,0.5\na,1,-10\na,1,0.4", 4, "ends before it begins")]
    [InlineData("move", "chara_id,id,end_time,type,x\na,1,-3,44,-1\na,2,-3,44,1", 3, "through its attacker")]
    [InlineData("enemy_mast", "enemy_id\no91010\no1", 3, "o1: no motion 10013")]
    public void An_action_that_cannot_happen_is_refused_where_it_stands(string name, string text, int line, string message)
    {
        var findings = new List<Finding>();
        ActionCheck.Run(Tables((name, text)), findings);

        var finding = Assert.Single(findings);
        Assert.Equal(line, finding.Line);
        Assert.Contains(message, finding.Message);
    }

    [Fact]
    public void What_is_worn_for_a_whole_fight_has_no_buff_that_another_ends()
    {
        var findings = new List<Finding>();
        TableCheck.Run(Tables(("battle_buff_mast", "id,type,group_id,cancel_group_id\nalways,1021,0,\nskill,1021,1,\nnext,1021,2,1"),
            ("accessory_mast", "accessory_id,buff_id\nring,always\nhat,next\ncoat,skill")), findings);
        Assert.Equal(4, Assert.Single(findings).Line);
    }

    [Fact]
    public void Everything_can_be_had_and_is_good_for_something()
    {
        var findings = new List<Finding>();
        // Both w1 and w3 stand in the exchange row and pass; w5 passes without being named
        // anywhere else. The award aw2 appears only in the source text handed over, which is
        // enough for it to count as earnable.
        ReachCheck.Run(Tables(("item_mast", "item_id,item_type\nw1,mat\nw2,mat\nw3,evt\nw4,evt\nw5,gft"),
            ("exchange_mast", "id,goods_info,item_info\nx,I:w3:1,I:w1:2;I:w3:1"), ("award_mast", "award_id\naw1\naw2")),
            ["""Pay("aw2")"""], findings);
        Assert.Equal([(3, "nothing can be done with \"w2\""), (5, "nothing gives \"w4\""), (2, "nobody can earn \"aw1\"")],
            findings.Select(static finding => (finding.Line, finding.Message)));
    }

    /// <summary>Owners of rows need not be people or shades themselves.</summary>
    [Theory]
    [InlineData("enemy_ai", "enemy_id\nlarge\no1\nenemy")]
    [InlineData("enemy_coop_trigger_motion_mast", "enemy_id\nlarge\no1")]
    [InlineData("pvp_motion_coin_lost_mast", "chara_id,id\nring,-1\nlarge,5")]
    public void Rows_that_several_share_are_taken(string name, string text)
    {
        var findings = new List<Finding>();
        // Here "large" is known only as a motion_id and as an owner in motion, "ring" only as an
        // accessory, and "enemy" stands in no other table; all are accepted.
        TableCheck.Run(Tables((name, text), ("enemy_mast", "enemy_id,motion_id\no1,large"),
            ("motion", "chara_id,id\nlarge,5"), ("accessory_mast", "accessory_id\nring")), findings);
        Assert.Empty(findings);
    }

    [Fact]
    public void What_the_program_asks_for_by_name_must_exist_and_fit()
    {
        var tables = Tables(("text_mast", "id,text_ja\nTWO,{0} of {1}\nNONE,plain"), ("game_const_mast", "id,param\nHALF,0.5"));
        var findings = new List<Finding>();
        // Only top-level commas separate arguments: those inside Count(1, 2) and inside the quoted
        // "x, y" do not, so the first line fills 2 places. A leading culture is not counted
        // either, which leaves 1 for the second line.
        CodeCheck.CheckSource(tables, "a.cs", """
            var a = string.Format(text_mast_Proxy.Get_string("TWO"), Count(1, 2), names["x, y"]);
            var b = string.Format(culture, text_mast_Proxy.Get_string("TWO"), 1);
            var c = text_mast_Proxy.Get_string("NONE") + text_mast_Proxy.Get_string("LOST");
            var d = game_const_mast_Proxy.Get_float("HALF") + game_const_mast_Proxy.Get_int("HALF");
            var e = text_mast_Proxy.Format("TWO", 1, 2) + text_mast_Proxy.Format("NONE", 1);
            """, findings);

        Assert.Equal(["a.cs(2): TWO has 2 places, the program fills 1", "a.cs(3): text_mast has no \"LOST\"",
            "a.cs(4): HALF: \"0.5\" is no int", "a.cs(5): NONE has 0 places, the program fills 1"],
            findings.Select(static finding => finding.ToString()));
    }

    static Dictionary<string, TableSource> Tables(params (string Name, string Text)[] texts)
    {
        var tables = new Dictionary<string, TableSource>();
        foreach (var (name, text) in texts)
        {
            if (!tables.TryAdd(name, new(name, RowType.ByTable[name])))
                continue;
            // The list must stay empty, so that a slip in a test's CSV text fails here and is not
            // lost before the check runs.
            var findings = new List<Finding>();
            TableReader.ReadText(tables[name], name, text, findings);
            Assert.Empty(findings);
        }

        return tables;
    }
}

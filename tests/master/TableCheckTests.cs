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
    [InlineData("game_const_mast", "id,param\nPARAM_TECH_UNIT,0", 2, "must be above 0")]
    public void A_row_that_the_game_cannot_use_is_refused_where_it_stands(string name, string text, int line, string message)
    {
        var findings = new List<Finding>();
        var tables = Tables((name, text), ("item_mast", "item_id\nitm"), ("growth_mast", "growth_id,level\nflat,1"));
        TableCheck.Run(tables, findings);

        var finding = Assert.Single(findings);
        Assert.Equal(line, finding.Line);
        Assert.Contains(message, finding.Message);
    }

    [Fact]
    public void What_the_program_asks_for_by_name_must_exist_and_fit()
    {
        var tables = Tables(("text_mast", "id,text_ja\nTWO,{0} of {1}\nNONE,plain"), ("game_const_mast", "id,param\nHALF,0.5"));
        var findings = new List<Finding>();
        CodeCheck.CheckSource(tables, "a.cs", """
            var a = string.Format(text_mast_Proxy.Get_string("TWO"), Count(1, 2), names["x, y"]);
            var b = string.Format(culture, text_mast_Proxy.Get_string("TWO"), 1);
            var c = text_mast_Proxy.Get_string("NONE") + text_mast_Proxy.Get_string("LOST");
            var d = game_const_mast_Proxy.Get_float("HALF") + game_const_mast_Proxy.Get_int("HALF");
            """, findings);

        Assert.Equal(["a.cs(2): TWO has 2 places, the program fills 1", "a.cs(3): text_mast has no \"LOST\"", "a.cs(4): HALF: \"0.5\" is no int"],
            findings.Select(static finding => finding.ToString()));
    }

    static Dictionary<string, TableSource> Tables(params (string Name, string Text)[] texts)
    {
        var tables = new Dictionary<string, TableSource>();
        foreach (var (name, text) in texts)
        {
            if (!tables.TryAdd(name, new(name, RowType.ByTable[name])))
                continue;
            var findings = new List<Finding>();
            TableReader.ReadText(tables[name], name, text, findings);
            Assert.Empty(findings);
        }

        return tables;
    }
}

/*
 * Checks how the static table proxies load, reload and parse their rows. Each test fills m_Tables
 * with CSV text, starts a load and reads the outcome through the proxies; with Hold set, a load
 * stays unfinished until AnswerAll. The proxies are static, so the "stage" collection keeps xUnit
 * from running its classes beside one another.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class MasterLoadTests : IDisposable
{
    readonly MasterTables m_Tables = new();

    public void Dispose() => m_Tables.Dispose();

    [Fact]
    public void Progress_counts_the_tables_before_the_first_unfinished_one()
    {
        m_Tables.Set("accessory_mast", "accessory_id\nr00001");
        m_Tables.Set("accessory_resonance_mast", "accessory_id\nr00001");
        m_Tables.Set("chara_mast", "chara_id\nc01001");
        m_Tables.Hold = true;

        // Runs twice because a second load must count from 0 again, although the first one had
        // finished all 78 tables.
        for (var load = 0; load < 2; load++)
        {
            ExcelMasterUtil.mfLoadAll();
            Assert.False(ExcelMasterUtil.mfIsLoadAllFinish());
            Assert.Equal((0, 78), (ExcelMasterUtil.mfIsLoadAllGetCountNow(), ExcelMasterUtil.mfIsLoadAllGetCountMax()));

            // One unanswered table holds the count at 4, the number before it in the loading
            // order, even though the later ones have been answered.
            m_Tables.AnswerAll(except: "accessory_resonance_mast_VOs");
            Assert.False(ExcelMasterUtil.mfIsLoadAllFinish());
            Assert.Equal(4, ExcelMasterUtil.mfIsLoadAllGetCountNow());

            m_Tables.AnswerAll();
            Assert.True(ExcelMasterUtil.mfIsLoadAllFinish());
            Assert.Equal(78, ExcelMasterUtil.mfIsLoadAllGetCountNow());
            Assert.False(ExcelMasterUtil.IsLoadAllFailed());
        }
    }

    [Fact]
    public void A_missing_table_that_the_game_needs_is_reported_instead_of_awaited()
    {
        // Of the three tables set in the test above, accessory_mast is left out, which is enough
        // to turn IsLoadAllFailed true.
        m_Tables.Set("accessory_resonance_mast", "accessory_id\nr00001");
        m_Tables.Set("chara_mast", "chara_id\nc01001");
        ExcelMasterUtil.mfLoadAll();

        Assert.False(ExcelMasterUtil.mfIsLoadAllFinish());
        Assert.True(ExcelMasterUtil.IsLoadAllFailed());
    }

    [Fact]
    public void During_a_reload_some_accessors_keep_their_rows_and_others_have_none()
    {
        m_Tables.Set("item_mast", "item_id,name\nitm1,first\nitm1,second");
        m_Tables.Set("text_mast", "id,text_ja\nHELLO,やあ\\nきみ");
        item_mast_Proxy.mfLoadAsync();
        text_mast_Proxy.mfLoadAsync();
        Assert.Equal("やあ\nきみ", text_mast_Proxy.Get_string("HELLO"));
        Assert.Equal("hello", text_mast_Proxy.Get_string("hello"));

        m_Tables.Hold = true;
        item_mast_Proxy.mfLoadAsync();
        text_mast_Proxy.mfLoadAsync();
        Assert.Equal(("first", false), (item_mast_Proxy.GetItemNameFromID("itm1"), item_mast_Proxy.mfIsLoadFinish()));
        // An unknown key comes back as itself once the table is loaded, but during the reload even
        // a known key gives an empty string.
        Assert.Equal(("", false), (text_mast_Proxy.Get_string("HELLO"), text_mast_Proxy.isExist()));
        m_Tables.AnswerAll();
    }

    [Fact]
    public void Built_in_tables_are_there_when_the_call_returns_and_may_be_missing()
    {
        m_Tables.Set("load_scenario_mast", "id,no,text\np,3,c\np,1,a\nq,1,x\np,2,b");
        ExcelMasterUtil.mfLoadInternalAll();

        Assert.True(ExcelMasterUtil.mfIsLoadInternalAllFinish());
        // The rows of p stand in the order 3, 1, 2 with one of q between them; "abc" shows that
        // they are picked by id and sorted by no.
        Assert.Equal("abc", string.Concat(internal_load_scenario_Proxy.GetById("p").Select(static line => line.text)));
        Assert.Equal("TEXT_OK", internal_text_mast_Proxy.Get_string("TEXT_OK"));
        Assert.Null(internal_app_error_text_Proxy.Get_string("errors.timeout"));
        Assert.False(internal_loading_tips_Proxy.IsExist());
    }

    [Fact]
    public void Cells_with_several_values_are_read_the_same_on_every_device()
    {
        // German uses a decimal comma, so a parser that followed this culture would read "1.5" as
        // 15 and "02/01/2026" as 2 January.
        using var _ = new Culture("de-DE");

        Assert.Equal([0], ExcelMasterUtil.GetListInt(""));
        Assert.Equal([1, 0, 2], ExcelMasterUtil.GetListInt(" 1,,2 "));
        Assert.Equal([1.5f, -2f], ExcelMasterUtil.GetListFloat("1.5, -2"));
        Assert.Equal([new DateTime(2026, 2, 1)], ExcelMasterUtil.GetListDateTime("02/01/2026"));
        Assert.Throws<FormatException>(() => ExcelMasterUtil.GetListLong("1,x"));
        Assert.Equal(["a", "b,c"], ExcelMasterUtil.GetListString("\"a\", \"b,c\", \"lost"));
    }
}

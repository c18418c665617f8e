/*
 * Checks that TextKeyAnalyzer reports text keys without a text. Each case puts one call into a
 * small source, hands it to the analyzer with two CSV tables and compares the joined faults; an
 * empty string means none. YES stands only in internal_text_mast, so Tell refuses it while Button,
 * marked Either, takes it.
 */
using Tomoshibi.Analyzers;

namespace Tomoshibi.Tests;

public sealed class TextKeyAnalyzerTests
{
    [Theory]
    [InlineData("Tell(\"HELLO\")", "")]
    [InlineData("Tell(\"HELO\")", "text_mast has no text \"HELO\"")]
    [InlineData("Tell(\"YES\")", "text_mast has no text \"YES\"")]
    [InlineData("Tell(flag ? \"HELLO\" : \"BYE\")", "text_mast has no text \"BYE\"")]
    [InlineData("Ask(\"SHOP\")", "")]
    [InlineData("Ask(\"HELLO\")", "text_mast has no text \"HELLO_TITLE\"")]
    [InlineData("Tell(Keys[0])", "text_mast has no text \"LOST\"")]
    [InlineData("Tell(Of(1))", "text_mast has no text \"NONE\"")]
    [InlineData("Tell(free)", "'free' is handed on as the key of a text: mark it with [TextKey]")]
    [InlineData("Tell(free + \"_TITLE\")", "'free' is handed on as the key of a text: mark it with [TextKey(\"\", \"_TITLE\")]")]
    [InlineData("new Button(free)", "'free' is handed on as the key of a text: mark it with [TextKey(From = TextSource.Either)]")]
    [InlineData("new Button(\"YES\")", "")]
    [InlineData("Tell(new Button(\"HELLO\").Key)", "'Key' is handed on as the key of a text: mark it with [TextKey]")]
    public async Task A_key_without_a_text_is_refused_wherever_it_comes_from(string call, string fault)
    {
        // Keys and Of are written in only when the call uses them, since their LOST and NONE would
        // otherwise be reported in the other cases too. Keys[0] and Of(1) themselves give HELLO,
        // yet a fault is expected, because the whole array and all arms of the switch are checked.
        var source = $$"""
            using Tomoshibi;
            record Button([TextKey(From = TextSource.Either)] string Key);
            class Subject
            {
                {{(call.Contains("Keys") ? "[TextKey] static readonly string[] Keys = [\"HELLO\", \"LOST\"];" : "")}}
                {{(call.Contains("Of(") ? "[return: TextKey] static string Of(int kind) => kind switch { 1 => \"HELLO\", _ => \"NONE\" };" : "")}}
                object Test(bool flag, string free) => {{call}};
                static string Tell([TextKey] string key) => text_mast_Proxy.Get_string(key);
                static string Ask([TextKey("", "_TITLE")] string key) => Tell(key + "_TITLE");
            }
            """;
        var faults = await AnalyzedCode.FaultsOf(source, new TextKeyAnalyzer(),
            ("tables/text_mast/home.csv", "id,text_ja\nHELLO,やあ\nSHOP_TITLE,店"), ("tables/internal_text_mast.csv", "id,text_ja\nYES,はい"));
        Assert.Equal(fault, string.Join("; ", faults));
    }
}

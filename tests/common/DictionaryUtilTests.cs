/*
 * Checks how DictionaryUtil reads loosely typed answers and how UnityJsonHelper wraps a list. The
 * readings share one dictionary that mixes numbers, texts, booleans, null and lists, as a parsed
 * JSON answer does.
 */
namespace Tomoshibi.Tests;

public sealed class DictionaryUtilTests
{
    static readonly Dictionary<string, object?> answer = new()
    {
        ["count"] = 42L, ["text"] = "42", ["rate"] = 1.5, ["rateText"] = "1.5", ["on"] = true, ["off"] = "false", ["none"] = null,
        ["list"] = new List<object?> { 1L, "a", true }, ["maps"] = new List<object?> { new Dictionary<string, object?>(), 3L },
    };

    [Fact]
    public void Values_are_read_through_their_text_in_every_country()
    {
        // German writes a decimal comma, so a reading that followed the culture would misread
        // "1.5" or write it as "1,5".
        using var culture = new Culture("de-DE");

        Assert.Equal((42, 42, 0, 7),
            (DictionaryUtil.GetInt(answer, "count"), DictionaryUtil.GetInt(answer, "text"),
                DictionaryUtil.GetInt(answer, "missing"), DictionaryUtil.GetIntOrDefault(answer, "missing", 7)));
        Assert.Equal((1.5f, 1.5), (DictionaryUtil.GetFloat(answer, "rate"), DictionaryUtil.GetDouble(answer, "rateText")));
        Assert.Equal("1.5", DictionaryUtil.GetString(answer, "rate"));
        Assert.Equal((true, false), (DictionaryUtil.GetBool(answer, "on"), DictionaryUtil.GetBool(answer, "off")));
        Assert.Equal(["1", "a", "True"], DictionaryUtil.GetListString(answer, "list"));
        // The 3 is no dictionary and leaves a null in its place, so the positions of the list are
        // kept.
        Assert.Null(DictionaryUtil.GetListDictionary(answer, "maps")[1]);
        Assert.Empty(DictionaryUtil.GetListInt(answer, "text"));
    }

    /// <summary>
    /// A key that is present with null is an error, unlike a missing key, which gives 0.
    /// </summary>
    [Theory]
    [InlineData("none")]
    [InlineData("rate")]
    public void A_value_of_the_wrong_kind_is_an_error_of_the_answer(string key) =>
        Assert.Throws<FormatException>(() => DictionaryUtil.GetInt(answer, key));

    [Fact]
    public void A_list_is_wrapped_in_one_member()
    {
        var json = UnityJsonHelper.ToJson<string>(["c00130", "c00460"]);
        Assert.Equal("""{"Items":["c00130","c00460"]}""", json);
        Assert.Equal(["c00130", "c00460"], UnityJsonHelper.FromJson<string>(json));
    }
}

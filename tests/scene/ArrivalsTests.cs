namespace Tomoshibi.Tests;

public sealed class ArrivalsTests
{
    /// <summary>Whoever remembers a part of a name, or a wrong wish, is told what there is instead of an empty window.</summary>
    [Theory]
    [InlineData("SQ_Gacha", "", null)]
    [InlineData("gach", "", "SQ_Gacha draw= helped=False")]
    [InlineData("SQ_GachaRendition", "", "SQ_Gacha leads there")]
    [InlineData("SQ_Coop", "", "There is no scene SQ_Coop")]
    [InlineData("TestEmoteScene", "", "There is no scene TestEmoteScene")]
    [InlineData("SQ_Gacha", "colour", "it takes draw= helped=False")]
    public void A_scene_that_cannot_be_entered_so_is_refused_with_what_can(string scene, string wish, string? told)
    {
        var refusal = Arrivals.Refuse(scene, wish.Length > 0 ? new() { [wish] = "1" } : new Dictionary<string, string>());
        if (told is null)
            Assert.Null(refusal);
        else
            Assert.Contains(told, refusal, StringComparison.Ordinal);
    }
}

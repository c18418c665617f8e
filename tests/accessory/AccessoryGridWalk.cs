namespace Tomoshibi.Tests;

public sealed class AccessoryGridWalk
{
    /// <summary>Five hundred pieces; the last place tells that the filter hides some.</summary>
    [Fact]
    public void A_full_box_is_scrolled_to_its_end_and_back()
    {
        using var play = Play.Start("Gallery/Things", null, "--installed");
        play.UntilShows("旅人の上着");
        play.Drag("Bar/Handle", 0, -600).Step(40).Shows("ほかの装具は");
        play.Picture("end of the grid");
        play.Drag("Bar/Handle", 0, 600).Step(40).Shows("旅人の上着");
        Assert.DoesNotContain(play.Texts(), static text => text.Contains("ほかの装具は", StringComparison.Ordinal));
    }
}

/*
 * Pins down three small calculations of SVO at their borders: comparing version parts, choosing a
 * layout and limiting gifts.
 */
namespace Tomoshibi.Tests;

public sealed class SVOTests
{
    /// <summary>
    /// As text "10" would come before "9". A part that is no number is neither more nor less.
    /// </summary>
    [Theory]
    [InlineData("10", "9", true, false)]
    [InlineData("9", "10", false, true)]
    [InlineData("a", "9", false, false)]
    [InlineData("9", "", false, false)]
    public void Version_parts_are_compared_as_numbers(string current, string required, bool more, bool less) =>
        Assert.Equal((more, less), (SVO.IsMoreThanVersion(current, required), SVO.IsLessThanVersion(current, required)));

    /// <summary>
    /// An upright screen counts by its long side: 2340 to 1080 is about 2.17, so it gets the layout
    /// of 2160 to 1080.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, SVO.ScreenAspect.Ratio16To9)]
    [InlineData((int)(1080 * Window.WidestRatio), 1080, SVO.ScreenAspect.Ratio16To9)]
    [InlineData(2160, 1080, SVO.ScreenAspect.Ratio2To1)]
    [InlineData(1080, 2340, SVO.ScreenAspect.Ratio2To1)]
    [InlineData(1024, 768, SVO.ScreenAspect.Ratio4To3)]
    public void The_screens_shape_picks_the_layout(int width, int height, SVO.ScreenAspect aspect) => Assert.Equal(aspect, SVO.AspectOf(width, height));

    /// <summary>
    /// 0 is raised to 1, 250 is cut to 100, and 30 passes unchanged.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(30, 30)]
    [InlineData(250, 100)]
    public void The_gift_limit_stays_in_its_bounds(int limit, int most)
    {
        SVO.m_CharaTrustLevelGiftMaxCnt = limit;
        Assert.Equal(most, SVO.MaxGiftCnt);
    }
}

/*
 * Compares what the header computes from plain numbers with expected gauge parts and texts,
 * without opening a scene.
 */
namespace Tomoshibi.Tests;

public sealed class HeaderTests
{
    /// <summary>
    /// With 120 of 100 the first gauge is full and the second gets the remaining 20/100 = 0.2; a
    /// maximum of 0 gives two empty gauges.
    /// </summary>
    [Theory]
    [InlineData(60, 120, 0.5f, 0f)]
    [InlineData(120, 100, 1f, 0.2f)]
    [InlineData(5, 0, 0f, 0f)]
    public void Stamina_fills_the_second_gauge_above_its_maximum(int now, int max, float main, float over)
    {
        var gauge = StaminaGauge.Of(now, max);
        Assert.Equal(main, gauge.Main);
        Assert.Equal(over, gauge.Overflow, 1e-6f);
    }

    [Theory]
    [InlineData(120, 100, "<color=#dd3992>120</color>/100")]
    [InlineData(100, 100, "100/100")]
    public void Stamina_above_the_maximum_has_its_own_colour(int now, int max, string text) => Assert.Equal(text, HeaderCtrl.StaminaText(now, max));

    [Fact]
    public void The_time_to_the_next_point_leaves_out_the_hours() => Assert.Equal("02:03", HeaderCtrl.RecoverTimeText(new TimeSpan(1, 2, 3)));
}

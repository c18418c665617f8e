/*
 * Tests the tweens of the gallery's motion template, a shared gauge and a spring. A fresh copy of
 * the template is made for each test, after Stage has reset the frame. Most tests ask for a
 * movement, let frames pass with Step and count the callbacks; where root is switched off, the end
 * has to be reported within the call itself.
 */
namespace Tomoshibi.Tests;

public sealed class FadeTests : Stage
{
    readonly Node root;

    public FadeTests() => root = Copy("gallery/motion");

    [Fact]
    public void A_fade_asked_for_at_the_end_of_a_fade_runs_and_reports()
    {
        var fader = root.Find("Fader")!.Get<CanvasGroupTweenAlpha>()!;
        var ends = new List<string>();
        fader.OpenRq(() => fader.CloseRq(() =>
        {
            ends.Add("closed");
            fader.OpenRq(() => ends.Add("open"));
        }));
        Step(50);
        Assert.Equal(["closed", "open"], ends);
        Assert.True(fader.IsOpen() && fader.Node.Active && fader.GetAlpha() == 1f);

        root.Active = false;
        fader.CloseRq(() => ends.Add("closed unseen"));
        Assert.Equal("closed unseen", ends[^1]);
        Assert.True(fader.IsClose() && !fader.Node.Active);
    }

    [Fact]
    public void A_curtain_comes_down_again_when_its_rise_ends()
    {
        var curtain = root.Find("Curtain")!.Get<ImageFadeCtrl>()!;
        var image = curtain.Get<Image>()!;
        Assert.False(curtain.Node.Active);
        var rises = 0;
        curtain.SetMaxAlpha(0.5f);
        curtain.FadeIn();
        Step(12);
        Assert.True(curtain.IsFadeIn() && !curtain.IsFade() && image.Color.A == 0.5f);

        curtain.FadeOut(() =>
        {
            // Only the first rise brings the curtain down again; the FadeOut below makes rises 2
            // and must leave it up.
            if (++rises == 1)
                curtain.FadeIn();
        });
        Step(30);
        Assert.True(curtain.IsFadeIn() && curtain.Node.Active && image.Color.A == 0.5f);

        root.Active = false;
        curtain.FadeOut();
        Assert.True(rises == 2 && curtain.IsFadeOut());
    }

    [Fact]
    public void A_group_of_tweens_reports_its_end_once()
    {
        var lamp = root.Find("Steps")!;
        var (ends, steps) = (0, new List<int>());
        TweenInterface.PlayGroup(lamp, 0, () => ends++);
        TweenInterface.PlayGroup(lamp, 7, () => ends += 100);
        Step(10);
        lamp.Get<TweenMove>()!.Play(() => ends++, steps.Add);
        Step(80);
        // Reports could come from group 0 (1), the move played alone (1) and group 7 (100); a sum
        // of 1 lets just one of the first two through.
        Assert.Equal(1, ends);
        Assert.Equal([0, 1, 2], steps);
        Assert.Equal((new Vector3(-560, -40, 0), Vector3.One, 1f), (lamp.LocalPosition, lamp.LocalScale, lamp.Get<Image>()!.Color.A));
    }

    /// <summary>Levels are counted even when a slow frame runs over several of them.</summary>
    [Theory]
    [InlineData(0.75f, 2.5f, true, 30, 2, 0.5f)]
    [InlineData(0.75f, 4.9f, true, 1, 4, 0.9f)]
    [InlineData(0.2f, 1f, true, 10, 1, 0f)]
    [InlineData(0.2f, 1f, false, 10, 0, 1f)]
    [InlineData(0.2f, 2f, false, 10, 2, 0f)]
    public void A_gauge_counts_every_level(float from, float to, bool resetsOnMax, int frames, int levels, float shown)
    {
        // From 0.75 to 2.5 the gauge passes 1 and 2: two levels, 0.5 shown. resetsOnMax settles an
        // end at exactly 1: with it the level counts and the gauge shows empty, without it nothing
        // counts and it stays full. An end at 2 counts both levels even without it.
        var gauge = root.Find("Level")!.Get<BaseGaugeCtrl>()!;
        var (ups, ends) = (0, 0);
        gauge.Init(from, null, resetsOnMax);
        gauge.Run(from, to, frames / 30f, () => ends++, () => ups++, 0f, TweenEaseType.linear);
        Step(frames + 3);
        Assert.Equal((levels, levels, 1), (ups, gauge.m_ThresholdCount, ends));
        Assert.Equal(shown, root.Find("Level/Fill")!.Get<Image>()!.FillAmount, 4);
    }

    /// <summary>So it goes for somebody who reaches the highest level there is.</summary>
    [Fact]
    public void A_gauge_that_is_stopped_at_a_new_level_tells_of_it_once()
    {
        var gauge = root.Find("Level")!.Get<BaseGaugeCtrl>()!;
        var (ups, ends) = (0, 0);
        gauge.Init(0.5f, null, true);
        // The end adds a level only if IsLastLevelUp says so. The level at 1 was already counted
        // by the callback that stops the gauge, so a second telling would make ups 2.
        gauge.Run(0.5f, 1.5f, 0.2f, () => (ups, ends) = (ups + (gauge.IsLastLevelUp() ? 1 : 0), ends + 1), () =>
        {
            ups++;
            gauge.Stop();
        }, 0f, TweenEaseType.linear);
        Step(20);
        Assert.Equal((1, 1), (ups, ends));
    }

    [Fact]
    public void A_gauge_keeps_what_it_was_told_while_hidden()
    {
        var hidden = new Node("Hidden") { Active = false };
        var gauge = Copy("common/gauge_rate", hidden).GetInChildren<RectMaskGaugeCtrl>(withInactive: true)!;
        gauge.SetGaugeRate(0.3f);
        hidden.Active = true;
        Step();
        Assert.Equal(0.3f, gauge.FillRate);
    }

    [Fact]
    public void A_shaken_picture_swings_back()
    {
        Step();
        var spring = new SpringPhysics();
        var first = spring.RecalculateStretchedPos(Vector2.UnitX);
        // 1 - 2/30 is about 0.9333, reckoned with the frame time of 1/30 second from the Step
        // above.
        Assert.Equal(1f - 2f / 30f, first.X, 4);
        var place = first;
        var lowest = 0f;
        for (var i = 0; i < 600; i++)
        {
            place = spring.RecalculateStretchedPos(place);
            lowest = Math.Min(lowest, place.X);
        }
        // The picture must swing at least 0.3 to the other side, no farther than it was first
        // pulled, and be back near its place after 600 turns.
        Assert.InRange(lowest, -1f, -0.3f);
        Assert.InRange(place.X, -0.01f, 0.01f);
    }
}

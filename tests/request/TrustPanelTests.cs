/*
 * Checks the trust panel's numbers, gauge and cheer while trust grows. Init shows the state before
 * the growth, PlayExpAnimation runs the gauge to the state after it, and StopExpAnimation ends the
 * run early. The tests drive the frames themselves and read the texts, the fill and the animator
 * from the panel's nodes.
 */
namespace Tomoshibi.Tests;

/// <summary>Somebody's trust, and how it grows.</summary>
public sealed class TrustPanelTests : Stage
{
    readonly RequestCharaInfoCtrl panel;
    /// <summary>
    /// Between 55 and 75 the 60 points fill a quarter of the gauge: 5 / 20 = 0.25.
    /// </summary>
    readonly CharaVO person = new() { chara_id = "c02350", trust_level = 3, max_trust_level = 10, trust_exp = 60, trust_exp_table = [55, 75] };

    public TrustPanelTests()
    {
        MasterTables.AsWritten();
        AddServices().Add<SQManager>();
        SVO.chara_list = new() { chara = [person] };
        panel = Copy<RequestCharaInfoCtrl>("character/gift/trust");
    }

    string Shown(string part) => panel.Node.Find(part)!.Get<Text>()!.Value;
    float Fill => panel.Node.Find("Gauge/Fill")!.Get<Image>()!.FillAmount;
    /// <summary>
    /// The mark rests in CloseLoop, so any other state means that a rise is being shown.
    /// </summary>
    bool IsCheered => panel.Node.Find("Rise")!.Get<Animator>()! is var mark && !mark.RestsIn("CloseLoop");

    /// <summary>
    /// Growth starts from level 1 with 0 points. The table holds the points at which levels begin.
    /// </summary>
    CharaGrowthPatternResponseVO Grown(int level, long exp, params long[] table)
    {
        var growth = new CharaGrowthPatternResponseVO();
        growth.SetParam(person.chara_id, 1, level, 0, exp, [.. table]);
        return growth;
    }

    /// <summary>Each level is cheered, also one that the gauge reaches with its very last step.</summary>
    [Theory]
    [InlineData(2, 40, "15", 18f / 33f, true)]
    [InlineData(2, 22, "33", 0f, true)]
    [InlineData(1, 11, "11", 0.5f, false)]
    public void Trust_runs_to_where_it_has_grown(int level, long exp, string missing, float fill, bool isCheered)
    {
        // With 40 points at level 2 the gauge spans 22 to 55: 15 are missing and 18 of 33 are
        // filled. With exactly 22 the level has just begun, so the gauge is empty and 33 are
        // missing.
        panel.Init(person, Grown(level, exp, level == 1 ? [0, 22] : [0, 22, 55]));
        Assert.Equal(("1<size=20>/10</size>", true), (Shown("Level"), Shown("Exp").Contains("22", StringComparison.Ordinal)));
        panel.PlayExpAnimation();
        var wasCheered = false;
        // Slow frames: the last step is a large one.
        for (var i = 0; i < 14; i++)
        {
            Frame.Run(0.2f, draw: false);
            // Gathered over the frames, because the cheer may be over before the last one.
            wasCheered |= IsCheered;
        }
        Assert.Equal((true, isCheered, $"{level}<size=20>/10</size>"), (panel.m_IsGaugeAnimComplete, wasCheered, Shown("Level")));
        Assert.Contains(missing, Shown("Exp"));
        Assert.Equal(fill, Fill, 0.001f);
    }

    /// <summary>A hurried finger, twice; then a gift that changed nothing; then nothing more to reach.</summary>
    [Fact]
    public void A_tap_ends_it_and_what_stands_still_stays()
    {
        panel.Init(person, Grown(2, 40, 0, 22, 55));
        panel.PlayExpAnimation();
        Step(10);
        panel.StopExpAnimation();
        // A second stop must change nothing.
        panel.StopExpAnimation();
        Assert.Equal((true, "2<size=20>/10</size>"), (panel.m_IsGaugeAnimComplete, Shown("Level")));
        Step(90);
        Assert.Equal(18f / 33f, Fill, 0.001f);

        var still = new CharaGrowthPatternResponseVO();
        // Before and after are equal, so the animation is complete as soon as it is played.
        still.SetParam(person.chara_id, 3, 3, 60, 60, [55, 75]);
        panel.Init(person, still);
        panel.PlayExpAnimation();
        Assert.True(panel.m_IsGaugeAnimComplete);
        panel.StopExpAnimation();
        Assert.Equal(0.25f, Fill, 0.001f);

        // A table with a single entry has no next level: the text is empty and the gauge full.
        // Init also takes back the completed state.
        person.trust_exp_table = [700];
        panel.Init(person, null);
        Assert.Equal(("", 1f, false), (Shown("Exp"), Fill, panel.m_IsGaugeAnimComplete));
    }
}

namespace Tomoshibi.Tests;

/// <summary>What somebody has learned from a fight.</summary>
public sealed class GrowthPanelTests : Stage
{
    public GrowthPanelTests()
    {
        MasterTables.AsWritten();
        AddServices().Add<MiniCharaManagerCtrl>();
        SVO.chara_list = new() { chara = [new() { chara_id = "c02350", level = 1, max_level = 50 }] };
    }

    /// <summary>Each new level is cheered, also one that the gauge reaches with its very last step. After the highest nothing is missing.</summary>
    [Theory]
    [InlineData(100, 2, 50, true, "0/150", 0f)]
    [InlineData(175, 2, 50, true, "75/150", 0.5f)]
    [InlineData(99, 1, 50, false, "99/100", 0.99f)]
    [InlineData(100, 2, 2, true, "", 1f)]
    public void A_new_level_is_cheered(long exp, int level, int highest, bool isCheered, string count, float fill)
    {
        SVO.chara_list.chara[0].max_level = highest;
        var growth = new CharaGrowthPatternResponseVO
        {
            chara_id = "c02350", level_before = 1, level_after = level, exp_before = 40,
            exp_after = exp, exp_table = level == 1 ? [0, 100] : [0, 100, 250]
        };
        var panel = Copy<QuestResultCharacterInfoCtrl>("result/person");
        panel.Init(growth, null, 0);
        panel.ExpRun();
        var wasCheered = false;
        // Slow frames: the last step is a large one.
        for (var i = 0; i < 14; i++)
        {
            Frame.Run(0.2f, draw: false);
            wasCheered |= !panel.Node.Find("Info/LevelUp")!.Get<Animator>()!.RestsIn("CloseLoop");
        }
        Assert.Equal((isCheered, $"{level}<size=23>/{highest}</size>"), (wasCheered, panel.Node.Find("Info/Growth/Level")!.Get<Text>()!.Value));
        Assert.Equal(count, RegexUtil.GetCorrectionRichText(panel.Node.Find("Info/Growth/Exp")!.Get<Text>()!.Value));
        Assert.Equal(fill, panel.Node.Find("Info/Growth/Gauge/Fill")!.Get<Image>()!.FillAmount, 0.001f);
    }
}

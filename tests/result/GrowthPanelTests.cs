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

    /// <summary>Each new level is cheered, also one that the gauge reaches with its very last step.</summary>
    [Theory]
    [InlineData(100, 2, true)]
    [InlineData(175, 2, true)]
    [InlineData(99, 1, false)]
    public void A_new_level_is_cheered(long exp, int level, bool isCheered)
    {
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
        Assert.Equal((isCheered, $"{level}<size=23>/50</size>"), (wasCheered, panel.Node.Find("Info/Growth/Level")!.Get<Text>()!.Value));
    }
}

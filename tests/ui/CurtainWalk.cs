namespace Tomoshibi.Tests;

public sealed class CurtainWalk
{
    /// <summary>Both lie over the lamp's plate: whoever touches there reaches them.</summary>
    [Fact]
    public void Neither_curtain_nor_mask_lets_a_touch_through()
    {
        using var play = Play.Start("Gallery/Curtains");
        play.Until("灯 0").Tap("Curtain2D").Step().Shows("灯 0");
        play.Step(20).Tap("灯 0").Until("灯 1", 1f).Tap("TouchMask").Step(5).Shows("灯 1");
        play.Step(30).Tap("灯 1").Until("灯 2", 1f);
    }
}

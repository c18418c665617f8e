/*
 * Drags the speed lever and checks the text shown after closing: a way of 60 still lands on
 * NORMAL, 170 on HIGH and -110 on SLOW.
 */
namespace Tomoshibi.Tests;

public sealed class StorySettingsWalk
{
    /// <summary>The lever stops at the nearest of its three speeds.</summary>
    [Theory]
    [InlineData(170f, "HIGH 2")]
    [InlineData(60f, "NORMAL 1")]
    [InlineData(-110f, "SLOW 0")]
    public void The_speed_of_the_lines_is_kept(float way, string expected)
    {
        using var play = Play.Start("Gallery/StorySettings", null, "--installed");
        play.UntilShows("はやい");
        play.Drag("Speed/Lever/Slider/Knob/Face", way, 0f).Step(5).Tap("Close").Shows(expected);
    }
}

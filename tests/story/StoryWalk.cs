namespace Tomoshibi.Tests;

/// <summary>Stories as a player reads them.</summary>
public sealed class StoryWalk
{
    [Fact]
    public void Look()
    {
        using var play = Play.From("SQ_Adventure", "story=m0001010");
        play.Until("Touch").Step(60).Picture("story-1", always: true);
        for (var i = 2; i < 14; i++)
            play.Tap("Touch").Step(8).Tap("Touch").Step(30).Picture($"story-{i}", always: true);
        play.Tap("Log").Step(20).Picture("story-log", always: true);
        play.Tap("LogBack").Step(10).Tap("Settings").Step(20).Picture("story-settings", always: true);
    }
}

namespace Tomoshibi.Tests;

public sealed class MeetingWalk
{
    /// <summary>The second is another form of the first, so the player learns about that before going on.</summary>
    [Fact]
    public void People_greet_the_player_one_after_the_other()
    {
        using var play = Play.Start("Gallery/MeetingHelp", null, "--installed");
        play.Until("Page/Next").Step(10);
        play.Tap("Page/Next").Step(10);
        play.Shows("トキワだよ").Tap("Page/Next");

        play.UntilShows("ソラだよ").Until("Pages/Help/Close").Step(15);
        play.Tap("Pages/Help/Close").Step(15);
        play.Back().UntilGone("Page/Next");
    }
}

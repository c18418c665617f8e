using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The home page as a player meets it.</summary>
public sealed class HomeWalk : IDisposable
{
    const long First = 10001;
    const string Warning = "引きつぎ";

    static readonly DateTimeOffset noon = new(2026, 5, 13, 12, 0, 0, TimeSpan.FromHours(9));

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>The first visit of a month warns once; then somebody speaks.</summary>
    static Play Settle(Play play) => play.UntilShows(Warning).Tap("Paper/Close").UntilGone("Paper/Close").Step(12);

    Play Visit(OwnServer server, DateTimeOffset now)
    {
        server.SetTime(now);
        var play = server.Play(device, "SQ_MyPage");
        play.SetDeviceTime(now);
        return Settle(play.UntilScene("SQ_MyPage"));
    }

    [Theory]
    [InlineData("c00570", 12, "大盛り")]
    [InlineData("c02350", 22, "")]
    [InlineData("c01630", 12, "")]
    [InlineData("c00210", 22, "")]
    [InlineData("c01001", 22, "")]
    [InlineData("c00440", 12, "")]
    public void The_favourite_greets_by_the_hour(string person, int hour, string words)
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<Roster>(First, roster => roster.Favorites[0] = roster.People.Find(one => one.Id == person)!.Group);
        using var play = Visit(server, noon.AddHours(hour - 12));
        play.Shows(words).Picture($"home-{person}-{hour}");
    }

    /// <summary>On the second day somebody is tired.</summary>
    [Fact]
    public void Who_is_tired_has_a_word_and_the_favourite_returns()
    {
        using var server = new OwnServer();
        Visit(server, noon).Dispose();
        server.SetTime(noon.AddDays(1));
        using var play = server.Play(device, "SQ_MyPage");
        play.SetDeviceTime(noon.AddDays(1)).UntilScene("SQ_MyPage").Until("Greeting/Screen").Step(20);
        play.Picture("home-tired-1");
        play.Tap("Greeting/Screen").Step(10).Picture("home-tired-2");
        play.Tap("Greeting/Screen").Step(60).Picture("home-tired-3");
    }

    /// <summary>Each step is the server's before the page closes; the next visit goes on from there.</summary>
    [Fact]
    public void A_new_player_is_led_from_button_to_button()
    {
        using var server = new OwnServer(AccountStart.New);
        using var play = server.Play(device, "SQ_MyPage");
        play.UntilScene("SQ_MyPage").UntilShows(Warning).Tap("Paper/Close");
        Listen(play).Picture("home-guide-quest");
        play.Tap("Quest").UntilScene("SQ_QuestPage").Step(20).Back().UntilScene("SQ_MyPage");

        Listen(play).Picture("home-guide-menu");
        play.Tap("Common/Menu").Step(40).Picture("home-guide-character");
        play.Tap("Character").UntilScene("SQ_CharacterList").Step(20).Back().UntilScene("SQ_MyPage");
        Listen(play).Picture("home-guide-daily");
        play.Tap("Mission").UntilScene("SQ_DailyMission").Step(20).Back().UntilScene("SQ_MyPage");
        Listen(play).Picture("home-guide-accessory");

        static Play Listen(Play play)
        {
            for (play.Until("TutorialManager(Clone)").Step(30); play.IsShown("TouchScreen"); play.Step(25))
                play.Tap("TouchScreen");
            return play;
        }
    }
}

using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>A new player's first draw.</summary>
public sealed class GachaLessonWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.New);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    Play Start() => server.Play(device).ToTitle().UntilTitleListens().Tap("Buttons/Screen");

    int DrawnPeople => server.Game.Exclusively(() => new Player(server.Game.Store, OwnServer.First).Get<GachaBook>().Past.Count);

    /// <summary>Whatever the network loses and whenever the battery is empty: there is one first draw, and the evening goes on.</summary>
    [Theory]
    [InlineData("/api/gacha/spin", false)]
    [InlineData("/api/gacha/spin", true)]
    [InlineData("/api/member/tutorialprogress", false)]
    public void The_first_draw_survives_a_lost_answer(string lost, bool startsAgain)
    {
        using (Start().UntilScene("SQ_NewPlayer")) { }
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials[8001] = 25);
        using (var play = Start().UntilScene("SQ_Gacha"))
        {
            // The tips stay until the page is there.
            Assert.False(play.Step().IsShown("ChangeCover"));
            server.Game.Trouble.DropNext(lost);
            play.RingFirstBell().Until("Paper/Close").Step(12);
            if (!startsAgain)
                play.Tap("Paper/Close").PassDraw().EndFirstDraw().UntilScene("SQ_DataLoad");
        }
        if (startsAgain)
        {
            using var play = Start().UntilScene("SQ_Gacha").EndFirstDraw().UntilScene("SQ_DataLoad");
        }
        Assert.Equal(1, DrawnPeople);
    }
}

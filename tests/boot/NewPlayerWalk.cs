using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The first minutes of a player.</summary>
public sealed class NewPlayerWalk : IDisposable
{
    const long First = 10001;

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    [Fact]
    public void A_new_player_agrees_gets_a_name_and_goes_to_the_first_battle()
    {
        using var server = new OwnServer(AccountStart.New);
        using var play = server.Play(device);
        play.UntilScene("SQ_Logo").Step(5).Tap("ButtonPlane").UntilScene("SQ_GameStart").Until("Start").Step(12).Tap("Screen").UntilScene("SQ_NewPlayer");
        play.UntilShows("約束します");
        play.Picture("newplayer-terms");
        play.Tap("Refuse").Step(20).Shows("約束します").Tap("Agree").UntilShows("あたしはアカリ");
        play.Picture("newplayer-greeting");
        play.Tap("Touch").UntilShows("お名前").Tap("Frame/Body/Name").Type("ほたる").Step(5);
        play.Picture("newplayer-name");
        play.Tap("Register").UntilShows("影がいる");
        play.Picture("newplayer-before-battle");
        play.Tap("Touch").UntilScene("SQ_QuestPage");
    }
}

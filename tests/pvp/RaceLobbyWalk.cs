using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Racers who meet on the quest page.</summary>
public sealed class RaceLobbyWalk : IDisposable
{
    readonly OwnServer server = new(AccountStart.Advanced);
    readonly List<Play> games = [];

    public void Dispose()
    {
        games.ForEach(static game => game.Dispose());
        server.Dispose();
    }

    [Fact]
    public void Whoever_is_alone_races_his_shadows()
    {
        var game = server.Play(null, "SQ_QuestPage", "chapter=e02301");
        games.Add(game);
        game.UntilQuestsListen().Step(30).Picture("race_help");
        game.Back().Step(4).UntilQuestsListen().Step(20).Picture("race_page");
        game.Tap("坂の上まで").UntilQuestsListen().Step(20).Picture("race_people");
        game.Tap("シズク").UntilQuestsListen().Step(20).Picture("race_lobby");
        game.Tap("Leave").UntilShows("ひとりでもはじめますか？").Step(10).Tap("Right").UntilScene("SQ_Battle").Step(60).Picture("race_start");
    }
}

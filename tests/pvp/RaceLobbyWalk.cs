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
    public void The_page_tells_who_leads_and_what_points_and_ranks_bring()
    {
        var game = server.Play(null, "SQ_QuestPage", "chapter=e02401");
        games.Add(game);
        game.UntilQuestsListen().Step(30).Back().Step(4).UntilQuestsListen().Step(20).Picture("race_together");
        game.Tap("q00001/Info").UntilQuestsListen().Step(10).Picture("race_ranks");
    }

    [Fact]
    public void Whoever_is_alone_races_his_shadows()
    {
        var game = server.Play(null, "SQ_QuestPage", "chapter=e02301");
        games.Add(game);
        game.UntilQuestsListen().Step(30).Picture("race_help");
        game.Back().Step(4).UntilQuestsListen().Step(20).Picture("race_page");
        game.Tap("Standing/All").Step(40).Picture("race_ranking");
        game.Back().UntilQuestsListen().Step(10).Tap("ごほうびを見る").UntilQuestsListen().Step(10).Picture("race_rewards");
        game.Back().UntilQuestsListen().Step(10);
        game.Tap("坂の上まで").UntilQuestsListen().Step(20).Picture("race_people");
        game.Tap("シズク").UntilQuestsListen().Step(20).Picture("race_lobby");
        game.Tap("Leave").UntilShows("ひとりでもはじめますか？").Step(10).Tap("Right").UntilScene("SQ_Battle").Step(60).Picture("race_start");
    }
}

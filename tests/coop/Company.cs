namespace Tomoshibi.Tests;

/// <summary>Games of several players in one room, in step with each other.</summary>
sealed class Company : IDisposable
{
    readonly OwnServer server = new();

    /// <summary>
    /// One game for each of these people; the last places are for helpers. What is wished for one alone follows the name.
    /// Without another wish they go where only shades stand. That road is for one alone, and has no result for them.
    /// </summary>
    public Company(string[] people, params string[] wishes) =>
        Games = [.. people.Select(person =>
            server.Play(null, "SQ_Battle", [.. $"party={person}".Split(' '), "room=fight", $"members={people.Length}", "quest=a00002-q00001", .. wishes]))];

    public List<Play> Games { get; }
    public Play Master => Games.Find(static game => game.Read<bool>("SVO.battle_coop_party.player.master_client"))!;
    /// <summary>In the order of their places.</summary>
    public Play[] ByPlace => [.. Games.OrderBy(static game => game.Read<int>("SVO.battle_coop_party.player.index"))];

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
            Parallel.ForEach(Games, static game => game.Step());
    }

    public void Until(Func<Play, bool> reached, string what, int seconds = 100)
    {
        for (var frames = seconds * 30; Games.Count(game => reached(game)) < Games.Count; Step())
            Assert.True(--frames > 0, $"{string.Join(", ", Games.Select(static game => $"{game.Scene} {ModeOf(game)}"))}: not {what}");
    }

    public void UntilMode(string mode) => Until(game => ModeOf(game) == mode, mode);

    /// <summary>Not all see the end in the same moment.</summary>
    public void UntilWon() => Until(static game => game.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult") == "clear", "won");

    /// <summary>He leaves without a word to the others.</summary>
    public void Lose(Play game)
    {
        Games.Remove(game);
        game.Dispose();
    }

    public void Dispose()
    {
        Games.ForEach(static game => game.Dispose());
        server.Dispose();
    }

    static string ModeOf(Play game) => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") ?? "";
}

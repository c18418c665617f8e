/*
 * Runs two games at once against one server and lets their players meet. Join starts a game and
 * gives its player a name, Open goes to the follow page, and Visit taps a name there and waits for
 * the profile. The single test follows both ways, lets each win a quest with the other as helper,
 * and ends with a block.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Two games that meet on one server.</summary>
public sealed class TwoPlayersWalk : IDisposable
{
    /// <summary>
    /// The accounts are numbered in the order in which the games join, so First has to join before
    /// Second.
    /// </summary>
    const long Second = OwnServer.First + 1;
    /// <summary>
    /// One name has eight characters, the other looks like markup and must appear as plain text.
    /// </summary>
    const string Longest = "星降る夜の案内人", Tagged = "<size=60>あ";

    readonly OwnServer server = new();

    public void Dispose() => server.Dispose();

    Play Join(long player, string name)
    {
        var play = server.Play(null, "SQ_Party").UntilScene("SQ_Party");
        server.Change<Profile>(player, profile => profile.Name = name);
        return play;
    }

    static Play Open(Play play) => play.Go("SQ_Follow").UntilScene("SQ_Follow").Until("Count/Number").Step(60);

    /// <summary>From the list to the profile, and what is done there.</summary>
    static Play Visit(Play play, string name) => play.Tap(name).Until("Info/Record").Step(60);

    [Fact]
    public void They_find_follow_and_visit_each_other_and_fight_side_by_side_until_one_wants_his_peace()
    {
        using var first = Join(OwnServer.First, Longest);
        using var second = Join(Second, Tagged);

        // A part of the name is enough for the search, even one that begins like a tag.
        Open(first).Tap("Search").UntilShows("IDでさがします").Step(20).Tap("名前").UntilShows("名前を入れてください").Step(20)
            .Tap("Window/Field").Type("<size").Tap("Window/Go").UntilShows(Tagged, 30f).Step(60).Picture("two-found");
        Visit(first, Tagged).Tap("Follows/Follow").Until("Follows/Unfollow").Step(20).Picture("two-visited");
        first.Back().UntilGone("Info/Record").Until(() => first.Texts("Count/Number")[0].StartsWith("1/", StringComparison.Ordinal), "one more follow");

        Open(second).Tap("フォロワー").UntilShows(Longest, 30f).Step(60).Picture("two-followers");
        Visit(second, Longest).Tap("Follows/Follow").Until("Follows/Unfollow").Step(20).Back().UntilGone("Info/Record").UntilShows(Longest, 30f);

        foreach (var (play, friend) in new[] { (first, Tagged), (second, Longest) })
        {
            play.Go("SQ_QuestPage").UntilQuestsListen().Tap("坂の下の影").UntilQuestsListen().Tap("Ask")
                .UntilQuestsListen().Shows(friend).Picture("two-helpers-" + (play == first ? "first" : "second"));
            play.Tap(friend).UntilQuestsListen().Tap("Leave").PassStory().WinByThemselves();
        }

        Open(first);
        Visit(first.UntilShows(Tagged), Tagged).Tap("Follows/Block").Until("Follows/Unblock").Step(20);
        Open(second);
        // Whoever is blocked can still end his follow, but following again is refused.
        Visit(second.UntilShows(Longest), Longest).Tap("Follows/Unfollow").Until("Follows/Follow")
            .Step(20).Tap("Follows/Follow").UntilShows("その人は、いまフォローできません。");
    }
}

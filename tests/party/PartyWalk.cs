/*
 * Plays the party scene against a server of its own and compares what the page shows with what the
 * server holds in PartyBook. Each test calls Begin first, since server and play are null until
 * then and Dispose uses both. Open and Choose take a place by its name, and their extra steps let
 * the page settle before the next tap.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Three people of the first party: アカリ leads, ガンテツ and シズク follow.</summary>
public sealed class PartyWalk : IDisposable
{
    OwnServer server = null!;
    Play play = null!;

    void Begin(AccountStart start = AccountStart.Advanced)
    {
        server = new(start);
        play = server.Play(scene: "SQ_Party").UntilScene("SQ_Party").Until("Places").Step(30);
    }

    public void Dispose()
    {
        play.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// Change serves for reading here: the callback copies the ids out. An empty place gives an
    /// empty string, so a party without its third member ends in a space.
    /// </summary>
    string Members(int party = 0)
    {
        var members = "";
        server.Change<PartyBook>(OwnServer.First, book => members = string.Join(' ', book.Parties[party]));
        return members;
    }

    Play Open(string place) => play.Tap(place + "/Change").Until("Top/Sort").Step(25);
    Play Choose(string place, string name) => Open(place).Tap(name).Until("Places").Step(45);

    string Shown(string place) => play.Texts(place)[0];

    [Fact]
    public void Who_is_tapped_joins_changes_places_or_leaves()
    {
        Begin();
        Assert.Equal("c00570 c01630 c02350", Members());
        Choose("Second", "トキワ").Picture("party-joined");
        Assert.Equal("c00570 c00210 c02350", Members());
        Choose("First", "シズク").Picture("party-exchanged");
        // Whoever is chosen for the first place while standing in the third changes places with
        // the leader.
        Assert.Equal(("c02350 c00210 c00570", "シズク", "アカリ"), (Members(), Shown("First/Status"), Shown("Third/Status")));
        Open("Third").Picture("party-people");
        play.Tap("はずす").Until("Places").Step(45).Picture("party-left");
        Assert.Equal("c02350 c00210 ", Members());
        play.Shows("仲間をえらぶ");

        // The leader has to stay.
        Open("Third").Tap("シズク").UntilShows("先頭には、だれかが立たないと").Tap("Paper/Close").Step(20);
        // The refused choice leaves the list of people open, so it takes Back to reach the places.
        play.Back().Until("Places").Step(30);
        Assert.Equal("c02350 c00210 ", Members());
    }

    [Fact]
    public void A_party_that_the_server_refuses_is_shown_as_it_is_there()
    {
        Begin();
        // Meanwhile トキワ has become a form of アカリ there.
        Become("c00571");
        // The device still has the old id and lets the choice through; it is the server that sees
        // c00570 and c00571 together and refuses.
        Open("Second").Tap("トキワ").UntilShows("ひとつの隊にひとりまで").Picture("party-refused");
        play.Tap("Paper/Close").Step(20).Back().Until("Places").Step(45);
        Assert.Equal(("c00570 c01630 c02350", "ガンテツ"), (Members(), Shown("Second/Status")));
        Become("c00210");
        Choose("Second", "トキワ");
        Assert.Equal(("c00570 c00210 c02350", "トキワ"), (Members(), Shown("Second/Status")));

        // Looked up by Group, which stays the same, so that the second call finds the person again
        // after Id has changed.
        void Become(string id) => server.Change<Roster>(OwnServer.First, roster => roster.People.Find(static person => person.Group == "c00210")!.Id = id);
    }

    /// <summary>What is shown when the player leaves is what he goes out with.</summary>
    [Fact]
    public void The_drawn_in_party_becomes_the_first_choice()
    {
        Begin();
        play.Drag("Third/Change", -300f, 0f).Step(10).Picture("party-sliding");
        // On by a drag, back by a drag, on again by the button: the second party is the one in
        // view afterwards.
        play.UntilShows("二番隊").Step(30).Drag("First/Change", 300f, 0f).UntilShows("一番隊").Step(30).Tap("Next").UntilShows("二番隊").Step(30);
        Assert.Equal("ミオ", Shown("First/Status"));
        play.Tap("First/Skills").UntilScene("SQ_CharacterInfo").Step(60).Back()
            .UntilScene("SQ_Party").UntilShows("二番隊").Step(30);
        // The pager counts from 0 and PartyBook.Default from 1, so the second party is 1 here and
        // 2 on the server.
        Assert.Equal(1, play.Read<int>("Pager.currentIndex", "Pages/Dots"));
        play.Back().UntilScene("SQ_MyPage");
        server.Change<PartyBook>(OwnServer.First, static book => Assert.Equal(2, book.Default));
    }

    [Fact]
    public void A_party_without_a_leader_is_left_as_it_was()
    {
        Begin(AccountStart.Ready);
        // In this account the second party has no leader. Leaving with it in view brings a notice,
        // and after that the scene still changes, with the first party kept as the default.
        play.Tap("Next").UntilShows("二番隊").Step(30).Back().UntilShows("先頭に立つ仲間を").Tap("Paper/Close").UntilScene("SQ_MyPage");
        server.Change<PartyBook>(OwnServer.First, static book => Assert.Equal(1, book.Default));
    }
}

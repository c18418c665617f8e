using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Something is given to somebody.</summary>
public sealed class GiftWalk : IDisposable
{
    const string Favorite = "itm20005";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>When everything has been said.</summary>
    static Play GoOn(Play play) => UntilWaiting(play).Until(() => !play.Read<bool>("GiftingMessageCtrl.isPlay"), "the words are there").Tap("GiftWords/Tap");

    /// <summary>Each step is seen and answered; a reached level gives its present, and the server keeps all of it.</summary>
    [Fact]
    public void Favorite_things_are_answered_with_words_trust_and_presents()
    {
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts[Favorite] = 9);
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        UntilWaiting(UntilWaiting(play).Tap("Gift").UntilShows("×9")).Picture("gift-page");
        play.Tap("4/Thing").UntilShows("もっている数").Tap("PlusOne").Tap("PlusOne").Picture("gift-ask");
        play.Tap("Frame/Gift/Yes").UntilShows("まとめて").Tap("Right").UntilShows("あら、ありがとう").Picture("gift-taken");
        GoOn(play).UntilShows("きずなが深まりました").UntilShows("旅のおみやげに、").Picture("gift-level");
        UntilWaiting(play).Tap("Production/Next").UntilShows("満ちたわね").Picture("gift-return");
        GoOn(play).UntilShows("お返し");
        UntilWaiting(play).Picture("gift-opened");
        UntilWaiting(GoOn(play).UntilShows("×6"));
        server.Change<Roster>(OwnServer.First, static roster => Assert.Equal(600, roster.People.Find(static person => person.Id == "c02350")!.TrustExp));
        server.Change<ItemBox>(OwnServer.First, static box => Assert.Equal(6, box.Counts[Favorite]));
        UntilWaiting(play.Back().Until("Status")).Back().UntilScene("SQ_CharacterList");
    }
}

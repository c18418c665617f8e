/*
 * Plays everything that raises a person's trust by hand: gifts with their words and presents, the
 * care for somebody tired, and the stories that open on the way. Each test lets a first play set
 * up the account, changes the server's records while no play is running, and starts again on the
 * same device at the person's page. The taps follow what can be seen, and the server's records are
 * compared at the end where numbers matter. The page and the care are scenes of their own, so
 * several tests also check where the player comes out.
 */
using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Something is given to somebody.</summary>
public sealed class GiftWalk : IDisposable
{
    const string Favorite = "itm20005";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>
    /// The words shown may still be running while the page listens, which is why GoOn waits for
    /// more than this.
    /// </summary>
    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>When everything has been said.</summary>
    static Play GoOn(Play play) => UntilWaiting(play).Until(() => !play.Read<bool>("GiftingMessageCtrl.isPlay"), "the words are there").Tap("GiftWords/Tap");

    /// <summary>Each step is seen and answered; a reached level gives its present, those after it say nothing, and the server keeps all of it.</summary>
    [Fact]
    public void Favorite_things_are_answered_with_words_trust_and_presents()
    {
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        // The records exist only after the first play, and that play is closed before they are
        // changed. Nine pieces leave room for a gift of several.
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts[Favorite] = 9);
        server.Change<Roster>(OwnServer.First, static roster => roster.People.ForEach(static person => person.TrustExp = 450));
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        UntilWaiting(UntilWaiting(play).Tap("Gift").UntilShows("×9")).Picture("gift-page");
        // Two taps on the plus turn one piece into three. A gift of several is followed by one
        // more question, which "Right" accepts.
        play.Tap("4/Thing").UntilShows("持っている数").Tap("PlusOne").Tap("PlusOne").Picture("gift-ask");
        play.Tap("Answers/Yes").UntilShows("まとめて").Tap("Right").UntilShows("あら、ありがとう").Picture("gift-taken");
        // The order is fixed: thanks first, then the risen level with its own words, then the
        // present in return. Each of them waits for a tap.
        GoOn(play).UntilShows("きずなが深まりました").UntilShows("旅のおみやげに、").Picture("gift-level");
        UntilWaiting(play).Tap("Production/Next").UntilShows("満ちたわね").Picture("gift-return");
        GoOn(play).UntilShows("お返し");
        UntilWaiting(play).Picture("gift-opened");
        // A tap on the present itself goes on as anywhere.
        UntilWaiting(play.Until(() => !play.Read<bool>("GiftingMessageCtrl.isPlay"), "the words are there").TapIn("Chest1/Item", 40f, 40f).UntilShows("×6"));
        // Three pieces add 600 to the 450 from before, 200 each, and leave six of nine. The server
        // has to agree with the ×6 on the page.
        server.Change<Roster>(OwnServer.First, static roster => Assert.Equal(1050, roster.People.Find(static person => person.Id == "c02350")!.TrustExp));
        server.Change<ItemBox>(OwnServer.First, static box => Assert.Equal(6, box.Counts[Favorite]));
        UntilWaiting(play.Back().Until("Status")).Back().UntilScene("SQ_CharacterList");
    }

    /// <summary>Who is tired is dusted and wiped, feels better, and trusts the player more.</summary>
    [Fact]
    public void Somebody_tired_is_cared_for()
    {
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        // Tiredness is stored as a day and not as a mark, so GameDay.Of has to name the day on
        // which the play takes place.
        server.Change<Roster>(OwnServer.First,
            static roster => roster.People.ForEach(static person => person.TiredOn = GameDay.Of(new(2026, 5, 13, 3, 0, 0, TimeSpan.Zero))));
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        UntilWaiting(play).Tap("Burnish").UntilScene("SQ_CharacterBurnish").UntilShows("きしきし");
        play.Picture("care-before");
        play.UntilShows("はらってあげましょう").Step(20);
        play.Picture("care-dusting");
        // Two touches at different places sweep the brush over the picture, and the steps between
        // them let the first one be taken in.
        play.TapIn("BurnishInputImage", 200f, 400f).Step(2).TapIn("BurnishInputImage", 420f, 360f).Step(4);
        play.Picture("care-dusted");
        // Whoever still taps quickly when the time is over doesn't hold the brush back.
        while (play.Read<SQ_CharacterBurnishCtrl.MODE>("SQ_CharacterBurnishCtrl.m_Mode") == SQ_CharacterBurnishCtrl.MODE.DUSTING_INPUT_WAIT_LOOP)
            play.TapIn("BurnishInputImage", 300f, 380f);
        // The loop above ends as soon as dusting no longer waits for input, but wiping may not
        // have begun yet. The picture needs the mode itself.
        play.Until(() => play.Read<SQ_CharacterBurnishCtrl.MODE>("SQ_CharacterBurnishCtrl.m_Mode") == SQ_CharacterBurnishCtrl.MODE.WIPE_OPEN_LOOP, "wiping")
            .Step(10);
        play.Picture("care-wipe");
        play.UntilShows("さっぱりしました").Step(10);
        play.Picture("care-done");
        play.UntilShows("さらさら");
        play.Picture("care-words");
        // The care is finished on the other scene, and the risen trust is told only back on the
        // person's page.
        play.UntilShows("画面にふれて").Tap("Touch").UntilScene("SQ_CharacterInfo").UntilShows("きずなが深まりました");
        UntilWaiting(UntilWaiting(play).Tap("Production/Next").Until("Status"));
        play.Picture("care-end");
        // The page and the server are checked one by one: the person shown is well again, and the
        // care has brought the trust to 100.
        Assert.Equal("normal", play.Read<string>("SVO.on_view_chara.status"));
        server.Change<Roster>(OwnServer.First, static roster => Assert.Equal(100, roster.People.Find(static person => person.Id == "c02350")!.TrustExp));
        // Once is enough, there is time to read it, and whoever taps twice goes, too.
        play.Tap("Burnish").UntilShows("もう、きれいよ。").Step(60).Shows("もう、きれいよ。").Tap("Viewer/Touch").Tap("Viewer/Touch").Until("Status");
    }

    /// <summary>A gift finds somebody tired: the care follows it, and then there is the shelf again.</summary>
    [Fact]
    public void A_gift_leads_to_care()
    {
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        // Without this entry the care counts as new, so it is explained and can't be skipped.
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials.Remove((int)TutorialManager.CATEGORY.BUNIRSH));
        // LeftOn is set here and not TiredOn. The page offers no care at first; the person speaks
        // of it after the gift.
        server.Change<Roster>(OwnServer.First,
            static roster => roster.People.ForEach(static person => person.LeftOn = GameDay.Of(new(2026, 5, 13, 3, 0, 0, TimeSpan.Zero))));
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        UntilWaiting(UntilWaiting(play).Tap("Gift").Until("Plank")).Tap("0/Thing").UntilShows("持っている数").Tap("Answers/Yes").UntilShows("あら、ありがとう");
        // Two sets of words follow each other, the thanks and then the confession of being tired,
        // and each needs its own tap.
        GoOn(GoOn(play).UntilShows("引き潮なの")).UntilShows("きずなが深まりました");
        // The same button that elsewhere goes back to the shelf leads to the care this time.
        UntilWaiting(play).Tap("Production/Next").UntilScene("SQ_CharacterBurnish");
        // Whoever does it for the first time is told how, and can't pass it over.
        play.UntilShows("そっとなでるように").Tap("TouchScreen").UntilShows("きしきし");
        Assert.False(play.IsShown("Skip"));
        play.Until(() => play.Read<SQ_CharacterBurnishCtrl.MODE>("SQ_CharacterBurnishCtrl.m_Mode") == SQ_CharacterBurnishCtrl.MODE.BEFORE_MESSAGE_LOOP,
            "she speaks").Tap("Touch");
        // The brush is drawn to the right and back again, where the test before only touched two
        // points. Both ways count as dusting.
        play.UntilShows("はらってあげましょう").Step(20).Drag("BurnishInputImage", 240f, 0f, 3).Drag("BurnishInputImage", -240f, 0f, 3)
            .UntilShows("さらさら").Step(20).Tap("Touch").UntilScene("SQ_CharacterInfo").UntilShows("きずなが深まりました");
        // Whoever came from the shelf returns to the shelf, while a care begun on the status page
        // ends there.
        UntilWaiting(UntilWaiting(play).Tap("Production/Next").Until("Plank"));
        // The gift and the care are counted once each, and no present was given in return at this
        // level.
        server.Change<Deeds>(OwnServer.First, static deeds => Assert.Equal((1, 0, 1), (deeds.Of(Deed.Gift), deeds.Of(Deed.GiftReturn), deeds.Of(Deed.Care))));
        // LeftOn is back at 0, so the care isn't asked for again. Should the person be missing,
        // the default (0, 0) makes the comparison fail.
        server.Change<Roster>(OwnServer.First,
            static roster => Assert.Equal((200, 0),
                roster.People.Find(static person => person.Id == "c02350") is { } person ? (person.TrustExp, person.LeftOn) : default));
    }

    /// <summary>Trust opens a story, and the player may read it at once, on whichever page it stands.</summary>
    [Theory]
    [InlineData(10, "船の来ない灯台")]
    [InlineData(16, "本日、舟ひとつ")]
    public void A_gift_opens_a_story(int trust, string story)
    {
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<Roster>(OwnServer.First, roster =>
        {
            // The second person has to be added before the loop below, so that both get the same
            // trust.
            roster.People.Add(new() { Id = "c00780", Group = "c00780" });
            // One point below the level, so a single gift of any worth is enough to reach it.
            roster.People.ForEach(person => person.TrustExp = Characters.TrustLevels.StartOf(trust) - 1);
        });
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        UntilWaiting(UntilWaiting(play).Tap("Gift").Until("Plank")).Tap("0/Thing").UntilShows("持っている数").Tap("Answers/Yes").UntilShows("あら、ありがとう");
        UntilWaiting(GoOn(play).Until("Production/Next")).Tap("Production/Next").UntilShows("いま読みますか")
            .Tap("Right").UntilShows(story).Step(30).Picture($"gift-story-{trust}");
        // The story is closed back to the person's page, and one step further the status page must
        // appear as it would without a story.
        UntilWaiting(UntilWaiting(play).Back().Until("Status"));
    }

    /// <summary>Who goes to the story that a care has opened finds the shelf of gifts afterwards as ever.</summary>
    [Fact]
    public void After_the_story_of_a_care_gifts_can_be_given()
    {
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        // Tired and one point short of level 10: the care itself, without any gift, has to open
        // the story.
        server.Change<Roster>(OwnServer.First, static roster => roster.People.ForEach(static person =>
            (person.TiredOn, person.TrustExp) = (GameDay.Of(new(2026, 5, 13, 3, 0, 0, TimeSpan.Zero)), Characters.TrustLevels.StartOf(10) - 1)));
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        UntilWaiting(play).Tap("Burnish").UntilScene("SQ_CharacterBurnish").UntilShows("はらってあげましょう").Step(20);
        play.TapIn("BurnishInputImage", 200f, 400f).Step(2).TapIn("BurnishInputImage", 420f, 360f)
            .UntilShows("画面にふれて").Tap("Touch").UntilScene("SQ_CharacterInfo").UntilShows("昔の話を");
        UntilWaiting(play).Tap("Production/Next").UntilShows("いま読みますか").Tap("Right").UntilShows("船の来ない灯台");
        // The shelf is opened last because the player left the page in the middle of a care's
        // result. It must load as on an ordinary visit.
        UntilWaiting(UntilWaiting(play).Back().Until("Status")).Tap("Gift").Until("Plank");
    }
}

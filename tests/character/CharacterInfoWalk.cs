using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Somebody looked at closely: the page, its dialogs, and its stories.</summary>
public sealed class CharacterInfoWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>After a yes the person is the favourite, at the server too, and asking again only says so.</summary>
    [Fact]
    public void Somebody_becomes_the_favourite()
    {
        using var play = UntilWaiting(Play.From("SQ_CharacterInfo", "person=c02350"));
        play.UntilShows("お茶にしましょう").Picture("info");
        UntilWaiting(play.Tap("Menu/Next").Step(40).Tap("Profile").UntilShows("もとは灯台守")).Tap("Frame/Profile/Close").UntilGone("Frame/Profile/Close");
        UntilWaiting(play).Tap("Favorite").UntilShows("お気に入りにしますか").Tap("Yes").UntilShows("物好きね");
        Assert.Equal("c02350", play.Read<string>("SVO.user_data.favorite.Main.chara_id"));
        UntilWaiting(play).Tap("Favorite").UntilShows("もうお気に入りです").Tap("FavoriteConfirm/Close").UntilGone("FavoriteConfirm/Close");
    }

    /// <summary>It is told over the page, and afterwards counts as read, here and at the server, however bad the line is.</summary>
    [Fact]
    public void A_story_is_read_from_the_list()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350", "page=Story").UntilScene("SQ_CharacterInfo");
        UntilWaiting(play.UntilShows("NEW")).Picture("info-stories");
        var news = News();
        server.Game.Trouble.DropNext("/api/chara/csread");
        play.Tap("船の来ない灯台").Until("Skip").Step(30).Tap("Skip").Tap("冷めたお茶は、どうしたの？")
            .UntilShows("花にあげたわ").Tap("Skip").UntilShows("道がとぎれている").Tap("Paper/Close").Until("List");
        UntilWaiting(play);
        Assert.Equal(news - 1, News());
        server.Change<Roster>(OwnServer.First,
            static roster => Assert.Contains("c0235001", roster.People.Find(static person => person.Id == "c02350")!.ReadStories));
        play.Tap("Shared").UntilShows("本日、舟ひとつ").Step(30).Picture("info-stories-shared");
        UntilWaiting(play.Back().Until("Status")).Back().UntilScene("SQ_CharacterList");

        int News() => play.Texts("List").Count(static text => text == "NEW");
    }

    /// <summary>Who is called for a story finds it, also when it is one that two people share.</summary>
    [Fact]
    public void The_page_of_the_new_story_lies_open()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<Roster>(OwnServer.First,
            static roster => roster.People.Find(static person => person.Id == "c02350")!.ReadStories = ["c0235001", "c0235021"]);
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350", "page=Story").UntilScene("SQ_CharacterInfo");
        UntilWaiting(play.UntilShows("本日、舟ひとつ")).Shows("本人の物語");
    }

    /// <summary>Whoever comes for the first time sees the help pages, is led to the care and to a gift, and may then touch everything.</summary>
    [Fact]
    public void The_first_visit_is_a_lesson()
    {
        const int Lesson = (int)TutorialManager.CATEGORY.CHARAINFO;
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials.Remove(Lesson));
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        play.Until("Dots").Step(40).Back().UntilShows("お手入れの札").Picture("info-lesson");
        Assert.InRange(play.Place("Guide/Balloon").Y, 0f, 400f);
        play.Tap("Burnish").UntilShows("画面にふれて").Tap("Viewer/Touch").UntilShows("またいつでも").UntilShows("画面にふれて").Tap("Viewer/Touch");
        play.UntilShows("きずなが深まります").Tap("TouchScreen").UntilShows("人それぞれ").Tap("TouchScreen").UntilShows("焼き菓子を、ひとつどうぞ").Tap("TouchScreen");
        UntilWaiting(play.Step(20)).Tap("Gift").Until("Plank");
        // Of everything on the shelf one thing can be given, and there is no way back.
        UntilWaiting(play.Step(30)).Back().Tap("3/Thing").Step(30).Picture("info-lesson-gift");
        play.Tap("12/Thing").UntilShows("道中の焼き菓子").Tap("Answers/Yes").UntilShows("あら、ありがとう");
        UntilWaiting(play.Step(20)).Tap("GiftWords/Tap").UntilShows("きずなが深まりました");
        UntilWaiting(UntilWaiting(play.Step(20)).Tap("Production/Next").Step(60)).Tap("3/Thing").UntilShows("しぶい番茶").Tap("Answers/No");
        UntilWaiting(UntilWaiting(UntilWaiting(play.Step(30)).Back().Until("Status")).Tap("Story").Until("Lock")).Back().Until("Status");
        server.Change<Profile>(OwnServer.First, static profile => Assert.Equal((int)MemberProxy.TutorialStatus.TUTORIAL_END, profile.Tutorials[Lesson]));
    }

    /// <summary>The only thing to give is gone, but the lesson wasn't ended: it ends now, and nobody is shut in.</summary>
    [Fact]
    public void A_lesson_that_broke_off_after_the_gift_ends()
    {
        const int Lesson = (int)TutorialManager.CATEGORY.CHARAINFO;
        using var server = new OwnServer();
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials.Remove(Lesson));
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts.Remove("itm20013"));
        // Not even a refusal brings the lesson back in the same visit.
        server.Game.Trouble.AnswerNext("/api/member/tutorialprogress", """{"status":"errors.parameter.invalid"}""");
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        play.Until("Dots").Step(40).Back().UntilShows("お手入れの札");
        play.Tap("Burnish").UntilShows("画面にふれて").Tap("Viewer/Touch").UntilShows("またいつでも").UntilShows("画面にふれて").Tap("Viewer/Touch");
        play.UntilShows("きずなが深まります").Tap("TouchScreen").UntilShows("人それぞれ").Tap("TouchScreen").UntilShows("焼き菓子を、ひとつどうぞ").Tap("TouchScreen");
        UntilWaiting(play.Step(20)).Tap("Gift").UntilShows("うまくいきませんでした").Tap("Paper/Close");
        UntilWaiting(play.Until("Plank").Step(30)).Picture("info-lesson-over");
        UntilWaiting(play.Back().Until("Status")).Back().UntilScene("SQ_CharacterList");
        server.Change<Profile>(OwnServer.First, static profile => Assert.Equal((int)MemberProxy.TutorialStatus.TUTORIAL_END, profile.Tutorials[Lesson]));
    }

    /// <summary>Nothing is lost when the server refuses: the page comes at the second try, and a choice still stands.</summary>
    [Fact]
    public void A_refusal_can_be_tried_again()
    {
        const string Refused = """{"status":"errors.parameter.invalid"}""";
        using var server = new OwnServer(AccountStart.Advanced);
        server.Game.Trouble.AnswerNext("/api/chara/visit", Refused);
        server.Game.Trouble.AnswerNext("/api/chara/settruststate", Refused);
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c02350").UntilScene("SQ_CharacterInfo");
        UntilWaiting(play.UntilShows("うまくいきませんでした").Tap("Paper/Close")).Tap("Sides/Face").UntilShows("いつごろにしますか");
        play.Tap("Low/Button").Tap("Confirm").UntilShows("うまくいきませんでした").Tap("Paper/Close").Step(30).Tap("Confirm");
        UntilWaiting(play);
        Assert.Equal(1, play.Read<int>("SVO.on_view_chara.user_trust_state"));
    }

    /// <summary>A finger that taps while a question still comes up is heard as soon as it can be, and the page goes on.</summary>
    [Fact]
    public void A_hasty_answer_counts()
    {
        using var play = UntilWaiting(Play.From("SQ_CharacterInfo", "person=c02350"));
        play.Tap("Sides/Face").UntilShows("いつごろにしますか").Tap("Low/Button").Tap("Reset").Until("はい");
        for (var frames = 0; frames < 60 && play.IsShown("はい"); frames++)
            play.TapIn("はい", 10f, 10f);
        play.UntilGone("はい").Tap("Confirm").UntilGone("Confirm");
        UntilWaiting(play);
        Assert.Equal(0, play.Read<int>("SVO.on_view_chara.user_trust_state"));
    }
}

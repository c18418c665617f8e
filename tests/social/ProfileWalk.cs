/*
 * Opens the profile page, the player's own and that of others, and checks what can be written,
 * chosen and followed there. Visit starts the game on the player's own page, while others are
 * reached from the quest page or the list of followers. Write and Read handle the text fields.
 * Every play in a test uses the same server and device folder, so what one play has saved must be
 * there in the next. Refusals are laid ready on the server before the tap that meets them.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The travel notebook, the player's own and those of others.</summary>
public sealed class ProfileWalk : IDisposable
{
    const string Name = "Info/Who/Name", Words = "Info/Words/Field";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.Advanced);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    Play Visit(params string[] wishes) => server.Play(device, "SQ_UserInfo", wishes).UntilScene("SQ_UserInfo").Until("Info/Record").Step(60);

    /// <summary>
    /// Select all and Backspace empty the field first, or the new text would be added to the old.
    /// Enter hands it in, even when the text is empty.
    /// </summary>
    static Play Write(Play play, string button, string text) =>
        play.Tap(button).Hold(Key.Control).Key(Key.A).LetGo(Key.Control).Key(Key.Backspace).Type(text).Key(Key.Enter);

    /// <summary>
    /// Texts returns a list, and joining it lets the field be compared as one text.
    /// </summary>
    static string Read(Play play, string field) => string.Concat(play.Texts(field));

    [Fact]
    public void The_player_writes_about_himself_and_chooses_whom_he_shows()
    {
        using (var play = Visit())
        {
            // The tags and the space are dropped and the rest is cut, so です falls away and eight
            // characters remain.
            Write(play, "Rename", "灯りを<b>ひろう</b> 旅人です").Until(() => Read(play, Name) == "灯りをひろう旅人", "the new name").Step(20);
            Write(play, "Rewrite", "夜道が暗いときは、呼んでください。").Step(20);
            play.Tap("Lights/SUB_GI").UntilShows("そばにいる仲間をえらぶ").Tap("シズク").Until("Question/Frame").Step(20).Picture("profile-question");
            // Back at the question chooses nobody. The same companion can be tapped again, and
            // this time the answer is yes.
            play.Back().UntilGone("Question/Frame").Step(20).Tap("シズク").Until("Question/Frame").Step(20);
            play.Tap("Question/Frame/Favorite/Yes").Until("Lights/SUB_GI/Panel/Somebody").Step(40);

            // What the game's server doesn't take, the platform forgets again.
            server.Game.Trouble.AnswerNext("/api/member/setname", """{"status":"errors.parameter.invalid"}""");
            Write(play, "Rename", "べつの名").Until("Paper/Close").Step(20).Tap("Paper/Close").Until(() => Read(play, Name) == "灯りをひろう旅人", "the old name").Step(20);
            // An empty name brings a message as well.
            Write(play, "Rename", "").UntilShows("お名前").Tap("Paper/Close").Step(20);
            // From his titles he comes back to the record.
            play.Tap("Info/Record").Until("Titles/List").Step(30).Tap("Titles/List").UntilScene("SQ_AwardList")
                .Step(60).Back().UntilScene("SQ_UserInfo").Until("Titles/List").Step(60);
            // The first Back leaves the record, the second the page.
            play.Back().Step(40).Back().UntilScene("SQ_MyPage");
        }
        // A new game on the same server has to show the name, the words and the companion that the
        // last one saved, also in a wider window.
        using (var play = Visit("--size", "1624x750"))
        {
            Assert.Equal(("灯りをひろう旅人", "夜道が暗いときは、呼んでください。"), (Read(play, Name), Read(play, Words)));
            Assert.True(play.IsShown("Lights/SUB_GI/Panel/Somebody"));
            play.Picture("profile");
            play.Tap("Lights/SUB_GI").UntilShows("そばにいる仲間をえらぶ").Tap("はずす").Until("Question/Frame").Step(20)
                .Tap("Question/Frame/Favorite/Yes").Until("Info/Record").UntilGone("Lights/SUB_GI/Panel/Somebody").Step(40);
            play.Tap("Info/Record").Step(40).Picture("profile-record");
        }
    }

    /// <summary>A finger that is quicker than the page.</summary>
    [Fact]
    public void Whoever_is_chosen_already_is_told_once_however_soon_the_tap_comes()
    {
        using var play = Visit();
        play.Tap("Actions/Choose").Step(90);
        // Eight rounds tap on the message 4 to 11 frames after the choice, around the time when it
        // appears. A tap that comes too early may miss it, so one Back is allowed. If the message
        // stands there even after that, it was told more than once.
        for (var frames = 4; frames < 12; frames++)
        {
            play.Tap("アカリ").Step(frames).TapIn("Paper/Close", 20, 20).Step(20);
            if (play.IsShown("Paper/Close"))
                play.Back().Step(20);
            Assert.False(play.IsShown("Paper/Close"), $"{frames}");
        }
    }

    [Fact]
    public void Others_are_followed_and_left_in_peace()
    {
        using (var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen())
        {
            play.Tap("返事のない村").UntilQuestsListen().Tap("坂の下の影").UntilQuestsListen().Tap("Ask").UntilQuestsListen();
            play.Tap("Line/Info").Until("Info/Record").Step(60);
            // Seen from the quest page, a helper's profile offers neither the follow button nor
            // the one for renaming.
            Assert.False(play.IsShown("Follows/Follow") || play.IsShown("Rename"));
            play.Back().UntilGone("Info/Record").UntilQuestsListen().Shows("だれに来てもらいますか？");
        }
        server.Change<FollowBook>(OwnServer.First, static book => book.Road.Followers[9004] = 1);
        using (var play = server.Play(device, "SQ_Follow", "--size", "1000x750").UntilScene("SQ_Follow").Until("Count/Number").Step(60))
        {
            play.Tap("フォロワー").UntilShows("なぎさ").Step(40).Tap("なぎさ").Until("Info/Record").Step(60).Picture("profile-narrow");
            // The refusal meets one call. After its message is closed, the same button must work
            // with the server's own answer.
            server.Game.Trouble.AnswerNext("/api/friend/follow", """{"status":"errors.follow.blocked"}""");
            play.Tap("Follows/Follow").UntilShows("その人は、いまフォローできません。").Tap("Paper/Close").Step(20);
            play.Tap("Follows/Follow").Until("Follows/Unfollow").Step(20).Tap("Follows/Block").Until("Follows/Unblock").Step(20).Picture("profile-other");
            // Blocking doesn't remove the follower, so the number stays at 1.
            Assert.Equal("1", Read(play, "Followers/Number"));
            // A lasting refusal is told once, and the page goes on.
            server.Game.Trouble.AnswerNext("/api/friend/unblock", """{"status":"errors.parameter.invalid"}""");
            play.Tap("Follows/Unblock").Until("Paper/Close").Step(20).Tap("Paper/Close").Step(40).Tap("Follows/Unblock").Until("Follows/Block").Step(20);
            play.Back().UntilGone("Info/Record").UntilShows("なぎさ").Step(60).Picture("profile-back");
        }
    }
}

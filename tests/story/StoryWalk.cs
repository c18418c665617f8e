/*
 * Plays stories in the adventure scene by touch, by skipping and by automatic reading, and checks
 * choices, log, settings and the way home. Open starts one or more stories in a single session and
 * returns once the mark for the next line shows. From there Read touches the picture to go on,
 * IsAsked tells when a choice blocks the way, and Answer picks from it by position.
 */
using Tomoshibi.Content;

namespace Tomoshibi.Tests;

/// <summary>Stories as players read them: line by line, by themselves, or past them.</summary>
public sealed class StoryWalk
{
    const string Prologue = "m0001010", Village = "m0001050";

    static Play Open(params IEnumerable<string> stories) => Play.From("SQ_Adventure", "story=" + string.Join(',', stories)).Until("NextPlace/Next");

    static bool IsAsked(Play play) => play.IsShown("Answers") || play.IsShown("Replies");

    /// <summary>
    /// Choices appear in one of two lists. The answer is looked up by its place there and then
    /// tapped by its text.
    /// </summary>
    static Play Answer(Play play, int answer) => play.Tap(play.Texts(play.IsShown("Answers") ? "Answers" : "Replies")[answer]);

    /// <summary>Touches the picture; twice it is when the line isn't there yet.</summary>
    static void Read(Play play) => play.TapIn("People", 0f, 0f).Step(2);

    static Func<Play, Play> Seen(string name) => play =>
    {
        play.Picture(name);
        return play;
    };

    [Fact]
    public void Every_story_is_told_to_its_end()
    {
        // The scripts are found by their files, so a newly added story is played here without a
        // change to the test.
        string[] stories = [.. Sources.Around(AppContext.BaseDirectory).Files("bundles/adventure_scriptdata", "*.txt")
            .Select(static file => Path.GetFileNameWithoutExtension(file))];
        using var play = Open(stories);
        // The loop ends when the scene changes. Answers alternate with the parity of the touch
        // count, so a story that returns to a choice can take another way, and the limit of 300
        // touches per story catches one that never ends.
        for (var touches = 0; play.Scene == "SQ_Adventure"; touches++)
        {
            Assert.True(touches < 300 * stories.Length, "a story goes round");
            if (IsAsked(play))
                Answer(play, touches % 2);
            else
                Read(play);
        }
    }

    /// <summary>Ten times the same story, left a line later each time: the choice still waits, and what follows it is left as well.</summary>
    [Fact]
    public void A_story_can_be_left_at_every_line()
    {
        using var play = Open(Enumerable.Repeat(Prologue, 10));
        for (var lines = 0; lines < 10; lines++)
        {
            play.UntilShows("年に一度の、灯り祭り。");
            // A line can take two touches, one to complete it and one to go on, so round 3 touches
            // six times before skipping.
            for (var i = 0; i < 2 * lines; i++)
                Read(play);
            play.Tap("Skip").Until("Answers");
            Assert.Equal(["こわいの？", "先に行って"], play.Texts("Answers"));
            // Each answer leads to its own line. The second skip leaves the rest, so that the next
            // round finds the story at its beginning.
            Answer(play, lines % 2).Shows(lines % 2 == 0 ? "こわくない！" : "え。").Tap("Skip");
        }
        play.UntilScene("SQ_MyPage");
    }

    [Fact]
    public void It_reads_itself_remembers_what_was_said_and_gives_way_to_the_picture()
    {
        using var play = Open(Village);
        play.Tap("Auto").Until("Answers", 200f).Picture("story-choice");
        play.Tap("Log").Step(10).Shows("最後の一軒。").Picture("story-log");
        Assert.True(play.Place("なにかが、一度だけ光った。").Y > 0f, "the log begins with what was said last");
        play.Tap("LogBack").Until("Answers");
        Assert.False(play.IsShown("Skip"));
        Answer(play, 0).Shows("えっ、どこですか？").Tap("Auto");
        play.Tap("TextOff").Step(5).Picture("story-erased");
        Assert.False(play.IsShown("Window"));
        play.TapIn("People", 0f, 0f).Step(5).Until("Window");
        play.Tap("Settings").Shows("文字の速さ").Picture("story-settings");
    }

    [Fact]
    public void Who_has_left_stays_away_however_fast_the_story_is_skipped()
    {
        // Waits for the skip button and not for the end of the first line as Open does, so
        // skipping begins as early as possible.
        using var play = Play.From("SQ_Adventure", "story=" + Village).Until("Skip");
        while (!IsAsked(play))
            play.TapIn("Skip", 20f, 20f);
        Assert.False(play.Step(60).IsShown("Person/Player"), "the player chooses alone");
        Answer(play, 0).Step(30);
        Assert.True(play.IsShown("View1/View(Clone)/Person/Player"));
        Assert.False(play.IsShown("View2/View(Clone)"));
    }

    [Fact]
    public void A_line_that_comes_behind_the_settings_waits_there()
    {
        using var play = Open(Village);
        while (!play.Texts().Contains("さあ、祭りはおしまい！"))
            Read(play);
        // The 60 steps let the current line finish, so this touch calls the next one. The settings
        // open right over it, and it must be there after going back.
        Read(play.Step(60));
        play.Tap("Settings").Step(60).Back().UntilShows("帰り道。");
    }

    [Fact]
    public void A_story_that_nobody_has_written_says_so_and_leads_home()
    {
        using var play = Play.From("SQ_Adventure", "story=m9999010").Expect("m9999010");
        play.UntilShows("物語").Then(Seen("story-missing")).Tap("Close").UntilScene("SQ_MyPage");
    }
}

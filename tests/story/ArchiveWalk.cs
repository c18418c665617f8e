/*
 * Walks through the archive scene as a player would: songs and voices, films, stories of chapters
 * and events, and the cases where a film download is cut or a request is refused. Taps that should
 * end in a usable list go through Choose and Return, which wait in Listen until the scene's click
 * lock is open. Rows are addressed by their place in a named list, and the loops over a list end
 * at the first place that isn't shown.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>What was won, heard and seen can be had again.</summary>
public sealed class ArchiveWalk : IDisposable
{
    const string Music = "bgm002001";

    /// <summary>
    /// xUnit builds a new instance for each test, so each gets an empty folder of its own, which
    /// Dispose deletes again.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play Listen(Play play) => play.Until(() => !play.Read<bool>("SQ_ArchiveCtrl.ClickLock"), "an archive that listens", 60f);

    static string Row(string list, int place) => $"{list}/Frame/Scroll/View/Content/{place}";

    static Play Choose(Play play, string name) => Listen(play.Tap(name));

    static Play Return(Play play) => Listen(play.Back());

    /// <summary>Songs, voices and films in any order, left at any moment: each is heard, and the room is as it was.</summary>
    [Fact]
    public void An_evening_of_listening_leaves_the_room_as_it_was()
    {
        using var play = Listen(Play.From("SQ_Archive"));
        play.Step(40).Picture("archive");
        // The fixed seed repeats the same choices in each run, so a failure can be reproduced.
        var chance = new Random(60);
        for (var visit = 0; visit < 12; visit++)
        {
            // Visits 3, 7 and 11 go to the films. Of the others, even visits open the songs and
            // odd ones the voices.
            if (visit % 4 == 3)
                Watch(play, chance.Next(2));
            else
            {
                Choose(play, "Frames/Three");
                Choose(play, visit % 2 == 0 ? "Songs" : "Voices");
                for (var taps = chance.Next(1, 5); taps > 0; taps--)
                    Hear(play, Row("Contents", chance.Next(5)), chance.Next(150));
                // Two choices led in, so two steps back lead out; Watch makes one choice and takes
                // one step back.
                Return(Return(play));
            }
            play.Step(20);
            Assert.Equal((Music, 1f), (play.Read<string>("SA.m_SoundManagerCtrl.LastBGM"), play.Read<float>("SA.m_SoundManagerCtrl.SubVolume.0")));
        }
    }

    /// <summary>A tap on any song ends the one that plays, a second one on a voice ends that.</summary>
    static void Hear(Play play, string row, int frames)
    {
        // Read before the tap, because the tap changes the music and the bars, and what to expect
        // depends on how things stood before.
        var (wanted, before, isPlaying) = (play.Read<string>("ArchiveContentCtrl.ContentVO.filename", row)!,
            play.Read<string>("SA.m_SoundManagerCtrl.LastBGM"), play.IsShown(row + "/Line/Plate/Bars"));
        // The result is dropped on purpose: what was heard before this tap must not satisfy the
        // checks below.
        play.Heard();
        Choose(play, row + "/Line/Plate").Step(3).Picture(wanted.StartsWith("memory_", StringComparison.Ordinal) ? "archive-voice" : "archive-song");
        // If something other than the room's music was last started, the tap must bring that music
        // back, whichever row it hits. Otherwise a row without bars must start its own sound. A
        // row that already shows bars over the room's music is a voice being stopped, and nothing
        // is expected to start.
        if (before != Music)
            Assert.Contains(Music, play.Heard());
        else if (!isPlaying)
            Assert.Contains(wanted, play.Heard());
        play.Step(frames);
    }

    static void Watch(Play play, int film)
    {
        Choose(play, "Frames/Four");
        // A plain tap without waiting for the click lock, since the download question or the film
        // comes next and not the list.
        play.Tap(Row("Contents", film) + "/Line/Plate").Step(20);
        if (play.Texts().Any(static text => text.Contains("ダウンロード")))
            play.Tap("はい");
        play.Until(() => play.Read<string>("SQ_ArchiveCtrl.CurrentMode") == "MOVIE_PLAY_LOOP", "the film", 60f).Step(90).Picture("archive-film");
        play.TapIn("Canvas", 600f, 300f).Tap("とばす");
        Return(Listen(play));
    }

    /// <summary>Every story of the journey and of the events, from its place in the lists. What was not won stays in the dark.</summary>
    [Fact]
    public void All_stories_that_were_won_are_told_again()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        // This session is closed before the quest book changes, so the second one, on the same
        // device folder, starts with the change already on the server.
        using (var first = server.Play(device, "SQ_Archive"))
            Listen(first.UntilScene("SQ_Archive"));
        // This single cleared entry is what the count of 1 over all events rests on.
        server.Change<QuestBook>(OwnServer.First, static book => book.Cleared["e01101-q00001-1"] = new() { Count = 1 });
        using var play = Listen(server.Play(device, "SQ_Archive").UntilScene("SQ_Archive"));

        Choose(play, "Frames/One").Picture("archive-chapters");
        Assert.Equal(4, ReadChapters(play));
        Return(play);
        Choose(play, "Frames/Two").Picture("archive-events");
        var read = 0;
        for (var happening = 0; play.IsShown(Row("Events", happening)); happening++)
        {
            Choose(play, Row("Events", happening) + "/Line/Banner").Picture("archive-dark");
            read += ReadChapters(play);
            Return(play);
        }
        Assert.Equal(1, read);
        Assert.Equal(Music, play.Read<string>("SA.m_SoundManagerCtrl.LastBGM"));
    }

    /// <summary>How many could be opened.</summary>
    static int ReadChapters(Play play)
    {
        var read = 0;
        for (var chapter = 0; play.IsShown(Row("Chapters", chapter)); chapter++)
        {
            // A dark row still takes up its place, so it is skipped without ending the loop or
            // being counted.
            if (!IsLit(play, Row("Chapters", chapter)))
                continue;
            read++;
            Choose(play, Row("Chapters", chapter) + "/Line/Plate").Picture("archive-quests");
            // A told story comes back to this same list, so the loop goes on with the next quest
            // and a single Return after it leaves the chapter.
            for (var quest = 0; play.IsShown(Row("Quests", quest)); quest++)
                if (IsLit(play, Row("Quests", quest)))
                    play.Tap(Row("Quests", quest) + "/Line/Plate").Until("Skip", 30f)
                        .PassStoriesUntil(() => !play.Read<bool>("SQ_ArchiveCtrl.ClickLock"), "the list again");
            Return(play);
        }
        return read;
    }

    static bool IsLit(Play play, string row) => play.Read<bool>("ButtonCtrl.Interactive", row + "/Line/Plate");

    /// <summary>A bad line is tried once more, then the player chooses again. The film as it was before goes only when the new one is here.</summary>
    [Fact]
    public void A_film_that_does_not_arrive_holds_up_nobody()
    {
        using var server = new OwnServer();
        server.Game.Trouble.Cuts = static path => path.Contains("/mov/", StringComparison.Ordinal);
        using var play = server.Play(device, "SQ_Archive");
        Choose(Listen(play.UntilScene("SQ_Archive")), "Frames/Four");
        var films = Path.Combine(device, "Movies");
        // Listed before the old file is added, so the comparison at the end holds only if that
        // file is gone and no new name has stayed behind.
        string[] current = [.. Directory.GetFiles(films).Order()];
        var old = Path.Combine(films, "festival_night-01234567.usm");
        File.WriteAllText(old, "");
        // The second notice comes without another tap on the film, because closing the first one
        // starts the second try. Closing the second leaves the choice to the player.
        play.Tap(Row("Contents", 1) + "/Line/Plate").UntilShows("ダウンロード").Tap("はい")
            .UntilShows("荷物が", 200f).Tap("Close").Step(30).UntilShows("荷物が", 200f).Tap("Close");
        server.Game.Trouble.Cuts = null;
        // Checked after both failures and before the download that works, as this is the moment
        // when deleting too early would show.
        Assert.True(File.Exists(old));
        Listen(play).Tap(Row("Contents", 1) + "/Line/Plate").UntilShows("ダウンロード").Tap("はい")
            .Until(() => play.Read<string>("SQ_ArchiveCtrl.CurrentMode") == "MOVIE_PLAY_LOOP", "the film", 60f);
        Assert.Equal(current, Directory.GetFiles(films).Order());
    }

    [Fact]
    public void A_lasting_refusal_leads_home()
    {
        using var server = new OwnServer();
        server.Game.Trouble.AnswerNext("/api/quest/progress", """{"status":"errors.parameter.invalid"}""");
        using var play = server.Play(null, "SQ_Archive").Expect("errors.parameter.invalid");
        play.UntilScene("SQ_Archive").Until("Close").Tap("Close").UntilScene("SQ_MyPage", 60f);
    }
}

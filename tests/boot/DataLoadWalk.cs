/*
 * Walks through the SQ_DataLoad scene against an own server, from the first question to the scene
 * that follows. The folder named by device plays the part of the phone's storage: a test that
 * opens several games on it checks what a later start finds there. Faults are set through
 * server.Game.Trouble, where predicates on the request path choose what is cut or spoiled, and
 * setting them to null ends the fault. They take effect while a game runs, so the order of setting
 * a fault and tapping matters.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>From the title's tap to the first scene of the day, with all that the device must fetch on the way.</summary>
public sealed class DataLoadWalk : IDisposable
{
    const string Question = "はじめますか", Depart = "旅に出る", Close = "Paper/Close";

    /// <summary>
    /// xunit builds a new instance for each test case, so a case begins with an empty folder of its
    /// own.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    /// <summary>
    /// The games and servers are using locals of the tests, so they have ended before the folder is
    /// deleted.
    /// </summary>
    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play ToDataLoad(Play play) => play.ToTitle().UntilTitleListens().Tap("Buttons/Screen").UntilScene("SQ_DataLoad");

    /// <summary>
    /// The part before the percent sign is read independently of the machine's culture, so "42.5%"
    /// gives 42.5. While no text holds a percent sign the answer is 0.
    /// </summary>
    static float Percent(Play play) =>
        play.Texts("Canvas/Bar").FirstOrDefault(static text => text.Contains('%')) is { } text
            ? float.Parse(text[..text.IndexOf('%')], System.Globalization.CultureInfo.InvariantCulture) : 0f;

    [Fact]
    public void A_fresh_device_fetches_everything_while_the_player_reads_and_the_second_start_goes_straight_through()
    {
        using var server = new OwnServer();
        using (var play = ToDataLoad(server.Play(device)))
        {
            play.UntilShows(Question);
            play.Picture("dataload-question");
            // Nothing is fetched against the player's will.
            play.Tap("いいえ").UntilScene("SQ_GameStart").Until("Start").UntilGone("WaitCover").Step(20)
                .Tap("Buttons/Screen").UntilScene("SQ_DataLoad").UntilShows(Question).Tap("はい");
            // The condition itself takes the step. Progress may stand still but not fall, and
            // since a missing percentage counts as 0, the number must not vanish between its first
            // rise and the offer to depart.
            for (var before = 0f; !play.Step().IsShown(Depart);)
            {
                var now = Percent(play);
                Assert.InRange(now, before, 100f);
                before = now;
            }
            play.Shows("お日さまの消えた日").Shows("ある朝").Tap("Words").Step().Shows("みんなは、待ちました").Tap("Next").UntilShows("さいしょの灯り");
            play.Picture("dataload-book", always: true);
            play.Tap("MeetPeople").Until("ミオ").Step(12).Tap("Introduction/People/Pages/Right").Step(40);
            play.Picture("dataload-people");
            play.Back().Step(12).Tap(Depart).UntilScene("SQ_LoginBonus");
        }

        // The same folder is used again, so this start finds the content in place: at no step may
        // the question or the button to depart be seen.
        using (var play = ToDataLoad(server.Play(device)))
            while (play.Step().Scene == "SQ_DataLoad")
                Assert.False(play.IsShown("はい") || play.IsShown(Depart));
    }

    /// <summary>The line breaks at every step of one load; the game says so, and goes on from there.</summary>
    [Fact]
    public void A_broken_line_asks_and_goes_on()
    {
        using var server = new OwnServer();
        using var play = ToDataLoad(server.Play(device));
        var isAsked = false;
        // The paths stand in the order in which the load comes to them. A new cut replaces the one
        // before, so closing the note lets the load get past the last trouble and run into the
        // next.
        foreach (var step in (string[])["/ziplist.json", "/ExternalResources_bg.zip", "/ArcList/Android/Android.json",
            "/zipAssetlist.json", "/Zip/Android/bg.json", "/api/resource/loadinglist", "/mov/"])
        {
            // This must be set before the note is closed, or the load could slip past the step
            // that is to fail.
            server.Game.Trouble.Cuts = path => path.Contains(step, StringComparison.Ordinal);
            if (play.IsShown(Close))
                play.Tap(Close).UntilGone(Close);
            play.Until(() =>
            {
                // The assignment inside the condition remembers that the question has been
                // answered, so a yes is given once for the whole load.
                if (!isAsked && (isAsked = play.IsShown("はい")))
                    play.Step(18).Tap("はい");
                return play.IsShown(Close);
            }, $"a word about {step}", 60f).Step(12);
        }
        play.Picture("dataload-broken");
        server.Game.Trouble.Cuts = null;
        play.Tap(Close);
        play.Until(Depart, 60f).Step(12).Tap(Depart).UntilScene("SQ_LoginBonus");
    }

    /// <summary>Who has said yes once is not asked again.</summary>
    [Fact]
    public void A_damaged_pack_is_fetched_again()
    {
        using var server = new OwnServer();
        server.Game.Trouble.Spoils = static path => path.EndsWith("/ExternalResources_bg.zip", StringComparison.Ordinal);
        using var play = server.Play(device, "SQ_DataLoad").UntilShows(Question).Tap("はい").UntilShows("とどききりませんでした");
        play.Picture("dataload-damaged");
        server.Game.Trouble.Spoils = null;
        // Nothing taps yes after the retry, so a load that asked again would not get as far as the
        // button to depart.
        play.Tap("もう一度").Until(() => !play.IsShown("はい") && play.IsShown(Depart), "the end without a question");
        Assert.True(File.Exists(Path.Combine(device, "Archive/bg/bg010100.bytes")));
    }

    /// <summary>One bundle and one sound are new. A server that finds that too much for single files sends all packs.</summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(3, false)]
    [InlineData(2, true)]
    public void Only_what_has_changed_is_fetched_again_unless_it_is_too_much(int limit, bool inPacks)
    {
        using var server = new OwnServer();
        // This game is started with --installed and closed at once; it is there to leave a filled
        // device folder behind.
        using (Play.Start("SQ_DataLoad", device, "--server", server.Game.Url, "--installed"))
        {
        }
        var list = Path.Combine(device, "Archive/jsons/_NOW_bg.json");
        var sound = Path.Combine(device, "ExternalSounds/external_se_battle.acb.hash");
        // The right hash is kept before it is overwritten below, to compare with at the end.
        var current = File.ReadAllText(sound);
        var files = JSONUtil.ReadRecord<clsAssetBundleFileList>(File.ReadAllText(list))!;
        files._lAssetBundleFileLists[0]._sHashCode = "outdated";
        // The installed files are linked: a changed one replaces them.
        Files.WriteWhole(list, System.Text.Encoding.UTF8.GetBytes(JSONUtil.WriteRecord(files)));
        Files.WriteWhole(sound, "old"u8.ToArray());
        server.Game.AssetVersion = "next";
        // Two files are made stale, one bundle and one sound. A limit of 3 is not reached and they
        // come singly; 2 is reached and brings the packs; -1 works as no limit.
        server.Game.CommonSettings["limit_dl_file_num_to_zip"] = limit;

        using var play = server.Play(device, "SQ_DataLoad").UntilShows(Question);
        // The whole megabytes are taken from the question, so 25.3 would give 25. More than 20
        // counts as packs; a text without such a size counts as single files.
        var size = System.Text.RegularExpressions.Regex.Match(string.Concat(play.Texts()), @"荷物（(\d+)[.\d ]*MB");
        Assert.Equal(inPacks, size.Success && int.Parse(size.Groups[1].Value) > 20);
        play.Tap("はい").Until(Depart).Tap(Depart).UntilScene("SQ_LoginBonus");
        Assert.Equal(current, File.ReadAllText(sound));
        Assert.DoesNotContain("outdated", File.ReadAllText(list), StringComparison.Ordinal);
    }

    /// <summary>The settings offer everything at once, though a pack may come damaged; who thinks better of it is back there.</summary>
    [Fact]
    public void All_content_comes_when_the_player_asks_for_it()
    {
        using var server = new OwnServer();
        using var play = server.Play(device, "SQ_DataLoad").UntilShows(Question).Tap("はい").Until(Depart).Tap(Depart).UntilScene("SQ_LoginBonus");
        // This bundle is not part of the ordinary load, so its absence now and its presence at the
        // end show that the full download made the difference.
        var later = Path.Combine(device, "Archive/battle_field/field00041.bytes");
        Assert.False(File.Exists(later));

        // Saying no leads back to the settings, from where the second request starts.
        AskForAll(play).Tap("いいえ").UntilScene("SQ_Setting");
        server.Game.Trouble.Spoils = static path => path.EndsWith("/SubExternalResources_battle_field.zip", StringComparison.Ordinal);
        AskForAll(play).Tap("はい").UntilShows("とどききりませんでした");
        server.Game.Trouble.Spoils = null;
        play.Tap("もう一度").Until(Depart).Tap(Depart).UntilScene("SQ_LoginBonus");
        Assert.True(File.Exists(later));
    }

    /// <summary>
    /// The list is dragged up before the tap to bring the download entry into reach, and the steps
    /// around the drag give the screen time to settle.
    /// </summary>
    static Play AskForAll(Play play) => play.Go("SQ_Setting").UntilScene("SQ_Setting").UntilShows("設定").Step(20)
        .Drag("Sound/Head", 0, 420).Step(40).Tap("ダウンロード").UntilScene("SQ_DataLoad").UntilShows(Question);

    /// <summary>What the journey needs was there before. Without room for the rest nobody is asked.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_gives_up_on_all_content_plays_on_without_it(bool hasRoom)
    {
        using var server = new OwnServer();
        using (var play = server.Play(device, "SQ_DataLoad").UntilShows(Question).Tap("はい").Until(Depart).Tap(Depart).UntilScene("SQ_LoginBonus"))
        {
            server.Game.Trouble.Cuts = static path => path.Contains("/SubExternalResources_", StringComparison.Ordinal);
            // The game is killed while the note about the failed download is still open, so the
            // next start finds a request that was neither finished nor withdrawn.
            AskForAll(play).Tap("はい").UntilShows("とどききりませんでした").Kill();
        }

        if (!hasRoom)
        {
            // The ten digits are put in front of the size already there: 5 becomes 10000000005,
            // more than the device has room for. The braces in ${1} keep the following digits out
            // of the group number, and [^}]* keeps the match within one entry of the list.
            server.Game.Trouble.Nonsense = System.Text.RegularExpressions.Regex.Replace(
                File.ReadAllText(Path.Combine(Resources.Folder, "server/Zip/Android/ziplist.json")),
                """(SubExternalResources_[^}]*"fileSize":)""", "${1}1000000000");
            server.Game.Trouble.Spoils = static path => path.EndsWith("/ziplist.json", StringComparison.Ordinal);
        }
        using (var play = server.Play(device, "SQ_DataLoad"))
        {
            // With room the open request is asked about again and declined here. Without room the
            // load must reach the button to depart with no answer given.
            if (hasRoom)
                play.UntilShows(Question).Tap("いいえ");
            play.Until(Depart).Tap(Depart).UntilScene("SQ_LoginBonus");
        }
        // Nothing is tapped in this start, so it passes only if the request has been given up for
        // good.
        using (var play = server.Play(device, "SQ_DataLoad"))
            play.UntilScene("SQ_LoginBonus");
    }

    [Fact]
    public void Sounds_that_could_not_be_stored_are_tried_again()
    {
        using var server = new OwnServer();
        using (Play.Start("SQ_DataLoad", device, "--server", server.Game.Url, "--installed"))
        {
        }
        // No file can take a folder's place.
        var list = Path.Combine(device, "ExternalSounds/external_sound.list");
        File.Delete(list);
        Directory.CreateDirectory(list);
        using var play = server.Play(device, "SQ_DataLoad").Until(Close).Step(18);
        // The obstacle goes while the note is still open, so that the attempt after closing it can
        // store the list.
        Directory.Delete(list);
        play.Tap(Close).UntilScene("SQ_LoginBonus");
    }

    [Fact]
    public void A_new_player_sees_the_opening_before_the_first_day()
    {
        using var server = new OwnServer(AccountStart.New);
        // The first game is closed before the profile is changed, so the game that follows starts
        // from the changed one.
        using (server.Play(device).ToTitle().UntilTitleListens())
        {
        }
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials[8001] = 26);
        using var play = ToDataLoad(server.Play(device)).UntilShows(Question).Tap("はい").Until(Depart, 60f).Tap(Depart).UntilGone("Book").Step(90);
        play.Picture("dataload-movie");
        play.TapIn("Canvas", 600f, 300f).UntilShows("とばす").Tap("とばす").UntilScene("SQ_LoginBonus");
        // The profile is read afresh from the server's store, so the check covers what was saved
        // and not just what the screen showed.
        Assert.Equal(99, server.Game.Exclusively(() => new Player(server.Game.Store, OwnServer.First).Get<Profile>().Tutorials[8001]));
    }

    /// <summary>Twenty times the battery ends somewhere on the way.</summary>
    [Fact]
    public void A_load_that_is_killed_again_and_again_is_complete_in_the_end()
    {
        using var server = new OwnServer();
        // Later and later, and each time somewhere within a frame.
        for (var frames = 4; frames < 24; frames++)
        {
            using var play = server.Play(device, "SQ_DataLoad").UntilScene("SQ_DataLoad");
            // The number of rounds grows from 4 to 23, so the kills are spread over the load. A
            // run that reaches the next scene sooner stops there and is killed too.
            GoOn(play, "SQ_LoginBonus", frames);
            play.KillAmidSteps(frames * 3);
        }

        // This last run has no limit and is not killed; it has to finish from whatever the earlier
        // ones left.
        using (var play = server.Play(device, "SQ_DataLoad").UntilScene("SQ_DataLoad"))
            GoOn(play, "SQ_LoginBonus");
        var installed = Path.Combine(Resources.Folder, InstalledContent.FolderName);
        // Files are compared byte by byte with the installed content, so a half-written one is
        // found as well as a missing one. Left out are paths with jsons in them, movies, bundles
        // of the sub list that are not excepted from it, and the sound folders that Adx2Const
        // exempts.
        foreach (var file in Directory.EnumerateFiles(installed, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(installed, file)).Where(IsOfMainPacks))
            Assert.True(File.ReadAllBytes(Path.Combine(installed, file)).AsSpan().SequenceEqual(File.ReadAllBytes(Path.Combine(device, file))), file);

        // The rest comes when somebody needs it.
        static bool IsOfMainPacks(string file) =>
            !file.Contains("jsons", StringComparison.Ordinal) && !file.StartsWith(AssetBundleConst._STR_MOVIE_DIR, StringComparison.Ordinal)
            && (file.StartsWith("Archive/", StringComparison.Ordinal)
                ? file["Archive/".Length..] is var bundle && (!AssetBundleConst.IsSubList(bundle) || AssetBundleConst.IsExceptListFromSub(bundle))
                : !Adx2Const.IsExceptDownLoadDirectory(file));

        // A round is one step and perhaps a tap. The steps spent around a tap are not counted, so
        // a run may last longer than its number of frames.
        static void GoOn(Play play, string scene, int frames = int.MaxValue)
        {
            for (; frames > 0 && play.Step().Scene != scene; frames--)
                if (play.IsShown("はい"))
                    play.Step(12).Tap("はい").Step(12);
                else if (play.IsShown(Depart))
                    play.Tap(Depart).UntilGone(Depart);
        }
    }
}

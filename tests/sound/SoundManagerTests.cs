/*
 * Tests loading, playing and downloading of sounds with small cue sheets that are made on the
 * spot. The constructor points the data folder to a temporary one, writes three sheets there and
 * sets up the manager, the Adx2Manager and the installer on one node. Most tests call Load first
 * and then move on by frames with Step and Until, or by seconds with Clock.Skip. The data folder,
 * the server settings and SVO.fileListName are shared by the whole program, so the order in the
 * constructor and the cleaning up in Dispose matter.
 */
using System.Net;
using System.Text;
using Tomoshibi.Content.Sounds;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi.Tests;

/// <summary>The sound service with sheets that lie in the folder of downloaded sounds, without a sound device.</summary>
public sealed class SoundManagerTests : Stage
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi").FullName;
    readonly SoundManagerCtrl sound;

    public SoundManagerTests()
    {
        // This comes first, since WriteSheet asks for the install path and the sheets have to lie
        // where the manager looks for them.
        Files.DataFolder = folder;
        Preferences.Open();
        WriteSheet("effects", CATEGORY.SE, "a", "b");
        WriteSheet("music", CATEGORY.BGM, "home", "quest");
        WriteSheet("voices", CATEGORY.VOICE, "hello");
        var root = new Node("Sound");
        sound = root.Add<SoundManagerCtrl>();
        root.Add<Adx2Manager>();
        root.Add<Adx2Installer>();
        // One frame lets the new components start before a test uses them.
        Step();
    }

    public override void Dispose()
    {
        // The stage and the engine close before the folder with their sheets is deleted. The two
        // settings are put back because they outlive the test.
        base.Dispose();
        SoundEngine.Close();
        ServerSettings.Set("content", "");
        SVO.fileListName = null;
        Directory.Delete(folder, recursive: true);
    }

    void WriteSheet(string name, CATEGORY category, params string[] cues)
    {
        Directory.CreateDirectory(GetLocalInstallPath());
        File.WriteAllBytes(Path.Combine(GetLocalInstallPath(), name + EXTENSION_ACB), MakeSheet(category, cues));
    }

    /// <summary>Every cue lasts half a second; music goes on.</summary>
    static byte[] MakeSheet(CATEGORY category, params string[] cues)
    {
        // Half of Recording.Rate is the number of samples in half a second.
        var tone = new Recording(1);
        tone.Add([.. Enumerable.Range(0, Recording.Rate / 2).Select(static i => 0.3f * MathF.Sin(i * 0.05f))], 0, 1f, 1f);
        // Music gets a start and an end to repeat between, here the whole tone. The other waves
        // run once and are over after 0.5 seconds.
        var wave = category == CATEGORY.BGM ? MadeWave.Of(tone, 0, tone.Length) : MadeWave.Of(tone);
        // The sound data lies in the sheet itself, without a companion, which is why the loads
        // below pass null for the second file.
        return CueSheetFile.Write(cues.Select(cue => new Cue(cue, wave.Wave) { Category = (int)category, IsAlone = category == CATEGORY.VOICE }),
            _ => wave.Data, withCompanion: false).Sheet;
    }

    void Load()
    {
        sound.LoadAsync(CATEGORY.SE, "effects", "effects.acb", null, false);
        sound.LoadAsync(CATEGORY.BGM, "music", "music.acb", null, false);
        sound.LoadAsync(CATEGORY.VOICE, "voices", "voices.acb", null, false);
        // Loading takes some frames, and a cue can't be counted on before m_IsLoading is false.
        Until(() => !sound.m_IsLoading);
    }

    int Playing => sound.SEAudioSources.Count(static player => player.IsPlaying());

    [Fact]
    public void A_spoken_line_is_heard_to_its_end_and_the_mouth_stops_with_it()
    {
        Load();
        var person = Copy("common/illustration_view").GetInChildren<EmoteCtrl>()!;
        var speaker = new Node("speaker").Add<EmoteVoiceSynchronicity>();
        speaker.Play(person, "hello", new(), false);
        // No sheet has this cue. Asking for it must not disturb the line that is being spoken.
        speaker.Play(person, "nothing", new(), false);
        Assert.True(speaker.m_IsPlaying && person.IsTalking && sound.IsPlayingAnyVoice());

        Until(() => !sound.IsPlayingAnyVoice());
        // The voice ends first and the speaker notices it afterwards, so for a moment the mouth
        // still moves.
        Assert.True(person.IsTalking);
        Until(() => !speaker.m_IsPlaying);
        Assert.False(person.IsTalking);

        speaker.Play(person, "hello", new(), false);
        speaker.Stop(person);
        // Stop ends the speaker and the mouth, but the voice itself is heard on.
        Assert.True(!speaker.m_IsPlaying && !person.IsTalking && sound.IsPlayingAnyVoice());
    }

    [Fact]
    public void Completions_wait_for_all_loads_also_for_a_sheet_that_is_missing()
    {
        var order = new List<string>();
        // Each completion notes its number and its frame, such as "1 57". All three must carry the
        // same frame and come in the order of the calls, although one sheet is missing and one
        // list of voices is empty.
        sound.LoadAsync(CATEGORY.SE, "effects", "effects.acb", null, false, () => order.Add($"1 {Clock.FrameCount}"));
        sound.LoadAsync(CATEGORY.SE, "missing", "missing.acb", "missing.awb", false, () => order.Add($"2 {Clock.FrameCount}"));
        sound.LoadVoicesAsync(CATEGORY.VOICE, "voice_{0}", "voice_{0}.acb", null, [], false, () => order.Add($"3 {Clock.FrameCount}"));
        Until(() => !sound.m_IsLoading);

        var frame = order[0].Split(' ')[1];
        Assert.Equal([$"1 {frame}", $"2 {frame}", $"3 {frame}"], order);
        // A missing sheet counts as loaded, so nobody waits for it for ever.
        Assert.True(sound.IsLoadSoundData(CATEGORY.SE, "missing"));
    }

    [Fact]
    public void What_ships_with_the_program_is_enough_until_the_first_download()
    {
        sound.LoadCommonSoundAsync();
        Until(() => !sound.m_IsLoading);
        sound.PlayBGM("bgm000001");
        sound.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        // COMMON_SE_MAXNUM brings no sound: of the two effects asked for, one is counted.
        sound.PlayCommonSE(SoundManagerCtrl.COMMON_SE_MAXNUM);
        sound.PlayVoice("title");
        Assert.Equal((true, 1, true), (sound.IsPlayingAnyBGM(), Playing, sound.IsPlayingAnyVoice()));
    }

    [Fact]
    public void An_effect_asked_for_twice_in_a_frame_is_heard_once()
    {
        Load();
        sound.PlaySE("a");
        sound.PlaySE("a");
        Assert.Equal(1, Playing);
        Step();
        // An effect is dropped if it is the same as the one asked for just before in that frame.
        // With b in between, the second a is heard too. The a from the frame before and these
        // three make 4; stopping a ends three of them and leaves b.
        sound.PlaySE("a");
        sound.PlaySE("b");
        sound.PlaySE("a");
        Assert.Equal(4, Playing);
        sound.StopSound(CATEGORY.SE, "a");
        Assert.Equal(1, Playing);
    }

    [Fact]
    public void A_voice_plays_at_once_and_ends_when_its_length_says()
    {
        Load();
        sound.PlayVoice("voices", "hello");
        Assert.True(sound.IsPlayingAnyVoice());
        // The voice lasts 0.5 seconds: after 0.4 it is still heard, after 0.6 it is over.
        Clock.Skip(0.4);
        Assert.True(sound.IsPlayingAnyVoice());
        Clock.Skip(0.2);
        Assert.False(sound.IsPlayingAnyVoice());
    }

    [Fact]
    public void Music_goes_on_until_another_is_wanted_and_volume_fades_within_its_borders()
    {
        Load();
        sound.PlayBGM("home", 1f, false);
        // Twenty seconds are forty times the length of the tone, so the music must have repeated.
        Clock.Skip(20);
        Assert.True(sound.IsPlayBGMbyName("home"));
        sound.PlayBGM("quest", 1f, false);
        Assert.True(sound.IsPlayBGMbyName("quest"));
        sound.StopAllBGM();
        Assert.False(sound.IsPlayingAnyBGM());
        // After StopAllBGM the same piece must start anew and not pass for one that is playing
        // already.
        sound.PlayBGM("quest", 1f, false);
        Assert.True(sound.IsPlayingAnyBGM());

        // 1.7 is held at 1, as the first volume and the one after the reset show.
        sound.SetMainVolume(CATEGORY.BGM, 1.7f);
        sound.SetFadeCategoryVolume(CATEGORY.BGM, 0f, 0.5f);
        var volumes = new List<float>();
        // The loop reads the volume and then steps one frame, so the first value is from before
        // its first step. The volume may never rise, and it must rest at exactly 0 by the
        // twentieth reading.
        for (var i = 0; i < 20; i++, Step())
            volumes.Add(SoundEngine.GetVolume(0));
        Assert.InRange(volumes[0], 0.9f, 1f);
        Assert.Equal(volumes.OrderDescending(), volumes);
        Assert.Equal(0f, volumes[^1]);
        // The reset takes back the fade and leaves the main volume, so the result is 1 again.
        sound.ResetSubVolume(CATEGORY.BGM);
        Assert.Equal(1f, SoundEngine.GetVolume(0));
    }

    [Fact]
    public void Only_listed_sounds_that_are_needed_are_fetched_and_none_leaves_the_folder()
    {
        using var server = new HttpListener();
        server.Prefixes.Add($"http://127.0.0.1:{FreePort()}/");
        server.Start();
        var asked = new List<string>();
        // The server answers in the background until the listener is disposed; then
        // GetContextAsync throws and the loop ends.
        _ = Task.Run(async () =>
        {
            while (true)
            {
                var context = await server.GetContextAsync();
                var name = context.Request.Url!.AbsolutePath;
                // The list is filled from the server's thread, hence the lock. What follows the
                // platform's folder is the name as it stands in the list.
                lock (asked)
                    asked.Add(name.Split("/Android/")[1]);
                // One file has a size, one has none, one would leave the folder and one line has
                // no fields at all. The line ends are mixed on purpose.
                var bytes = name.EndsWith(".list", StringComparison.Ordinal)
                    ? Encoding.UTF8.GetBytes("effects.acb,new,10\nOutgame/mio.acb,h1\r\n../evil.acb,h2,3\nbroken")
                    : MakeSheet(CATEGORY.VOICE, "hello");
                context.Response.ContentLength64 = bytes.Length;
                await context.Response.OutputStream.WriteAsync(bytes);
                context.Response.Close();
            }
        });
        ServerSettings.Set("content", server.Prefixes.First().TrimEnd('/'));
        SVO.fileListName = "v7";

        var installer = SA.m_Adx2Installer;
        var finished = 0;
        // With Assert.Fail as the callback for errors, any trouble that is reported fails the
        // test.
        installer.StartRoutine(installer.CoCheckFiles(Assert.Fail, () => finished++));
        Until(() => finished == 1);
        // Only the 10 of effects.acb counts: mio.acb has no size and waits until it is wanted, and
        // the 3 of the file outside the folder are left out.
        Assert.Equal(10, installer.GetInstallListTotalSize());
        installer.StartRoutine(installer.CoExecute(Assert.Fail, () => finished++));
        Until(() => finished == 2);
        // The version is noted by now, so the second check asks the server for nothing.
        installer.StartRoutine(installer.CoCheckFiles(Assert.Fail, () => finished++));
        Until(() => finished == 3);
        Assert.Equal(["external_sound.list", "effects.acb"], asked);

        // Two who want the same file share one transfer.
        sound.LoadAsync(CATEGORY.VOICE, "mio", "Outgame/mio.acb", null, false);
        sound.LoadAsync(CATEGORY.VOICE, "mio in the list", "Outgame/mio.acb", null, false);
        Until(() => !sound.m_IsLoading);
        sound.PlayVoice("mio", "hello");
        Assert.True(sound.IsPlayingAnyVoice());
        Assert.Equal(["external_sound.list", "effects.acb", "Outgame/mio.acb"], asked);
        Assert.False(File.Exists(Path.Combine(folder, "evil.acb")));

        // What can't be noted on a full device holds up nobody.
        File.Delete(installer.VersionFilePath);
        // A folder where the version file should be makes writing it fail, and the check must
        // finish all the same.
        Directory.CreateDirectory(installer.VersionFilePath);
        installer.StartRoutine(installer.CoCheckFiles(Assert.Fail, () => finished++));
        Until(() => finished == 4);
    }

    [Fact]
    public void A_voice_without_room_is_given_up_and_what_the_game_needs_is_asked_about()
    {
        SVO.fileListName = "v7";
        var (installer, voice) = (SA.m_Adx2Installer, Path.Combine(GetLocalInstallPath(), "Outgame/mio.acb"));
        // The noted version equals the wanted one, so the check is content with the list in the
        // folder and needs no server.
        File.WriteAllText(installer.VersionFilePath, "v7");
        File.WriteAllText(Path.Combine(GetLocalInstallPath(), EXTERNAL_SOUND_LIST_NAME), "Outgame/mio.acb,h1");
        // No file can take a folder's place.
        Directory.CreateDirectory(voice);
        var (told, isChecked) = ("", false);
        // The installer keeps this callback beyond the check, so what goes wrong in a later
        // transfer is told through it.
        installer.StartRoutine(installer.CoCheckFiles(detail => told = detail, () => isChecked = true));
        Until(() => isChecked);

        // A voice that can't be stored is given up in silence, and the loading still ends. The
        // same file asked for through InstallInternal is reported, with its path in the message.
        sound.LoadAsync(CATEGORY.VOICE, "mio", "Outgame/mio.acb", null, false);
        Until(() => !sound.m_IsLoading);
        Assert.Equal("", told);
        installer.StartRoutine(installer.InstallInternal("", voice));
        Until(() => told.Length > 0);
        Assert.Contains("Outgame", told, StringComparison.Ordinal);
    }

    static int FreePort()
    {
        // Port 0 lets the system choose a free one. The probe is closed on return, so the server
        // can take the port.
        using var probe = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}

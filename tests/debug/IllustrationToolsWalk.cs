/*
 * Drives the scenes and panels for illustrations, places and voices by taps, then checks texts,
 * sounds and values read from the running game. Most tests start the game right in the scene they
 * need, with --debug, and Open fetches further panels from the drawer. The voice test compares the
 * music volume at two moments, so its order of reading and tapping matters. The last test starts
 * without the switch and expects the drawer's handle to be missing.
 */
namespace Tomoshibi.Tests;

/// <summary>The tools around illustrations and voices, as somebody who makes the game uses them.</summary>
public sealed class IllustrationToolsWalk
{
    static Play Open(Play play, string tool) => play.Tap("Front/Handle").Tap("Drawer/View/Content/" + tool).Step(5).Tap("Front/Handle").Step();

    [Fact]
    public void Anybody_shows_faces_and_signs_on_the_screen_of_a_story()
    {
        using var play = Play.Start("SQ_Debug_Emote", null, "--debug").UntilScene("SQ_Debug_Emote").Until("Menu");
        play.Tap("Menu/Person").Tap("ハルカゼ").Tap("People/Load").Step(60).Tap("People/Close");
        play.Tap("Menu/Move").Tap("驚き").Tap("Moves/Timelines/Play").Step(20).Picture("tool-illustration-face", always: true);
        // The movement is read by name from the player itself, as the stored picture alone would
        // not tell which one runs.
        Assert.Equal("驚き", play.Read<string>("IllustrationPlayer.PlayingTimelines.0"));
        play.Tap("Moves/Close").Tap("Menu/Sign").Tap("QUESTION").Until("sign_question(Clone)").Step(20).Picture("tool-illustration-sign", always: true);
        play.Tap("Signs/Close").Tap("TextOff").Drag("Canvas/Touch", 150f, 0f).Step(20).Picture("tool-illustration-story", always: true);
        Open(play.Tap("TextOn"), "いまいる人").Tap("Load").Step(20).Picture("tool-illustration-panel", always: true);
        play.Tap("いまいる人/Close");
        play.Tap("Menu/End").UntilShows("デバッグシーンを終了して").Tap("終わる").UntilScene("SQ_GameStart");
    }

    [Fact]
    public void Places_of_people_are_tried_out_and_read()
    {
        using var play = Play.Start("EmotePosition", null, "--debug").UntilScene("EmotePosition");
        play.Tap("ShowPeople").Tap("c00570").Step(60).Tap("ShowPlayer").Tap("PlayerPanel/10").Tap("PlayerPanel/Up").Step(2);
        Assert.Contains("232", play.Texts("PlayerPanel"));
        play.Picture("tool-position", always: true);
    }

    [Fact]
    public void Coarser_people_cost_less()
    {
        using var play = Play.Start("TestEmoteScene", null, "--debug").UntilScene("TestEmoteScene").Step(60);
        play.Picture("tool-fineness", always: true);
        play.Tap("パラムテクスチャーボタン").Shows("TexWidth:1024").Tap("驚くボタン").Step(20).Picture("tool-fineness-half", always: true);
    }

    /// <summary>The panels come with every scene; the music is low only while somebody listens.</summary>
    [Fact]
    public void Voices_are_heard_and_the_music_comes_back()
    {
        using var play = Play.Start("SQ_Setting", null, "--debug").UntilScene("SQ_Setting").Step(30);
        // Read before the voice panel opens, as the value that the volume must come back to.
        var music = play.Read<float>("SoundManagerCtrl.MainVolume.0");
        Open(play, "声").Tap("c00130").Tap("Load").UntilShows("ロード済み").Picture("tool-voices", always: true);
        // The result is dropped. The call stands before the tap so that the next one answers for
        // the line just played.
        play.Heard();
        play.Tap("Lines/View/Content/v0101").Step(5);
        Assert.Contains("v0101", play.Heard());
        // Another tool is picked without closing the voices by hand; even so the volume must be
        // back at its first value.
        Open(play, "いまいる人");
        Assert.Equal(music, play.Read<float>("SoundManagerCtrl.MainVolume.0"));
        Open(play, "人の細かさ").UntilScene("TestEmoteScene");
    }

    [Fact]
    public void Without_the_switch_there_is_no_way_in()
    {
        using var play = Play.Start().UntilScene("SQ_GameStart", 60f);
        Assert.False(play.IsShown("Front/Handle"));
    }
}

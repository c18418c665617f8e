/*
 * Plays the character page and its viewer by tapping named nodes, then compares game state read by
 * path, positions of nodes and kept files. Nearly every action is wrapped in UntilWaiting, because
 * the page has to be back in its input mode before the next tap. InViewer builds on it and leads
 * from the page into the viewer. The device folder belongs to one test instance and outlives a
 * single play, which is how a restart can be tested; Dispose removes it.
 */
using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>What a person wears, where the person stands, and the viewer.</summary>
public sealed class ViewerWalk : IDisposable
{
    /// <summary>
    /// Places are read in this order before and after, so they are compared pairwise. A widget that
    /// is missing here could move without failing the test.
    /// </summary>
    static readonly string[] widgets = ["Turn", "Lens", "Release", "Across", "System", "Hide", "Return"];

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>
    /// Hands back the same play once the page's mode is INPUT_WAIT_LOOP, so calls can be chained
    /// and nested around each other.
    /// </summary>
    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>
    /// Reads from the inside out: wait for the page, tap EndLine, give it 30 steps, tap Look, wait
    /// for the interface to exist and then for the page to take input again.
    /// </summary>
    static Play InViewer(Play play) => UntilWaiting(UntilWaiting(play).Tap("EndLine").Step(30).Tap("Look").Until("Interface/Safe"));

    /// <summary>A cancelled choice leaves everything as it was; what was decided is there after a restart, at home too.</summary>
    [Fact]
    public void Clothes_and_place_stay_on()
    {
        // The block ends the first play before a second one starts on the same device folder.
        using (var play = UntilWaiting(Play.Start("SQ_CharacterInfo", device, "person=c00570").UntilScene("SQ_CharacterInfo")))
        {
            UntilWaiting(play.Tap("Menu/Next").Step(40).Tap("Second/Costume").Until("cos0057002"));
            UntilWaiting(play.Tap("cos0057002/Choice")).Picture("costume");
            UntilWaiting(play.Tap("Choices/Leave").UntilGone("cos0057002"));
            // Choosing alone decides nothing: after Leave the costume id is still c00570, the same
            // as the person's id.
            Assert.Equal("c00570", play.Read<string>("SVO.on_view_chara.costume_id"));

            UntilWaiting(play.Tap("Second/Costume").Until("cos0057002"));
            UntilWaiting(play.Tap("cos0057002/Choice"));
            UntilWaiting(play.Tap("Choices/Take").UntilGone("cos0057002"));
            UntilWaiting(play.Tap("Second/Place").Until("bg010400"));
            UntilWaiting(play.Tap("bg010400/Choice")).Picture("place");
            UntilWaiting(play.Tap("Choices/Take").UntilGone("bg010400")).Picture("dressed");
            // The favourite shows them on other pages too.
            Assert.Equal(("cos0057002", "bg010400"),
                (play.Read<string>("SVO.user_data.favorite.Main.costume_id"), play.Read<string>("SVO.user_data.favorite.Main.background_id")));
        }
        // Names no person and shares the device folder with the play above, so clothes and place
        // have to come from what was kept there.
        using var later = Play.Start("SQ_MyPage", device).UntilScene("SQ_MyPage").Step(60);
        later.Picture("home");
        Assert.Equal(("cos0057002", "bg010400"), (later.Read<string>("SVO.on_view_chara.costume_id"), later.Read<string>("SVO.on_view_chara.background_id")));
        Assert.Equal("pb_bgm0103", later.Read<string>("SA.m_SoundManagerCtrl.LastBGM"));
    }

    /// <summary>The choice stays on the page, and "back" leads out of it.</summary>
    [Fact]
    public void A_refused_choice_can_be_given_up()
    {
        // Declared before the play and therefore disposed after it, so the server is there as long
        // as the play runs.
        using var server = new OwnServer();
        using var play = UntilWaiting(server.Play(null, "SQ_CharacterInfo", "person=c00570").UntilScene("SQ_CharacterInfo"));
        UntilWaiting(play.Tap("Menu/Next").Step(40).Tap("Second/Costume").Until("cos0057002"));
        UntilWaiting(play.Tap("cos0057002/Choice"));
        // The costume leaves the item box after it was chosen but before it is taken. The page
        // still offers it, and the refusal comes with Take.
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts.Remove("cos0057002"));
        play.Tap("Choices/Take").Step(60).Picture("refused");
        // Closing the message leads back to the open choice, which is why a further step back is
        // needed before the costume is gone from the page.
        UntilWaiting(play.Tap("Paper/Close").Step(20)).Back();
        UntilWaiting(play.UntilGone("cos0057002"));
        Assert.Equal("c00570", play.Read<string>("SVO.on_view_chara.costume_id"));
    }

    /// <summary>Turned to both sides, mirrored, with and without sub menu, hidden: at the end everything stands where it stood.</summary>
    [Fact]
    public void The_viewers_interface_moves_and_comes_back()
    {
        using var play = InViewer(Play.From("SQ_CharacterInfo", "person=c00570"));
        var places = widgets.Select(play.Place).ToArray();
        // Each pass taps Turn, System and Across twice, so every change is undone within the pass.
        // They are interleaved: the menu opens unmirrored and closes mirrored, and the second Turn
        // happens while mirrored. The places must then equal those from before the loop.
        foreach (var side in new[] { "left", "right" })
        {
            UntilWaiting(play.Tap("Turn")).Picture(side);
            UntilWaiting(play.Tap("System").Step(30)).Picture($"{side}_menu");
            UntilWaiting(play.Tap("Across")).Picture($"{side}_menu_mirrored");
            UntilWaiting(play.Tap("System").Step(60));
            UntilWaiting(play.Tap("Turn")).Picture($"mirrored_after_{side}");
            UntilWaiting(play.Tap("Across"));
            Assert.Equal(places, widgets.Select(play.Place));
        }
        // Taken before the drag, since the check is about the difference: the figure has to follow
        // the finger by 150 and 30, rounded because the places are floats.
        var (x, y) = play.Place("Companion");
        play.Drag("Touch", 150f, 30f);
        var (right, up) = play.Place("Companion");
        Assert.Equal((150f, 30f), (MathF.Round(right - x), MathF.Round(up - y)));
        play.Tap("Hide").UntilGone("Turn").Step(12).Picture("hidden");
        play.Tap("Show").Until("Turn");

        // Who has heard enough cuts a line short, and the next tap brings the next one.
        UntilWaiting(play.Tap("System").Step(30)).Tap("Row/Voice").Step(15).Tap("Row/Voice").Step(15).Tap("Row/Voice").Shows("2/30");
    }

    [Fact]
    public void Pictures_are_kept_or_the_player_hears_why_not()
    {
        using var play = InViewer(Play.From("SQ_CharacterInfo", "person=c00570"));
        play.Picture("viewer", always: true);
        var folder = Path.Combine(play.DataFolder, "pictures");
        // Two pictures in a row have to give two files; if the second took the name of the first,
        // the count would stay at one.
        UntilWaiting(play.Tap("Release"));
        UntilWaiting(play.Tap("Release"));
        var kept = Directory.GetFiles(folder, "*.png");
        Assert.Equal(2, kept.Length);
        // A file that cannot be decoded gives the default of (0, 0) here and so fails the
        // comparison instead of raising a null error.
        Assert.Equal((1334, 750), (Texture.Decode(File.ReadAllBytes(kept[0])) is { } picture ? (picture.Width, picture.Height) : default));

        // A plain file takes the folder's name, so the next picture cannot be written. The page
        // has to say so and take input again after the message is closed.
        Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "");
        UntilWaiting(play.Tap("Release").UntilShows("写真を残せませんでした").Tap("Paper/Close").UntilGone("Paper/Close"));
        play.Tap("Lens").UntilShows("つかえるカメラが見つかりませんでした");
    }
}

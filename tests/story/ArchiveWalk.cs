namespace Tomoshibi.Tests;

/// <summary>What was won, heard and seen can be had again.</summary>
public sealed class ArchiveWalk
{
    [Fact]
    public void Try()
    {
        using var play = Play.From("SQ_Archive");
        play.Until("Frames/Four").Step(75).Picture("archive", always: true);
        play.Tap("Frames/Three").Until("Songs").Step(20).Picture("archive-kinds", always: true);
        play.Tap("Songs").UntilShows("ひとつ足りない").Step(20).Picture("archive-songs", always: true);
        play.Tap("ひとつ足りない").Step(30).Picture("archive-song", always: true);
        play.Tap("ひとつ足りない").Step(30);
        play.Back().Until("Voices").Tap("Voices").UntilShows("近道").Tap("Plate").Step(20).Picture("archive-voice", always: true);
        play.Back().Until("Voices").Step(20).Back().Until("Frames/Four").Step(30).Tap("Frames/Four").UntilShows("祭りの夜").Step(20).Picture("archive-films", always: true);
        play.Back().Until("Frames/Four").Step(30).Tap("Frames/Two").Until("Banner").Step(20).Picture("archive-events", always: true);
        play.Tap("Banner").Step(60).Picture("archive-dark", always: true);
        play.Back().Until("Banner").Step(20).Back().Until("Frames/Four").Step(30).Tap("Frames/One").Step(60).Picture("archive-chapters", always: true);
        play.Tap("Title").Step(60).Picture("archive-quests", always: true);
    }
}

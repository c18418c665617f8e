/*
 * Decodes the waves of a cue sheet and measures the samples: one common loudness, no peak at full
 * scale, and a seam without a click where a wave loops. The flag of the theory picks the folder,
 * the game's resources for sheets that ship or the server's sounds for the others. The cue list is
 * read first, because it says where each wave lies and in which of two files.
 */
using Tomoshibi.Content.Sounds;

namespace Tomoshibi.Tests;

public sealed class SoundFigureTests
{
    [Theory]
    [InlineData("internal_se", true)]
    [InlineData("internal_bgm", true)]
    [InlineData("internal_voice", true)]
    [InlineData("external_se_common", false)]
    [InlineData("external_se_outgame", false)]
    [InlineData("external_se_battle", false)]
    [InlineData("external_bgm", false)]
    [InlineData("Battle/battle_voice_c00130", false)]
    public void All_sounds_are_equally_loud_and_whole_and_music_goes_on_without_a_click(string sheet, bool ships)
    {
        byte[] Read(string ending) =>
            File.ReadAllBytes(ships
                ? Resources.FileOf($"Sound/Android/{sheet}{ending}")!
                : Path.Combine(Resources.Folder, "server/ExternalSounds/Android", sheet + ending));
        var file = Read(Adx2Const.EXTENSION_ACB);
        // Cues may share a wave. Each wave is decoded once, so a failure names the first cue that
        // uses it.
        var cues = CueSheetFile.Read(file)!.DistinctBy(static cue => cue.Wave).ToArray();
        Assert.NotEmpty(cues);
        // The first cue decides for the whole sheet which file the offsets count in, so the waves
        // of one sheet must lie together.
        var data = cues[0].Wave.IsInCompanion ? Read(Adx2Const.EXTENSION_AWB) : file;
        Parallel.ForEach(cues, cue =>
        {
            var wave = cue.Wave;
            var sound = Recording.Read(wave, data.AsSpan((int)wave.Offset, wave.Size).ToArray());
            Assert.True(Math.Abs(Loudness.Of(sound) - SheetTexts.Loud) < 1f, $"{cue.Name}: {Loudness.Of(sound)} dB");
            Assert.True(sound.Channels.Max(static channel => channel.Max(Math.Abs)) < 1f, $"{cue.Name} is cut off");
            // A negative start means that the wave has no loop. The return ends the work on this
            // cue alone.
            if (wave.LoopStart < 0)
                return;
            foreach (var channel in sound.Channels)
            {
                var difference = 0f;
                // What follows the loop's end must match what follows its start for a hundredth of
                // a second; at a rate of 48000 that would be 480 samples. The recording therefore
                // has to go on that far past LoopEnd.
                for (var i = 0; i < Recording.Rate / 100; i++)
                    difference = Math.Max(difference, Math.Abs(channel[wave.LoopStart + i] - channel[wave.LoopEnd + i]));
                Assert.True(difference < 0.008f, $"{cue.Name} sounds different by {difference} where it begins again");
            }
        });
    }
}

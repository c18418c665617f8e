using Tomoshibi.Engine;

namespace Tomoshibi.Content.Sounds;

/// <summary>An encoded sound with what its sheet says about it; stored as a sheet of its own while it waits in the cache.</summary>
sealed record MadeWave(Wave Wave, byte[] Data)
{
    public static MadeWave Of(Recording sound, int loopStart = -1, int loopEnd = 0) => new(new Wave
    {
        Rate = Recording.Rate,
        Channels = sound.Channels.Length,
        Frames = sound.Length,
        LoopStart = loopStart,
        LoopEnd = loopEnd,
        Envelope = Loudness.Envelope(sound),
    }, VorbisFile.Encode(sound));

    public byte[] Store() => CueSheetFile.Write([new("", Wave)], _ => Data, withCompanion: false).Sheet;

    public static MadeWave Load(byte[] stored)
    {
        var wave = CueSheetFile.Read(stored)![0].Wave;
        return new(wave, stored[(int)wave.Offset..(int)(wave.Offset + wave.Size)]);
    }
}

/*
 * Keeps the cues of one sheet by name and opens the Vorbis data of their waves. The constructor
 * has CueSheetFile.Read parse the bytes and holds on to them, since Open reads embedded waves
 * straight from that array; companion waves are read from disk at each call.
 */
namespace Tomoshibi.Engine;

/// <summary>A registered sheet of named sounds.</summary>
public sealed class CueSheet
{
    readonly Dictionary<string, Cue> cues = new(StringComparer.Ordinal);
    readonly byte[] content = [];
    readonly string? companion;

    internal CueSheet(string name, byte[]? content, string? companion)
    {
        Name = name;
        this.companion = companion;
        if (content is null || CueSheetFile.Read(content) is not { } read)
            return;
        this.content = content;
        HasData = true;
        foreach (var cue in read)
        {
            // Mixer.Forget finds a sheet's decoded sounds through this link.
            cue.Wave.Sheet = this;
            // Of two cues with the same name the later one wins.
            cues[cue.Name] = cue;
        }
    }

    public string Name { get; }
    /// <summary>False when the file was missing or unreadable.</summary>
    public bool HasData { get; }
    public IReadOnlyCollection<string> Cues => cues.Keys;
    public bool Has(string cue) => cues.ContainsKey(cue);

    public Cue? Find(string cue) => cues.GetValueOrDefault(cue);

    /// <summary>The wave's Vorbis data, from memory or from the companion file.</summary>
    internal Stream Open(Wave wave)
    {
        if (!wave.IsInCompanion)
            return new MemoryStream(content, checked((int)wave.Offset), wave.Size, writable: false);
        if (companion is null)
            throw new FileNotFoundException($"sheet {Name} has no companion file");
        var data = new byte[wave.Size];
        using var file = File.OpenHandle(companion);
        for (var done = 0; done < data.Length;)
        {
            // A read may bring fewer bytes than asked for, so the next one continues behind what
            // is done.
            var count = RandomAccess.Read(file, data.AsSpan(done), wave.Offset + done);
            if (count == 0)
                throw new EndOfStreamException($"{companion} is too short");
            done += count;
        }
        return new MemoryStream(data, writable: false);
    }
}

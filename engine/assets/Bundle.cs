using System.Buffers.Binary;
using System.Text;

namespace Tomoshibi.Engine;

/// <summary>
/// A file of assets in the game's own format. Assets are found by full name, case ignored, and by type.
/// After the signature stand the length of the asset list (4 bytes, little endian), the list, and the assets' bytes;
/// places in the list count from the list's end.
/// </summary>
public sealed class Bundle : AssetSource
{
    const string SceneKind = nameof(Scene);

    static readonly List<WeakReference<Bundle>> opened = [];

    ReadOnlyMemory<byte> content;

    Bundle(ReadOnlyMemory<byte> content, string list)
    {
        this.content = content;
        Take(AssetEntry.ReadAll(list));
        lock (opened)
        {
            opened.RemoveAll(static weak => !weak.TryGetTarget(out _));
            opened.Add(new(this));
        }
    }

    /// <summary>What a template borrows from a bundle that was opened for it.</summary>
    internal static object? LoadFromNeighbour(Type type, string name)
    {
        Bundle[] others;
        lock (opened)
            others = [.. opened.Select(static weak => weak.TryGetTarget(out var bundle) ? bundle : null).OfType<Bundle>()];
        return Array.Find(others, bundle => bundle.Has(type, name))?.Load(type, name);
    }

    /// <summary>An opened bundle that brought a scene of that name. Bundles name scenes by their files.</summary>
    internal static (Bundle Source, string Path)? WithScene(string name)
    {
        lock (opened)
            foreach (var weak in opened)
                if (weak.TryGetTarget(out var bundle) && bundle.SceneNames.FirstOrDefault(path => Path.GetFileNameWithoutExtension(path) == name) is { } found)
                    return (bundle, found);
        return null;
    }

    /// <summary>The first eight bytes of every bundle.</summary>
    public static ReadOnlySpan<byte> Signature => "TMBNDL1\0"u8;

    /// <summary>The request ends without a bundle when the file is missing or is none.</summary>
    public static AssetRequest<Bundle> Open(string path) => Open(() => File.Exists(path) ? File.ReadAllBytes(path) : []);
    /// <summary>From a buffer, which may have 17 to 32 more bytes of zero at its end.</summary>
    public static AssetRequest<Bundle> Open(byte[] content) => Open(() => content);

    static AssetRequest<Bundle> Open(Func<byte[]> read)
    {
        var request = new AssetRequest<Bundle>();
        _ = Jobs.Run(() =>
        {
            Bundle? bundle = null;
            try
            {
                bundle = Parse(read());
            }
            finally
            {
                MainThread.Post(() => request.Finish(bundle));
            }
        });
        return request;
    }

    /// <summary>Null when the bytes are no bundle.</summary>
    public static Bundle? Parse(ReadOnlyMemory<byte> bytes)
    {
        var start = Signature.Length + 4;
        if (bytes.Length < start || !bytes.Span.StartsWith(Signature))
            return null;
        var length = BinaryPrimitives.ReadInt32LittleEndian(bytes.Span[Signature.Length..]);
        if (length < 0 || length > bytes.Length - start)
            return null;
        return new(bytes[(start + length)..], Encoding.UTF8.GetString(bytes.Span.Slice(start, length)));
    }

    /// <summary>The bytes of a bundle. An entry's place is not used, except a sprite's, which names its texture.</summary>
    public static byte[] Write(IEnumerable<(AssetEntry Entry, byte[] Bytes)> assets)
    {
        using var body = new MemoryStream();
        var list = new List<AssetEntry>();
        foreach (var (entry, bytes) in assets)
        {
            list.Add(entry.Kind == nameof(Sprite) ? entry : entry with { Place = $"{body.Position} {bytes.Length}" });
            body.Write(bytes);
        }
        var names = Encoding.UTF8.GetBytes(AssetEntry.WriteAll(list));
        var length = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, names.Length);
        return [.. Signature, .. length, .. names, .. body.ToArray()];
    }

    public IReadOnlyList<string> Names => [.. Entries.Where(entry => entry.Kind != SceneKind).Select(entry => entry.Name)];
    public IReadOnlyList<string> SceneNames => [.. Entries.Where(entry => entry.Kind == SceneKind).Select(entry => entry.Name)];

    /// <summary>Closes the bundle; what was taken from it stays.</summary>
    public void Unload()
    {
        Take([]);
        Templates.Clear();
        content = default;
    }

    internal override AssetSource Behind => Resources.Source;

    internal override ScreenFile? FindScreen(string path) =>
        (Find(nameof(Node), path) ?? Find(SceneKind, path)) is { } entry && Read(entry) is { } bytes ? new(path, () => new MemoryStream(bytes)) : null;

    protected override byte[]? Read(AssetEntry entry)
    {
        if (entry.Place.Split(' ') is not [var start, var length] || !int.TryParse(start, out var from) || !int.TryParse(length, out var count))
            return null;
        return from < 0 || count < 0 || from > content.Length - count ? null : content.Slice(from, count).ToArray();
    }
}

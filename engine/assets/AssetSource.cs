/*
 * Turns a list of entries into shared, typed assets. A subclass hands its list to Take and
 * supplies bytes through Read and markup through FindScreen. Load passes fonts, materials,
 * shaders, nodes and components to their own finders; other classes go through a weak cache and,
 * on a miss, to Make, which picks a reader by class. LoadLater does the same from a job and ends
 * its request on the main thread, so the cache is shared between threads and guarded by its lock.
 */
namespace Tomoshibi.Engine;

/// <summary>Named assets from one place: the program's folder or a bundle. Names ignore case; a missing one, or one of another class, is null.</summary>
public abstract class AssetSource
{
    /// <summary>
    /// Keyed by the exact class that Load is asked for. Sprite is absent because Make builds it
    /// from its entry's numbers and a texture.
    /// </summary>
    static readonly Dictionary<Type, Func<string, byte[], object?>> readers = new()
    {
        [typeof(Texture)] = static (_, bytes) => Texture.Decode(bytes),
        [typeof(DataAsset)] = static (name, bytes) => new DataAsset(name, bytes),
        [typeof(Figure)] = Figure.Read,
        [typeof(Illustration)] = Illustration.Read,
        [typeof(Mesh)] = static (_, bytes) => Mesh.FromObj(global::System.Text.Encoding.UTF8.GetString(bytes)),
    };

    Dictionary<string, AssetEntry> entries = [];
    /// <summary>
    /// Weak, so the cache alone keeps no asset alive, yet whoever loads one still in use gets the
    /// same object.
    /// </summary>
    readonly Dictionary<string, WeakReference<object>> loaded = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Templates that are made already, by path.</summary>
    internal readonly Dictionary<string, Node> Templates = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Things of that class come from files, and all who show one share it.</summary>
    internal static bool IsAsset(Type type) => readers.Keys.Any(type.IsAssignableTo);

    public IReadOnlyCollection<AssetEntry> Entries => entries.Values;

    /// <summary>Where templates of this source look for what it does not have.</summary>
    internal virtual AssetSource? Behind => null;

    /// <summary>The markup of a scene or template.</summary>
    internal abstract ScreenFile? FindScreen(string path);

    protected abstract byte[]? Read(AssetEntry entry);

    protected AssetEntry? Find(string kind, string name) => entries.GetValueOrDefault(KeyOf(kind, name));

    protected void Take(IEnumerable<AssetEntry> list)
    {
        // Filled aside and then swapped in, so a lookup meanwhile never meets a half-filled list.
        // Of two entries with the same key the later wins.
        var taken = new Dictionary<string, AssetEntry>(StringComparer.OrdinalIgnoreCase);
        foreach (var entry in list)
            taken[KeyOf(entry.Kind, entry.Name)] = entry;
        entries = taken;
        // A key may now stand for other bytes, so what was loaded under the old list must not be
        // handed out again.
        lock (loaded)
            loaded.Clear();
    }

    public T? Load<T>(string name) where T : class => (T?)Load(typeof(T), name);

    internal object? Load(Type type, string name)
    {
        if (type == typeof(Font))
            return Has(type, name) ? Font.Find(name) : null;
        if (type == typeof(Material))
            return Material.Find(name);
        if (type == typeof(Shader))
            return Shader.Find(name);
        if (type == typeof(Node))
            return Engine.Templates.Find(name, this);
        if (type.IsAssignableTo(typeof(Component)))
            return Engine.Templates.Find(name, this) is { } template ? template.Get(type) : null;

        // The key uses the class's short name, so an entry's Kind must match it, as in
        // "Texture:ui/star".
        var key = KeyOf(type.Name, name);
        lock (loaded)
            if (loaded.TryGetValue(key, out var weak) && weak.TryGetTarget(out var known))
                return known;
        // Outside the lock: another thread's large picture must not hold up the frame.
        if (Make(type, name, key) is not { } asset)
            return null;
        lock (loaded)
        {
            // Two threads may have made the same asset at once; the first one stored wins, so both
            // callers share it.
            if (loaded.TryGetValue(key, out var weak) && weak.TryGetTarget(out var faster))
                return faster;
            loaded[key] = new(asset);
            return asset;
        }
    }

    object? Make(Type type, string name, string key)
    {
        // Without an entry of its own, a sprite is the whole texture of the same name.
        if (!entries.TryGetValue(key, out var entry))
            return type == typeof(Sprite) && Load(typeof(Texture), name) is Texture whole ? new Sprite(whole) { Name = whole.Name } : null;
        // A sprite's Place is a texture's name, loaded through the cache so that sprites of one
        // sheet share it.
        if (type == typeof(Sprite))
            return Load(typeof(Texture), entry.Place) is Texture texture ? entry.ToSprite(texture) : null;
        if (!readers.TryGetValue(type, out var reader) || Read(entry) is not { } bytes)
            return null;
        var asset = reader(entry.Name, bytes);
        if (asset is Texture { Name: "" } picture)
            picture.Name = entry.Name;
        return asset;
    }

    /// <summary>Whether <see cref="Load"/> would find it, without loading.</summary>
    internal bool Has(Type type, string name)
    {
        if (type == typeof(Font))
            return name is "Bold" or "Medium";
        if (type == typeof(Material))
            return Material.Find(name) is not null;
        if (type == typeof(Shader))
            return Shader.Find(name) is not null;
        if (type == typeof(Node))
            return FindScreen(name) is not null;
        // Reads the markup without building the template; only components directly on the root
        // count, not those on child objects.
        if (type.IsAssignableTo(typeof(Component)) || type.IsInterface)
            return FindScreen(name) is { } file && Markup.Read(file, FindScreen, static _ => { }) is { } root
                && root.Children.Exists(child => !child.IsObject && ComponentTypes.Find(child.Name, out _) is { } found && found.IsAssignableTo(type));
        // Asks the list alone and reads no bytes; the second half mirrors the whole-texture sprite
        // in Make.
        return entries.ContainsKey(KeyOf(type.Name, name)) || (type == typeof(Sprite) && entries.ContainsKey(KeyOf(nameof(Texture), name)));
    }

    /// <summary>Reads on another thread where the class allows it.</summary>
    public AssetRequest<T> LoadLater<T>(string name) where T : class
    {
        var request = new AssetRequest<T>();
        _ = Jobs.Run(() =>
        {
            T? asset = null;
            try
            {
                // Scene objects are left for the main thread below; other classes are read and
                // decoded here.
                if (!typeof(T).IsAssignableTo(typeof(EngineObject)))
                    asset = Load<T>(name);
                (asset as Texture ?? (asset as Sprite)?.Texture)?.Prepare();
            }
            finally
            {
                // Posted from finally, so a load that throws still ends the request, with a null
                // result.
                MainThread.Post(() =>
                {
                    try
                    {
                        if (typeof(T).IsAssignableTo(typeof(EngineObject)))
                            asset = Load<T>(name);
                    }
                    finally
                    {
                        request.Finish(asset);
                    }
                });
            }
        });
        return request;
    }

    /// <summary>
    /// The kind in front lets a sprite and a texture bear the same name.
    /// </summary>
    static string KeyOf(string kind, string name) => kind + ":" + name;
}

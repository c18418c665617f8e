namespace Tomoshibi.Engine;

/// <summary>Loads and unloads scenes. A scene is a template, or a builder that was defined under its name.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action> builders = new(StringComparer.Ordinal);
    static readonly Queue<object> booked = new();
    static readonly List<Scene> loaded = [];
    static Scene resident = new("resident") { IsLoaded = true };

    /// <summary>New objects belong to it.</summary>
    public static Scene Active { get; private set; } = resident;
    public static IReadOnlyList<Scene> Loaded => loaded;
    /// <summary>Objects that survive every scene change.</summary>
    public static Scene Resident => resident;

    /// <summary>Makes a scene that no builder makes. False when there is none.</summary>
    public static Func<string, bool>? BuildFromTemplate { get; set; } = Templates.BuildScene;

    /// <summary>A scene made by code: the builder creates its objects.</summary>
    public static void Define(string name, Action build) => builders[name] = build;
    public static IEnumerable<string> Defined => builders.Keys;
    public static bool Exists(string name) => builders.ContainsKey(name) || Resources.Source.FindScreen(name) is not null;

    /// <summary>Books a change for the next frame's beginning. The callback runs when the scene's components exist, before their first step.</summary>
    public static SceneLoad Load(string name, SceneMode mode = SceneMode.Single, Action? callback = null)
    {
        var load = new SceneLoad(name, mode, callback);
        booked.Enqueue(load);
        return load;
    }

    /// <summary>Books the end of an additive scene; harmless when it is gone already. The callback runs after its objects' last hooks.</summary>
    public static void Unload(string name, Action? callback = null) => booked.Enqueue((name, callback));

    /// <summary>Moves a top object, with all below it, out of its scene into the resident one.</summary>
    public static void Keep(Node node)
    {
        node.SetParent(null);
        node.MoveTo(resident);
    }

    internal static void RunDue()
    {
        for (var count = booked.Count; count > 0; count--)
        {
            switch (booked.Dequeue())
            {
                case SceneLoad load:
                    Carry(load);
                    break;
                case (string name, var callback):
                    if (loaded.FindLast(scene => scene.Name == name) is { } scene)
                        End(scene);
                    if (callback is Action ended)
                        Frame.Guard(null, name, ended);
                    break;
            }
        }
    }

    internal static void Clear()
    {
        booked.Clear();
        foreach (var scene in loaded.ToArray())
            End(scene);
        foreach (var node in resident.Tops.ToArray())
            EngineObject.Destroy(node);
        Graveyard.Bury();
        resident = new Scene("resident") { IsLoaded = true };
        Active = resident;
    }

    static void Carry(SceneLoad load)
    {
        if (load.Mode == SceneMode.Single)
            foreach (var old in loaded.ToArray())
                End(old);

        var scene = new Scene(load.Name);
        var before = Active;
        loaded.Add(scene);
        Active = scene;
        Frame.Guard(null, load.Name, () => load.Found = Build(load.Name));
        scene.IsLoaded = true;
        if (load.Mode == SceneMode.Additive && before.IsLoaded)
            Active = before;
        if (!load.Found)
            Log.Error($"no scene {load.Name}");
        load.IsDone = true;
        if (load.Loaded is { } callback)
            Frame.Guard(null, load.Name, callback);
    }

    static bool Build(string name)
    {
        if (!builders.TryGetValue(name, out var build))
            return BuildFromTemplate is { } make && make(name);
        build();
        return true;
    }

    static void End(Scene scene)
    {
        foreach (var node in scene.Tops.ToArray())
            EngineObject.Destroy(node);
        Graveyard.Bury();
        scene.IsLoaded = false;
        loaded.Remove(scene);
        if (ReferenceEquals(Active, scene))
            Active = loaded.Count > 0 ? loaded[0] : resident;
    }
}

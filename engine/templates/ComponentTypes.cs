using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>The component classes of the engine and of every part of the game, by name.</summary>
static class ComponentTypes
{
    const string Family = "Tomoshibi";

    static readonly HashSet<Assembly> seen = [];
    static readonly Dictionary<string, Type> types = new(StringComparer.Ordinal);

    /// <summary>Null when there is none; <paramref name="isDouble"/> when several have the name.</summary>
    public static Type? Find(string name, out bool isDouble)
    {
        lock (seen)
        {
            if (!types.TryGetValue(name, out var type) && TakeAssemblies())
                types.TryGetValue(name, out type);
            isDouble = type == typeof(void);
            return isDouble ? null : type;
        }
    }

    /// <summary>Those that are loaded, and the family's that these lean on. False when nothing came in.</summary>
    static bool TakeAssemblies()
    {
        var before = seen.Count;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            Take(assembly);
        return seen.Count > before;
    }

    static void Take(Assembly assembly)
    {
        if (assembly.IsDynamic || assembly.GetName().Name?.StartsWith(Family, StringComparison.Ordinal) != true || !seen.Add(assembly))
            return;
        foreach (var type in assembly.GetTypes())
            if (type is { IsAbstract: false, IsGenericTypeDefinition: false } && type.IsSubclassOf(typeof(Component)) && !types.TryAdd(type.Name, type))
                types[type.Name] = typeof(void);
        foreach (var name in assembly.GetReferencedAssemblies())
            if (name.Name!.StartsWith(Family, StringComparison.Ordinal))
                Take(Assembly.Load(name));
    }
}

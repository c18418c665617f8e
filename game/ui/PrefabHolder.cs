namespace Tomoshibi;

/// <summary>Puts copies of templates under a parent.</summary>
public static class PrefabHolder
{
    /// <summary>A packaged template by path, at the parent's own place and in its size.</summary>
    public static T InstantiatePrefabTo<T>(string a_AssetPath, Node a_Parent) where T : class
    {
        var template = Resources.Load<Node>(a_AssetPath);
        if (template == null)
            throw new FileNotFoundException($"no template {a_AssetPath}");
        var copy = Node.Copy(template, a_Parent, keepPlace: true);
        copy.LocalPosition = default;
        copy.LocalScale = Vector3.One;
        return copy.Get<T>()!;
    }

    /// <summary>A template that is at hand, with its own place in the parent.</summary>
    public static T InstantiatePrefabTo<T>(Node target, Node a_Parent) where T : class => Node.Copy(target, a_Parent, keepPlace: true).Get<T>()!;
}

namespace Tomoshibi;

public static class GameObjectExtension
{
    public static void DestroyChildren(this Node go)
    {
        foreach (var child in go.Children.ToArray())
            EngineObject.Destroy(child);
    }

    /// <summary>On the object, then on everything below it, depth first.</summary>
    public static void ActionChildren(this Node go, Action<Node> action) => go.Visit(action);
}

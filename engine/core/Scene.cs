namespace Tomoshibi.Engine;

/// <summary>A loaded scene: the top objects that live and die with it.</summary>
public sealed class Scene
{
    internal readonly List<Node> Tops = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }
    public IReadOnlyList<Node> Roots => Tops;
    public bool IsLoaded { get; internal set; }
}

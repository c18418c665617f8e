/*
 * Holds the opacity and touch settings of a subtree. CanvasPainter multiplies the opacity in while
 * drawing; a changed Alpha or IgnoresParentGroups is also told to components through Node.Visit.
 */
namespace Tomoshibi.Engine;

/// <summary>Opacity and touch for everything below.</summary>
public sealed class CanvasGroup : Component
{
    static readonly Action<Node> tell = static node =>
    {
        var components = node.ComponentList;
        // An index loop survives callbacks that add or remove components, where foreach would
        // throw.
        for (var i = 0; i < components.Count; i++)
            if (!components[i].Destroyed)
                components[i].OnCanvasGroupChanged();
    };

    float alpha = 1f;
    bool ignoresParentGroups;

    public float Alpha { get => alpha; set => Set(ref alpha, value); }
    public bool BlocksTouches { get; set; } = true;
    public bool Interactable { get; set; } = true;
    public bool IgnoresParentGroups { get => ignoresParentGroups; set => Set(ref ignoresParentGroups, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Node.Visit(tell);
    }
}

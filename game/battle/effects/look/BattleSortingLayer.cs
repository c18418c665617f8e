/*
 * Passes a sorting layer and an order on to the renderers of its own node, not to those of its
 * children. The setters do the work, so a renderer added later gets the values only when they are
 * set again.
 */
namespace Tomoshibi;

/// <summary>Gives everything drawn on its object a place in the order.</summary>
public sealed class BattleSortingLayer : Component
{
    [Wired(Optional = true), SortingLayer] string layerName = "Default";
    [Wired(Optional = true)] int orderInLayer;

    public string LayerName
    {
        get => layerName;
        set
        {
            layerName = value;
            foreach (var renderer in Node.Components.OfType<Renderer>())
                renderer.SortingLayer = value;
        }
    }

    public int OrderInLayer
    {
        get => orderInLayer;
        set
        {
            orderInLayer = value;
            foreach (var renderer in Node.Components.OfType<Renderer>())
                renderer.SortingOrder = value;
        }
    }

    /// <summary>
    /// Not idle: assigning the wired values through the properties brings them to the renderers.
    /// </summary>
    protected override void Awake() => (LayerName, OrderInLayer) = (layerName, orderInLayer);
}

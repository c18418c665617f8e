namespace Tomoshibi.Engine;

/// <summary>Layers of drawing from back to front.</summary>
static class SortingLayers
{
    internal static int Rank(string layer) => layer switch
    {
        "FrontUI" => 2,
        "UI" => 1,
        _ => 0,
    };
}

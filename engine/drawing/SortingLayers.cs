namespace Tomoshibi.Engine;

/// <summary>Layers of drawing from back to front.</summary>
static class SortingLayers
{
    internal static readonly string[] Names = ["Default", "UI", "FrontUI"];

    /// <summary>A name that is none of them counts as the first.</summary>
    internal static int Rank(string layer) => Math.Max(0, Array.IndexOf(Names, layer));
}

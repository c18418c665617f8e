namespace Tomoshibi.Content;

/// <summary>Something that the game may ask a bundle for.</summary>
/// <param name="Kind">The class of the asset.</param>
/// <param name="Path">Its full name.</param>
/// <param name="Group">What is counted when no source makes it.</param>
/// <param name="Label">What a stand-in says.</param>
/// <param name="Served">The picture of the content server that shows the same; empty for none.</param>
sealed record WantedAsset(string Kind, string Path, string Group, string Label = "", int Width = 0, int Height = 0, string Served = "")
{
    /// <summary>The group of what may well be nothing.</summary>
    public const string Empty = "";
}

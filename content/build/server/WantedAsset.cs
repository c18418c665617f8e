namespace Tomoshibi.Content;

/// <summary>Something that the game may ask a bundle for.</summary>
/// <param name="Kind">The class of the asset.</param>
/// <param name="Path">Its full name.</param>
/// <param name="Group">What is counted when no source makes it.</param>
/// <param name="Label">What a stand-in says.</param>
sealed record WantedAsset(string Kind, string Path, string Group, string Label = "", int Width = 0, int Height = 0);

namespace Tomoshibi.Content;

/// <summary>
/// What the build makes of one person or shade, by file name: "mini.bytes" (a toy figure with its motions) and "icon.png" for both,
/// for people also "illustration.bytes" (the layered picture with its timelines), "banner.png",
/// "bust.png", "stand.png", "cutin.png", "round.png", "hurt.png", "fallen.png" and "line.png".
/// </summary>
/// <param name="Size">A small shade has 1.</param>
public sealed record FigureFiles(string Id, string Costume, string Name, IReadOnlyDictionary<string, byte[]> Files, float Size = 1f)
{
    /// <summary>How much higher than on the ground a shade flies, or sits where its group holds places.</summary>
    public float Rise { get; init; }
    /// <summary>The colour of what a person carries.</summary>
    public string Light { get; init; } = "";
    /// <summary>The same person in other clothes, as pictures and illustration.</summary>
    public IReadOnlyList<FigureFiles> Outfits { get; init; } = [];
}

using System.Globalization;

namespace Tomoshibi.Engine;

/// <summary>
/// One line of an asset list: class, full name, where its bytes are, and for a sprite its place on its texture. Parts are separated by tabs.
/// </summary>
public sealed record AssetEntry(string Kind, string Name, string Place, string Details = "")
{
    public override string ToString() => $"{Kind}\t{Name}\t{Place}\t{Details}";

    public static IEnumerable<AssetEntry> ReadAll(string list)
    {
        foreach (var line in list.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            if (line.TrimEnd('\r').Split('\t') is [var kind, var name, var place, var details])
                yield return new(kind, name, place, details);
    }

    public static string WriteAll(IEnumerable<AssetEntry> entries) => string.Concat(entries.Select(entry => entry + "\n"));

    /// <summary>
    /// A sprite's entry: its place names the texture's, its details are area (from the lower left), pivot, border, pixels for a unit,
    /// size before trimming and the rest's place in it.
    /// </summary>
    public static AssetEntry OfSprite(string name, string texture, params float[] numbers) =>
        new(nameof(Sprite), name, texture, string.Join(' ', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture))));

    internal Sprite ToSprite(Texture texture)
    {
        var n = Array.ConvertAll(Details.Split(' '), part => float.Parse(part, CultureInfo.InvariantCulture));
        return new(texture, new(n[0], n[1], n[2], n[3]), new(n[4], n[5]), new(n[6], n[7], n[8], n[9]), n[10])
        {
            Name = Name[(Name.LastIndexOf('/') + 1)..], FullSize = new(n[11], n[12]), TrimOffset = new(n[13], n[14]),
        };
    }
}

/*
 * Looks up colours by name for Color.TryParse, which comes here with text that does not start with
 * #. The table is built once and only read afterwards.
 */
namespace Tomoshibi.Engine;

/// <summary>Colours that go by a name in screens and texts: the usual ones and the game's own palette.</summary>
static class ColorNames
{
    /// <summary>
    /// Case does not matter, so "Gold" and "gold" are the same entry. Entries are set through the
    /// indexer, so a name listed twice would quietly take its last value instead of failing. Green
    /// is the half-bright one, 128, and lime the full 255.
    /// </summary>
    static readonly Dictionary<string, Color> all = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["clear"] = Color.Clear,
        ["red"] = Color.FromBytes(255, 0, 0), ["green"] = Color.FromBytes(0, 128, 0),
        ["lime"] = Color.FromBytes(0, 255, 0), ["blue"] = Color.FromBytes(0, 0, 255),
        ["yellow"] = Color.FromBytes(255, 255, 0), ["orange"] = Color.FromBytes(255, 165, 0), ["purple"] = Color.FromBytes(128, 0, 128),
        ["magenta"] = Color.FromBytes(255, 0, 255), ["fuchsia"] = Color.FromBytes(255, 0, 255),
        ["cyan"] = Color.FromBytes(0, 255, 255), ["aqua"] = Color.FromBytes(0, 255, 255),
        ["lightblue"] = Color.FromBytes(0xAD, 0xD8, 0xE6), ["darkblue"] = Color.FromBytes(0, 0, 0xA0),
        ["brown"] = Color.FromBytes(165, 42, 42), ["grey"] = Color.FromBytes(128, 128, 128), ["gray"] = Color.FromBytes(128, 128, 128),
        ["silver"] = Color.FromBytes(192, 192, 192), ["navy"] = Color.FromBytes(0, 0, 128),
        ["teal"] = Color.FromBytes(0, 128, 128), ["maroon"] = Color.FromBytes(128, 0, 0), ["olive"] = Color.FromBytes(128, 128, 0),
        ["night"] = Color.FromBytes(0x10, 0x14, 0x2B), ["dusk"] = Color.FromBytes(0x6B, 0x4C, 0x7D),
        ["paper"] = Color.FromBytes(0xFF, 0xF8, 0xE8), ["ink"] = Color.FromBytes(0x3A, 0x2A, 0x1A),
        ["gold"] = Color.FromBytes(0xF2, 0xB4, 0x41), ["lantern"] = Color.FromBytes(0xFF, 0xDF, 0x8E),
        ["ember"] = Color.FromBytes(0xFF, 0x8A, 0x5C), ["jade"] = Color.FromBytes(0x8B, 0xE3, 0xB4), ["shade"] = Color.FromBytes(0x9A, 0x6B, 0xD6),
    };

    /// <summary>
    /// Searches with the span itself, so no string is made for each lookup. This needs a comparer
    /// that can handle spans, as OrdinalIgnoreCase does; with one that cannot, GetAlternateLookup
    /// throws. An unknown or empty name gives false and a default colour.
    /// </summary>
    internal static bool Find(ReadOnlySpan<char> name, out Color color) => all.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out color);
}

using System.Globalization;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Puts the icons of things together. content/art/icons/icons.csv names for each the parts, which lie one on the other, and up to two colours.
/// The parts are the groups in the drawings beside it; they take the colours as "tint" and "second". What comes from signs.svg is cut out in white.
/// </summary>
sealed class IconMaker : IMaker
{
    internal const string Folder = "art/icons";

    public string Code => "icons";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var files = sources.Files(Folder);
        if (files.Count > 0)
            yield return new(Folder, [Path.Combine(sources.Folder, "art", "palette.svg"), .. files], _ => Make(sources), Audience.Server);
    }

    static IEnumerable<Made> Make(Sources sources)
    {
        var icons = new IconParts(sources);
        return icons.Rows.AsParallel().AsOrdered().WithDegreeOfParallelism(4).SelectMany(row =>
        {
            var id = row.Id;
            // A medal has the metal and the edge of its rarity.
            Made Icon(string asset, int pixels, string rarity = "")
            {
                using var picture = icons.Draw(rarity.Length > 0
                    ? row with { Parts = row.Parts.Replace("medal", "medal_" + rarity, StringComparison.Ordinal) } : row, pixels);
                return Made.Of<Texture>(asset, PngFile.Write(picture));
            }
            return row.Kind switch
            {
                "item" => (IEnumerable<Made>)[Icon(AssetRules.ItemIcon.AssetName(id), 192), Icon(AssetRules.ItemIconAlone.AssetName(id), 192)],
                "accessory" => [Icon(AssetRules.AccessoryIcon.AssetName(id), 192), Icon(AssetRules.AccessoryBattleIcon.AssetName(id), 128)],
                "buff" => [Icon(AssetRules.BuffIcon.AssetName(id), 64)],
                "soul" => [Icon(AssetRules.CharaRevise.AssetName(id.Split(' ')[0], int.Parse(id.Split(' ')[1], CultureInfo.InvariantCulture)), 96)],
                "request" => [Icon(AssetRules.RequestTypeInSlot.AssetName(id), 192), Icon(AssetRules.RequestTypeInList.AssetName(id), 192)],
                "extra" => [Icon(AssetRules.ItemOmake.AssetName("item_omake_" + id), 192)],
                "award" => ResourceUtil.m_AwardRarities.SelectMany(rarity => (Made[])
                [
                    Icon(AssetRules.Award.AssetName(id, rarity, "icon", $"award_{id}_{rarity}"), 192, rarity),
                    Icon(AssetRules.Award.AssetName(id, rarity, "mini_icon", $"award_small_{id}_{rarity}"), 96, rarity),
                ]),
                "help" => [],
                _ => throw icons.Fault(row, $"{row.Kind} is no kind of icon"),
            };
        }).ToList();
    }
}

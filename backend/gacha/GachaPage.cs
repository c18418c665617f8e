/*
 * Serves a web page with the chance of each prize in one step of a gacha. Map finds the step in
 * the tables, whether or not its gacha is open, and Write goes through the weight tables named by
 * TablesOf, grouping their rows by rarity. The chances come from PrizeTable.
 */
using System.Globalization;
using System.Text;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>How likely each prize is, for everybody to read.</summary>
public sealed class GachaPage : IServerPart
{
    /// <summary>
    /// The order here is the order on the page, and only rows with one of these rarities are
    /// listed.
    /// </summary>
    static readonly (uint Rarity, string Name)[] rarities = [(40, "UR"), (30, "SR"), (20, "R"), (10, "N")];

    public void Map(WebApplication app, GameServer server) => app.MapGet("/gachainfo", (string gachaControlId, int stepNo) =>
        server.Masters.Find<gacha_step_mast_VO>(row => row.gacha_control_id == gachaControlId && row.step_no == stepNo) is { } step
            ? Results.Content(Write(server.Masters, step), Pages.Html) : Results.NotFound());

    static string Write(Masters masters, gacha_step_mast_VO step)
    {
        var body = new StringBuilder();
        var isBox = step.gacha_control_id == Gachas.Bundle;
        if (isBox)
            body.Append("<p>箱の中身です。ひとつ出るたびに、のこりの出やすさが変わります。</p>");
        foreach (var (id, title) in TablesOf(step))
        {
            // No player's box is handed over, so the page is the same for every reader.
            var table = new PrizeTable(masters, id);
            body.Append(CultureInfo.InvariantCulture, $"<h2>{title}</h2>");
            foreach (var (rarity, name) in rarities)
                if (table.Rows.Where(row => row.rarity == rarity).ToList() is { Count: > 0 } rows)
                {
                    // The heading adds up the chances of its rows: two prizes of 1.5 % each stand
                    // under 3 %. A rarity without rows gets no heading.
                    body.Append(CultureInfo.InvariantCulture, $"<h3>{name} {rows.Sum(table.ChanceOf):P2}</h3><ul>");
                    foreach (var row in rows)
                        body.Append(CultureInfo.InvariantCulture,
                            $"<li data-prize=\"{row.item_info}\">{NameOf(masters, Reward.Read(row.item_info)[0])} <b>{table.ChanceOf(row):P3}</b></li>");
                    body.Append("</ul>");
                }
        }
        return Pages.Write("出会いやすさ", body.ToString());
    }

    /// <summary>Where many prizes come at once, the last of them has chances of its own; the others have those of a single one.</summary>
    static IEnumerable<(string Id, string Title)> TablesOf(gacha_step_mast_VO step)
    {
        // From "gw_standard_x10;gw_sure_x1" the second id becomes the table of the last prize. The
        // first one serves only where the step has no single draw.
        var many = step.gacha_weight_id_n.Split(';');
        yield return (step.gacha_weight_id_1.Length > 0 ? step.gacha_weight_id_1 : many[0], "ひとつごとに");
        if (many.Length > 1)
            yield return (many[1], "10+1回の、最後のひとつ");
    }

    /// <summary>
    /// Coins carry their amount in the name; a prize missing from its table gets an empty name.
    /// </summary>
    static string NameOf(Masters masters, Reward prize) => prize.Kind switch
    {
        'H' => masters.Find<chara_mast_VO>(row => row.chara_id == prize.Id)?.chara_name ?? "",
        'A' => masters.Find<accessory_mast_VO>(row => row.accessory_id == prize.Id)?.accessory_name ?? "",
        'I' => masters.Find<item_mast_VO>(row => row.item_id == prize.Id)?.name ?? "",
        'G' => $"金貨 {prize.Count}枚",
        'S' => $"銀貨 {prize.Count}枚",
        _ => $"銅貨 {prize.Count}枚",
    };
}

/*
 * Describes one prize of a past draw, where a prize_id of 0, also the value when none is set,
 * marks a bonus.
 */
namespace Tomoshibi;

[Answered]
public sealed class GachaHistoryPrizeVO
{
    public string prize_item_info { get; set; } = "";
    public long prize_id { get; set; }
    public string prize_item_name { get; set; } = "";
    public bool is_convert_soul { get; set; }
    public long seq { get; set; }

    public bool IsBonus => prize_id == 0;
}

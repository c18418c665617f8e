/*
 * Carries one past draw with its cost, its step and its prizes, as
 * GachaProxy.GachaHistoryDeserialize reads it from the "gacha_history" rows. Text starts empty and
 * prize_list as an empty list, not null.
 */
namespace Tomoshibi;

/// <summary>A past draw.</summary>
[Answered]
public sealed class GachaHistoryVO
{
    public long regdt { get; set; }
    /// <summary>What was paid.</summary>
    public string consume_item_info { get; set; } = "";
    public string gacha_name { get; set; } = "";
    public string gacha_id { get; set; } = "";
    public long id { get; set; }
    public string gacha_control_id { get; set; } = "";
    public uint step_no { get; set; }
    public string gacha_weight_id_1 { get; set; } = "";
    public string gacha_weight_id_n { get; set; } = "";
    public int gacha_times { get; set; }
    public List<GachaHistoryPrizeVO> prize_list { get; set; } = [];
}

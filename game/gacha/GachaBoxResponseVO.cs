/*
 * Bundles a box's prizes with its rarity rows; both totals are summed once, from the prizes alone,
 * so later changes to the lists do not reach them.
 */
namespace Tomoshibi;

/// <summary>What a box holds and what is left in it.</summary>
public sealed class GachaBoxResponseVO(string gacha_control_id, List<GachaBoxItemVO> items, List<GachaBoxItemVO> rarities)
{
    public string gacha_control_id { get; } = gacha_control_id;
    public List<GachaBoxItemVO> m_GachaBoxItemVO { get; } = items;
    public List<GachaBoxItemVO> m_GachaBoxRarityVO { get; } = rarities;
    public int max_include_cnt { get; } = items.Sum(static item => item.include_cnt);
    public int remain_cnt { get; } = items.Sum(static item => item.remain_cnt);
}

/*
 * Pairs the player's own ranking line with the list of places.
 */
namespace Tomoshibi;

public sealed class PvpRankingTop
{
    public PvpRankingVo myRank { get; set; } = new();
    public List<PvpRankingVo> ranking { get; set; } = [];
}

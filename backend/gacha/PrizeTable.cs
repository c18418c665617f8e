using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>The prizes behind a weight id. What is drawn and what the page of chances tells come from the same rows.</summary>
public sealed class PrizeTable(Masters masters, string id, GachaBox? box = null)
{
    readonly List<gacha_weight_mast_VO> rows = masters.Rows<gacha_weight_mast_VO>().FindAll(row => row.gacha_weight_id == id);

    public IReadOnlyList<gacha_weight_mast_VO> Rows => rows;

    /// <summary>Prizes left, where a box holds them.</summary>
    public int Left => rows.Sum(LeftOf);

    public int LeftOf(gacha_weight_mast_VO row) => (int)row.weight - (box?.DrawnOf(row.prize_id) ?? 0);

    public double ChanceOf(gacha_weight_mast_VO row) => (double)LeftOf(row) / Left;

    public gacha_weight_mast_VO Draw(Random random)
    {
        var place = random.Next(Left);
        var prize = rows.First(row => (place -= LeftOf(row)) < 0);
        if (box is not null)
            box.Drawn[prize.prize_id] = box.DrawnOf(prize.prize_id) + 1;
        return prize;
    }
}

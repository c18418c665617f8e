/*
 * Works out how many spins one press of a gacha button stands for. The button's type picks a
 * ceiling that the step computes, for copper and tickets from what the player holds. That number
 * is then cut by the spins a limited group has left or, for the many buttons with tickets, by the
 * prizes left in a box.
 */
using static Tomoshibi.GachaButtonStruct;

namespace Tomoshibi;

public static class GachaUtil
{
    public const int NotABox = -1;
    /// <summary>A button for many says so.</summary>
    const int Fewest = 2;

    /// <summary>How many spins a button stands for.</summary>
    public static int RoundSpinCount(GachaButtonType type, GachaGroupVO group, GachaVO step,
        int boxRemainCount = NotABox, BoxSpinButtonType boxSpinButtonType = BoxSpinButtonType.ONE)
    {
        var count = type switch
        {
            GachaButtonType.GOLD_COIN_BUTTON => step.m_MaxGachaGoldCount,
            GachaButtonType.SILVER_COIN_BUTTON => step.m_MaxGachaSilverCount,
            GachaButtonType.COPPER_COIN_ONCE_BUTTON or GachaButtonType.COPPER_COIN_MANY_BUTTON => step.m_MaxGachaCopperCount,
            GachaButtonType.GACHA_TICKET_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON
                or GachaButtonType.GACHA_TIKECT_NOT_BOX_BUTTON => step.m_MaxGachaTicketCount,
            _ => 0,
        };
        // With max_time 5 and term_times 2 three spins are left, so a count of 10 becomes 3.
        if (group is { gacha_type: GachaGroupVO.Normal, max_time: > 0 })
            return group.max_time - group.term_times is >= 2 and var left ? Math.Min(count, left) : count;
        if (type is not (GachaButtonType.COPPER_COIN_MANY_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON))
            return count;
        // Lifts 0 or 1 to 2, even where the player can pay for less.
        count = Math.Max(count, Fewest);
        if (type == GachaButtonType.COPPER_COIN_MANY_BUTTON || boxRemainCount == NotABox)
            return count;
        // The box can bring the number below 2 again: with 37 payable and 25 left it is 25, or 10
        // for TEN; with 1 left it is 1.
        var held = Math.Min(boxRemainCount, count);
        return boxSpinButtonType == BoxSpinButtonType.TEN ? Math.Min(held, GachaVO.MAX_GACHA_TIMES) : held;
    }
}

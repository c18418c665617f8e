/*
 * Filters titles by category and rarity and puts them in order. Choose makes a new list, has Sort
 * order it in place, and turns it round for ASCEND. Each order compares by its own key first and
 * falls back on the other two when titles are equal in it, with First picking the result that
 * counts.
 */
using static Tomoshibi.AwardConst;
using static Tomoshibi.AwardSortDialogCtrl;

namespace Tomoshibi;

/// <summary>The orders of titles. What counts first is followed by the two others.</summary>
public static class AwardSortMethods
{
    /// <summary>An unknown order leaves the list as it is.</summary>
    public static void Sort(List<AwardVO> awards, SORT_KIND kind)
    {
        // The comparisons run from low to high, and this is the order that DESCEND shows. For
        // rarity, low values are the rare titles.
        Comparison<AwardVO>? order = kind switch
        {
            SORT_KIND.RARITY => A_SORT_KIND_RARITY,
            SORT_KIND.GET_TIME => A_SORT_KIND_GET_TIME,
            SORT_KIND.NAME => A_SORT_KIND_NAME,
            _ => null,
        };
        if (order is not null)
            awards.Sort(order);
    }

    public static int A_SORT_KIND_RARITY(AwardVO a, AwardVO b) => First(COMPARE_RARITY(a, b), COMPARE_GET_TIME(a, b), COMPARE_GET_NAME(a, b));
    public static int A_SORT_KIND_GET_TIME(AwardVO a, AwardVO b) => First(COMPARE_GET_TIME(a, b), COMPARE_RARITY(a, b), COMPARE_GET_NAME(a, b));
    public static int A_SORT_KIND_NAME(AwardVO a, AwardVO b) => First(COMPARE_GET_NAME(a, b), COMPARE_RARITY(a, b), COMPARE_GET_TIME(a, b));

    /// <summary>
    /// Platinum has the lowest rarity number, so the rarest titles come first.
    /// </summary>
    static int COMPARE_RARITY(AwardVO a, AwardVO b) => a.rarity.CompareTo(b.rarity);
    static int COMPARE_GET_TIME(AwardVO a, AwardVO b) => a.get_time.CompareTo(b.get_time);
    /// <summary>By how they are read.</summary>
    static int COMPARE_GET_NAME(AwardVO a, AwardVO b) => string.Compare(ReadingOf(a), ReadingOf(b), StringComparison.CurrentCulture);

    /// <summary>Those of one category whose rarities are wanted.</summary>
    public static List<AwardVO> Choose(IEnumerable<AwardVO> awards, AwardVO.CATEGORY category, CHECKBOX_FLAG rarities, SORT_KIND kind, SORT_TYPE type)
    {
        // Filtering into a new list leaves the given titles in their order. With no rarity wanted,
        // the mask is 0 and the result is empty.
        var chosen = awards.Where(award => award.category == (int)category && (rarities & FlagOf(award.rarity)) != 0).ToList();
        Sort(chosen, kind);
        // The whole list is turned, so the keys that settle ties run backwards too: titles of
        // equal rarity then go from the latest get_time to the earliest.
        if (type == SORT_TYPE.ASCEND)
            chosen.Reverse();
        return chosen;
    }

    /// <summary>
    /// Translates a rarity number into its checkbox bit, where COPPER is the box called BRONZE. An
    /// unknown rarity gets NONE and so passes no filter.
    /// </summary>
    static CHECKBOX_FLAG FlagOf(int rarity) => (AwardVO.RARITY)rarity switch
    {
        AwardVO.RARITY.PLATINUM => CHECKBOX_FLAG.RARITY_PLATINUM,
        AwardVO.RARITY.GOLD => CHECKBOX_FLAG.RARITY_GOLD,
        AwardVO.RARITY.SILVER => CHECKBOX_FLAG.RARITY_SILVER,
        AwardVO.RARITY.COPPER => CHECKBOX_FLAG.RARITY_BRONZE,
        _ => CHECKBOX_FLAG.NONE,
    };

    static int First(params ReadOnlySpan<int> results)
    {
        // Results of 0, -3 and 5 give -1: the first key ties, the second decides, and the third is
        // ignored. Only when all are 0 do the titles count as equal.
        foreach (var result in results)
            if (result != 0)
                return Math.Sign(result);
        return 0;
    }

    /// <summary>
    /// A title without a master row or a reading is compared as empty text.
    /// </summary>
    static string ReadingOf(AwardVO award) => award_mast_proxy.Get_award_mast_VO_From_Id(award.award_id)?.ruby ?? "";
}

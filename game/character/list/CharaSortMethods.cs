/*
 * Compares two people for each order a list can be sorted in. Get picks a comparison by direction
 * and sort kind from two parallel tables. An ascending comparison looks at its own value first and
 * passes ties on through FirstOf: values go on to level, level to id, and id or name to level and
 * then rarity. The descending ones only negate the ascending result, so a new order needs its
 * tie-breaking written once.
 */
namespace Tomoshibi;

/// <summary>The orders of lists of people. Descending ones are the exact reverse, ties included.</summary>
public static class CharaSortMethods
{
    /// <summary>
    /// The position is the m_SortKind that Get looks up, so 0 is level and 8 is rarity. A new order
    /// must take the same place in both tables and in the titles the list and the dialog show; a
    /// kind outside 0 to 8 throws.
    /// </summary>
    static readonly Comparison<CharaVO>[] ascending =
    [
        A_SORT_KIND_LEVEL, A_SORT_KIND_HP, A_SORT_KIND_ATTACK, A_SORT_KIND_DEFENSE, A_SORT_KIND_TOTAL,
        A_SORT_KIND_LIMIT_OVER, A_SORT_KIND_GET_ORDER, A_SORT_KIND_TRUST_LEVEL, A_SORT_KIND_RARITY,
    ];

    static readonly Comparison<CharaVO>[] descending =
    [
        D_SORT_KIND_LEVEL, D_SORT_KIND_HP, D_SORT_KIND_ATTACK, D_SORT_KIND_DEFENSE, D_SORT_KIND_TOTAL,
        D_SORT_KIND_LIMIT_OVER, D_SORT_KIND_GET_ORDER, D_SORT_KIND_TRUST_LEVEL, D_SORT_KIND_RARITY,
    ];

    /// <summary>Null for an unknown order: the list stays as it is.</summary>
    public static Comparison<CharaVO>? Get(CharaSortVO settings) => settings.m_SortOrderMode switch
    {
        CharaSortVO.SORT_ORDER_MODE_ASCENDING => ascending[settings.m_SortKind],
        CharaSortVO.SORT_ORDER_MODE_DESCENDING => descending[settings.m_SortKind],
        _ => null,
    };

    /// <summary>
    /// Equal levels are settled by id, so the people of one level stand in id order.
    /// </summary>
    public static int A_SORT_KIND_LEVEL(CharaVO first, CharaVO second) => FirstOf(first.level.CompareTo(second.level), first, second, A_SORT_KIND_ID);
    public static int A_SORT_KIND_HP(CharaVO first, CharaVO second) => ByValue(first.current_hp, second.current_hp, first, second);
    public static int A_SORT_KIND_ATTACK(CharaVO first, CharaVO second) => ByValue(first.current_attack, second.current_attack, first, second);
    public static int A_SORT_KIND_DEFENSE(CharaVO first, CharaVO second) => ByValue(first.current_defense, second.current_defense, first, second);
    public static int A_SORT_KIND_TOTAL(CharaVO first, CharaVO second) => ByValue(first.current_total, second.current_total, first, second);
    public static int A_SORT_KIND_LIMIT_OVER(CharaVO first, CharaVO second) => ByValue(first.limit_over_count, second.limit_over_count, first, second);
    public static int A_SORT_KIND_GET_ORDER(CharaVO first, CharaVO second) => ByValue(first.get_time, second.get_time, first, second);
    public static int A_SORT_KIND_TRUST_LEVEL(CharaVO first, CharaVO second) => ByValue(first.trust_level, second.trust_level, first, second);
    /// <summary>
    /// Somebody without master data counts as rarity 0 instead of failing.
    /// </summary>
    public static int A_SORT_KIND_RARITY(CharaVO first, CharaVO second) =>
        ByValue(first.m_chara_mast_VO?.rarity ?? 0, second.m_chara_mast_VO?.rarity ?? 0, first, second);
    /// <summary>
    /// A missing id is null, which string.Compare puts before any text.
    /// </summary>
    public static int A_SORT_KIND_ID(CharaVO first, CharaVO second) => ByText(first.m_chara_mast_VO?.chara_id, second.m_chara_mast_VO?.chara_id, first, second);
    public static int A_SORT_KIND_NAME(CharaVO first, CharaVO second) =>
        ByText(first.m_chara_mast_VO?.chara_kana, second.m_chara_mast_VO?.chara_kana, first, second);

    /// <summary>
    /// Negating is exact because the results stay at -1, 0 or 1; the smallest int would remain
    /// negative when negated.
    /// </summary>
    public static int D_SORT_KIND_LEVEL(CharaVO first, CharaVO second) => -A_SORT_KIND_LEVEL(first, second);
    public static int D_SORT_KIND_HP(CharaVO first, CharaVO second) => -A_SORT_KIND_HP(first, second);
    public static int D_SORT_KIND_ATTACK(CharaVO first, CharaVO second) => -A_SORT_KIND_ATTACK(first, second);
    public static int D_SORT_KIND_DEFENSE(CharaVO first, CharaVO second) => -A_SORT_KIND_DEFENSE(first, second);
    public static int D_SORT_KIND_TOTAL(CharaVO first, CharaVO second) => -A_SORT_KIND_TOTAL(first, second);
    public static int D_SORT_KIND_LIMIT_OVER(CharaVO first, CharaVO second) => -A_SORT_KIND_LIMIT_OVER(first, second);
    public static int D_SORT_KIND_GET_ORDER(CharaVO first, CharaVO second) => -A_SORT_KIND_GET_ORDER(first, second);
    public static int D_SORT_KIND_TRUST_LEVEL(CharaVO first, CharaVO second) => -A_SORT_KIND_TRUST_LEVEL(first, second);
    public static int D_SORT_KIND_RARITY(CharaVO first, CharaVO second) => -A_SORT_KIND_RARITY(first, second);
    public static int D_SORT_KIND_ID(CharaVO first, CharaVO second) => -A_SORT_KIND_ID(first, second);
    public static int D_SORT_KIND_NAME(CharaVO first, CharaVO second) => -A_SORT_KIND_NAME(first, second);

    public static int Base_Sort(int first, int second) => first.CompareTo(second);

    /// <summary>
    /// Takes long so that one method serves the narrower values too. With 900 against 900 the
    /// levels decide: 10 against 20 gives -1.
    /// </summary>
    static int ByValue(long value, long other, CharaVO first, CharaVO second) => FirstOf(value.CompareTo(other), first, second, A_SORT_KIND_LEVEL);

    /// <summary>
    /// Ties compare level and rarity directly rather than through A_SORT_KIND_LEVEL, which falls
    /// back on the id and would call this again without end for two people equal in both. The
    /// invariant culture keeps the order the same whatever the device's language.
    /// </summary>
    static int ByText(string? text, string? other, CharaVO first, CharaVO second) =>
        FirstOf(Math.Sign(string.Compare(text, other, StringComparison.InvariantCulture)), first, second, static (first, second) =>
            first.level != second.level
                ? first.level.CompareTo(second.level)
                : (first.m_chara_mast_VO?.rarity ?? 0).CompareTo(second.m_chara_mast_VO?.rarity ?? 0));

    /// <summary>
    /// The next comparison runs only on a tie, so the earlier criterion always outweighs the later
    /// one.
    /// </summary>
    static int FirstOf(int result, CharaVO first, CharaVO second, Comparison<CharaVO> then) => result != 0 ? result : then(first, second);
}

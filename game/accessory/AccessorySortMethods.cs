/*
 * Sorts lists of accessories in place. The public Sort picks a comparison from the ascending or
 * descending table by sort kind, and IgnoreSortKindSort uses a fixed one; both end in the private
 * Sort, which can set materials apart and put them last. Most comparisons test one value first and
 * then go through a chain of keys until one differs. The descending ones just negate their
 * ascending partners, so a change to an ascending order changes both.
 */
using static Tomoshibi.AccessoryEnvironmentVO;
using Entry = Tomoshibi.AccessoryData;

namespace Tomoshibi;

/// <summary>How lists of accessories are sorted and filtered.</summary>
public static partial class AccessorySortMethods
{
    /// <summary>
    /// The keys share this shape so that Chain can run them from an array; Chain passes true for
    /// isASC, and the direction is turned only at the end.
    /// </summary>
    delegate int Key(Entry a, Entry b, bool isASC);

    /// <summary>The first difference decides.</summary>
    static readonly Key[] byLevel = [COMPARE_LEVEL, COMPARE_RARITY, COMPARE_RANK, COMPARE_ACCESSORY_ID, COMPARE_GET_ORDER, COMPARE_UQID],
        byLimit = [COMPARE_RANK, COMPARE_LEVEL, COMPARE_RARITY, COMPARE_ACCESSORY_ID, COMPARE_GET_ORDER, COMPARE_UQID],
        byRarity = [COMPARE_RARITY, COMPARE_LEVEL, COMPARE_RANK, COMPARE_ACCESSORY_ID, COMPARE_GET_ORDER, COMPARE_UQID],
        byThing = [COMPARE_RARITY, COMPARE_RANK, COMPARE_ACCESSORY_ID, COMPARE_GET_ORDER, COMPARE_UQID];

    /// <summary>
    /// The place in this list is the sort value: FIRE 0, ICE 1, up to SWORD 10 and NON 11.
    /// GET_ELEMENT_ORDER gives 11 for null and 12 + 1 = 13 for anything but a single element, an
    /// empty array included, so those come after all that are listed. An element missing here would
    /// get -1 and come before fire.
    /// </summary>
    static readonly List<ATTACK_ELEMENT> elementOrder =
    [
        ATTACK_ELEMENT.FIRE, ATTACK_ELEMENT.ICE, ATTACK_ELEMENT.WATER, ATTACK_ELEMENT.SOIL, ATTACK_ELEMENT.WIND, ATTACK_ELEMENT.TREE,
        ATTACK_ELEMENT.LIGHT, ATTACK_ELEMENT.DARKNESS, ATTACK_ELEMENT.THUNDER, ATTACK_ELEMENT.METAL, ATTACK_ELEMENT.SWORD, ATTACK_ELEMENT.NON,
    ];

    /// <summary>
    /// Indexed by the sort kind, so the order must match the SORT_KIND numbers; putting one in the
    /// middle would shift all those after it.
    /// </summary>
    static readonly Comparison<Entry>[] ascending =
    [
        A_SORT_KIND_ACCESSORY_LEVEL, A_SORT_KIND_LIMIT_BREAK, A_SORT_KIND_RARITY, A_SORT_KIND_POW, A_SORT_KIND_HP, A_SORT_KIND_POWER,
        A_SORT_KIND_DEFENCE, A_SORT_KIND_CRITICAL, A_SORT_KIND_COOL_TIME, A_SORT_KIND_GET_ORDER, A_SORT_KIND_TOTAL_POWER, A_SORT_KIND_ELEMENT,
    ];

    /// <summary>
    /// Must keep the same order as the ascending table, since the same index is used for both.
    /// </summary>
    static readonly Comparison<Entry>[] descending =
    [
        D_SORT_KIND_ACCESSORY_LEVEL, D_SORT_KIND_LIMIT_BREAK, D_SORT_KIND_RARITY, D_SORT_KIND_POW, D_SORT_KIND_HP, D_SORT_KIND_POWER,
        D_SORT_KIND_DEFENCE, D_SORT_KIND_CRITICAL, D_SORT_KIND_COOL_TIME, D_SORT_KIND_GET_ORDER, D_SORT_KIND_TOTAL_POWER, D_SORT_KIND_ELEMENT,
    ];

    /// <param name="isNeedDistinguishForExpAccessory">What is only there to be used up comes last, whatever the order.</param>
    public static void Sort(List<Entry> a_AccessoryData, int a_SortKind, int a_SortOrderMode, bool isNeedDistinguishForExpAccessory)
    {
        // An unknown mode gives an empty table, and ElementAtOrDefault gives null for any kind
        // outside the table. The list is then not sorted, though materials are still moved to the
        // end if asked for.
        var orders = a_SortOrderMode switch { SORT_ORDER_MODE_ASCENDING => ascending, SORT_ORDER_MODE_DESCENDING => descending, _ => [] };
        Sort(a_AccessoryData, orders.ElementAtOrDefault(a_SortKind), isNeedDistinguishForExpAccessory);
    }

    /// <summary>
    /// Here every mode other than ascending means descending, while Sort leaves the order alone for
    /// a mode it does not know.
    /// </summary>
    public static void IgnoreSortKindSort(List<Entry> a_AccessoryData, int a_SortOrder, bool isNeedDistinguishForExpAccessory) =>
        Sort(a_AccessoryData, a_SortOrder == SORT_ORDER_MODE_ASCENDING ? SORT_BY_IGNORE_SORT_KIND : D_SORT_BY_IGNORE_SORT_KIND,
            isNeedDistinguishForExpAccessory);

    /// <summary>
    /// Takes the materials out, sorts both groups by the same order and joins them again. Ascending
    /// by level, accessories of level 5 and 3 and a material of level 9 end as 3, 5, 9; descending
    /// they end as 5, 3, 9, with the material still last.
    /// </summary>
    static void Sort(List<Entry> entries, Comparison<Entry>? order, bool materialsLast)
    {
        // The materials have to be collected before RemoveAll takes them out, or they would be
        // lost from the list.
        var materials = materialsLast ? entries.FindAll(IsMaterial) : [];
        if (materialsLast)
            entries.RemoveAll(IsMaterial);
        if (order is not null)
        {
            entries.Sort(order);
            materials.Sort(order);
        }
        entries.AddRange(materials);
    }

    /// <summary>
    /// An entry without a master row does not match the pattern and stays among the ordinary ones.
    /// </summary>
    static bool IsMaterial(Entry entry) =>
        entry.AccessoryVo.m_accessory_mast_VO is { accessory_sub_type: AccessoryVO.SUB_TYPE_EXP or AccessoryVO.SUB_TYPE_RNK };

    public static int A_SORT_KIND_ACCESSORY_LEVEL(Entry a, Entry b) => Chain(a, b, byLevel);
    public static int A_SORT_KIND_LIMIT_BREAK(Entry a, Entry b) => Chain(a, b, byLimit);
    public static int A_SORT_KIND_RARITY(Entry a, Entry b) => Chain(a, b, byRarity);
    /// <summary>
    /// This and the similar lines below let the named value decide and fall back on byLevel when it
    /// is equal. Powers of 120 and 80 give a positive result at once; 80 and 80 leave it to level,
    /// then rarity, and so on.
    /// </summary>
    public static int A_SORT_KIND_POW(Entry a, Entry b) => COMPARE_SKILL_POWER(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    public static int A_SORT_KIND_HP(Entry a, Entry b) => COMPARE_HP(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    public static int A_SORT_KIND_POWER(Entry a, Entry b) => COMPARE_EQUIP_POWER(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    public static int A_SORT_KIND_DEFENCE(Entry a, Entry b) => COMPARE_EQUIP_DEFENCE(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    public static int A_SORT_KIND_CRITICAL(Entry a, Entry b) => COMPARE_CRITICAL(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    public static int A_SORT_KIND_COOL_TIME(Entry a, Entry b) => COMPARE_COOL_TIME(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    public static int A_SORT_KIND_TOTAL_POWER(Entry a, Entry b) => COMPARE_TOTAL_POWER(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    public static int A_SORT_KIND_GET_ORDER(Entry a, Entry b) => COMPARE_GET_ORDER(a, b, true) is not 0 and var order ? order : Chain(a, b, byLevel);
    /// <summary>
    /// Only the place of the element counts, with no chain after it, so two fire skills compare as
    /// equal.
    /// </summary>
    public static int A_SORT_KIND_ELEMENT(Entry a, Entry b) =>
        GET_ELEMENT_ORDER(a.AccessoryVo.attack_elements).CompareTo(GET_ELEMENT_ORDER(b.AccessoryVo.attack_elements));
    /// <summary>
    /// Leaves the level out. Entries that are equal in all keys up to COMPARE_UQID are told apart
    /// by PresentId.
    /// </summary>
    public static int SORT_BY_IGNORE_SORT_KIND(Entry a, Entry b) => Chain(a, b, byThing) is not 0 and var order ? order : COMPARE_PRESENT_ID(a, b);

    /// <summary>
    /// Negating the result turns the whole chain round, the later keys included: where levels are
    /// equal, the higher rarity comes first as well.
    /// </summary>
    public static int D_SORT_KIND_ACCESSORY_LEVEL(Entry a, Entry b) => -A_SORT_KIND_ACCESSORY_LEVEL(a, b);
    public static int D_SORT_KIND_LIMIT_BREAK(Entry a, Entry b) => -A_SORT_KIND_LIMIT_BREAK(a, b);
    public static int D_SORT_KIND_RARITY(Entry a, Entry b) => -A_SORT_KIND_RARITY(a, b);
    public static int D_SORT_KIND_POW(Entry a, Entry b) => -A_SORT_KIND_POW(a, b);
    public static int D_SORT_KIND_HP(Entry a, Entry b) => -A_SORT_KIND_HP(a, b);
    public static int D_SORT_KIND_POWER(Entry a, Entry b) => -A_SORT_KIND_POWER(a, b);
    public static int D_SORT_KIND_DEFENCE(Entry a, Entry b) => -A_SORT_KIND_DEFENCE(a, b);
    public static int D_SORT_KIND_CRITICAL(Entry a, Entry b) => -A_SORT_KIND_CRITICAL(a, b);
    public static int D_SORT_KIND_COOL_TIME(Entry a, Entry b) => -A_SORT_KIND_COOL_TIME(a, b);
    public static int D_SORT_KIND_TOTAL_POWER(Entry a, Entry b) => -A_SORT_KIND_TOTAL_POWER(a, b);
    public static int D_SORT_KIND_GET_ORDER(Entry a, Entry b) => -A_SORT_KIND_GET_ORDER(a, b);
    public static int D_SORT_KIND_ELEMENT(Entry a, Entry b) => -A_SORT_KIND_ELEMENT(a, b);
    public static int D_SORT_BY_IGNORE_SORT_KIND(Entry a, Entry b) => -SORT_BY_IGNORE_SORT_KIND(a, b);

    /// <summary>
    /// The COMPARE methods give the plain order of one value, with the smaller first when isASC is
    /// true.
    /// </summary>
    public static int COMPARE_LEVEL(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.level.CompareTo(b.AccessoryVo.level), isASC);
    public static int COMPARE_RANK(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.limit_over.CompareTo(b.AccessoryVo.limit_over), isASC);
    public static int COMPARE_RARITY(Entry a, Entry b, bool isASC) => Turn(RarityOf(a).CompareTo(RarityOf(b)), isASC);
    /// <summary>As words of the language, not by their codes.</summary>
    public static int COMPARE_ACCESSORY_ID(Entry a, Entry b, bool isASC) =>
        Turn(string.Compare(a.AccessoryVo.accessory_id, b.AccessoryVo.accessory_id, StringComparison.InvariantCulture), isASC);
    public static int COMPARE_GET_ORDER(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.get_time.Ticks.CompareTo(b.AccessoryVo.get_time.Ticks), isASC);
    public static int COMPARE_UQID(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.accessory_uqid.CompareTo(b.AccessoryVo.accessory_uqid), isASC);
    public static int COMPARE_PRESENT_ID(Entry a, Entry b) => a.PresentId.CompareTo(b.PresentId);
    /// <summary>
    /// Goes through PowerOf, so skills whose effect value is not displayed are ranked as 0 whatever
    /// their current_power is.
    /// </summary>
    public static int COMPARE_SKILL_POWER(Entry a, Entry b, bool isASC) => Turn(PowerOf(a).CompareTo(PowerOf(b)), isASC);
    public static int COMPARE_HP(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.current_hp.CompareTo(b.AccessoryVo.current_hp), isASC);
    public static int COMPARE_EQUIP_POWER(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.current_attack.CompareTo(b.AccessoryVo.current_attack), isASC);
    public static int COMPARE_EQUIP_DEFENCE(Entry a, Entry b, bool isASC) =>
        Turn(a.AccessoryVo.current_defense.CompareTo(b.AccessoryVo.current_defense), isASC);
    public static int COMPARE_CRITICAL(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.current_critical.CompareTo(b.AccessoryVo.current_critical), isASC);
    public static int COMPARE_TOTAL_POWER(Entry a, Entry b, bool isASC) => Turn(a.AccessoryVo.current_total.CompareTo(b.AccessoryVo.current_total), isASC);

    public static int COMPARE_COOL_TIME(Entry a, Entry b, bool isASC)
    {
        // Compared by hand: the longer time gives 1, the shorter -1, and anything else 0.
        var (first, second) = (a.AccessoryVo.current_cooltime, b.AccessoryVo.current_cooltime);
        return Turn(first > second ? 1 : first < second ? -1 : 0, isASC);
    }

    /// <summary>From fire to sword, then those without an element, then those with several.</summary>
    public static int GET_ELEMENT_ORDER(string[]? elements) => elements switch
    {
        null => elementOrder.IndexOf(ATTACK_ELEMENT.NON),
        [var only] => elementOrder.IndexOf(BattleUtili.StringToAttackElement(only)),
        _ => elementOrder.Count + 1,
    };

    /// <summary>
    /// Stops at the first key that differs. With level 10 on both sides and rarities 3 and 4,
    /// COMPARE_LEVEL gives 0, COMPARE_RARITY gives a negative result, and the remaining keys are
    /// not asked. Zero means that all keys were equal.
    /// </summary>
    static int Chain(Entry a, Entry b, Key[] keys)
    {
        foreach (var key in keys)
            if (key(a, b, true) is not 0 and var order)
                return order;
        return 0;
    }

    static int Turn(int order, bool isAscending) => isAscending ? order : -order;
    /// <summary>
    /// Without a master row the rarity counts as 0. The filter uses this value too, so a change
    /// here also changes what is hidden.
    /// </summary>
    static uint RarityOf(Entry entry) => entry.AccessoryVo.m_accessory_mast_VO?.rarity ?? 0;
    static int PowerOf(Entry entry) => entry.AccessoryVo.is_no_display_effect_value ? 0 : entry.AccessoryVo.current_power;
}

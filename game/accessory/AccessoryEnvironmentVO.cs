/*
 * Holds the settings of one accessory list and the numbers used to express them. The lists
 * m_TabMode, m_SortKind, m_SortOrderMode and m_FilterKind run in parallel: one position in all
 * four describes one tab, and m_TabIndex is the position of the tab shown. Init or Copy has to
 * fill them before the setters for sorting are used. Copy takes over a whole setting, while
 * SetSortInfo takes over a single tab, so a caller can edit a copy and bring back only part of it.
 */
namespace Tomoshibi;

/// <summary>How one list of accessories is set: the tab that is shown and, for each tab, its order and what it hides.</summary>
public class AccessoryEnvironmentVO
{
    public const int LIST_MODE_LIST = 0;
    public const int LIST_MODE_POWER_UP = 1;
    public const int LIST_MODE_LIMIT_OVER = 2;
    public const int LIST_MODE_SELL = 3;
    public const int LIST_MODE_MATERIAL_POWER_UP = 4;
    public const int LIST_MODE_MATERIAL_LIMIT_OVER = 5;
    public const int LIST_MODE_CHARACTER_INFO = 6;

    public const int TAB_MODE_SKILL = 0;
    public const int TAB_MODE_EQUIPMENT = 1;
    /// <summary>
    /// The number of tab modes and not a mode itself; Init counts up to it.
    /// </summary>
    public const int TAB_MODE_MAX = 2;

    public const int SORT_KIND_ACCESSORY_LEVEL = 0;
    public const int SORT_KIND_LIMIT_BREAK = 1;
    public const int SORT_KIND_RARITY = 2;
    public const int SORT_KIND_POW = 3;
    public const int SORT_KIND_HP = 4;
    public const int SORT_KIND_POWER = 5;
    public const int SORT_KIND_DEFENSE = 6;
    /// <summary>
    /// SortTextOf has no name for this kind and returns an empty string.
    /// </summary>
    public const int SORT_KIND_CRITICAL = 7;
    public const int SORT_KIND_COOL_TIME = 8;
    public const int SORT_KIND_GET_ORDER = 9;
    public const int SORT_KIND_TOTAL_POWER = 10;
    public const int SORT_KIND_ELEMENT = 11;

    public const int SORT_ORDER_MODE_ASCENDING = 0;
    public const int SORT_ORDER_MODE_DESCENDING = 1;

    /// <summary>
    /// Each filter number is the position of its flag in a tab's list in m_FilterKind. The numbers
    /// must stay without gaps or repeats, and changing one gives existing flags another meaning.
    /// </summary>
    public const int FILTER_KIND_ONLY_LEVEL_ONE = 0;
    public const int FILTER_KIND_NO_LIMIT_OVER = 1;
    public const int FILTER_KIND_N = 2;
    public const int FILTER_KIND_R = 3;
    public const int FILTER_KIND_SR = 4;
    public const int FILTER_KIND_UR = 5;
    public const int FILTER_KIND_JIN = 6;
    public const int FILTER_KIND_GI = 7;
    public const int FILTER_KIND_REI = 8;
    public const int FILTER_KIND_CHI = 9;
    public const int FILTER_KIND_SHIN = 10;
    public const int FILTER_KIND_MU = 11;
    public const int FILTER_KIND_TOKU = 12;
    public const int FILTER_KIND_EXP_MATERIAL = 13;
    public const int FILTER_KIND_KAGO = 14;
    public const int FILTER_KIND_NON_KAGO = 15;
    public const int FILTER_KIND_ATTACK_SKILL = 16;
    public const int FILTER_KIND_SUPPORT_SKILL = 17;
    public const int FILTER_KIND_LIMITOVER_MATERIAL = 18;
    public const int FILTER_SKILL_KIND_WIND = 19;
    public const int FILTER_SKILL_KIND_WATER = 20;
    public const int FILTER_SKILL_KIND_SWORD = 21;
    public const int FILTER_SKILL_KIND_METAL = 22;
    public const int FILTER_SKILL_KIND_LIGHT = 23;
    public const int FILTER_SKILL_KIND_ICE = 24;
    public const int FILTER_SKILL_KIND_TREE = 25;
    public const int FILTER_SKILL_KIND_FIRE = 26;
    public const int FILTER_SKILL_KIND_THUNDER = 27;
    public const int FILTER_SKILL_KIND_SOIL = 28;
    public const int FILTER_SKILL_KIND_DARKNESS = 29;
    public const int FILTER_SKILL_KIND_MATERIAL = 30;
    /// <summary>
    /// The length of a tab's flag list: kinds 0 to 30 make 31. A kind added at the end needs this
    /// raised too, or DefaultFilter makes no flag for it.
    /// </summary>
    public const int FILTER_KIND_COUNT = 31;

    /// <summary>The text that names a sort kind; empty for one without a name.</summary>
    [return: TextKey]
    public static string SortTextOf(int sortKind) => sortKind switch
    {
        SORT_KIND_ACCESSORY_LEVEL => "ACCESSORY_SORT_SKILL_LV",
        SORT_KIND_LIMIT_BREAK => "ACCESSORY_SORT_LIMIT_OVER",
        SORT_KIND_RARITY => "ACCESSORY_SORT_RARITY",
        SORT_KIND_POW => "ACCESSORY_SORT_POW",
        SORT_KIND_HP => "ACCESSORY_SORT_HP",
        SORT_KIND_POWER => "ACCESSORY_SORT_ATK",
        SORT_KIND_DEFENSE => "ACCESSORY_SORT_DEF",
        SORT_KIND_COOL_TIME => "ACCESSORY_SORT_COOL_TIME",
        SORT_KIND_GET_ORDER => "ACCESSORY_SORT_GET_ORDER",
        SORT_KIND_TOTAL_POWER => "ACCESSORY_SORT_TOTAL_POWER",
        SORT_KIND_ELEMENT => "ACCESSORY_SORT_ELEMENT",
        _ => "",
    };

    /// <summary>
    /// One of the LIST_MODE numbers. It belongs to the list as a whole, unlike the order and
    /// filter, which each tab has for itself.
    /// </summary>
    public int m_ListMode { get; set; }
    /// <summary>The place of the shown tab in the lists below.</summary>
    public int m_TabIndex { get; set; }
    public List<int> m_TabMode { get; set; } = [];
    public List<int> m_SortKind { get; set; } = [];
    public List<int> m_SortOrderMode { get; set; } = [];
    /// <summary>
    /// The first index is the place of the tab, the second a FILTER_KIND or FILTER_SKILL_KIND
    /// number.
    /// </summary>
    public List<List<bool>> m_FilterKind { get; set; } = [];
    /// <summary>
    /// Set at the end of Init; Copy does not carry it over.
    /// </summary>
    public bool isInitialize { get; set; }

    /// <summary>What a tab shows before the player chooses: all but the four flags that narrow it to a kind of material.</summary>
    public static List<bool> DefaultFilter() => [.. Enumerable.Range(0, FILTER_KIND_COUNT)
        .Select(static kind => kind is not (FILTER_KIND_ONLY_LEVEL_ONE or FILTER_KIND_NO_LIMIT_OVER
            or FILTER_KIND_EXP_MATERIAL or FILTER_KIND_LIMITOVER_MATERIAL))];

    /// <summary>Adds both tabs to a fresh one.</summary>
    public void Init(int listMode)
    {
        m_ListMode = listMode;
        m_TabIndex = 0;
        // The entries are appended, which is why the lists must be empty. A second call would make
        // four entries, and a search by mode would still find only the first two. On a fresh
        // object each mode equals its place.
        for (var mode = 0; mode < TAB_MODE_MAX; mode++)
        {
            m_TabMode.Add(mode);
            m_SortKind.Add(SORT_KIND_ACCESSORY_LEVEL);
            m_SortOrderMode.Add(SORT_ORDER_MODE_DESCENDING);
            // Each tab gets a list of its own, so that a flag changed on one tab leaves the other
            // alone. Of the 31 flags, 0, 1, 13 and 18 start as false and the other 27 as true.
            m_FilterKind.Add(DefaultFilter());
        }
        isInitialize = true;
    }

    /// <summary>
    /// Makes new lists, so that later changes to either object don't reach the other. What this
    /// object held before is replaced, not added to.
    /// </summary>
    public void Copy(AccessoryEnvironmentVO a_AccessoryEnvironmentVO)
    {
        m_ListMode = a_AccessoryEnvironmentVO.m_ListMode;
        m_TabIndex = a_AccessoryEnvironmentVO.m_TabIndex;
        m_TabMode = [.. a_AccessoryEnvironmentVO.m_TabMode];
        m_SortKind = [.. a_AccessoryEnvironmentVO.m_SortKind];
        m_SortOrderMode = [.. a_AccessoryEnvironmentVO.m_SortOrderMode];
        // The inner lists are copied as well; copying just the outer one would leave both objects
        // sharing the same flags.
        m_FilterKind = a_AccessoryEnvironmentVO.m_FilterKind.ConvertAll(static flags => new List<bool>(flags));
    }

    /// <summary>Takes over the order and the filter of one tab.</summary>
    public void SetSortInfo(AccessoryEnvironmentVO a_srcVO, int a_TabMode)
    {
        // The place is looked up in this object and then used for both, so the source must hold
        // the same tab at the same place. An unknown mode changes nothing.
        var tab = GetTabIndexFromTabMode(a_TabMode);
        if (tab < 0)
            return;
        m_SortKind[tab] = a_srcVO.m_SortKind[tab];
        m_SortOrderMode[tab] = a_srcVO.m_SortOrderMode[tab];
        // Writes into the existing flag list, so whoever holds that list sees the change. The
        // source needs at least as many flags as this tab has.
        for (var kind = 0; kind < m_FilterKind[tab].Count; kind++)
            m_FilterKind[tab][kind] = a_srcVO.m_FilterKind[tab][kind];
    }

    /// <summary>-1 when no tab has the mode.</summary>
    public int GetTabIndexFromTabMode(int a_TabMode) => m_TabMode.IndexOf(a_TabMode);

    /// <summary>
    /// A mode that no tab has leaves the shown tab as it is, so m_TabIndex never becomes -1 here.
    /// </summary>
    public void SetTabIndexFromTabMode(int a_TabMode)
    {
        if (GetTabIndexFromTabMode(a_TabMode) is >= 0 and var tab)
            m_TabIndex = tab;
    }

    /// <summary>
    /// Changes only the tab that is shown. Before Init or Copy the lists are empty and the index is
    /// out of range, which throws.
    /// </summary>
    public void SetSortKind(int a_SortKind) => m_SortKind[m_TabIndex] = a_SortKind;
    public void SetSortOrderMode(int a_SortOrderMode) => m_SortOrderMode[m_TabIndex] = a_SortOrderMode;
}

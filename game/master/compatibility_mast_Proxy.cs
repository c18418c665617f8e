/*
 * Answers which attack elements work well against which races. Setup files each row in two nested
 * dictionaries, by element then race and by race then element, so that questions from either side
 * need no scan. The weak point checks go through OfRace and take a bonus above zero as a weakness.
 * Without a singletonInstance the lists are null and no weakness is found.
 */
namespace Tomoshibi;

/// <summary>What elements do to races. Of several rows for one pair the last counts.</summary>
public sealed class compatibility_mast_Proxy : StaticProxy<compatibility_mast_Proxy, compatibility_mast_VOs, compatibility_mast_VO>
{
    /// <summary>The order in which weak points are listed.</summary>
    static readonly string[] s_Elements =
    [
        Define.ATTACK_ELEMENT_DARKNESS, Define.ATTACK_ELEMENT_LIGHT, Define.ATTACK_ELEMENT_SOIL, Define.ATTACK_ELEMENT_THUNDER,
        Define.ATTACK_ELEMENT_FIRE, Define.ATTACK_ELEMENT_TREE, Define.ATTACK_ELEMENT_ICE, Define.ATTACK_ELEMENT_METAL,
        Define.ATTACK_ELEMENT_WATER, Define.ATTACK_ELEMENT_WIND, Define.ATTACK_ELEMENT_SWORD,
    ];

    /// <summary>
    /// Outer key attack_element, inner key target_race; m_RaceCompatibilityTable holds the same row
    /// objects with the keys swapped, so the two must be filled together.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, compatibility_mast_VO>> m_CompatibilityTable = [];
    readonly Dictionary<string, Dictionary<string, compatibility_mast_VO>> m_RaceCompatibilityTable = [];

    /// <summary>The element's rows by race; null when it has none.</summary>
    public static Dictionary<string, compatibility_mast_VO>? GetRaceBonusList(string attackElement) =>
        singletonInstance?.m_CompatibilityTable.GetValueOrDefault(attackElement);

    public static bool HasAnyWeakPoint(string[] races)
    {
        foreach (var race in races)
        {
            // A race without rows counts as not weak, and the search goes on with the next one.
            if (OfRace(race) is not { } elements)
                continue;

            foreach (var row in elements.Values)
            {
                if (row.bonus > 0)
                    return true;
            }
        }

        return false;
    }

    /// <summary>
    /// One weak race is enough; an empty array gives false.
    /// </summary>
    public static bool HasWeakPoint(string[] races, string element)
    {
        foreach (var race in races)
        {
            if (IsWeak(race, element))
                return true;
        }

        return false;
    }

    /// <summary>The words of the elements that the races are weak to, once for each race.</summary>
    public static string[] GetWeakPointTypes(string[] races) =>
        [.. s_Elements.SelectMany(element => races.Where(race => IsWeak(race, element)).Select(_ => element))];

    protected override void Setup(List<compatibility_mast_VO> rows)
    {
        foreach (var row in rows)
        {
            Add(m_CompatibilityTable, row.attack_element, row.target_race, row);
            Add(m_RaceCompatibilityTable, row.target_race, row.attack_element, row);
        }
    }

    static Dictionary<string, compatibility_mast_VO>? OfRace(string race) => singletonInstance?.m_RaceCompatibilityTable.GetValueOrDefault(race);

    /// <summary>
    /// The pattern also fails on null, so an unknown race, an unlisted element and a bonus of zero
    /// or less give false alike.
    /// </summary>
    static bool IsWeak(string race, string element) => OfRace(race)?.GetValueOrDefault(element) is { bonus: > 0 };

    static void Add(Dictionary<string, Dictionary<string, compatibility_mast_VO>> table, string outer, string inner, compatibility_mast_VO row)
    {
        if (!table.TryGetValue(outer, out var rows))
            table.Add(outer, rows = []);
        // The indexer overwrites where Add would throw, which lets the last row of a repeated pair
        // win.
        rows[inner] = row;
    }
}

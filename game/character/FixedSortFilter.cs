/*
 * Collects the elements, rarities, type names and group id that limit a choice of people. The Add
 * methods translate game values into the sort screen's own and drop those without a counterpart.
 * An empty list means no limit of that kind, which the flags report.
 */
namespace Tomoshibi;

/// <summary>Whom a screen allows at all.</summary>
public class FixedSortFilter
{
    public List<CharaSortVO.eCharaSortElement> m_ElementList = [];
    public List<CharaSortVO.eCharaSortRarity> m_RarityList = [];
    public List<string> m_CharaTypeList = [];
    /// <summary>A row of <see cref="battle_group_mast_VO"/>.</summary>
    public string m_EnlistGroupID = "";

    public bool isElementFilter => m_ElementList.Count > 0;
    public bool isRarityFilter => m_RarityList.Count > 0;
    public bool isTypeFilter => m_CharaTypeList.Count > 0;

    public void Clear()
    {
        m_ElementList.Clear();
        m_RarityList.Clear();
        m_CharaTypeList.Clear();
        m_EnlistGroupID = "";
    }

    public void AddFixedElementFilter(Element element)
    {
        // Both ranges run in the same order, so the distance from JIN is the filter's value: JIN
        // itself gives 0.
        if (element is >= Element.JIN and <= Element.SHIN)
            Add(m_ElementList, (CharaSortVO.eCharaSortElement)(element - Element.JIN));
    }

    public void AddFixedRarityFilter(RarityType rarity)
    {
        if (CharaSortVO.FilterOf(rarity) is { } filter)
            Add(m_RarityList, filter);
    }

    /// <summary>People are told apart by the name of their type.</summary>
    public void AddFixedTypeFilter(CharacterType type)
    {
        if (type != CharacterType.UNDEFINED && chara_sort_mast_Proxy.GetVoFromMainType(type)?.description is { } name && !name.IsNullOrNullStringOrEmpty())
            Add(m_CharaTypeList, name);
    }

    static void Add<T>(List<T> list, T entry)
    {
        // Repeated calls leave one entry.
        if (!list.Contains(entry))
            list.Add(entry);
    }
}

namespace Tomoshibi;

/// <summary>How lists of people are sorted, and who is left out. A filter's flag that is set lets its people through.</summary>
public partial class CharaSortVO
{
    public const int SORT_ORDER_MODE_ASCENDING = 0;
    public const int SORT_ORDER_MODE_DESCENDING = 1;

    /// <summary>The places of the type filters.</summary>
    public static readonly CharacterType[] TYPE_FILTER_ORDER =
        [CharacterType.NORMAL, CharacterType.SPEED, CharacterType.AREA, CharacterType.DAMAGE, CharacterType.BOW, CharacterType.LANCE];

    public enum eCharaSortKind
    {
        SORT_KIND_LEVEL, SORT_KIND_HP, SORT_KIND_ATTACK, SORT_KIND_DEFENSE, SORT_KIND_TOTAL,
        SORT_KIND_LIMIT_OVER, SORT_KIND_GET_ORDER, SORT_KIND_TRUST_LEVEL, SORT_KIND_RARITY, COUNT,
    }

    public enum eCharaSortElement { FILTER_ELEMENT_JIN, FILTER_ELEMENT_GI, FILTER_ELEMENT_REI, FILTER_ELEMENT_CHI, FILTER_ELEMENT_SHIN, MAX }

    public enum eCharaSortRarity { FILTER_RARITY_SR, FILTER_RARITY_UR, COUNT }

    public int m_SortKind;
    public int m_SortOrderMode = SORT_ORDER_MODE_DESCENDING;
    /// <summary>The name of each place's type; null where nobody is of it.</summary>
    public List<string?> m_CharaFilterType = [];
    public List<CharaSortFilterType?> m_CharaFilterTypeID = [];
    public List<bool> m_ElementFilter = [true, true, true, true, true];
    public List<bool> m_TypeFilter = [];
    public List<bool> m_RarityFilter = [true, true];
    /// <summary>What the screen allows at all; the player can't change it.</summary>
    public FixedSortFilter m_FixedSortFilter = new();

    public void Copy(CharaSortVO source)
    {
        m_SortKind = source.m_SortKind;
        m_SortOrderMode = source.m_SortOrderMode;
        m_ElementFilter = [.. source.m_ElementFilter];
        m_TypeFilter = [.. source.m_TypeFilter];
        m_RarityFilter = [.. source.m_RarityFilter];
        m_FixedSortFilter = source.m_FixedSortFilter;
        DisplayCharaSortType();
    }

    /// <summary>Names the types' places after the tables.</summary>
    public void DisplayCharaSortType()
    {
        m_CharaFilterType = [.. new string?[TYPE_FILTER_ORDER.Length]];
        m_CharaFilterTypeID = [.. new CharaSortFilterType?[TYPE_FILTER_ORDER.Length]];
        foreach (var row in chara_sort_mast_Proxy.m_chara_sort_mast_VOs?.elements ?? [])
        {
            var index = GetTypeFilterIndex(row.chara_type);
            if (index < 0)
                continue;
            if (m_CharaFilterTypeID[index] is { } known)
                known.types.Add(row.chara_type);
            else if (chara_mast_Proxy.Get_chara_ids_From_chara_type(row.chara_type).Count > 0)
            {
                m_CharaFilterType[index] = row.description;
                m_CharaFilterTypeID[index] = new() { id = row.chara_type };
            }
        }

        if (m_TypeFilter.Count == 0)
            m_TypeFilter = [.. Enumerable.Repeat(true, TYPE_FILTER_ORDER.Length)];
    }

    /// <summary>The place of a person's type, or -1.</summary>
    public int GetTypeFilterIndex(string charaType) => Array.IndexOf(TYPE_FILTER_ORDER, chara_sort_mast_Proxy.GetMainTypeFromCharaType(charaType));

    /// <summary>Null for a rarity that lists can't be filtered by.</summary>
    public static eCharaSortRarity? FilterOf(RarityType rarity) => rarity switch
    {
        RarityType.SR => eCharaSortRarity.FILTER_RARITY_SR,
        RarityType.UR => eCharaSortRarity.FILTER_RARITY_UR,
        _ => null,
    };
}

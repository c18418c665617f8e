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
}

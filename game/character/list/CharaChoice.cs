/*
 * Builds a list of people in one go, in the constructor: Enlisted picks the owned people who may
 * come in question, Judge passes each through the list's rules and the player's filters into
 * People, then they are sorted and the one in the place being filled goes to the top. FixedCount
 * and IsOwnLeftOut are set on the way, so a caller can tell what the player's filters hid from
 * what the list itself refused. Raise may be called afterwards to bring groups forward.
 */
namespace Tomoshibi;

/// <summary>Whom a list shows, in their order: what it is used for and the player's settings decide.</summary>
public sealed class CharaChoice
{
    readonly CharaSortVO settings;
    /// <summary>
    /// The list's own demands. Where they fix a kind of filter, the player's switches for that kind
    /// are not asked.
    /// </summary>
    readonly FixedSortFilter demands;
    readonly SortableCharaListType type;
    /// <summary>
    /// Without a party the PARTY rules in IsLeftOut don't apply.
    /// </summary>
    readonly PartyVO? party;
    readonly string selected;
    readonly CharaVO? favorite;
    readonly bool isSubDefaultFavorite;

    /// <param name="selected">Whose place is being filled; empty for an empty one.</param>
    public CharaChoice(CharaSortVO settings, SortableCharaListType type, PartyVO? party = null,
        string selected = "", CharaVO? favorite = null, bool isSubDefaultFavorite = false)
    {
        (this.settings, demands, this.type, this.party, this.selected, this.favorite, this.isSubDefaultFavorite) =
            (settings, settings.m_FixedSortFilter, type, party, selected, favorite, isSubDefaultFavorite);
        foreach (var candidate in Enlisted())
            Judge(candidate);
        // Without an order the people stay as they were enlisted. The sort is not stable, so equal
        // people may change places.
        if (CharaSortMethods.Get(settings) is { } order)
            People.Sort(order);
        // Has to follow the sort, which would otherwise undo it.
        MoveToTop();
    }

    public List<CharaVO> People { get; } = [];
    /// <summary>The one whose place is being filled stays out by the list's own rule, not by the player's filters.</summary>
    public bool IsOwnLeftOut { get; private set; }
    /// <summary>So many would be there if the player let everybody through.</summary>
    public int FixedCount { get; private set; }

    /// <summary>Somebody else of the party is the same person. Who takes the place of an own other form is not refused for it.</summary>
    public static bool IsExistSameChara(PartyVO party, CharaVO candidate, string compareId) =>
        !compareId.IsNullOrNullStringOrEmpty() && !candidate.IsSameOriginCharaId(compareId)
        && Members(party).Any(member => member.chara_id != candidate.chara_id && candidate.IsSameOriginCharaId(member));

    /// <summary>Puts these groups before everybody else, in their order.</summary>
    public void Raise(IEnumerable<string> groups)
    {
        // Each move inserts at the top, so the last group goes first: for A, B it is B, then A
        // before it. Only the first person found of each group moves.
        foreach (var group in groups.Reverse())
            MoveToTop(static (candidate, id) => candidate.chara_group_id == id, group);
    }

    /// <summary>
    /// Empty places come back as null and are dropped by OfType.
    /// </summary>
    static IEnumerable<CharaVO> Members(PartyVO party) => Enumerable.Range(0, PartyVO.MAX_CHARA_NUM).Select(party.GetByInex).OfType<CharaVO>();

    IEnumerable<CharaVO> Enlisted()
    {
        var owned = SVO.chara_list.chara;
        if (demands.m_EnlistGroupID.IsNullOrNullStringOrEmpty() || battle_group_mast_Proxy.GetGroupId(demands.m_EnlistGroupID) is not { } group)
            return owned;
        // A list of ids goes before a list of buffs; a group with neither, like an unknown one,
        // lets everybody owned in.
        if (group.chara_id_list.Count > 0)
            return owned.Where(candidate => group.chara_id_list.Contains(candidate.chara_id));
        return group.buff_list.Count > 0
            ? owned.Where(candidate => candidate.m_chara_mast_VO?.Get_buff_name_list().Exists(group.buff_list.Contains) == true)
            : owned;
    }

    void Judge(CharaVO candidate)
    {
        if (IsLeftOut(candidate, out var isPinned))
            return;
        var rarity = CharaSortVO.FilterOf((RarityType)(candidate.m_chara_mast_VO?.rarity ?? 0));
        // Counted from 0 at JIN, to serve as a place in the player's filter; -1 fails every test
        // for an element.
        var element = candidate.element is >= Element.JIN and <= Element.SHIN ? candidate.element - Element.JIN : -1;
        var typeName = candidate.m_CharacterTypeString;

        var isRarityMet = !demands.isRarityFilter || (rarity is { } one && demands.m_RarityList.Contains(one));
        var isElementMet = !demands.isElementFilter || (element >= 0 && demands.m_ElementList.Contains((CharaSortVO.eCharaSortElement)element));
        var isTypeMet = !demands.isTypeFilter || (demands.m_CharaTypeList.Contains(typeName) && settings.m_CharaFilterType.Contains(typeName));
        if (!isRarityMet || !isElementMet || !isTypeMet)
            return;
        // Counted after the list's demands but before the player's filters, so FixedCount is never
        // below the number in People.
        FixedCount++;
        // A pinned person skips the player's filters, yet has already had to meet the demands
        // above. Type names and their switches are paired by place.
        if (isPinned
            || ((demands.isRarityFilter || (rarity is { } own && settings.m_RarityFilter[(int)own]))
                && (demands.isElementFilter || (element >= 0 && settings.m_ElementFilter[element]))
                && (demands.isTypeFilter || settings.m_CharaFilterType.Zip(settings.m_TypeFilter).Any(place => place.Second && place.First == typeName))))
            People.Add(candidate);
    }

    /// <param name="isPinned">The player's filters let this one through.</param>
    bool IsLeftOut(CharaVO candidate, out bool isPinned)
    {
        isPinned = false;
        switch (type)
        {
            // The present favourite is either refused by the list or kept whatever the player
            // filters, depending on isSubDefaultFavorite.
            case SortableCharaListType.FAVORITE when candidate.chara_id == favorite?.chara_id:
                isPinned = !isSubDefaultFavorite;
                return IsOwnLeftOut = isSubDefaultFavorite;
            case SortableCharaListType.PARTY when party is not null && candidate.chara_id == selected:
                // The leader can't be chosen for his own place; somebody in a sub place stays
                // visible and pinned.
                if (selected == party.leader_chara_id)
                    return IsOwnLeftOut = true;
                isPinned = selected == party.sub1_chara_id || selected == party.sub2_chara_id;
                return false;
            case SortableCharaListType.PARTY when party is not null:
                // For a filled place, take a party of A1 and B1 with B1 selected: A2, another form
                // of A, is left out because A1 remains, while B2 may come since B1 goes. For an
                // empty place the test runs against each of the three members.
                return selected.IsNullOrNullStringOrEmpty()
                    ? Array.Exists([party.leader_chara_id, party.sub1_chara_id, party.sub2_chara_id], member => IsExistSameChara(party, candidate, member))
                    : IsExistSameChara(party, candidate, selected);
            default:
                return false;
        }
    }

    void MoveToTop()
    {
        var first = type switch
        {
            SortableCharaListType.PARTY or SortableCharaListType.CONTINUAL_BATTLE_ROOM => selected,
            SortableCharaListType.FAVORITE when !isSubDefaultFavorite => favorite?.chara_id ?? "",
            _ => "",
        };
        MoveToTop(static (candidate, id) => candidate.chara_id == id, first);
    }

    void MoveToTop(Func<CharaVO, string, bool> isWanted, string id)
    {
        // -1 is somebody filtered out and 0 is already at the top; neither needs a move.
        if (id.IsNullOrNullStringOrEmpty() || People.FindIndex(candidate => isWanted(candidate, id)) is not (> 0 and var index))
            return;
        var candidate = People[index];
        People.RemoveAt(index);
        People.Insert(0, candidate);
    }
}

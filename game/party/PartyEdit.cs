/*
 * Puts a character into a place of a party, or empties a place, and answers with a text key when a
 * rule forbids it. The checks come before the first write, so a refused change leaves the party as
 * it was. An allowed one edits the array taken from Ids, assigns it back and calls SetReference,
 * so that the people match the new ids.
 */
namespace Tomoshibi;

/// <summary>What a party allows. Each change answers with the key of what the player is told instead; null when it is made.</summary>
public static class PartyEdit
{
    public const string NotSelected = "PARTY_CHANGE_DIALOG_NOT_SELECTED_MESSAGE";
    public const string AlreadyIncluded = "PARTY_CHANGE_DIALOG_ALREADY_INCLUDED_MESSAGE";
    public const string LeaderWanted = "PARTY_CHANGE_DIALOG_CANNOT_READER_SUB_MESSAGE";
    public const string SameOrigin = "PARTY_CHANGE_DIALOG_CANNOT_SAME_ORIGIN_CHARA";
    public const string LeaderStays = "PARTY_REMOVE_DIALOG_CANNOT_LEADER_MESSAGE";
    public const string AlreadyEmpty = "PARTY_REMOVE_DIALOG_ALREADY_MESSAGE";

    /// <summary>Who is in the party already changes places.</summary>
    [return: TextKey]
    public static string? Put(PartyVO party, int place, CharaVO? picked)
    {
        if (picked is null)
            return NotSelected;
        var present = party.GetByInex(place);
        // The member who gives up the place may share the picked one's origin, since that one
        // makes way.
        for (var i = 0; i < PartyVO.MAX_CHARA_NUM; i++)
            if (party.GetByInex(i) is { } member && member.chara_id != picked.chara_id
                && member.IsSameOriginCharaId(picked) && !member.IsSameOriginCharaId(present))
                return SameOrigin;

        var ids = party.Ids;
        var before = Array.FindIndex(ids, member => member.Id == picked.chara_id);
        if (before == place)
            return AlreadyIncluded;
        // The leader would swap with nobody and leave place 0 empty.
        if (before == 0 && present is null)
            return LeaderWanted;
        // With the picked one at 1 and place 2, whoever stood at 2 goes to 1; a newcomer (-1)
        // simply replaces the one there.
        if (before >= 0)
            ids[before] = ids[place];
        ids[place] = (picked.chara_id, picked.chara_group_id);
        party.Ids = ids;
        party.SetReference();
        return null;
    }

    [return: TextKey]
    public static string? Remove(PartyVO party, int place)
    {
        if (party.GetByInex(place) is null)
            return AlreadyEmpty;
        if (place == 0)
            return LeaderStays;
        var ids = party.Ids;
        ids[place] = ("", "");
        party.Ids = ids;
        party.SetReference();
        return null;
    }
}

/*
 * Asks the server about the player's parties and carries its answers into SVO.party_list. List
 * fills that list, SetParty stores one party's members and SetDefault changes the first choice;
 * the shared list is changed in the handler of the answer, so a failed call leaves it as it was.
 * After the list or the default number changes, SetReference has to run so that the people and
 * default_party fit again.
 */
namespace Tomoshibi;

/// <summary>The operations on the player's parties.</summary>
public static class PartyProxy
{
    /// <summary>The server still asks for a strength; what stands there says nothing about the party.</summary>
    const int Strength = 9999;

    /// <summary>
    /// One proxy for each operation, so that a caller can wait for its own call and read that
    /// call's error code.
    /// </summary>
    public static readonly BaseProxy m_List = new();
    public static readonly BaseProxy m_SetParty = new();
    public static readonly BaseProxy m_SetDefault = new();

    /// <summary>The player's parties once a session; that of the battle room each time, since it belongs to the room's present state.</summary>
    public static void List(Action? callback, Action? error_callbak, bool isContinualBattleRoom)
    {
        // The parties are here already, so the request is left out; the room's party is taken off,
        // since this caller didn't ask for it.
        if (SVO.m_CallPartyProxyList && !isContinualBattleRoom)
        {
            m_List.Skip();
            RemoveContinualBattleRoom();
            return;
        }

        m_List.Ask("PartyList", new() { ["is_continuous_battle"] = isContinualBattleRoom }, data =>
        {
            if (isContinualBattleRoom)
                ContinualBattleRoomListDeserialize(data);
            else
            {
                ListDeserialize(data);
                // Set after the answer was read, so a failed call is asked again next time.
                SVO.m_CallPartyProxyList = true;
            }
        }, callback, error_callbak);
    }

    public static void ListDeserialize(Dictionary<string, object?> a_response)
    {
        var list = SVO.party_list;
        AnswerReader.Fill(list, a_response);
        // The entries are made anew, so a PartyVO taken from the list earlier is no longer in it.
        list.party.Clear();
        foreach (var entry in DictionaryUtil.GetListDictionary(a_response, "party"))
            if (entry is not null)
                list.party.Add(ListDeserialize_party(entry));
        list.SetReference();
    }

    /// <summary>Takes the place of the room's party as it was; an answer without one leaves it.</summary>
    public static void ContinualBattleRoomListDeserialize(Dictionary<string, object?> a_response)
    {
        // Matches when there is a first entry that isn't null; further entries are ignored.
        if (DictionaryUtil.GetListDictionary(a_response, "party") is not [{ } entry, ..])
            return;
        var parties = SVO.party_list.party;
        var party = ListDeserialize_party(entry);
        // FindIndex gives -1 when no party has the room's number, and then the party is added at
        // the end. Replacing in place keeps the order and avoids a second one.
        if (parties.FindIndex(IsOfRoom) is >= 0 and var index)
            parties[index] = party;
        else
            parties.Add(party);
        SVO.party_list.SetReference();
    }

    public static PartyVO ListDeserialize_party(Dictionary<string, object?> a_party) => AnswerReader.Read<PartyVO>(a_party);

    public static void SetParty(PartyVO? to_PartyVO, Action? callback, Action? error_callbak)
    {
        if (to_PartyVO is null)
        {
            m_SetParty.Skip();
            return;
        }

        m_SetParty.Ask("PartySetParty", new()
        {
            ["party_no"] = to_PartyVO.party_no,
            ["leader_chara_group_id"] = Sent(to_PartyVO.leader_chara_group_id),
            ["sub1_chara_group_id"] = Sent(to_PartyVO.sub1_chara_group_id),
            ["sub2_chara_group_id"] = Sent(to_PartyVO.sub2_chara_group_id),
            ["strength"] = Strength,
        }, _ => Store(to_PartyVO), callback, error_callbak);
    }

    public static void SetDefault(PartyVO a_PartyVO, Action? callback, Action? error_callbak)
    {
        // Taken before the call, because the caller may copy another party into the same object
        // before the answer comes.
        var number = a_PartyVO.party_no;
        m_SetDefault.Ask("SetDefault", new() { ["party_no"] = number }, _ =>
        {
            SVO.party_list.default_party_no = number;
            SVO.party_list.SetReference();
        }, callback, error_callbak);
    }

    public static void RemoveContinualBattleRoom()
    {
        if (SVO.party_list.party.Find(IsOfRoom) is { } party)
            SVO.party_list.party.Remove(party);
    }

    static bool IsOfRoom(PartyVO party) => party.party_no == PartyVO.CONTINUAL_BATTLE_ROOM_PARTY_NO;

    /// <summary>
    /// The server gets an empty string for an empty place, whichever form of "no id" the party
    /// holds.
    /// </summary>
    static string Sent(string groupId) => groupId.IsNullOrNullStringOrEmpty() ? "" : groupId;

    /// <summary>Being in the room's party keeps nobody busy.</summary>
    static void Store(PartyVO saved)
    {
        if (PartyListVO.GetPartyVoByPartyNo(saved.party_no) is { } party)
        {
            // Copies into the list's own object, so the caller can go on editing its party without
            // touching the list.
            party.Copy(saved);
            party.SetReference();
        }

        if (IsOfRoom(saved))
            return;
        // Worked out from all the parties in the list, so somebody who was taken out of one stays
        // busy while another still has them.
        var members = SVO.party_list.party.SelectMany(static party => (string[])[party.leader_chara_id, party.sub1_chara_id, party.sub2_chara_id]).ToHashSet();
        foreach (var character in SVO.chara_list.chara)
            character.is_busy = members.Contains(character.chara_id);
    }
}

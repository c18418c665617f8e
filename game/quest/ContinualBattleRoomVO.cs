namespace Tomoshibi;

/// <summary>
/// An event whose quests are each held by the party that cleared them: who has fought there can't be sent again, and what they wear stays.
/// Everybody has equipment of their own for it.
/// </summary>
public sealed partial class ContinualBattleRoomVO
{
    public const string LAST_PARTY_FLAG = "last";
    public const string CLEAR_PARTY_FLAG = "clear";

    /// <summary>The number of the party that fights here.</summary>
    public const int PartyNumber = PartyVO.CONTINUAL_BATTLE_ROOM_PARTY_NO;

    public enum PARTY_INDEX { LEADER, SUB1, SUB2, MAX }

    public ContinualBattleRoomVO(string event_id, List<long> lockedAccessoryList, Dictionary<string, List<CharaSlotVO>> eventEquipList,
        Dictionary<string, Dictionary<string, string?[]>> lastCharaIdList, Dictionary<string, Dictionary<string, string?[]>> clearPartyList,
        Dictionary<string, Dictionary<string, string?[]>> clearCharaIDList, string lastQuestID)
    {
        (this.event_id, this.lockedAccessoryList, this.eventEquipList, this.lastQuestID) = (event_id, lockedAccessoryList, eventEquipList, lastQuestID);
        (this.lastCharaIdList, this.clearPartyList, this.clearCharaIDList) = (lastCharaIdList, clearPartyList, clearCharaIDList);
        foreach (var (group, slots) in eventEquipList)
            foreach (var accessory in Worn(slots))
                eventEquipToCharaList.TryAdd(accessory, group);
    }

    public string event_id { get; set; }
    /// <summary>Unique ids.</summary>
    public List<long> lockedAccessoryList { get; set; }
    /// <summary>By group of a character.</summary>
    public Dictionary<string, List<CharaSlotVO>> eventEquipList { get; set; }
    /// <summary>Who wears an accessory here. One that was taken off keeps its key.</summary>
    public Dictionary<long, string?> eventEquipToCharaList { get; set; } = [];
    // By chapter and quest: leader and the two others.
    public Dictionary<string, Dictionary<string, string?[]>> lastCharaIdList { get; set; }
    public Dictionary<string, Dictionary<string, string?[]>> clearPartyList { get; set; }
    public Dictionary<string, Dictionary<string, string?[]>> clearCharaIDList { get; set; }
    // The certificate that is given when everything is cleared.
    public List<string>? AllClearLockedAccessoryList { get; set; }
    public string? LeaderCharaID { get; set; }
    public string? CostumeID { get; set; }
    public int AllCharaCount { get; set; }
    public int AllClearAccessoryCount { get; set; }
    public string lastQuestID { get; set; }
    /// <summary>The player is there: people wear what they have for it.</summary>
    public bool isContinualBattleRoomScene { get; set; }
    public bool isLastSyncEquipFailure { get; set; }

    public bool IsAllSuppression =>
        !event_id.IsNullOrNullStringOrEmpty() && SVO.FindEvent(event_id)?.IsAllQuestClear() == true;

    public void SetCert(List<string>? accessoryList, string leaderCharaID, string costumeID, int charaCount, int accessoryCount) =>
        (AllClearLockedAccessoryList, LeaderCharaID, CostumeID, AllCharaCount, AllClearAccessoryCount) =
            (accessoryList, leaderCharaID, costumeID, charaCount, accessoryCount);

    public List<string?>? GetLastCharaIds(string chapter_id, string quest_id) => PartyOf(lastCharaIdList, chapter_id, quest_id);
    public List<string?>? GetClearCharaIds(string chapter_id, string quest_id) => PartyOf(clearCharaIDList, chapter_id, quest_id);

    public bool IsClearChara(string? charaGroupID) => !string.IsNullOrEmpty(charaGroupID) && GetAllClearCharaGroupID().Contains(charaGroupID);
    public List<string?> GetAllClearCharaGroupID() => [.. clearPartyList.Values.SelectMany(static quests => quests.Values).SelectMany(static party => party)];

    /// <summary>Empty for every chapter.</summary>
    public void RemoveClearParty(string chapter_id) => Remove(clearPartyList, chapter_id);
    public void RemoveClearIds(string chapter_id) => Remove(clearCharaIDList, chapter_id);

    /// <summary>Leaving the room, its quests and the equipment screen puts everybody's own things back on.</summary>
    public void OnChangeSQ(SQ sq)
    {
        if (sq is not (SQ.QUEST_PAGE or SQ.BATTLE or SQ.QUEST_RESULT or SQ.CHARACTER_INFO))
            isContinualBattleRoomScene = false;
    }

    public void OnSetParty(string chapter_id, string quest_id) =>
        (SVO.m_ContinualBattleLastSetPartyCapterId, SVO.m_ContinualBattleLastSetPartyQuestId) = (chapter_id, quest_id);

    static List<string?>? PartyOf(Dictionary<string, Dictionary<string, string?[]>> parties, string chapter_id, string quest_id) =>
        parties.GetValueOrDefault(chapter_id)?.GetValueOrDefault(quest_id) is { } party ? [.. party] : null;

    static void Remove(Dictionary<string, Dictionary<string, string?[]>> parties, string chapter_id)
    {
        if (chapter_id.Length == 0)
            parties.Clear();
        else
            parties.Remove(chapter_id);
    }

    static IEnumerable<long> Worn(List<CharaSlotVO> slots) =>
        slots.Where(static slot => slot.accessory_uqid is not (null or 0L)).Select(static slot => slot.accessory_uqid!.Value);
}

/*
 * Keeps two views of what is worn in the room in step: eventEquipList gives the slots of a
 * character group, eventEquipToCharaList the group that wears an accessory. SetEquip and
 * RemoveLockedAccessory both go through RemoveEquip, which clears an accessory from both views.
 * GetEquip fills the first view on demand.
 */
namespace Tomoshibi;

public sealed partial class ContinualBattleRoomVO
{
    /// <summary>The party as it was saved for this quest; emptied when it was for another, or when one of them holds a quest.</summary>
    public PartyVO GetDefaultParty(string chapter_id, string quest_id)
    {
        // With no saved party the caller gets a fresh one, which is not added to party_list.
        if (SVO.party_list.party.Find(static party => party.party_no == PartyNumber) is not { } party)
            return new() { party_no = PartyNumber };

        // IsAllSuppression lifts only the check for held characters; a party saved for another
        // chapter or quest is still emptied.
        if (SVO.m_ContinualBattleLastSetPartyCapterId != chapter_id || SVO.m_ContinualBattleLastSetPartyQuestId != quest_id
            || !IsAllSuppression
                && (IsClearChara(party.leader_chara_group_id) || IsClearChara(party.sub1_chara_group_id) || IsClearChara(party.sub2_chara_group_id)))
        {
            // This empties the very object found in party_list, so the saved party changes too,
            // not just the result.
            party.Clear();
            party.party_no = PartyNumber;
        }
        return party;
    }

    public bool IsLockedAccessory(long? uqid) => uqid is { } id && lockedAccessoryList.Contains(id);

    public void RemoveLockedAccessory(List<long> released)
    {
        foreach (var id in released)
        {
            lockedAccessoryList.RemoveAll(locked => locked == id);
            RemoveEquip(id);
        }
    }

    public void RemoveEquip(long accessory_uqid)
    {
        foreach (var slot in eventEquipList.Values.SelectMany(static slots => slots))
            if (slot.accessory_uqid == accessory_uqid)
                slot.SetEmpty(slot.no, slot.type);
        // Only a known accessory gets null; an unknown one gains no key.
        if (eventEquipToCharaList.ContainsKey(accessory_uqid))
            eventEquipToCharaList[accessory_uqid] = null;
    }

    /// <summary>Takes what is put on off everybody else, for an accessory is worn once.</summary>
    public void SetEquip(string chara_group_id, List<CharaSlotVO> slot, bool isSyncSuccess)
    {
        // The ids are copied first, because Worn reads the slots lazily and RemoveEquip empties
        // slots. If A wears 7 and B wears 5, giving B 7 empties A's slot, sets 5 to null and 7 to
        // B.
        var worn = Worn(slot).ToList();
        worn.ForEach(RemoveEquip);
        if (eventEquipList.TryGetValue(chara_group_id, out var before))
            Worn(before).ToList().ForEach(RemoveEquip);
        eventEquipList[chara_group_id] = slot;
        foreach (var id in worn)
            eventEquipToCharaList[id] = chara_group_id;
        isLastSyncEquipFailure = !isSyncSuccess;
    }

    /// <summary>Everybody comes with empty slots.</summary>
    public List<CharaSlotVO> GetEquip(CharaVO charaVo)
    {
        if (eventEquipList.TryGetValue(charaVo.chara_group_id, out var slots) && slots.Count > 0)
            return slots;
        if (charaVo.slot_normal is not { Count: > 0 } normal)
            return charaVo.slot_normal;
        // The empty copies keep number and type and are stored, so the next call returns the same
        // list.
        return eventEquipList[charaVo.chara_group_id] = normal.ConvertAll(static slot =>
        {
            var empty = new CharaSlotVO();
            empty.SetEmpty(slot.no, slot.type);
            return empty;
        });
    }

    public string? GetEquipCharaGroupId(long accessory_uqid) => eventEquipToCharaList.GetValueOrDefault(accessory_uqid);
}

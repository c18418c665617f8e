/*
 * Sends a character's accessories for the room to the server and puts the answer into
 * SVO.continual_battle_room. SetSlot evens out the ids and asks; UpdateCharaEquip then reads each
 * answered character through ReadSlots and hands it to SetEquip.
 */
namespace Tomoshibi;

/// <summary>Changes what people wear in a continual battle room.</summary>
public static class ContinuousBattleProxy
{
    public static readonly BaseProxy m_SetSlot = new();

    public static void SetSlot(string event_id, string chara_group_id, bool sync, List<long?> accessory_uqids)
    {
        var ids = accessory_uqids.ConvertAll(static id => id ?? 0L);
        // Zeros fill up to the character's slot count: with three slots, 7 and null go out as 7,
        // 0, 0. An unknown character gets no filling, and a longer list is not cut.
        while (ids.Count < (SVO.chara_list.GetCharaVOByCharaGroupId(chara_group_id)?.slot.Count ?? 0))
            ids.Add(0L);
        m_SetSlot.Ask("ContinuousBattleSetSlot",
            new() { ["event_id"] = event_id, ["chara_group_id"] = chara_group_id, ["sync"] = sync, ["accessory_uqids"] = ids },
            data => UpdateCharaEquip(data, event_id));
    }

    /// <summary>From the last to the first: of two who wear the same accessory, the first keeps it.</summary>
    public static void UpdateCharaEquip(Dictionary<string, object?> data, string event_id)
    {
        // An answer without sync_complete counts as synced.
        var synced = !data.ContainsKey("sync_complete") || DictionaryUtil.GetBool(data, "sync_complete");
        foreach (var entry in DictionaryUtil.GetObjects(data, "chara").Reverse())
            SVO.continual_battle_room?.SetEquip(DictionaryUtil.GetString(entry, "chara_group_id"), ReadSlots(entry), synced);
    }

    internal static List<CharaSlotVO> ReadSlots(Dictionary<string, object?> entry)
    {
        var chara = SVO.chara_list.GetCharaVOByCharaGroupId(DictionaryUtil.GetString(entry, "chara_group_id"));
        return [.. DictionaryUtil.GetObjects(entry, "slot").Select(data =>
        {
            var slot = CharaProxy.ListDeserialize_slot(data, chara);
            // Slots of an unknown character are still read, only without their master data.
            if (chara is not null)
                slot.GetClientMaster(chara);
            return slot;
        })];
    }
}

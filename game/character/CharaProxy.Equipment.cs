/*
 * Asks the server to change a person's accessories or form and carries the answers into the shared
 * records of SVO. SetSlot's answer goes to UpdateCharaEquip, which rewrites the slots and the
 * marks on the accessories. ChangeChara's answer goes to Replace, which exchanges the person in
 * the owned list, the favourites, the parties and the substitute.
 */
namespace Tomoshibi;

public static partial class CharaProxy
{
    /// <summary>One id for each slot, null for an empty one.</summary>
    public static void SetSlot(List<long?> accessory_uqids, bool isAutoEquip)
    {
        // Logged before the request, so a refused change appears as well. An empty slot or an
        // unknown id is written as "null", which keeps one entry for each slot.
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_REVISE_INFO",
            "chara_id", SVO.on_view_chara.chara_id,
            "accessory_ids", accessory_uqids.ConvertAll(static id => SVO.accessory_list.GetAccessoryVOByUqid(id)?.accessory_id ?? "null"),
            "auto_type", isAutoEquip ? "0" : "1");
        // The request concerns SVO.on_view_chara, which must already be the person whose slots
        // change. Empty slots stay in the list as null, so each id keeps its position.
        m_SetSlot.Ask("SetSlot", new()
        {
            ["chara_group_id"] = SVO.on_view_chara.chara_group_id,
            ["slot_accessory_uqid"] = accessory_uqids.ConvertAll(static id => (object?)id),
            ["rely_type"] = isAutoEquip,
        }, UpdateCharaEquip);
    }

    /// <summary>From the last to the first: who lost an accessory stands after who got it.</summary>
    public static void UpdateCharaEquip(Dictionary<string, object?> a_response)
    {
        // Suppose B takes ring 7 from A and the answer is [B, A]. Reversed, A comes first and
        // frees the ring, then B marks it as worn by B. In the given order A would come last and
        // leave the ring marked as free although B wears it.
        foreach (var entry in Enumerable.Reverse(DictionaryUtil.GetListDictionary(a_response, "chara")))
        {
            if (entry is null || SVO.chara_list.GetCharaVOByCharaGroupId(DictionaryUtil.GetString(entry, "chara_group_id")) is not { } character)
                continue;

            var slots = character.slot;
            // The old accessories are freed while the slots still name them. One that stays on is
            // marked again after the refill.
            foreach (var accessory in Worn(slots))
                (accessory.is_busy_normal, accessory.equip_chara_group_id_normal) = (false, "");
            // Emptied and refilled in place, so the person keeps the same list.
            slots.Clear();
            foreach (var slot in DictionaryUtil.GetListDictionary(entry, "slot"))
                if (slot is not null)
                    slots.Add(ListDeserialize_slot(slot, null));
            foreach (var accessory in Worn(slots))
                (accessory.is_busy_normal, accessory.equip_chara_group_id_normal) = (true, character.chara_group_id);
        }
    }

    /// <summary>
    /// An id of 0 is an empty slot, and ids the player's list does not know are dropped. The slots
    /// are read when the result is walked through, so each call in UpdateCharaEquip sees them as
    /// they are at that moment.
    /// </summary>
    static IEnumerable<AccessoryVO> Worn(List<CharaSlotVO> slots) =>
        slots.Select(static slot => slot.accessory_uqid == 0 ? null : SVO.accessory_list.GetAccessoryVOByUqid(slot.accessory_uqid)).OfType<AccessoryVO>();

    /// <summary>Puts another form of a person into the place of the present one, wherever the game knows it.</summary>
    public static void ChangeChara(string chara_id, string chara_group_id) =>
        m_ChangeChara.Ask("ChangeChara", new() { ["chara_id"] = chara_id, ["chara_group_id"] = chara_group_id }, data =>
        {
            // Only the first entry counts; an empty list or a null entry changes nothing.
            if (DictionaryUtil.GetListDictionary(data, "chara") is [{ } answer, ..])
                Replace(ListDeserialize_chara(answer, true), chara_group_id);
        });

    static void Replace(CharaVO record, string chara_group_id)
    {
        var owned = SVO.chara_list.chara;
        // For a person not in the owned list the view and the favourites stay as they are, but the
        // steps for parties and substitute still run.
        if (owned.FindIndex(character => character.chara_group_id == record.chara_group_id) is >= 0 and var index)
        {
            // The view and the list each get a record of their own, so changing a field of one
            // does not change the other.
            SVO.on_view_chara = new(record);
            owned[index] = new(record);
            var favorites = SVO.user_data.favorite.chara_array;
            for (var place = 0; place < favorites.Length; place++)
                if (favorites[place]?.chara_group_id == chara_group_id)
                {
                    // Looked up after the list was changed, so the favourite is the new record and
                    // not the one just replaced.
                    favorites[place] = SVO.chara_list.GetCharaVOByCharaGroupId(chara_group_id);
                    if (place == (int)FavoriteCharaIndex.MAIN)
                        SVO.chara_list.favorite_chara_id = record.chara_id;
                }
        }

        // Parties hold the player's own records, so that later growth shows in them.
        var member = CharaVO.SerchFrom_chara_id(record.chara_id) ?? record;
        // Parties are touched only while this flag is set, and at most one place changes in each
        // of them.
        if (SVO.m_CallPartyProxyList)
            foreach (var party in SVO.party_list.party)
            {
                if (party.leader_chara_group_id == record.chara_group_id)
                    (party.leader_chara_id, party.leader_chara) = (record.chara_id, member);
                else if (party.sub1_chara_group_id == record.chara_group_id)
                    (party.sub1_chara_id, party.sub1_chara) = (record.chara_id, member);
                else if (party.sub2_chara_group_id == record.chara_group_id)
                    (party.sub2_chara_id, party.sub2_chara) = (record.chara_id, member);
            }

        // The check for an empty id keeps a player without a substitute from getting one through
        // an empty argument.
        if (!string.IsNullOrEmpty(SVO.user_data.substitute_chara_group_id) && SVO.user_data.substitute_chara_group_id == chara_group_id)
            SVO.user_data.SetCharaVOToSubstituteChara(record);
    }
}

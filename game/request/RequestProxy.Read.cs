/*
 * Turns the server's dictionaries into slots, quests and results, and stores them in SVO.
 * DeserializeSlots merges slots by their number, while DeserializeRequests sorts quests under
 * their types and only appends. DeserializeResult builds the result and also updates the proposal
 * and the person's trust. Whatever changes a slot ends in Settle, which keeps the list sorted and
 * the notices current. A missing part that an answer cannot do without throws a FormatException
 * through Expect.
 */
namespace Tomoshibi;

public static partial class RequestProxy
{
    /// <summary>
    /// The position is the rank. A status that is not listed has index -1 and so sorts before the
    /// completed ones.
    /// </summary>
    static readonly string[] statusOrder = [RequestSlotVO.STATUS_COMPLETED,
        RequestSlotVO.STATUS_REQUESTING, RequestSlotVO.STATUS_EMPTY, RequestSlotVO.STATUS_UNRELEASED];

    /// <summary>
    /// How much is read depends on the status: an empty slot has only its number and status, an
    /// unreleased one also the rank that opens it.
    /// </summary>
    public static RequestSlotVO DeserializeSlot(Dictionary<string, object?> data)
    {
        var slot = new RequestSlotVO { slot_no = DictionaryUtil.GetInt(data, "slot_no"), status = DictionaryUtil.GetString(data, "status") };
        if (slot.status == RequestSlotVO.STATUS_EMPTY)
            return slot;
        if (slot.status == RequestSlotVO.STATUS_UNRELEASED)
        {
            slot.release_rank = DictionaryUtil.GetInt(data, "release_rank");
            return slot;
        }

        slot.request_no = DictionaryUtil.GetLong(data, "request_no");
        slot.request_type_id = DictionaryUtil.GetString(data, "request_type_id");
        slot.request_id = DictionaryUtil.GetString(data, "request_id");
        // Must stay below the two early returns, because a slot that names nobody throws here.
        var chara = Expect(data, "chara");
        slot.chara_id = DictionaryUtil.GetString(chara, "chara_id");
        slot.chara_group_id = DictionaryUtil.GetString(chara, "chara_group_id");
        slot.chara_level = DictionaryUtil.GetInt(chara, "level");
        slot.chara_trust_level = DictionaryUtil.GetInt(chara, "trust_level");
        slot.from_time = DictionaryUtil.GetLong(data, "from_time");
        slot.to_time = DictionaryUtil.GetLong(data, "to_time");
        // A support scenario, if there is one that is not empty, takes the place of the usual
        // scenario.
        slot.scenario_id = DictionaryUtil.GetString(data, "support_scenario_id") is { Length: > 0 } support ? support
            : DictionaryUtil.GetString(data, "scenario_id");
        // The fee is optional; without it both amounts keep their defaults.
        if (DictionaryUtil.GetDictionary(data, "return_fee") is { } fee)
        {
            slot.return_fee_gold_coin = DictionaryUtil.GetInt(fee, CURRENCY_GOLD);
            slot.return_fee_silver_coin = DictionaryUtil.GetInt(fee, CURRENCY_SILVER);
        }
        slot.clear_cnt = DictionaryUtil.GetInt(data, "clear_cnt");
        slot.progress = DictionaryUtil.GetInt(data, "progress");
        slot.request_proposal_no = DictionaryUtil.GetLong(data, "request_proposal_no");
        return slot;
    }

    /// <summary>Renews the slots that are named and keeps the others.</summary>
    public static void DeserializeSlots(IEnumerable<Dictionary<string, object?>> list)
    {
        // ToList reads every entry before the first is stored, so a malformed one throws while
        // this loop has changed nothing.
        foreach (var slot in list.Select(DeserializeSlot).ToList())
        {
            // With slots 1, 2 and 3 known, an answer naming only slot 2 replaces that one and
            // leaves 1 and 3. A number of 0 or less replaces nothing and is just added.
            if (slot.slot_no > 0)
                SVO.request_slots.RemoveAll(known => known.slot_no == slot.slot_no);
            SVO.request_slots.Add(slot);
        }
        Settle();
    }

    /// <summary>What has come back first, then what is under way, what is free, what is closed.</summary>
    public static int SORT_FROM_STATUS(RequestSlotVO a, RequestSlotVO b) =>
        Array.IndexOf(statusOrder, a.status).CompareTo(Array.IndexOf(statusOrder, b.status)) is not 0 and var order ? order : A_SORT_FROM_NO(a, b);

    /// <summary>
    /// Breaks ties between equal statuses. List.Sort does not keep equal items in their order, so
    /// without this slots could change places from one sort to the next.
    /// </summary>
    public static int A_SORT_FROM_NO(RequestSlotVO a, RequestSlotVO b) => a.slot_no.CompareTo(b.slot_no);

    /// <summary>
    /// Does not look for quests that are already there: reading the same list twice would show each
    /// one double, so List empties the types first.
    /// </summary>
    public static void DeserializeRequests(IEnumerable<Dictionary<string, object?>> list)
    {
        foreach (var entry in list)
        {
            var quest = AnswerReader.Read<RequestQuestVO>(entry);
            // Needs the ids, so it follows the read.
            quest.GetClientMaster();
            if (SVO.request_types.Find(type => type.request_type_id == quest.request_type_id) is not { } type)
            {
                // The first quest of a type creates the type; later ones join it.
                SVO.request_types.Add(type = new() { request_type_id = quest.request_type_id });
                type.GetClientMaster();
            }
            type.requests.Add(quest);
        }
    }

    public static RequestResultVO DeserializeResult(Dictionary<string, object?> answer)
    {
        const string Pickup = "pickup_reward";
        var trust = DictionaryUtil.GetDictionary(answer, "trust_up_event");
        var result = AnswerReader.Read<RequestResultVO>(answer);
        (result.trust_up_event, result.scenario_id) = (trust is not null, trust is null ? "" : DictionaryUtil.GetString(trust, "scenario_id"));
        result.pickup_reward = ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(answer, Pickup), true, true, false, false);
        result.grown_chara = DeserializeCharaGrowthPatternResonse(Expect(answer, "chara"));
        // The answer lists its reward keys by name. The pickup reward was read above and is
        // skipped; of each other key only the first reward is kept. A key with two rewards adds
        // one, a key with none adds nothing.
        foreach (var name in result.reward_order)
            if (name != Pickup && ItemBoxProxy.DeserializeRewardList(answer, name) is [var first, ..])
                result.trust_level_up_reward.Add(first);

        // An answer without a proposal sets null and so drops the earlier one.
        SVO.request_proposal = ReadProposal(answer);
        ItemBoxProxy.SyncUserdataFromReward(answer);
        if (SVO.chara_list.GetCharaVOByCharaId(result.grown_chara.chara_id) is { } chara)
        {
            chara.trust_level = result.grown_chara.trust_level_after;
            chara.trust_exp = result.grown_chara.trust_exp_after;
            // Compares the level set two lines above, so the order matters: someone who reaches
            // the highest level just now already counts as having reached it.
            chara.trust_exp_table = OutGameUtility.GetReachedExpTable(result.grown_chara.trust_exp_table, chara.trust_level == chara.max_trust_level);
            // The viewed one is the guide here.
            chara.trust_state = OutGameUtility.TrustStateOf(chara.trust_level);
        }
        return result;
    }

    public static CharaGrowthPatternResponseVO DeserializeCharaGrowthPatternResonse(Dictionary<string, object?> data) =>
        AnswerReader.Read<CharaGrowthPatternResponseVO>(data);

    /// <summary>After each change of the places.</summary>
    static void Settle()
    {
        // Sorted first, so that the notices are renewed from the list in its final order.
        SVO.request_slots.Sort(SORT_FROM_STATUS);
        RequestNotices.Renew();
    }

    /// <summary>
    /// A proposal has the shape of a slot and is read as one.
    /// </summary>
    static RequestSlotVO? ReadProposal(Dictionary<string, object?> data) =>
        DictionaryUtil.GetDictionary(data, "proposal") is { } proposal ? DeserializeSlot(proposal) : null;

    /// <summary>An answer that lacks what it is about is an error, and ends as one.</summary>
    static Dictionary<string, object?> Expect(Dictionary<string, object?> data, string key) =>
        DictionaryUtil.GetDictionary(data, key) ?? throw new FormatException($"no {key}");
}

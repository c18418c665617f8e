/*
 * Turns the reward entries of an answer into typed rewards, joins equal ones on request, and
 * copies new balances to the player. The list builders that merge get their entries from Read,
 * which passes each to DeserializeReward; they then look for a place among the rewards collected
 * so far and leave it to MergeInto to join or append. MargeReward alone decides what can be
 * joined, and gives a new object instead of changing either. SyncUserdataFromReward stands apart:
 * it writes to SVO.user_data, while the readers only return what they build.
 */
namespace Tomoshibi;

public static partial class ItemBoxProxy
{
    /// <summary>Null for a kind that is no reward.</summary>
    public static RewardBase? DeserializeReward(Dictionary<string, object?> a_response, int accessoryCount) =>
        DictionaryUtil.GetString(a_response, "reward_type") switch
        {
            "chara" => DeserializeCharaReward(a_response),
            "accessory" => DeserializeAccessoryReward(a_response, accessoryCount),
            "item" => DeserializeItemReward(a_response),
            "gold_coin" => DeserializeGoldCoinReward(a_response),
            "copper_coin" => DeserializeCopperCoinReward(a_response),
            "silver_coin" => DeserializeSilverCoin(a_response),
            "soul" => DeserializeSoul(a_response),
            "award" => DeserializeAwardReward(a_response),
            "exchange_ticket" => DeserializeExchangeTicketReward(a_response),
            _ => null,
        };

    public static CharaRewardVO DeserializeCharaReward(Dictionary<string, object?> a) => AnswerReader.Read<CharaRewardVO>(a);
    /// <summary>
    /// The count comes from the answer itself; only accessories take theirs from the caller.
    /// </summary>
    public static ItemRewardVO DeserializeItemReward(Dictionary<string, object?> a) => AnswerReader.Read<ItemRewardVO>(a);
    public static GoldCoinRewardVO DeserializeGoldCoinReward(Dictionary<string, object?> a) => AnswerReader.Read<GoldCoinRewardVO>(a);
    public static CopperCoinRewardVO DeserializeCopperCoinReward(Dictionary<string, object?> a) => AnswerReader.Read<CopperCoinRewardVO>(a);
    public static SilverCoinRewardVO DeserializeSilverCoin(Dictionary<string, object?> a) => AnswerReader.Read<SilverCoinRewardVO>(a);
    public static SoulRewardVO DeserializeSoul(Dictionary<string, object?> a) => AnswerReader.Read<SoulRewardVO>(a);
    public static AwardRewardVO DeserializeAwardReward(Dictionary<string, object?> a) => AnswerReader.Read<AwardRewardVO>(a);
    public static ExchangeTicketRewardVO DeserializeExchangeTicketReward(Dictionary<string, object?> a) => AnswerReader.Read<ExchangeTicketRewardVO>(a);

    /// <summary>Answers name each accessory singly; who reads them counts.</summary>
    public static AccessoryRewardVO DeserializeAccessoryReward(Dictionary<string, object?> a, int count) => new(DictionaryUtil.GetString(a, "reward_type"),
        DictionaryUtil.GetBool(a, "present"), DictionaryUtil.GetInt(a, "box_rarity"),
        DictionaryUtil.GetString(a, "chest_id"), DictionaryUtil.GetString(a, "accessory_id"), count);

    /// <summary>
    /// Reads a list in its order. With <paramref name="margeRewardsByChestId"/> equal rewards become one at the place of the first: those of
    /// one chest, those of one id for a gift's return, or those that agree in everything.
    /// </summary>
    public static List<RewardBase> DeserializeRewardList(List<Dictionary<string, object?>?>? a_response,
        bool margeRewardsByChestId, bool checkChestId, bool forceMarge, bool isGiftReturn)
    {
        var rewards = new List<RewardBase>();
        foreach (var reward in Read(a_response))
        {
            // -1 means append; without merging it is the only outcome and the other flags have no
            // say. By chest, a reward without a chest id finds no partner, while an item counted 2
            // and then 3 in one chest, with equal id, type and rarity, ends as a single 5. For a
            // gift's return the id alone finds the place, but without forceMarge MargeReward still
            // asks for equal type, rarity and chest. In the last case MargeReward serves as the
            // test, and MergeInto calls it again for the result.
            var place = !margeRewardsByChestId ? -1
                : checkChestId ? rewards.FindIndex(known => known.m_RewardId == reward.m_RewardId && !string.IsNullOrEmpty(known.chest_id)
                    && known.chest_id == reward.chest_id && known.box_rarity == reward.box_rarity)
                : isGiftReturn ? rewards.FindIndex(known => known.m_RewardId == reward.m_RewardId)
                : rewards.FindIndex(known => MargeReward(known, reward, forceMarge) is not null);
            MergeInto(rewards, place, reward, forceMarge);
        }
        return rewards;
    }

    /// <summary>Plain reading, as most answers need it.</summary>
    public static List<RewardBase> DeserializeRewardList(Dictionary<string, object?> answer, string key) =>
        DeserializeRewardList(DictionaryUtil.GetListDictionary(answer, key), false, true, false, false);

    /// <summary>Everything of one kind and id together.</summary>
    public static List<RewardBase> DeserializeRewardListGroupingForPvp(List<Dictionary<string, object?>?>? a_response)
    {
        // The merge is forced because entries of one kind and id may differ in chest or rarity;
        // the joined reward keeps those of the first.
        var rewards = new List<RewardBase>();
        foreach (var reward in Read(a_response))
            MergeInto(rewards, rewards.FindIndex(known => known.m_RewardType == reward.m_RewardType && known.m_RewardId == reward.m_RewardId), reward, true);
        return rewards;
    }

    /// <summary>A new reward with both amounts; null when the two don't go together. People, souls and titles never do.</summary>
    public static RewardBase? MargeReward(RewardBase baseReward, RewardBase materialReward, bool forceMarge)
    {
        // Force skips this check: two items of different ids would then join under the base's id,
        // which is why the grouping for Pvp matches type and id beforehand.
        if (!forceMarge && (baseReward.reward_type != materialReward.reward_type || baseReward.m_RewardId != materialReward.m_RewardId
            || baseReward.box_rarity != materialReward.box_rarity || baseReward.chest_id != materialReward.chest_id))
            return null;

        // Everything but the amount comes from baseReward, so the order of the arguments matters:
        // item counts 2 and 3 give 5, with the base's item_type and param.
        var (kind, present, box, chest) = (baseReward.reward_type, baseReward.present, baseReward.box_rarity, baseReward.chest_id ?? "");
        // Both sides must be of the same class, forced or not, so gold with copper gives null. A
        // new kind with an amount needs its own case here, or its rewards stay apart.
        return (baseReward, materialReward) switch
        {
            (ItemRewardVO a, ItemRewardVO b) => new ItemRewardVO(kind, present, box, chest, a.item_id, a.item_type, a.param, a.cnt + b.cnt),
            (AccessoryRewardVO a, AccessoryRewardVO b) => new AccessoryRewardVO(kind, present, box, chest, a.accessory_id, a.cnt + b.cnt),
            (GoldCoinRewardVO a, GoldCoinRewardVO b) => new GoldCoinRewardVO(kind, present, box, chest, a.gold_coin + b.gold_coin),
            (CopperCoinRewardVO a, CopperCoinRewardVO b) => new CopperCoinRewardVO(kind, present, box, chest, a.copper_coin + b.copper_coin),
            (SilverCoinRewardVO a, SilverCoinRewardVO b) => new SilverCoinRewardVO(kind, present, box, chest, a.silver_coin + b.silver_coin),
            (ExchangeTicketRewardVO a,
                ExchangeTicketRewardVO b) => new ExchangeTicketRewardVO(kind, present, box, chest, a.exchange_ticket + b.exchange_ticket),
            _ => null,
        };
    }

    /// <summary>An answer that grants something tells all five balances, or none.</summary>
    public static void SyncUserdataFromReward(Dictionary<string, object?>? a_response)
    {
        // This one key stands for all five; a null answer, or one without it, leaves the player
        // untouched.
        if (a_response?.ContainsKey("gold_coin_after") != true)
            return;
        var player = SVO.user_data;
        // These are balances after the grant and replace the old ones, so nothing is added up and
        // reading the same answer twice gives the same result.
        player.gold_coin = DictionaryUtil.GetInt(a_response, "gold_coin_after");
        player.soul = DictionaryUtil.GetInt(a_response, "soul_after");
        player.copper_coin = DictionaryUtil.GetLong(a_response, "copper_coin_after");
        player.silver_coin = DictionaryUtil.GetInt(a_response, "silver_coin_after");
        player.exchange_ticket = DictionaryUtil.GetLong(a_response, "exchange_ticket_after");
    }

    /// <summary>
    /// A null list gives nothing, and the two OfType calls drop null entries and unknown kinds. An
    /// accessory counts 1 per entry, so three equal entries make 3 once merged.
    /// </summary>
    static IEnumerable<RewardBase> Read(List<Dictionary<string, object?>?>? entries) =>
        (entries ?? []).OfType<Dictionary<string, object?>>().Select(static entry => DeserializeReward(entry, 1)).OfType<RewardBase>();

    /// <summary>
    /// A failed merge ends in appending, so a reward is kept even when its place was found by id
    /// but the two don't go together.
    /// </summary>
    static void MergeInto(List<RewardBase> rewards, int place, RewardBase reward, bool force)
    {
        if (place >= 0 && MargeReward(rewards[place], reward, force) is { } merged)
            rewards[place] = merged;
        else
            rewards.Add(reward);
    }
}

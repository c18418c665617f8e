namespace Tomoshibi;

public static partial class ItemBoxProxy
{
    /// <summary>Null for a kind that is no reward.</summary>
    public static RewardBase? DeserializeReward(Dictionary<string, object?> a_response, int accessoryCount) => DictionaryUtil.GetString(a_response, "reward_type") switch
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

    public static CharaRewardVO DeserializeCharaReward(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), Chest(a),
        DictionaryUtil.GetString(a, "chara_id"), DictionaryUtil.GetString(a, "got_method"), DictionaryUtil.GetInt(a, "soul"),
        DictionaryUtil.GetInt(a, "chara_rank_before"), DictionaryUtil.GetInt(a, "chara_rank_after"), DictionaryUtil.GetListLong(a, "chara_rank_exp_table"),
        DictionaryUtil.GetLong(a, "chara_rank_exp_before"), DictionaryUtil.GetLong(a, "chara_rank_exp_after"));

    public static AccessoryRewardVO DeserializeAccessoryReward(Dictionary<string, object?> a, int count) => new(Kind(a), Present(a), Box(a), Chest(a), DictionaryUtil.GetString(a, "accessory_id"), count);

    public static ItemRewardVO DeserializeItemReward(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), Chest(a),
        DictionaryUtil.GetString(a, "item_id"), DictionaryUtil.GetString(a, "item_type"), DictionaryUtil.GetInt(a, "param"), DictionaryUtil.GetInt(a, "cnt"));

    public static GoldCoinRewardVO DeserializeGoldCoinReward(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), Chest(a), DictionaryUtil.GetInt(a, "gold_coin"));
    public static CopperCoinRewardVO DeserializeCopperCoinReward(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), Chest(a), DictionaryUtil.GetInt(a, "copper_coin"));
    public static SilverCoinRewardVO DeserializeSilverCoin(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), Chest(a), DictionaryUtil.GetInt(a, "silver_coin"));
    public static SoulRewardVO DeserializeSoul(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), DictionaryUtil.GetInt(a, "soul"));
    public static AwardRewardVO DeserializeAwardReward(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), DictionaryUtil.GetString(a, "a_chest_id"), DictionaryUtil.GetString(a, "award_id"));
    public static ExchangeTicketRewardVO DeserializeExchangeTicketReward(Dictionary<string, object?> a) => new(Kind(a), Present(a), Box(a), Chest(a), DictionaryUtil.GetInt(a, "exchange_ticket"));

    /// <summary>
    /// Reads a list in its order. With <paramref name="margeRewardsByChestId"/> equal rewards become one at the place of the first: those of
    /// one chest, those of one id for a gift's return, or those that agree in everything.
    /// </summary>
    public static List<RewardBase> DeserializeRewardList(List<Dictionary<string, object?>?>? a_response, bool margeRewardsByChestId, bool checkChestId, bool forceMarge, bool isGiftReturn)
    {
        var rewards = new List<RewardBase>();
        foreach (var reward in Read(a_response))
        {
            var place = !margeRewardsByChestId ? -1
                : checkChestId ? rewards.FindIndex(known => known.m_RewardId == reward.m_RewardId && !string.IsNullOrEmpty(known.chest_id) && known.chest_id == reward.chest_id && known.box_rarity == reward.box_rarity)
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
        var rewards = new List<RewardBase>();
        foreach (var reward in Read(a_response))
            MergeInto(rewards, rewards.FindIndex(known => known.m_RewardType == reward.m_RewardType && known.m_RewardId == reward.m_RewardId), reward, true);
        return rewards;
    }

    /// <summary>A new reward with both amounts; null when the two don't go together. People, souls and titles never do.</summary>
    public static RewardBase? MargeReward(RewardBase baseReward, RewardBase materialReward, bool forceMarge)
    {
        if (!forceMarge && (baseReward.reward_type != materialReward.reward_type || baseReward.m_RewardId != materialReward.m_RewardId
            || baseReward.box_rarity != materialReward.box_rarity || baseReward.chest_id != materialReward.chest_id))
            return null;

        var (kind, present, box, chest) = (baseReward.reward_type, baseReward.present, baseReward.box_rarity, baseReward.chest_id ?? "");
        return (baseReward, materialReward) switch
        {
            (ItemRewardVO a, ItemRewardVO b) => new ItemRewardVO(kind, present, box, chest, a.item_id, a.item_type, a.param, a.cnt + b.cnt),
            (AccessoryRewardVO a, AccessoryRewardVO b) => new AccessoryRewardVO(kind, present, box, chest, a.accessory_id, a.cnt + b.cnt),
            (GoldCoinRewardVO a, GoldCoinRewardVO b) => new GoldCoinRewardVO(kind, present, box, chest, a.gold_coin + b.gold_coin),
            (CopperCoinRewardVO a, CopperCoinRewardVO b) => new CopperCoinRewardVO(kind, present, box, chest, a.copper_coin + b.copper_coin),
            (SilverCoinRewardVO a, SilverCoinRewardVO b) => new SilverCoinRewardVO(kind, present, box, chest, a.silver_coin + b.silver_coin),
            (ExchangeTicketRewardVO a, ExchangeTicketRewardVO b) => new ExchangeTicketRewardVO(kind, present, box, chest, a.exchange_ticket + b.exchange_ticket),
            _ => null,
        };
    }

    /// <summary>An answer that grants something tells all five balances, or none.</summary>
    public static void SyncUserdataFromReward(Dictionary<string, object?>? a_response)
    {
        if (a_response?.ContainsKey("gold_coin_after") != true)
            return;
        var player = SVO.user_data;
        player.gold_coin = DictionaryUtil.GetInt(a_response, "gold_coin_after");
        player.soul = DictionaryUtil.GetInt(a_response, "soul_after");
        player.copper_coin = DictionaryUtil.GetLong(a_response, "copper_coin_after");
        player.silver_coin = DictionaryUtil.GetInt(a_response, "silver_coin_after");
        player.exchange_ticket = DictionaryUtil.GetLong(a_response, "exchange_ticket_after");
    }

    static IEnumerable<RewardBase> Read(List<Dictionary<string, object?>?>? entries) =>
        (entries ?? []).OfType<Dictionary<string, object?>>().Select(static entry => DeserializeReward(entry, 1)).OfType<RewardBase>();

    static void MergeInto(List<RewardBase> rewards, int place, RewardBase reward, bool force)
    {
        if (place >= 0 && MargeReward(rewards[place], reward, force) is { } merged)
            rewards[place] = merged;
        else
            rewards.Add(reward);
    }

    static string Kind(Dictionary<string, object?> reward) => DictionaryUtil.GetString(reward, "reward_type");
    static bool Present(Dictionary<string, object?> reward) => DictionaryUtil.GetBool(reward, "present");
    static int Box(Dictionary<string, object?> reward) => DictionaryUtil.GetInt(reward, "box_rarity");
    static string Chest(Dictionary<string, object?> reward) => DictionaryUtil.GetString(reward, "chest_id");
}

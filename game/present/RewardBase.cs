/*
 * Models what a player can be given and answers questions about it by matching on the concrete
 * class. Id, title, count, group and rarity are worked out at each read from the subclass's fields
 * and, for things with a name of their own, from the master tables. Whether something is new also
 * depends on the player's saved and current data, so the same reward can answer differently later.
 * A new subclass has to be added to each of the switches, or it falls to their defaults.
 */
namespace Tomoshibi;

/// <summary>Something that the player receives. Its class always fits its <see cref="reward_type"/>, for only the readers choose both.</summary>
public abstract class RewardBase(string reward_type, bool present, int box_rarity, string? chest_id) : IAnsweredInLists<RewardBase>
{
    /// <summary>The drop chest that held it; empty when it came in none.</summary>
    public string? chest_id { get; set; } = chest_id;
    public string reward_type { get; set; } = reward_type;
    /// <summary>It waits in the present box.</summary>
    public bool present { get; set; } = present;
    /// <summary>
    /// RewardPrefabCtrl picks the chest's pose by it: 2 and 3 share one pose, other values the
    /// other.
    /// </summary>
    public int box_rarity { get; set; } = box_rarity;

    public RewardType m_RewardType => TypeOf(reward_type);
    public string m_RewardId => GetRewardId();
    public string m_RewardTitle => GetRewardTitle();
    /// <summary>
    /// Items are split by item_type: quest keys are 2 and gifts 3, while other items share 7 with
    /// classes that are not listed.
    /// </summary>
    public int m_RewardGroup => GetRewardGroup();

    /// <summary>
    /// Null means that the kind has no count, as with characters and awards. Callers choose what to
    /// do then: SentenceOf takes 1, and RewardPrefabCtrl shows an empty text.
    /// </summary>
    public int? m_RewardCount => this switch
    {
        GoldCoinRewardVO gold => gold.gold_coin,
        CopperCoinRewardVO copper => copper.copper_coin,
        SilverCoinRewardVO silver => silver.silver_coin,
        SoulRewardVO soul => soul.soul,
        ExchangeTicketRewardVO ticket => ticket.exchange_ticket,
        ItemRewardVO item => item.cnt,
        AccessoryRewardVO accessory => accessory.cnt,
        _ => null,
    };

    /// <summary>The player has not had it before.</summary>
    public bool m_IsNew => this switch
    {
        CharaRewardVO chara => chara.isNew,
        AccessoryRewardVO accessory => IsUnknown(accessory.accessory_id)
            && !SVO.accessory_list.accessory.Exists(owned => owned.accessory_id == accessory.accessory_id),
        ItemRewardVO item => IsUnknown(item.item_id) && SVO.item_list.GetItemVoFromId(item.item_id) is null,
        _ => false,
    };

    /// <summary>For each whether it is new; of two alike only the first is. Once they are the player's, nothing is any more.</summary>
    public static List<bool> FindNew(List<RewardBase> rewards)
    {
        // Add is tried only for rewards that are new, and returns false for an id already in the
        // set. Two new items with the same id thus give true, then false.
        var seen = new HashSet<string>();
        return rewards.ConvertAll(reward => reward.m_IsNew && seen.Add(reward.GetRewardId()));
    }

    /// <summary>
    /// The soul that comes along with a character. A SoulRewardVO gives 0 here, since its amount is
    /// in m_RewardCount.
    /// </summary>
    public int m_Soul => this is CharaRewardVO chara ? chara.soul : 0;

    /// <summary>Currencies have the name of their kind for an id.</summary>
    public string GetRewardId() => this switch
    {
        CharaRewardVO chara => chara.chara_id,
        AccessoryRewardVO accessory => accessory.accessory_id,
        ItemRewardVO item => item.item_id,
        AwardRewardVO award => award.award_id,
        _ => m_RewardType is RewardType.UNDEFINED or RewardType.LOGIN_BONUS ? "" : reward_type,
    };

    /// <summary>
    /// A missing master row gives an empty title, not a failure. Items name their count from 2 up:
    /// cnt 1 returns the bare name, cnt 3 the name, a space and the formatted 3.
    /// </summary>
    public string GetRewardTitle() => this switch
    {
        CharaRewardVO chara => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara.chara_id)?.chara_name ?? "",
        AccessoryRewardVO accessory => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory.accessory_id)?.accessory_name ?? "",
        ItemRewardVO item when item_mast_Proxy.GetItemMasterFromID(item.item_id) is { } row => item.cnt >= 2
            ? $"{row.name} {text_mast_Proxy.Format("ITEM_TITLE_COUNT", item.cnt)}" : row.name,
        AwardRewardVO award => award_mast_proxy.Get_award_mast_VO_From_Id(award.award_id)?.award_name ?? "",
        GoldCoinRewardVO gold => text_mast_Proxy.Format("GOLD_COIN_PLUS", gold.gold_coin),
        SilverCoinRewardVO silver => text_mast_Proxy.Format("SILVER_COIN_PLUS", silver.silver_coin),
        CopperCoinRewardVO copper => text_mast_Proxy.Format("COPPER_COIN_PLUS", copper.copper_coin),
        SoulRewardVO soul => text_mast_Proxy.Format("SOUL_PLUS", soul.soul),
        ExchangeTicketRewardVO ticket => text_mast_Proxy.Format("MESSAGE_ITEMS_COUNT", ticket.item_name, ticket.exchange_ticket),
        _ => "",
    };

    /// <summary>Its class for lists.</summary>
    public int GetRewardGroup() => this switch
    {
        GoldCoinRewardVO => 0,
        CopperCoinRewardVO => 1,
        ItemRewardVO { item_type: "quest_key" } => 2,
        ItemRewardVO { item_type: "gift" } => 3,
        AccessoryRewardVO => 4,
        SoulRewardVO => 5,
        CharaRewardVO => 6,
        SilverCoinRewardVO => 8,
        AwardRewardVO => 9,
        ExchangeTicketRewardVO => 10,
        _ => 7,
    };

    public bool IsNormalRarity()
    {
        const uint Normal = 10;
        // Kinds without a rarity and ids without a master row both come out as null and then count
        // as Normal. Gold coins therefore answer true, and an accessory whose row says 20 answers
        // false.
        return (this switch
        {
            CharaRewardVO chara => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara.chara_id)?.rarity,
            AccessoryRewardVO accessory => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory.accessory_id)?.rarity,
            ItemRewardVO item => item_mast_Proxy.GetItemMasterFromID(item.item_id)?.rarity,
            _ => null,
        } ?? Normal) == Normal;
    }

    public static List<RewardBase> ReadList(Dictionary<string, object?> data, string key) => ItemBoxProxy.DeserializeRewardList(data, key);

    /// <summary>
    /// The match is exact, case included, so "Item" is UNDEFINED. For classes without an id of
    /// their own, GetRewardId turns that into an empty id.
    /// </summary>
    public static RewardType TypeOf(string reward_type) => reward_type switch
    {
        "chara" => RewardType.CHARA,
        "accessory" => RewardType.ACCESSORY,
        "item" => RewardType.ITEM,
        "gold_coin" => RewardType.GOLD_COIN,
        "copper_coin" => RewardType.COPPER_COIN,
        "soul" => RewardType.SOUL,
        "silver_coin" => RewardType.SILVER_COIN,
        "login_bonus" => RewardType.LOGIN_BONUS,
        "award" => RewardType.AWARD,
        "exchange_ticket" => RewardType.EXCHANGE_TICKET,
        _ => RewardType.UNDEFINED,
    };

    /// <summary>
    /// With no saved list the left side is null, which is not true, so each id counts as unknown.
    /// An id in the list gives false.
    /// </summary>
    static bool IsUnknown(string id) => LocalDataManager.LoadGotUserRewardList()?.Contains(id) != true;
}

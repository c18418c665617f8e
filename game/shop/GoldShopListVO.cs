/*
 * Holds the price list that GoldShopProxy.List fetches into SVO.gold_shop, and answers what a
 * service costs or adds. The getters go through Find, which turns the enum value into the server's
 * category name and searches the list for it.
 */
namespace Tomoshibi;

/// <summary>What services cost, in gold or silver.</summary>
public sealed class GoldShopListVO
{
    public const string CATEGORY_ADD_EQUIP_ACCESSORY_BOX = "addequaccessorybox";
    public const string CATEGORY_ADD_SKILL_ACCESSORY_BOX = "addsklaccessorybox";
    public const string CATEGORY_CONTINUE_GAME = "continuegame";

    /// <summary>
    /// Indexed by CATEGORY, so both must keep the same order.
    /// </summary>
    static readonly string[] categories = [CATEGORY_ADD_EQUIP_ACCESSORY_BOX, CATEGORY_ADD_SKILL_ACCESSORY_BOX, CATEGORY_CONTINUE_GAME];

    public enum CATEGORY { ADD_EQUIP_ACCESSORY_BOX, ADD_SKILL_ACCESSORY_BOX, CONTINUE_GAME }

    /// <summary>One service; a price of 0 means that it isn't sold for that coin.</summary>
    [Answered]
    public sealed class GoldShopVO
    {
        public string category { get; set; } = "";
        public int gold_coin { get; set; }
        public int silver_coin { get; set; }
        /// <summary>How much one purchase adds.</summary>
        public int apply_num { get; set; }
    }

    [Answered("goldshop")] public List<GoldShopVO> gold_shop_list { get; set; } = [];

    /// <summary>
    /// Returns -1 when the list has no such service, for instance before it is loaded, which
    /// differs from a price of 0; check for it before calculating.
    /// </summary>
    public int GetCost(CATEGORY gategory) => Find(gategory)?.gold_coin ?? -1;
    public int GetCostSilver(CATEGORY gategory) => Find(gategory)?.silver_coin ?? -1;
    public int GetSkillExtensionCount() => Find(CATEGORY.ADD_SKILL_ACCESSORY_BOX)?.apply_num ?? 0;
    public int GetEquipExtensionCount() => Find(CATEGORY.ADD_EQUIP_ACCESSORY_BOX)?.apply_num ?? 0;

    /// <summary>
    /// An undefined enum value gives null instead of running past the array. CONTINUE_GAME is 2, so
    /// it looks for "continuegame"; of several matching entries the first wins.
    /// </summary>
    GoldShopVO? Find(CATEGORY category) => Enum.IsDefined(category) ? gold_shop_list.Find(entry => entry.category == categories[(int)category]) : null;
}

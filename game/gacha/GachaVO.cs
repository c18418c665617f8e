/*
 * Holds one step of a gacha, filled from an answer dictionary and completed from the step's master
 * row. The constructor does the filling in a fixed order: the plain fields, the optional discount,
 * then the master row, and with it the fixed offer, the pictures and the ticket ids. Price strings
 * are kept as they came and are taken apart anew whenever a price or the list of buttons is asked
 * for. The discount and the fixed offer each have a flag that says whether their fields may be
 * used.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One step of a gacha: what a press costs and how many prizes it brings. Prices in other currencies are joined by ";".</summary>
public sealed partial class GachaVO
{
    public const string DISCOUNT_TYPE_NORMAL = "normal", DISCOUNT_TYPE_FREE = "free", DISCOUNT_TYPE_DISCOUNT = "discount";
    public const int MAX_GACHA_TIMES = 10, MAX_BOX_GACHA_TIMES = 100;

    /// <summary>
    /// As k_gacha_max_time this means that the fixed offer has no limit of uses.
    /// </summary>
    const int Unlimited = -1;

    /// <summary>
    /// Keeps a_default_consume itself and not a copy, so later changes to the caller's dictionary
    /// show up in the discount checks here.
    /// </summary>
    public GachaVO(string gacha_control_id, Dictionary<string, object?> answer, Dictionary<CurrencyType, int> a_default_consume)
    {
        this.gacha_control_id = gacha_control_id;
        m_DefaultConsume = a_default_consume;
        step_no = DictionaryUtil.GetUInt(answer, "step_no");
        (step_type, discount_type) = (DictionaryUtil.GetString(answer, "step_type"), DictionaryUtil.GetString(answer, "discount_type"));
        (count_one, consume_item_info_one) = (DictionaryUtil.GetUInt(answer, "count_1"), DictionaryUtil.GetString(answer, "consume_item_info_1"));
        (count_n, consume_item_info_n) = (DictionaryUtil.GetUInt(answer, "count_n"), DictionaryUtil.GetString(answer, "consume_item_info_n"));
        // An id that is not empty needs an "x" with a whole number behind it in its first two
        // parts, or the parsing throws. "12x1;15x9" gives 1 + 9 = 10; a third part would be
        // ignored.
        times_one = GetTimesToWeightId(DictionaryUtil.GetString(answer, "gacha_weight_id_1"));
        times_n = GetTimesToWeightId(DictionaryUtil.GetString(answer, "gacha_weight_id_n"));
        // Read before the master lookup, so a discount is known even when the step has no row.
        if (DictionaryUtil.GetDictionary(answer, "discount") is { } discount)
            ReadDiscount(discount);
        // Without a row the object stays usable but partly empty: no pictures, no ticket ids, no
        // fixed offer, and both display flags false.
        if (gacha_step_mast_Proxy.GetGachaStepMasterFromID(gacha_control_id, step_no) is not { } row)
            return;
        // Stands behind the lookup because the fixed offer's discount text comes from the row and
        // not from the answer.
        if (DictionaryUtil.GetDictionary(answer, "fixed") is { } fixedOffer)
            ReadFixed(fixedOffer, row.k_discount_item_info_n);
        (image_id, rate_type, step_disp) = (row.image_id, row.rate_type == 0, row.step_disp == 1);
        // The row may carry discount texts at other times too; they are taken over only while
        // discount_type is "discount", which is why that field is set further up.
        if (IsFirstPriceDiscount())
            (discount_item_info_one, discount_item_info_n) = (row.discount_item_info_1, row.discount_item_info_n);
        (use_item_id_one, use_item_id_n) = (GetUseItemIdToConsumeItemInfo(consume_item_info_one), GetUseItemIdToConsumeItemInfo(consume_item_info_n));
        // Looks at the first product alone: "H:1001,I:5" gives "1001", while "I:5,H:1001" gives an
        // empty string.
        presented_mini_chara_id = image_id.Split(',')[0].Split(':') is ["H", var person, ..] ? person : "";
    }

    public string gacha_control_id { get; }
    public uint step_no { get; }
    public string step_type { get; }
    public string discount_type { get; }
    /// <summary>The products shown, each a kind and an id, joined by ",". The first one may be the toy beside the page.</summary>
    public string image_id { get; } = "";
    public uint count_one { get; }
    public string consume_item_info_one { get; }
    public string discount_item_info_one { get; } = "";
    public uint count_n { get; }
    public string consume_item_info_n { get; }
    public string discount_item_info_n { get; } = "";
    /// <summary>Prizes of one spin, and of one of many.</summary>
    public int times_one { get; }
    public int times_n { get; }
    /// <summary>
    /// True when the row's number is 0, whereas step_disp is true when its number is 1.
    /// </summary>
    public bool rate_type { get; }
    public bool step_disp { get; }
    /// <summary>The tickets they take.</summary>
    public string use_item_id_one { get; } = "";
    public string use_item_id_n { get; } = "";
    /// <summary>What a draw with tickets takes, whichever offer there is.</summary>
    public string TicketId => use_item_id_one.IsNullOrNullStringOrEmpty() ? use_item_id_n : use_item_id_one;
    public string presented_mini_chara_id { get; } = "";
    /// <summary>
    /// The usual price by currency, against which IsDiscountPrice compares. A currency that is
    /// missing counts as 0, so no discount of 0 or more is below it.
    /// </summary>
    public Dictionary<CurrencyType, int> m_DefaultConsume { get; }

    public string discount_banner_url { get; private set; } = "";
    /// <summary>
    /// Same form as the usual price strings; while it is empty, GetDiscountGachaPrice answers -1
    /// and the usual price applies.
    /// </summary>
    public string discount_price_one { get; private set; } = "";
    public string discount_price_n { get; private set; } = "";
    public long discount_begin_dt { get; private set; }
    public long discount_end_dt { get; private set; }
    public int limit_spin { get; private set; }
    /// <summary>Joined by ",".</summary>
    public string reset_time { get; private set; } = "";
    /// <summary>
    /// Says that the answer held a discount, not that it is cheaper; GetGachaPrice still compares
    /// each price with the usual one.
    /// </summary>
    public bool isDiscountGacha { get; private set; }

    public bool isFixedGacha { get; private set; }
    public long k_gacha_term_reset_timing { get; private set; }
    public int k_gacha_max_time { get; private set; }
    /// <summary>Which label the fixed price has, counted from 1.</summary>
    public int k_gacha_icon_type { get; private set; }
    public uint k_count_n { get; private set; }
    public string k_consume_item_info_n { get; private set; } = "";
    public string k_discount_item_n { get; private set; } = "";
    public int k_term_times { get; private set; }
    public int k_times_n { get; private set; }

    public bool IsFirstPriceZero() => discount_type == DISCOUNT_TYPE_FREE;
    public bool IsFirstPriceDiscount() => discount_type == DISCOUNT_TYPE_DISCOUNT;

    /// <summary>
    /// "0,12" gives 2. The empty text is caught first, since splitting it would yield one piece and
    /// count as one reset.
    /// </summary>
    public int GetDiscountResetTimeNum() => reset_time.IsNullOrNullStringOrEmpty() ? -1 : reset_time.Split(',').Length;
    /// <summary>
    /// Both must match exactly: with resetTimeNum 1 and limitSpin 1 a step with two reset times or
    /// with three spins is refused.
    /// </summary>
    public bool IsDiccountOneDayGacha(int resetTimeNum, int limitSpin) => GetDiscountResetTimeNum() == resetTimeNum && limit_spin == limitSpin;

    /// <summary>A ticket for anything but a box.</summary>
    public static bool IsTicketGacha(GachaGroupVO gachaGroupVO) => gachaGroupVO is { m_CurrencyType: CurrencyType.GACHA_TICKET, IsBox: false };

    /// <summary>The number behind the "x" of a weight id; of two, both together.</summary>
    public static int GetTimesToWeightId(string weight_id) =>
        weight_id.IsNullOrNullStringOrEmpty() ? 0
        : weight_id.Split(';').Take(2).Sum(static part => int.Parse(part.Split('x')[1], CultureInfo.InvariantCulture));

    /// <summary>
    /// Takes the second field of the first way to pay, which is an id only for tickets: "I:205:3"
    /// gives "205", but "C:1000" gives the price "1000". So find out first whether the step takes
    /// tickets, as m_MaxGachaTicketCount does through GetGachaCurrencyType.
    /// </summary>
    public static string GetUseItemIdToConsumeItemInfo(string consumeItemInfo) =>
        consumeItemInfo.IsNullOrNullStringOrEmpty() ? "" : consumeItemInfo.Split(':').ElementAtOrDefault(1) ?? "";

    void ReadDiscount(Dictionary<string, object?> discount)
    {
        isDiscountGacha = true;
        discount_banner_url = DictionaryUtil.GetString(discount, "banner_image_url");
        discount_price_one = DictionaryUtil.GetString(discount, "consume_item_info_1");
        discount_price_n = DictionaryUtil.GetString(discount, "consume_item_info_n");
        discount_begin_dt = DictionaryUtil.GetLong(discount, "begindt");
        discount_end_dt = DictionaryUtil.GetLong(discount, "enddt");
        limit_spin = DictionaryUtil.GetInt(discount, "limit_spin");
        reset_time = DictionaryUtil.GetString(discount, "reset_time");
    }

    /// <summary>
    /// Expects the discount text of the master row as its second argument. The icon type is set to
    /// 1 here and stays 0 on a step without a fixed offer.
    /// </summary>
    void ReadFixed(Dictionary<string, object?> offer, string discount)
    {
        k_gacha_term_reset_timing = DictionaryUtil.GetLong(offer, "k_gacha_term_reset_timing");
        k_gacha_max_time = DictionaryUtil.GetInt(offer, "k_gacha_max_time");
        k_count_n = DictionaryUtil.GetUInt(offer, "k_count_n");
        k_consume_item_info_n = DictionaryUtil.GetString(offer, "k_consume_item_info_n");
        k_term_times = DictionaryUtil.GetInt(offer, "k_term_times");
        k_times_n = GetTimesToWeightId(DictionaryUtil.GetString(offer, "k_gacha_weight_id_n"));
        (k_gacha_icon_type, k_discount_item_n) = (1, discount);
        // Must follow the reading of both numbers. With a maximum of 3 the offer holds after two
        // uses, as 3 - 2 = 1, and ends after the third.
        isFixedGacha = k_gacha_max_time == Unlimited || k_gacha_max_time - k_term_times >= 1;
    }
}

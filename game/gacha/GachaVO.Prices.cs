using System.Globalization;

namespace Tomoshibi;

public sealed partial class GachaVO
{
    public static string GetStringCurrencyType(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.GOLD_COIN => "G",
        CurrencyType.COPPER_COIN => "C",
        CurrencyType.GACHA_TICKET => "I",
        CurrencyType.SILVER_COIN => "S",
        _ => "",
    };

    public static bool DefaultCurrencyTypeCheck(CurrencyType currencyType) =>
        currencyType is CurrencyType.GOLD_COIN or CurrencyType.COPPER_COIN or CurrencyType.SILVER_COIN;

    /// <summary>A ticket's price names the ticket too.</summary>
    public static bool ConsumeCountCheck(string letter, int fieldCount) => fieldCount == (letter == "I" ? 3 : 2);

    /// <summary>What the first or second way to pay is.</summary>
    public CurrencyType GetGachaCurrencyType(int index)
    {
        var info = consume_item_info_one.IsNullOrNullStringOrEmpty() ? consume_item_info_n : consume_item_info_one;
        return !info.IsNullOrNullStringOrEmpty() && info.Split(';').ElementAtOrDefault(index) is { } way
            ? GachaFunctionPresenter.ConvertGachaButtonTypeStringIntoCurrencyType(way.Split(':')[0]) : CurrencyType.UNDEFIND;
    }

    /// <summary>What one press costs in the currency of that letter. A discount counts where it is below what the currency usually costs.</summary>
    public long GetGachaPrice(string typeStr, bool isOneSpin)
    {
        if (isDiscountGacha && GetDiscountGachaPrice(typeStr, isOneSpin) is >= 0 and var discount
            && IsDiscountPrice(discount, GachaFunctionPresenter.ConvertGachaButtonTypeStringIntoCurrencyType(typeStr)))
            return discount;
        foreach (var way in WaysToPay(isOneSpin ? consume_item_info_one : consume_item_info_n))
            if (way[0] == typeStr)
                return PriceIn(way, typeStr);
        return 0;
    }

    /// <summary>-1 when there is none.</summary>
    public long GetDiscountGachaPrice(string typeStr, bool isOneSpin) => SpecialPrice(isOneSpin ? discount_price_one : discount_price_n, typeStr);

    /// <summary>-1 when there is none; only many at once can have one.</summary>
    public long GetFixedPrice(CurrencyType currencyType, bool isOneSpin) =>
        isOneSpin ? -1 : SpecialPrice(k_consume_item_info_n, GetStringCurrencyType(currencyType));

    public long GetGachaPriceToDraw(CurrencyType currencyType, bool isOneSpin) => GetGachaPrice(GetStringCurrencyType(currencyType), isOneSpin);

    /// <summary>
    /// What a press of that button costs, the fixed price included:
    /// for the button's face, the question before the draw and the words when money is short.
    /// </summary>
    public long GetGachaPriceToCheck(GachaButtonStruct buttonStruct)
    {
        var currency = GachaFunctionPresenter.ConvertGachaButtonTypeIntoCurrencyType(buttonStruct.buttonType);
        return buttonStruct.isFixed && GetFixedPrice(currency, buttonStruct.isOneSpin) is >= 0 and var price ? price
            : GetGachaPriceToDraw(currency, buttonStruct.isOneSpin);
    }

    public bool IsDiscountPrice(long price, CurrencyType currencyType) =>
        DefaultCurrencyTypeCheck(currencyType) && price < m_DefaultConsume.GetValueOrDefault(currencyType);

    static IEnumerable<string[]> WaysToPay(string info) => info.IsNullOrNullStringOrEmpty() ? [] : info.Split(';').Select(static way => way.Split(':'));

    static long PriceIn(string[] way, string letter) => ConsumeCountCheck(letter, way.Length) ? long.Parse(way[^1], CultureInfo.InvariantCulture) : -1;

    /// <summary>Every way up to the one asked for must have its form.</summary>
    static long SpecialPrice(string info, string letter)
    {
        foreach (var way in WaysToPay(info))
            if (way[0] == letter || !ConsumeCountCheck(letter, way.Length))
                return PriceIn(way, letter);
        return -1;
    }
}

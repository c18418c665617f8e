/*
 * Translates draw buttons and price letters into currencies by fixed switches, with UNDEFIND for
 * whatever is not listed. A button's text is reached by way of its currency, so a new button needs
 * a case in the first switch before it gets a text of its own.
 */
namespace Tomoshibi;

/// <summary>Buttons, currencies and the letters of prices, each told by another.</summary>
public static class GachaFunctionPresenter
{
    /// <summary>
    /// Several buttons fold into one currency, so the button cannot be told from the result.
    /// </summary>
    public static CurrencyType ConvertGachaButtonTypeIntoCurrencyType(GachaButtonType a_GachaButtonType) => a_GachaButtonType switch
    {
        GachaButtonType.GOLD_COIN_BUTTON => CurrencyType.GOLD_COIN,
        GachaButtonType.SILVER_COIN_BUTTON => CurrencyType.SILVER_COIN,
        GachaButtonType.COPPER_COIN_ONCE_BUTTON or GachaButtonType.COPPER_COIN_MANY_BUTTON => CurrencyType.COPPER_COIN,
        GachaButtonType.GACHA_TICKET_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON
            or GachaButtonType.GACHA_TIKECT_NOT_BOX_BUTTON => CurrencyType.GACHA_TICKET,
        _ => CurrencyType.UNDEFIND,
    };

    /// <summary>
    /// Letters match exactly and in upper case: "G" gives GOLD_COIN, "g" gives UNDEFIND.
    /// </summary>
    public static CurrencyType ConvertGachaButtonTypeStringIntoCurrencyType(string typeStr) => typeStr switch
    {
        "G" => CurrencyType.GOLD_COIN,
        "S" => CurrencyType.SILVER_COIN,
        "C" => CurrencyType.COPPER_COIN,
        "I" => CurrencyType.GACHA_TICKET,
        _ => CurrencyType.UNDEFIND,
    };

    public static string ConvertInfoFromGachaButtonType(GachaButtonType a_GachaButtonType) =>
        GachaVO.GetStringCurrencyType(ConvertGachaButtonTypeIntoCurrencyType(a_GachaButtonType));
}

/*
 * Answers by fixed lists which master tab an exchanger type belongs to and whether its banners
 * show a count; a type in neither list gets None and no count.
 */
namespace Tomoshibi;

static class ExchangeUtil
{
    /// <summary>
    /// Event, Character and Collection, for example, have no tab of their own and give None.
    /// </summary>
    public static ExchangerTabType ConvToTabType(ExchangerType exchangerType) => exchangerType switch
    {
        ExchangerType.ExchangeItem => ExchangerTabType.ExchangeItem,
        ExchangerType.Subjugation => ExchangerTabType.Subjugation,
        ExchangerType.CopperCoin => ExchangerTabType.CopperCoin,
        ExchangerType.Coop => ExchangerTabType.Coop,
        _ => ExchangerTabType.None,
    };

    /// <summary>Their banners tell how many of their offers can be had.</summary>
    public static bool IsViewBannerBatch(ExchangerType exchangerType) =>
        exchangerType is ExchangerType.Event or ExchangerType.Character or ExchangerType.Collection or ExchangerType.Coop;
}

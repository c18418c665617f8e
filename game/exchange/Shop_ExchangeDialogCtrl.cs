/*
 * Keeps the count to exchange, which starts at exchangerSelectCountlowerLimit and can be set from
 * outside, and the selected offer, which starts as null and can be set only inside the class.
 */
namespace Tomoshibi;

/// <summary>Asks how often to exchange.</summary>
public sealed class Shop_ExchangeDialogCtrl : StandardDialogCtrl
{
    public int countNumber { get; set; } = OutGameConst.exchangerSelectCountlowerLimit;
    public ExchangerVO? selectedExchangerVo { get; private set; }

    public void InitDialog(Action? exchangeAction, Action? closeAction, Action? detailsComfirmAction) { }
    public void SetInformation(ExchangerVO? exchangerVo, Action<ItemVO?, ItemInfoUtil.UserCurrencyType>? OnMaterialClickCallback, bool isStockView) { }
    public void LoadIcons() { }
    public void Reset() { }
}

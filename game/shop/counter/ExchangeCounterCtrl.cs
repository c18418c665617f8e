namespace Tomoshibi;

/// <summary>What the exchange counter is made of, beside what it shares with the shop.</summary>
public sealed class ExchangeCounterCtrl : Component
{
    [Wired] public Shop_ExchangeTopButtons Tabs { get; private set; } = null!;
    [Wired] public Shop_ExchangeItemListCtrl List { get; private set; } = null!;
    [Wired] public ShopExchangeDropDownCtrl DropDown { get; private set; } = null!;
    [Wired] public ExchangeTicketCtrl Tickets { get; private set; } = null!;
    [Wired] public ButtonCtrl Help { get; private set; } = null!;
    [Wired] public Shop_ExchangeDialogCtrl Dialog { get; private set; } = null!;
    [Wired] public ItemDetailsConfirmCtrl Details { get; private set; } = null!;
    [Wired] public ItemBoxDialog Material { get; private set; } = null!;
    [Wired] public Node Dialogs { get; private set; } = null!;
}

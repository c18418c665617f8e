/*
 * Gathers the wired parts of the exchange counter, so that whoever runs the counter reaches its
 * tab buttons, offer list, banner choice, ticket count and dialogs through one component. It does
 * nothing itself. The parts start as null behind null!, so none may be used before the wiring has
 * filled them.
 */
namespace Tomoshibi;

/// <summary>What the exchange counter is made of, beside what it shares with the shop.</summary>
public sealed class ExchangeCounterCtrl : Component
{
    [Wired] public Shop_ExchangeTopButtons m_ExchangeTopButtonsCtrl { get; private set; } = null!;
    [Wired] public Shop_ExchangeItemListCtrl m_ExchangeItemListCtrl { get; private set; } = null!;
    [Wired] public ShopExchangeDropDownCtrl m_ShopBannerDropDownCtrl { get; private set; } = null!;
    [Wired] public ExchangeTicketCtrl m_ExchangeTicketCtrl { get; private set; } = null!;
    [Wired] public ButtonCtrl m_HelpButtonCtrl { get; private set; } = null!;
    [Wired] public Shop_ExchangeDialogCtrl m_ExchangerDialogCtrl { get; private set; } = null!;
    [Wired] public ItemDetailsConfirmCtrl m_ItemDetailsConfirmCtrl { get; private set; } = null!;
    [Wired] public ItemBoxDialog m_ExchangeMaterialDialog { get; private set; } = null!;
    [Wired] public Node m_DialogLayer { get; private set; } = null!;
}

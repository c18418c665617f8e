/*
 * Runs the purchase of the selected good, driven by Step. Choose sets the first mode, the next
 * Step starts GoodsPurchase with the selected entry, and End decides by the outcome where the
 * shelf goes. A refusal leads through a new fetch of the goods to shelf.Renew.
 */
using static Tomoshibi.SQ_ShopCtrl;
using static Tomoshibi.SQ_ShopCtrl.MODE;

namespace Tomoshibi;

/// <summary>The shelf sells for the game's coins.</summary>
public sealed class ShopPurchase(SceneModes<MODE> mode, ShopShelf shelf, ShopKeeper keeper, GoodsPurchase purchase)
{
    BaseProxy goods = new();

    public void Step()
    {
        switch (mode.Now)
        {
            case ITEM_PURCHASE_DIALOG_INIT:
                // The mode changes before Begin, so that a mode set by End stays even if End is
                // called from within Begin.
                mode.Change(ITEM_PURCHASE_DIALOG_LOOP);
                purchase.Begin(shelf.List.GetSelectedItemVO()!, End);
                break;
            // Somebody else was faster, on another device: the shelf is not as it was.
            case ITEM_CANNOT_PURCHASE_INIT: mode.Call(ITEM_CANNOT_PURCHASE_LOOP, () => goods = ShopProxy.List()); break;
            case ITEM_CANNOT_PURCHASE_LOOP: mode.Await(goods, shelf.Renew); break;
        }
        purchase.Step();
    }

    public void Choose() => mode.Change(ITEM_PURCHASE_DIALOG_INIT);

    void End(GoodsPurchase.END end)
    {
        if (end == GoodsPurchase.END.COINS)
        {
            shelf.TurnTo(VIEW.IAP);
            return;
        }
        if (end == GoodsPurchase.END.REFUSED)
        {
            mode.Change(ITEM_CANNOT_PURCHASE_INIT);
            return;
        }
        // A purchase does not leave here: like an outcome not named above it goes on to
        // shelf.Return, while a sold-out row may still be fading.
        if (end == GoodsPurchase.END.BOUGHT)
        {
            shelf.List.UpdateSelectedContent();
            keeper.PlayVoiceAfterPurchase();
            if (shelf.List.GetSelectedItemVO() is { IsForSale: false } last)
                shelf.StockNumCheck(last);
        }
        shelf.Return();
    }
}

/*
 * Leads a good from the choice of count through confirmation and request to the thanks. Begin sets
 * the first step, and Step starts whatever the current INIT step calls for; in the LOOP steps of
 * the dialogs it is their callbacks that move things on. Answering no at the confirmation returns
 * to the choice, and the error step can send the request again or end with REFUSED. Every way out
 * goes through End, which stops the steps and tells the owner, after which the same object can be
 * begun again.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// A good is bought for the game's coins: how many, really, and thanks.
/// Its owner begins it and calls <see cref="Step"/> every frame until it has ended.
/// </summary>
public sealed class GoodsPurchase
{
    public enum STEP { NONE, DIALOG_INIT, DIALOG_LOOP, CONFIRM_INIT, CONFIRM_LOOP, BUY_INIT, BUY_LOOP, RESULT_INIT, RESULT_LOOP, ERROR_DIALOG }

    /// <summary>How it ended: the player left, has it, goes for gold coins first, or can't have it.</summary>
    public enum END { LEFT, BOUGHT, COINS, REFUSED }

    readonly SceneModes<STEP> step;
    readonly CommonItemPurchaseDialogCtrl dialog;
    readonly ShopItemPurchaseResultDialogCtrl result;
    readonly ItemBoxDialog details;
    ShopItemListVO.ShopItemVO good = new();
    Action<END>? ended;
    /// <summary>
    /// Replaced by the real request when BUY_INIT runs, before BUY_LOOP waits on it.
    /// </summary>
    BaseProxy m_BaseProxy = new();
    /// <summary>The player has closed the dialog that thanks him.</summary>
    bool isSeen;

    public GoodsPurchase(CommonItemPurchaseDialogCtrl dialog, ShopItemPurchaseResultDialogCtrl result, ItemBoxDialog details)
    {
        (this.dialog, this.result, this.details) = (dialog, result, details);
        // What was refused once mostly is for ever: only "try again" sends it anew.
        step = new(STEP.ERROR_DIALOG, code => step!.HandleError(code, STEP.BUY_INIT, () => End(END.REFUSED)), isLogged: false);
        dialog.Init();
        result.Init();
        details.Init(null, null);
        // The three stay hidden until they are needed; Ask and Thank switch on the dialog and the
        // result.
        foreach (var shown in (Component[])[dialog, result, details])
            shown.Node.Active = false;
    }

    /// <summary>
    /// The owner's sign to go on calling Step; it turns false in End.
    /// </summary>
    public bool IsOn => step.Now != STEP.NONE;

    public void Begin(ShopItemListVO.ShopItemVO good, Action<END> ended)
    {
        (this.good, this.ended) = (good, ended);
        step.Change(STEP.DIALOG_INIT);
    }

    public void Step()
    {
        switch (step.Now)
        {
            case STEP.DIALOG_INIT: Ask(); break;
            case STEP.CONFIRM_INIT: ShowDialogConfirmPurchaseItem(); break;
            case STEP.BUY_INIT:
                // The dialog has been closed by now but still holds the chosen coins and count, so
                // what is bought is what the player has confirmed.
                step.Call(STEP.BUY_LOOP, () => m_BaseProxy = ShopProxy.Buy(good.goods_id, dialog.GetPurchaseCurrency(), dialog.GetSelectedCount()));
                break;
            case STEP.BUY_LOOP: step.Await(m_BaseProxy, STEP.RESULT_INIT); break;
            case STEP.RESULT_INIT: Thank(); break;
            // Waits until the thanks have been answered and both kinds of dialog have closed,
            // since either may have shown them.
            case STEP.RESULT_LOOP when isSeen && result.IsClose() && SA.m_CommonDialogCtrl.IsClose():
                // Needs the count that was bought, so it comes before the owner hears of the end
                // and may open the dialog anew.
                dialog.UpdateAfterBuy();
                End(END.BOUGHT);
                break;
        }
    }

    void Ask()
    {
        dialog.SetActive(true);
        // The first callback gets whether the coins suffice. Only gold can bring false here, and
        // that leads to the offer of more coins instead of the confirmation.
        dialog.OpenRqWithItem(good, isEnough =>
        {
            dialog.CloseRq(false);
            if (isEnough)
                step.Change(STEP.CONFIRM_INIT);
            else
                ShowDialogWithIapShop();
        }, () =>
        {
            dialog.CloseRq(true);
            End(END.LEFT);
        }, entry =>
        {
            // Looking at the details changes no step; the purchase dialog goes on waiting.
            details.Make(entry, true);
            details.OpenRq();
        }, false);
        step.Change(STEP.DIALOG_LOOP);
    }

    /// <summary>
    /// The step stays at DIALOG_LOOP meanwhile, where Step does nothing. No opens the choice again,
    /// and yes ends the purchase with COINS, leaving the way to the coin shop to the owner.
    /// </summary>
    void ShowDialogWithIapShop()
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("SHOP_PURCHASE_GOLD_BUY_TITLE"),
            text_mast_Proxy.Get_string("SHOP_NOT_ENOUGH_GOLD_WITH_PURCHASE_ITEM"),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL, () => step.Change(STEP.DIALOG_INIT)),
            right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, () => End(END.COINS)));
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }

    void ShowDialogConfirmPurchaseItem()
    {
        // Leaves the INIT step, or the next frame would open the question again.
        step.Change(STEP.CONFIRM_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("SHOP_PURCHASE_ITEM_DIALOG_TITLE"), dialog.GetConfirmMessage(),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CLOSE, () => step.Change(STEP.DIALOG_INIT)),
            right: MessageDialog.Closing("TEXT_YES", COMMON_SE_DECIDE, () => step.Change(STEP.BUY_INIT)));
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        // The button about commercial law is shown for gold and hidden for silver and copper.
        SA.m_CommonDialogCtrl.SetActiveCommercialLawButton(dialog.IsPurchasedGold());
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }

    void Thank()
    {
        // Still true from an earlier purchase, it would let RESULT_LOOP pass before these thanks
        // were read.
        isSeen = false;
        step.Change(STEP.RESULT_LOOP);
        // The coins have been spent, so the header is refreshed before the thanks appear.
        SA.m_HeaderCtrl.UpdateParameter();
        // A larger box is shown in the result dialog; other goods get a plain message with name
        // and count.
        if (item_mast_Proxy.IsEquipExtensionItem(good.item_id))
        {
            result.SetActive(true);
            result.OpenRqWithEquipExtension(CloseResult);
        }
        else if (item_mast_Proxy.IsSkillExtensionItem(good.item_id))
        {
            result.SetActive(true);
            result.OpenRqWithSkillExtension(CloseResult);
        }
        else
        {
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "",
                text_mast_Proxy.Format("SHOP_PURCHASE_ITEM_RESULT_MESSAGE", dialog.GetSelectItemName(), dialog.GetSelectedCount()),
                center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE, () => isSeen = true));
            SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        }
    }

    /// <summary>
    /// Only asks the result dialog to close; RESULT_LOOP ends the purchase once it reports closed.
    /// </summary>
    void CloseResult()
    {
        isSeen = true;
        result.CloseRq();
    }

    void End(END end)
    {
        // The step is set and the callback cleared before the owner is told, so that he may begin
        // the next purchase from within it without having its state wiped.
        step.Change(STEP.NONE);
        result.SetActive(false);
        var told = ended;
        ended = null;
        told?.Invoke(end);
    }
}

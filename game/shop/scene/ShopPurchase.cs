using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_ShopCtrl;
using static Tomoshibi.SQ_ShopCtrl.MODE;

namespace Tomoshibi;

/// <summary>A good is bought for the game's coins: how many, really, and thanks.</summary>
public sealed class ShopPurchase(SceneModes<MODE> mode, ShopShelf shelf, ShopKeeper keeper, CommonItemPurchaseDialogCtrl dialog, ShopItemPurchaseResultDialogCtrl result, ItemBoxDialog details)
{
    BaseProxy m_BaseProxy = new();
    /// <summary>The player has closed the dialog that thanks him.</summary>
    bool isSeen;

    public void Step()
    {
        switch (mode.Now)
        {
            case ITEM_PURCHASE_DIALOG_INIT: Open(); break;
            case ITEM_PURCHASE_CONFIRM_INIT: Confirm(); break;
            // A refused purchase is not sent again: what was refused once mostly is for ever.
            case ITEM_PURCHASE_INIT: mode.Call(ITEM_PURCHASE_LOOP, () => m_BaseProxy = ShopProxy.Buy(dialog.ShopItemVO.goods_id, dialog.GetPurchaseCurrency(), dialog.GetSelectedCount())); break;
            case ITEM_PURCHASE_LOOP: mode.Await(m_BaseProxy, ITEM_PURCHASE_RESULT_INIT); break;
            case ITEM_PURCHASE_RESULT_INIT: Thank(); break;
            case ITEM_PURCHASE_RESULT_LOOP when isSeen && result.IsClose() && SA.m_CommonDialogCtrl.IsClose(): End(); break;
        }
    }

    public void Choose() => mode.Change(ITEM_PURCHASE_DIALOG_INIT);

    void Open()
    {
        dialog.SetActive(true);
        dialog.OpenRqWithItem(shelf.List.SelectedItemVO!, isEnough =>
        {
            dialog.CloseRq(false);
            if (isEnough)
                mode.Change(ITEM_PURCHASE_CONFIRM_INIT);
            else
                OfferCoins();
        }, () =>
        {
            dialog.CloseRq(true);
            shelf.Return();
        }, entry =>
        {
            details.Make(entry, true);
            details.OpenRq();
        }, false);
        mode.Change(ITEM_PURCHASE_DIALOG_LOOP);
    }

    void OfferCoins() => MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("SHOP_PURCHASE_GOLD_BUY_TITLE"), text_mast_Proxy.Get_string("SHOP_NOT_ENOUGH_GOLD_WITH_PURCHASE_ITEM"),
        left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL, Choose), right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, () => shelf.TurnTo(VIEW.IAP)));

    void Confirm()
    {
        mode.Change(ITEM_PURCHASE_CONFIRM_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("SHOP_PURCHASE_ITEM_DIALOG_TITLE"), dialog.GetConfirmMessage(),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CLOSE, Choose), right: MessageDialog.Closing("TEXT_YES", COMMON_SE_DECIDE, () => mode.Change(ITEM_PURCHASE_INIT)));
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        SA.m_CommonDialogCtrl.SetActiveCommercialLawButton(dialog.IsPurchasedGold());
    }

    void Thank()
    {
        isSeen = false;
        mode.Change(ITEM_PURCHASE_RESULT_LOOP);
        SA.m_HeaderCtrl.UpdateParameter();
        var item = dialog.ShopItemVO.item_id;
        if (item_mast_Proxy.IsEquipExtensionItem(item) || item_mast_Proxy.IsSkillExtensionItem(item))
        {
            result.SetActive(true);
            Action close = () =>
            {
                isSeen = true;
                result.CloseRq();
            };
            if (item_mast_Proxy.IsEquipExtensionItem(item))
                result.OpenRqWithEquipExtension(close);
            else
                result.OpenRqWithSkillExtension(close);
            return;
        }
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Format("SHOP_PURCHASE_ITEM_RESULT_MESSAGE", dialog.GetSelectItemName(), dialog.GetSelectedCount()),
            center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE, () => isSeen = true));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }

    void End()
    {
        result.SetActive(false);
        dialog.UpdateAfterBuy();
        shelf.List.UpdateSelectedContent();
        keeper.PlayVoiceAfterPurchase();
        if (dialog.IsFull())
            shelf.Remove(dialog.ShopItemVO);
        dialog.SetActive(false);
        shelf.Return();
    }
}

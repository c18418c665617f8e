/*
 * Sells a larger skill or equipment box as a coroutine. Sell stops with a message if the box is at
 * its maximum, the shop list fails to load or the box isn't for sale. Otherwise it drives a
 * GoodsPurchase frame by frame, going round again after a visit to the coin shop. Tell makes a
 * wait out of a dialog's closing callback, and Copy places the dialogs under the given node.
 */
using System.Collections;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Sells a larger box for skills or for equipment, over any page whose player has a full one.</summary>
public sealed class BoxExtension(Node place)
{
    GoodsPurchase? purchase;

    /// <summary>A routine that ends when the player goes on where he was, whether he has bought or not.</summary>
    public IEnumerator Sell(bool isSkill)
    {
        if (isSkill ? SVO.user_data.IsSkillExtensionMax() : SVO.user_data.IsEquipExtensionMax())
        {
            yield return Tell(then => ShopItemPurchaseResultDialogCtrl.OpenRqWithDisableExtension(isSkill
                ? SVO.user_data.max_skl_accessory_cnt : SVO.user_data.max_equ_accessory_cnt, then));
            yield break;
        }
        SA.m_APILoadingCtrl.OpenRq();
        var goods = ShopProxy.List();
        // Looks once a frame until the request has either succeeded or failed.
        while (goods.GetStatusCode() == BaseProxy.STATUS_NONE)
            yield return null;
        // Closed before the outcome is looked at, so that no way out leaves the loading display
        // open.
        SA.m_APILoadingCtrl.CloseRq();
        if (goods.GetStatusCode() == BaseProxy.STATUS_ERROR)
        {
            yield return Tell(then => SA.m_APIErrorDialogCtrl.OpenErrorDialog(goods.GetErrorCode(), _ => then(), "", true));
            yield break;
        }
        // A box missing from the list and one not for sale get the same message.
        if ((isSkill ? SVO.shop_item_list.GetSkillItem() : SVO.shop_item_list.GetEquipItem()) is not { IsForSale: true } box)
        {
            yield return Tell(then => MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("SHOP_ITEM_NO_LIST"),
                center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE, then)));
            yield break;
        }
        // Starts as COINS so that the loop is entered. Choosing to get coins opens the coin shop
        // and then asks again; LEFT, BOUGHT and REFUSED leave the loop.
        var end = GoodsPurchase.END.COINS;
        while (end == GoodsPurchase.END.COINS)
        {
            // The dialogs are copied at the first sale and kept for later ones.
            purchase ??= new(Copy<CommonItemPurchaseDialogCtrl>("CommonUI/CommonItemPurchaseDialogPrefab"),
                Copy<ShopItemPurchaseResultDialogCtrl>("Shop/ShopItemPurchaseResultDialogPrefab"), Copy<ItemBoxDialog>("itembox/ItemBoxDialogPrefab"));
            // The callback writes the outcome into end, which is read once the purchase is no
            // longer on.
            purchase.Begin(box, how => end = how);
            while (purchase.IsOn)
            {
                purchase.Step();
                yield return null;
            }
            if (end == GoodsPurchase.END.COINS)
                yield return Tell(then => SQ_ShopDialogCtrl.Open(then));
        }
    }

    /// <summary>Waits until that has been closed.</summary>
    static IEnumerator Tell(Action<Action> open)
    {
        var isClosed = false;
        open(() => isClosed = true);
        while (!isClosed)
            yield return null;
    }

    T Copy<T>(string template) where T : Component => Node.Copy(Resources.Load<Node>(template)!, place).Get<T>()!;
}

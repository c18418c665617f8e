namespace Tomoshibi.Gallery;

/// <summary>The shop's question how many, in its states. Start with --installed.</summary>
static class PurchaseScenes
{
    [GalleryScene]
    static void Purchase() => Open(12_450, 3_020, new() { silver_price = 100, gold_price = 10, stock_num = 3, max_stock_num = 10 });

    /// <summary>The largest numbers, a sale, and no limit.</summary>
    [GalleryScene]
    static void PurchaseMuch() => Open(9_999_999, 9_999_999, new() { silver_price = 12_000, gold_price = 1_200, max_stock_num = -1, is_discount = true, discount_to = 1_924_992_000_000 });

    [GalleryScene]
    static void PurchasePoor() => Open(20, 0, new() { silver_price = 100, gold_price = 10, stock_num = 10, max_stock_num = 10 });

    /// <summary>One kind of coins, and after the last one is bought nothing is left.</summary>
    [GalleryScene]
    static void PurchaseLast() => Open(500, 10, new() { silver_price = 100, stock_num = 1, max_stock_num = 1 }, dialog => dialog.UpdateAfterBuy());

    static void Open(int silver, int gold, ShopItemListVO.ShopItemVO good, Action<CommonItemPurchaseDialogCtrl>? then = null)
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var told = Build.Label(canvas, "", 0, -350, 22);
        told.Node.Name = "Told";
        canvas.Add<WithTables>().Ready = () =>
        {
            (SVO.user_data.silver_coin, SVO.user_data.gold_coin) = (silver, gold);
            (good.goods_id, good.item_id, good.item_count) = ("g0005", "itm20013", 5);
            var dialog = Build.Copy<CommonItemPurchaseDialogCtrl>("CommonUI/CommonItemPurchaseDialogPrefab", canvas);
            dialog.Init();
            dialog.OpenRqWithItem(good, Buy, Close, Tell, true);
            then?.Invoke(dialog);

            void Buy(bool isEnough)
            {
                told.Value = isEnough ? dialog.GetConfirmMessage() : "足りません";
                dialog.CloseRq(false);
                if (isEnough)
                    dialog.UpdateAfterBuy();
                dialog.OpenRq(Buy, Close, Tell, true);
            }

            void Close() => dialog.CloseRq(true);
            void Tell(ShopItemListVO.ShopItemVO item) => told.Value = item.goods_id;
        };
    }
}

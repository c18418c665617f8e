/*
 * Opens the dialog that asks how many to buy, with different purses and stocks, and shows shelf
 * rows in their states. The Purchase scenes describe purse and good and leave the rest to Open,
 * which waits for WithTables, writes the coins into the static SVO and opens the dialog with three
 * local callbacks. These report into a label on the canvas. ShelfRows does not use Open and hands
 * its rows straight to row controls.
 */
namespace Tomoshibi.Gallery;

/// <summary>The shop's question how many, in its states. Start with --installed.</summary>
static class PurchaseScenes
{
    /// <summary>
    /// The purse would pay for 124 pieces in silver or 302 in gold, so the stock of 3 is reached
    /// long before the coins run out.
    /// </summary>
    [GalleryScene]
    static void Purchase() => Open(12_450, 3_020, new() { silver_price = 100, gold_price = 10, stock_num = 3, max_stock_num = 10 });

    /// <summary>The largest numbers, a sale, and no limit.</summary>
    [GalleryScene]
    static void PurchaseMuch() =>
        Open(9_999_999, 9_999_999,
            new() { silver_price = 12_000, gold_price = 1_200, max_stock_num = -1, is_discount = true, discount_to = 1_924_992_000_000 });

    /// <summary>
    /// Neither purse pays for a single piece, 20 silver against 100 and 0 gold against 10, while
    /// the stock is full; only the coins stand in the way.
    /// </summary>
    [GalleryScene]
    static void PurchasePoor() => Open(20, 0, new() { silver_price = 100, gold_price = 10, stock_num = 10, max_stock_num = 10 });

    /// <summary>One kind of coins, and after the last one is bought nothing is left.</summary>
    [GalleryScene]
    static void PurchaseLast() => Open(500, 10, new() { silver_price = 100, stock_num = 1, max_stock_num = 1 }, dialog => dialog.UpdateAfterBuy());

    /// <summary>A sale for one coin and for two, a good that goes again, one that is sold out, and coins with an end and a gift.</summary>
    [GalleryScene]
    static void ShelfRows()
    {
        // Shared by all rows with an end. The row of coins takes close_at in units a thousand
        // times larger, hence the division there, which gives 1,924,992,000.
        const long end = 1_924_992_000_000;
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () =>
        {
            // A stock_num that is left out stays 0. With a max_stock_num of 10 that makes the
            // sold-out row, while -1 stands for no limit, so 0 does no harm there.
            ShopItemListVO.ShopItemVO[] rows =
            [
                new()
                {
                    goods_id = "g0002", item_id = "itm30002", gold_price = 40, gold_original_price = 50,
                    stock_num = 3, max_stock_num = 3, is_discount = true, discount_to = end
                },
                new()
                {
                    goods_id = "g0002", item_id = "itm30002", gold_price = 24, gold_original_price = 30, silver_price = 240,
                    silver_original_price = 300, max_stock_num = -1, is_discount = true, discount_to = end
                },
                new()
                {
                    goods_id = "g0005", item_id = "itm20013", gold_price = 30, silver_price = 300,
                    stock_num = 5, max_stock_num = 5, is_validation = true, validation_to_time = end
                },
                new() { goods_id = "g0003", item_id = "itm31001", silver_price = 100, max_stock_num = 10 },
                new() { type = ShopItemListVO.ViewType.IapItem, id = 1, price = 480, label = 500, buy_limit = 1, group_key = 501, close_at = end / 1000 },
            ];
            foreach (var (i, row) in rows.Index())
            {
                var shown = Build.Copy<ShopItemContentCtrl>("shop/shelf_row", canvas);
                // Rows hang downwards 134 apart: the first lies at -40, the fifth at -40 - 536 =
                // -576.
                shown.Node.AnchoredPosition = new(0f, -40f - 134f * i);
                shown.Init(row, null, i);
            }
        };
    }

    /// <summary>
    /// Overwrites the ids and the count of the good it is given, so callers set only prices, stock
    /// and sale. The optional last step gets the dialog after it has been opened.
    /// </summary>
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
            // Comes after opening because PurchaseLast uses it to call UpdateAfterBuy on the open
            // dialog, without anyone having to tap.
            then?.Invoke(dialog);

            // Plays the answer to a purchase without asking a server here. The message is read
            // before the dialog closes and is updated; then the dialog opens again with the same
            // callbacks, so buying can be repeated. Without enough coins the update is left out,
            // and only the label changes.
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

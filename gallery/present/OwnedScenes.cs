namespace Tomoshibi.Gallery;

/// <summary>What the player has. Start with --installed.</summary>
static class OwnedScenes
{
    const long NewYear = 1798729200000;

    /// <summary>Every kind of thing, as on the page of all things; a tap tells about it. Nothing can be used up here: no server knows this player.</summary>
    [GalleryScene]
    static void OwnedThings()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () =>
        {
            SVO.item_list.items =
            [
                new("itm30001", "quest_key", 30, 0, 3), new("itm10003", "mat", 0, 0, 120), new("itm20002", "gft", 0, 0, 0), new("cos0057002", "cos", 0, 0, 1), new("bg010102", "bg", 0, 0, 1),
                new("itm50001", "tic", 0, NewYear, 2), new("itm40002", "sos", 0, 0, 9999), new("unknown", "", 0, 0, 4),
            ];
            var shown = Build.Copy<ItemBoxDialog>("itembox/ItemBoxDialogPrefab", canvas);
            shown.Init(null, null);
            var places = new Queue<(float X, float Y)>(Enumerable.Range(0, 14).Select(static place => (-480f + place % 7 * 160f, 150f - place / 7 * 180f)));
            var icons = new List<cItemBoxIconCtrl>();
            foreach (var item in SVO.item_list.items)
                Place(item.item_id).Make(null, item, ["itm10003", "bg010102"], tapped => Open(dialog => dialog.Make(tapped, true, null, static _ => { })));
            foreach (var id in (string[])["r00006", "r00107", "gone"])
            {
                var accessory = new AccessoryVO(id, 1);
                accessory.GetClientMaster();
                Place(id).Make(null, accessory, [], tapped => Open(dialog => dialog.Make(tapped, null)));
            }
            Place("ticket").MakeForCurrency(ItemInfoUtil.UserCurrencyType.ExchangeTicket);
            icons.ForEach(static icon => icon.SetIcon());

            Link("交換券", -200f, dialog => dialog.MakeForCurrency(ItemInfoUtil.UserCurrencyType.ExchangeTicket, null, dialog.CloseRq));
            Link("お店の品", 200f, static dialog => dialog.Make(new ShopItemListVO.ShopItemVO { goods_id = "g0003", item_id = "itm31001" }, true));

            shown.Node.MoveToFront();

            void Open(Action<ItemBoxDialog> fill)
            {
                fill(shown);
                shown.OpenRq();
            }

            cItemBoxIconCtrl Place(string name)
            {
                var icon = Build.Copy<cItemBoxIconCtrl>("itembox/ItemBoxContent", canvas);
                var (x, y) = places.Dequeue();
                icon.Node.Name = name;
                icon.Node.AnchoredPosition = new(x, y);
                icons.Add(icon);
                return icon;
            }

            void Link(string label, float x, Action<ItemBoxDialog> fill)
            {
                var plate = Build.Copy("common/plate_small", canvas);
                plate.AnchoredPosition = new(x, -260f);
                plate.Find("Label")!.Get<Text>()!.Value = label;
                plate.Add<Button>().Clicked = () => Open(fill);
            }
        };
    }
}

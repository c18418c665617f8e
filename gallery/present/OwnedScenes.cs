/*
 * Lays icons out in a grid and lets them share one dialog that tells about the tapped thing. Run
 * waits for the empty sequence, requests the item list and waits for the answer; Show then mixes
 * the quest keys from it with items made here, accessories and a currency. Taps and links go
 * through Open, which fills the dialog and opens it. From there Locate can ask for drop places and
 * open a second dialog.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

/// <summary>What the player has. Start with --installed.</summary>
static class OwnedScenes
{
    const long NewYear = 1798729200000;

    /// <summary>Every kind of thing, as on the page of all things; a tap tells about it, and what can be done there happens.</summary>
    [GalleryScene]
    static void OwnedThings()
    {
        Arrivals.Enter(SQ.EMPTY, new Dictionary<string, string>());
        SA.m_SQManager.StartRoutine(Run());

        static IEnumerator Run()
        {
            while (SA.m_SQManager.CurrectSQ != SQ.EMPTY)
                yield return null;
            SVO.m_CallItemBoxProxyList = false;
            ItemBoxProxy.List();
            while (!ItemBoxProxy.m_List.m_callback_task_finish)
                yield return null;
            Show();
        }
    }

    static void Show()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        ItemVO[] made =
        [
            new("itm10003", "mat", 0, 0, 120), new("itm20002", "gft", 0, 0, 0), new("cos0057002", "cos", 0, 0, 1), new("bg010102", "bg", 0, 0, 1),
            new("itm50001", "tic", 0, NewYear, 2), new("itm40002", "sos", 0, 0, 9999), new("unknown", "", 0, 0, 4),
        ];
        // Quest keys from the fetched list come first, the made items after them. The query is
        // lazy and runs when the loop below walks it.
        var items = SVO.item_list.items.Where(static item => item.item_type == "quest_key").Concat(made);
        var things = Build.Copy<ItemBoxDialog>("itembox/ItemBoxDialogPrefab", canvas);
        things.Init(null, null);
        var places = Build.Copy<DropLocationListDialog>("itembox/DropLocationListDialogPrefab", canvas);
        places.Init(null, null);
        places.SetCloseButtonCallback(() => places.CloseRq(null));

        var count = 0;
        foreach (var item in items)
            Place(item.item_id).Make(null, item, ["itm10003", "bg010102"], tapped => Open(() => things.Make(tapped, true, null, Locate)));
        foreach (var id in (string[])["r00006", "r00107", "gone"])
        {
            var accessory = new AccessoryVO(id, 1);
            accessory.GetClientMaster();
            Place(id).Make(null, accessory, [], tapped => Open(() => things.Make(tapped, null)));
        }
        Place("ticket").MakeForCurrency(ItemInfoUtil.UserCurrencyType.ExchangeTicket);
        // One pass after everything is placed covers items, accessories and the ticket alike, so a
        // new kind of icon has to be added above this loop.
        foreach (var icon in canvas.GetAll<cItemBoxIconCtrl>())
            icon.SetIcon();
        Link("交換券", -200f, () => things.MakeForCurrency(ItemInfoUtil.UserCurrencyType.ExchangeTicket, null, things.CloseRq));
        Link("お店の品", 200f, () => things.Make(new ShopItemListVO.ShopItemVO { goods_id = "g0003", item_id = "itm31001" }, true));
        // Icons and links joined the canvas after the dialogs and would otherwise lie over them.
        // The order of the two calls matters too: the places are opened from within the other
        // dialog, so they must end up in front of it.
        things.Node.MoveToFront();
        places.Node.MoveToFront();

        // Filling comes first, so the dialog never opens with the thing tapped before. Callers
        // pass only the filling and leave the opening to this method.
        void Open(Action fill)
        {
            fill();
            things.OpenRq();
        }

        // The answer arrives later through the callback; the dialog of places is opened only then,
        // with its list already replaced.
        void Locate(string id) => DropProxy.DropLocation(id, found =>
        {
            places.UpdateScrollList(found);
            places.OpenRq(null);
        });

        cItemBoxIconCtrl Place(string name)
        {
            // The running count gives the place in rows of seven: for count 8 the column is 8 % 7
            // = 1 and the row 8 / 7 = 1, so x = -480 + 160 = -320 and y = 150 - 180 = -30. Count
            // is shared by the calls, so their order decides the layout.
            var icon = Build.Copy<cItemBoxIconCtrl>("itembox/ItemBoxContent", canvas);
            (icon.Node.Name, icon.Node.AnchoredPosition) = (name, new(-480f + count % 7 * 160f, 150f - count / 7 * 180f));
            count++;
            return icon;
        }

        void Link(string label, float x, Action fill)
        {
            var plate = Build.Copy("common/plate_small", canvas);
            plate.AnchoredPosition = new(x, -260f);
            plate.Find("Label")!.Get<Text>()!.Value = label;
            plate.Add<Button>().Clicked = () => Open(fill);
        }
    }
}

/*
 * Shows the accessory screens of the game with made-up belongings. Each scene goes through Show,
 * which sets up a canvas and holds the scene's own code back until the tables are loaded, because
 * Some, Make and Offer read their rows from them. Some and Make produce accessories whose state
 * follows from their index, so a scene can pick a certain one by number. Several scenes also write
 * coins, items or characters into the shared SVO before they fill a dialog, and those values stay
 * there afterwards.
 */
namespace Tomoshibi.Gallery;

/// <summary>Skills and equipment: grids, dialogs and menus, each alone.</summary>
static class ThingScenes
{
    /// <summary>So many as a full account holds of either kind.</summary>
    const int Full = 500;

    /// <summary>A full box of equipment, with every mark that an icon can have.</summary>
    [GalleryScene]
    static void Things() => Show(canvas =>
    {
        var grid = Build.Copy<AccessoryScrollCtrl>("accessory/grid", canvas);
        grid.Node.AnchoredPosition = new(280f, -1f);
        var entries = Some(Full, "equ");
        for (var i = 0; i < entries.Count; i++)
        {
            // The marks fall at different steps so that they meet in many combinations: new at 2,
            // 9, 16 and so on, while the even entries from 0 to 10 get the select numbers 1 to 6.
            // Zero stands for not selected.
            entries[i].SetActiveNewMark(i % 7 == 2);
            entries[i].SetSelectNumber(i < 12 && i % 2 == 0 ? i / 2 + 1 : 0);
            entries[i].SetEnableTouch(!entries[i].AccessoryVo.is_protect && !entries[i].AccessoryVo.is_busy);
        }
        entries[7].SetNoPowerUp(true);
        entries[8].SetActiveResonanceEffect(true);
        // One more entry follows the 500, without AccessoryData and with NoDispIcon set, so code
        // that goes through the contents can't count on an accessory in each.
        List<AccessoryScrollCtrl.ContentData> contents =
            [.. entries.Select(static entry => new AccessoryScrollCtrl.ContentData { AccessoryData = entry }), new() { NoDispIcon = true }];
        grid.SetList(contents, Resources.Load<Node>("accessory/nothing_shown")!, static icon =>
        {
            icon.DispSortRule(true, AccessoryEnvironmentVO.SORT_KIND_ACCESSORY_LEVEL);
            icon.SetActiveName(true);
            // A tap gives 1 or takes the number away; it doesn't carry on the count from 1 to 6
            // set above.
            icon.SetOnAccessoryClickCallback(static entry => entry.SetSelectNumber(entry.IsSelected ? 0 : 1));
        }, false);
    });

    [GalleryScene]
    static void ThingSale() => Show(canvas =>
    {
        var dialog = Build.Copy<AccessorySellDialogCtrl>("accessory/sell_dialog", canvas);
        dialog.OpenRq();
        dialog.Make((int)SQ_AccessoryCtrl.AccessoryType.Equip, Some(7, "equ"));
    });

    [GalleryScene]
    static void ThingSold() => Show(canvas =>
    {
        // The sale is played by writing the coins before and after into the shared answer ahead of
        // Make. They differ by 1000 and pass from nine digits to ten, which tries the width of the
        // number.
        var dialog = Build.Copy<AccessoryResultSellCtrl>("accessory/sell_result", canvas);
        (SVO.m_AccessorySaleResponseVO.copper_coin_before, SVO.m_AccessorySaleResponseVO.copper_coin_after) = (999999900, 1000000900);
        dialog.OpenRq();
        dialog.Make((int)SQ_AccessoryCtrl.AccessoryType.Skill, 12);
    });

    [GalleryScene]
    static void ThingSorting() => Show(static canvas => Sort(canvas, AccessoryEnvironmentVO.TAB_MODE_SKILL, AccessoryEnvironmentVO.LIST_MODE_LIST));

    [GalleryScene]
    static void ThingSortingOfMaterials() =>
        Show(static canvas => Sort(canvas, AccessoryEnvironmentVO.TAB_MODE_EQUIPMENT, AccessoryEnvironmentVO.LIST_MODE_MATERIAL_POWER_UP));

    /// <summary>
    /// The list state is complete, mode and tab both, before it is handed to the dialog in OpenRq.
    /// </summary>
    static void Sort(Node canvas, int tab, int mode)
    {
        var list = new AccessoryEnvironmentVO();
        list.Init(mode);
        list.SetTabIndexFromTabMode(tab);
        Build.Copy<AccessorySortDialogCtrl>("Accessory/AccessorySortDialogPrefab", canvas).OpenRq(list);
    }

    [GalleryScene]
    static void ThingAutoSelect() => Show(static canvas =>
    {
        var dialog = Build.Copy<AccessoryAutoSelectDialog>("accessory/auto_select_dialog", canvas);
        dialog.OpenRq();
        dialog.Init();
    });

    /// <summary>One after the other: a skill, equipment with resonance, and what that does.</summary>
    [GalleryScene]
    static void ThingDetail() => Show(canvas => Detail(canvas, "equ", 6));

    [GalleryScene]
    static void SkillDetail() => Show(canvas => Detail(canvas, "skl", 3));

    /// <summary>
    /// Makes just enough accessories to reach the index and takes the last. With 3 the skill starts
    /// out protected, as 3 % 11 is 3; with 6 the equipment doesn't.
    /// </summary>
    static void Detail(Node canvas, string type, int index)
    {
        var dialog = AccessoryDetailCtrl.Load(canvas);
        var accessory = Some(index + 1, type)[index].AccessoryVo;
        var wearer = new CharaVO
        {
            chara_id = "c01001", chara_group_id = "c01001", m_chara_mast_VO = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id("c01001")
        };
        // The wearer becomes the sole character in the shared list, and the accessory carries the
        // same group id. Both are set before Make, so that the dialog is filled from an accessory
        // already worn.
        SVO.chara_list.chara = [wearer];
        (accessory.is_busy_normal, accessory.equip_chara_group_id_normal) = (true, wearer.chara_group_id);
        dialog.Make(accessory, AccessoryEnvironmentVO.LIST_MODE_LIST, null);
        dialog.OpenRq();
        dialog.m_CloseButton.SetOnPointerClickCallback(dialog.CloseRq);
        // No server is asked here: the new state goes straight into the accessory, and then the
        // dialog is told that it went well.
        dialog.SetOnReleaseProtectButtonCallback(isProtected =>
        {
            accessory.is_protect = isProtected;
            dialog.ReleaseProtect(true);
        });
        dialog.SetOnResonanceBuffButtonCallback(() => Resonance(canvas, accessory));
    }

    /// <summary>
    /// The same piece of equipment as in ThingDetail, number 6, without the dialog around it.
    /// </summary>
    [GalleryScene]
    static void ThingResonance() => Show(canvas => Resonance(canvas, Some(7, "equ")[6].AccessoryVo));

    static void Resonance(Node canvas, AccessoryVO accessory)
    {
        var dialog = ResonanceBuffDialogCtrl.Load(canvas);
        dialog.SetOnCloseButtonCallback(dialog.CloseRq);
        dialog.Init(accessory, null);
        dialog.OpenRq();
    }

    [GalleryScene]
    static void ThingMenus() => Show(canvas =>
    {
        var menu = Build.Copy<AccessoryTopMenuCtrl>("accessory/top_menu", canvas);
        var sub = Build.Copy<AccessoryTopMenuSubCtrl>("accessory/top_menu_sub", canvas);
        // The tab list leaves the change to this callback, which must move both the tab and the
        // lower menu. Tab 0 is skills, and the first Make below has to agree with the starting
        // index 0.
        menu.TabListCtrl.Init([text_mast_Proxy.Get_string("ACCESSORY_TYPE_SKILL"), text_mast_Proxy.Get_string("ACCESSORY_TYPE_EQUIP")], 0, tab =>
        {
            menu.TabListCtrl.ChangeSelectedTab(tab);
            sub.ChangeTab(tab == 0 ? AccessoryTopMenuSubCtrl.DispType.Skill : AccessoryTopMenuSubCtrl.DispType.Equip);
        }, false);
        sub.Make(AccessoryTopMenuSubCtrl.DispType.Skill);
        menu.OpenRq();
        sub.OpenRq();
        menu.SetTime(1f);
        sub.SetTime(1f);
    });

    [GalleryScene]
    static void ThingBars() => Show(canvas =>
    {
        SVO.user_data.copper_coin = 5000;
        // The name picks the template and the kind of bar, the number how many accessories count
        // as chosen. Bars stand 200 apart, at 0, 200 and 400 above their own place.
        foreach (var (index, (name, chosen)) in new[] { ("power_up", 5), ("limit_over", 2), ("sell", 7) }.Index())
        {
            var bar = Build.Copy<AccessoryUnderInfoCtrl>("accessory/under_" + name, canvas);
            bar.Node.Active = true;
            bar.Node.AnchoredPosition += new Vector2(0f, 200f * index);
            var accessory = Some(1, "equ")[0].AccessoryVo;
            accessory.m_AccessoryPowerUpCheckVO.consume_copper_coin_par_material = 300;
            bar.Make(name == "sell" ? AccessoryUnderInfoCtrl.DispType.SELL : AccessoryUnderInfoCtrl.DispType.MATERIAL, accessory);
            bar.UpdateData(Some(chosen, "equ"));
        }
    });

    /// <summary>
    /// Builds an offer the way an answer is read, from named values, with prices and goods out of
    /// the table. The id must have a row there. A reset time is given just when used equals stock;
    /// 1 or 2 of 5 leaves it at zero.
    /// </summary>
    static ExchangerVO Offer(string id, int used, int stock)
    {
        var row = ExchangerProxy.Get_exchange_mast_VO(id)!;
        var offer = AnswerReader.Read<ExchangerVO>(new()
        {
            ["exchange_id"] = id, ["consume_item_info"] = row.item_info, ["goods_info"] = row.goods_info,
            ["goods_type"] = row.goods_type, ["term_times"] = used, ["stock_num_per_term"] = stock,
            ["term_reset_time"] = used == stock ? 1798761600000L : 0L, ["validation_to_time"] = 0L,
        });
        offer.GetClientMaster();
        return offer;
    }

    [GalleryScene]
    static void ThingExchange() => Show(canvas =>
    {
        SVO.user_data.exchange_ticket = 90;
        SVO.item_list.items = [new("itm70001", "mat", 0, 0, 12), new("itm70002", "mat", 0, 0, 3)];
        SVO.m_ExchangerList = [.. ExchangerProxy.m_exchange_mast_VOs!.elements.Select(static row => Offer(row.id, 1, 5))];
        var list = Build.Copy<AccessoryDropExchangeListCtrl>("accessory/exchange_list", canvas);
        // Lives on in the callback below, which turns it over at each press, so the list and its
        // button have to be updated from the same value.
        var type = ExchangerDisplayType.All;
        list.CheckExistsSoulTypeGoodsInExchangeList();
        list.Make(() => Exchange(canvas, list.GetSelectedItemVO()!), () =>
        {
            type = type == ExchangerDisplayType.All ? ExchangerDisplayType.Exchangable : ExchangerDisplayType.All;
            list.ChangeSpriteDisplayButton(type == ExchangerDisplayType.All);
            list.UpdateList(type);
        }, type);
        list.OpenRq();
        list.OpenDropEnableButton();
    });

    [GalleryScene]
    static void ThingExchangeDialog() => Show(canvas =>
    {
        SVO.user_data.exchange_ticket = 90;
        SVO.item_list.items = [new("itm70001", "mat", 0, 0, 12)];
        Exchange(canvas, Offer("x0006", 2, 5));
    });

    /// <summary>
    /// Both callbacks do no more than close the dialog, so nothing is exchanged and the numbers in
    /// SVO stay as they were.
    /// </summary>
    static void Exchange(Node canvas, ExchangerVO offer)
    {
        var dialog = Build.Copy<Shop_ExchangeDialogCtrl>("shop/exchange_dialog", canvas);
        dialog.InitDialog(() => dialog.CloseRq(null), () => dialog.CloseRq(null), null);
        dialog.SetInformation(offer, null, true);
        dialog.OpenRq(dialog.LoadIcons);
    }

    /// <summary>
    /// The backdrop is put in first so that it lies behind whatever build adds. Ready may be set
    /// after Add because LoadTables waits at least one turn before it ends.
    /// </summary>
    static void Show(Action<Node> build)
    {
        var canvas = Build.Canvas();
        Build.Copy("common/backdrop", canvas);
        canvas.Add<WithTables>().Ready = () => build(canvas);
    }

    /// <summary>All kinds in turn, at different levels; some are worn or protected.</summary>
    static List<AccessoryData> Some(int count, string type)
    {
        // At least one row must match, since the loop divides by their number. If count is larger
        // than that, the rows come round again, told apart by accessory_uqid.
        var rows = accessory_mast_Proxy.Asset!.elements.FindAll(row => row.accessory_type == type && row.chara_id == "");
        var entries = new List<AccessoryData>();
        for (var i = 0; i < count; i++)
        {
            var entry = new AccessoryData();
            entry.Setup(Make(rows[i % rows.Count], i));
            entries.Add(entry);
        }
        return entries;
    }

    static AccessoryVO Make(Tables.accessory_mast_VO row, int index)
    {
        // Levels run from 1 to highest: with 20 as highest, index 3 gives 1 + 21 % 20 = 2. Limit
        // over runs from 0 to its maximum in the same way. Protected are 3, 14, 25 and so on, worn
        // are 4, 17, 30; index 69 is the first to be both. Neither highest may be zero nor the
        // index negative.
        var highest = (int)row.lv_default;
        var accessory = new AccessoryVO
        {
            accessory_uqid = index + 1, accessory_id = row.accessory_id, level = 1
                + index * 7 % highest, max_level = highest, max_limit_over = (int)row.max_limit_over,
            limit_over = (uint)index % (row.max_limit_over + 1), is_protect = index % 11 == 3,
            is_busy_normal = index % 13 == 4, exp = 40, exp_table = [0, 100], material_exp = 50,
        };
        accessory.GetClientMaster();
        return accessory;
    }
}

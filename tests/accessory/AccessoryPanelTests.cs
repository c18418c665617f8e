/*
 * Tests the bars, dialogs and small panels of the accessory screens by themselves, without a
 * server. A test copies a panel, fills it from accessories made by Thing or Chosen, opens it where
 * needed and compares the texts, nodes or flags that result. Panels read the player's coins,
 * tickets and things from the shared SVO, so a test sets these before it fills the panel. Opening
 * and closing take time, which is why Step stands between a request and the check of its outcome.
 */
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi.Tests;

/// <summary>What stands around lists of skills and equipment.</summary>
public sealed class AccessoryPanelTests : Stage
{
    /// <summary>
    /// Thing looks its master data up by id, so the tables are there before a test runs. The 10,000
    /// coins are a limit that the price cases are built around.
    /// </summary>
    public AccessoryPanelTests()
    {
        MasterTables.AsWritten();
        AddServices();
        SVO.user_data = new() { copper_coin = 10_000, exchange_ticket = 5 };
    }

    /// <summary>
    /// Each entry gets an accessory of its own, so that count pieces of one kind are separate
    /// objects and not one object chosen many times.
    /// </summary>
    static List<AccessoryData> Chosen(string id, int count, uint limitOver = 0) => [.. Enumerable.Range(0, count).Select(_ =>
    {
        var entry = new AccessoryData();
        entry.Setup(Thing(id, limitOver));
        return entry;
    })];

    /// <summary>
    /// Gives a piece at level 1 of 20 with no experience, so its next level is 100 away.
    /// GetClientMaster comes after the id is set, as the id tells it which master row to take.
    /// </summary>
    static AccessoryVO Thing(string id, uint limitOver = 0)
    {
        var accessory = new AccessoryVO { accessory_id = id, level = 1, max_level = 20, limit_over = limitOver, max_limit_over = 3, exp_table = [0, 100] };
        accessory.GetClientMaster();
        return accessory;
    }

    /// <summary>
    /// Key down and key up each get a step of their own. Without the release, a second Back would
    /// find the key still held and would not be a new press.
    /// </summary>
    static void Back()
    {
        Input.FeedKey(Key.Escape, true);
        Step();
        Input.FeedKey(Key.Escape, false);
        Step();
    }

    /// <summary>
    /// Reads the texts as they are at this moment; after a panel has changed it must be called
    /// again.
    /// </summary>
    static string[] Texts(Component panel) => [.. panel.Node.GetAll<Text>().Select(static text => text.Value)];

    /// <summary>
    /// Materials cost 200 each here: 50 of them cost 10,000, just what the player has, and can be
    /// decided, while 51 cost 10,200 and can't. With nothing chosen the price is 0 and the button
    /// stays off. A warning about what is chosen leaves the button on.
    /// </summary>
    [Theory]
    [InlineData("power_up", "r00101", 0, 0u, "0", "ACCESSORY_POWER_UP_EXPLAIN_2", false)]
    [InlineData("power_up", "r00101", 2, 0u, "400", "ACCESSORY_POWER_UP_EXPLAIN_2", true)]
    [InlineData("power_up", "r00101", 50, 0u, "10000", "ACCESSORY_PRESS_POWER_UP_BUTTON", true)]
    [InlineData("power_up", "r00104", 50, 0u, "10000", "ACCESSORY_EQUIPSELL_DIALOG_WARNING", true)]
    [InlineData("power_up", "r00101", 51, 0u, "10200", "ACCESSORY_COPPER_NOT_ENOUGH", false)]
    [InlineData("limit_over", "r00101", 2, 0u, "400", "ACCESSORY_PRESS_LIMIT_OVER_BUTTON", true)]
    [InlineData("limit_over", "r00002", 2, 1u, "400", "ACCESSORY_LIMIT_OVER_WARNING", true)]
    [InlineData("sell", "r00002", 1, 0u, "1000", "ACCESSORY_CONSUME_WARNING_SKILL", true)]
    public void The_bar_tells_the_price_and_what_to_mind(string kind, string id, int count, uint limitOver, string copper, string words, bool canDecide)
    {
        var bar = Copy<AccessoryUnderInfoCtrl>("accessory/under_" + kind);
        bar.Node.Active = true;
        var accessory = Thing("r00101", 1);
        // Set before Make and UpdateData, as the bar multiplies this price by the number of chosen
        // materials.
        accessory.m_AccessoryPowerUpCheckVO.consume_copper_coin_par_material = 200;
        bar.Make(kind == "sell" ? AccessoryUnderInfoCtrl.DispType.SELL : AccessoryUnderInfoCtrl.DispType.MATERIAL, accessory);
        bar.UpdateData(Chosen(id, count, limitOver));
        Assert.Contains(copper, Texts(bar));
        // Rules out a key that comes back as its own text, for then a missing text would pass the
        // next check unnoticed.
        Assert.NotEqual(words, text_mast_Proxy.Get_string(words));
        Assert.Contains(text_mast_Proxy.Get_string(words), Texts(bar));
        Assert.Equal(canDecide, bar.DecideButton.Node.Find("On")!.Active);
    }

    [Fact]
    public void A_sale_tells_what_it_brings()
    {
        // Close to the most that can be shown: 999,999,900 and the 300 of this sale would be
        // 1,000,000,200, but the dialog must say 999999999.
        SVO.user_data.copper_coin = 999_999_900;
        var dialog = Copy<AccessorySellDialogCtrl>("accessory/sell_dialog");
        dialog.OpenRq();
        dialog.Make((int)SQ_AccessoryCtrl.AccessoryType.Equip, [.. Chosen("r00101", 2), .. Chosen("r00102", 1)]);
        // Except leaves the expected texts that the dialog lacks, so a failure names them. It
        // looks only for presence, not for place or number: three pieces, 300 coins, coins before
        // and after, one ticket, and tickets going from 5 to 6.
        Assert.Empty(new[] { "装具を売る", "3", "300", "999999900", "999999999", "1", "5", "6" }.Except(Texts(dialog)));
        Assert.DoesNotContain("めずらしい装具が入っています", Texts(dialog));

        var order = "";
        dialog.SetOnNoButtonCallback(() => order += "no");
        // A back key straight after opening must not answer the question. Twenty steps later the
        // same key does, and "no" shows that the callback ran once.
        Back();
        Assert.Equal("", order);
        Step(20);
        Back();
        Assert.Equal("no", order);
    }

    [Theory]
    [InlineData(LIST_MODE_SELL, TAB_MODE_EQUIPMENT, "EquipLights EquipKind EquipSort")]
    [InlineData(LIST_MODE_LIST, TAB_MODE_SKILL, "SkillLights SkillKind SkillSort")]
    [InlineData(LIST_MODE_MATERIAL_POWER_UP, TAB_MODE_EQUIPMENT, "EquipKind Others EquipSort ExpMaterial")]
    [InlineData(LIST_MODE_MATERIAL_LIMIT_OVER, TAB_MODE_SKILL, "SkillKind Others SkillSort LimitOverMaterial")]
    public void The_sort_dialog_offers_what_suits_the_list_and_changes_it_only_when_decided(int listMode, int tabMode, string shown)
    {
        // The mode of the list and then its tab decide which windows the dialog opens with, so
        // both are set before OpenRq.
        var list = new AccessoryEnvironmentVO();
        list.Init(listMode);
        list.SetTabIndexFromTabMode(tabMode);
        var dialog = Copy<AccessorySortDialogCtrl>("Accessory/AccessorySortDialogPrefab");
        dialog.OpenRq(list);
        var body = dialog.Node.Find("Frame/Body")!;
        string[] windows = ["EquipLights", "SkillLights", "EquipKind", "SkillKind", "Others", "SkillSort", "EquipSort"];
        string[] boxes = ["ExpMaterial", "LimitOverMaterial"];
        // The boxes lie inside Others and are looked up there. Both sides are sorted, so only the
        // set of visible names counts, not their order.
        Assert.Equal(shown.Split(' ').Order(),
            windows.Where(name => body.Find(name)!.Active).Concat(boxes.Where(name => body.Find("Others/" + name)!.Active)).Order());

        // The buttons change the dialog's own copy: the list still sorts by level and still shows
        // N until the decision is made.
        dialog.OnNButtonCallback();
        dialog.OnRarityButtonCallback();
        Assert.Equal((SORT_KIND_ACCESSORY_LEVEL, true), (list.m_SortKind[tabMode], list.m_FilterKind[tabMode][FILTER_KIND_N]));
        dialog.OnDecisionButtonCallback();
        // Deciding writes to the tab that was open; 1 - tabMode is the other tab, whose filter
        // must stay as it was.
        Assert.Equal((SORT_KIND_RARITY, false, true),
            (list.m_SortKind[tabMode], list.m_FilterKind[tabMode][FILTER_KIND_N], list.m_FilterKind[1 - tabMode][FILTER_KIND_N]));
        // A reset too reaches the list only through the decision.
        dialog.OnResetButtonCallback();
        dialog.OnDecisionButtonCallback();
        Assert.Equal((SORT_KIND_ACCESSORY_LEVEL, SORT_ORDER_MODE_DESCENDING, true),
            (list.m_SortKind[tabMode], list.m_SortOrderMode[tabMode], list.m_FilterKind[tabMode][FILTER_KIND_N]));
    }

    /// <summary>There was one setting for all once.</summary>
    [Fact]
    public void What_is_chosen_by_itself_is_kept_for_each_purpose()
    {
        // A value under the old single key must be taken over by Init, which then removes that
        // key.
        PlayerPrefsEx.SetInt(AccessoryAutoSelectDialog.KEY_SAVE_AUTO_FLAG, 5);
        var dialog = Copy<AccessoryAutoSelectDialog>("accessory/auto_select_dialog");
        dialog.Node.Active = true;
        dialog.Init();
        Assert.Equal((5, false), ((int)dialog.GetFlag(), PlayerPrefsEx.HasKey(AccessoryAutoSelectDialog.KEY_SAVE_AUTO_FLAG)));

        // Type and mode choose the key, and LoadFlag reads it, so it has to be called after either
        // has changed.
        dialog.SetAccessoryType(SQ_AccessoryCtrl.AccessoryType.Skill);
        dialog.LoadFlag();
        // Takes SR out of 5, which leaves 1. Decide stores that 1; the click on N afterwards is
        // not stored, so LoadFlag brings the 1 back.
        dialog.OnClickFlagButton(AccessoryAutoSelectDialog.AUTO_FLAG.SR);
        dialog.Node.Find("Frame/Body/Decide")!.Get<ButtonCtrl>()!.OnPointerClick(new());
        dialog.OnClickFlagButton(AccessoryAutoSelectDialog.AUTO_FLAG.N);
        dialog.LoadFlag();
        Assert.Equal((1, 1), ((int)dialog.GetFlag(), PlayerPrefsEx.GetInt(AccessoryAutoSelectDialog.KEY_SAVE_AUTO_SELL_SKILL_FLAG, -1)));
        // Limit over has a key of its own, which still holds the 5 taken over from the old
        // setting.
        dialog.SetMode(LIST_MODE_LIMIT_OVER);
        dialog.LoadFlag();
        Assert.Equal(5, (int)dialog.GetFlag());
    }

    /// <summary>Luck has a digit more than is shown.</summary>
    [Theory]
    [InlineData(101, 109, "±0")]
    [InlineData(109, 111, "(+1)")]
    public void Luck_has_grown_by_what_is_seen(int before, int after, string change)
    {
        // The last digit is dropped before subtracting: 101 and 109 both show 10, so nothing has
        // changed, while 109 to 111 goes from 10 to 11 although only 2 were gained.
        var result = Copy<AccessoryResultCtrl>("accessory/scene/result");
        result.UpdateTextLuck(before, after);
        Assert.Contains(change, Texts(result));
    }

    /// <summary>What is protected and released afterwards can be touched like all others.</summary>
    [Fact]
    public void A_list_does_not_remember_that_the_one_before_was_full()
    {
        new Node("Log").Add<HadoopLogManager>();
        var accessory = Thing("r00101");
        SVO.accessory_list = new() { accessory = { accessory } };
        var order = new AccessoryEnvironmentVO();
        order.Init(LIST_MODE_SELL);
        order.SetTabIndexFromTabMode(accessory.IsEquip() ? TAB_MODE_EQUIPMENT : TAB_MODE_SKILL);
        var list = Copy<AccessoryListCtrl>("accessory/scene/list");
        list.Make(order, null, AccessoryListCtrl.OPEN_MODE_NORMAL);
        // Selecting is switched off as it is when no more can be chosen. The second Make on the
        // same control has to undo this, or the updated entry could not be touched.
        list.SetEnableSelect(false);
        list.Make(order, null, AccessoryListCtrl.OPEN_MODE_NORMAL);
        list.UpdateInfoAccessory(accessory);
        Assert.True(Assert.Single(list.GetSelectedListByRarity((RarityType)accessory.m_accessory_mast_VO!.rarity)).IsEnableTouch);
    }

    [Fact]
    public void Also_those_whom_a_thing_does_not_suit_read_whom_it_does()
    {
        var dialog = ResonanceBuffDialogCtrl.Load(new("dialogs"));
        dialog.Init(Thing("r00123"), new() { chara_group_id = "somebody else" });
        dialog.OpenRq();
        Step(20);
        Assert.Contains("シズクの持ちもの", Texts(dialog));
    }

    /// <summary>Dialogs are filled before they are shown.</summary>
    [Fact]
    public void What_does_not_suit_is_grey_from_the_first_opening_on()
    {
        // Under an inactive parent the icon is told of the mismatch before it first wakes. Waking
        // must then keep the grey and not put the usual colour back.
        var closed = new Node("closed") { Active = false };
        var icon = Copy<ResonanceBuffIconCtrl>("accessory/resonance_icon", closed);
        icon.SetMatchedTarget(false);
        closed.Active = true;
        Step(2);
        Assert.All(["Face/Plate", "Face/Icon"], part => Assert.Equal(new Color(0.5f, 0.5f, 0.5f), icon.Node.Find(part)!.Get<Image>()!.Color));
    }

    /// <summary>Closing by the back key is the owner's business too: it remembers whose detail was open.</summary>
    [Fact]
    public void The_detail_shows_everything_and_leaves_by_its_owner()
    {
        var dialog = AccessoryDetailCtrl.Load(new("dialogs"));
        var accessory = Thing("r00107", 2);
        dialog.Make(accessory, LIST_MODE_LIST, null);
        dialog.OpenRq();
        Step(20);
        Assert.True(dialog.IsOpen() && dialog.IsLoadCompleted());
        Assert.Empty(new[] { "灯火の首かざり", "Lv.1/20", "つぎまで 100", "120", "共鳴" }.Except(Texts(dialog)));
        // The first three children are passed over; the rest are the stars for limits, of which 2
        // out of 3 are lit: "110".
        Assert.Equal("110", string.Concat(dialog.Node.Find("Frame/Body/Head/Stars")!.Children.Skip(3).Select(static star => star.Active ? '1' : '0')));

        // The dialog holds this same object, so the flag is set first. ReleaseProtect then reports
        // a change and switches the sell button off.
        accessory.is_protect = true;
        dialog.ReleaseProtect(true);
        Assert.Equal((true, false), (dialog.IsChangeData(), dialog.m_SellButton.Interactive));
        var closed = 0;
        dialog.m_CloseButton.SetOnPointerClickCallback(() => closed++);
        // The back key only runs the close button's callback and leaves the dialog open. It closes
        // when its owner calls CloseRq, and must then leave no entry on the back key's stack.
        Back();
        Assert.Equal((1, true), (closed, dialog.IsOpen()));
        dialog.CloseRq();
        Step(20);
        Assert.Equal((true, 0), (dialog.IsClose(), SA.m_AndroidBackKeyCtrl.GetStackCount()));
    }
}

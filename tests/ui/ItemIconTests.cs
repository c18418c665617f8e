/*
 * Checks how an item icon is layered from pictures, counted, loaded, darkened and lent out by its
 * pool. The constructor prepares the master tables, a bundle manager that delivers nothing by
 * itself, and a pool with one slot to put icons in. Icon borrows from that pool and initializes
 * the icon, and Seen turns the visible layers into one line of sprite names to compare. Loading is
 * played by calling LoadTextureCallBack by hand, so a test decides when a picture arrives and for
 * which id.
 */
using static Tomoshibi.cItemIconController;

namespace Tomoshibi.Tests;

public sealed class ItemIconTests : Stage
{
    readonly Node slot;
    readonly cItemIconPoolManager pool;

    public ItemIconTests()
    {
        MasterTables.AsWritten();
        // Its lists never come, so pictures arrive only when a test hands them over.
        SA.m_AssetBundleManager = new Node("bundles").Add<AssetBundleManager>();
        slot = new("slot");
        pool = new Node("pool").Add<cItemIconPoolManager>();
    }

    /// <summary>
    /// Borrows an icon and initializes it at once. Since the pool hands returned icons out again,
    /// Initialize has to overwrite whatever the last use left behind.
    /// </summary>
    cItemIconController Icon(int type, string id, RarityType rarity = RarityType.N, IReadOnlyList<uint>? elements = null,
        CharacterType kind = CharacterType.UNDEFINED, bool isLoginBonus = false, Action? loaded = null)
    {
        var icon = pool.Request(slot);
        icon.Initialize(type, id, loaded, rarity, elements, kind, CharacterStatusType.None, "", "normal", isLoginBonus);
        return icon;
    }

    /// <summary>
    /// Sprite names in the order GetAll yields the images, so a test also fixes the order of the
    /// layers. Disabled images, images without a sprite and the sprites "status_none" and "waiting"
    /// are left out.
    /// </summary>
    static string Seen(cItemIconController icon) => string.Join(' ', icon.Node.GetAll<Image>()
        .Where(static image => image.Enabled && image.Sprite is { Name: not ("status_none" or "waiting") }).Select(static image => image.Sprite!.Name));

    /// <summary>
    /// One element chooses its own light, as "2" gives light_tide, while two, as "3 5", give
    /// light_many. The rarity NON leaves an accessory skill with its base alone.
    /// </summary>
    [Theory]
    [InlineData(TYPE_CHARA, "c00130", RarityType.SR, "2", CharacterType.LANCE, "base_chara frame_sr rarity_sr light_tide kind_spear")]
    [InlineData(TYPE_ACCESSORY_SKILL, "r00001", RarityType.N, "5", CharacterType.BOW, "base_skill_n frame_n rarity_n light_tree")]
    [InlineData(TYPE_ACCESSORY_SKILL, "r00001", RarityType.R, "3 5", CharacterType.UNDEFINED, "base_skill_r frame_r rarity_r light_many")]
    [InlineData(TYPE_ACCESSORY_SKILL, "r00001", RarityType.NON, "14", CharacterType.UNDEFINED, "base_chara")]
    [InlineData(TYPE_ACCESSORY_SKILL, "r00901", RarityType.R, "", CharacterType.UNDEFINED, "base_skill_r frame_r rarity_r skill_power_r")]
    [InlineData(TYPE_ACCESSORY_EQUIP, "r00904", RarityType.UR, "", CharacterType.UNDEFINED, "base_soul frame_ur rarity_ur equip_limit_ur")]
    [InlineData(TYPE_ACCESSORY_EQUIP, "r00107", RarityType.UR, "1", CharacterType.TANK, "base_equip_ur frame_ur rarity_ur light_lamp kind_tank resonance")]
    [InlineData(TYPE_ITEM_OTHER, "itm10001", RarityType.N, "", CharacterType.UNDEFINED, "base_material_n frame_n rarity_n")]
    [InlineData(TYPE_ITEM_GIFT, "itm20002", RarityType.UR, "1", CharacterType.TANK, "base_gift frame_gift")]
    [InlineData(TYPE_ITEM_CONSUME, "itm40001", RarityType.UR, "", CharacterType.UNDEFINED, "base_soul frame_soul soul")]
    [InlineData(TYPE_ITEM_CONSUME, "unknown", RarityType.UR, "", CharacterType.UNDEFINED, "base_consume frame_consume")]
    [InlineData(TYPE_CURRENCY, "gold_coin", RarityType.NON, "", CharacterType.UNDEFINED, "base_currency frame_ur")]
    [InlineData(TYPE_ELEMENT, "", RarityType.N, "1", CharacterType.UNDEFINED, "")]
    public void An_icon_is_put_together_for_what_it_shows(int type, string id, RarityType rarity, string elements, CharacterType kind, string expected)
    {
        // Without RemoveEmptyEntries a row with no elements would hand an empty text to
        // uint.Parse, which throws.
        var numbers = elements.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(uint.Parse).ToArray();
        var icon = Icon(type, id, rarity, numbers, kind);
        Assert.Equal(expected, Seen(icon));
        // Returned first, so that the login bonus is put together on a used icon: a layer left
        // from the first use would show up in the line. The result is the same for each row.
        pool.Return(icon);
        Assert.Equal("base_login frame_ur", Seen(Icon(type, id, rarity, numbers, kind, isLoginBonus: true)));
    }

    [Theory]
    [InlineData("silver_coin", false, TYPE_CURRENCY)]
    [InlineData("accessory", true, TYPE_ACCESSORY_EQUIP)]
    [InlineData("accessory", false, TYPE_ACCESSORY_SKILL)]
    [InlineData("soul", false, TYPE_ITEM_CONSUME)]
    public void A_reward_has_an_icon_type(string type, bool isEquipment, int expected) => Assert.Equal(expected, GetIconType(type, isEquipment));

    /// <summary>
    /// Items stop at 9999 and currencies at 99999, with a plus for what is beyond, so 12345 is cut
    /// for the one and written out for the other. Below zero counts as zero.
    /// </summary>
    [Theory]
    [InlineData(TYPE_ITEM_OTHER, 12345, "×9999+")]
    [InlineData(TYPE_ITEM_OTHER, -3, "×0")]
    [InlineData(TYPE_CURRENCY, 12345, "×12345")]
    [InlineData(TYPE_CURRENCY, 100000, "×99999+")]
    [InlineData(TYPE_ITEM_COSTUME, 5, null)]
    public void Counts_are_short_and_dresses_have_none(int type, int count, string? expected)
    {
        var icon = Icon(type, "gold_coin");
        // The text is made only when a count is set. A costume gets none even then, which the null
        // in its row stands for.
        Assert.Null(icon.GetInChildren<Text>());
        icon.SetItemCount(count, false);
        icon.SetActiveItemCountObject(true);
        Assert.Equal(expected, icon.GetInChildren<Text>()?.Value);
    }

    /// <summary>
    /// Pictures are matched by id: only one for the id of the latest Initialize counts, and the
    /// loaded callback runs once for each Initialize at most.
    /// </summary>
    [Fact]
    public void A_picture_for_an_earlier_use_is_ignored()
    {
        var (loads, sprite) = (0, new Sprite(Texture.White) { Name = "picture" });
        var icon = Icon(TYPE_CHARA, "c00130", loaded: () => loads++);
        // The same icon now waits for c00210, so the picture for c00130 that follows must neither
        // finish the loading nor be shown.
        icon.Initialize(TYPE_CHARA, "c00210", () => loads++, RarityType.N, Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
        icon.LoadTextureCallBack(sprite, "c00130");
        Assert.Equal((false, 0), (icon.IsLoadComplete, loads));
        // A missing picture also ends the waiting: the callback runs and the icon stays without
        // its picture layer.
        icon.LoadTextureCallBack(null, "c00210");
        Assert.Equal((true, 1, "base_chara frame_n rarity_n"), (icon.IsLoadComplete, loads, Seen(icon)));
        // A later picture for the right id is still put in, but the callback has had its turn and
        // loads stays at 1.
        icon.LoadTextureCallBack(sprite, "c00210");
        Assert.Equal((1, "base_chara picture frame_n rarity_n"), (loads, Seen(icon)));

        // This arms the callback again. The icon goes back to the pool before its picture comes,
        // and the late picture must not call the former borrower.
        icon.Initialize(TYPE_CHARA, "c00210", () => loads++, RarityType.N, Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
        pool.Return(icon);
        icon.LoadTextureCallBack(sprite, "c00210");
        Assert.Equal(1, loads);
    }

    [Theory]
    [InlineData(TYPE_ITEM_CONSUME, "unknown")]
    [InlineData(TYPE_CURRENCY, "soul")]
    public void What_has_no_picture_answers_at_once(int type, string id)
    {
        // Nothing is handed over here, so both the completion and the single call come from
        // Initialize itself.
        var loads = 0;
        Assert.True(Icon(type, id, loaded: () => loads++).IsLoadComplete);
        Assert.Equal(1, loads);
    }

    [Fact]
    public void A_disabled_icon_is_darker_and_keeps_its_resonance()
    {
        var icon = Icon(TYPE_ACCESSORY_EQUIP, "r00107", RarityType.UR);
        // Looks among inactive nodes too, and Single makes the test fail if a name is missing or
        // occurs twice.
        Color Of(string name) => icon.Node.GetAll<Image>(withInactive: true).Single(image => image.Node.Name == name).Color;
        // Resonance switched off is half grey already. Disabling halves it again, 0.5 × 0.5 =
        // 0.25, and enabling must lead back to 0.5, not to white.
        icon.SetResonanceEnabled(false);
        icon.SetDisabledColor(true);
        Assert.Equal((new(0.5f, 0.5f, 0.5f), new(0.25f, 0.25f, 0.25f)), (Of("Frame"), Of("Resonance")));
        icon.SetDisabledColor(false);
        Assert.Equal((Color.White, new(0.5f, 0.5f, 0.5f)), (Of("Frame"), Of("Resonance")));
    }

    /// <summary>
    /// Follows two icons through the pool. The order matters, since each step builds on which icons
    /// are lent and how long the others have lain unused.
    /// </summary>
    [Fact]
    public void The_pool_lends_the_same_icons_again_and_lets_the_forgotten_ones_go()
    {
        var (first, second) = (pool.Request(slot), pool.Request(slot));
        Assert.NotSame(first, second);
        // Hides the frame before the return, so that frame_n further down proves the next use
        // starts with it shown.
        first.SetActiveFrame(false);
        pool.Return(first);
        Assert.Same(first, Icon(TYPE_CHARA, "c00130"));
        Assert.Equal((0, "base_chara frame_n rarity_n"), (first.Lifetime, Seen(first)));

        // The second icon is not asked for again and is gone after three of these calls in the
        // same scene. The first is borrowed once more in between and survives.
        pool.ReturnAll(SQ.MY_PAGE);
        pool.ReturnAll(SQ.MY_PAGE);
        Assert.Same(first, pool.Request(slot));
        pool.ReturnAll(SQ.MY_PAGE);
        // Destroyed objects are looked at after a step, and comparing them with null gives true.
        Step();
        Assert.Equal((false, true), (first == null, second == null));

        pool.Request(slot);
        // One call for another scene is enough to let go even an icon that was in use just now.
        pool.ReturnAll(SQ.SHOP);
        Step();
        Assert.True(first == null);

        // This icon is destroyed together with the screen it was lent to, without being returned.
        // The pool must get over that and still lend the next one.
        var lost = pool.Request(new Node("screen"));
        EngineObject.Destroy(lost.Node.Parent);
        Step();
        pool.ReturnAll(SQ.NONE);
        var kept = pool.Request(slot);
        // Starting the pool anew also destroys what is lent at the moment, and it must be able to
        // make icons afterwards.
        pool.Init(true);
        Step();
        Assert.True(kept == null);
        Assert.True(pool.Request(slot) != null);
    }
}

/*
 * Checks rules that OutGameUtility works out from plain values, and the list settings that SVO
 * holds for the whole run. Each theory row carries its input and the expected answer, so a border
 * can be read off two neighbouring rows. Some rules also read static fields of SVO, which the test
 * has to fill before it asks.
 */
using System.Globalization;

namespace Tomoshibi.Tests;

/// <summary>
/// The tests write static fields of SVO, and xUnit runs the classes of one collection one after
/// another, so no other class in it sees them half changed.
/// </summary>
[Collection("stage")]
public sealed class RulesTests
{
    /// <summary>Japan's hours; at nine in the morning there a day begins in UTC.</summary>
    [Theory]
    [InlineData("20:00", "23:00", "20:00", false)]
    [InlineData("20:00", "23:00", "23:00", true)]
    [InlineData("20:00", "23:00", "08:00", false)]
    [InlineData("06:00", "12:00", "07:00", true)]
    [InlineData("06:00", "12:00", "11:00", true)]
    [InlineData("06:00", "12:00", "13:00", false)]
    public void The_guide_wears_a_costume_at_its_hours(string from, string to, string now, bool wears)
    {
        // The dates lie far around 20 April, so the hour alone decides. The rows leave the opening
        // hour out and take the closing hour in: 20:00 is false, 23:00 true. From 06:00 to 12:00
        // is 21:00 to 03:00 in UTC, so hours compared in UTC would have to cross midnight.
        Assert.Equal(wears, OutGameUtility.IsWithinHours(At("2026-04-01", from), At("2026-05-01", to), At("2026-04-20", now)));

        // The offset is written into the text, so the result doesn't depend on the time zone of
        // the machine.
        static long At(string day, string time) => DateTimeOffset.Parse($"{day}T{time}:00+09:00", CultureInfo.InvariantCulture).ToUnixTimeMilliseconds();
    }

    /// <summary>67 with the bonus is 100.5: had it tied with both others, newest first, each would come before the next in a circle.</summary>
    [Fact]
    public void The_strongest_accessories_are_worn_in_one_order()
    {
        // The character's element is 1, as is that of "own", which therefore gets the bonus.
        SVO.on_view_chara = new() { m_chara_mast_VO = new() { element_type = 1 } };
        var (plain, own, best) = (Accessory(100, 2, 3), Accessory(67, 1, 2), Accessory(101, 2, 1));
        // A comparison that went in a circle could give a different result for each starting
        // order, so one order alone would prove little. Compared as 100.5, "own" would stand
        // before "plain"; the expected order fits 100 against 100, where the newer one, of day 3,
        // goes first.
        foreach (var given in (AccessoryVO[][])[[plain, own, best], [best, plain, own], [own, best, plain], [own, plain, best]])
        {
            var order = given.ToList();
            order.Sort(OutGameUtility.SortAccessoryKindPowerEquipForAutoEquip);
            Assert.Equal([best, plain, own], order);
        }

        static AccessoryVO Accessory(int attack, uint element, int day) =>
            new()
            {
                get_time = DateTime.UnixEpoch.AddDays(day),
                m_accessory_mast_VO = new() { element_type = element, attack_default = attack, attack_max = attack }
            };
    }

    [Theory]
    [InlineData("S", 3, false, true, true)]
    [InlineData("S", 6, false, true, false)]
    [InlineData("T3", 3, false, true, true)]
    [InlineData("E1", 3, true, true, false)] // only those of free bosses
    [InlineData("E4", 0, true, true, false)]
    [InlineData("E6", 3, true, false, false)]
    [InlineData("P2", 3, true, false, false)]
    public void An_events_kind_tells_what_belongs_to_it(string type, int difficulty, bool hasHelp, bool hasHelper, bool namesDifficulty)
    {
        // With five names set, difficulty 3 has one and 6 has none, which is why the two S rows
        // differ.
        SVO.m_DifficultyStrings = ["1", "2", "3", "4", "5"];
        Assert.Equal((hasHelp, hasHelper, namesDifficulty),
            (OutGameUtility.IsEventHaveHelpDialog(type), OutGameUtility.IsEventCanBringHelper(type),
                OutGameUtility.IsAddDifficultyName(type, new() { difficulty = difficulty })));
    }

    /// <summary>
    /// The rows stand on both sides of each step, at 20 and at 35.
    /// </summary>
    [Theory]
    [InlineData(19, 1)]
    [InlineData(20, 2)]
    [InlineData(34, 2)]
    [InlineData(35, 3)]
    public void Trust_has_three_states(int level, int state) => Assert.Equal(state, OutGameUtility.TrustStateOf(level));

    /// <summary>The title forgets the tab, not what the player has chosen.</summary>
    [Fact]
    public void Lists_of_accessories_keep_their_order_for_the_whole_run()
    {
        SVO.SetDefault();
        var sold = SVO.m_AccessoryEnvironmentVO_Sell;
        Assert.Equal((3, 27, 31),
            (sold.m_ListMode, sold.m_FilterKind[1].Count(static shown => shown),
                SVO.m_AccessoryEnvironmentVO_Equip.m_FilterKind[0].Count(static shown => shown)));

        // The tab is picked first because the sort kind is kept per tab: the choice is read back
        // below from index 1.
        sold.SetTabIndexFromTabMode(AccessoryEnvironmentVO.TAB_MODE_EQUIPMENT);
        sold.SetSortKind(AccessoryEnvironmentVO.SORT_KIND_RARITY);
        SVO.SetDefault();
        // The tab is back at 0 and the order is kept. A count of still 2 shows that a second
        // SetDefault doesn't add the tabs again.
        Assert.Equal((0, AccessoryEnvironmentVO.SORT_KIND_RARITY, 2), (sold.m_TabIndex, sold.m_SortKind[1], sold.m_TabMode.Count));
        // The object outlives the test, so the order is put back for whoever reads it next.
        sold.m_SortKind[1] = AccessoryEnvironmentVO.SORT_KIND_ACCESSORY_LEVEL;
    }
}

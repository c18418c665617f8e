/*
 * Checks how lists of accessories are sorted, filtered and remembered. Read turns a short text
 * into entries whose unique ids are their places from 1 on, and Order writes those ids in a row,
 * so an expected order is simply a string of digits. This holds for up to nine entries. The last
 * test replaces the shared list for selling and writes a preference, and Dispose takes both back.
 */
using System.Globalization;
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi.Tests;

public sealed class AccessorySortTests : Stage
{
    /// <summary>
    /// Taken when the test object is made, before a test puts a list of its own there.
    /// </summary>
    readonly AccessoryEnvironmentVO listBefore = SVO.m_AccessoryEnvironmentVO_Sell;

    public AccessorySortTests() => MasterTables.AsWritten();

    public override void Dispose()
    {
        // Other tests share this list and the preference, so both are put back even when a check
        // has failed.
        SVO.m_AccessoryEnvironmentVO_Sell = listBefore;
        Preferences.Delete("AccessorySort_Sell_E");
        base.Dispose();
    }

    /// <summary>Written as "r00101 level limit", numbered from 1.</summary>
    static List<AccessoryData> Read(string entries) => [.. entries.Split(',').Select(static (text, index) =>
    {
        var fields = text.Trim().Split(' ');
        var entry = new AccessoryData();
        // Level is 1 and limit 0 when left out. The id starts at 1, the place in the text.
        entry.Setup(new() { accessory_id = fields[0], level = Number(fields, 1, 1), limit_over = (uint)Number(fields, 2, 0), accessory_uqid = index + 1 });
        entry.AccessoryVo.GetClientMaster();
        return entry;
    })];

    /// <summary>
    /// Gives the fallback only for a field that is missing; one that is there but no number makes
    /// the parse throw.
    /// </summary>
    static int Number(string[] fields, int place, int other) => place < fields.Length ? int.Parse(fields[place], CultureInfo.InvariantCulture) : other;

    static string Order(IEnumerable<AccessoryData> entries) => string.Concat(entries.Select(static entry => entry.AccessoryVo.accessory_uqid));

    /// <summary>
    /// In the first case level 3 leads, then among level 5 the lower id, then the lower limit, then
    /// the lower unique id: 21354. Order 1 is the exact reverse, 45312, ties included. With
    /// materials last the two r009 pieces go behind the others whatever their level: 4231 instead
    /// of 3142. An unknown order keeps the given one but still moves materials back: 132.
    /// </summary>
    [Theory]
    [InlineData("r00101 5, r00101 3, r00102 5, r00102 5 1, r00102 5", SORT_KIND_ACCESSORY_LEVEL, 0, false, "21354")]
    [InlineData("r00101 5, r00101 3, r00102 5, r00102 5 1, r00102 5", SORT_KIND_ACCESSORY_LEVEL, 1, false, "45312")]
    [InlineData("r00902 9, r00101 1, r00904 9, r00107 2", SORT_KIND_ACCESSORY_LEVEL, 1, true, "4231")]
    [InlineData("r00902 9, r00101 1, r00904 9, r00107 2", SORT_KIND_ACCESSORY_LEVEL, 1, false, "3142")]
    [InlineData("r00102 1 1, r00101 9, r00107 1 1", SORT_KIND_LIMIT_BREAK, 1, false, "312")]
    [InlineData("r00101 9, r00107 1, r00102 1", SORT_KIND_RARITY, 1, false, "231")]
    [InlineData("r00103, r00107, r00106", SORT_KIND_HP, 0, false, "312")]
    [InlineData("r00007 9, r00001 1, r00002 1", SORT_KIND_POW, 0, false, "123")]
    [InlineData("r00901, r00002, r00006, r00003", SORT_KIND_ELEMENT, 0, false, "4231")]
    [InlineData("r00107, r00902, r00101", SORT_KIND_RARITY, 2, true, "132")] // no such order
    [InlineData("r00107, r00101", 12, 0, false, "12")]
    public void The_first_difference_decides_and_materials_can_come_last(string entries, int kind, int order, bool materialsLast, string expected)
    {
        var sorted = Read(entries);
        // Sorts the list in place, so the same list is read afterwards.
        AccessorySortMethods.Sort(sorted, kind, order, materialsLast);
        Assert.Equal(expected, Order(sorted));
    }

    /// <summary>
    /// A single element gives its own place, "special" gives -1, no list at all 11, and a list of
    /// two 13.
    /// </summary>
    [Theory]
    [InlineData(null, 11)]
    [InlineData("fire", 0)]
    [InlineData("ice", 1)]
    [InlineData("special", -1)]
    [InlineData("fire,ice", 13)]
    public void Elements_have_their_order(string? elements, int expected) =>
        Assert.Equal(expected, AccessorySortMethods.GET_ELEMENT_ORDER(elements?.Split(',')));

    /// <summary>The flags are turned over.</summary>
    [Theory]
    [InlineData("r00101", "", false)]
    [InlineData("r00101", "2", true)]
    [InlineData("r00101", "12", true)]
    [InlineData("r00101", "11 14 16 17 30", false)]
    [InlineData("r00107", "14", true)] // it resonates
    [InlineData("r00001", "23", true)]
    [InlineData("r00001", "6 14 15 17", false)]
    [InlineData("r00007", "17", true)]
    [InlineData("r00007", "30", true)] // without an element
    [InlineData("r00911", "30", true)]
    [InlineData("r00911", "19 20 21 22 23", false)]
    [InlineData("r00101 2", "0", true)]
    [InlineData("r00101 1 1", "1", true)]
    [InlineData("r00902", "13", false)]
    [InlineData("r00902", "13 18", true)]
    public void A_flag_hides_what_it_names(string accessory, string turned, bool isHidden)
    {
        // Starts from a fresh default set, so cases do not affect each other. Turning over is not
        // always switching off: r00902 is visible with 13 turned over, and hidden once 18 is
        // turned over as well.
        var flags = DefaultFilter();
        foreach (var flag in turned.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static text => int.Parse(text, CultureInfo.InvariantCulture)))
            flags[flag] = !flags[flag];
        Assert.Equal(isHidden, AccessorySortMethods.IsFilterTarget(Read(accessory)[0], flags, true));
    }

    /// <summary>Kind, order, flags that are off. Only a 0 clears a flag; what can't be read leaves the list as it was.</summary>
    [Theory]
    [InlineData("3;0;1,1;", 3, 0, "18")]
    [InlineData("2;1;0,2,0;", 2, 1, "0 2 18")]
    [InlineData("", 0, 1, "0 1 13 18")]
    [InlineData("3;0", 0, 1, "0 1 13 18")]
    [InlineData("3;x;1,1;", 0, 1, "0 1 13 18")]
    public void A_list_is_sorted_as_it_was_left(string stored, int kind, int order, string off)
    {
        // After Init the flags 0, 1, 13 and 18 are off, with kind 0 and order 1. That is what a
        // text that can't be read must leave in place. In "2;1;0,2,0;" places 0 and 2 are cleared,
        // the 2 in the middle counts as on, and so do places left out, except 18.
        var list = SVO.m_AccessoryEnvironmentVO_Sell = new();
        list.Init(LIST_MODE_SELL);
        Preferences.Set("AccessorySort_Sell_E", stored);
        AccessoryProxy.LoadAccessorySortInfo(LIST_MODE_SELL, TAB_MODE_EQUIPMENT);
        Check();
        // Saving and loading again must give the same result, and a short text is written back
        // with a value for every flag.
        AccessoryProxy.SaveAccessorySortInfo(LIST_MODE_SELL, TAB_MODE_EQUIPMENT);
        Assert.Equal(FILTER_KIND_COUNT, Preferences.GetText("AccessorySort_Sell_E").Split(';')[2].Split(',').Length);
        AccessoryProxy.LoadAccessorySortInfo(LIST_MODE_SELL, TAB_MODE_EQUIPMENT);
        Check();
        // Neither this load for another mode nor the calls for equipment may touch the skill tab
        // of the list for selling.
        AccessoryProxy.LoadAccessorySortInfo(LIST_MODE_CHARACTER_INFO, TAB_MODE_EQUIPMENT);
        Assert.Equal(DefaultFilter(), list.m_FilterKind[TAB_MODE_SKILL]);

        // Writes the places of the flags that are off, in rising order.
        void Check() => Assert.Equal((kind, order, off), (list.m_SortKind[TAB_MODE_EQUIPMENT], list.m_SortOrderMode[TAB_MODE_EQUIPMENT],
            string.Join(' ', list.m_FilterKind[TAB_MODE_EQUIPMENT].Index().Where(static flag => !flag.Item).Select(static flag => flag.Index))));
    }
}

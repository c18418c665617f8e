/*
 * Checks the arithmetic of the experience bar, the gain from materials, and the store of known
 * accessory ids. The first two work on objects made in the test; the last reads the shared SVO and
 * Preferences. The class belongs to the "stage" collection, so it does not run beside other tests
 * of that collection.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class AccessoryRecordTests
{
    /// <summary>
    /// From 42 to 50 are 8 points, so 45 gives 3 / 8 = 0.375, and 60 is held at 8. An empty span of
    /// 42 to 42 gives 0 and no division by zero.
    /// </summary>
    [Theory]
    [InlineData("42 50", 45, 0.375f, 3, 8)]
    [InlineData("42 50", 60, 1f, 8, 8)]
    [InlineData("42", 60, 1f, 0, 0)] // the highest level
    [InlineData("42 42", 60, 0f, 0, 0)]
    [InlineData("", 60, 0f, 0, 0)]
    public void The_bar_shows_the_way_through_a_level(string table, long exp, float fill, long now, long next)
    {
        var accessory = new AccessoryVO { exp = exp, exp_table = [.. table.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(long.Parse)] };
        AccessoryUtil.GetExpBarParam(accessory, out var mask, out var gained, out var needed);
        Assert.Equal((fill, now, next), (mask, gained, needed));
    }

    /// <summary>
    /// 101 * 1.5 = 151.5 counts as 152, piece by piece. Element 0 never matches, not even another
    /// 0: 100 + 101 + 50 = 251.
    /// </summary>
    [Theory]
    [InlineData(3, 352)] // 150 + 152 + 50
    [InlineData(0, 251)]
    public void Materials_of_the_same_element_give_more(uint element, long gain)
    {
        var accessory = new AccessoryVO
        {
            m_accessory_mast_VO = new() { element_type = element }, m_AccessoryPowerUpCheckVO = new() { exp_element_bonus_rate = 1.5f }
        };
        Assert.Equal(gain, AccessoryProxy.GainedExp(accessory, [Material(100, element), Material(101, element), Material(50, 2)]));

        static AccessoryVO Material(ulong exp, uint element) => new() { material_exp = exp, m_accessory_mast_VO = new() { element_type = element } };
    }

    [Fact]
    public void Known_accessories_of_earlier_versions_move_to_their_own_key()
    {
        SVO.accessory_list = new() { accessory = [new() { accessory_uqid = 5 }, new() { accessory_uqid = 9 }] };
        // 7 is not owned and x is no number, so both are dropped. The second load no longer has
        // the old key to read from.
        Preferences.Set(OutGameConst.OldKnownUniqueIdsKey, "5;7;x;9");
        Assert.Equal(["5", "9"], AccessoryProxy.LoadKnownAccessoryUniqueIDs());
        Assert.False(Preferences.Has(OutGameConst.OldKnownUniqueIdsKey));
        Assert.Equal(["5", "9"], AccessoryProxy.LoadKnownAccessoryUniqueIDs());
    }
}

/*
 * Pins down the results of small helpers for counts, player names, item lists, favourites,
 * rounding and geometry. The tests share no state and each calls its helper directly, so the cases
 * are the description of the edge behaviour.
 */
namespace Tomoshibi.Tests;

public sealed class HelperTests
{
    /// <summary>
    /// The limit is the largest number with so many digits: with 2 digits, 99 is shown and 100
    /// becomes "99+". Zero digits mean no limit, and negative values are written out whatever their
    /// length.
    /// </summary>
    [Theory]
    [InlineData(100, 2, "99+")]
    [InlineData(99, 2, "99")]
    [InlineData(1000000, 0, "1000000")]
    [InlineData(-500, 2, "-500")]
    [InlineData(-5, 6, "-5")]
    [InlineData(999_999, 6, "999999")]
    [InlineData(1_000_000, 6, "999999+")]
    [InlineData(999_999_999, 9, "999999999")]
    public void A_count_shows_so_many_digits(int value, int digits, string shown) => Assert.Equal(shown, value.ToStringNumberDigit(digits));

    /// <summary>
    /// Tags, spaces, asterisks and emoji are removed, and ten characters are cut to eight.
    /// </summary>
    [Theory]
    [InlineData("ミオ <b>灯</b>*😀", "ミオ灯")]
    [InlineData("あいうえおかきくけこ", "あいうえおかきく")]
    public void A_players_name_is_cleaned_and_cut(string typed, string name) => Assert.Equal(name, RegexUtil.GetCorrectionUserName(typed));

    [Fact]
    public void Item_lists_hold_currencies_and_things()
    {
        var items = ItemInfoUtil.ParseItemInfo("G:100;I:itm40001:3;S:x;A:r00001");
        Assert.Equal([("G", null, 100), ("I", "itm40001", 3), ("S", null, 0), ("A", "r00001", 0)], items.Select(item => (item.ItemType, item.Id, item.Count)));
        Assert.Equal([true, false, true, false], items.Select(ItemInfoUtil.IsCurrency));
    }

    [Theory]
    [InlineData(FavoriteCharaIndex.SUB_JIN, Element.JIN, FavoriteType.SUB_ELEMENT)]
    [InlineData(FavoriteCharaIndex.SUB_SHIN, Element.SHIN, FavoriteType.SUB_ELEMENT)]
    [InlineData(FavoriteCharaIndex.MAIN, Element.NON, FavoriteType.MAIN)]
    [InlineData(FavoriteCharaIndex.MAX, Element.NON, FavoriteType.INVALID)]
    public void A_favourites_place_belongs_to_an_element(FavoriteCharaIndex slot, Element element, FavoriteType type)
    {
        Assert.Equal((element, type), (slot.ToElement(), slot.ToFavoriteType()));
        // MAIN and MAX both give NON, so there is no way back from it to one slot.
        if (element != Element.NON)
            Assert.Equal(slot, element.ToFavoriteCharaIndex());
    }

    [Fact]
    public void Small_numbers()
    {
        // Even an empty list has one page, and the eleventh entry opens the second. Rounding down
        // goes towards zero, so -1234 gives -1200 and not -1300; the -1.5 halfway to -3 likewise
        // ends at -1.
        Assert.Equal((1, 1, 2), (MathUtil.GetPageNum(0, 10), MathUtil.GetPageNum(10, 10), MathUtil.GetPageNum(11, 10)));
        Assert.Equal((1200, -1200), (MathUtil.RoundDown(1234, 2), MathUtil.RoundDown(-1234, 2)));
        Assert.Equal(359f, MathUtil.Rounding(-1f, 360f));
        Assert.Equal(-1L, LerpUtil.Lerp(0.5f, 0, -3));
    }

    /// <summary>
    /// The third segment points along a line through the box but starts beyond it. The fourth
    /// overlaps the box on each axis taken alone and still passes its corner, so comparing ranges
    /// per axis is not enough.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0, 0, true)]
    [InlineData(-5, 0, 0, 5, 0, 0, true)]
    [InlineData(2, 0, 0, 9, 0, 0, false)]
    [InlineData(-3, 0, 0, 0, 3, 0, false)]
    public void A_segment_meets_a_box(float x0, float y0, float z0, float x1, float y1, float z1, bool meets) =>
        Assert.Equal(meets, BoundsExtension.IntersectSegment(Vector3.Zero, Vector3.One, new(x0, y0, z0), new(x1, y1, z1)));
}

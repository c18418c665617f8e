/*
 * Checks how AwardSortMethods.Choose filters and orders titles, with a small master table that
 * gives their readings and is taken away again in Dispose.
 */
using static Tomoshibi.AwardSortDialogCtrl.CHECKBOX_FLAG;

namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class AwardSortTests : IDisposable
{
    readonly MasterTables tables = new();

    public AwardSortTests()
    {
        tables.Set("award_mast", "award_id,ruby\na,う\nb,い\nc,あ\nd,え");
        award_mast_proxy.mfLoadAsync();
    }

    public void Dispose() => tables.Dispose();

    /// <summary>What is equal in one way is ordered in the next.</summary>
    [Theory]
    [InlineData(AwardConst.SORT_KIND.RARITY, AwardConst.SORT_TYPE.DESCEND, "bca")]
    [InlineData(AwardConst.SORT_KIND.RARITY, AwardConst.SORT_TYPE.ASCEND, "acb")]
    [InlineData(AwardConst.SORT_KIND.GET_TIME, AwardConst.SORT_TYPE.DESCEND, "bac")]
    [InlineData(AwardConst.SORT_KIND.NAME, AwardConst.SORT_TYPE.DESCEND, "cba")]
    [InlineData((AwardConst.SORT_KIND)3, AwardConst.SORT_TYPE.DESCEND, "abc")]
    public void Titles_have_their_order(AwardConst.SORT_KIND kind, AwardConst.SORT_TYPE type, string order)
    {
        // The title d is of another category and drops out. DESCEND puts the smaller value first:
        // by rarity b and c (1) stand before a (3), and time settles their tie, 5 before 6. By
        // name the readings あ, い, う give c, b, a. The unknown kind 3 keeps the given order.
        AwardVO[] awards = [new("a", 3, 0, 5, false), new("b", 1, 0, 5, false), new("c", 1, 0, 6, false), new("d", 1, 1, 1, false)];
        Assert.Equal(order,
            string.Concat(AwardSortMethods.Choose(awards, AwardVO.CATEGORY.CHARA, RARITY_BRONZE | RARITY_GOLD, kind, type)
                .Select(static award => award.award_id)));
        Assert.Empty(AwardSortMethods.Choose(awards, AwardVO.CATEGORY.CHARA, RARITY_SILVER, kind, type));
    }
}

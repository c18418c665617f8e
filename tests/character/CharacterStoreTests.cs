/*
 * Checks how CharaProxy turns stored text and server answers into objects, and what it remembers
 * between calls. That memory lies in static fields of SVO and in the preferences, so the
 * constructor starts each case with both emptied. The "stage" collection keeps tests that share
 * this state from running side by side.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class CharacterStoreTests : IDisposable
{
    readonly SmallWorld world = new();

    public CharacterStoreTests()
    {
        OutGameUtility.DeletePlayerPrefs();
        SVO.m_CharaSortVO = new();
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Both 9 and "x" come back as 0, while 3 is kept. Missing flags are filled up with 1 to six,
    /// five and two: "0,1" in the second group becomes "0,1,1,1,1".
    /// </summary>
    [Theory]
    [InlineData("9;0;1;1,1,1,1,1;1,1", "0;0;1,1,1,1,1,1;1,1,1,1,1;1,1")]
    [InlineData("3;1;0;0,1;0", "3;1;0,1,1,1,1,1;0,1,1,1,1;0,1")]
    [InlineData("x;;", "0;0;1,1,1,1,1,1;1,1,1,1,1;1,1")]
    [InlineData("", "7;1;1,1,1,1,1,1;1,1,1,1,1;1,1")] // the first time, by trust
    public void The_order_of_a_list_is_kept(string stored, string expected)
    {
        Preferences.Set(OutGameConst.charasortvo_request_pprefs_key, stored);
        CharaProxy.LoadCharaSortVO(SortableCharaListType.REQUEST);
        // Loaded for one list and saved for another, so the text read below was built from the
        // parsed order and isn't the stored one.
        CharaProxy.SaveCharaSortVO(SortableCharaListType.PVP);
        Assert.Equal(expected, Preferences.GetText(OutGameConst.charasortvo_pvp_pprefs_key));
    }

    [Fact]
    public void Two_forms_of_one_person_are_explained_once()
    {
        using var tables = new MasterTables();
        tables.Set("chara_mast", "chara_group_id,chara_id\ng,day\ng,night\nh,else");
        chara_mast_Proxy.mfLoadAsync();
        // The order of the calls matters: day comes first, which makes night the second form of
        // group g. Night is reported once and still isn't among the ids at the end.
        Assert.False(CharaProxy.IsOpenSpecialCharaDialog("day"));
        Assert.False(CharaProxy.IsOpenSpecialCharaDialog("else"));
        Assert.True(CharaProxy.IsOpenSpecialCharaDialog("night"));
        Assert.False(CharaProxy.IsOpenSpecialCharaDialog("night"));
        Assert.Equal(["day", "else"], CharaProxy.LoadUserCharaIds());
    }

    /// <summary>
    /// The letter picks the kind, but after A the accessory itself decides between skill and
    /// equipment. Without a colon the whole text is the id, and type and count stay 0.
    /// </summary>
    [Theory]
    [InlineData("S:500", "silver_coin", cItemIconController.TYPE_CURRENCY, 500)]
    [InlineData("A:own:2", "own", cItemIconController.TYPE_ACCESSORY_SKILL, 2)]
    [InlineData("A:lamp:2", "lamp", cItemIconController.TYPE_ACCESSORY_EQUIP, 2)]
    [InlineData("H:c00010:1", "c00010", cItemIconController.TYPE_CHARA, 1)]
    [InlineData("itm1", "itm1", 0, 0)]
    public void A_sheets_reward_is_read(string info, string id, int icon, int count)
    {
        var sheets = new List<SoulSheetVO>();
        CharaProxy.ReviseCheckDeserialize(Answer.Of($$"""{"chara_id":"c00010","soul_sheet":[{"comp_item_info":"{{info}}"}]}"""), sheets, false);
        Assert.Equal((id, icon, count), (sheets[0].comp_item_id, sheets[0].comp_item_type, sheets[0].comp_item_count));
    }

    [Fact]
    public void Before_the_tables_only_the_main_favourite_is_read()
    {
        var favorites = new CharaVO?[7];
        SVO.isfavoriteCharaDeserialized = false;
        CharaProxy.DeserializeFavoriteChara(favorites, Answer.Of("""{"helper_chara":{"chara_id":"c00010"}}"""));
        Assert.All(favorites, Assert.Null);

        var answer =
            Answer.Of("""{"favorite_chara":{"chara_id":"c00020"},"helper_chara":{"chara_id":"c00010"},"element_favorite_chara":[{"chara_id":"c00010"},{"chara_id":"c00020"}]}""");
        CharaProxy.DeserializeFavoriteChara(favorites, answer);
        // A null is joined as nothing, so the last four of the seven places are still empty.
        Assert.Equal("c00020,c00010,c00010,,,,", string.Join(',', favorites.Select(static person => person?.chara_id)));
    }
}

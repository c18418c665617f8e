/*
 * Checks how the game reads rewards, balances and items from the server's answers, and what it
 * sends to ask for a page of presents. No server runs here: Answer.Of makes an answer from JSON, a
 * static method of ItemBoxProxy takes it, and the test compares the returned list or what changed
 * in SVO. Tests that look at SVO put their own user_data or item_list there first.
 */
using System.Globalization;

namespace Tomoshibi.Tests;

/// <summary>
/// SVO is static, and xUnit runs the classes of one collection one after another, so they don't
/// change it under each other.
/// </summary>
[Collection("stage")]
public sealed class RewardTests
{
    /// <summary>
    /// The first three pieces end before their last number. A case adds the number and the closing
    /// brace, so Gold with 100 becomes a whole gold_coin object.
    /// </summary>
    const string Gold = """{"reward_type":"gold_coin","gold_coin":""";
    const string Item = """{"reward_type":"item","item_id":"A","cnt":""";
    const string Ring = """{"reward_type":"accessory","accessory_id":"r1","chest_id":"a","box_rarity":""";
    const string Friend = """{"reward_type":"chara","chara_id":"c1"}""";

    /// <summary>
    /// In the first case 100 and 50 gold become 150 at the place of the first, before A. Rings
    /// merge only within one box_rarity: 1, 1 and 3 give "r1 2" and "r1 1". People stay apart, and
    /// a login_bonus gives no reward at all.
    /// </summary>
    [Theory]
    [InlineData("equal", $"{Gold}100}},{Item}1}},{Gold}50}}", "gold_coin 150, A 1")]
    [InlineData("equal", $"{Item}1}},{Gold}100}},{Gold}50}}", "A 1, gold_coin 150")]
    [InlineData("plain", $"{Gold}100}},{Gold}50}}", "gold_coin 100, gold_coin 50")]
    [InlineData("chest", $"{Ring}1}},{Ring}1}},{Ring}3}},{Item}1}},{Item}1}}", "r1 2, r1 1, A 1, A 1")]
    [InlineData("race", $"{Gold}10}},{Item}1}},{Gold}20}},{Item}2}},{Friend},{Friend}", "gold_coin 30, A 3, c1, c1")]
    [InlineData("gift", $"{Gold}10}},{Friend},{Friend},{Gold}20}}", "gold_coin 30, c1, c1")]
    [InlineData("equal", """{"reward_type":"login_bonus"}""", "")]
    public void Equal_rewards_become_one_at_the_place_of_the_first(string way, string entries, string expected)
    {
        var list = DictionaryUtil.GetListDictionary(Answer.Of($$"""{"list":[{{entries}}]}"""), "list");
        var rewards = way switch
        {
            "equal" => ItemBoxProxy.DeserializeRewardList(list, true, false, false, false),
            "chest" => ItemBoxProxy.DeserializeRewardList(list, true, true, false, false),
            "gift" => ItemBoxProxy.DeserializeRewardList(list, true, false, true, true),
            "race" => ItemBoxProxy.DeserializeRewardListGroupingForPvp(list),
            _ => ItemBoxProxy.DeserializeRewardList(list, false, true, false, false),
        };
        // A person's count prints as nothing, so TrimEnd takes away the space left behind the id.
        Assert.Equal(expected,
            string.Join(", ",
                rewards.Select(static reward => string.Create(CultureInfo.InvariantCulture, $"{reward.m_RewardId} {reward.m_RewardCount}").TrimEnd())));
    }

    [Fact]
    public void Balances_change_together_or_not_at_all()
    {
        var player = SVO.user_data = new() { gold_coin = 1, soul = 2, copper_coin = 3 };
        // This answer names soul and copper but no gold, and nothing changes.
        ItemBoxProxy.SyncUserdataFromReward(Answer.Of("""{"soul_after":9,"copper_coin_after":9}"""));
        Assert.Equal((1, 2, 3L), (player.gold_coin, player.soul, player.copper_coin));
        // Soul is not named here and becomes 0 instead of keeping its 2. Copper and tickets are
        // beyond what an int can hold (2147483647), so they have to be read as long.
        ItemBoxProxy.SyncUserdataFromReward(Answer.Of("""{"gold_coin_after":7,"copper_coin_after":5000000000,"exchange_ticket_after":4000000000}"""));
        Assert.Equal((7, 0, 5_000_000_000L, 4_000_000_000L), (player.gold_coin, player.soul, player.copper_coin, player.exchange_ticket));
    }

    [Fact]
    public void Items_keep_the_servers_order_and_what_it_does_not_name()
    {
        // A and Z are known before. The answer's order B, C, A, D wins, and Z, which it doesn't
        // name, goes to the end. A takes the new count 9 but keeps its 77, since the answer says
        // nothing of that time.
        SVO.item_list = new() { items = [new("A", "", 0, 77, 1), new("Z", "", 0, 0, 1)] };
        ItemBoxProxy.ListDeserialize(
            Answer.Of("""{"item":[{"item_id":"B","cnt":2},{"item_id":"C","cnt":3},{"item_id":"A","cnt":9},{"item_id":"D","cnt":4}]}"""));
        Assert.Equal(["B2", "C3", "A9", "D4", "Z1"], SVO.item_list.items.Select(static item => $"{item.item_id}{item.cnt}"));
        Assert.Equal(77, SVO.item_list.GetItemVoFromId("A")!.validation_to_time);
    }

    /// <summary>
    /// Pages hold ten and count from 1, so page 2 starts at (2 - 1) * 10 + 1 = 11. Kind 0 leaves
    /// present_type out, and -1 for both sends no condition.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, "{}")]
    [InlineData(2, 1, """{"present_type":"chara","range_from":11,"count":10}""")]
    [InlineData(3, 0, """{"range_from":21,"count":10}""")]
    public void A_page_of_presents_is_asked_for(int page, int kind, string sent) =>
        Assert.Equal(sent, JSONUtil.Stringify(PresentBoxProxy.ListParameters(page, kind)));
}

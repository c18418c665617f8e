/*
 * Checks the panel that shows one reward: chest pose, amount, stars, frame and picture. The
 * constructor loads the master tables and sets the shared bundle manager before it copies the
 * panel, and the tests then call Init on that one panel, sometimes repeatedly. Pictures may arrive
 * frames later, so answers are gathered in a list and IsLoadCompleted tells when to look.
 */
namespace Tomoshibi.Tests;

public sealed class RewardPanelTests : Stage
{
    readonly RewardPrefabCtrl panel;

    public RewardPanelTests()
    {
        MasterTables.AsWritten();
        SA.m_AssetBundleManager = new Node("bundles").Add<AssetBundleManager>();
        panel = Copy<RewardPrefabCtrl>("common/reward");
    }

    /// <summary>
    /// Any type without its own arm becomes an award, which drops the count.
    /// </summary>
    static RewardBase Reward(string type, int boxRarity, int count) => type switch
    {
        "chara" => new CharaRewardVO(type, false, boxRarity, "", "c00130", "soul", 0, 0, count, [], 0, 0),
        "item" => new ItemRewardVO(type, false, boxRarity, "", "itm10002", "mat", 0, count),
        "gold_coin" => new GoldCoinRewardVO(type, false, boxRarity, "", count),
        _ => new AwardRewardVO(type, false, boxRarity, "", "unknown"),
    };

    /// <summary>
    /// Chests 2 and 3 use pose_r, while 0, 1 and 4 use pose_n. A chara shows its count of 3 as
    /// three stars and leaves the amount empty.
    /// </summary>
    [Theory]
    [InlineData("chara", 3, 3, "pose_r", "", 3, false)]
    [InlineData("chara", 1, 1, "pose_n", "", 1, false)]
    [InlineData("item", 2, 5, "pose_r", "x5", 0, false)]
    [InlineData("gold_coin", 4, 70, "pose_n", "x70", 0, true)]
    [InlineData("award", 0, 0, "pose_n", "", 0, false)]
    public void A_reward_shows_its_chest_and_count(string type, int boxRarity, int count, string pose, string amount, int stars, bool hasFrame)
    {
        panel.Init(Reward(type, boxRarity, count), 4, null, 74f);
        Assert.Equal((pose, amount, 4), (panel.GetInChildren<Skeleton>()!.AnimationName, panel.Node.Find("Amount")!.Get<Text>()!.Value, panel.m_Index));
        Assert.Equal((stars, hasFrame),
            (panel.Node.Find("Stars")!.Children.Count(static star => star.Active), panel.Node.Find("Item/Ring")!.Get<Image>()!.Enabled));
        Assert.Equal(new Vector2(74f), panel.Node.Find("Item/Round/Picture")!.Size);
    }

    [Fact]
    public void What_has_no_picture_answers_too()
    {
        var answers = new List<Sprite?>();
        panel.Init(Reward("award", 1, 0), 0, answers.Add, 74f);
        Assert.True(panel.IsLoadCompleted());
        panel.Init("?", "", answers.Add, 74f);
        // Both calls answer null without a frame passing, so callers that wait for a picture are
        // not left hanging.
        Assert.Equal((true, 2), (panel.IsLoadCompleted(), answers.Count(static sprite => sprite is null)));
        Assert.False(panel.Node.Find("Item/Round/Picture")!.Get<Image>()!.Enabled);
    }

    /// <summary>Panels are used again, and a picture can be long on its way.</summary>
    [Fact]
    public void What_comes_too_late_is_not_shown()
    {
        using var session = new PlayerSession();
        var answers = new List<Sprite?>();
        panel.Init("I", "itm10002", answers.Add, 74f);
        panel.Init("?", "", answers.Add, 74f);
        panel.Init("I", "itm10003", answers.Add, 74f);
        Until(panel.IsLoadCompleted);
        // Ten more frames give an overtaken load time to do harm. The empty request answers at
        // once, which leaves one answer for the two items: two in all from three calls.
        Step(10);
        Assert.Equal((2, true), (answers.Count, panel.Node.Find("Item/Round/Picture")!.Get<Image>()!.Enabled));
    }
}

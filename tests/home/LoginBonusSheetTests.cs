/*
 * Checks the sheet of daily presents: which places are filled, which carry a stamp, and how the
 * row of extra gifts adapts to its number. The constructor sets the shared managers and tables
 * before it copies the sheet, which needs them for its icons. Tests fill the sheet and count
 * visible parts through Shown.
 */
namespace Tomoshibi.Tests;

public sealed class LoginBonusSheetTests : Stage
{
    readonly Node scroll;
    readonly LoginBonusUICtrl sheet;

    public LoginBonusSheetTests()
    {
        MasterTables.AsWritten();
        SA.m_AssetBundleManager = new Node("bundles").Add<AssetBundleManager>();
        SA.m_ItemIconPoolCtrl = new Node("pool").Add<cItemIconPoolManager>();
        scroll = Copy("home/login_bonus_scroll");
        sheet = scroll.Get<LoginBonusUICtrl>()!;
    }

    /// <summary>
    /// Count entries of silver coins with amounts from 1 upward; Coins(2) gives one coin and then
    /// two.
    /// </summary>
    static List<loginBonusRewardItemVO> Coins(int count) =>
        [.. Enumerable.Range(1, count).Select(static cnt => new loginBonusRewardItemVO { reward_type = "silver_coin", cnt = cnt })];

    /// <summary>
    /// Counts icons that are visible themselves and whose named part is visible too, so hidden
    /// places don't count even if their mark is switched on.
    /// </summary>
    int Shown(string part) => scroll.GetAll<LoginBonusIcon>().Count(icon => icon.Node.ActiveInScene && icon.Node.Find(part)!.ActiveInScene);

    /// <summary>A day without a present has no place on the sheet, and a sheet without a day gets no stamp.</summary>
    [Theory]
    [InlineData("day3", 2, 3)]
    [InlineData("", 0, 0)]
    public void Past_days_are_stamped_and_today_is_added(string today, int before, int after)
    {
        sheet.Init(new()
        {
            progress = today, item_info_day1 = Coins(1), item_info_day2 = Coins(2), item_info_day3 = Coins(1), item_info_day5 = Coins(1)
        }, false);
        // Days 1, 2, 3 and 5 have presents, which makes four icons although day 2 lists two
        // rewards. With today at day3 only days 1 and 2 are stamped so far.
        Assert.Equal((4, before), (Shown("Icon"), Shown("Mark")));
        // Today's own stamp comes with the animation, raising two to three. Without a day there is
        // none to add.
        sheet.PlayIconAnimation();
        Step(20);
        Assert.Equal(after, Shown("Mark"));
    }

    [Fact]
    public void Gifts_fill_the_row_from_its_first_place_as_far_as_it_goes()
    {
        sheet.EnabledUIRoot(false);
        sheet.InitCampaign(new() { loginBonusAddReward = Coins(9) });
        Assert.Equal(5, Shown("Icon"));
        // Filling the same row again with one gift has to hide the four places left from before.
        sheet.InitCampaign(new() { loginBonusAddReward = Coins(1) });
        Assert.Equal(1, Shown("Icon"));
    }
}

/*
 * Calls helpers of the title, and the colour changer of the battle, directly and without playing a
 * scene. The cases lie at the edges: short and long ids, the first and last minute of the allowed
 * hours, a refused sign-in, and the middle and end of a colour change. Game services and
 * Preferences are static, so their test puts them back in a finally.
 */
using System.Globalization;

namespace Tomoshibi.Tests;

public sealed class TitleScreenTests
{
    /// <summary>
    /// Nine digits are filled up with zeros to twelve and cut into threes. With thirteen the last
    /// group takes the extra digit, as in 0123. Text without a number gives null.
    /// </summary>
    [Theory]
    [InlineData("123456789", "000,123,456,789")]
    [InlineData("1234567890123", "123,456,789,0123")]
    [InlineData("", null)]
    [InlineData("旅人", null)]
    public void The_players_id_is_read_in_groups(string stored, string? shown) => Assert.Equal(shown, GameStartCtrl.FormatUserId(stored));

    /// <summary>
    /// The start belongs to the allowed time and the end does not. An end before the start means
    /// the time runs past midnight: from 22:00 to 06:00, 23:00 is allowed and 06:00 is not.
    /// </summary>
    [Theory]
    [InlineData("09:59", "10:00", "22:00", false)]
    [InlineData("10:00", "10:00", "22:00", true)]
    [InlineData("22:00", "10:00", "22:00", false)]
    [InlineData("23:00", "22:00", "06:00", true)]
    [InlineData("06:00", "22:00", "06:00", false)]
    public void An_account_may_play_at_its_hours_also_past_midnight(string now, string start, string end, bool plays)
    {
        static TimeSpan Time(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);
        Assert.Equal(plays, AccountBanVO.IsAllowed(Time(now), Time(start), Time(end)));
    }

    [Fact]
    public void Who_refuses_the_game_services_is_not_asked_again_until_he_signs_in()
    {
        try
        {
            GameServices.IsAllowed = false;
            PGpgsUtil.ActivateGpgs();
            // True comes back although the services refuse, so this result doesn't tell whether
            // somebody is signed in. IsAuthenticated does.
            Assert.True(PGpgsUtil.SignInGpgs());
            Assert.Equal((false, true), (PGpgsUtil.IsAuthenticated(), PGpgsUtil.IsAutologinSkip()));

            GameServices.IsAllowed = true;
            PGpgsUtil.SetBusy(true);
            Assert.False(PGpgsUtil.UnlockAchievement("a"));
            PGpgsUtil.SetBusy(false);
            // Unlocking the same achievement twice succeeds both times, yet it is listed once.
            Assert.True(PGpgsUtil.UnlockAchievement("a") && PGpgsUtil.UnlockAchievement("a"));
            // SignInGpgs was not called again. The player counts as signed in all the same, and
            // the skip is lifted.
            Assert.Equal((true, false), (PGpgsUtil.IsAuthenticated(), PGpgsUtil.IsAutologinSkip()));
            Assert.Equal(["a"], GameServices.Achievements);
        }
        finally
        {
            GameServices.IsAllowed = true;
            PGpgsUtil.SetBusy(false);
            Preferences.DeleteAll();
        }
    }

    /// <summary>Half-way through a second, and at its end. The multiplier shows at once.</summary>
    [Fact]
    public void A_colour_changes_over_time_and_others_follow()
    {
        var (seen, followed) = (Color.White, Color.White);
        var (color, follower) = (new BattleEventObjectColor(), new BattleEventObjectColor());
        color.Init(value => seen = value);
        follower.Init(value => followed = value);
        color.AddSync(follower);
        color.ColorToUpdate(Color.White.WithAlpha(0f), 1f, 2f);
        // The follower gets a change to black of its own, yet the checks below find the leader's
        // values in it.
        follower.ColorToUpdate(Color.Black, 0f, 1f);
        color.UpdateManual(0.5f);
        // Half of the one second, raised to the power 2, is 0.25 of the way, so alpha has gone
        // from 1 to 0.75.
        Assert.Equal((0.75f, 0.75f), (seen.A, followed.A));
        // Together 1.1 seconds, which is past the end. Alpha has to stop at 0.
        color.UpdateManual(0.6f);
        Assert.Equal(0f, seen.A);
        color.Set(Color.White);
        color.ColorToUpdate(Color.White, 0f, 1f);
        // White times red is red, and it must reach the follower without another UpdateManual.
        color.SecondCurrent = new(1f, 0f, 0f);
        Assert.Equal(new(1f, 0f, 0f), followed);
    }
}

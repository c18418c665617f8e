/*
 * Checks CategoryIconExchange, which takes the racers' records and gives, by user_id, the
 * categories in which each was best. Equals are parted by the smaller goal_order. A category where
 * everybody has 0 goes to nobody, except for the losses, where 0 is the best there is.
 */
using static Tomoshibi.PvpCategoryTop;
using Racer = Tomoshibi.PvpQuestRegisterBattleVO.PvpCategoryRankingData;

namespace Tomoshibi.Tests;

public sealed class RaceBestTests
{
    [Fact]
    public void Whoever_arrived_first_is_the_best_of_equals()
    {
        // Racers 1 and 2 both have 30 coins, and 2 arrived first. Losses are negative, so -5 beats
        // -9; 1 and 3 share it, and order 1 comes before 9999.
        var best = PvpTopPlayerDialogPrefabCtrl.CategoryIconExchange(
        [
            new() { user_id = 1, goal_order = 1, get_coin = 30, move = 10f, lost_coin = -5, damage_lost_coin = -5 },
            new() { user_id = 2, goal_order = 0, get_coin = 30, move = 10.5f, lost_coin = -9, damage_lost_coin = 0 },
            new() { user_id = 3, goal_order = 9999, get_coin = 10, kill = 4, lost_coin = -5, damage_lost_coin = 0 },
        ]);
        Assert.Equal([LOST_COIN], best[1]);
        Assert.Equal([COIN_ALL, LOST_COIN_DAMAGE, MOVE_DISTANCE], best[2]);
        Assert.Equal([KILL_ENEMY], best[3]);
    }

    [Fact]
    public void What_nobody_did_has_no_best_but_losing_nothing_has()
    {
        var best = PvpTopPlayerDialogPrefabCtrl.CategoryIconExchange([new Racer { user_id = 1, goal_order = 1 }, new Racer { user_id = 2, goal_order = 0 }]);
        Assert.Equal([LOST_COIN, LOST_COIN_DAMAGE], Assert.Single(best, static entry => entry.Key == 2).Value);
        Assert.Single(best);
    }
}

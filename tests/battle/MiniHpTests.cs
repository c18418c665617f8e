/*
 * Checks when the small health signs show their gauge and how they make room for one another. Both
 * tests build a SmallBattle with a display on a canvas and ask the display for the signs; the
 * second then runs frames by hand and compares heights.
 */
namespace Tomoshibi.Tests.Battle;

public sealed class MiniHpTests : Stage
{
    [Fact]
    public void Whose_health_stands_at_the_top_has_no_second_gauge()
    {
        using var battle = new SmallBattle();
        var display = battle.AddDisplay(new Node("canvas").Add<Canvas>().Node);
        var (lord, other) = (battle.AddEnemy(), battle.AddEnemy(3f));
        display.ShowBossHp(lord);
        Assert.Equal((false, true), (ShowsGauge(lord), ShowsGauge(other)));

        bool ShowsGauge(BattleCharacterBase who)
        {
            var small = display.CreateMiniHp(who);
            small.Show(default);
            return small.m_HpGauge.Node.Active;
        }
    }

    [Fact]
    public void The_signs_of_two_who_stand_together_lie_apart_and_rest()
    {
        using var battle = new SmallBattle();
        var display = battle.AddDisplay(new Node("canvas").Add<Canvas>().Node);
        var small = new[] { battle.AddPlayer(), battle.AddPlayer() }.Select(player =>
        {
            SmallBattle.Set(player, "m_MiniHpName", "旅人");
            return display.CreateMiniHp(player);
        }).ToArray();
        Spread(30);
        // The signs' own nodes stay together; what moves up is the parent of the gauge, which
        // Raised reads.
        Assert.Equal(small[0].Node.LocalPosition, small[1].Node.LocalPosition);
        Assert.Equal(0f, Raised(0));
        var raised = Raised(1);
        Assert.True(raised > 30f);

        // A step aside brings nothing down that the next step would lift again.
        small[1].Node.LocalPosition = new(small[0].m_HpGauge.Node.SizeDelta.X + 2f, 0f, 0f);
        Spread(30);
        Assert.Equal(raised, Raised(1));
        // Just past the width of a gauge the sign stayed up; at 200 it has to come down.
        small[1].Node.LocalPosition = new(200f, 0f, 0f);
        Spread(30);
        Assert.Equal(0f, Raised(1));

        float Raised(int i) => small[i].m_HpGauge.Node.Parent!.LocalPosition.Y;

        void Spread(int frames)
        {
            for (; frames > 0; frames--)
            {
                Step();
                // The list is new in each frame and goes from sign to sign: the first meets it
                // empty and stays at 0, the second has to give way.
                List<BattleUIMiniHp> settled = [];
                foreach (var signs in small)
                    signs.MakeRoom(settled);
            }
        }
    }
}

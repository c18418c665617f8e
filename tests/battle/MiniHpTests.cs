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
}

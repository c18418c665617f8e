using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

public sealed class EffectLoadingTests : Stage
{
    /// <summary>Two people hit alike: the second one's fight must not begin with an effect that the first has only asked for.</summary>
    [Fact]
    public void Who_asks_for_an_effect_on_its_way_waits_for_it_and_a_missing_one_holds_up_nobody()
    {
        using var battle = new SmallBattle();
        AddServices().Add<ResidentResourceManager>();
        SmallBattle.Set(battle.Ctrl, "m_EffectPoolParent", new Node("pool"));
        var effects = new BattleEffectManager();
        var host = new Node("host").Add<BattleMap>();
        host.StartRoutine(effects.LoadAll(["HitLight", "NoSuchEffect", "HitHeavy"], CACHE_FLAG.PLAYER));
        var second = host.StartRoutine(effects.LoadAll(["HitHeavy"], CACHE_FLAG.PLAYER));
        Assert.False(second.IsDone);
        Until(() => second.IsDone);
        Assert.NotNull(effects.GetInstance("HitHeavy"));
        Assert.NotNull(effects.GetInstance("HitLight"));
        Assert.Null(effects.GetInstance("NoSuchEffect"));
    }
}

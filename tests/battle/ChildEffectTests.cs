/*
 * Plays three effects on a player, then an action row that names one of them, and reads from each
 * effect's parent whether it was let go into the pool or still hangs on the player. The prefabs
 * are bare nodes put straight into the effect manager's map.
 */
using Tomoshibi.BattleDefine;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests.Battle;

public sealed class ChildEffectTests : Stage
{
    /// <summary>What is let go stays where it is, and its actor walks on without it.</summary>
    [Theory]
    [InlineData(40f, "Slash", "pool player player")]
    [InlineData(43f, "Slash", "pool player pool")]
    [InlineData(43f, "SlashWide", "player pool player")]
    [InlineData(44f, "Slash", "player player player")]
    public void An_action_lets_the_effects_go_that_it_names(float type, string name, string parents)
    {
        using var battle = new SmallBattle();
        var pool = new Node("pool");
        SmallBattle.Set(battle.Ctrl, "m_EffectPoolParent", pool);
        typeof(SQ_BattleCtrl).GetProperty(nameof(SQ_BattleCtrl.EffectManager))!.SetValue(battle.Ctrl, new BattleEffectManager());
        SmallBattle.Set(battle.Ctrl.EffectManager, "m_EffectMap", ((string[])["Slash", "SlashWide"]).ToDictionary(static id => id,
            static id => (CACHE_FLAG.PLAYER, new BattleEffectManager.EffectData { m_Prefab = new Node(id).Add<BattleEffectBase>() })));
        var player = battle.AddPlayer();
        BattleEffectData Row(float kind, string id) => new(new effect_VO { type = kind, effect_id = id }, 0, 0);
        foreach (var shown in (string[])["Slash", "SlashWide", "Slash"])
            player.PlayEffect(Row(101f, shown), 0f, false);
        // Copied before the action, so that the three stay in the order they were played in.
        var effects = battle.Ctrl.Effects.ToArray();

        // Type 40 lets only the first Slash go, 43 both of them but not SlashWide, whose name
        // merely begins alike, and 44 none.
        player.PlayEffect(Row(type, name), 0f, false);
        Assert.Equal(parents, string.Join(' ', effects.Select(effect => effect.Node.Parent == pool ? "pool" : "player")));
    }
}

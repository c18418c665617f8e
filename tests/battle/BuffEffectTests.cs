/*
 * Attaches two buffs in turn, the first with a start effect and the second without, and checks
 * that the effect stays hidden at the second. The effect manager gets a hand-made map with a
 * single pooled effect, so nothing has to be loaded and one node can be watched throughout. The
 * frames run between the two buffs are what ends the first effect.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

public sealed class BuffEffectTests : Stage
{
    /// <summary>Its ring has it back: it would show in the middle of the stage, or hide from somebody else what he has just begun to show.</summary>
    [Fact]
    public void What_a_buff_began_with_does_not_come_back_with_the_next_buff()
    {
        using var tables = new MasterTables();
        using var battle = new SmallBattle();
        tables.Set("battle_buff_mast", "id,type,start_effect_id,effect_id,effect_priority\nrise,1021,Up,null,1\nmud,4,null,null,1");
        battle_buff_mast_Proxy.mfLoadAsync();
        var pool = new Node("pool");
        SmallBattle.Set(battle.Ctrl, "m_EffectPoolParent", pool);
        var effect = new Node("Up", pool).Add<BattleEffectBase>();
        SmallBattle.Set(effect, "m_PoolNum", 1);
        SmallBattle.Set(effect, "m_DestroyTime", 0.1f);
        typeof(SQ_BattleCtrl).GetProperty(nameof(SQ_BattleCtrl.EffectManager))!.SetValue(battle.Ctrl, new BattleEffectManager());
        SmallBattle.Set(battle.Ctrl.EffectManager, "m_EffectMap", new Dictionary<string, (CACHE_FLAG Flag, BattleEffectManager.EffectData Item)>
        {
            ["Up"] = (CACHE_FLAG.PLAYER, new() { m_Prefab = effect, m_Pool = [effect] }),
        });
        var owner = battle.AddPlayer();
        void Attach(string id) => owner.Buff!.AttachBuffFromVo(battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(id)!, 1f, 10f, owner.AttachBuffEffect);

        Attach("rise");
        Assert.True(effect.Node.Active);
        // Thirty frames outlast the destroy time of 0.1 s, so the effect is hidden before the next
        // buff comes.
        Step(30);
        Assert.False(effect.Node.Active);
        Attach("mud");
        Assert.False(effect.Node.Active);
    }
}

/*
 * Checks the trail of pictures that BattleEffectAfterImage leaves behind a runner, and how effects
 * are lent out by the manager. SmallBattle stands in for the battle, its private fields are filled
 * by name, and Step moves time on. Pictures hang under the "pool" node and not under the trail, so
 * the tests read the pool's children to see what is shown and what is left over. The first test
 * drives a trail directly through Init; the others go through AttachBuffEffect, which needs an
 * effect manager with a filled map.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

public sealed class AfterImageTests : Stage
{
    /// <summary>
    /// Picture and camera hang below the trail's node, so copying or destroying that node takes
    /// them along.
    /// </summary>
    static Node Template()
    {
        var trail = new Node("trail").Add<BattleEffectAfterImage>();
        var picture = new Node("picture", trail.Node);
        picture.Add<MeshRenderer>();
        SmallBattle.Set(trail, "m_Camera", new Node("eye", trail.Node).Add<Camera>());
        SmallBattle.Set(trail, "m_MaterialBase", Material.Find("Unlit/Texture")!);
        SmallBattle.Set(trail, "m_PolyBase", picture);
        SmallBattle.Set(trail, "m_TextureSize", new Vector2(8f, 8f));
        return trail.Node;
    }

    [Fact]
    public void A_trail_ages_out_and_leaves_nothing_behind()
    {
        using var battle = new SmallBattle();
        var pool = new Node("pool");
        // Has to stand before Init, which puts its ten copies under this node.
        SmallBattle.Set(battle.Ctrl, "m_EffectPoolParent", pool);
        var trail = Node.Copy(Template()).Get<BattleEffectAfterImage>()!;

        var isOver = false;
        var runner = battle.AddPlayer();
        trail.Init(runner, _ => isOver = true);
        Assert.Equal(10, pool.Children.Count);
        // Nobody has moved yet, so no picture may show.
        Step(4);
        Assert.DoesNotContain(pool.Children, static copy => copy.Active);
        // One unit a step turns place into age: the X of a picture tells in which step it was
        // taken.
        for (var i = 0; i < 16; i++)
        {
            runner.Node.Position += Vector3.UnitX;
            Step();
        }
        // Four and eight pictures old.
        Assert.Equal([8f, 12f], pool.Children.Where(static copy => copy.Active).Select(static copy => copy.Position.X).Order());
        // The end is not immediate. The pictures still shown age out first, so the callback is
        // silent after 9 steps and has come after 11.
        trail.SetEnd();
        Step(9);
        Assert.False(isOver);
        Step(2);
        Assert.True(isOver);

        // The trail is not the parent of its pictures, so it has to clear them from the pool
        // itself when it goes.
        EngineObject.Destroy(trail.Node);
        Step();
        Assert.Empty(pool.Children);
    }

    [Fact]
    public void A_renewed_trail_takes_over_and_a_hidden_one_leaves_no_pictures()
    {
        using var battle = new SmallBattle();
        var pool = new Node("pool");
        SmallBattle.Set(battle.Ctrl, "m_EffectPoolParent", pool);
        // The manager is put in by reflection and its map by hand, with the one name that is asked
        // for below.
        typeof(SQ_BattleCtrl).GetProperty(nameof(SQ_BattleCtrl.EffectManager))!.SetValue(battle.Ctrl, new BattleEffectManager());
        SmallBattle.Set(battle.Ctrl.EffectManager, "m_EffectMap", new Dictionary<string, (CACHE_FLAG Flag, BattleEffectManager.EffectData Item)>
        {
            ["AfterImage"] = (CACHE_FLAG.PLAYER, new() { m_Prefab = Template().Get<BattleEffectAfterImage>() }),
        });
        var runner = battle.AddPlayer();
        var figure = new Node("figure", runner.Node).Add<Skeleton>();
        SmallBattle.Set(runner, "m_Anim", figure);

        runner.AttachBuffEffect("AfterImage", default, BUFF_CENTER_POS.NON);
        Step(12);
        // The same name again, while the first trail still runs. Ten copies in the pool and not
        // twenty show that the old trail's pictures do not stay beside the new one's.
        var trail = (BattleEffectAfterImage)runner.AttachBuffEffect("AfterImage", default, BUFF_CENTER_POS.NON)!;
        Step(12);
        Assert.Equal(10, pool.Children.Count);
        // The trail's camera sees the layer of the runner's figure and no other. The figure gets
        // "Default" back at the end, which is checked below.
        Assert.Equal(trail.Node.GetInChildren<Camera>()!.Layers, [figure.Node.Layer]);
        Assert.Equal(2, pool.Children.Count(static copy => copy.Active));

        // No step lies between hiding and looking: the pictures must go at once and not age out.
        trail.ShowEffect(false);
        Assert.DoesNotContain(pool.Children, static copy => copy.Active);
        trail.ShowEffect(true);
        trail.SetEnd();
        // The runner is switched off before the trail has run out, so OnSwitchOut has to do the
        // clearing without waiting for the pictures to age.
        runner.Node.Active = false;
        trail.OnSwitchOut();
        Step();
        Assert.Equal("Default", figure.Node.Layer);
        Assert.Empty(pool.Children);
    }

    /// <summary>A ring hands out its oldest effect, also when somebody still shows it.</summary>
    [Fact]
    public void Whoever_has_lost_an_effect_to_somebody_else_leaves_it_alone()
    {
        using var battle = new SmallBattle();
        var pool = new Node("pool");
        SmallBattle.Set(battle.Ctrl, "m_EffectPoolParent", pool);
        typeof(SQ_BattleCtrl).GetProperty(nameof(SQ_BattleCtrl.EffectManager))!.SetValue(battle.Ctrl, new BattleEffectManager());
        var flames = new Node("Flames", pool).Add<BattleEffectBase>();
        // A ring of one, holding the prefab itself, so the second to burn must get the very effect
        // that the first still shows.
        SmallBattle.Set(flames, "m_PoolNum", 1);
        SmallBattle.Set(battle.Ctrl.EffectManager, "m_EffectMap", new Dictionary<string, (CACHE_FLAG Flag, BattleEffectManager.EffectData Item)>
        {
            ["Flames"] = (CACHE_FLAG.PLAYER, new() { m_Prefab = flames, m_Pool = [flames] }),
        });
        BattleCharacterBase[] burning = [battle.AddPlayer(), battle.AddPlayer()];
        foreach (var one in burning)
        {
            var buff = new BattleBuffData { BuffId = BUFF_ID.BURNING, BuffVo = new() { effect_id = "Flames" }, Param = 1f, EffectTime = 9f };
            one.AttachBuffEffect(buff);
            one.Buff!.AttachBuffDirect(buff);
        }
        // The first has lost the flames to the second by now. Ending his buff must neither switch
        // them off nor take them from their new parent.
        burning[0].Buff!.DetachBuff(BUFF_ID.BURNING);
        Step();
        Assert.True(flames.Node.ActiveInScene);
        Assert.Equal(burning[1].Node, flames.Node.Parent);
    }
}

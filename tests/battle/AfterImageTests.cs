using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

public sealed class AfterImageTests : Stage
{
    [Fact]
    public void A_trail_ages_out_and_leaves_nothing_behind()
    {
        using var battle = new SmallBattle();
        var pool = new Node("pool");
        SmallBattle.Set(battle.Ctrl, "m_EffectPoolParent", pool);
        var trail = new Node("trail").Add<BattleEffectAfterImage>();
        var picture = new Node("picture", trail.Node);
        picture.Add<MeshRenderer>();
        SmallBattle.Set(trail, "m_Camera", new Node("eye", trail.Node).Add<Camera>());
        SmallBattle.Set(trail, "m_MaterialBase", Material.Find("Unlit/Texture")!);
        SmallBattle.Set(trail, "m_PolyBase", picture);
        SmallBattle.Set(trail, "m_TextureSize", new Vector2(8f, 8f));

        var isOver = false;
        var runner = battle.AddPlayer();
        trail.Init(runner, _ => isOver = true);
        Assert.Equal(10, pool.Children.Count);
        Step(4);
        Assert.DoesNotContain(pool.Children, static copy => copy.Active);
        for (var i = 0; i < 16; i++)
        {
            runner.Node.Position += Vector3.UnitX;
            Step();
        }
        // Four and eight pictures old.
        Assert.Equal([8f, 12f], pool.Children.Where(static copy => copy.Active).Select(static copy => copy.Position.X).Order());
        trail.SetEnd();
        Step(9);
        Assert.False(isOver);
        Step(2);
        Assert.True(isOver);

        EngineObject.Destroy(trail.Node);
        Step();
        Assert.Empty(pool.Children);
    }
}

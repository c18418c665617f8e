/*
 * Lets blows fall in a small battle and reads from the collider whom they hit. Strike already
 * deals the first hit; later ones come from UpdateManual or, for split damage, from the passing
 * steps. Enemies get their UnitId in the order they are added, from 100 on, and that number
 * decides whether somebody has been hit before.
 */
using Tomoshibi.BattleDefine;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;

namespace Tomoshibi.Tests.Battle;

/// <summary>Whom a blow hits, and how often.</summary>
public sealed class AttackColliderTests : Stage
{
    readonly SmallBattle m_Battle;

    public AttackColliderTests() => m_Battle = new();

    public override void Dispose()
    {
        // The battle goes before the stage that it was built on.
        m_Battle.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(-1, "100 101 102")]
    [InlineData(2, "100 101")]
    [InlineData((int)MAX_HIT_NUM.HOMING_TARGET_OR_ONE, "102")]
    public void A_blow_hits_as_many_as_it_may(int limit, string hit)
    {
        var player = m_Battle.AddPlayer();
        // Three enemies within reach at 1, 1.5 and 2, numbered 100 to 102. The one at 9 is out of
        // reach and must be missing even without a limit. The homing target is 102, the farthest
        // of the three, so nearness cannot explain its being picked.
        for (var x = 1f; x < 2.5f; x += 0.5f)
            m_Battle.AddEnemy(x);
        m_Battle.AddEnemy(9f);
        player.HomingTarget = m_Battle.Ctrl.Enemies[2];
        var blow = SmallBattle.Blow();
        blow.MaxHitNum = limit;
        Assert.Equal(hit, Hit(SmallBattle.Strike(player, blow)));
    }

    [Fact]
    public void Whoever_strikes_himself_too_comes_last()
    {
        var first = m_Battle.AddEnemy(0f);
        m_Battle.AddEnemy();
        // The striker is 100. He stands nearest and was added first, yet is listed after 101, and
        // twice.
        Assert.Equal("101 100 100", Hit(SmallBattle.Strike(first, SmallBattle.Blow(region: REGION.ENEMY | REGION.ROOT_PARENT_ONLY))));
    }

    [Fact]
    public void A_lasting_blow_hits_again_after_a_while()
    {
        var (player, enemy) = (m_Battle.AddPlayer(), m_Battle.AddEnemy());
        var blow = SmallBattle.Blow(0.1f);
        blow.MaxHitNum = -14;
        var collider = SmallBattle.Strike(player, blow);
        // Keeps each health once, so two values mean the hit of Strike itself and just one more in
        // 18 steps.
        var health = new HashSet<float>();
        for (var i = 0; i < 18; i++)
        {
            health.Add(enemy.Hp);
            Step();
            collider.UpdateManual(false);
        }
        Assert.Equal([990f, 980f], health);
    }

    [Fact]
    public void A_window_without_a_hit_hits_nobody_and_a_shade_that_came_back_counts_anew()
    {
        var (player, enemy) = (m_Battle.AddPlayer(), m_Battle.AddEnemy());
        Assert.Equal("", Hit(SmallBattle.Strike(player, SmallBattle.Blow(-1f))));
        var collider = SmallBattle.Strike(player, SmallBattle.Blow());
        // Another pass over the same enemy adds nothing to the list.
        collider.UpdateManual(false);
        Assert.Equal("100", Hit(collider));
        // A new UnitId makes the same object count as somebody else, so it is hit a second time.
        enemy.UnitId = 150;
        collider.UpdateManual(false);
        Assert.Equal(2, collider.HitNum);
    }

    [Fact]
    public void A_blow_that_splits_comes_in_shares_and_spares_whoever_is_gone()
    {
        var player = m_Battle.AddPlayer();
        var (enemy, gone) = (m_Battle.AddEnemy(), m_Battle.AddEnemy());
        // Splits the damage in two: 50 falls at once and 50 within the next ten steps.
        player.Buff!.AttachBuffFromID(BUFF_ID.DAMAGE_HIT_NUM, 2f, -1f);
        SmallBattle.Strike(player, SmallBattle.Blow());
        Assert.Equal((950f, 950f), (enemy.Hp, gone.Hp));
        // Renumbered between the shares, this one is no longer whom the blow struck, and the
        // second share passes him by.
        gone.UnitId = 150;
        Step(10);
        Assert.Equal((900f, 950f), (enemy.Hp, gone.Hp));
    }

    static string Hit(BattleAttackCollider collider) => string.Join(' ', collider.HitList.Select(static hit => hit.UnitId));
}

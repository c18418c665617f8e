/*
 * Checks two helpers of a character: BattleWoodenDummyCtrl, which trades a buff's count for health
 * after a deadly blow, and ReviseCtrl, which swaps an attack row for a larger one and back. Both
 * are driven by hand in the order a fight would need: damage before the check on death, and
 * InitForRevise before the first swap.
 */
using Tomoshibi.BattleDefine;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi.Tests.Battle;

/// <summary>What a lantern-bearer has beside her own rows: threads that make blows larger, and dolls that take them for her.</summary>
public sealed class CompanionTests : Stage
{
    readonly SmallBattle m_Battle = new();
    readonly BattlePlayer m_Player;

    public CompanionTests() => m_Player = m_Battle.AddPlayer();

    public override void Dispose()
    {
        m_Battle.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_doll_gives_back_the_health_before_the_deadly_blow_until_none_is_left()
    {
        var dolls = new BattleWoodenDummyCtrl();
        var owner = m_Battle.AddEnemy();
        owner.Buff!.AttachBuffFromID(BUFF_ID.WOODEN_DUMMY, 2f, -1f);
        for (var left = 2; left > 0; left--)
        {
            owner.Hp = 800f;
            // Damage notes the 800 before the blow. Once CheckAndSetOnDead has spent a doll, the
            // second Damage must not overwrite that note with 1. CheckConditionOnDead gives the
            // health back once and then answers false.
            dolls.Damage(owner);
            owner.Hp = 1f;
            Assert.True(dolls.CheckAndSetOnDead(owner.Buff));
            // Somebody else's blow lands in the same picture.
            dolls.Damage(owner);
            Assert.True(dolls.CheckConditionOnDead(owner));
            Assert.Equal(800f, owner.Hp);
            Assert.False(dolls.CheckConditionOnDead(owner));
        }
        Assert.False(dolls.CheckAndSetOnDead(owner.Buff));
    }

    /// <summary>
    /// The blow starts with offset 0, width 3 and depth 3, and the thread is worth 0.5. Depth takes
    /// all of it; to the front or back, half goes to the width and half to the offset, so offset
    /// plus width grows to 3.5 while offset minus width stays at -3, or the mirror of that. The
    /// disabling flag or a negative power leaves the blow as it was.
    /// </summary>
    [Theory]
    [InlineData(CharaReviseType.ATTACK_RANGE_Z_UP, ATTACK_CHARACTERISTIC.REVISE_Z_RANGE_UP, ATTACK_CHARACTERISTIC_2.NON, 1f, 0f, 3f, 3.5f)]
    [InlineData(CharaReviseType.ATTACK_RANGE_Z_UP, ATTACK_CHARACTERISTIC.REVISE_Z_RANGE_UP, REVISE_Z_RANGE_UP_DISABLE, 1f, 0f, 3f, 3f)]
    [InlineData(CharaReviseType.ATTACK_RANGE_Z_UP, ATTACK_CHARACTERISTIC.REVISE_Z_RANGE_UP, ATTACK_CHARACTERISTIC_2.NON, -1f, 0f, 3f, 3f)]
    [InlineData(CharaReviseType.ZEZEV_ATTACK_RANGE_UP, ATTACK_CHARACTERISTIC.NON, REVISE_FRONT_RANGE_UP, 1f, 0.25f, 3.25f, 3f)]
    [InlineData(CharaReviseType.BOW_MOVE_UP, ATTACK_CHARACTERISTIC.REVISE_Z_RANGE_UP, REVISE_BACK_RANGE_UP_BY_MOVE_UP, 1f, -0.25f, 3.25f, 3f)]
    public void A_thread_makes_a_blow_larger(CharaReviseType thread, ATTACK_CHARACTERISTIC first,
        ATTACK_CHARACTERISTIC_2 second, float power, float x, float width, float depth)
    {
        var threads = m_Player.ReviseCtrl;
        SmallBattle.Set(threads, "m_Parent", m_Player);
        threads.ReviseValues[thread] = 0.5f;
        var row = SmallBattle.Blow(power, first);
        row.m_Characteristic2 = second;
        var rows = new BattleMasterData();
        rows.m_BattleAttack.GetAll().Add(row);
        threads.InitForRevise(rows);
        var used = row;
        threads.ConvReviceAttackData(ref used);
        Assert.Equal((x, width, depth), (used!.Shape.OffsetX, used.Shape.Width, used.Shape.Depth));
        // The way back must yield the very same row, and the row itself must have kept its width
        // of 3.
        threads.ConvOriginAttackData(ref used);
        Assert.Same(row, used);
        Assert.Equal(3f, row.Shape.Width);
    }
}

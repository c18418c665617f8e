/*
 * Checks the line that follows the first racer and what happens to one who stays behind it. The
 * constructor sets up two racers on a RaceStage, whose manager is switched off; StepLine therefore
 * moves the first racer, lets a step pass and updates the line by hand. The last racer is brought
 * along through PostUpdateManual of his race controller, with his mode and mode time written in
 * directly where a test wants to start in the middle of being fetched.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Pvp;

/// <summary>The dark behind the first racer, and how it fetches whoever it catches.</summary>
public sealed class WarpLineTests : Stage
{
    /// <summary>
    /// Has to lie behind the line that a first racer at 0 draws after him, or nobody would be
    /// caught.
    /// </summary>
    const float FarBehind = -30f;

    readonly MasterTables m_Tables = new();
    readonly RaceStage m_Race;
    readonly BattlePlayer m_First, m_Last;

    public WarpLineTests()
    {
        AddServices().Add<PhotonNetworkCtrl>();
        m_Race = new();
        (m_First, m_Last) = (m_Race.AddRacer(1), m_Race.AddRacer(2));
    }

    public override void Dispose()
    {
        m_Race.Dispose();
        m_Tables.Dispose();
        base.Dispose();
    }

    void StepLine(float first)
    {
        m_First.Node.LocalPosition = new(first, 0f, 0f);
        Step();
        m_Race.Manager.BattlePvpWarpLine.UpdateManual();
    }

    [Fact]
    public void The_line_comes_at_once_and_then_glides_after_the_first()
    {
        // Before the first update the line lies so far back that nobody can be behind it.
        Assert.False(m_Race.Manager.BattlePvpWarpLine.LineX > -1000f);
        // With the first racer one WarpStartRange ahead of 0, the line belongs at 0, and the first
        // update puts it there without gliding.
        StepLine(m_Race.Manager.WarpStartRange);
        Assert.Equal(0f, m_Race.Manager.BattlePvpWarpLine.LineX, 3);
        // The line now belongs at 40 and goes a quarter of what is left in each update: 0 + 40/4 =
        // 10, 10 + 30/4 = 17.5, 17.5 + 22.5/4 = 23.125.
        foreach (var expected in (float[])[10f, 17.5f, 23.125f])
        {
            StepLine(40f + m_Race.Manager.WarpStartRange);
            Assert.Equal(expected, m_Race.Manager.BattlePvpWarpLine.LineX, 3);
        }
    }

    /// <param name="busy">Seconds for which he is in the middle of a blow.</param>
    [Theory]
    [InlineData(0f, 3f)]
    [InlineData(4f, 4f)]
    [InlineData(99f, 6f)]
    public void Who_stays_behind_the_line_is_fetched(float busy, float expected)
    {
        m_Last.Node.LocalPosition = new(FarBehind, 0f, 0f);
        StepLine(0f);
        var time = 0f;
        // Three seconds behind the line are enough for one who is idle. A blow is waited for, so
        // four busy seconds make it four, but at six he is fetched in any case. The limit of 20
        // ends the loop if he never is.
        for (; !m_Last.PvpCtrl!.IsWarp && time < 20f; time += SQ_BattleCtrl.Instance!.GameDeltTime)
        {
            SmallBattle.Set(m_Last, "m_Mode", time < busy ? CHARA_MODE.SKILL1 : CHARA_MODE.WAIT);
            Step();
            m_Last.PvpCtrl.PostUpdateManual();
        }
        Assert.Equal(expected, time, 0.1f);
        Assert.Equal(1, m_Last.PvpCtrl.TotalWarpCount);
    }

    [Fact]
    public void Who_is_fetched_pays_on_the_way_and_stops_beside_the_others()
    {
        var racer = m_Last.PvpCtrl!;
        racer.Coin = 0;
        m_Last.Node.LocalPosition = new(FarBehind, 0f, 0f);
        SmallBattle.Set(m_Last, "m_Mode", CHARA_MODE.PVP_WARP_LOOP);
        // The first loss falls due at once and another with each full span: 0.9 spans make 1, a
        // whole one makes 2, and 2.5 make 3. The count goes on although the purse is empty.
        foreach (var (time, paid) in ((float, int)[])[(0f, 1), (0.9f, 1), (1f, 2), (2.5f, 3)])
        {
            SmallBattle.Set(m_Last, "m_ModeTime", time * m_Race.Manager.WarpLostTimeSpan);
            racer.PostUpdateManual();
            Assert.Equal(paid, (int)racer.WarpLostCount);
        }
        // Having come level with the first racer is what ends the fetching.
        m_Last.Node.LocalPosition = m_First.Node.LocalPosition;
        racer.PostUpdateManual();
        Assert.Equal(CHARA_MODE.PVP_WARP_STOP, m_Last.Mode);
    }

    [Fact]
    public void Whoever_drops_out_while_he_is_fetched_does_not_pay_twice()
    {
        m_Last.Node.LocalPosition = new(FarBehind, 0f, 0f);
        SmallBattle.Set(m_Last, "m_Mode", CHARA_MODE.PVP_WARP_LOOP);
        SmallBattle.Set(m_Last, "m_ModeTime", 2.5f * m_Race.Manager.WarpLostTimeSpan);
        // Two and a half spans have passed while another game steers him. Then he drops out and
        // SetNpc hands him over to this one; the spans already counted must not be taken from his
        // purse here.
        m_Last.CharacterType = BattleCharacterBase.CHARACTER_TYPE.PHOTON_PLAYER;
        m_Last.PvpCtrl!.PostUpdateManual();
        m_Last.SetNpc();
        m_Last.PvpCtrl.PostUpdateManual();
        Assert.Equal(100, m_Last.PvpCtrl.Coin);
    }

    /// <summary>What decides the map is worth a few steps back, but nobody goes into the dark for it.</summary>
    [Theory]
    [InlineData(-5f, true)]
    [InlineData(FarBehind, false)]
    public void Lamps_behind_the_line_are_given_up(float place, bool isWanted)
    {
        StepLine(0f);
        var (map, course) = (SQ_BattleCtrl.Instance!.Map, new BattlePvpMapCtrl());
        SmallBattle.Set(course, "map", map);
        SmallBattle.Set(map, "m_PvpMapCtrl", course);
        // The course needs a rule with an order, as lamps matter for the map there; the rule
        // itself may be empty.
        course.OrderInClearWave.Add(new Node("course").Add<BattlePvpOrderInClearWave>());
        var lamp = new Node("lamp") { LocalPosition = new(place, 0f, 0f) }.Add<BattleGimmick>();
        Assert.Equal(isWanted, m_First.PvpCtrl!.IsPvpTarget(lamp));
    }
}

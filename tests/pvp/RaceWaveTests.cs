/*
 * Checks the three kinds of rule by which broken things steer a race's map: lamps in a fixed
 * order, any two of three, and a choice between two ways. The constructor builds a small map with
 * the waves a, b and c, which hold one thing each, and x and y, which wait to be started. A test
 * adds a rule to the map's node, breaks or reports things, updates the rule and asks Which of the
 * things are now in some state.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Pvp;

/// <summary>The rules of a race's map, told by things that break: named a, b, c.</summary>
public sealed class RaceWaveTests : Stage
{
    readonly MasterTables m_Tables;
    readonly SmallBattle m_Battle;
    readonly BattleMapParam m_Map;
    readonly Dictionary<char, BattleWave> m_Waves = [];

    public RaceWaveTests()
    {
        (m_Tables, m_Battle) = (new(), new());
        SVO.battle_quest_randoms = new int[8];
        AddServices().Add<PhotonNetworkCtrl>();
        var stage = new Node("stage").Add<BattleStageParam>();
        m_Map = new Node("course", stage.Node).Add<BattleMapParam>();
        foreach (var name in "abcxy")
            m_Waves[name] = new Node(name.ToString(), m_Map.Node).Add<BattleWave>();
        stage.Init(null);
        SmallBattle.Set(m_Battle.Ctrl.Map, "m_BattleStageParams", new List<BattleStageParam> { stage });
        SmallBattle.Set(m_Battle.Ctrl.Map, "m_BattleStageParam", stage);
        SmallBattle.Set(m_Battle.Ctrl.Map, "m_BattleMapParam", m_Map);
        for (short i = 0; i < m_Waves.Count; i++)
        {
            // The waves were added in the order a, b, c, x, y, so i numbers them that way and also
            // keeps the unit numbers of their things apart.
            var wave = m_Waves.Values.ElementAt(i);
            if (wave.Node.Name is "x" or "y")
                wave.m_ActiveType = BattleWave.ACTIVE_TYPE.MANUAL;
            wave.SetEnableWave(null, i);
            // x and y are there to be started by a rule and hold nothing, so Thing may be asked
            // for a, b and c alone.
            if (wave.IsManual)
                continue;
            var thing = m_Battle.AddThing("o" + wave.Node.Name);
            thing.UnitId = (ushort)(Define.UNIT_ID_START_GIMMICK + i);
            wave.Gimmicks.Add(thing);
        }
    }

    public override void Dispose()
    {
        m_Battle.Dispose();
        m_Tables.Dispose();
        base.Dispose();
    }

    BattleGimmick Thing(char name) => m_Waves[name].Gimmicks[0];
    List<BattleWave> Waves(string names) => [.. names.Select(name => m_Waves[name])];
    /// <summary>
    /// Gives the letters for which the question is true, in the order a, b, c, so that a set of
    /// things can be compared as a string.
    /// </summary>
    string Which(Func<char, bool> isSo) => string.Concat("abc".Where(isSo));

    /// <param name="reports">What the room says has broken, in its order.</param>
    [Theory]
    [InlineData("a", "NON", "", "")]
    [InlineData("aaa", "NON", "", "")]
    [InlineData("abc", "SUCCESS", "", "x")]
    [InlineData("ac", "FAILURE", "bc", "y")]
    [InlineData("acb", "FAILURE", "bc", "y")]
    [InlineData("c", "FAILURE", "abc", "y")]
    public void Lamps_count_in_their_order(string reports, string outcome, string burst, string started)
    {
        // The rule follows the reports and not the things, which nobody has struck. For "acb", a
        // is right and c comes too early: the rule fails, b and c burst, y starts, and the late b
        // changes nothing. With "c" nothing was right, so a bursts as well. The same lamp reported
        // three times counts once.
        var rule = new BattlePvpOrderInClearWave.ClearCondition { m_ConditionWaves = Waves("abc"), m_SuccessWave = m_Waves['x'], m_FailureWave = m_Waves['y'] };
        var order = AddOrder(rule);
        foreach (var name in reports)
            order.GetClearWave(m_Waves[name]);
        Assert.Equal(outcome, rule.m_ClearStatus.ToString());
        Assert.Equal(burst, Which(name => Thing(name).Mode == CHARA_MODE.DEAD_BOUND));
        Assert.Equal(started, string.Concat("xy".Where(name => m_Waves[name].IsActive)));
    }

    [Fact]
    public void Racers_strike_only_the_lamp_whose_turn_it_is()
    {
        var order = AddOrder(new() { m_ConditionWaves = Waves("abc") });
        Assert.Equal("a", Which(name => order.IsClearTarget(Thing(name))));
        Assert.Equal("bc", Which(name => order.IsIgnoreWave(Thing(name)) && order.IsIgnoreAndWaitTarget(Thing(name))));
        // Without strength a counts as broken at the next update, and the turn passes to b. That
        // leaves c as the one to be ignored.
        Thing('a').Hp = 0f;
        order.UpdateManual();
        Assert.Equal("c", Which(name => order.IsIgnoreWave(Thing(name))));
        // With this switch on, nothing is ignored and waited for at once, not even c, whose turn
        // hasn't come.
        order.m_ClearConditions[0].m_CarvingNavMesh = true;
        Assert.Equal("", Which(name => order.IsIgnoreAndWaitTarget(Thing(name))));
    }

    BattlePvpOrderInClearWave AddOrder(BattlePvpOrderInClearWave.ClearCondition rule)
    {
        // The node is off while the rule is put in, so that the component becomes active with its
        // list already filled.
        m_Map.Node.Active = false;
        var order = m_Map.Node.Add<BattlePvpOrderInClearWave>();
        order.m_ClearConditions.Add(rule);
        m_Map.Node.Active = true;
        return order;
    }

    [Theory]
    [InlineData("a", false, "")]
    [InlineData("ac", true, "b")]
    [InlineData("bc", true, "a")]
    public void Two_of_three_are_enough_and_the_third_falls_by_itself(string broken, bool isCleared, string fallen)
    {
        var any = m_Map.Node.Add<BattlePvpAnyClearWave>();
        // One condition for each pair, naming the third as the one to fall. With a and c broken,
        // the pair "ac" reaches its count of 2 and b falls; with a alone, no pair gets beyond 1.
        foreach (var (pair, rest) in ((string, char)[])[("ab", 'c'), ("bc", 'a'), ("ac", 'b')])
            any.m_ClearConditions.Add(new() { m_ConditionWaves = Waves(pair), m_AnyClearCount = 2, m_SuicideWave = m_Waves[rest] });
        foreach (var name in broken)
            Thing(name).Hp = 0f;
        any.UpdateManual();
        Assert.Equal(isCleared, any.IsAnyCleared);
        // Those that the test broke itself are left out, so what remains fell through the rule.
        Assert.Equal(fallen, Which(name => Thing(name).IsDead && !broken.Contains(name)));
    }

    [Fact]
    public void The_first_way_that_is_broken_open_is_taken()
    {
        var ways = m_Map.Node.Add<BattlePvpMapBranchWave>();
        // Breaking a opens the way: b then falls by itself and c is ignored from there on. Until a
        // is broken, an update changes neither.
        ways.m_ClearConditions.Add(new() { m_ConditionWave = m_Waves['a'], m_SuicideWave = m_Waves['b'], m_IgnoreWave = m_Waves['c'] });
        ways.UpdateManual();
        Assert.False(ways.IsAnyCleared || ways.IsIgnoreWave(Thing('c')));
        Thing('a').Hp = 0f;
        ways.UpdateManual();
        Assert.True(ways.IsAnyCleared && ways.IsIgnoreWave(Thing('c')) && Thing('b').IsDead);
    }
}

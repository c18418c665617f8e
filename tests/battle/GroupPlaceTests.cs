/*
 * Checks who holds which place when shades move, die or find nothing free, and how
 * BattleFormationCtrl steers a member round a player. Hold builds stands, a group and its shades
 * for the tests about places. The tests about the ring need no group: they set an angle, call
 * UpdateMove and read either the member's stick or the new angle.
 */
using System.Numerics;
using System.Reflection;
using Tomoshibi.BattleDefine;
using Tomoshibi.Engine;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests.Battle;

/// <summary>Places that the shades of a group hold, and the ring in which false images go round somebody.</summary>
public sealed class GroupPlaceTests : Stage
{
    static readonly BattleMoveData s_Leap = new(new move_VO { type = (int)BattleMoveType.ENEMY_WARP_POS });

    readonly SmallBattle m_Battle;

    public GroupPlaceTests() => m_Battle = new();

    public override void Dispose()
    {
        m_Battle.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The stands are in the map before the territory control starts, and that starts before the
    /// shades, since each shade takes its place in its own OnStartMap. A shade that gets none has
    /// the id -1.
    /// </summary>
    BattleEnemyGroupAi Hold(int places, out BattleEnemy[] shades, int count)
    {
        for (var i = 0; i < places; i++)
        {
            var stand = m_Battle.AddThing("stand", i);
            SmallBattle.Set(stand, "m_TerritorySuffix", "perch");
            m_Battle.Ctrl.Map.Gimmicks.Add(stand);
        }
        var group = new BattleEnemyGroupAi();
        group.TerritoryCtrl.OnStartMap();
        shades = [.. Enumerable.Range(0, count).Select(i => m_Battle.AddEnemy(i))];
        foreach (var shade in shades)
        {
            shade.GroupAi = group;
            shade.OnStartMap();
        }
        return group;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_goes_on_its_way_between_two_places_leaves_both(bool dies)
    {
        var places = Hold(2, out var shades, 1).TerritoryCtrl;
        shades[0].StartMoveData(s_Leap, false);
        // The shade holds the place it leaves and the one it heads for, so neither of the two is
        // free.
        Assert.Equal(-1, places.GetNewTerritory());
        if (dies)
        {
            // The handler isn't public and shares its name with the method called below, so it is
            // picked by its parameter and tied to the event by hand.
            shades[0].OnDeadEndEvent += typeof(BattleEnemy).GetMethod("OnDeadEnd", BindingFlags.Instance | BindingFlags.NonPublic,
                [typeof(BattleCharacterBase)])!.CreateDelegate<Action<BattleCharacterBase>>(shades[0]);
            shades[0].OnDeadEnd();
        }
        else
            EngineObject.Destroy(shades[0].Node);
        Frame.Run(1f / 30f, draw: false);
        // Two new units must get both places; they are sorted because it doesn't matter who gets
        // which.
        Assert.Equal([0, 1], new[] { 1, 2 }.Select(unit => { _ = places.RequestNewTerritory((ushort)unit, -1, out var id); return id; }).Order());
    }

    [Fact]
    public void With_nowhere_to_go_a_shade_leaps_where_it_is()
    {
        var places = Hold(1, out var shades, 2).TerritoryCtrl;
        Assert.Equal([0, -1], shades.Select(static shade => shade.CurrentTerritoryId));
        foreach (var shade in shades)
        {
            shade.StartMoveData(s_Leap, false);
            // The only place belongs to the first shade, so neither leap has a goal but the spot
            // it starts from, and the ids stay as they were.
            Assert.Equal(shade.Node.Position.X, shade.MoveTargetPos.X, 0.001f);
            shade.EndMoveData(s_Leap, false);
        }
        Assert.Equal([0, -1], shades.Select(static shade => shade.CurrentTerritoryId));
        Assert.Equal(-1, places.GetNewTerritory());
    }

    [Fact]
    public void Who_finds_no_free_spot_about_somebody_stays()
    {
        // The two stand 18 apart, so a target chosen near the player after all would show at once.
        var shade = m_Battle.AddEnemy(9f);
        shade.TargetCharacter = m_Battle.AddPlayer(-9f);
        SmallBattle.Set(shade, "m_BattleEnemyAiData", new BattleEnemyAiData(new()
        {
            move = (int)ENEMY_MOVE.MOVE_IN_SHAPE, shape_center = (int)SHAPE_TARGET.TARGET, shape_type = (int)ATTACK_SHAPE.TARGET_DOUGHNUT, size1 = 3f
        }));
        shade.ResetTargetPos();
        Assert.Equal(shade.Node.Position, shade.MoveTargetPos);
    }

    /// <summary>
    /// Slots lie a quarter turn apart: 0 to the side, 1 behind it in depth, 3 opposite to 1. The
    /// radius is 4 at angle 0 and 3 after half a turn. All this counts from the player, who stands
    /// at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0f, 4f, 0f)]
    [InlineData(1, 0f, 0f, 4f)]
    [InlineData(3, 0f, 0f, -4f)]
    [InlineData(0, MathF.PI, -3f, 0f)]
    public void The_ring_breathes_while_it_turns(int slot, float turn, float x, float depth)
    {
        var (player, shade) = (m_Battle.AddPlayer(1f), m_Battle.AddEnemy());
        var ring = new BattleFormationCtrl();
        ring.StartFormation();
        ring.SetFormationMember(slot, shade);
        ring.SetFormationAngleForCoop(turn);
        // In its spot the member's stick rests; one step too deep, it points straight back.
        Assert.Equal(default, StickAt(0f));
        Assert.Equal(-1f, StickAt(1f).Y, 0.001f);

        Vector2 StickAt(float aside)
        {
            shade.Node.LocalPosition = new(1f + x, 0f, depth + aside);
            ring.UpdateMove(0f, player);
            return shade.Input.StickInput;
        }
    }

    [Fact]
    public void After_half_a_turn_the_ring_goes_on_from_the_other_side()
    {
        var ring = new BattleFormationCtrl();
        ring.SetFormationAngleForCoop(-3.1f);
        // The ring turns backwards by 1.0471976 radians a second, so this time makes 0.1: -3.1 -
        // 0.1 = -3.2, which a full turn brings to 3.0831853.
        ring.UpdateMove(0.1f / 1.0471976f, m_Battle.AddPlayer());
        Assert.Equal(3.0831855f, ring.CircleRotRadian, 0.0001f);
    }
}

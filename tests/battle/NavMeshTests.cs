/*
 * Checks how an agent finds its way on small plans drawn as text. Begin lays a plan as a NavMesh
 * and sets an agent on it; Walk moves the agent step by step and returns the places it came
 * through, by which the tests judge. The bounds in the checks leave a little room at the edges of
 * what is closed and before the goal.
 */
namespace Tomoshibi.Tests;

/// <summary>Ways over the ground. One sign of a plan is one unit: '.' is open, '~' has something on it, '#' is closed.</summary>
public sealed class NavMeshTests : Stage
{
    const float Body = 0.3f;

    static readonly string[] open = ["............", "............", "............", "............", "............"];
    static readonly string[] wall = ["............", "....##......", "....##......", "....##......", "....##......"];
    static readonly string[] mud = ["............", "............", "...~~~~~....", "...~~~~~....", "...~~~~~...."];

    static NavMeshAgent Begin(string[] plan, float x, float z)
    {
        // The rows are reversed, so that the last row of a plan lies at z 0 to 1 and the first at
        // 4 to 5. In the wall plan x 4 to 6 is thus closed up to z 4, and the one gap is above
        // that.
        new Node("ways").Add<NavMesh>()
            .Lay(plan.Reverse().Select(static row => string.Join(' ', row.Select(static sign => sign switch { '#' => "1:-", '~' => "1:1", _ => "1:0" }))),
                1f, default);
        var walker = new Node("walker") { Position = new(x, 0f, z) };
        var agent = walker.Add<NavMeshAgent>();
        agent.Radius = Body;
        agent.Warp(walker.Position);
        return agent;
    }

    /// <summary>Walks as the plan says, and tells where it led.</summary>
    static List<Vector3> Walk(NavMeshAgent agent, Vector3 goal)
    {
        List<Vector3> places = [agent.Node.Position];
        for (var step = 0; step < 200 && Vector3.Distance(places[^1], goal) > 0.5f; step++)
        {
            // The goal is set again every 15 steps, the first time before any next position is
            // read.
            if (step % 15 == 0)
                agent.SetDestination(goal);
            var next = agent.NextPosition;
            // No progress means that the way has ended, as it does before a closed wall.
            if (next == places[^1])
                break;
            agent.Node.Position = agent.NextPosition = next;
            places.Add(next);
        }
        return places;
    }

    [Fact]
    public void Over_open_ground_it_goes_straight()
    {
        var places = Walk(Begin(open, 0.5f, 2.5f), new(11.5f, 0f, 2.5f));
        Assert.All(places, static place => Assert.Equal(2.5f, place.Z, 0.01f));
        Assert.True(places[^1].X > 10.9f);
    }

    [Fact]
    public void It_goes_round_what_is_closed()
    {
        var places = Walk(Begin(wall, 0.5f, 1.5f), new(10.5f, 0f, 1.5f));
        Assert.True(places[^1].X > 9.9f);
        Assert.DoesNotContain(places, static place => place is { X: > 4.05f and < 5.95f, Z: < 3.8f });
    }

    /// <summary>A little way round is cheaper than wading; whom it doesn't hinder goes through, and whoever may not is kept out.</summary>
    [Theory]
    [InlineData(4f, true, false)]
    [InlineData(1f, true, true)]
    [InlineData(1f, false, false)]
    public void What_lies_on_the_ground_has_its_price(float cost, bool isAllowed, bool isWading)
    {
        // The mud covers x 3 to 8 and z 0 to 3. Straight on is 9 units, round the upper corners
        // about 10: at cost 1 wading is shorter, at cost 4 the five units of mud count as 20 and
        // the way round wins.
        var agent = Begin(mud, 1.5f, 1.5f);
        var area = NavMeshArea.GetAreaFromName(NavMeshArea.GroundGimmick);
        agent.SetAreaCost(area, cost);
        // Clears the bit of this area; at cost 1 the price alone wouldn't keep the agent out.
        if (!isAllowed)
            agent.AreaMask &= ~(1 << area);
        var places = Walk(agent, new(10.5f, 0f, 1.5f));
        Assert.True(places[^1].X > 9.9f);
        Assert.Equal(isWading, places.Exists(static place => place is { X: > 3.6f and < 7.4f, Z: < 2.5f }));
    }

    [Fact]
    public void A_thing_is_in_the_way_as_long_as_it_is_there()
    {
        var agent = Begin(open, 0.5f, 2.5f);
        var thing = new Node("thing") { Position = new(5f, 0f, 2.5f) };
        thing.Add<NavMeshObstacle>().Size = new(1f, 1f, 3f);
        // The thing reaches from z 1 to 4, so a way round it leaves the line by more than 1.2.
        Assert.Contains(Walk(agent, new(11.5f, 0f, 2.5f)), static place => MathF.Abs(place.Z - 2.5f) > 1.2f);

        thing.Active = false;
        agent.Node.Position = new(0.5f, 0f, 2.5f);
        agent.Warp(agent.Node.Position);
        Assert.All(Walk(agent, new(11.5f, 0f, 2.5f)), static place => Assert.Equal(2.5f, place.Z, 0.01f));
    }

    /// <summary>Behind a closed wall it comes as near as it can.</summary>
    [Fact]
    public void A_goal_that_nobody_reaches_is_approached()
    {
        var places = Walk(Begin([.. wall.Select(static _ => "....##......")], 0.5f, 2.5f), new(10.5f, 0f, 2.5f));
        Assert.InRange(places[^1].X, 3f, 4.2f);
    }

    [Fact]
    public void Off_the_plan_there_is_none()
    {
        var agent = Begin(open, 40f, 2.5f);
        Assert.False(agent.IsOnNavMesh);
        agent.Node.Position = new(3f, 0f, 2.5f);
        // The node was moved without a Warp this time; the agent must notice by itself that it is
        // over the plan.
        Assert.True(agent.IsOnNavMesh);
    }
}

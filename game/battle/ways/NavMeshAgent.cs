/*
 * Searches the grid of NavMesh.Current with A* and offers the next point of the way.
 * SetDestination calls Plan: ReadCosts prices a window of cells, FindOpen picks the start, Search
 * finds a chain of cells, and IsStraight helps to thin it out to a few corners. NextPosition then
 * leads from the stored place along these corners, so the owner must keep that place true through
 * the setter or Warp. The static arrays are overwritten by each plan; corners and area costs
 * belong to the single agent.
 */
namespace Tomoshibi;

/// <summary>Plans somebody's way over <see cref="NavMesh"/>: the cheapest one that its areas allow, round whatever is carved out. It moves nobody.</summary>
public sealed class NavMeshAgent : Component
{
    /// <summary>Farther ahead nobody sees, and the plan is made anew twice a second.</summary>
    const float Horizon = 12f;
    const float Diagonal = 1.41421356f;
    /// <summary>Steps shorter than that turn with every cell.</summary>
    const float ShortestStep = 0.3f;

    static readonly (int X, int Z, float Length)[] steps = [(1, 0, 1f), (-1, 0, 1f), (0, 1, 1f),
        (0, -1, 1f), (1, 1, Diagonal), (1, -1, Diagonal), (-1, 1, Diagonal), (-1, -1, Diagonal)];

    // One search at a time: all agents share the room for it.
    static float[] priceOf = [], costs = [];
    /// <summary>
    /// The cell before each one on the way found; Plan follows it back from the end to the start.
    /// </summary>
    static int[] cameFrom = [];
    /// <summary>
    /// May hold a cell more than once, as prices are lowered by adding it again; Search skips the
    /// outdated entries.
    /// </summary>
    static readonly PriorityQueue<int, float> open = new();

    readonly float[] areaCosts = [.. Enumerable.Range(0, NavMeshArea.Count).Select(NavMeshArea.GetAreaCost)];
    readonly List<Vector3> corners = [];
    /// <summary>
    /// Where plans begin. It is apart from the node's position, which only IsOnNavMesh looks at.
    /// </summary>
    Vector3 place;

    public float Radius { get; set; } = 0.3f;
    public float Speed { get; set; }
    /// <summary>A bit for each area that it may cross.</summary>
    public int AreaMask { get; set; } = -1;
    public Vector3 Destination { get; private set; }

    public bool IsOnNavMesh => NavMesh.Current.Alive() is { } plan && plan.IsOn(Node.Position);

    public void SetAreaCost(int area, float cost)
    {
        // Unknown areas are ignored here and cost 1 in GetAreaCost.
        if (area >= 0 && area < areaCosts.Length)
            areaCosts[area] = cost;
    }

    public float GetAreaCost(int area) => area >= 0 && area < areaCosts.Length ? areaCosts[area] : 1f;

    public void Warp(Vector3 to)
    {
        place = to;
        corners.Clear();
    }

    /// <summary>Where it would be a moment later. Whoever walks by other rules writes down where he really came to.</summary>
    public Vector3 NextPosition
    {
        get
        {
            // Reading drops corners that are as good as reached. The last one is kept, so that the
            // way still ends exactly there.
            while (corners.Count > 1 && Far(corners[0]) < ShortestStep)
                corners.RemoveAt(0);
            if (corners.Count == 0)
                return place;
            var way = (corners[0] - place).OnGround();
            // Never under 0.3, so the direction stays steady: speed 4 over 0.02 seconds would be
            // only 0.08. A nearer corner is not overshot.
            var step = Math.Max(Speed * Clock.Delta, ShortestStep);
            return way.Length() <= step ? place + way : place + way.Direction() * step;
        }
        set => place = value;
    }

    float Far(Vector3 to) => (to - place).OnGround().Length();

    public void SetDestination(Vector3 goal)
    {
        Destination = goal;
        // Cleared first, so if no plan can be made NextPosition stays at the present place.
        corners.Clear();
        if (NavMesh.Current.Alive() is { } plan)
            Plan(plan, goal);
    }

    void Plan(NavMesh plan, Vector3 goal)
    {
        var ahead = (goal - place).OnGround();
        var isNear = ahead.Length() <= Horizon;
        // A goal beyond the horizon is replaced by a point 12 units ahead in its direction.
        var (from, to) = (plan.CellOf(place), plan.CellOf(isNear ? goal : place + ahead.Direction() * Horizon));
        // The window spans the columns of both ends plus a quarter of the reach on each side, and
        // the whole depth. With cells of 0.5 the reach is 26, which leaves 6 columns for detours.
        // Cells in it are numbered row * width + column, counted from left.
        var reach = (int)(Horizon / plan.CellSize) + 2;
        var (left, right) = (Math.Max(Math.Min(from.Column, to.Column) - reach / 4, 0), Math.Min(Math.Max(from.Column, to.Column) + reach / 4, plan.Width - 1));
        var (width, depth) = (right - left + 1, plan.Depth);
        // Happens when there is no grid, or both ends lie well beyond the same side.
        if (width <= 0 || depth <= 0)
            return;
        ReadCosts(plan, left, width, depth);
        // The goal may be off the grid, but Search needs it inside the window.
        to = (Math.Clamp(to.Column, left, right), Math.Clamp(to.Row, 0, depth - 1));
        // The agent may stand in a closed cell, pushed there or covered by an obstacle, so the
        // nearest open one serves as start.
        if (FindOpen(from.Column - left, from.Row, width, depth) is not { } start)
            return;

        var end = Search(start, (to.Column - left, to.Row), width, depth);
        List<int> cells = [end];
        while (cells[^1] != start)
            cells.Add(cameFrom[cells[^1]]);
        cells.Reverse();
        // Thins out the chain: from each corner it goes on while the straight line to the
        // following cell holds. The direct neighbour is taken unasked, so the loop always
        // advances. An open straight run of cells 0 to 5 leaves only cell 5.
        for (var at = 0; at < cells.Count - 1;)
        {
            var next = at + 1;
            while (next + 1 < cells.Count && IsStraight(cells[at], cells[next + 1], width, DearestOf(cells, at, next + 1)))
                next++;
            corners.Add(plan.PlaceOf(cells[next] % width + left, cells[next] / width));
            at = next;
        }
        // Only if the goal's own cell was reached does the exact goal replace the middle of that
        // cell; a way cut short ends in a cell's middle. There is no corner to remove when start
        // and goal share a cell.
        if (isNear && end == to.Row * width + to.Column - left)
        {
            if (corners.Count > 0)
                corners.RemoveAt(corners.Count - 1);
            corners.Add(goal);
        }
    }

    /// <summary>
    /// The limit for IsStraight: a short cut may not cross ground dearer than this stretch of the
    /// way already does.
    /// </summary>
    static float DearestOf(List<int> cells, int from, int to)
    {
        var dearest = 0f;
        for (var i = from; i <= to; i++)
            dearest = Math.Max(dearest, costs[cells[i]]);
        return dearest;
    }

    /// <summary>0 where it may not go.</summary>
    void ReadCosts(NavMesh plan, int left, int width, int depth)
    {
        // The three arrays grow together and never shrink, so cells past width * depth may hold
        // old values and must not be read.
        if (costs.Length < width * depth)
            (costs, priceOf, cameFrom) = (new float[width * depth], new float[width * depth], new int[width * depth]);
        // A cell stays open only if it has an area, its bit is set in AreaMask and its cost is
        // above 0.
        for (var row = 0; row < depth; row++)
            for (var column = 0; column < width; column++)
                costs[row * width + column] = plan.AreaAt(column + left, row) is not NavMeshArea.None and var area
                    && (AreaMask & 1 << area) != 0 ? GetAreaCost(area) : 0f;
        foreach (var obstacle in NavMeshObstacle.All)
        {
            // An obstacle on the agent's own node would close the cells it stands in.
            if (obstacle.Node == Node)
                continue;
            var bounds = obstacle.Bounds(Radius);
            // Only cells under the obstacle's bounds are tested, cut to the window. Y of the
            // bounds is Z on the ground.
            var (first, last) = (plan.CellOf(new(bounds.X, 0f, bounds.Y)), plan.CellOf(new(bounds.XMax, 0f, bounds.YMax)));
            for (var row = Math.Max(first.Row, 0); row <= Math.Min(last.Row, depth - 1); row++)
                for (var column = Math.Max(first.Column - left, 0); column <= Math.Min(last.Column - left, width - 1); column++)
                {
                    // The middle decides for the whole cell.
                    var middle = plan.PlaceOf(column + left, row);
                    if (obstacle.IsHit(middle.X, middle.Z, Radius))
                        costs[row * width + column] = 0f;
                }
        }
    }

    /// <summary>
    /// Looks up to 8 cells to each side and gives null if all are closed; of equally near cells the
    /// first found wins.
    /// </summary>
    static int? FindOpen(int column, int row, int width, int depth)
    {
        const int Farthest = 8;
        int? found = null;
        var nearest = float.MaxValue;
        for (var z = Math.Max(row - Farthest, 0); z <= Math.Min(row + Farthest, depth - 1); z++)
            for (var x = Math.Max(column - Farthest, 0); x <= Math.Min(column + Farthest, width - 1); x++)
            {
                var apart = (x - column) * (x - column) + (z - row) * (z - row);
                if (costs[z * width + x] > 0f && apart < nearest)
                    (found, nearest) = (z * width + x, apart);
            }
        return found;
    }

    /// <summary>The cell in which the cheapest way ends: the goal, or the nearest to it that can be reached.</summary>
    static int Search(int start, (int Column, int Row) goal, int width, int depth)
    {
        Array.Fill(priceOf, float.MaxValue, 0, width * depth);
        open.Clear();
        priceOf[start] = 0f;
        cameFrom[start] = start;
        open.Enqueue(start, 0f);
        // Remembers the visited cell closest to the goal, which is the answer when the goal cannot
        // be reached.
        var (nearest, rest) = (start, Rest(start));
        while (open.TryDequeue(out var cell, out var total))
        {
            var toGo = Rest(cell);
            // The cell was queued again at a lower price, so this entry is out of date. The small
            // margin allows for rounding.
            if (total > priceOf[cell] + toGo + 0.001f)
                continue;
            if (toGo < rest)
                (nearest, rest) = (cell, toGo);
            if (toGo <= 0f)
                break;
            var (column, row) = (cell % width, cell / width);
            foreach (var (x, z, length) in steps)
            {
                var (nextColumn, nextRow) = (column + x, row + z);
                if (nextColumn < 0 || nextColumn >= width || nextRow < 0 || nextRow >= depth)
                    continue;
                var next = nextRow * width + nextColumn;
                // Nobody squeezes between two corners.
                if (costs[next] <= 0f || x != 0 && z != 0 && (costs[row * width + nextColumn] <= 0f || costs[nextRow * width + column] <= 0f))
                    continue;
                // Half of the step counts for each cell: from cost 1 to cost 3 a straight step is
                // 2, a diagonal one about 2.83.
                var price = priceOf[cell] + length * (costs[cell] + costs[next]) / 2f;
                // Equal prices are not queued again, so the search comes to an end.
                if (price >= priceOf[next])
                    continue;
                (priceOf[next], cameFrom[next]) = (price, cell);
                open.Enqueue(next, price + Rest(next));
            }
        }
        return nearest;

        float Rest(int cell)
        {
            // The length of the way over open cells at cost 1: 5 along and 2 across make about
            // 5.83. Areas that cost less than 1 would make this too high, and the way found might
            // then not be the cheapest.
            var (along, across) = (Math.Abs(cell % width - goal.Column), Math.Abs(cell / width - goal.Row));
            return Math.Max(along, across) + (Diagonal - 1f) * Math.Min(along, across);
        }
    }

    /// <summary>Whether the line between two cells crosses nothing that is closed, or dearer than the way found.</summary>
    static bool IsStraight(int from, int to, int width, float dearest)
    {
        var (x, z) = (from % width, from / width);
        var (right, far) = (to % width - x, to / width - z);
        // Two samples for each cell along the longer side: 6 right and 2 far make 12 parts. Both
        // ends are left out, as they belong to the way found.
        var count = 2 * Math.Max(Math.Abs(right), Math.Abs(far));
        for (var i = 1; i < count; i++)
        {
            // Rounded to the nearest cell, so the line is tested by samples, not by every cell it
            // may graze.
            var cell = (int)MathF.Round(z + far * (float)i / count) * width + (int)MathF.Round(x + right * (float)i / count);
            if (costs[cell] <= 0f || costs[cell] > dearest)
                return false;
        }
        return true;
    }
}

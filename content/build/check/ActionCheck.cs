namespace Tomoshibi.Content;

/// <summary>
/// Plays through the tables of actions as a battle would: windows that never open,
/// and people or shades who get stuck in a mode that the program sends them into.
/// </summary>
public sealed class ActionCheck
{
    const int Wait = 100, DeadEnd = 19020;
    const float Endless = -1f, FirstMark = -10f;

    /// <summary>Modes that a hit, a spell or the end of a life brings, each with the one to which its chain must lead.</summary>
    static readonly (int Mode, int Goal)[] s_Everybody =
    [
        (10013, Wait), (10030, Wait), (10040, Wait), (10041, Wait), (10042, Wait),
        (10043, Wait), (10046, Wait), (10048, Wait), (10310, Wait), (12000, Wait), (18010, Wait),
        (19010, DeadEnd), (19011, DeadEnd),
    ];

    /// <summary>And those of a switch, a start, a wave, a victory, a second life.</summary>
    static readonly (int Mode, int Goal)[] s_People =
        [.. s_Everybody, (7000, Wait), (9000, 9001), (9010, 9020), (9040, 9041), (9100, Wait),
            (9200, Wait), (9202, Wait), (9300, 9300), (9400, 9400), (11200, Wait), (19040, 19050)];

    readonly IReadOnlyDictionary<string, TableSource> m_Tables;
    readonly List<Finding> m_Findings;

    ActionCheck(IReadOnlyDictionary<string, TableSource> tables, List<Finding> findings)
    {
        m_Tables = tables;
        m_Findings = findings;
    }

    public static void Run(IReadOnlyDictionary<string, TableSource> tables, List<Finding> findings)
    {
        var check = new ActionCheck(tables, findings);
        check.CheckWindows<motion_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckWindows<chain_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckWindows<move_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckWindows<attack_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckWindows<effect_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckWindows<color_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckWindows<rot_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckWindows<se_VO>(static row => (row.chara_id, row.id, row.end_time));
        check.CheckShoves();
        check.CheckActors();
    }

    /// <summary>Windows of one action follow one another in time. Marks in place of a time stand behind a blow and have none.</summary>
    void CheckWindows<TRow>(Func<TRow, (string Owner, int Id, float End)> read)
    {
        var ends = new Dictionary<(string, int), float>();
        Each<TRow>(row =>
        {
            var (owner, id, end) = read(row);
            if (end <= FirstMark)
                return null;
            var before = ends.GetValueOrDefault((owner, id));
            ends[(owner, id)] = end;
            return before == Endless ? $"{owner} {id}: never begins, since the row before it never ends"
                : end >= 0f && end < before ? $"{owner} {id}: ends before it begins"
                : null;
        });
    }

    /// <summary>Whoever is hit turns to the attacker, and flies backwards.</summary>
    void CheckShoves() =>
        Each<move_VO>(static row => row is { type: 44 or 46 or 51, x: > 0f }
            ? $"{row.chara_id} {row.id}: x above 0 pulls the target through its attacker" : null);

    void CheckActors()
    {
        var greatArts = Of<chara_special_skill_level_mast_VO>().ToLookup(static row => row.chara_id, static row => row.motion_id);
        Each<chara_mast_VO>(row => FindDeadEnd([row.chara_id, greatArts[row.chara_id].FirstOrDefault(""), $"{row.chara_type}", "player", "null"], s_People));
        Each<enemy_mast_VO>(row => IsThing(row) ? null : FindDeadEnd([row.enemy_id, row.motion_id, "enemy", "null"], s_Everybody));

        static bool IsThing(enemy_mast_VO row) => row.enemy_id.StartsWith("o9", StringComparison.Ordinal);
    }

    string? FindDeadEnd(string[] owners, (int Mode, int Goal)[] ways)
    {
        var motions = Of<motion_VO>().Where(row => owners.Contains(row.chara_id)).Select(static row => row.id).ToHashSet();
        var next = ChainsOf(owners).ToLookup(static row => row.id, NextOf);
        foreach (var (mode, goal) in ways)
        {
            var reached = new HashSet<int> { mode };
            for (var open = new Queue<int>(reached); open.TryDequeue(out var at);)
            {
                if (!motions.Contains(at))
                    return $"{owners[0]}: no motion {at}, to which {mode} leads";
                foreach (var following in next[at].SelectMany(static ids => ids))
                    // Skills have rows of their own.
                    if (at != Wait && following is > 0 and not (>= 30000 and < 40000) && reached.Add(following))
                        open.Enqueue(following);
            }
            if (!reached.Contains(goal))
                return $"{owners[0]}: {mode} never leads to {goal}";
        }
        return null;
    }

    /// <summary>A row gives way to a later one with its id whose owner is more specific.</summary>
    List<chain_VO> ChainsOf(string[] owners)
    {
        var bestLater = new Dictionary<int, int>();
        var taken = new List<chain_VO>();
        foreach (var row in Of<chain_VO>().Reverse())
        {
            var rank = Array.IndexOf(owners, row.chara_id);
            if (rank < 0 || bestLater.TryGetValue(row.id, out var best) && best < rank)
                continue;
            bestLater[row.id] = rank;
            taken.Add(row);
        }
        return taken;
    }

    static int[] NextOf(chain_VO row) =>
    [
        row.next_motion_id_1, row.next_motion_id_2, row.next_motion_id_3, row.next_motion_id_4, row.next_motion_id_5,
        row.next_motion_id_6, row.next_motion_id_7, row.next_motion_id_8, row.next_motion_id_9, row.next_motion_id_10,
    ];

    IEnumerable<TRow> Of<TRow>() => m_Tables.TryGetValue(RowType.TableOf(typeof(TRow)), out var table) ? table.Of<TRow>() : [];

    void Each<TRow>(Func<TRow, string?> find)
    {
        if (!m_Tables.TryGetValue(RowType.TableOf(typeof(TRow)), out var table))
            return;
        for (var i = 0; i < table.Rows.Count; i++)
            if (find((TRow)table.Rows[i]!) is { } message)
                m_Findings.Add(table.At(i, message));
    }
}

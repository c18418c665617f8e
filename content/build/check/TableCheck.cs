/*
 * Compares the loaded tables with each other and reports each row that fails. Run is the way in:
 * for each table it checks the keys and the cells that carry an attribute, then come the checks
 * written for particular tables. A check is a function from a row to a message or null, and Each
 * turns a message into a finding at that row, so one check gives a row at most one finding. The
 * ids of a column are gathered when first asked for and kept in m_Ids, so the tables must not
 * change during a run.
 */
using System.Globalization;
using System.Reflection;
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Content;

/// <summary>Finds what is wrong between the tables: ids that stand twice, ids that no table has, and rows that the game can't use.</summary>
public sealed class TableCheck
{
    /// <summary>
    /// The letter before the first colon of an entry picks the table in whose key column the id
    /// must stand. FindWrongItem and CheckDraws both rely on it.
    /// </summary>
    static readonly Dictionary<string, Type> s_ItemKinds = new()
    {
        ["I"] = typeof(item_mast_VO),
        ["H"] = typeof(chara_mast_VO),
        ["A"] = typeof(accessory_mast_VO),
        ["W"] = typeof(award_mast_VO),
    };

    /// <summary>
    /// Coins have no id, so an entry is "G:100", while one of the other kinds is "I:12:3".
    /// </summary>
    static readonly string[] s_CoinKinds = ["G", "S", "C", "E"];

    readonly IReadOnlyDictionary<string, TableSource> m_Tables;
    readonly List<Finding> m_Findings;
    /// <summary>
    /// Filled by IdsOf. A null column stands for the first key field of the row type.
    /// </summary>
    readonly Dictionary<(Type, string?), HashSet<string>> m_Ids = [];

    TableCheck(IReadOnlyDictionary<string, TableSource> tables, List<Finding> findings)
    {
        m_Tables = tables;
        m_Findings = findings;
    }

    public static void Run(IReadOnlyDictionary<string, TableSource> tables, List<Finding> findings)
    {
        var check = new TableCheck(tables, findings);
        foreach (var table in tables.Values)
        {
            check.CheckKeys(table);
            foreach (var field in RowType.FieldsOf(table.RowType))
                check.CheckCells(table, field);
        }

        check.CheckQuests();
        check.CheckCurves();
        check.CheckPeople();
        check.CheckDraws();
        check.CheckConstants();
        check.CheckBuffs();
        check.CheckLastingBuffs();
    }

    /// <summary>
    /// Several key fields count together as one key, and a table without any is passed over.
    /// </summary>
    void CheckKeys(TableSource table)
    {
        var keys = RowType.FieldsOf(table.RowType).Where(static field => field.IsDefined(typeof(KeyAttribute))).ToArray();
        if (keys.Length == 0)
            return;

        var seen = new HashSet<string>();
        Each(table, row =>
        {
            var values = keys.Select(key => Text(key, row)).ToArray();
            // Only a key whose parts are all empty is refused here. A number never gives empty
            // text, since 0 becomes "0".
            if (values.All(static value => value.Length == 0))
                return $"{keys[0].Name} is empty";
            // The line break keeps the parts apart: without it "1" and "23" would look like "12"
            // and "3". Add is false from the second row on, so the first of two equal rows gets no
            // finding.
            return seen.Add(string.Join('\n', values)) ? null
                : $"{string.Join(", ", keys.Select(static key => key.Name))}: {string.Join(", ", values)} stands twice";
        });
    }

    void CheckCells(TableSource table, FieldInfo field)
    {
        var targets = field.GetCustomAttributes<IdOfAttribute>().ToArray();
        // All targets of a field go in together, because an id is good as soon as one of them
        // knows it.
        if (targets.Length > 0)
            Each(table, row => FindUnknownId(field, Text(field, row), targets));
        if (field.IsDefined(typeof(ItemInfoAttribute)))
            Each(table, row => FindWrongItem(field, Text(field, row)));
    }

    /// <summary>
    /// Stops at the first unknown id, so a cell with several gives one message.
    /// </summary>
    string? FindUnknownId(FieldInfo field, string cell, IdOfAttribute[] targets)
    {
        foreach (var id in SplitIds(cell))
        {
            // Word holds words parted by blanks that are allowed although no table has them. They
            // are tried first, so IdsOf is not asked for that target when a word fits.
            if (!targets.Any(target => target.Word?.Split(' ').Contains(id) == true || IdsOf(target.Row, target.Column).Contains(id)))
                return $"{field.Name}: {string.Join(" or ", targets.Select(static target => RowType.TableOf(target.Row)))} has no \"{id}\"";
        }

        return null;
    }

    /// <summary>
    /// Takes a cell such as "G:100;I:12:3" apart and returns the first fault. The order of the
    /// tests matters: the kind decides how many parts there must be, and only then can parts[1] be
    /// read as an id.
    /// </summary>
    string? FindWrongItem(FieldInfo field, string cell)
    {
        if (IsNone(cell))
            return null;

        foreach (var entry in cell.Split(';'))
        {
            var parts = entry.Split(':');
            var isCoin = s_CoinKinds.Contains(parts[0]);
            if (!isCoin && !s_ItemKinds.ContainsKey(parts[0]))
                return $"{field.Name}: \"{entry}\" is of no known kind";
            // NumberStyles.None lets only digits through, so "-1", "+5" and " 5" fail, as does a
            // count too large for an int, while 0 passes.
            if (parts.Length != (isCoin ? 2 : 3) || !int.TryParse(parts[^1], NumberStyles.None, CultureInfo.InvariantCulture, out _))
                return $"{field.Name}: \"{entry}\" must be {(isCoin ? "kind:count" : "kind:id:count")}";
            if (!isCoin && !IdsOf(s_ItemKinds[parts[0]], null).Contains(parts[1]))
                return $"{field.Name}: {RowType.TableOf(s_ItemKinds[parts[0]])} has no \"{parts[1]}\"";
        }

        return null;
    }

    /// <summary>A quest is named by its chapter and its own id together.</summary>
    void CheckQuests()
    {
        // Chapter 1 and quest 2 become "1-2". Without the quest table the set is empty, and then
        // each row of the tables below that names a quest is reported.
        var quests = m_Tables.TryGetValue("battle_quest_mast", out var table)
            ? table.Of<battle_quest_mast_VO>().Select(static row => $"{row.chapter_id}-{row.quest_id}").ToHashSet() : [];
        Each<battle_quest_dificality_mast_VO>(row => FindUnknown($"{row.chapter_id}-{row.quest_id}"));
        Each<battle_quest_rarity_mast_VO>(row => FindUnknown($"{row.chapter_id}-{row.quest_id}"));
        Each<battle_quest_mission_reward_mast_VO>(row => FindUnknown($"{row.chapter_id}-{row.quest_id}"));
        Each<battle_quest_chara_set_mast_VO>(row => FindUnknown($"{row.chapter_id}-{row.quest_id}"));
        // The stage already holds chapter and quest in one text. The lesson is looked up only if
        // the stage is known, since ?? stops at the first message.
        Each<tutorial_battle_mast_VO>(row => FindUnknown(row.stage_id)
            ?? (BattleTutorialCtrl.HasLesson(row.tutorial_id) ? null : $"tutorial_id: no lesson has the number {row.tutorial_id}"));
        Each<tutorial_party_mast_VO>(row => FindUnknown(row.stage_id));

        string? FindUnknown(string quest) => quests.Contains(quest) ? null : $"battle_quest_mast has no \"{quest}\"";
    }

    /// <summary>A level is an index into its curve.</summary>
    void CheckCurves()
    {
        // Counts the rows seen so far of each curve, so rows of different curves may stand mixed.
        var expected = new Dictionary<string, int>();
        Each<growth_mast_VO>(row =>
        {
            // A new curve starts from 0, so its first row must be level 1. The count follows the
            // rows and not their levels: after 1, 2, 4, 5 both 4 and 5 are reported, because 3 and
            // 4 were due.
            var level = expected[row.growth_id] = expected.GetValueOrDefault(row.growth_id) + 1;
            return row.level == level ? null : $"curve {row.growth_id}: level {row.level} stands where {level} must";
        });
    }

    /// <summary>Lists show nobody else, and a party takes one of each origin, which is the start of the id.</summary>
    void CheckPeople()
    {
        // Holds for each origin the group of the first row that has it; later rows are measured
        // against that one.
        var groupByOrigin = new Dictionary<string, string>();
        Each<chara_mast_VO>(row =>
        {
            // "100010" and "100012" both give "10001". Min keeps an id of fewer than five
            // characters whole instead of throwing.
            var origin = row.chara_id[..Math.Min(5, row.chara_id.Length)];
            // Must come before the switch, which reads the entry. TryAdd leaves an earlier group
            // in place, so the row that comes second is the one reported.
            groupByOrigin.TryAdd(origin, row.chara_group_id);
            // The arms are tried from the top, so a row with several faults shows only the first.
            return row switch
            {
                { rarity: not (30 or 40) } => $"rarity is {row.rarity}; lists show only 30 and 40",
                { element_type: < 1 or > 5 } => $"element_type is {row.element_type}; lists show only 1 to 5",
                { costume_id: "" } => "costume_id is empty",
                _ when groupByOrigin[origin] != row.chara_group_id => $"{row.chara_id} is taken for a form of {groupByOrigin[origin]}: number people in tens",
                _ => null,
            };
        });
    }

    /// <summary>What the picture of a draw promises, each as kind:id.</summary>
    void CheckDraws() => Each<gacha_step_mast_VO>(row =>
        Array.Find(row.image_id.Split(','), entry => !IsNone(entry) && !(entry.Split(':') is [var kind, var id]
            && s_ItemKinds.TryGetValue(kind, out var rows) && IdsOf(rows, null).Contains(id))) is { } unknown ? $"image_id: there is no \"{unknown}\"" : null);

    /// <summary>Constants that the rules divide by or size something with.</summary>
    void CheckConstants() => Each<game_const_mast_VO>(static row =>
    {
        // Text that is no number counts as not above zero, just like 0 or a negative value. The
        // invariant culture keeps the point as the decimal sign on any machine.
        var isAboveZero = float.TryParse(row.param, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && value > 0;
        // Three constants are named outright; the rest are caught by the end of their id. Other
        // constants may hold anything.
        var isNeeded = row.id is "PARAM_TECH_UNIT" or "BATTLE_DAMAGE_CRITICAL_ROOL_NUM" or "BATTLE_PRE_INPUT_TIME"
            || row.id.EndsWith("_MAX_NUM", StringComparison.Ordinal);
        return isNeeded && !isAboveZero ? $"{row.id} must be above 0" : null;
    });

    /// <summary>Whoever has a buff of an unknown kind notices nothing of it.</summary>
    void CheckBuffs()
    {
        // A cast from a number to an enum succeeds for any value, so each has to be asked for with
        // IsDefined. The first unknown number in this order is the one reported.
        Each<battle_buff_mast_VO>(static row =>
            !Enum.IsDefined((BUFF_ID)row.type) ? $"type: no buff has the number {row.type}"
            : !IsCondition((BUFF_CONDITION)row.condition_type) ? $"condition_type: no condition has the number {row.condition_type}"
            : !Enum.IsDefined((BUFF_COUNT_DOWN)row.count_down_type) ? $"count_down_type: no countdown has the number {row.count_down_type}"
            : !Enum.IsDefined((BUFF_CANCEL_CONDITION)row.cancel_group_condition)
            ? $"cancel_group_condition: no condition has the number {row.cancel_group_condition}"
            : null);
        Each<buff_cap_mast_VO>(static row => Enum.IsDefined((BUFF_ID)row.buff_type) ? null : $"buff_type: no buff has the number {row.buff_type}");

        // Of elements and shares of health only the first and the last have names.
        static bool IsCondition(BUFF_CONDITION condition) => Enum.IsDefined(condition) || condition
            is > BUFF_CONDITION.CHARACTER_ELEMENT_START and < BUFF_CONDITION.CHARACTER_ELEMENT_END
            or > BUFF_CONDITION.HP_UNDER_START and < BUFF_CONDITION.HP_UNDER_END
            or > BUFF_CONDITION.CHARACTER_ELEMENT_WITHOUT_FRIEND_START and < BUFF_CONDITION.CHARACTER_ELEMENT_WITHOUT_FRIEND_END
            or > BUFF_CONDITION.HP_TOP_BUFF_START and < BUFF_CONDITION.HP_TOP_BUFF_END
            or > BUFF_CONDITION.HP_TOP_START and < BUFF_CONDITION.HP_TOP_END;
    }

    /// <summary>What a leader or a tool gives for a whole fight must not end with the first skill or the next tool.</summary>
    void CheckLastingBuffs()
    {
        // Without buffs there is nothing to compare with, and the three tables below are not
        // looked at.
        if (!m_Tables.TryGetValue(RowType.TableOf(typeof(battle_buff_mast_VO)), out var table))
            return;
        var buffs = table.Of<battle_buff_mast_VO>().ToArray();
        // Group 0 is left out, or any buff that ends group 0 would mark all buffs of that group as
        // passing.
        var ended = buffs.SelectMany(static row => row.cancel_group_id).Where(static group => group != 0).ToHashSet();
        // If one buff has 7 in cancel_group_id, the buffs whose group_id is 7 are passing.
        var passing = buffs.Where(row => ended.Contains(row.group_id)).Select(static row => row.id).ToHashSet();
        Each<chara_leader_skill_level_mast_VO>(row => FindPassing(row.buff_id, row.buff_id2, row.buff_id3));
        Each<accessory_mast_VO>(row => FindPassing(row.buff_id, row.buff_id2, row.buff_id3));
        Each<accessory_resonance_mast_VO>(row => FindPassing(row.buff_id));

        string? FindPassing(params string[] ids) =>
            Array.Find(ids, passing.Contains) is { } id ? $"\"{id}\" is for a while: another buff ends its group" : null;
    }

    /// <summary>
    /// Finds the table by its row type and does nothing if it is absent, so the checks need not
    /// ask.
    /// </summary>
    void Each<TRow>(Func<TRow, string?> find)
    {
        if (m_Tables.TryGetValue(RowType.TableOf(typeof(TRow)), out var table))
            Each(table, row => find((TRow)row));
    }

    /// <summary>
    /// Goes by index because At needs the row's place for the finding.
    /// </summary>
    void Each(TableSource table, Func<object, string?> find)
    {
        for (var i = 0; i < table.Rows.Count; i++)
        {
            if (find(table.Rows[i]!) is { } message)
                m_Findings.Add(table.At(i, message));
        }
    }

    /// <summary>
    /// An absent table gives an empty set, which is kept as well; each id that points there is then
    /// unknown.
    /// </summary>
    HashSet<string> IdsOf(Type rowType, string? column)
    {
        if (m_Ids.TryGetValue((rowType, column), out var ids))
            return ids;

        // A column name that is no field of the row type throws: the mistake is then in the
        // attribute and not in the data, so it is no finding.
        var field = column is null
            ? RowType.FieldsOf(rowType).First(static field => field.IsDefined(typeof(KeyAttribute)))
            : rowType.GetField(column) ?? throw new ArgumentException($"{rowType.Name} has no column {column}", nameof(column));
        // Cells go through SplitIds here too, so a column of lists offers each of its ids, and
        // both sides of the comparison are cut alike.
        ids = m_Tables.TryGetValue(RowType.TableOf(rowType), out var table)
            ? table.Rows.Cast<object>().SelectMany(row => SplitIds(Text(field, row))).ToHashSet()
            : [];
        m_Ids.Add((rowType, column), ids);
        return ids;
    }

    /// <summary>
    /// "12:3,15;NULL" gives "12" and "15": what follows a colon is dropped, and so are empty
    /// entries.
    /// </summary>
    static IEnumerable<string> SplitIds(string cell) =>
        IsNone(cell) ? [] : cell.Split(',', ';').Select(static entry => entry.Split(':')[0]).Where(static id => !IsNone(id));

    static bool IsNone(string cell) => cell is "" or "null" or "NULL";

    /// <summary>
    /// Lists are joined with commas so that SplitIds can take them apart again. A null becomes "",
    /// which IsNone accepts as no value.
    /// </summary>
    static string Text(FieldInfo field, object row) => field.GetValue(row) switch
    {
        string text => text,
        List<string> texts => string.Join(',', texts),
        List<int> numbers => string.Join(',', numbers),
        var value => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };
}

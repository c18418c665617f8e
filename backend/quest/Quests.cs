/*
 * Decides which quests and forms a player may fight, describes them for the client and records
 * victories. Everything rests on the marks in QuestBook.Cleared: OpenChapters walks the story up
 * to the first quest without one, Open does the same with the forms of a quest, and Find combines
 * both to check a choice. Chapters of events are left to Events, which gets this object and so
 * shares its book. Reach and Record change the book in memory, and the caller has to call Save
 * afterwards.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's quests with their rules: the story opens one by one, a harder form once the easier one is cleared.</summary>
public sealed class Quests(Request request)
{
    /// <summary>
    /// Its id doesn't begin with the story's letter, so it is not among Chapters, and Find looks it
    /// up without asking what is cleared.
    /// </summary>
    public const string Practice = "t00001";
    public const string Prologue = "a00001";

    const char Story = 'a';
    /// <summary>Places among the stories of a quest.</summary>
    const int BossAppears = 3, ThingAppears = 6;

    Masters Masters => request.Server.Masters;

    /// <summary>
    /// Read when the object is made. Changes to it are written back by Save.
    /// </summary>
    public QuestBook Book { get; } = request.Player.Get<QuestBook>();

    /// <summary>
    /// The ordinal order of the ids is the order of the story; OpenChapters, Next and Reach depend
    /// on it.
    /// </summary>
    IEnumerable<battle_chapter_mast_VO> Chapters =>
        Masters.Rows<battle_chapter_mast_VO>().Where(static row => row.chapter_id[0] == Story).OrderBy(static row => row.chapter_id, StringComparer.Ordinal);

    /// <summary>Those of the villages: the prologue is over before the journey begins.</summary>
    public IEnumerable<battle_quest_mast_VO> StoryQuests => Chapters.Where(static chapter => chapter.chapter_id != Prologue).SelectMany(QuestsOf);

    /// <summary>The story's next quest, or nothing when all is told.</summary>
    public string Next => Chapters.SelectMany(QuestsOf).FirstOrDefault(quest => !IsCleared(quest)) is { } next ? $"{next.chapter_id}-{next.quest_id}" : "";

    /// <summary>
    /// Key("a00004", "x", 2) gives "a00004-x-2". Marks are stored under this text, so another
    /// format would lose sight of those in existing saves.
    /// </summary>
    public static string Key(string chapter, string quest, int difficulty) => $"{chapter}-{quest}-{difficulty}";

    /// <summary>
    /// Null means not cleared. Open and IsCleared go by the presence of a mark and not by its
    /// Count, so storing an empty mark would already open what comes next.
    /// </summary>
    public QuestMark? MarkOf(battle_quest_dificality_mast_VO form) => Book.Cleared.GetValueOrDefault(Key(form.chapter_id, form.quest_id, form.dificality));

    public void Save() => request.Player.Set(Book);

    /// <summary>The forms of a quest that the player may fight now.</summary>
    public List<battle_quest_dificality_mast_VO> Open(battle_quest_mast_VO quest)
    {
        var open = new List<battle_quest_dificality_mast_VO>();
        // The first form without a mark is still added, and then the loop ends. With forms 1, 2
        // and 3 and a mark for 1, the result is 1 and 2; without marks it is 1 alone. This needs
        // the ascending order of FormsOf.
        foreach (var form in FormsOf(quest))
        {
            open.Add(form);
            if (MarkOf(form) is null)
                break;
        }
        return open;
    }

    /// <summary>Null when there is no such quest, or it is not the player's turn yet.</summary>
    public battle_quest_dificality_mast_VO? Find(string chapter, string quest, int difficulty)
    {
        if (chapter == Practice)
            return Masters.Find<battle_quest_dificality_mast_VO>(row => row.chapter_id == chapter && row.quest_id == quest && row.dificality == difficulty);
        // Story quests are searched among the open ones alone, so a quest that exists but lies
        // ahead gives null just like an unknown one. The form must then be open as well.
        var found = chapter.StartsWith(Story)
            ? OpenChapters().SelectMany(static open => open.Quests).FirstOrDefault(row => row.chapter_id == chapter && row.quest_id == quest)
            : new Events(request, this).FindQuest(chapter, quest);
        return found is not null
            ? Open(found).Find(form => form.dificality == difficulty)
            : null;
    }

    /// <summary>Clears what stands before that form of a quest. False when it doesn't come up even so.</summary>
    public bool Reach(string chapter, string quest, int difficulty)
    {
        // Both ways must come in the order of play, because each quest on them is marked until the
        // wanted one is met.
        var chapters = Events.IsOfOne(chapter) ? new Events(request, this).WayTo(chapter) : Chapters;
        foreach (var row in chapters.SelectMany(QuestsOf))
        {
            var isThere = row.chapter_id == chapter && row.quest_id == quest;
            // For an earlier quest the condition turns false as soon as its first form is marked,
            // so it gets just its easiest form, and none if it was cleared before. For the wanted
            // quest the forms below the wanted difficulty are marked: for difficulty 3 these are 1
            // and 2. TryAdd leaves existing marks with their counts and records as they are.
            foreach (var form in FormsOf(row).TakeWhile(form => isThere ? form.dificality != difficulty : !IsCleared(row)))
                Book.Cleared.TryAdd(Key(form.chapter_id, form.quest_id, form.dificality), new() { Count = 1 });
            if (isThere)
                break;
        }
        // An unknown chapter, quest or difficulty marks all that the walk passes and is noticed
        // here. The caller should save on true.
        return Find(chapter, quest, difficulty) is not null;
    }

    /// <summary>
    /// Yields the chapters up to and including the first with an uncleared quest, each with its
    /// open quests. The marks are read while the result is being enumerated.
    /// </summary>
    public IEnumerable<(battle_chapter_mast_VO Chapter, List<battle_quest_mast_VO> Quests)> OpenChapters()
    {
        foreach (var chapter in Chapters)
        {
            var quests = QuestsOf(chapter).ToList();
            var reached = quests.FindIndex(quest => !IsCleared(quest));
            // With the second of five quests uncleared, reached is 1 and the first two are taken.
            // When reached is -1 the chapter is complete, and the next one follows.
            yield return (chapter, reached < 0 ? quests : quests[..(reached + 1)]);
            if (reached >= 0)
                yield break;
        }
    }

    /// <summary>
    /// Expects the open quests of the chapter, not all of them; the total is counted from the
    /// tables.
    /// </summary>
    public JsonObject Describe(battle_chapter_mast_VO chapter, List<battle_quest_mast_VO> quests)
    {
        var all = QuestsOf(chapter).Count();
        // Of five quests with three open and two cleared, three remain and the flag is empty.
        // Quests that aren't open count as remaining.
        var cleared = quests.Count(IsCleared);
        return new()
        {
            ["chapter_id"] = chapter.chapter_id,
            ["flag"] = cleared == all ? "cleared" : cleared == 0 ? "new" : "",
            ["remain_quest"] = all - cleared,
            ["from_time"] = 0,
            ["to_time"] = 0,
            ["quest"] = new JsonArray([.. quests.Where(static quest => quest.quest_id[0] != 'f').Select(Describe)]),
            ["free_quest"] = new JsonArray([.. quests.Where(static quest => quest.quest_id[0] == 'f').Select(Describe)]),
        };
    }

    JsonObject Describe(battle_quest_mast_VO quest) => new()
    {
        ["quest_id"] = $"{quest.chapter_id}-{quest.quest_id}",
        ["enlist_chara_group_id"] = "",
        ["enlist_chara_group_id_to_time"] = 0,
        ["dificality"] = new JsonArray([.. Open(quest).Select(Describe)]),
    };

    /// <summary>
    /// Victories at rest are taken off clear_cnt, so a Count of 5 with 2 Rests is shown as 3.
    /// Missions may be shorter than the table's list, as in the marks that Reach makes; a missing
    /// entry reads as not done.
    /// </summary>
    JsonObject Describe(battle_quest_dificality_mast_VO form)
    {
        var mark = MarkOf(form);
        return new()
        {
            ["dificality"] = form.dificality,
            ["flag"] = mark is null ? "new" : "cleared",
            ["cost"] = form.cost,
            ["campaign_cost"] = Festival.CostOf(form.cost, request.Now),
            ["battle_item_info"] = Events.PriceOf(form) is { } price ? $"{price.Id}:{price.Count}" : "",
            ["clear_cnt"] = mark is null ? 0 : mark.Count - mark.Rests,
            ["continue_cnt"] = -1,
            ["limit_rank"] = 0,
            ["mission_clear"] = new JsonArray([.. MissionsOf(form).Select((_, index) => (JsonNode)(mark?.Missions.ElementAtOrDefault(index) ?? false))]),
            ["reward_order"] = new JsonArray("drop_reward", "first_clear"),
            ["drop_reward"] = Reward.DescribeAll(Drops.In(request, form.chapter_id)
                .Select(static drop => drop.Reward).DistinctBy(static reward => reward.Id), Masters),
            ["first_clear"] = Reward.DescribeAll(Reward.Read(form.first_clear_item_info), Masters),
        };
    }

    /// <summary>The rewards of a quest's missions, in their order.</summary>
    public List<battle_quest_mission_reward_mast_VO> MissionsOf(battle_quest_dificality_mast_VO form) =>
        [.. Masters.Rows<battle_quest_mission_reward_mast_VO>()
            .Where(row => row.chapter_id == form.chapter_id && row.quest_id == form.quest_id && row.dificality == form.dificality)
            .OrderBy(static row => row.mission_id)];

    /// <summary>
    /// Not sorted: the order in which Rows gives them decides which quest comes next.
    /// </summary>
    public IEnumerable<battle_quest_mast_VO> QuestsOf(battle_chapter_mast_VO chapter) =>
        Masters.Rows<battle_quest_mast_VO>().Where(row => row.chapter_id == chapter.chapter_id);

    /// <summary>
    /// Sorted from easy to hard, on which Open and Reach rely.
    /// </summary>
    public IEnumerable<battle_quest_dificality_mast_VO> FormsOf(battle_quest_mast_VO quest) =>
        Masters.Rows<battle_quest_dificality_mast_VO>()
            .Where(row => row.chapter_id == quest.chapter_id && row.quest_id == quest.quest_id).OrderBy(static row => row.dificality);

    /// <summary>
    /// Looks in the tables without asking whether the form is open. Null when they have no such
    /// row.
    /// </summary>
    public battle_quest_dificality_mast_VO? FormOf(Battle battle) =>
        Masters.Find<battle_quest_dificality_mast_VO>(row => row.chapter_id == battle.Chapter
            && row.quest_id == battle.Quest && row.dificality == battle.Difficulty);

    /// <summary>Counts a victory and tells the records that it broke.</summary>
    public QuestMark Record(battle_quest_dificality_mast_VO form, Request request, JsonObject answer)
    {
        // The first victory creates the mark, and that is what opens the next form or quest.
        var mark = Book.Cleared[Key(form.chapter_id, form.quest_id, form.dificality)] = MarkOf(form) ?? new();
        mark.Count++;
        // Rests counts along with Count while the lord is at rest, so their difference stays the
        // same.
        if (mark.IsAtRest)
            mark.Rests++;
        // At least 1, because a BestTime of 0 stands for no record yet.
        var time = Math.Clamp(request.Number("clear_time"), 1, int.MaxValue);
        // Clamped before the cast, so that a large number can't wrap into a negative one. A
        // request without a score counts as 0.
        var (combo, score) = ((int)Math.Clamp(request.Number("max_combo"), 0, int.MaxValue),
            (int)Math.Clamp(request.Data.ContainsKey("score") ? request.Number("score") : 0, 0, int.MaxValue));
        (answer["fastest_clear_time_before"], answer["highest_max_combo_before"], answer["highest_score_before"]) =
            (mark.BestTime, mark.BestCombo, mark.BestScore);
        // The old records must be in the answer before this. The first time replaces the 0, which
        // Math.Min would otherwise keep for good; later ones count if they are shorter.
        mark.BestTime = mark.BestTime == 0 ? time : Math.Min(mark.BestTime, time);
        (mark.BestCombo, mark.BestScore) = (Math.Max(mark.BestCombo, combo), Math.Max(mark.BestScore, score));
        (answer["fastest_clear_time_after"], answer["highest_max_combo_after"], answer["highest_score_after"]) =
            (mark.BestTime, mark.BestCombo, mark.BestScore);
        return mark;
    }

    /// <summary>Levels that a quest's shades have gained after so many victories.</summary>
    public int GrowthOf(battle_quest_dificality_mast_VO form, int victories) =>
        (int)((form.limit_add_lv_clear_cnt == 0 ? victories : Math.Min(victories, form.limit_add_lv_clear_cnt))
            * (Masters.Find<battle_quest_rarity_mast_VO>(row => row.chapter_id == form.chapter_id
                && row.quest_id == form.quest_id && row.dificality == form.dificality)?.map_clear_add_lv ?? 0));

    /// <summary>What a lord or a thing says in passing is no story that could be read alone.</summary>
    public static bool TellsStory(battle_quest_mast_VO quest) =>
        quest.scenario_id.Where(static (id, moment) => moment is not (BossAppears or ThingAppears) && id.Length > 0).Any();

    /// <summary>In any form.</summary>
    public bool IsCleared(battle_quest_mast_VO quest) => FormsOf(quest).Any(form => MarkOf(form) is not null);
}

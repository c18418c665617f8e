/*
 * Reads the answers that list quests whose story can be seen again. NormalQuestDeserialize handles
 * story parts and EventQuestDeserialize handles events; both hand their chapters to
 * ChapterDeserialize, whose flag tells the two formats apart. At each level entries are sorted by
 * number, since the order of the answer is not relied on. Nothing is stored here: the lists go
 * back to the caller.
 */
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

public static partial class QuestProxy
{
    /// <summary>Events of these kinds tell no story, or none that stays.</summary>
    static readonly string[] withoutArchive = [EVENT_TYPE_SPECIAL, EVENT_TYPE_CHALLENGE_EVENT, EVENT_TYPE_MARATHON_EVENT, EVENT_TYPE_HIGHLEVEL_EVENT,
        EVENT_TYPE_LEVELUP_EVENT, EVENT_TYPE_COOP, EVENT_TYPE_PVP, EVENT_TYPE_PVP2, EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT,
        EVENT_TYPE_EXP_TRAINING_EVENT, EVENT_TYPE_ACCESSORY_TRIAL_EVENT, EVENT_TYPE_TRAINING, EVENT_TYPE_OLD_BREEDING_EVENT, EVENT_TYPE_AVAN];

    public static List<ArchivePartVO> NormalQuestDeserialize(IEnumerable<Dictionary<string, object?>> responseList) => [.. responseList
        .Select(static entry =>
        {
            // The reader fills the plain properties; the chapters are nested under another key and
            // are added by hand.
            var part = AnswerReader.Read<ArchivePartVO>(entry);
            part.chapter_list = ChapterDeserialize(DictionaryUtil.GetObjects(entry, "chapter"), true);
            return part;
        })
        .Where(static part => part.part_no > 0)
        .OrderBy(static part => part.part_no)];

    /// <summary>
    /// An event is dropped when its id is empty or "0", when it has no row in the event master, or
    /// when its type is in withoutArchive. The sort skips two letters, so "ev170501" counts as
    /// 170501; an id without a readable number counts as 0 and comes first.
    /// </summary>
    public static List<ArchiveEventVO> EventQuestDeserialize(IEnumerable<Dictionary<string, object?>> responseList) => [.. responseList
        .Where(static entry => DictionaryUtil.GetString(entry, "event_id") is { } id && !id.IsNullOrNullStringOrEmpty() && id != "0"
            && event_control_mast_Proxy.GetEventControlMastFromEventId(id) is { } row && !withoutArchive.Contains(row.event_type))
        .Select(static entry =>
        {
            var read = AnswerReader.Read<ArchiveEventVO>(entry);
            read.chapter_list = ChapterDeserialize(DictionaryUtil.GetObjects(entry, "chapter"), false);
            return read;
        })
        .OrderBy(static entry => IdNumber.Of(entry.event_id, 2))];

    /// <summary>Chapters without a story are left out, and so is the practice.</summary>
    public static List<ArchiveChapterVO> ChapterDeserialize(IEnumerable<Dictionary<string, object?>> responseList, bool isNormalQuest)
    {
        var chapters = new List<ArchiveChapterVO>();
        foreach (var entry in responseList)
        {
            var chapter_id = DictionaryUtil.GetString(entry, "chapter_id");
            if (chapter_id == HIDE_TUTORIAL_QUEST)
                continue;
            // The story sends bare quest ids, and being listed counts as cleared. Events send
            // objects with their own clear_flag, which may be false.
            var quests = isNormalQuest
                ? DictionaryUtil.GetListString(entry, "quest_ids")
                    .ConvertAll(id => new ArchiveQuestVO { chapter_id = chapter_id, quest_id = id, is_clear = true })
                : EventQuestListDeserialize(chapter_id, DictionaryUtil.GetObjects(entry, "quest"));
            // An event chapter whose quests were all filtered out is left out as well. Quests sort
            // by the number after the first letter, so "q00012" counts as 12.
            if (quests.Count > 0)
                chapters.Add(new() { chapter_id = chapter_id, quest_list = [.. quests.OrderBy(static quest => IdNumber.Of(quest.quest_id))] });
        }
        return [.. chapters.OrderBy(static chapter => IdNumber.Of(chapter.chapter_id))];
    }

    /// <summary>
    /// Keeps a quest only if its master row names at least one usable scenario id. A quest unknown
    /// to the master gives null, which is not true, and drops out too.
    /// </summary>
    public static List<ArchiveQuestVO> EventQuestListDeserialize(string chapterId, IEnumerable<Dictionary<string, object?>> responseList) => [.. responseList
        .Where(entry => battle_quest_mast_Proxy.Get_battle_quest_VO_From_id(chapterId, DictionaryUtil.GetString(entry, "quest_id"))
            ?.scenario_id.Exists(static id => !id.IsNullOrNullStringOrEmpty()) == true)
        .Select(entry => new ArchiveQuestVO
        {
            chapter_id = chapterId, quest_id = DictionaryUtil.GetString(entry, "quest_id"), is_clear = DictionaryUtil.GetBool(entry, "clear_flag")
        })];
}

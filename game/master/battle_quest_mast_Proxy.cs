/*
 * Finds quests by chapter, by quest id or by tutorial progress. No key is indexed, so each lookup
 * walks the rows in table order, and that order also decides a quest's number in its chapter.
 * While a reload runs there are no rows, and the lookups answer null, an empty list, "" or 0.
 */
namespace Tomoshibi;

public sealed class battle_quest_mast_Proxy : SingletonProxy<battle_quest_mast_Proxy, battle_quest_mast_VOs, battle_quest_mast_VO>
{
    public static battle_quest_mast_VO? Get_battle_quest_VO_From_id(string a_chapter_id, string a_quest_id) =>
        Find((a_chapter_id, a_quest_id), static (row, key) => row.chapter_id == key.a_chapter_id && row.quest_id == key.a_quest_id);

    /// <summary>
    /// Keeps the table's order, which Get_quest_number_From_quest_id counts by: the third row of a
    /// chapter is number 2.
    /// </summary>
    public static List<battle_quest_mast_VO> Get_battle_quest_VO_list_From_id(string a_chapter_id) =>
        FindAll(a_chapter_id, static (row, chapter) => row.chapter_id == chapter);

    public static battle_quest_mast_VO? Get_battle_quest_VO_From_tutorial_progress(int progress) =>
        Find(progress, static (row, wanted) => row.tutorial_progress == wanted);

    /// <summary>Every quest that teaches something.</summary>
    public static List<battle_quest_mast_VO> Get_battle_quest_VOs_From_tutorial_progress() =>
        FindAll(0, static (row, none) => row.tutorial_progress != none);

    /// <summary>Empty when no chapter has the quest.</summary>
    public static string Get_chapter_id_From_quest_id(string a_quest_id) => FindQuest(a_quest_id)?.chapter_id ?? "";

    /// <summary>The quest's place in its chapter, from 0; also 0 when no chapter has it.</summary>
    public static int Get_quest_number_From_quest_id(string a_quest_id) =>
        FindQuest(a_quest_id) is { } quest ? Get_battle_quest_VO_list_From_id(quest.chapter_id).IndexOf(quest) : 0;

    /// <summary>
    /// Looks at the quest id alone, so if two chapters share an id, the first row decides both
    /// chapter and number.
    /// </summary>
    static battle_quest_mast_VO? FindQuest(string quest_id) => Find(quest_id, static (row, quest) => row.quest_id == quest);
}

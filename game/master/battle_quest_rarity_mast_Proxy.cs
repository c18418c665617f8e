/*
 * Finds the rarity rows of a quest at one difficulty and builds the names of their battle maps. Of
 * collects the rows for a chapter, quest and difficulty, and both the list of rarities and their
 * count come from it. Nothing is indexed, so these lookups scan the table.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed class battle_quest_rarity_mast_Proxy : SingletonProxy<battle_quest_rarity_mast_Proxy, battle_quest_rarity_mast_VOs, battle_quest_rarity_mast_VO>
{
    public static battle_quest_rarity_mast_VO? Get_battle_quest_rarity_VO_From_id(string chapter_id, string quest_id, int dificality, int rarity) =>
        Find((chapter_id, quest_id, dificality, rarity), static (row, key) =>
            row.chapter_id == key.chapter_id && row.quest_id == key.quest_id && row.dificality == key.dificality && row.rarity == key.rarity);

    /// <summary>
    /// In table order, not sorted; a rarity with two rows appears twice.
    /// </summary>
    public static List<int> Get_battle_quest_rarity_List_From_id(string chapter_id, string quest_id, int dificality) =>
        Of(chapter_id, quest_id, dificality).ConvertAll(static row => row.rarity);

    /// <summary>
    /// The number of rows, not the highest rarity in them: rows of rarity 1, 2 and 5 give 3.
    /// </summary>
    public static int GetRareWaveMaximumValue(string chapter_id, string quest_id, int difficulty) => Of(chapter_id, quest_id, difficulty).Count;

    public static string GetBattleMapFileName(battle_quest_rarity_mast_VO rarity_mast) =>
        GetBattleMapFileName(rarity_mast.chapter_id, rarity_mast.quest_id, rarity_mast.dificality, rarity_mast.rarity);

    /// <summary>
    /// Difficulty and rarity are padded to two digits: "c1", "q2", 1 and 3 give "c1-q2-01-03".
    /// </summary>
    public static string GetBattleMapFileName(string chapter_id, string quest_id, int dificality, int rarity) =>
        string.Format(CultureInfo.InvariantCulture, "{0}-{1}-{2:D2}-{3:D2}", chapter_id, quest_id, dificality, rarity);

    static List<battle_quest_rarity_mast_VO> Of(string chapter_id, string quest_id, int dificality) =>
        FindAll((chapter_id, quest_id, dificality), static (row, key) =>
            row.chapter_id == key.chapter_id && row.quest_id == key.quest_id && row.dificality == key.dificality);
}

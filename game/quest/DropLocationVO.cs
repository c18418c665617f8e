/*
 * Carries an item's id with the quests and requests that give it. DropProxy.Read builds it, and
 * the dialog shows its lists one after the other, quests first.
 */
namespace Tomoshibi;

/// <summary>Where an item can be had.</summary>
public sealed class DropLocationVO(string drop_id, List<DropLocationListToQuestVO>? quests, List<DropLocationListToRequestVO>? requests)
{
    public DropLocationVO() : this("", [], []) { }

    public string drop_id { get; set; } = drop_id;
    public List<DropLocationListToQuestVO>? drop_quest_location_list { get; set; } = quests;
    public List<DropLocationListToRequestVO>? drop_request_location_list { get; set; } = requests;

    /// <summary>
    /// A missing list counts as zero: null quests and two requests give 2.
    /// </summary>
    public int GetDropLocationCount() => (drop_quest_location_list?.Count ?? 0) + (drop_request_location_list?.Count ?? 0);
}

public sealed class DropLocationListToQuestVO(string chapter_id, string quest_id, int dificality, int rarity)
{
    public string chapter_id { get; set; } = chapter_id;
    public string quest_id { get; set; } = quest_id;
    /// <summary>
    /// The dialog shows only 1 to 5 and hides the row for other values.
    /// </summary>
    public int dificality { get; set; } = dificality;
    public int rarity { get; set; } = rarity;
}

public sealed class DropLocationListToRequestVO(string request_type_id, string request_id)
{
    public string request_type_id { get; set; } = request_type_id;
    public string request_id { get; set; } = request_id;
}

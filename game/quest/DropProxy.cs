namespace Tomoshibi;

/// <summary>Asks where an item can be had.</summary>
public static class DropProxy
{
    public static readonly BaseProxy m_DropLocation = new();

    public static void DropLocation(string dropId, Action<DropLocationVO>? callback) =>
        m_DropLocation.Ask("DropList", new() { ["drop_id"] = dropId }, data => callback?.Invoke(Read(dropId, data)));

    /// <summary>A quest stands there once for each difficulty.</summary>
    public static DropLocationVO Read(string dropId, Dictionary<string, object?> data) => new(dropId,
        [.. AnswerReader.ReadList<DropLocationListToQuestVO>(data, "quest").DistinctBy(static place => (place.chapter_id, place.quest_id, place.dificality))],
        AnswerReader.ReadList<DropLocationListToRequestVO>(data, "request"));
}

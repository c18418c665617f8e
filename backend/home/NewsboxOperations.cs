/*
 * Serves the player's letters: listing them, reading one, and marking or deleting them. The list
 * first collects what is due and saves it, while the changing operations go through Change, which
 * loads the newsbox, applies one action and saves.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class NewsboxOperations
{
    [Operation("/api/newsbox/list")]
    static JsonObject List(Request request)
    {
        new Follows(request).TakeAnswers();
        var letters = new Newsbox(request);
        letters.Collect();
        letters.Save();
        return new() { ["total_count"] = letters.All.Count, ["news"] = new JsonArray([.. letters.All.Select(Newsbox.Describe)]) };
    }

    [Operation("/api/newsbox/detail")]
    static JsonObject Detail(Request request)
    {
        // Looking at a letter doesn't mark it as read; that takes a call of its own. An unknown id
        // is refused.
        var letter = new Newsbox(request).Find(request.Number("news_id"));
        return new() { ["message"] = letter.Message, ["read_time"] = letter.Read };
    }

    [Operation("/api/newsbox/read")]
    static JsonObject Read(Request request) => Change(request, letters =>
    {
        // An unknown id throws before Change gets to save.
        foreach (var id in request.Numbers("news_id"))
            letters.Open(letters.Find(id));
    });

    [Operation("/api/newsbox/readall")]
    static JsonObject ReadAll(Request request) => Change(request, static letters => letters.OpenAll());

    /// <summary>
    /// Ids that match no letter are passed over here, unlike in Read.
    /// </summary>
    [Operation("/api/newsbox/delete")]
    static JsonObject Delete(Request request) => Change(request, letters => letters.Remove(request.Numbers("news_id").ToHashSet()));

    /// <summary>
    /// Unread letters stay.
    /// </summary>
    [Operation("/api/newsbox/deleteall")]
    static JsonObject DeleteAll(Request request) => Change(request, static letters => letters.Clear());

    static JsonObject Change(Request request, Action<Newsbox> change)
    {
        var letters = new Newsbox(request);
        change(letters);
        letters.Save();
        return [];
    }
}

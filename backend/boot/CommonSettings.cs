/*
 * Hands the client its general settings, even without a session. Usual builds the defaults, then
 * the server's own CommonSettings go over them by name.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class CommonSettings
{
    [Operation("/api/common/getstaticdata", NeedsSession = false)]
    static JsonObject Get(Request request)
    {
        var settings = Usual(request);
        // Cloned because a JsonNode can have only one parent, and the next call needs the server's
        // values again.
        foreach (var (name, value) in request.Server.CommonSettings)
            settings[name] = value?.DeepClone();
        return settings;
    }

    static JsonObject Usual(Request request) => new()
    {
        ["is_obt_progress"] = false,
        ["is_show_opening_movie"] = true,
        ["is_force_delete_assetbundles"] = false,
        ["limit_dl_file_num_to_zip"] = -1,
        ["is_show_review"] = false,
        ["opening_movie_file_name"] = ContentOffers.FilmOf(request, "opening"),
        ["title_events"] = Events.DescribeTitle(request.Now),
        ["debug_user"] = 0,
    };
}

using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class RequestBook
{
    [Operation("/api/request/check")]
    static JsonObject Check(Request request)
    {
        var rank = new Members(request).Rank;
        return new()
        {
            ["slots"] = new JsonArray([.. Members.RequestRanks.Select((needed, index) => rank >= needed
                ? new JsonObject { ["slot_no"] = index + 1, ["status"] = "empty" }
                : new JsonObject { ["slot_no"] = index + 1, ["status"] = "unreleased", ["release_rank"] = needed })]),
        };
    }

    /// <summary>Nobody asks for anything of their own accord.</summary>
    [Operation("/api/request/proposal")]
    static JsonObject? Proposal(Request request) => null;
}

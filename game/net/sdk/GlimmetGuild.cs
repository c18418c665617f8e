/*
 * Covers the platform's guild functions: finding and changing guilds, joining them directly or by
 * request, managing members and points, and storing data. Each method only names its function,
 * lists its arguments and hands both handlers to Request; no guild state is kept here. Methods
 * that read any guild take its id, while those that change a guild or its data send none. Argument
 * names are written partly as guildId and partly as guild_id, and must stay as they are for each
 * function.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Guilds of players.</summary>
public sealed class GlimmetGuild : GlimmetAPIBase<GlimmetGuild>
{
    /// <summary>
    /// Meant for sortOrder in GetGuildRequests.
    /// </summary>
    public static class RequestOrder
    {
        public const int ORDER_DESC = 0;
        public const int ORDER_ASC = 1;
    }

    public static GlimmetAPICallContext GetGuildRecord(int guildId, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetGuildRecord", onSuccess, onError, ("guildId", guildId));
    /// <summary>
    /// Takes many ids in one request, where GetGuildRecord takes one.
    /// </summary>
    public static GlimmetAPICallContext GetGuildRecords(IReadOnlyList<int>? guildIds, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetGuildRecords", onSuccess, onError, ("guildIds", List(guildIds)));
    public static GlimmetAPICallContext GetMyGuildRecord(OnSuccess? onSuccess, OnError? onError) => Request("GetMyGuildRecord", onSuccess, onError);
    public static GlimmetAPICallContext GetMyGuildStatus(OnSuccess? onSuccess, OnError? onError) => Request("GetMyGuildStatus", onSuccess, onError);
    /// <summary>
    /// Looks guilds up by their players: the ids are those of players, not of guilds, and both are
    /// plain ints to the compiler.
    /// </summary>
    public static GlimmetAPICallContext GetPlayerGuildRecords(IReadOnlyList<int>? playerIds, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetPlayerGuildRecords", onSuccess, onError, ("playerIds", List(playerIds)));
    public static GlimmetAPICallContext GetGuildPolicyRecords(OnSuccess? onSuccess, OnError? onError) => Request("GetGuildPolicyRecords", onSuccess, onError);
    /// <summary>
    /// The criteria's members come first and page and ipp follow at the same level. No sort order
    /// can be given.
    /// </summary>
    public static GlimmetAPICallContext SearchGuilds(GlimmetGuildCriteria? criteria, int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("SearchGuilds", onSuccess, onError, [.. Members(criteria), ("page", page), ("ipp", ipp)]);
    /// <summary>
    /// policyId is a number the caller must have; GetGuildPolicyRecords asks for the policies.
    /// </summary>
    public static GlimmetAPICallContext CreateGuild(string? name, string? description, int policyId, bool autoAccept, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreateGuild", onSuccess, onError, ("name", name), ("description", description), ("policyId", policyId), ("autoAccept", autoAccept));
    /// <summary>
    /// The policy and both flags are not nullable and always go along. A caller that wants to
    /// change only the name must pass the present values of these, or it sends others in their
    /// place. isRecruiting can be set here but not in CreateGuild.
    /// </summary>
    public static GlimmetAPICallContext UpdateGuild(string? name, string? description,
        int policyId, bool autoAccept, bool isRecruiting, OnSuccess? onSuccess, OnError? onError) =>
        Request("UpdateGuild", onSuccess, onError, ("name", name), ("description", description),
            ("policyId", policyId), ("autoAccept", autoAccept), ("isRecruiting", isRecruiting));
    public static GlimmetAPICallContext DeleteGuild(OnSuccess? onSuccess, OnError? onError) => Request("DeleteGuild", onSuccess, onError);
    /// <summary>
    /// Sends the same single argument as SendGuildRequest; only the function's name tells joining
    /// from asking to join.
    /// </summary>
    public static GlimmetAPICallContext JoinGuild(int guild_id, OnSuccess? onSuccess, OnError? onError) =>
        Request("JoinGuild", onSuccess, onError, ("guild_id", guild_id));
    public static GlimmetAPICallContext LeaveGuild(OnSuccess? onSuccess, OnError? onError) => Request("LeaveGuild", onSuccess, onError);
    public static GlimmetAPICallContext SendGuildRequest(int guild_id, OnSuccess? onSuccess, OnError? onError) =>
        Request("SendGuildRequest", onSuccess, onError, ("guild_id", guild_id));
    /// <summary>
    /// Takes no guild id, so the caller can't say here which guild the request was for.
    /// </summary>
    public static GlimmetAPICallContext DeleteGuildRequest(OnSuccess? onSuccess, OnError? onError) => Request("DeleteGuildRequest", onSuccess, onError);
    /// <summary>
    /// Here sortOrder comes after page and ipp, while the methods of GlimmetBbs put it before them.
    /// All three are ints, so a call in the other order compiles.
    /// </summary>
    public static GlimmetAPICallContext GetGuildRequests(int page, int ipp, int sortOrder, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetGuildRequests", onSuccess, onError, ("page", page), ("ipp", ipp), ("sortOrder", sortOrder));
    /// <summary>
    /// The request is named by the player who made it, not by an id of its own.
    /// </summary>
    public static GlimmetAPICallContext AcceptGuildRequest(int player_id, OnSuccess? onSuccess, OnError? onError) =>
        Request("AcceptGuildRequest", onSuccess, onError, ("player_id", player_id));
    public static GlimmetAPICallContext RejectGuildRequest(int player_id, OnSuccess? onSuccess, OnError? onError) =>
        Request("RejectGuildRequest", onSuccess, onError, ("player_id", player_id));
    /// <summary>
    /// The list goes under playerIds, while the single form above uses player_id.
    /// </summary>
    public static GlimmetAPICallContext RejectGuildRequests(IReadOnlyList<int>? playerIds, OnSuccess? onSuccess, OnError? onError) =>
        Request("RejectGuildRequests", onSuccess, onError, ("playerIds", List(playerIds)));
    public static GlimmetAPICallContext GetGuildMembers(int guildId, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetGuildMembers", onSuccess, onError, ("guildId", guildId));
    /// <summary>
    /// The counterpart of GetGuildMembers that needs no guild id.
    /// </summary>
    public static GlimmetAPICallContext GetMyGuildMembers(OnSuccess? onSuccess, OnError? onError) => Request("GetMyGuildMembers", onSuccess, onError);
    public static GlimmetAPICallContext DeleteGuildMember(int playerId, OnSuccess? onSuccess, OnError? onError) =>
        Request("DeleteGuildMember", onSuccess, onError, ("playerId", playerId));
    /// <summary>
    /// The ids go through List, and index goes on as given, with no check against the list's
    /// length.
    /// </summary>
    public static GlimmetAPICallContext ArrangeGuildMemberOrder(IReadOnlyList<int>? memberPlayerIds, int index, OnSuccess? onSuccess, OnError? onError) =>
        Request("ArrangeGuildMemberOrder", onSuccess, onError, ("memberPlayerIds", List(memberPlayerIds)), ("index", index));
    public static GlimmetAPICallContext ResignGuildMaster(OnSuccess? onSuccess, OnError? onError) => Request("ResignGuildMaster", onSuccess, onError);
    /// <summary>
    /// True sets the denial and false lifts it, so one function serves both ways.
    /// </summary>
    public static GlimmetAPICallContext SetDenyGuildMasterFlag(bool denyFlag, OnSuccess? onSuccess, OnError? onError) =>
        Request("SetDenyGuildMasterFlag", onSuccess, onError, ("denyFlag", denyFlag));
    public static GlimmetAPICallContext ClaimGuildPoint(OnSuccess? onSuccess, OnError? onError) => Request("ClaimGuildPoint", onSuccess, onError);
    /// <summary>
    /// The caller gives the amount, which ClaimGuildPoint does not let it do. It goes on as given,
    /// zero and negative numbers included.
    /// </summary>
    public static GlimmetAPICallContext DonateGuildPoint(int point, OnSuccess? onSuccess, OnError? onError) =>
        Request("DonateGuildPoint", onSuccess, onError, ("point", point));
    /// <summary>
    /// The data is a string to this method, which neither parses nor checks it.
    /// </summary>
    public static GlimmetAPICallContext SaveGuildData(string? name, string? guildData, OnSuccess? onSuccess, OnError? onError) =>
        Request("SaveGuildData", onSuccess, onError, ("name", name), ("guildData", guildData));
    /// <summary>
    /// Many names share one guildData string; nothing here splits it among them.
    /// </summary>
    public static GlimmetAPICallContext SaveGuildDataBulk(IReadOnlyList<string?>? names, string? guildData, OnSuccess? onSuccess, OnError? onError) =>
        Request("SaveGuildDataBulk", onSuccess, onError, ("names", List(names)), ("guildData", guildData));
    /// <summary>
    /// Reads several names of one guild at once, so one request can fetch what several calls of
    /// SaveGuildData stored.
    /// </summary>
    public static GlimmetAPICallContext GetGuildData(int guildId, IReadOnlyList<string?>? names, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetGuildData", onSuccess, onError, ("guildId", guildId), ("names", List(names)));
    /// <summary>
    /// Sends neither a guild nor a player id, only the name and the data.
    /// </summary>
    public static GlimmetAPICallContext SaveGuildMemberData(string? name, string? guildMemberData, OnSuccess? onSuccess, OnError? onError) =>
        Request("SaveGuildMemberData", onSuccess, onError, ("name", name), ("guildMemberData", guildMemberData));
    /// <summary>
    /// Takes one name, unlike GetGuildData with its list, and no player id, so a caller can't
    /// narrow the request to one member.
    /// </summary>
    public static GlimmetAPICallContext GetGuildMemberData(int guildId, string? name, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetGuildMemberData", onSuccess, onError, ("guildId", guildId), ("name", name));
}

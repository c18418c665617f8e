using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Named sets of data that the platform keeps for a player.</summary>
public sealed class GlimmetPlayerData : GlimmetAPIBase<GlimmetPlayerData>
{
    public const string DEFAULT_PLAYER_DATA_NAME = "base";
    public static readonly IReadOnlyList<string> DEFAULT_PLAYER_DATA_NAMES = [DEFAULT_PLAYER_DATA_NAME];

    public enum SearchOrder { NONE = 0, KEY_ASC = 1, KEY_DESC = 2, UPDATED_AT_ASC = 4, UPDATED_AT_DESC = 8 }

    public static GlimmetAPICallContext LoadPlayerData(IReadOnlyList<string?>? names, bool withToken, OnSuccess? onSuccess, OnError? onError) =>
        Request("LoadPlayerData", onSuccess, onError, ("names", List(names)), ("withToken", withToken));
    public static GlimmetAPICallContext SavePlayerData(IReadOnlyList<string?>? names, string? playerData,
        bool replace, IReadOnlyList<long>? inventoryIds, string? token, OnSuccess? onSuccess, OnError? onError) =>
        Request("SavePlayerData", onSuccess, onError, ("names", List(names)), ("playerData", playerData),
            ("replace", replace), ("inventoryIds", List(inventoryIds)), ("token", token));
    public static GlimmetAPICallContext GetPlayerData(IReadOnlyList<long>? ids, IReadOnlyList<string?>? names, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetPlayerData", onSuccess, onError, ("ids", List(ids)), ("names", List(names)));
    public static GlimmetAPICallContext DeletePlayerData(IReadOnlyList<string?>? names, OnSuccess? onSuccess, OnError? onError) =>
        Request("DeletePlayerData", onSuccess, onError, ("names", List(names)));
    public static GlimmetAPICallContext SearchForPlayer(GlimmetPlayerCriteria? criteria,
        IReadOnlyList<string?>? names, int order, int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("SearchForPlayer", onSuccess, onError, [.. Members(criteria), ("names", List(names)), ("order", order), ("page", page), ("ipp", ipp)]);
    public static GlimmetAPICallContext LoadPlayerData(IReadOnlyList<string?>? names, OnSuccess? onSuccess, OnError? onError) =>
        LoadPlayerData(names, false, onSuccess, onError);
    public static GlimmetAPICallContext SavePlayerData(IReadOnlyList<string?>? names, string? playerData,
        bool replace, IReadOnlyList<long>? inventoryIds, OnSuccess? onSuccess, OnError? onError) =>
        SavePlayerData(names, playerData, replace, inventoryIds, null, onSuccess, onError);
}

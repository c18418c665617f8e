using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Large enemies that stay where they are until many players have beaten them.</summary>
public sealed class GlimmetStationaryRaidboss : GlimmetAPIBase<GlimmetStationaryRaidboss>
{
    public static GlimmetAPICallContext EncounterRaidboss(string? uniqueKey, OnSuccess? onSuccess, OnError? onError) =>
        Request("EncounterRaidboss", onSuccess, onError, ("uniqueKey", uniqueKey));
    public static GlimmetAPICallContext GetTotalKilledCount(string? uniqueKey, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetTotalKilledCount", onSuccess, onError, ("uniqueKey", uniqueKey));
    public static GlimmetAPICallContext InterruptRaidboss(string? uniqueKey, OnSuccess? onSuccess, OnError? onError) =>
        Request("InterruptRaidboss", onSuccess, onError, ("uniqueKey", uniqueKey));
    public static GlimmetAPICallContext GetMyRaidbossCounts(OnSuccess? onSuccess, OnError? onError) => Request("GetMyRaidbossCounts", onSuccess, onError);
    public static GlimmetAPICallContext GetMyRaidbosses(OnSuccess? onSuccess, OnError? onError) => Request("GetMyRaidbosses", onSuccess, onError);
    public static GlimmetAPICallContext GetMyRecentRaidbosses(int count, bool onlyMyEncountered, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetMyRecentRaidbosses", onSuccess, onError, ("count", count), ("onlyMyEncountered", onlyMyEncountered));
    public static GlimmetAPICallContext GetRaidboss(int entityId, int playerCount,
        IReadOnlyList<string?>? namespaces, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetRaidboss", onSuccess, onError, ("entityId", entityId), ("playerCount", playerCount), ("namespaces", List(namespaces)));
    public static GlimmetAPICallContext GetRaidbosses(IReadOnlyList<int>? entityIds, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetRaidbosses", onSuccess, onError, ("entityIds", List(entityIds)));
    public static GlimmetAPICallContext GetJoinPlayerCount(IReadOnlyList<int>? entityIds, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetJoinPlayerCount", onSuccess, onError, ("entityIds", List(entityIds)));
    public static GlimmetAPICallContext JoinRaidboss(int entityId, OnSuccess? onSuccess, OnError? onError) =>
        Request("JoinRaidboss", onSuccess, onError, ("entityId", entityId));
    public static GlimmetAPICallContext LeaveRaidboss(int entityId, OnSuccess? onSuccess, OnError? onError) =>
        Request("LeaveRaidboss", onSuccess, onError, ("entityId", entityId));
    public static GlimmetAPICallContext RequestRaidbossHelp(int entityId, int playerCount,
        IReadOnlyList<string?>? namespaces, OnSuccess? onSuccess, OnError? onError) =>
        Request("RequestRaidbossHelp", onSuccess, onError, ("entityId", entityId), ("playerCount", playerCount), ("namespaces", List(namespaces)));
    public static GlimmetAPICallContext SetRaidbossRewardsReceivedAndSave(int entityId,
        IReadOnlyList<string?>? names, string? playerData, bool replace, OnSuccess? onSuccess, OnError? onError) =>
        Request("SetRaidbossRewardsReceivedAndSave", onSuccess, onError, ("entityId", entityId),
            ("names", List(names)), ("playerData", playerData), ("replace", replace));
    public static GlimmetAPICallContext AttackRaidbossAndSave(int entityId, int damage, int attackPlayerCount, GlimmetStationaryRaidbossEffectData? effectData,
        IReadOnlyList<string?>? namespacesForResponse, IReadOnlyList<string?>? namespacesForSave,
        string? playerData, string? attackData, bool replace, OnSuccess? onSuccess, OnError? onError) =>
        Request("AttackRaidbossAndSave", onSuccess, onError,
            [("entityId", entityId), ("damage", damage), ("attackPlayerCount", attackPlayerCount),
                .. Members(effectData), ("namespacesForResponse", List(namespacesForResponse)),
                ("namespacesForSave", List(namespacesForSave)), ("playerData", playerData), ("attackData", attackData), ("replace", replace)]);
}

/*
 * Starts the platform's achievement calls. The arguments are packed by name into one JSON object,
 * and Request sends it to the library's entry named after this class and the operation, such as
 * GlimmetAchievementGetAchievementRecords, so renaming the class changes the entry. The context
 * that comes back can cancel the call; the outcome goes to onSuccess or onError.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Achievements of the platform.</summary>
public sealed class GlimmetAchievement : GlimmetAPIBase<GlimmetAchievement>
{
    /// <summary>
    /// Keys of "a" and null go out as a list of "a" alone; a missing list is still written, as
    /// null.
    /// </summary>
    public static GlimmetAPICallContext GetAchievementRecords(IReadOnlyList<string?>? keys, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetAchievementRecords", onSuccess, onError, ("keys", List(keys)));
    public static GlimmetAPICallContext ClaimAchievementPrizes(IReadOnlyList<string?>? keys, OnSuccess? onSuccess, OnError? onError) =>
        Request("ClaimAchievementPrizes", onSuccess, onError, ("keys", List(keys)));
    /// <summary>
    /// A null playerData is left out of the object, unlike the lists, and both flags are written
    /// even when false.
    /// </summary>
    public static GlimmetAPICallContext ClaimAchievementPrizesAndSave(IReadOnlyList<string?>? keys, IReadOnlyList<string?>? names,
        string? playerData, bool asReceived, bool replace, OnSuccess? onSuccess, OnError? onError) =>
        Request("ClaimAchievementPrizesAndSave", onSuccess, onError, ("keys", List(keys)),
            ("names", List(names)), ("playerData", playerData), ("asReceived", asReceived), ("replace", replace));
    public static GlimmetAPICallContext ClaimAchievementPrizesSetInventoryClosedAt(IReadOnlyList<string?>? keys,
        int inventoryClosedAt, OnSuccess? onSuccess, OnError? onError) =>
        Request("ClaimAchievementPrizesSetInventoryClosedAt", onSuccess, onError, ("keys", List(keys)), ("inventoryClosedAt", inventoryClosedAt));
    /// <summary>
    /// Leaves replace at true.
    /// </summary>
    public static GlimmetAPICallContext ClaimAchievementPrizesAndSave(IReadOnlyList<string?>? keys,
        IReadOnlyList<string?>? names, string? playerData, bool asReceived, OnSuccess? onSuccess, OnError? onError) =>
        ClaimAchievementPrizesAndSave(keys, names, playerData, asReceived, true, onSuccess, onError);
    /// <summary>
    /// Leaves asReceived at false and replace at true.
    /// </summary>
    public static GlimmetAPICallContext ClaimAchievementPrizesAndSave(IReadOnlyList<string?>? keys,
        IReadOnlyList<string?>? names, string? playerData, OnSuccess? onSuccess, OnError? onError) =>
        ClaimAchievementPrizesAndSave(keys, names, playerData, false, true, onSuccess, onError);
    /// <summary>
    /// No shorter overload fills in the flags here, so the caller must give both.
    /// </summary>
    public static GlimmetAPICallContext ClaimAchievementPrizesAndSaveSetInventoryClosedAt(IReadOnlyList<string?>? keys, IReadOnlyList<string?>? names,
        string? playerData, bool asReceived, bool replace, int inventoryClosedAt, OnSuccess? onSuccess, OnError? onError) =>
        Request("ClaimAchievementPrizesAndSaveSetInventoryClosedAt", onSuccess, onError, ("keys", List(keys)), ("names", List(names)),
            ("playerData", playerData), ("asReceived", asReceived), ("replace", replace), ("inventoryClosedAt", inventoryClosedAt));
}

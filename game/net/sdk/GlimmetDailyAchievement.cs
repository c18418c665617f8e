/*
 * Reads the player's daily achievements and claims their prizes, naming achievements by lists of
 * unique keys. Each method passes its arguments to Request by name, and the outcome goes to one of
 * the two handlers.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Achievements of a day.</summary>
public sealed class GlimmetDailyAchievement : GlimmetAPIBase<GlimmetDailyAchievement>
{
    public static GlimmetAPICallContext GetDailyAchievementRecords(OnSuccess? onSuccess, OnError? onError) =>
        Request("GetDailyAchievementRecords", onSuccess, onError);
    /// <summary>
    /// The list goes through List under the name unique_keys, which the claims use too.
    /// </summary>
    public static GlimmetAPICallContext GetDailyAchievementRecordsByUniqueKeys(IReadOnlyList<string?>? unique_keys, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetDailyAchievementRecordsByUniqueKeys", onSuccess, onError, ("unique_keys", List(unique_keys)));
    public static GlimmetAPICallContext ClaimDailyAchievementPrizes(IReadOnlyList<string?>? unique_keys, OnSuccess? onSuccess, OnError? onError) =>
        Request("ClaimDailyAchievementPrizes", onSuccess, onError, ("unique_keys", List(unique_keys)));
    /// <summary>
    /// Joins a claim with saving player data in one request, so both share one pair of handlers and
    /// a caller can't tell from them which half failed unless the error says so.
    /// </summary>
    public static GlimmetAPICallContext ClaimDailyAchievementPrizesAndSave(IReadOnlyList<string?>? unique_keys,
        IReadOnlyList<string?>? names, string? playerData, bool asReceived, bool replace, OnSuccess? onSuccess, OnError? onError) =>
        Request("ClaimDailyAchievementPrizesAndSave", onSuccess, onError, ("unique_keys", List(unique_keys)),
            ("names", List(names)), ("playerData", playerData), ("asReceived", asReceived), ("replace", replace));
}

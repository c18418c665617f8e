/*
 * Sends the player's year and month of birth, and asks for the age zone or for a comparison of
 * ages with other players.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>The player's month of birth.</summary>
public sealed class GlimmetBirthday : GlimmetAPIBase<GlimmetBirthday>
{
    /// <summary>
    /// No day is sent, and the two numbers go on unchecked by this method.
    /// </summary>
    public static GlimmetAPICallContext SetBirthday(int year, int month, OnSuccess? onSuccess, OnError? onError) =>
        Request("SetBirthday", onSuccess, onError, ("year", year), ("month", month));
    public static GlimmetAPICallContext GetAgeZone(OnSuccess? onSuccess, OnError? onError) => Request("GetAgeZone", onSuccess, onError);
    public static GlimmetAPICallContext JudgeAgeMatching(IReadOnlyList<int>? player_ids, OnSuccess? onSuccess, OnError? onError) =>
        Request("JudgeAgeMatching", onSuccess, onError, ("player_ids", List(player_ids)));
}

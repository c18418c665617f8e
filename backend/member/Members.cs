/*
 * Applies the rules of rank, limits and refilling stocks to a player's profile and purse. The
 * constructor reads both and brings the three stocks up to the time of the request, so whatever
 * describes or changes them afterwards starts from current points. Rank and the limits that hang
 * on it are worked out from experience at each reading and never stored.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>A player's account with its rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Members
{
    public const int HighestRank = 100;
    public const int Follows = 50;
    public const int BoxLimit = 500;

    const int ActionPointSeconds = 300;
    const int EventKeySeconds = 3600;
    const int MaxEventKeys = 5;
    /// <summary>The clock beside them shows no hours.</summary>
    const int BoostSeconds = 3600;
    const int MaxBoosts = 3;

    public static readonly Levels Ranks = new(100);
    /// <summary>The ranks that open the places for requests.</summary>
    public static readonly int[] RequestRanks = [1, 1, 5, 15, 30];

    readonly Request request;

    public Members(Request request)
    {
        this.request = request;
        Profile = request.Player.Get<Profile>();
        Purse = request.Player.Get<Purse>();
        // The profile must be in place by now, as the maximum comes from its experience. Whole
        // steps of 300 seconds count and the rest is kept: 50 points and 700 seconds give 52, with
        // 100 seconds towards the next.
        Profile.ActionPoints.Update(MaxActionPoints, ActionPointSeconds, request.Now);
        Profile.EventKeys.Update(MaxEventKeys, EventKeySeconds, request.Now);
        Profile.Boosts.Update(MaxBoosts, BoostSeconds, request.Now);
    }

    public Profile Profile { get; }
    public Purse Purse { get; }
    public int Rank => Ranks.Of(Profile.Exp, HighestRank);
    public int MaxActionPoints => 60 + Rank;
    /// <summary>How many people may be away on requests.</summary>
    public int MaxRequests => RequestRanks.Count(needed => Rank >= needed);

    public JsonObject ActionPoints => Profile.ActionPoints.Describe(MaxActionPoints, ActionPointSeconds);
    public JsonObject EventKeys => Profile.EventKeys.Describe(MaxEventKeys, EventKeySeconds);
    public JsonObject Boosts => Profile.Boosts.Describe(MaxBoosts, BoostSeconds);

    public void FillStocks()
    {
        // A surplus of action points survives, while keys and boosts are set to exactly their
        // maximum.
        Profile.ActionPoints.Points = Math.Max(Profile.ActionPoints.Points, MaxActionPoints);
        Profile.EventKeys.Points = MaxEventKeys;
        Profile.Boosts.Points = MaxBoosts;
    }

    /// <summary>Each new rank fills the action points.</summary>
    public void Grow(long exp)
    {
        // Remembered before the experience changes, since Rank follows it at once and the
        // comparison below would find no rise.
        var rank = Rank;
        Profile.Exp = Math.Min(Profile.Exp + exp, Ranks.StartOf(HighestRank));
        if (Rank > rank)
            Profile.ActionPoints.Points = Math.Max(Profile.ActionPoints.Points, MaxActionPoints);
    }

    public void Save()
    {
        request.Player.Set(Profile);
        request.Player.Set(Purse);
    }
}

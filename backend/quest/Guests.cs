using System.Globalization;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Players who lend somebody for a battle.</summary>
static class Guests
{
    const int Shown = 20;
    const int ThanksADay = 10;

    static readonly Reward thanks = new('C', "", 200);

    public static string TokenOf(long id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Whoever lends somebody finds thanks in the present box, the borrower's in one piece.</summary>
    public static void Thank(Request owner, string borrower)
    {
        var (profile, today) = (owner.Player.Get<Profile>(), GameDay.Of(owner.Now));
        if (profile.ThankedOn != today)
            (profile.ThankedOn, profile.ThankedTimes) = (today, 0);
        if (Residents.IsOne(owner.Player.Id) || profile.ThankedTimes == ThanksADay)
            return;
        profile.ThankedTimes++;
        owner.Player.Set(profile);

        // Letters of presents may have colours; a name has none.
        var (presents, words) = (new Presents(owner), $"{borrower.Replace('<', '＜')}さんの道で、あなたの灯りが光りました。");
        if (presents.Waiting.FirstOrDefault(present => present.Message == words) is { } waiting)
            waiting.Reward = (thanks with { Count = Reward.Read(waiting.Reward)[0].Count + thanks.Count }).ToString();
        else
            presents.Add(words, [thanks]);
        presents.Save();
    }

    public static List<Request> Others(Request request, Follows follows)
    {
        Residents.Settle(request);
        var players = request.Server.Store.All("SELECT account FROM state WHERE feature = 'Profile' ORDER BY account DESC LIMIT 100")
            .Where(id => !Residents.IsOne(id));
        // However many the player follows, friends among other players are always there.
        var followed = follows.Road.Follows.Keys.Reverse().OrderBy(Residents.IsOne).ThenByDescending(id => follows.AreFriends(id, inRaces: false));
        return [.. followed.Concat(players).Where(id => id != request.Player.Id && !Residents.IsNeighbour(id) && follows.MayMeet(id))
            .Distinct().Select(id => MemberOperations.Other(request, id))
            .Where(static other => other.Player.Get<Profile>().Name.Length > 0).Take(Shown - Residents.NeighbourIds.Count())
            .Concat(Residents.NeighbourIds.Select(id => MemberOperations.Other(request, id)))];
    }

    /// <summary>The person that the player asks for, if their owner lends them, or did when the player chose.</summary>
    public static (Request Owner, Person Person) Borrow(Request request)
    {
        var (token, wanted) = (request.Text("helper_token"), request.Text("helper_chara_id"));
        if (!long.TryParse(token, NumberStyles.None, CultureInfo.InvariantCulture, out var id) || id == request.Player.Id)
            throw new Refusal("errors.parameter.invalid");
        var owner = MemberOperations.Other(request, id);
        var characters = Residents.PeopleOf(owner, request);
        if (characters.FindForm(wanted) is not { } person
            || !Residents.IsNeighbour(id) && !characters.Favorites.Contains(person.Group) && person.ReplacedOn != GameDay.Of(request.Now))
            throw new Refusal("errors.member.nosuchchara");
        return (owner, person);
    }

    /// <summary>Whoever of the owner's people may help. Neighbours know who goes along already, and send somebody else.</summary>
    public static void Describe(Request request, Request owner, JsonObject helper)
    {
        if (Residents.IsNeighbour(owner.Player.Id))
            Residents.LendFree(request, owner, helper);
        else
            new Characters(owner).DescribeFavorites(helper);
    }
}

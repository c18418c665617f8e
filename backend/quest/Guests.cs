using System.Globalization;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Players who lend somebody for a battle.</summary>
static class Guests
{
    const int Shown = 20;
    /// <summary>Below the numbers of players.</summary>
    const long FirstResident = 9001;
    const int ThanksADay = 10;

    static readonly Reward thanks = new('C', "", 200);

    /// <summary>They live at the house, so that nobody goes out alone. No device can open their accounts.</summary>
    static readonly (string Name, string Words, string Award)[] residents =
    [
        ("ランプ屋のヨネ", "油はけちらないのよ。", "aw0003"),
        ("夜番のトメキチ", "足もとに、気をつけてな。", "aw0002"),
        ("手紙くばりのハナ", "となり村まで、ひとっ走り！", "aw0001"),
    ];

    /// <summary>Whom they send, the first who is free: who tells the story's first chapter, then who can be met later.</summary>
    static readonly string[] lent = ["c01001", "c00690", "c00780", "c00130", "c00440", "c00850", "c00320", "c00910", "c00210", "c02350", "c01630", "c00570"];

    public static string TokenOf(long id) => id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Whoever lends somebody finds thanks in the present box, the borrower's in one piece.</summary>
    public static void Thank(Request owner, string borrower)
    {
        var (profile, today) = (owner.Player.Get<Profile>(), GameDay.Of(owner.Now));
        if (profile.ThankedOn != today)
            (profile.ThankedOn, profile.ThankedTimes) = (today, 0);
        if (owner.Player.Id >= FirstResident && owner.Player.Id < FirstResident + residents.Length || profile.ThankedTimes == ThanksADay)
            return;
        profile.ThankedTimes++;
        owner.Player.Set(profile);

        var (presents, words) = (new Presents(owner), $"{borrower}さんの道で、あなたの灯りが光りました。");
        if (presents.Waiting.FirstOrDefault(present => present.Message == words) is { } waiting)
            waiting.Reward = (thanks with { Count = Reward.Read(waiting.Reward)[0].Count + thanks.Count }).ToString();
        else
            presents.Add(words, [thanks]);
        presents.Save();
    }

    public static List<Request> Others(Request request)
    {
        var found = Newest(request);
        if (found.Count > 0)
            return found;
        for (var i = 0; i < residents.Length; i++)
            Settle(request, i);
        return Newest(request);
    }

    /// <summary>The person that the player asks for, if their owner lends them.</summary>
    public static (Request Owner, Person Person) Borrow(Request request)
    {
        var (token, wanted) = (request.Text("helper_token"), request.Text("helper_chara_id"));
        if (!long.TryParse(token, NumberStyles.None, CultureInfo.InvariantCulture, out var id) || id == request.Player.Id)
            throw new Refusal("errors.parameter.invalid");
        var owner = MemberOperations.Other(request, id);
        var characters = new Characters(owner);
        return characters.FindForm(wanted) is { } person && (IsResident(id) || characters.Favorites.Contains(person.Group)) ? (owner, person) : throw new Refusal("errors.member.nosuchchara");
    }

    /// <summary>Whoever of the owner's people may help. Residents know who goes along already, and send somebody else.</summary>
    public static void Describe(Request request, Request owner, JsonObject helper)
    {
        var characters = new Characters(owner);
        if (!IsResident(owner.Player.Id))
        {
            characters.DescribeFavorites(helper);
            return;
        }
        // The last of them stands first in the list.
        var free = lent.OrderBy(id => Parties.IsMember(request.Player, id)).ElementAt((int)(FirstResident + residents.Length - 1 - owner.Player.Id));
        var accessories = new Accessories(owner);
        var person = CharacterSeed.GiveReady(characters, accessories, free);
        accessories.Save();
        characters.Save();
        // What he wears is known to whoever looks after it was kept.
        characters = new(owner);
        (helper["favorite_chara"], helper["helper_chara"]) = (characters.Describe(person), characters.Describe(person));
        helper["element_favorite_chara"] = new JsonArray();
    }

    static bool IsResident(long id) => id - FirstResident is var place && place >= 0 && place < residents.Length;

    static List<Request> Newest(Request request)
    {
        var others = new List<Request>();
        for (var last = long.MaxValue; others.Count < Shown
            && request.Server.Store.One("SELECT id FROM account WHERE id < $0 AND id <> $1 ORDER BY id DESC LIMIT 1", last, request.Player.Id) is long id; last = id)
            if (MemberOperations.Other(request, id) is var other && other.Player.Get<Profile>().Name.Length > 0)
                others.Add(other);
        return others;
    }

    static void Settle(Request request, int index)
    {
        var store = request.Server.Store;
        store.Run("INSERT INTO account (id, uuid, salt, token) VALUES ($0, $1, $2, $3)", FirstResident + index, Guid.NewGuid().ToString(), Guid.NewGuid().ToString(), "");
        var guest = new Request(request.Server, new Player(store, FirstResident + index), request.Data, request.Now);
        foreach (var seed in request.Server.Seeds)
            seed.Plant(guest, AccountStart.Ready);

        var profile = guest.Player.Get<Profile>();
        (profile.Name, profile.Words, profile.Award) = residents[index];
        guest.Player.Set(profile);
    }
}

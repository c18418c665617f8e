/*
 * Holds the rules for sending characters away: who may go where, how long it takes, what hurrying
 * costs and what they bring home. An Errand is put into the RequestBook by Begin and removed by
 * End; whether it is done follows from its times and the request's clock, so nothing has to run
 * when it ends. All methods of an object share one book, and changes stay in memory until Save.
 * The chance for an excellent result and the choice of a parcel are drawn anew on each call, so a
 * caller should ask once and keep the result.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's requests with their rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Requests(Request request)
{
    /// <summary>
    /// From this length on the type of the request decides the parcel; shorter ones all bring the
    /// same.
    /// </summary>
    const int LongMinutes = 240;
    /// <summary>
    /// One in four turns out excellent without a liking for it.
    /// </summary>
    const int HappyEvery = 4;
    /// <summary>
    /// One silver for each ten minutes begun, but at least ten, and one gold for each ten silver
    /// begun.
    /// </summary>
    const int SilverMinutes = 10, LeastSilver = 10, SilverForGold = 10;
    const long Day = 24 * 60 * 60_000;
    /// <summary>
    /// Added to the parcel of whoever had their story answered.
    /// </summary>
    const string Thanks = "I:itm20013:1";
    const string Gifts = "gft";
    /// <summary>Who offers to go by themselves.</summary>
    static readonly string[] proposers = ["c01001", "c02350", "c01630", "c00570"];
    /// <summary>The far side of the river is reached with this chapter.</summary>
    const string Nails = "rt0000305", River = "a00004";

    /// <summary>
    /// The tales that exist. Tale composes an id and gives it out just if it stands in the list it
    /// was handed.
    /// </summary>
    static readonly string[] talesOnTheWay = ["ev09010200", "ev09010300", "ev09020200", "ev09030100"];
    static readonly string[] talesOnReturn = ["ev09010500", "ev09020500", "ev09030500", "ev09040500"];

    /// <summary>
    /// The one book that all methods here read and change.
    /// </summary>
    readonly RequestBook book = request.Player.Get<RequestBook>();
    readonly Characters characters = new(request);

    public RequestBook Book => book;
    long Now => request.Now.ToUnixTimeMilliseconds();
    Masters Masters => request.Server.Masters;
    string Favorite => characters.Favorites[Characters.MainFavorite];

    /// <summary>
    /// For callers that have a Player and no Requests. The method below asks this object's book
    /// instead, with changes that aren't saved yet.
    /// </summary>
    public static bool IsAway(Player player, string group) => player.Get<RequestBook>().Errands.Exists(errand => errand.Group == group);
    bool IsAway(string group) => book.Errands.Exists(errand => errand.Group == group);

    /// <summary>
    /// An unknown number is refused, so callers get an errand and no null.
    /// </summary>
    public Errand Find(long number) => book.Errands.Find(errand => errand.No == number) ?? throw new Refusal("errors.parameter.invalid");
    /// <summary>
    /// Null when the tables have no such request; Begin refuses then, and the method for errands
    /// puts an empty row in its place.
    /// </summary>
    request_mast_VO? RowOf(string type, string id) => Masters.Find<request_mast_VO>(row => row.request_type_id == type && row.request_id == id);
    /// <summary>Whoever set out on one that the tables no longer have comes back as from a short way.</summary>
    public request_mast_VO RowOf(Errand errand) => RowOf(errand.Type, errand.Id) ?? new();
    /// <summary>
    /// Done from the very millisecond of its end.
    /// </summary>
    public bool IsDone(Errand errand) => EndOf(errand) <= Now;
    /// <summary>Who set out a day later than now did so under a wrong clock, and would be away until then.</summary>
    public long EndOf(Errand errand) => errand.From > Now + Day ? Now : errand.To;
    /// <summary>
    /// Rounded up: 125 minutes left make 13 silver. 40 minutes would make 4 and are raised to 10.
    /// Being done is tested first, or the least price would be asked for it.
    /// </summary>
    public int Silver(Errand errand) =>
        IsDone(errand) ? 0 : Math.Max(LeastSilver, (int)((errand.To - Now + SilverMinutes * 60_000 - 1) / (SilverMinutes * 60_000)));
    /// <summary>
    /// Rounded up as well: 13 silver are 2 gold, 10 are 1, and 0 stays 0.
    /// </summary>
    public int Gold(Errand errand) => (Silver(errand) + SilverForGold - 1) / SilverForGold;

    public IEnumerable<request_mast_VO> Open => Masters.Rows<request_mast_VO>().Where(IsOpen);

    /// <summary>
    /// One request has a condition, all others are open. The story is looked at for that one alone,
    /// and each quest of the chapter must be cleared in some form.
    /// </summary>
    public bool IsOpen(request_mast_VO row) =>
        row.request_type_id + row.request_id != Nails
        || new Quests(request) is var quests && quests.StoryQuests.Where(static quest => quest.chapter_id == River).All(quests.IsCleared);

    public Errand Begin(int slot, string type, string id, string group)
    {
        // Slots count from 1. A slot, a person and a request can each be in one errand at a time,
        // and all is checked before anything changes.
        if (slot < 1 || slot > new Members(request).MaxRequests || RowOf(type, id) is not { } row || !IsOpen(row) || characters.Find(group) is null
            || book.Errands.Exists(errand => errand.Slot == slot || errand.Group == group) || IsUnderWay(type, id))
            throw new Refusal("errors.parameter.invalid");
        // The end is fixed at the start, so a later change of the duration in the tables doesn't
        // move it. 60_000L makes the product a long.
        var errand = new Errand
        {
            No = request.Server.Store.Next("errand"), Slot = slot, Type = type, Id = id,
            Group = group, From = Now, To = Now + row.duration_minute * 60_000L
        };
        book.Errands.Add(errand);
        book.Known.Add(type + id);
        // Whoever greets at home is leaving, so another is drawn from those still there. The
        // errand has to be in the book by now, or the one who leaves could be drawn. With nobody
        // left it is empty, and the guide greets.
        if (group == Favorite || group == book.StandIn)
            book.StandIn = characters.All.Where(person => !IsAway(person.Group)).ToList() is { Count: > 0 } atHome
                ? atHome[request.Random.Next(atHome.Count)].Group : "";
        return errand;
    }

    /// <summary>The favourite greets at home again, and anybody else in place of the guide.</summary>
    public void End(Errand errand)
    {
        // If the favourite is still away, whoever returns takes over just from the guide; a
        // StandIn that is empty or can't be found counts as the guide. Another character who
        // greets keeps the place.
        book.Errands.Remove(errand);
        if (errand.Group == Favorite)
            book.StandIn = "";
        else if (IsAway(Favorite) && (characters.Find(book.StandIn)?.Id ?? characters.Guide) == characters.Guide)
            book.StandIn = errand.Group;
    }

    /// <summary>Whoever likes the request does it as well as can be, and others now and then.</summary>
    public bool IsExcellent(Errand errand) => Likes(errand.Group, errand.Type + errand.Id) || request.Random.Next(HappyEvery) == 0;

    /// <summary>
    /// The character's row lists liked requests as type and id joined, with commas between them. A
    /// person or row that isn't found likes nothing.
    /// </summary>
    bool Likes(string group, string id) => characters.Find(group) is { } person && characters.RowOf(person.Id)?.good_request_id.Split(',').Contains(id) == true;

    /// <summary>What happens to who likes the way; empty when nothing does, or when it was heard.</summary>
    public string TaleOnTheWay(Errand errand) => errand.Heard || IsDone(errand) ? "" : Tale(errand, talesOnTheWay);

    /// <summary>Told once, as soon as who likes the way comes back from it.</summary>
    public string TaleOnReturn(Errand errand) => Tale(errand, talesOnReturn) is var tale && book.Tales.Contains(tale) ? "" : tale;

    /// <summary>
    /// Takes the last two characters of the type and the whole id: type rt00001 with id 02 gives
    /// ev09010200, which is on the list for the way. Empty when the person doesn't like the request
    /// or no such tale exists.
    /// </summary>
    string Tale(Errand errand, string[] tales) =>
        Likes(errand.Group, errand.Type + errand.Id) && $"ev09{errand.Type[^2..]}{errand.Id}00" is var tale && tales.Contains(tale) ? tale : "";

    /// <summary>
    /// Once a day, where somebody who has time likes to go; null when nobody asks. Players first learn from their own requests what it is about.
    /// </summary>
    public JsonObject? Propose()
    {
        // The lowest free slot. Since slots start at 1, the default 0 means that all are taken.
        var slot = Enumerable.Range(1, new Members(request).MaxRequests).FirstOrDefault(slot => !book.Errands.Exists(errand => errand.Slot == slot));
        // Requests in the deeds are counted when one is finished, so one that was merely begun
        // isn't enough.
        if (slot == 0 || request.Player.Get<Deeds>().Requests.Count == 0 || book.ProposedOn == GameDay.Of(request.Now))
            return null;
        // Pairs each proposer who is at home with the open requests they like and nobody is on.
        // OfType drops those for whom FindForm gives null.
        var offers = proposers.Select(characters.FindForm).OfType<Person>().Where(person => !IsAway(person.Group))
            .SelectMany(person => Open.Where(row => Likes(person.Group, row.request_type_id + row.request_id)
                && !IsUnderWay(row.request_type_id, row.request_id)).Select(row => (person, row)))
            .ToList();
        // The day isn't marked here, so somebody may still ask later on the same day, for example
        // once a proposer is back.
        if (offers.Count == 0)
            return null;
        book.ProposedOn = GameDay.Of(request.Now);
        // Each pair is equally likely, so who likes more of the open requests asks more often.
        var (person, chosen) = offers[request.Random.Next(offers.Count)];
        // Nothing begins yet: the proposal names a free slot, and Begin checks everything again.
        var proposal = Describe(slot, chosen.request_type_id, chosen.request_id, person.Group);
        proposal["scenario_id"] = person.Id + "20101";
        proposal["request_proposal_no"] = request.Server.Store.Next("proposal");
        return proposal;
    }

    bool IsUnderWay(string type, string id) => book.Errands.Exists(errand => errand.Type == type && errand.Id == id);

    /// <summary>What somebody who comes back has in the bag.</summary>
    public List<Reward> Parcel(Errand errand, bool excellent)
    {
        // A row missing from the tables has a duration of 0 and so leads to the common parcel.
        var choices = Choices(errand.Type, RowOf(errand));
        var parcel = choices[request.Random.Next(choices.Count)];
        // A count of 2 becomes 4. The thank-you is added after this and isn't doubled.
        if (excellent)
            parcel = parcel.ConvertAll(static reward => reward with { Count = reward.Count * 2 });
        return errand.Answered ? [.. parcel, .. Reward.Read(Thanks)] : parcel;
    }

    /// <summary>One of these comes back.</summary>
    public List<List<Reward>> Choices(string type, request_mast_VO row) => (row.duration_minute >= LongMinutes ? type : "") switch
    {
        "rt00001" => [Reward.Read("I:itm10003:2")],
        "rt00002" => [Reward.Read("I:itm10002:3")],
        "rt00003" => [Reward.Read("A:r00901"), Reward.Read("A:r00902")],
        "rt00004" => [.. Masters.Rows<item_mast_VO>().Where(static item => item.item_type == Gifts).Select(static item => Reward.Read($"I:{item.item_id}:2"))],
        _ => [Reward.Read("C:500;I:itm10001:1")],
    };

    /// <summary>Everybody who has come back since this was last asked.</summary>
    public List<Errand> TakeReturned()
    {
        // FindAll makes its own list before Told is set, so the marking doesn't empty it. Saved at
        // once, and just if somebody came back, so that nobody is reported twice.
        var returned = book.Errands.FindAll(errand => !errand.Told && IsDone(errand));
        returned.ForEach(static errand => errand.Told = true);
        if (returned.Count > 0)
            Save();
        return returned;
    }

    public void Save() => request.Player.Set(book);

    /// <summary>
    /// The place of a rank in RequestRanks, plus 1, is the number of the slot it releases.
    /// </summary>
    public JsonArray Slots() => [.. Members.RequestRanks.Select((rank, index) => Slot(index + 1, rank))];

    public JsonObject Slot(int number, int rank)
    {
        // The rank is looked at first: a slot above the player's rank is shown as unreleased,
        // whatever the book says.
        if (new Members(request).Rank < rank)
            return new() { ["slot_no"] = number, ["status"] = "unreleased", ["release_rank"] = rank };
        return book.Errands.Find(errand => errand.Slot == number) is { } errand ? Describe(errand) : new() { ["slot_no"] = number, ["status"] = "empty" };
    }

    public JsonObject Describe(Errand errand)
    {
        // Starts with what a proposal shows too, and adds what a begun errand has.
        var described = Describe(errand.Slot, errand.Type, errand.Id, errand.Group);
        described["status"] = IsDone(errand) ? "completed" : "requesting";
        described["request_no"] = errand.No;
        described["from_time"] = errand.From;
        // EndOf and not To, so that the time agrees with the status when a wrong clock has set the
        // start too far ahead.
        described["to_time"] = EndOf(errand);
        described["support_scenario_id"] = TaleOnTheWay(errand);
        // Both fees are 0 once the errand is done.
        described["return_fee"] = new JsonObject { ["G"] = Gold(errand), ["S"] = Silver(errand) };
        return described;
    }

    public JsonObject Describe(int slot, string type, string id, string group)
    {
        // The group must belong to the player's characters, or this is null. Begin checks it, and
        // Propose picks from them.
        var person = characters.Find(group)!;
        return new()
        {
            ["slot_no"] = slot,
            ["request_type_id"] = type,
            ["request_id"] = id,
            ["chara"] = new JsonObject
            {
                ["chara_id"] = person.Id, ["chara_group_id"] = group,
                ["level"] = characters.LevelOf(person), ["trust_level"] = Characters.TrustLevelOf(person)
            },
            ["clear_cnt"] = CountOf(type, id),
        };
    }

    /// <summary>
    /// A request is new until it is first begun. Begun but not yet finished, it has an empty flag,
    /// and after the first finish it is cleared. The rewards of all possible parcels are shown,
    /// though one parcel is drawn.
    /// </summary>
    public JsonArray List() => [.. Open.Select(row => new JsonObject
    {
        ["request_type_id"] = row.request_type_id,
        ["request_id"] = row.request_id,
        ["flag"] = CountOf(row.request_type_id, row.request_id) > 0 ? "cleared" : book.Known.Contains(row.request_type_id + row.request_id) ? "" : "new",
        ["clear_cnt"] = CountOf(row.request_type_id, row.request_id),
        ["drop_reward"] = Reward.DescribeAll(Choices(row.request_type_id, row).SelectMany(static choice => choice), Masters),
    })];

    /// <summary>
    /// Counts finished errands; aborted ones don't appear in the deeds.
    /// </summary>
    int CountOf(string type, string id) => request.Player.Get<Deeds>().Requests.GetValueOrDefault(type + id);
}

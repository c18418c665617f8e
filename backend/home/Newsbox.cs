using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>A player's letters with their rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Newsbox(Request request)
{
    const string House = "NC", Story = "CS", Back = "RQ", Draw = "FG";
    const int Kept = 100;
    const int Month = 30;

    readonly NewsBook book = request.Player.Get<NewsBook>();

    public IReadOnlyList<News> All => book.Letters;
    public int Unread => book.Letters.Count(static letter => letter.IsUnread);

    long Now => request.Now.ToUnixTimeMilliseconds();

    public News Find(long id) => book.Letters.Find(letter => letter.Id == id) ?? throw new Refusal("errors.parameter.invalid");

    /// <param name="about">The kind in two letters, then what it is about, between colons.</param>
    /// <param name="received">Now, unless it came while the player was away.</param>
    public void Send(string about, string message = "", string draw = "", long? received = null)
    {
        var letter = new News { Id = request.Server.Store.Next("letter"), About = about, Message = message, Draw = draw, Received = received ?? Now };
        // Below all that came after it; one that came under a wrong clock, later than now, did not.
        book.Letters.Insert(book.Letters.FindLastIndex(other => other.Received > letter.Received && other.Received <= Now) + 1, letter);
        if (book.Letters.Count > Kept)
            book.Letters.RemoveRange(Kept, book.Letters.Count - Kept);
    }

    /// <summary>One that came under a wrong clock, later than now, counts as read too.</summary>
    public void Open(News letter) => letter.Read = Math.Max(letter.Received, Now);

    public void OpenAll() => book.Letters.ForEach(Open);

    public void Clear() => book.Letters.RemoveAll(static letter => !letter.IsUnread);
    public void Remove(IReadOnlySet<long> ids) => book.Letters.RemoveAll(letter => ids.Contains(letter.Id));
    /// <summary>Who has been met waits no longer.</summary>
    public void Remove(Errand errand) => book.Letters.RemoveAll(letter => letter.About == About(errand));

    static string About(Errand errand) => $"{Back}:{errand.Type}:{errand.Id}";

    /// <summary>Whatever is due by now has come.</summary>
    public void Collect()
    {
        var days = request.Player.Get<Profile>().Days;
        Write("first", days >= 1, "ミオより", "たよりは、ここにとどきます。読まなくても、怒りません。");
        Write("monday", days > 1 && GameDay.WeekdayOf(request.Now) == DayOfWeek.Monday, "ベニオより", "再演ですの。主役がせりふを三つ覚えました。\n四つのうち、ですわ。");
        Write("month", days >= Month, "トキワより", "ひと月かい。茶柱も、もう顔なじみだねえ。");
        var requests = new Requests(request);
        foreach (var errand in requests.TakeReturned())
            Send(About(errand), received: requests.EndOf(errand));
        TellOfMending();
        TellOfLight();
        TellOfStories();
    }

    public void Save() => request.Player.Set(book);

    public static JsonObject Describe(News letter) => new()
    {
        ["news_id"] = letter.Id,
        ["gacha_control_id"] = letter.Draw,
        ["news_info"] = letter.About,
        ["receive_time"] = letter.Received,
        ["read_time"] = letter.Read,
        ["expire_time"] = 0,
    };

    void Write(string key, bool isDue, string sender, string words)
    {
        if (isDue && book.Sent.Add(key))
            Send(House, sender + "\n" + words);
    }

    /// <summary>Who comes for the first time knows no other floor.</summary>
    void TellOfMending()
    {
        if (request.Server.LastMaintenance is not { } mended)
            return;
        var key = $"mended {mended.ToUnixTimeMilliseconds()}";
        if (book.OpenStories is null)
            book.Sent.Add(key);
        Write(key, true, "ガンテツより", "床板をかえた。きしむ音が恋しい者は、言え。もどす。");
    }

    /// <summary>Who comes for the first time finds it at the gate. The bell of the week before rings no more.</summary>
    void TellOfLight()
    {
        var draws = new Gachas(request);
        if (!book.Sent.Add($"light {draws.Week}") || book.OpenStories is null)
            return;
        book.Letters.RemoveAll(static letter => letter.Draw.Length > 0);
        Send(Draw, draw: draws.LightOfWeek);
    }

    /// <summary>Whoever has a new story writes; what could be read from the start, or was read already, is no news.</summary>
    void TellOfStories()
    {
        var characters = new Characters(request);
        var open = characters.All.SelectMany(person => characters.OpenStoriesOf(person).Select(story => (person.Id, story.scenario_id))).ToList();
        if (book.OpenStories is { } known)
            foreach (var (person, _) in open.Where(story => !known.Contains(story.scenario_id)
                && characters.FindForm(story.Id)?.ReadStories.Contains(story.scenario_id) != true)
                .DistinctBy(static story => story.Id))
                Send($"{Story}:{person}");
        book.OpenStories = [.. open.Select(static story => story.scenario_id)];
    }
}

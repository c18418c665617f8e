namespace Tomoshibi.Backend;

/// <summary>What a series of achievements counts, and how much each of its levels asks for.</summary>
sealed record Series(string Category, int Number, Series.Step[] Steps, Func<Series.Books, int> Count)
{
    const string RoundShade = "o00010", HeavyShade = "o05010";
    const int HardForm = 3;

    public static readonly Series[] All =
    [
        new("general", 1, [1, 3, (7, "aw0006"), (30, "aw0022"), (100, "aw0023")], static books => books.Profile.Days),
        new("general", 2, [3, 30, (100, "aw0017")], static books => books.Deeds.Of(Deed.Gift)),
        new("general", 3, [1, 10, 30], static books => books.Deeds.Of(Deed.Care)),
        new("quest", 1, [(1, "aw0001"), (10, "aw0002"), 50, 200, 1000], static books => books.Deeds.Of(Deed.Quest)),
        new("quest", 2, [(5, "aw0009"), (10, "aw0010"), (15, "aw0011")], static books => books.Quests.StoryQuests.Count(books.Quests.IsCleared)),
        new("quest", 3, [1, 5, 15], static books => books.Quests.StoryQuests.Count(quest => books.Quests.Book.Cleared.ContainsKey(Quests.Key(quest.chapter_id, quest.quest_id, HardForm)))),
        new("quest", 4, [10, 40, 100, 130], static books => books.Quests.Book.Cleared.Values.Sum(static mark => mark.Missions.Count(static achieved => achieved))),
        new("quest", 5, [1, 10, (50, "aw0014"), 150], static books => books.Deeds.Of(Deed.Lord)),
        new("request", 1, [1, (10, "aw0015"), 50, 200], static books => books.Deeds.Of(Deed.Request)),
        new("request", 2, [1, 10, 50], static books => books.Deeds.Of(Deed.Excellent)),
        new("request", 3, [5, 10, (20, "aw0016")], static books => books.Deeds.Requests.Count),
        new("powerup", 1, [1, 10, 50], static books => books.Deeds.Of(Deed.SkillPowerUp)),
        new("powerup", 2, [1, (10, "aw0019"), 50], static books => books.Deeds.Of(Deed.EquipPowerUp)),
        new("powerup", 3, [1, 5, 20], static books => books.Deeds.Of(Deed.SkillLimitOver) + books.Deeds.Of(Deed.EquipLimitOver)),
        new("powerup", 4, [6, 36, (108, "aw0020"), 288], static books => books.Characters.All.Sum(static person => person.Souls.Count)),
        new("collect", 1, [5, 8, 10, (12, "aw0018")], static books => books.Characters.All.Count),
        new("crusade", 1, [(50, "aw0004"), 300, (1000, "aw0005"), 5000], static books => books.Deeds.Of(Deed.Enemy)),
        new("crusade", 2, [100, (500, "aw0013"), 2000], static books => books.Deeds.Kills.GetValueOrDefault(RoundShade)),
        new("crusade", 3, [10, (100, "aw0012"), 300], static books => books.Deeds.Kills.GetValueOrDefault(HeavyShade)),
        new("level", 1, [5, 10, 20, 30], static books => books.Rank),
        new("level", 2, [10, 30, 50, 70], static books => books.Characters.All.Select(books.Characters.LevelOf).DefaultIfEmpty().Max()),
        new("books", 1, [1, (5, "aw0003"), 15, 30], static books => books.Deeds.Of(Deed.Story) + books.Characters.All.Sum(static person => person.ReadStories.Count)),
        new("books", 2, [5, 10, 20, (35, "aw0007")], static books => books.Characters.All.Select(Characters.TrustLevelOf).DefaultIfEmpty().Max()),
        new("gacha", 1, [1, 50, (200, "aw0021"), 500], static books => books.Deeds.Of(Deed.Gacha)),
        new("coop", 1, [1, (10, "aw0024"), 50], static books => books.Deeds.Of(Deed.Coop) + books.Deeds.Of(Deed.Race)),
    ];

    /// <summary>By level.</summary>
    static readonly string[] pay = ["C:1000", "S:30", "S:50", "S:100", "S:150"];

    /// <summary>A title comes first: the client shows it only there.</summary>
    public string PayOf(int level) => Steps[level - 1].Title is { Length: > 0 } title ? $"W:{title};{pay[level - 1]}" : pay[level - 1];

    /// <summary>How much a level asks for, and the title that it brings beside its pay.</summary>
    public readonly record struct Step(int Count, string Title = "")
    {
        public static implicit operator Step(int count) => new(count);
        public static implicit operator Step((int Count, string Title) step) => new(step.Count, step.Title);
    }

    /// <summary>Where a player's doings stand.</summary>
    public sealed class Books(Request request)
    {
        public Profile Profile { get; } = request.Player.Get<Profile>();
        public Deeds Deeds { get; } = request.Player.Get<Deeds>();
        public Characters Characters { get; } = new(request);
        public Quests Quests { get; } = new(request);
        public int Rank => Members.Ranks.Of(Profile.Exp, Members.HighestRank);
    }
}

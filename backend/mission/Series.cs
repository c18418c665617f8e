using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>What a series of achievements counts, and how much each of its levels asks for.</summary>
public sealed record Series(string Category, int Number, Series.Step[] Steps, Func<Series.Books, int> Count)
{
    const int HardForm = 3, People = 12;

    /// <summary>The missions of the first days, which never end.</summary>
    public const string First = "ea00001";
    /// <summary>Who has woven the last thread awakens, and tells a story. Each person has a number.</summary>
    public const string Awakening = "ea00002";
    const string Play = "ea00010", Sweets = "ea00011", Letters = "ea00012";

    public static readonly Series[] All =
    [
        new("general", 1, [1, 3, (7, "aw0006"), (30, "aw0022"), (100, "aw0023")], static books => books.Profile.Days),
        new("general", 2, [3, 30, (100, "aw0017")], Deed.Gift),
        new("general", 3, [1, 10, 30], Deed.Care),
        new("quest", 1, [(1, "aw0001"), (10, "aw0002"), 50, 200, 1000], Deed.Quest),
        new("quest", 2, [(5, "aw0009"), (10, "aw0010"), (15, "aw0011")], static books => books.Quests.StoryQuests.Count(books.Quests.IsCleared)),
        new("quest", 3, [1, 5, 15],
            static books =>
                books.Quests.StoryQuests.Count(quest => books.Quests.Book.Cleared.ContainsKey(Quests.Key(quest.chapter_id, quest.quest_id, HardForm)))),
        new("quest", 4, [10, 40, 100, 130],
            static books => books.Quests.Book.Cleared.Values.Sum(static mark => mark.Missions.Count(static achieved => achieved))),
        new("quest", 5, [1, 10, (50, "aw0014"), 150], Deed.Lord),
        new("request", 1, [1, (10, "aw0015"), 50, 200], Deed.Request),
        new("request", 2, [1, 10, 50], Deed.Excellent),
        new("request", 3, [5, 10, (20, "aw0016")], static books => books.Deeds.Requests.Count) { Recorded = Deed.Request },
        new("powerup", 1, [1, 10, 50], Deed.SkillPowerUp),
        new("powerup", 2, [1, (10, "aw0019"), 50], Deed.EquipPowerUp),
        new("powerup", 3, [1, 5, 20], static books => books.Deeds.Of(Deed.SkillLimitOver) + books.Deeds.Of(Deed.EquipLimitOver)),
        new("powerup", 4, [6, 36, (108, "aw0020"), 288], static books => books.Threads),
        new("collect", 1, [5, 8, 10, (12, "aw0018")], static books => books.Characters.All.Count),
        new("crusade", 1, [(50, "aw0004"), 300, (1000, "aw0005"), 5000], Deed.Enemy),
        new("crusade", 2, [100, (500, "aw0013"), 2000], static books => books.Kills("クロマル")),
        new("crusade", 3, [10, (100, "aw0012"), 300], static books => books.Kills("カネクイ")),
        new("level", 1, [5, 10, 20, 30], static books => books.Rank),
        new("level", 2, [10, 30, 50, 70], static books => books.Characters.All.Select(books.Characters.LevelOf).DefaultIfEmpty().Max()),
        new("books", 1, [1, (5, "aw0003"), 15, 30],
            static books => books.Characters.All.Sum(static person => person.ReadStories.Count)) { Recorded = Deed.Story },
        new("books", 2, [5, 10, 20, (35, "aw0007")], static books => books.Characters.All.Select(Characters.TrustLevelOf).DefaultIfEmpty().Max()),
        new("gacha", 1, [1, 50, (200, "aw0021"), 500], Deed.Gacha),
        new("coop", 1, [1, (10, "aw0024"), 50], static books => books.Deeds.Of(Deed.Coop) + books.Deeds.Of(Deed.Race)) { Recorded = Deed.Coop },
        new("coop", 2, [1, (5, "aw0025"), 20], Deed.RaceWon),
        new("coop", 3, [(1, "aw0026")], Deed.ShadowsBeaten),
        new("coop", 4, [(1, "aw0027")], Deed.RaceBest),

        new("gacha", 1, [1], Deed.FreeDraw) { Group = First, Pay = "C:1000" },
        new("request", 2, [1], Deed.Request) { Group = First, Pay = "C:1000" },
        new("general", 3, [1], Deed.Gift) { Group = First, Pay = "C:1000" },
        new("powerup", 4, [1], Deed.SkillPowerUp) { Group = First, Pay = "C:1000" },
        new("general", 5, [1], Deed.Care) { Group = First, Pay = "C:1000" },
        new("powerup", 6, [6], static books => books.Threads) { Group = First, Pay = "C:1000" },
        new("books", 7, [5], static books => books.Cleared("a00002")) { Group = First, Pay = "I:itm50001:10" },
        .. Enumerable.Range(1, People)
            .Select(static number =>
                new Series("powerup", number, [6], books => books.LastThreads($"ac_{Awakening}_{number}_1")) { Group = Awakening, Pay = "S:100" }),
        // Quests of events can be entered only while these run, so every victory in them counts.
        new("quest", 1, [6], static books => books.Cleared("e01002") + books.Cleared("e01003")) { Group = Play, Pay = "S:50" },
        new("crusade", 2, [(3, "aw0008")], static books =>
            books.Quests.Book.Cleared.Where(static mark => mark.Key.StartsWith("e01001-", StringComparison.Ordinal)).Sum(static mark => mark.Value.Count))
        {
            Group = Play, Pay = ""
        },
        new("quest", 1, [4], static books => books.Cleared("e01101")) { Group = Sweets, Pay = "I:itm20011:3" },
        new("quest", 1, [1], static books => books.Cleared("e01201", "q00003")) { Group = Letters, Pay = "I:itm20002:3" },
    ];

    /// <summary>By level.</summary>
    static readonly string[] pay = ["C:1000", "S:30", "S:50", "S:100", "S:150"];

    Series(string category, int number, Step[] steps, Deed deed) : this(category, number, steps, books => books.Deeds.Of(deed)) => Recorded = deed;

    /// <summary>The event's group; empty for those that belong to none.</summary>
    public string Group { get; init; } = "";
    /// <summary>Nothing follows it, and a title comes with it.</summary>
    public bool IsForTitle => Steps is [{ Title.Length: > 0 }];
    /// <summary>What a player's record tells of it to others.</summary>
    public Deed? Recorded { get; init; }
    /// <summary>Null for what the levels pay everywhere.</summary>
    public string? Pay { get; init; }

    /// <summary>A title comes first: the client shows it only there.</summary>
    public string PayOf(int level) =>
        string.Join(';', new[] { Steps[level - 1].Title is { Length: > 0 } title ? $"W:{title}" : "", Pay ?? pay[level - 1] }
            .Where(static part => part.Length > 0));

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
        public int Threads => Characters.All.Sum(static person => person.Souls.Count);

        /// <summary>Those who only come to fights together have ids of their own.</summary>
        public int Kills(string name) =>
            request.Server.Masters.Rows<enemy_mast_VO>().Where(row => row.enemy_name == name).Sum(row => Deeds.Kills.GetValueOrDefault(row.enemy_id));

        public int LastThreads(string achievement) => Characters.AwakenedBy(achievement) is { } awakened ? Characters.LastThreadsOf(awakened.Person) : 0;

        /// <summary>How many quests of a chapter were won, in whichever form; or whether one was.</summary>
        public int Cleared(string chapter, string quest = "") =>
            Quests.Book.Cleared.Keys.Where(key => key.StartsWith($"{chapter}-{quest}", StringComparison.Ordinal))
                .DistinctBy(static key => key[..key.LastIndexOf('-')]).Count();
    }
}

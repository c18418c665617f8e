using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's people with their rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed partial class Characters(Request request)
{
    public const int MainFavorite = 0;
    public const int HighestRank = 3;
    public const int HighestTrust = 50;
    /// <summary>The mood of who needs no care.</summary>
    public const string Well = "normal";
    /// <summary>The kind of a story that tells of somebody else, too.</summary>
    const string Shared = "sub";
    /// <summary>The kind that an achievement opens.</summary>
    const string Awakened = "awake";

    public static readonly Levels Levels = new(100);
    public static readonly Levels TrustLevels = new(50);

    readonly Roster roster = request.Player.Get<Roster>();

    public IReadOnlyList<Person> All => roster.People;
    public string[] Favorites => roster.Favorites;
    /// <summary>Greets at home when nobody else is there.</summary>
    public string Guide => Masters.Find<game_const_mast_VO>(static row => row.id == "NAVI_CHARA_ID")?.param ?? "";

    Masters Masters => request.Server.Masters;
    /// <summary>Made when it is needed first: most requests don't ask what somebody wears.</summary>
    Accessories accessories => field ??= new(request);
    AchievementBook achievements => field ??= request.Player.Get<AchievementBook>();

    public Person? Find(string? group) => roster.People.Find(person => person.Group == group);
    public Person? FindForm(string id) => roster.People.Find(person => person.Id == id);
    public chara_mast_VO? RowOf(string id) => Masters.Find<chara_mast_VO>(row => row.chara_id == id);

    /// <summary>A new person, or a new form of one who is there.</summary>
    public Person Give(string id)
    {
        var group = RowOf(id)?.chara_group_id ?? id;
        if (Find(group) is not { } person)
            roster.People.Add(person = new() { Group = group, Id = id, Time = request.Now.ToUnixTimeMilliseconds() });
        if (!person.Forms.Contains(id))
            person.Forms.Add(id);
        return person;
    }

    /// <summary>What a person wears by nature goes by the person's own id; other clothes are things that the player owns.</summary>
    public string CostumeOf(Person person) => CanWear(person, person.Costume) ? person.Costume : person.Id;
    public bool CanWear(Person person, string costume) =>
        costume == person.Id || (RowOf(person.Id)?.costume_id.Split(',').Contains(costume) == true && Owns(costume));
    public string BackgroundOf(Person person) => CanStandBefore(person, person.Background) ? person.Background : RowOf(person.Id)?.default_bg ?? "";
    public bool CanStandBefore(Person person, string background) => background == RowOf(person.Id)?.default_bg
        || (Masters.Find<item_mast_VO>(row => row.item_id == background) is { item_type: "bg" } && Owns(background));
    public bool Owns(string item) => request.Player.Get<ItemBox>().Counts.GetValueOrDefault(item) > 0;

    /// <summary>Each rank raises the level that can be reached.</summary>
    public int HighestLevelOf(Person person) => RowOf(person.Id) is { } row ? (int)(row.lv_default + row.lv_per_maxlimit * (person.Rank - 1)) : 1;
    public int LevelOf(Person person) => Levels.Of(person.Exp, HighestLevelOf(person));
    public static int TrustLevelOf(Person person) => TrustLevels.Of(person.TrustExp, HighestTrust);
    public static int TrustStateOf(Person person) => TrustLevelOf(person) switch { < 20 => 1, < 35 => 2, _ => 3 };

    /// <summary>Exactly to that level, with the rank that it takes.</summary>
    public void Raise(Person person, int level)
    {
        for (person.Rank = 1; person.Rank < HighestRank && HighestLevelOf(person) < level; person.Rank++)
        {
        }
        person.Exp = Levels.StartOf(Math.Min(level, HighestLevelOf(person)));
    }

    /// <summary>The first slot is for a skill. Trust opens the later ones.</summary>
    public static int OpenSlotsOf(Person person) => TrustLevelOf(person) switch { < 10 => 3, < 20 => 4, < 45 => 5, _ => 6 };
    public static string KindOfSlot(int index) => index == 0 ? "skl" : "equ";

    /// <summary>By slot, 0 for an empty one: each thing is owned, there once, and of the kind of an open slot.</summary>
    public bool CanWear(Person person, long[] things)
    {
        var worn = things.Where(static id => id != 0).ToList();
        return things.Length <= person.Slots.Length && worn.Distinct().Count() == worn.Count
            && things.Index().All(slot => slot.Item == 0 || Fits(slot.Item, slot.Index));

        bool Fits(long id, int index) =>
            index < OpenSlotsOf(person) && accessories.Find(id) is { } owned
            && accessories.RowOf(owned) is { accessory_sub_type: "nor" } row && row.accessory_type == KindOfSlot(index);
    }

    /// <summary>Who wears which accessory.</summary>
    public Dictionary<long, string> Wearers() =>
        roster.People.SelectMany(static person => person.Slots.Where(static id => id != 0).Select(id => (id, person.Group))).ToDictionary();

    /// <summary>Adds what a battle or a request gave, and tells it in the form that results have.</summary>
    public JsonObject Grow(Person person, long exp, long trustExp)
    {
        var highest = HighestLevelOf(person);
        var (level, trust, expBefore, trustBefore) = (LevelOf(person), TrustLevelOf(person), person.Exp, person.TrustExp);
        person.Exp = Math.Min(person.Exp + exp, Math.Max(person.Exp, Levels.StartOf(highest)));
        person.TrustExp = Math.Min(person.TrustExp + trustExp, Math.Max(person.TrustExp, TrustLevels.StartOf(HighestTrust)));
        return new()
        {
            ["chara_id"] = person.Id,
            ["chara_group_id"] = person.Group,
            ["level_before"] = level,
            ["level_after"] = LevelOf(person),
            ["exp"] = exp,
            ["exp_boost_effect"] = 0,
            ["exp_buff"] = 0,
            ["exp_buff_boost_effect"] = 0,
            ["exp_before"] = expBefore,
            ["exp_after"] = person.Exp,
            ["exp_table"] = Levels.Table(level, LevelOf(person), highest),
            ["trust_level_before"] = trust,
            ["trust_level_after"] = TrustLevelOf(person),
            ["trust_exp_before"] = trustBefore,
            ["trust_exp_after"] = person.TrustExp,
            ["trust_exp_table"] = TrustLevels.Table(trust, TrustLevelOf(person), HighestTrust),
        };
    }

    public void Save() => request.Player.Set(roster);
}

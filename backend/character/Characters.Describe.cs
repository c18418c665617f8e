using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

public sealed partial class Characters
{
    /// <summary>The form of every answer that names a person.</summary>
    public JsonObject Describe(Person person)
    {
        var (level, highest, trust) = (LevelOf(person), HighestLevelOf(person), TrustLevelOf(person));
        return new()
        {
            ["chara_id"] = person.Id,
            ["chara_group_id"] = person.Group,
            ["chara_rank"] = person.Rank,
            ["max_chara_rank"] = HighestRank,
            ["is_busy"] = Parties.IsMember(request.Player, person.Group),
            // Who is away for his owner helps others all the same.
            ["is_salvage"] = !request.IsFromOutside && Requests.IsAway(request.Player, person.Group),
            ["get_time"] = person.Time,
            ["level"] = level,
            ["max_level"] = highest,
            ["exp"] = person.Exp,
            ["exp_table"] = Levels.Table(level, highest),
            ["trust_level"] = trust,
            ["trust_state"] = TrustStateOf(person),
            ["user_trust_state"] = person.ChosenTrust,
            ["max_trust_level"] = HighestTrust,
            ["trust_exp"] = person.TrustExp,
            ["trust_exp_table"] = TrustLevels.Table(trust, HighestTrust),
            ["release_soul_id"] = new JsonArray([.. person.Souls]),
            ["status"] = MoodOf(person),
            ["costume_id"] = CostumeOf(person),
            ["background"] = BackgroundOf(person),
            ["burnish_flg"] = true,
            ["burnish_type"] = 1,
            ["slot"] = Slots(person),
            // Whoever shows the same person would take another's sheets for his own.
            ["soul_sheet"] = request.IsFromOutside ? new JsonArray() : SoulSheets(person),
            ["chara_story"] = Stories(person),
        };
    }

    /// <summary>Whom the player shows first.</summary>
    public JsonObject? DescribeFavorite() => Find(roster.Favorites[MainFavorite]) is { } main ? Describe(main) : null;

    /// <summary>The same, as much as a row in a long list of players shows.</summary>
    public JsonObject? SketchFavorite() => Find(roster.Favorites[MainFavorite]) is not { } main ? null : new()
    {
        ["chara_id"] = main.Id,
        ["chara_group_id"] = main.Group,
        ["chara_rank"] = main.Rank,
        ["level"] = LevelOf(main),
        ["max_level"] = HighestLevelOf(main),
        ["costume_id"] = CostumeOf(main),
    };

    /// <summary>What answers about a player tell of the favourites.</summary>
    public void DescribeFavorites(JsonObject answer)
    {
        if (DescribeFavorite() is { } main)
            answer["favorite_chara"] = main;
        if (Find(roster.Favorites[1]) is { } helper)
            answer["helper_chara"] = Describe(helper);
        answer["element_favorite_chara"] = new JsonArray([.. roster.Favorites.Skip(2).Select(Find).OfType<Person>().Select(Describe)]);
    }

    /// <param name="other">Other things than the person's own.</param>
    public JsonArray Slots(Person person, long[]? other = null) => [.. (other ?? person.Slots).Select((id, index) =>
    {
        var worn = accessories.Find(id);
        var slot = new JsonObject { ["no"] = index + 1, ["type"] = KindOfSlot(index), ["accessory_uqid"] = worn?.Id ?? 0 };
        if (worn is not null)
        {
            slot["accessory_id"] = worn.Kind;
            slot["level"] = accessories.LevelOf(worn);
            slot["limit_over"] = worn.LimitOver;
        }

        return slot;
    })];

    public JsonArray SoulSheets(Person person) => [.. SheetsOf(person).Select(sheet => new JsonObject
    {
        ["sheet_id"] = sheet.sheet_id,
        ["sheet_type"] = IsSpecial(sheet) ? "special" : "normal",
        ["release_sheet_rank"] = sheet.release_sheet_rank,
        ["release_sheet_rank_soul_point"] = sheet.release_sheet_rank_soul_point,
        ["release_sheet_level"] = sheet.release_sheet_level,
        ["release_sheet_level_soul_point"] = sheet.release_sheet_level_soul_point,
        ["open"] = IsOpen(person, sheet),
        ["comp_item_info"] = sheet.comp_item_info,
        ["soul_release"] = new JsonArray([.. SoulsOf(sheet).Select((id, index) => Soul(person, sheet, id, index))]),
    })];

    /// <summary>The souls of the special sheet are one group, whose members follow one another; elsewhere each is a group of its own.</summary>
    JsonObject Soul(Person person, chara_soul_sheet_mast_VO sheet, string id, int index)
    {
        var row = Masters.Find<chara_soul_release_mast_VO>(row => row.soul_id == id);
        return new()
        {
            ["soul_group_id"] = IsSpecial(sheet) ? SoulsOf(sheet)[0] : id,
            ["soul_id"] = id,
            ["soul_type"] = row?.soul_type ?? "",
            ["release_rank"] = row?.release_rank ?? 0,
            ["release_level"] = row?.release_level ?? 0,
            ["release_order"] = IsSpecial(sheet) ? index + 1 : 1,
            ["item_info"] = row?.item_info ?? "",
            ["release"] = person.Souls.Contains(id),
        };
    }

    /// <summary>
    /// Who greets at home while the main favourite is away: the same person until the return, or the guide when nobody is there.
    /// Empty, which ends it, while the favourite is at home.
    /// </summary>
    public JsonObject DescribeSubstitute()
    {
        if (!Requests.IsAway(request.Player, roster.Favorites[MainFavorite]))
            return [];
        var book = request.Player.Get<RequestBook>();
        // Older saves don't know who does.
        if (Find(book.StandIn) is null && All.FirstOrDefault(person => !Requests.IsAway(request.Player, person.Group)) is { } atHome)
        {
            book.StandIn = atHome.Group;
            request.Player.Set(book);
        }
        if (Find(book.StandIn) is { } person)
            return new()
            {
                ["chara_id"] = person.Id,
                ["chara_group_id"] = person.Group,
                ["level"] = LevelOf(person),
                ["trust_level"] = TrustLevelOf(person),
                ["trust_state"] = TrustStateOf(person),
                ["costume_id"] = CostumeOf(person),
                ["status"] = MoodOf(person),
            };
        return new() { ["chara_id"] = Guide, ["costume_id"] = Guide };
    }

    /// <summary>By kind. Of one that tells of somebody else, too, or of an awakening, nobody hears before it can be read.</summary>
    public JsonObject Stories(Person person)
    {
        var stories = new JsonObject { ["main"] = new JsonArray(), [Shared] = new JsonArray(), ["cos"] = new JsonArray(), [Awakened] = new JsonArray() };
        foreach (var story in StoriesOf(person).Where(story => story.scenario_type is not (Shared or Awakened) || IsOpen(person, story)))
            (stories[story.scenario_type] as JsonArray)?.Add(Describe(person, story));
        return stories;
    }

    public JsonObject Describe(Person person, chara_story_condition_mast_VO story) => new()
    {
        ["chara_id"] = person.Id,
        ["scenario_id"] = story.scenario_id,
        ["open"] = IsOpen(person, story),
        ["read"] = person.ReadStories.Contains(story.scenario_id),
        ["costume_id"] = ClothesOf(person, story) ?? "",
    };

    /// <summary>What others can tell now that this person is there as well.</summary>
    public IEnumerable<JsonObject> StoriesWith(Person newcomer) =>
        All.SelectMany(friend => OpenStoriesOf(friend).Where(story => story.scenario_type == Shared && story.relation_chara_id == newcomer.Group)
            .Select(story => Describe(friend, story)));

    public List<chara_story_condition_mast_VO> OpenStoriesOf(Person person) => [.. StoriesOf(person).Where(story => IsOpen(person, story))];

    IEnumerable<chara_story_condition_mast_VO> StoriesOf(Person person) =>
        Masters.Rows<chara_story_condition_mast_VO>().Where(row => row.chara_id == person.Id);

    public string MoodOf(Person person) => GameDay.Of(request.Now) is var today && person.LeftOn == today ? "left" : person.TiredOn == today ? "fatigue" : Well;

    /// <summary>Whose story an achievement opens; null while that person isn't there.</summary>
    public (Person Person, chara_story_condition_mast_VO Story)? AwakenedBy(string achievement) =>
        Masters.Find<chara_story_condition_mast_VO>(row => row.achievement_id == achievement) is { } story
        && FindForm(story.chara_id) is { } person ? (person, story) : null;

    /// <summary>Level and trust open it, or an achievement, and whom or what it is about must be there.</summary>
    public bool IsOpen(Person person, chara_story_condition_mast_VO story) =>
        LevelOf(person) >= story.chara_level && TrustLevelOf(person) >= story.chara_trust_level
        && (story.achievement_id.Length == 0 || achievements.Received.ContainsKey(story.achievement_id))
        && (story.scenario_type != Shared || Find(story.relation_chara_id) is not null) && (ClothesOf(person, story) is not { } clothes || Owns(clothes));

    /// <summary>The clothes that a story is about; null for any other.</summary>
    string? ClothesOf(Person person, chara_story_condition_mast_VO story) =>
        story.scenario_type == "cos" ? RowOf(person.Id)?.costume_id.Split(',').ElementAtOrDefault((int)story.scenario_num - 1) : null;
}

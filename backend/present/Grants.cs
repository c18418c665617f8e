using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Gives rewards to a player and tells what has changed. Needs <see cref="Tell"/> at the end, which also keeps it.</summary>
public sealed class Grants(Request request)
{
    /// <summary>For the levels of trust that promise something, in their order.</summary>
    static readonly (int Level, string Gift)[] trustGifts = [(5, "I:itm30001:2"), (30, "I:itm40001:5")];

    readonly Members member = new(request);
    readonly Accessories accessories = new(request);
    readonly Characters characters = new(request);
    readonly ItemBox items = request.Player.Get<ItemBox>();
    readonly TitleBook titles = request.Player.Get<TitleBook>();
    readonly List<OwnedAccessory> newAccessories = [];
    readonly HashSet<Person> people = [];
    readonly HashSet<string> changedItems = [];
    readonly JsonArray openedStories = [];
    Presents? presents;

    public Purse Purse => member.Purse;
    public Members Member => member;
    public Characters Characters => characters;
    /// <summary>What those brought who were there already.</summary>
    public List<Reward> Wicks { get; } = [];

    /// <summary>With what was given here.</summary>
    public int Held(string item) => items.Counts.GetValueOrDefault(item);

    /// <summary>The boxes for accessories have an end.</summary>
    public bool HasRoomFor(Reward reward)
    {
        if (reward.Kind != 'A' || request.Server.Masters.Find<accessory_mast_VO>(row => row.accessory_id == reward.Id) is not { } row)
            return true;
        var held = accessories.All.Count(owned => accessories.RowOf(owned)?.accessory_type == row.accessory_type);
        return held + reward.Count <= (row.accessory_type == "skl" ? member.Profile.SkillBox : member.Profile.EquipBox);
    }

    /// <summary>What has no room waits in the present box, under that message.</summary>
    public List<JsonNode> GiveOrStore(Reward reward, string message)
    {
        if (HasRoomFor(reward))
            return Give(reward);
        (presents ??= new(request)).Add(message, [reward]);
        return [.. Reward.DescribeAll([reward], request.Server.Masters, present: true).Select(static form => form!.DeepClone())];
    }

    public JsonArray Give(IEnumerable<Reward> rewards) => [.. rewards.SelectMany(Give)];

    /// <summary>Returns the reward in the form of the answers.</summary>
    public List<JsonNode> Give(Reward reward)
    {
        var told = new List<JsonNode>();
        switch (reward.Kind)
        {
            case 'G': Purse.Gold += reward.Count; break;
            case 'S': Purse.Silver += reward.Count; break;
            case 'C': Purse.Copper += reward.Count; break;
            case 'E': Purse.Tickets += reward.Count; break;
            case 'W': titles.Add(reward.Id, request.Now); break;
            case 'I':
                items.Counts[reward.Id] = items.Counts.GetValueOrDefault(reward.Id) + reward.Count;
                changedItems.Add(reward.Id);
                break;
            case 'A':
                for (var i = 0; i < reward.Count; i++)
                {
                    newAccessories.Add(accessories.Give(reward.Id));
                    told.Add(reward.Describe(request.Server.Masters));
                }
                return told;
            case 'H':
                for (var i = 0; i < reward.Count; i++)
                    told.Add(Welcome(reward));
                return told;
        }
        return [reward.Describe(request.Server.Masters)];
    }

    /// <summary>People who fought together grow alike. A boost doubles it.</summary>
    public JsonArray Grow(IEnumerable<string> groups, long exp, bool boosted) => [.. groups.Select(characters.Find).OfType<Person>().Select(person =>
    {
        var open = characters.OpenStoriesOf(person);
        var growth = characters.Grow(person, boosted ? exp * 2 : exp, 0);
        (growth["exp"], growth["exp_boost_effect"]) = (exp, boosted ? exp : 0);
        foreach (var story in characters.OpenStoriesOf(person).Except(open))
        {
            openedStories.Add(characters.Describe(person, story));
            // The client looks at the person to see whether the story may be read.
            people.Add(person);
        }

        return growth;
    })];

    /// <summary>Trust alone. What its levels give goes into the answer, under names that end in the level; <paramref name="order"/> gets the names.</summary>
    public (JsonObject Growth, JsonArray Stories) GrowTrust(string group, long exp, JsonObject answer, JsonArray order)
    {
        var person = characters.Find(group)!;
        var (open, level) = (characters.OpenStoriesOf(person), Characters.TrustLevelOf(person));
        var growth = characters.Grow(person, 0, exp);
        var names = new JsonArray();
        foreach (var (reached, gift) in trustGifts.Where(gift => gift.Level > level && gift.Level <= Characters.TrustLevelOf(person)))
        {
            var name = string.Create(CultureInfo.InvariantCulture, $"chara_trust_level_reward_{reached}");
            answer[name] = Give(Reward.Read(gift));
            names.Add(name);
            order.Add(name);
        }
        growth["reward_order"] = names;
        var stories = characters.OpenStoriesOf(person).Except(open).ToList();
        foreach (var story in stories)
            openedStories.Add(characters.Describe(person, story));
        return (growth, [.. stories.Select(story => characters.Describe(person, story))]);
    }

    public void Tell(JsonObject answer)
    {
        member.Save();
        accessories.Save();
        characters.Save();
        request.Player.Set(items);
        request.Player.Set(titles);
        presents?.Save();
        Purse.Tell(answer);
        answer["accessory_got"] = new JsonArray([.. newAccessories.Where(owned => accessories.RowOf(owned) is not null)
            .Select(owned => accessories.Describe(owned, null))]);
        answer["chara_got"] = new JsonArray([.. people.Select(characters.Describe)]);
        answer["chara_story_open"] = openedStories;
        answer["item_got"] =
            new JsonArray([.. changedItems.Select(id => ItemOperations.Describe(request.Server.Masters, Member, id, "cnt_after", items.Counts[id]))]);
    }

    /// <summary>Who is there already brings a wick for their next rank.</summary>
    JsonObject Welcome(Reward reward)
    {
        var known = characters.All.Any(person => person.Forms.Contains(reward.Id));
        var person = characters.Give(reward.Id);
        people.Add(person);
        if (known)
        {
            Wicks.Add(new('I', characters.WickOf(person), 1));
            Give(Wicks[^1]);
        }
        else
            foreach (var story in characters.StoriesWith(person))
                openedStories.Add(story);
        var form = reward.Describe(request.Server.Masters);
        (form["got_method"], form["soul"], form["chara_rank_before"], form["chara_rank_after"]) = (known ? "soul" : "new", 0, person.Rank, person.Rank);
        return form;
    }
}

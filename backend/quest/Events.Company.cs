using System.Globalization;
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Fights together and races: from which rank on, and for whom.</summary>
public sealed partial class Events
{
    public const string CompanyIsOver = "いまの共闘は終わりました。\nつぎの回をお待ちください。";

    const string Everybody = "everybody", InLongClothes = "gp0001", OfStone = "element_stone";

    /// <summary>Where the wind blows, it is the clothes that run; and two who guard each other's back yield to stone alone.</summary>
    static readonly Dictionary<string, string> groups = new() { ["e02301-q00003"] = InLongClothes, ["e02201-q00002"] = OfStone };

    /// <summary>How long the courses are that people race on against each other.</summary>
    public static readonly IReadOnlyDictionary<string, int> Courses = new Dictionary<string, int>
    {
        ["e02301-q00001"] = 330, ["e02301-q00002"] = 320, ["e02301-q00003"] = 300
    };

    /// <summary>Nobody wins things or learns in a race: it has gifts of its own.</summary>
    public static bool IsRace(Masters masters, string chapter) => TypeOf(masters, chapter) is Race or RaceTogether;

    public static bool IsRaceTogether(Masters masters, string chapter) => TypeOf(masters, chapter) == RaceTogether;

    /// <summary>The rank from which on somebody may fight together with others.</summary>
    public static int CompanyRank(Masters masters) =>
        int.Parse(masters.Find<game_const_mast_VO>(static row => row.id == "COOP_CHALLENGEABLE_LEVEL")?.param ?? "1", CultureInfo.InvariantCulture);

    /// <summary>The rank from which on a chapter's quests can be entered.</summary>
    public int RankFor(string chapter) => TypeOf(Masters, chapter) == Company ? CompanyRank(Masters) : 1;

    /// <summary>A race says so where everybody may run; a fight together says only who may go alone.</summary>
    static void TellWhoMayGo(Running running, JsonObject chapter)
    {
        foreach (var quest in chapter["quest"]!.AsArray())
        {
            var group = groups.GetValueOrDefault((string)quest!["quest_id"]!, running.Row.event_type == Company ? "" : Everybody);
            quest["enlist_chara_group_id"] = group;
            quest["enlist_chara_group_id_to_time"] = group == InLongClothes ? running.To.ToUnixTimeMilliseconds() : 0;
        }
    }

    /// <summary>Those who are named, or else those of the light that is asked for.</summary>
    public static bool MayGo(Masters masters, string quest, string person) =>
        !groups.TryGetValue(quest, out var id) || masters.Find<battle_group_mast_VO>(row => row.group_id == id) is not { } group
        || (group.chara_id_list.Count > 0 ? group.chara_id_list.Contains(person)
            : group.element_type.Contains(0)
                || masters.Find<chara_mast_VO>(row => row.chara_id == person) is { } row && group.element_type.Contains((int)row.element_type));
}

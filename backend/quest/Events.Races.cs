using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Races are for everybody, but where the wind blows, it is the clothes that run.</summary>
public sealed partial class Events
{
    const string Everybody = "everybody", InLongClothes = "gp0001", WindyRace = "e02301-q00003";

    /// <summary>How long the courses are that people race on against each other.</summary>
    public static readonly IReadOnlyDictionary<string, int> Courses = new Dictionary<string, int> { ["e02301-q00001"] = 330, ["e02301-q00002"] = 320, ["e02301-q00003"] = 300 };

    /// <summary>Nobody wins things or learns in a race: it has gifts of its own.</summary>
    public static bool IsRace(Masters masters, string chapter) => TypeOf(masters, chapter) is Race or RaceTogether;

    public static bool IsRaceTogether(Masters masters, string chapter) => TypeOf(masters, chapter) == RaceTogether;

    static void TellWhoMayRun(Running running, JsonObject chapter)
    {
        foreach (var quest in chapter["quest"]!.AsArray())
        {
            var group = GroupOf((string)quest!["quest_id"]!);
            quest["enlist_chara_group_id"] = group;
            quest["enlist_chara_group_id_to_time"] = group == InLongClothes ? running.To.ToUnixTimeMilliseconds() : 0;
        }
    }

    public static bool MayRun(Masters masters, string quest, string person) =>
        masters.Find<battle_group_mast_VO>(row => row.group_id == GroupOf(quest)) is not { chara_id_list: { Count: > 0 } named } || named.Contains(person);

    static string GroupOf(string quest) => quest == WindyRace ? InLongClothes : Everybody;
}

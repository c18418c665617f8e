using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>The people who keep a stall or a workshop change their clothes with the hour.</summary>
static class Keepers
{
    static readonly TimeSpan japan = TimeSpan.FromHours(9);

    /// <summary>The smith at work, and who waits for late customers.</summary>
    static readonly (string Person, string Costume, int From, int To)[] clothes = [("c01630", "cos0163002", 9, 17), ("c01001", "cos0100102", 21, 4)];

    public static JsonArray DescribeClothes() => new([.. clothes.Select(static worn => new JsonObject
    {
        ["chara_id"] = worn.Person, ["e_mote_id"] = worn.Costume,
        ["validation_from"] = 0, ["validation_to"] = At(2100, 0), ["occurrence_from"] = At(2000, worn.From), ["occurrence_to"] = At(2000, worn.To),
    })]);

    static long At(int year, int hour) => new DateTimeOffset(year, 1, 1, hour, 0, 0, japan).ToUnixTimeMilliseconds();
}

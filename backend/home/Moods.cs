using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Some mornings somebody is tired from the road, or was left alone, and says so at home. Never who greets there anyway.</summary>
static class Moods
{
    const int Rhythm = 3;

    public static void Tell(Request request, int days, JsonObject answer)
    {
        var characters = new Characters(request);
        var others = characters.All.Where(person => person.Group != characters.Favorites[Characters.MainFavorite]).ToList();
        if (others.Count == 0)
            return;
        if (days % Rhythm == 2)
            Name("today_fatigue", others[days / Rhythm % others.Count]);
        if (days % Rhythm == 0)
            Name("today_left", others.MinBy(static person => person.TrustExp)!);

        void Name(string mood, Person person)
        {
            answer[mood + "_chara_id"] = person.Id;
            answer[mood + "_chara_group_id"] = person.Group;
        }
    }
}

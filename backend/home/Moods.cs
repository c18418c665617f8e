using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Some mornings somebody is tired from the road, or was left alone, and says so at home. Never who greets there anyway, or is away.</summary>
static class Moods
{
    const int Rhythm = 3;

    public static void Tell(Request request, int days, JsonObject answer)
    {
        var characters = new Characters(request);
        string[] greeters = [characters.Favorites[Characters.MainFavorite], request.Player.Get<RequestBook>().StandIn];
        var others = characters.All.Where(person => !greeters.Contains(person.Group) && !Requests.IsAway(request.Player, person.Group)).ToList();
        if (others.Count == 0)
            return;
        var today = GameDay.Of(request.Now);
        if (days % Rhythm == 2)
        {
            var tired = others[days / Rhythm % others.Count];
            tired.TiredOn = today;
            Name("today_fatigue", tired);
        }

        if (days % Rhythm == 0)
        {
            var alone = others.MinBy(static person => person.TrustExp)!;
            alone.LeftOn = today;
            Name("today_left", alone);
        }

        characters.Save();

        void Name(string mood, Person person)
        {
            answer[mood + "_chara_id"] = person.Id;
            answer[mood + "_chara_group_id"] = person.Group;
        }
    }
}

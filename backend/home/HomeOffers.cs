/*
 * Builds what the home screen shows of current events: marquee lines, banners, campaigns and the
 * festival's opening story. Each list is worked out anew from the request's time and the player's
 * progress when its property is read, and nothing is saved here. All of them ask the same festival
 * switch, so its line, banner, campaign and unread story come and go together.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>What goes on in town: banners, lines of news and campaigns, each as long as it lasts.</summary>
sealed class HomeOffers(Request request)
{
    /// <summary>Where a banner leads.</summary>
    const string Draw = "1", Quest = "2", People = "3", Page = "8", Shop = "10";

    bool IsFestival => Festival.IsOn(request.Now);

    IEnumerable<string> Lines
    {
        get
        {
            // While the festival runs, its line comes first and so takes number 1 in the marquees;
            // the other two move on to 2 and 3.
            if (IsFestival)
                yield return "夜市のさいちゅうです。月曜の朝の四時まで、道の油が半分ですみます。";
            yield return "灯火亭へようこそ。いつでも、あたたかくしてお待ちしています。";
            yield return "朝の四時に、毎日の贈りものが新しくなります。";
        }
    }

    public JsonArray Marquees =>
        [.. Lines.Select(static (line, index) =>
            new JsonObject { ["type"] = "info", ["marquee_id"] = index + 1, ["message"] = line, ["priority"] = index + 1 })];

    public JsonArray Campaigns => IsFestival ? [new JsonObject { ["campaign_type"] = 1, ["value"] = 0.5 }] : [];

    /// <summary>Who has not heard yet what the festival is gets told.</summary>
    public JsonArray Openings => IsFestival && !new Quests(request).Book.ReadStories.Contains(Festival.Opening)
        ? [new JsonObject { ["event_id"] = Festival.Id, ["opening_scenario_id"] = Festival.Opening }] : [];

    /// <summary>
    /// The order of the calls below is the order of priority; a banner left out lets the later ones
    /// move up.
    /// </summary>
    public JsonArray Banners
    {
        get
        {
            var banners = new JsonArray();
            if (new Gachas(request).PressesOfTerm(Gachas.Morning) == 0)
                Add("morning", Draw, gacha: Gachas.Morning);
            var quests = new Quests(request);
            // As far as the player has come: the first chapter costs no oil anyway.
            if (IsFestival)
                Add("festival", Quest, chapter: quests.OpenChapters().Last().Chapter.chapter_id);
            Add("draw", Draw, gacha: "standard01");
            // The chapter is whatever stands before the first hyphen in the next quest's id; if
            // that is empty, no banner is added.
            if (quests.Next.Split('-')[0] is { Length: > 0 } chapter)
                Add("village", Quest, chapter: chapter);
            Add("request", People);
            Add("shop", Shop);
            Add("care", Page, url: "3899");
            return banners;

            // Both numbers are read before the new banner joins the array, so the first gets 1.
            void Add(string picture, string kind, string chapter = "", string gacha = "", string url = "") => banners.Add(new JsonObject
            {
                ["banner_id"] = banners.Count + 1,
                ["banner_type"] = kind,
                ["image_path"] = picture,
                ["image_url"] = ContentOffers.AddressOf(request, "banner/" + picture),
                ["chapter_id"] = chapter,
                ["chapter_type"] = "N",
                ["dificality"] = 1,
                ["gacha_control_id"] = gacha,
                ["url"] = url,
                ["priority"] = banners.Count + 1,
                ["moddt"] = 0,
            });
        }
    }
}

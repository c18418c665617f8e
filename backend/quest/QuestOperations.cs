/*
 * Answers the quest menus: the open chapters, the helpers on offer, the reading of a story and the
 * archive of stories told. The operations about quests build one Quests for the request and hand
 * it to Events, so that both work on the same QuestBook. ReadStory is the one that calls Save
 * here, and it must do so on each path that accepts a story. The helper list leaves the quests
 * aside and goes through Guests and Follows.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class QuestOperations
{
    [Operation("/api/quest/alllist")]
    static JsonObject List(Request request)
    {
        var quests = new Quests(request);
        var events = new Events(request, quests);
        // OpenChapters ends with the first chapter that has an uncleared quest, so a part appears
        // here as soon as its first chapter is reached. GroupBy keeps the chapters in story order
        // within their part.
        return new()
        {
            ["main"] = new JsonObject
            {
                ["quest_key_campaign"] = Festival.Describe(request.Now),
                ["part"] = new JsonArray([.. quests.OpenChapters().GroupBy(static open => open.Chapter.tab_number).Select(part => new JsonObject
                {
                    ["part_no"] = part.Key,
                    ["part_image_url"] = ContentOffers.AddressOf(request, $"parts/{part.Key}"),
                    ["part_moddt"] = 0,
                    ["chapter"] = new JsonArray([.. part.Select(open => quests.Describe(open.Chapter, open.Quests))]),
                })]),
            },
            ["event"] = events.Describe(),
            ["challenge_ticket"] = events.TicketsLeft,
            ["max_challenge_ticket"] = Events.MaxTickets,
            ["challengeable_level"] = Events.CompanyRank(request.Server.Masters),
            ["sentence_for_expiration"] = Events.CompanyIsOver,
        };
    }

    /// <summary>Other players lend somebody: first whom the player follows, then others, and always the neighbours.</summary>
    [Operation("/api/quest/helper")]
    static JsonObject Helpers(Request request)
    {
        var follows = new Follows(request);
        return new() { ["helper_list"] = new JsonArray([.. Guests.Others(request, follows).Select(Describe)]) };

        JsonObject Describe(Request other)
        {
            var member = MemberOperations.Meet(request, other);
            var helper = new JsonObject
            {
                ["helper_token"] = Guests.TokenOf(other.Player.Id),
                ["relation"] = follows.Road.RelationTo(other.Player.Id),
                ["user_id"] = other.Player.Id,
                ["user_name"] = member.Profile.Name,
                ["user_profile"] = member.Profile.Words,
                ["user_base"] = member.Profile.Home,
                ["last_login_dt"] = MemberOperations.LastVisitOf(other),
                ["rank"] = member.Rank,
                ["award_id"] = member.Profile.Award,
            };
            // Guests.Describe receives the object filled so far, and that same object goes into
            // the list.
            Guests.Describe(request, other, helper);
            return helper;
        }
    }

    [Operation("/api/quest/scenarioread")]
    static JsonObject? ReadStory(Request request)
    {
        var quests = new Quests(request);
        var (chapter, story) = (request.Text("chapter_id"), request.Text("scenario_id"));
        // An answer goes to Events first. If Hear takes it, the request ends here and the story
        // isn't entered in ReadStories by this method; if not, it is treated below like a story
        // without an answer.
        if (request.Data.ContainsKey("answer") && new Events(request, quests).Hear(chapter, story, (int)request.Number("answer")))
        {
            quests.Save();
            return null;
        }
        // The festival's opening passes by its pair of ids, without a look at the chapters. Any
        // other story must stand in a quest that is open in the named chapter, or the request is
        // refused before the book changes.
        if ((chapter, story) != (Festival.Id, Festival.Opening)
            && !quests.OpenChapters().Any(open => open.Chapter.chapter_id == chapter && open.Quests.Exists(quest => quest.scenario_id.Contains(story))))
            throw new Refusal("errors.parameter.invalid");
        // A set, so reading a story twice leaves one entry.
        quests.Book.ReadStories.Add(story);
        quests.Save();
        return null;
    }

    /// <summary>The stories that can be read again.</summary>
    [Operation("/api/quest/progress")]
    static JsonObject Progress(Request request)
    {
        // Being open is not enough here: a quest is listed once it is cleared in some form and has
        // a story of its own. A chapter without such quests still comes, with an empty quest_ids.
        var quests = new Quests(request);
        return new()
        {
            ["main"] = new JsonArray([.. quests.OpenChapters().GroupBy(static open => open.Chapter.tab_number).Select(part => new JsonObject
            {
                ["part_no"] = part.Key,
                ["part_image_url"] = ContentOffers.AddressOf(request, $"parts/{part.Key}"),
                ["moddt"] = 0,
                ["chapter"] = new JsonArray([.. part.Select(open => new JsonObject
                {
                    ["chapter_id"] = open.Chapter.chapter_id,
                    ["quest_ids"] = new JsonArray([.. open.Quests.Where(quest => quests.IsCleared(quest) && Quests.TellsStory(quest))
                        .Select(static quest => quest.quest_id)]),
                })]),
            })]),
            ["event"] = new Events(request, quests).DescribeStories(),
        };
    }
}

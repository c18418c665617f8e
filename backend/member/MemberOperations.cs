/*
 * Answers for the member's own data, for another player's page and for the record of deeds, and
 * takes changes to name, home, words, lessons and linked networks. To look at somebody else, Other
 * builds a second request around that player, so the same helper classes work for either side;
 * Meet and the Residents helpers then adjust what is seen of accounts that the game itself plays.
 * The setters check their text with Written and store it through Change. The other writing
 * operations load the profile, alter it and set it again themselves.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

static class MemberOperations
{
    /// <summary>
    /// The highest status a lesson may have, and the one that can't be overwritten any more.
    /// </summary>
    public const int Finished = 99;

    /// <summary>As the client cuts them.</summary>
    const int LongestWords = 91;

    /// <summary>
    /// The lessons that TutorialProgress accepts; a category not listed here is refused, so a new
    /// lesson has to be added before its progress can be stored.
    /// </summary>
    static readonly int[] lessons = [1001, 2001, 3001, 4001, 5001, 6001, 7001, 8001, 9001, 10001, 11001, 12001];

    /// <summary>
    /// Most values come straight from the profile and purse; the counts of people and accessories
    /// are taken at the time of the call. Followers, favorites and the substitute are added after
    /// the main object is built.
    /// </summary>
    [Operation("/api/member/getuserdata")]
    static JsonObject GetUserData(Request request)
    {
        var member = new Members(request);
        var (profile, purse) = (member.Profile, member.Purse);
        var characters = new Characters(request);
        var (skills, equipment) = Accessories.Count(request);
        var answer = new JsonObject
        {
            ["user_id"] = request.Player.Id,
            ["user_uqid"] = PublicId(request.Player.Id),
            ["user_name"] = profile.Name,
            ["user_profile"] = profile.Words,
            ["user_base"] = profile.Home,
            ["last_play_time"] = profile.LastPlay,
            ["last_login_dt"] = profile.LastLogin,
            ["rank"] = member.Rank,
            ["max_rank"] = Members.HighestRank,
            ["exp"] = profile.Exp,
            ["exp_table"] = Members.Ranks.Table(member.Rank, Members.HighestRank),
            ["gold_coin"] = purse.Gold,
            ["silver_coin"] = purse.Silver,
            ["copper_coin"] = purse.Copper,
            ["exchange_ticket"] = purse.Tickets,
            ["soul"] = purse.Soul,
            ["max_party_cnt"] = request.Player.Get<PartyBook>().Parties.Count,
            ["curr_chara_cnt"] = characters.All.Count,
            ["curr_skl_accessory_cnt"] = skills,
            ["max_skl_accessory_cnt"] = profile.SkillBox,
            ["max_skl_accessory_cnt_limit"] = Members.BoxLimit,
            ["curr_equ_accessory_cnt"] = equipment,
            ["max_equ_accessory_cnt"] = profile.EquipBox,
            ["max_equ_accessory_cnt_limit"] = Members.BoxLimit,
            ["max_salvage_cnt"] = member.MaxRequests,
            ["exp_boost"] = member.Boosts,
            ["quest_key"] = member.ActionPoints,
            ["event_key"] = member.EventKeys,
            ["next_quest_id"] = new Quests(request).Next,
            ["tutorial_progress"] = new JsonObject(profile.Tutorials.Select(static entry =>
                KeyValuePair.Create(entry.Key.ToString(CultureInfo.InvariantCulture), (JsonNode?)entry.Value))),
            ["play_time_sec"] = 0,
            ["appearance_chara"] = Keepers.DescribeClothes(),
            ["award_id"] = profile.Award,
        };
        new Follows(request).DescribeCounts(answer);
        characters.DescribeFavorites(answer);
        answer["substitute_chara"] = characters.DescribeSubstitute();
        // The ban is told only when its status isn't 0; otherwise the key is missing from the
        // answer altogether.
        if (request.Player.Get<Restriction>() is { Status: not 0 } restriction)
            answer["member_account_ban"] = new JsonObject
            {
                ["memid"] = request.Player.Id, ["status"] = restriction.Status, ["title"] = restriction.Title, ["message"] = restriction.Message,
                ["play_time_restriction_start"] = restriction.PlayFrom, ["play_time_restriction_end"] = restriction.PlayTo,
            };
        return answer;
    }

    /// <summary>
    /// Here "other" is the player looked at and "request" the one who looks. Mixing them up would
    /// show the viewer's own figures on the other's page.
    /// </summary>
    [Operation("/api/member/getfrienddata")]
    static JsonObject GetFriendData(Request request)
    {
        var other = Other(request, request.Number("user_id"));
        // Experience, and what is read from the profile below, comes through Meet, as a neighbour
        // may be shown with more than is stored.
        var member = Meet(request, other);
        var characters = Residents.PeopleOf(other, request);
        var (skills, equipment) = Accessories.Count(other);
        var answer = new JsonObject
        {
            ["user_id"] = other.Player.Id,
            ["user_uqid"] = PublicId(other.Player.Id),
            ["user_name"] = member.Profile.Name,
            ["user_profile"] = member.Profile.Words,
            ["user_base"] = member.Profile.Home,
            ["last_play_time"] = LastVisitOf(other),
            ["last_login_dt"] = LastVisitOf(other),
            ["rank"] = member.Rank,
            ["max_rank"] = Members.HighestRank,
            ["exp"] = member.Profile.Exp,
            ["exp_table"] = Members.Ranks.Table(member.Rank, Members.HighestRank),
            ["curr_chara_cnt"] = characters.All.Count,
            ["curr_accessory_cnt"] = skills + equipment,
            ["max_accessory_cnt"] = member.Profile.SkillBox + member.Profile.EquipBox,
            ["curr_skl_accessory_cnt"] = skills,
            ["max_skl_accessory_cnt"] = member.Profile.SkillBox,
            ["curr_equ_accessory_cnt"] = equipment,
            ["max_equ_accessory_cnt"] = member.Profile.EquipBox,
            ["award_id"] = member.Profile.Award,
        };
        // The counts belong to the other player, but the relation on the next line is seen from
        // the viewer's side, hence the two different requests.
        new Follows(other).DescribeCounts(answer);
        new Follows(request).Describe(other.Player.Id, answer);
        characters.DescribeFavorites(answer);
        return answer;
    }

    /// <summary>
    /// Deeds that were tallied over time come from DeedsOf, while levels, trust and the numbers of
    /// people and accessories are summed from what the player has now.
    /// </summary>
    [Operation("/api/member/record")]
    static JsonObject Record(Request request)
    {
        // Without a user id the player's own record is told. The rest of the method reads from
        // "of" and needs "request" only to say who is looking.
        var of = request.Data.ContainsKey("user_id") ? Other(request, request.Number("user_id")) : request;
        var profile = of.Player.Get<Profile>();
        var characters = Residents.PeopleOf(of, request);
        var (skills, equipment) = Accessories.Count(of);
        // Event quests are part of the quest tally, so the normal ones are the difference: 10
        // quests with 3 events among them give 7.
        var deeds = Residents.DeedsOf(of);
        return new()
        {
            ["play_days"] = profile.Days,
            ["max_continuous_login_days"] = profile.MostDaysInARow,
            ["battle_clear_cnt_normal"] = deeds.Of(Deed.Quest) - deeds.Of(Deed.Event),
            ["battle_clear_cnt_event"] = deeds.Of(Deed.Event),
            ["coop_owner_cnt"] = deeds.Of(Deed.OwnRoom),
            ["coop_play_cnt"] = deeds.Of(Deed.Coop),
            ["battle_help_cnt"] = deeds.Of(Deed.Help),
            ["request_clear_cnt"] = deeds.Of(Deed.Request),
            ["chara_total_level"] = characters.All.Sum(characters.LevelOf),
            ["chara_total_trust_level"] = characters.All.Sum(Characters.TrustLevelOf),
            ["gift_cnt"] = deeds.Of(Deed.Gift),
            ["gift_return_cnt"] = deeds.Of(Deed.GiftReturn),
            ["burnish_cnt"] = deeds.Of(Deed.Care),
            ["skill_powerup_cnt"] = deeds.Of(Deed.SkillPowerUp),
            ["skill_limitover_cnt"] = deeds.Of(Deed.SkillLimitOver),
            ["equip_powerup_cnt"] = deeds.Of(Deed.EquipPowerUp),
            ["equip_limitover_cnt"] = deeds.Of(Deed.EquipLimitOver),
            ["chara_cnt"] = characters.All.Count,
            ["skill_total_num"] = skills,
            ["equip_total_num"] = equipment,
            ["chara_story_open_cnt"] = Residents.IsOne(of.Player.Id) ? deeds.Of(Deed.Story) : characters.All.Sum(static person => person.ReadStories.Count),
        };
    }

    [Operation("/api/member/setname")]
    static JsonObject SetName(Request request)
    {
        var name = Written(request, "user_name", Writing.LongestName);
        // The text is already trimmed, so a name of nothing but spaces is refused here too.
        if (name.Length == 0)
            throw new Refusal("errors.parameter.invalid");
        return Change(request, profile => profile.Name = name, "user_name", name);
    }

    /// <summary>
    /// No check for an empty text is made here, unlike for the name.
    /// </summary>
    [Operation("/api/member/setbase")]
    static JsonObject SetBase(Request request)
    {
        var home = Written(request, "user_base", Writing.LongestName);
        return Change(request, profile => profile.Home = home, "user_base", home);
    }

    /// <summary>
    /// Follows the same path as the home, but with the longer limit for words.
    /// </summary>
    [Operation("/api/member/setprofile")]
    static JsonObject SetProfile(Request request)
    {
        var words = Written(request, "user_profile", LongestWords);
        return Change(request, profile => profile.Words = words, "user_profile", words);
    }

    /// <summary>What is finished stays finished.</summary>
    [Operation("/api/member/tutorialprogress")]
    static JsonObject TutorialProgress(Request request)
    {
        var (lesson, status) = ((int)request.Number("tutorial_category"), (int)request.Number("tutorial_status"));
        // Both ends are allowed, so a status runs from 0 to 99. The refusal comes before the
        // profile is touched.
        if (!lessons.Contains(lesson) || status is < 0 or > Finished)
            throw new Refusal("errors.parameter.invalid");
        var profile = request.Player.Get<Profile>();
        // A lesson not yet noted counts as 0. Short of 99 the status may also go down: 40 followed
        // by 10 leaves 10. Once at 99, a later 10 changes nothing, and the answer tells the stored
        // 99 instead of the number sent.
        if (profile.Tutorials.GetValueOrDefault(lesson) != Finished)
            profile.Tutorials[lesson] = status;
        request.Player.Set(profile);
        return new() { ["tutorial_category"] = lesson, ["tutorial_status"] = profile.Tutorials[lesson] };
    }

    /// <summary>Notes which network the player's account on the platform has been linked with.</summary>
    [Operation("/api/member/snslink")]
    static JsonObject? Link(Request request)
    {
        var network = (int)request.Number("sns_type");
        // Networks other than 1 and 2 are refused before anything is stored.
        if (network is not (1 or 2))
            throw new Refusal("errors.snslink.invalid");
        var profile = request.Player.Get<Profile>();
        profile.Networks.Add(network);
        request.Player.Set(profile);
        return null;
    }

    /// <summary>A welcome, once.</summary>
    [Operation("/api/member/gettutorialskipreward")]
    static JsonObject GetTutorialSkipReward(Request request)
    {
        var profile = request.Player.Get<Profile>();
        if (profile.TookSkipReward)
            return new() { ["reward_order"] = new JsonArray() };
        // The mark is stored before the reward is given, so that a later call finds it and gets
        // only an empty order.
        profile.TookSkipReward = true;
        request.Player.Set(profile);

        var grants = new Grants(request);
        var answer = new JsonObject { ["reward_order"] = new JsonArray("reward"), ["reward"] = grants.Give(Reward.Read("S:300;I:itm50001:3")) };
        grants.Tell(answer);
        return answer;
    }

    /// <summary>The same player from another's side.</summary>
    public static Request Other(Request request, long id) =>
        request.Server.Store.One("SELECT id FROM account WHERE id = $0", id) is long known
            ? new(request.Server, new Player(request.Server.Store, known), request.Data, request.Now) { IsFromOutside = true }
            : throw new Refusal("errors.member.nosuchuser");

    /// <summary>What the player sees of another's account. Neighbours have come as far as suits whom they lend him.</summary>
    public static Members Meet(Request request, Request other)
    {
        var member = new Members(other);
        // Raises the experience to where the rank suited to the viewer starts, and never lowers
        // it: with a start of 5000, 1200 is shown as 5000 and 8000 stays. Nothing is set on the
        // player here, so this is meant for showing and not for a profile that will be saved.
        if (Residents.IsNeighbour(other.Player.Id))
            member.Profile.Exp = Math.Max(member.Profile.Exp, Members.Ranks.StartOf(Residents.RankBeside(request)));
        return member;
    }

    /// <summary>
    /// Residents have their visits worked out from the time of the request; for other players the
    /// time comes from the store of accounts.
    /// </summary>
    public static long LastVisitOf(Request other) =>
        Residents.IsOne(other.Player.Id) ? Residents.LastVisit(other.Player.Id, other.Now) : Accounts.LastVisit(other.Server.Store, other.Player.Id);

    /// <summary>
    /// Filled with zeros to nine digits, so 42 becomes 000000042; a longer id keeps all its digits.
    /// </summary>
    static string PublicId(long id) => id.ToString("D9", CultureInfo.InvariantCulture);

    /// <summary>
    /// Trims before measuring, so spaces at either end don't count towards the limit. A text that
    /// doesn't fit is refused and not cut.
    /// </summary>
    static string Written(Request request, string name, int longest)
    {
        var text = request.Text(name).Trim();
        return Writing.Fits(text, longest) ? text : throw new Refusal("errors.parameter.invalid");
    }

    /// <summary>
    /// Loads, changes and stores the profile in one go, then sends the value back under its own
    /// key. Callers check the value beforehand, as nothing is checked here.
    /// </summary>
    static JsonObject Change(Request request, Action<Profile> change, string name, string value)
    {
        var profile = request.Player.Get<Profile>();
        change(profile);
        request.Player.Set(profile);
        return new() { [name] = value };
    }
}

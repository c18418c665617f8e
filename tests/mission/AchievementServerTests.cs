/*
 * Runs the achievement calls of the game against a server of its own and compares both ends. A
 * test opens a PlayerSession, writes deeds or a roster straight into the server's store, makes a
 * proxy call and waits with session.Until for that proxy's slot. After that SVO holds what the
 * game would show, and the Player object reads what the server has kept. The last test makes no
 * call and compares the master tables with the code that counts for them.
 */
using Tomoshibi.Backend;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class AchievementServerTests : Stage
{
    /// <summary>Several series of one category count different things, and a title comes with its pay.</summary>
    [Fact]
    public void Each_series_counts_its_own()
    {
        using var session = new PlayerSession();
        var player = new Player(session.Server.Store, 1);
        // The deeds are written before the list is asked for, because the server works out the
        // steps from them. Kills are kept by enemy id, apart from the general counts.
        player.Set(new Deeds { Counts = { ["Gift"] = 30, ["Enemy"] = 49 }, Kills = { ["o00010"] = 500, ["o05010"] = 8, ["o05011"] = 2 } });
        AchievementProxy.AchievementListCall(false);
        session.Until(AchievementProxy.AchievementListProxy);
        // The list holds steps that are reached but not yet received. Steps of one series appear
        // together when the count passes several, as with ac_general_2_1 and ac_general_2_2.
        Assert.Equal(["ac_general_2_1", "ac_general_2_2", "ac_crusade_2_1", "ac_crusade_2_2", "ac_crusade_3_1"], SVO.achievement_list.GetCleardMissionIdList());
        // A title that lies further on is shown before its turn.
        Assert.Equal([2, 1], new[] { "ac_request_1_2", "ac_general_2_3" }
            .Select(static id => SVO.achievement_list.list.Count(achievement => achievement.achievement_id == id)));

        // One step pays in two ways: the title goes into the TitleBook at once, and the 30 S wait
        // in the present box. present_cnt is 1 because the title does not wait there.
        AchievementProxy.AchievementReceiveRewardCall("ac_crusade_2_2", null, null);
        session.Until(AchievementProxy.AchievementReceiveProxy);
        Assert.Equal("aw0013", Assert.Single(SVO.achievement_reward!.reward_award_list!).award_id);
        Assert.Equal(["S:30"], player.Get<PresentBox>().Waiting.Select(static present => present.Reward));
        Assert.Equal(1, SVO.user_data.present_cnt);
        Assert.Contains("aw0013", player.Get<TitleBook>().Owned);
    }

    /// <summary>An older version counted more for it.</summary>
    [Fact]
    public void What_was_reached_once_still_shows_a_full_gauge()
    {
        using var session = new PlayerSession();
        // Only the mark in Reached is stored and no deeds at all, so a fresh count could not fill
        // the gauge. The mark must win: 5 of 5, and still to be received.
        new Player(session.Server.Store, 1).Set(new AchievementBook { Reached = { ["ac_books_1_2"] = 1 } });
        AchievementProxy.AchievementListCall(false);
        session.Until(AchievementProxy.AchievementListProxy);
        var mission = SVO.achievement_list.list.Find(static mission => mission.achievement_id == "ac_books_1_2")!;
        Assert.Equal((5, 5, true), (mission.current_times, mission.times, mission.IsReceivable));
    }

    /// <summary>Each with an own story, which nobody can read before.</summary>
    [Fact]
    public void Everybody_awakens_with_the_last_thread()
    {
        using var session = new PlayerSession();
        var people = session.Server.Masters.Rows<chara_mast_VO>().Select(static row => row.chara_id).ToList();
        var player = new Player(session.Server.Store, 1);
        // Everybody in the character table is put in the roster with the souls of all their
        // sheets, which leaves the awakening reward as the last thing missing.
        player.Set(new Roster
        {
            People = people.ConvertAll(id => new Person
            {
                Id = id, Group = id,
                Souls = [.. session.Server.Masters.Rows<chara_soul_sheet_mast_VO>().Where(sheet => sheet.chara_id == id).SelectMany(Characters.SoulsOf)]
            }),
        });
        // This fills SVO.chara_list. The list is not asked for again below, so the stories found
        // later were put there by the calls in between.
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        Assert.DoesNotContain(SVO.chara_list.chara, static person => person.chara_story.awake.Count > 0);
        Assert.True(CanAwaken());

        AchievementProxy.EventAchievementListCall();
        session.Until(AchievementProxy.EventAchievementListProxy);
        // The awakening missions are picked by category and tab together, and their cleared ids
        // are then received in one call.
        var awakenings = SVO.event_achievement_list.Find(static list =>
            list is { mission_category: MissionCategory.AWAKE, tab_category: eDailyMission_TabCategory.EVENT_MISSION })!;
        AchievementProxy.AchievementReceiveAllRewardCall(awakenings.GetCleardMissionIdList());
        session.Until(AchievementProxy.AchievementReceiveAllProxy);
        Assert.False(CanAwaken());
        // Exactly one awakening story per person, open and unread. The comparison with people also
        // checks that the order of the character table is kept.
        var stories = SVO.chara_list.chara.ConvertAll(static person => Assert.Single(person.chara_story.awake));
        Assert.All(stories, static story => Assert.True(story is { open: true, read: false }));
        Assert.Equal(people, stories.Select(static story => story.m_chara_story_condition_mast_VO!.chara_id));

        // The flag is as fresh as the last home page answer, so it is fetched anew for each
        // question.
        bool CanAwaken()
        {
            MemberProxy.GetMypageData();
            session.Until(MemberProxy.m_GetMypage);
            return SVO.m_AwakeNotificationFlag;
        }
    }

    [Fact]
    public void A_title_for_a_single_deed_has_nothing_to_count()
    {
        using var session = new PlayerSession();
        // The stored best of 7 is not shown as a count. The title it earns stands at 1 of 1, and
        // the one it does not earn at 0 of 1.
        new Player(session.Server.Store, 1).Set(new Deeds { Counts = { ["RaceBest"] = 7 } });
        AchievementProxy.AchievementListCall(false);
        session.Until(AchievementProxy.AchievementListProxy);
        Assert.Equal([("ac_coop_3_1", 0, 1, false), ("ac_coop_4_1", 1, 1, true)],
            SVO.achievement_list.list.Where(static title => title.achievement_id is "ac_coop_3_1" or "ac_coop_4_1")
                .Select(static title => (title.achievement_id, title.current_times, title.times, title.IsReceivable)));
    }

    /// <summary>Nothing is asked for that nobody counts, and each title can be earned.</summary>
    [Fact]
    public void Everything_that_the_tables_name_can_be_reached()
    {
        using var session = new PlayerSession();
        var masters = session.Server.Masters;
        // Each row must belong to exactly one series, so two series with the same group, category
        // and number would fail too. A series may have more steps than the table has rows, but not
        // fewer.
        Assert.All(masters.Rows<achievement_mast_VO>(), static row => Assert.Single(Series.All, series =>
            series.Group == row.event_achievement_control_id && series.Category == row.achievement_category
            && series.Number == row.achievement_category_num && series.Steps.Length >= row.level));
        // The titles are compared as a sorted list with the award table. A title given by two
        // steps, one given by none, or a table out of order would each break it. Steps without a
        // title have an empty text and are left out.
        Assert.Equal(masters.Rows<award_mast_VO>().Select(static row => row.award_id),
            Series.All.SelectMany(static series => series.Steps).Select(static step => step.Title).Where(static title => title.Length > 0).Order());
        // The ids in the table and the ids that are counted must agree in both directions.
        Assert.Equal(masters.Rows<daily_mission_mast_VO>().Select(static row => row.daily_mission_id), DailyMissions.Counted.Keys);
    }
}

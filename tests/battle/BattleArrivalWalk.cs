/*
 * Starts the battle scene directly, without the pages that come before it, and reads from the
 * shared state (SVO) whether quest, party, helper and the answer to the quest's start are there.
 * Wishes are words of the form name=value that replace the defaults. The last test asks a server
 * over HTTP instead and expects it to refuse such a preparation.
 */
using System.Net;

namespace Tomoshibi.Tests;

/// <summary>A battle finds what the quest page would have left for it.</summary>
public sealed class BattleArrivalWalk
{
    /// <summary>
    /// Without a level everybody has 5. Where no helper comes, the party has three members by
    /// default, and with one it has two besides the leader or just those wished for.
    /// </summary>
    [Theory]
    [InlineData("", "a00002-q00001", "c01001 5, c00570 5, c01630 5", true)]
    [InlineData("quest=a00002-q00001 difficulty=3 party=c00210,c01001 level=45", "a00002-q00001", "c00210 45, c01001 45", true)]
    [InlineData("quest=a00001-q00001", "a00001-q00001", "c00570 5, c02350 5, c01630 5", false)]
    [InlineData("quest=t00001-q00001", "t00001-q00001", "c00570 5, c02350 5, c01630 5", false)]
    public void A_battle_can_be_entered_at_once(string wishes, string quest, string party, bool helped)
    {
        // Dropping empty entries turns "" into no wishes at all, where a plain split would give
        // one empty wish.
        using var play = Play.From("SQ_Battle", wishes.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal(quest, $"{play.Read<string>("SVO.battle_quest.chapter_id")}-{play.Read<string>("SVO.battle_quest.quest_id")}");
        // A party may have fewer than three members, so empty places are skipped before their id
        // and level are read.
        Assert.Equal(party, string.Join(", ", new[] { "leader_chara", "sub1_chara", "sub2_chara" }.Select(place => $"SVO.battle_party.{place}")
            .Where(place => play.Read<string>(place) is not null)
            .Select(place => $"{play.Read<string>(place + ".chara_id")} {play.Read<int>(place + ".level")}")));
        Assert.Equal(helped, play.Read<string>("SVO.battle_helper.m_HelperChara") is not null);
        Assert.NotEqual("", play.Read<string>("SVO.m_QuestStartResponseVO.quest_no"));
    }

    [Fact]
    public void What_the_party_brings_along_does_not_ring_before_the_curtain_rises()
    {
        using var play = Play.From("SQ_Battle", "sheets=2");
        // The result is dropped, as only what rings from here to the first wave matters.
        play.Heard();
        play.Until(() => play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "WAVE_IN_LOOP", "the first wave");
        Assert.DoesNotContain("buff_up", play.Heard());
    }

    [Fact]
    public async Task A_server_for_many_prepares_nobodys_account()
    {
        using var session = new PlayerSession();
        using var client = new HttpClient();
        // With two dollar signs only double braces are filled in, so the single ones stay part of
        // the JSON.
        using var wish = new FormUrlEncodedContent(
            [new("sortie", $$"""{"session":"{{SVO.session}}","quest":"a00002-q00001","difficulty":1,"party":"c01001","level":60,"dice":1}""")]);
        Assert.Equal(HttpStatusCode.NotFound, (await client.PostAsync(session.Server.Url + "/sortie", wish)).StatusCode);
    }
}

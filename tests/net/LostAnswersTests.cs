/*
 * Plays the same evening twice, on a faultless server and on one that loses every third answer,
 * and compares what the two servers have stored. A lost answer means the work may already be done
 * when the request is repeated, so a difference shows something done twice or not at all.
 */
namespace Tomoshibi.Tests;

public sealed class LostAnswersTests : ServerStage
{
    /// <summary>Everything here may happen only once: purchases, a story's first reading, words that move a player.</summary>
    [Fact]
    public void An_account_ends_the_same_when_every_third_answer_is_lost()
    {
        var undisturbed = Play();
        Assert.Equal(0, Retries);

        UseNewServer();
        UseNewDevice();
        Server.Trouble.LosesEvery = 3;
        var disturbed = Play();
        // Proves that the losses really struck; otherwise equal accounts would say nothing.
        Assert.True(Retries >= 5, $"{Retries} retries");
        Assert.Equal(undisturbed, disturbed);
    }

    string Play()
    {
        var told = new List<string>();
        LogIn();
        var token = (string)Ask(GlimmetAPIProxy.LoadPlayerData).Answer!["cdrf_token"]!;
        told.Add(Ask((answered, refused) =>
            GlimmetAPIProxy.SavePlayerData(token, new Dictionary<string, string> { ["player_name"] = "あかり" }, answered, refused)).Error);
        told.Add(Ask((answered, refused) => GlimmetAPIProxy.SetBirthday(1990, 4, answered, refused)).Error);
        // 101 is bought twice on purpose: two purchases must count as two, while a repeated
        // request must not add a third.
        foreach (var product in (int[])[101, 201, 101])
            told.Add(Ask((answered, refused) => GlimmetAPIProxy.InAppPurchase(product, answered, refused)).Error);
        told.Add(Ask("SetFavorite", new() { ["chara_group_id"] = "c01630", ["favorite_type"] = 0, ["favorite_element_type"] = 0 }));
        var story = Server.Masters.Rows<Tables.chara_story_condition_mast_VO>().First(static row => row.chara_id == "c00570");
        told.Add(Ask("CsRead", new() { ["chara_id"] = "c00570", ["scenario_id"] = story.scenario_id }));
        told.Add(Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
        told.Add(Ask(AuthProxy.m_UpdateGlimmetToken, AuthProxy.UpdateGlimmetToken_Call));
        Assert.All(told, static error => Assert.Equal("", error));

        var account = SVO.user_id;
        // The token is cut out, as it may differ between the runs, and the rows are ordered by
        // feature so that the texts can be compared.
        return Server.Exclusively(() =>
            ((string)Server.Store.One("SELECT json FROM platform_player WHERE id = $0", account)!).Replace(token, "") + "\n"
            + Server.Store.One("SELECT group_concat(feature || json, char(10)) FROM (SELECT * FROM state WHERE account = $0 ORDER BY feature)", account));
    }
}

/*
 * Plays whole exchanges between the game's proxies and a running server: lost and late answers,
 * purchases, a move to another device, letters to the support. A test usually logs in first, then
 * sets the trouble that the server shall make, then calls and lets frames pass until the answer is
 * there. Ask does this for one call, and its waiting presses the retry button of a dialog that
 * opens meanwhile. Tests that need two calls at once, or a dialog left open, call GlimmetAPIProxy
 * directly. Player, session and tokens are shared static state in SVO, so the order of calls
 * within a test matters.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The gateway, the library and the platform's servers together.</summary>
public sealed class GatewayTests : ServerStage
{
    /// <summary>Somebody's first evening and a visitor's scene may share the servers, whichever began them.</summary>
    [Fact]
    public void Players_begin_as_far_as_their_own_games_say()
    {
        // The server's own Start stays Advanced; the start handed to the new device's library has
        // to win over it. The separate data folder keeps this server from meeting the accounts of
        // the first.
        UseServer(Server.Options with { DataFolder = Server.Options.DataFolder + "-home", PreparesSorties = true });
        foreach (var start in (AccountStart[])[AccountStart.New, AccountStart.Ready])
        {
            UseNewDevice(start);
            LogIn();
            Assert.Equal("", Ask(MemberProxy.m_GetUserData, MemberProxy.GetUserData));
            // Both starts give rank 1; the finished tutorial tells Ready from New.
            Assert.Equal((1, start == AccountStart.Ready), (SVO.user_data.rank, SVO.user_data.IsFinishedMyPageTutorial()));
        }
    }

    [Fact]
    public void A_dropped_request_never_takes_the_running_ones_place()
    {
        LogIn();
        Server.Trouble.DropNext("/sdk/GlimmetPassphraseGetPassphrase");
        object? phrase = null;
        GlimmetAPIProxy.GetPassphrase(answer => phrase = answer!["passphrase"], static _ => { });
        // The passphrase call is still running, so this one is dropped without a word: neither of
        // its handlers may run. The single retry belongs to the passphrase, and the store has no
        // purchase to hand over.
        GlimmetAPIProxy.InAppPurchase(101, static _ => Assert.Fail("dropped"), static _ => Assert.Fail("dropped"));
        Until(() => phrase is not null);
        Assert.Equal(1, Retries);
        Assert.Equal(0, Bought());
    }

    /// <summary>While the player is asked about one call, another may run; each reaches its own handlers.</summary>
    [Fact]
    public void A_retry_waits_for_the_call_that_runs()
    {
        LogIn();
        Server.Trouble.DropNext("/sdk/GlimmetPassphraseGetPassphrase");
        object? phrase = null, replies = null;
        GlimmetAPIProxy.GetPassphrase(answer => phrase = answer!["passphrase"], static _ => { });
        // Until would answer the dialog at once. Stepping by hand leaves the question open while
        // the second call starts.
        while (!SA.m_CommonDialogCtrl.IsOpen())
            Step();
        // The delay keeps the second call running when Until presses the retry button, so the
        // repeated first call has to wait for its turn.
        Server.Trouble.DelayNext("/sdk/GlimmetInquiryGetInquiryResponsesNumber", TimeSpan.FromMilliseconds(300));
        GlimmetAPIProxy.GetInquiryResponsesNumber(answer => replies = answer!["num_replies"], static _ => { });
        Until(() => phrase is not null && replies is not null);
        Assert.IsType<string>(phrase);
        Assert.Equal(0L, replies);
    }

    [Fact]
    public void Back_counts_while_the_waiting_sign_still_fades()
    {
        var times = 0;
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(() => times++);
        // With the loading sign open the back key does nothing. After CloseRq it counts again,
        // although IsClose still says false because the sign has not finished fading.
        SA.m_APILoadingCtrl.OpenRq();
        Step(3);
        Press();
        Assert.Equal(0, times);
        SA.m_APILoadingCtrl.CloseRq();
        Press();
        Assert.Equal(1, times);
        Assert.False(SA.m_APILoadingCtrl.IsClose());

        // Press and release get a frame each, so that the key is seen going down and coming up
        // again.
        void Press()
        {
            Input.FeedKey(Key.Escape, true);
            Step();
            Input.FeedKey(Key.Escape, false);
            Step();
        }
    }

    [Fact]
    public void The_title_finds_the_way_free()
    {
        LogIn();
        Server.Trouble.DelayNext("/sdk/GlimmetPassphraseGetPassphrase", TimeSpan.FromMilliseconds(200));
        GlimmetAPIProxy.GetPassphrase(static _ => Assert.Fail("told"), static _ => Assert.Fail("told"));
        Step(2);
        // Forget gives up the call whose answer is still 200 ms away. The next call must get
        // through at once, and the late answer must reach neither of the failing handlers.
        GlimmetAPIProxy.Forget();
        Assert.Equal(1L, Ask(GlimmetAPIProxy.GetPlayerStatus_Call).Answer!["is_created"]);
        // Waiting for the jobs and five more frames gives a late answer its chance to do harm
        // before the test ends.
        AwaitJobs();
        Step(5);
    }

    [Fact]
    public void A_caller_that_fails_over_its_answer_leaves_the_way_free()
    {
        LogIn();
        // The exception comes from the caller's own handler. It must end up among the failures,
        // exactly once, and must not leave IsCalling set, or later calls would be dropped.
        GlimmetAPIProxy.GetPassphrase(static _ => throw new InvalidOperationException("on purpose"), static _ => { });
        Until(static () => !GlimmetAPIProxy.IsCalling);
        Assert.Contains("on purpose", Assert.Single(TakeFailures()));
    }

    [Fact]
    public void Only_a_call_without_retry_hears_of_a_lost_connection()
    {
        // No LogIn here, since the test needs a device without a player. Without retry the lost
        // connection is told as NETWORK_ERROR; the next call succeeds, which shows that the
        // dropped request had created nobody. The third is refused because the player now exists,
        // and with 409 in its list the caller hears of it.
        Server.Trouble.DropNext("/sdk/GlimmetUserTokenCreatePlayer");
        Assert.Equal("NETWORK_ERROR", Ask((answered, refused) => GlimmetAPIProxy.CreatePlayer_Call(null, false, answered, refused)).Error);
        Assert.Equal("", Ask((answered, refused) => GlimmetAPIProxy.CreatePlayer_Call(null, false, answered, refused)).Error);
        Assert.Equal("PLAYER_ALREADY_EXISTS", Ask((answered, refused) => GlimmetAPIProxy.CreatePlayer_Call([409], true, answered, refused)).Error);
    }

    [Fact]
    public void Purchases_end_in_every_way_a_store_knows()
    {
        LogIn();
        string Buy(int product) => Ask((answered, refused) => GlimmetAPIProxy.InAppPurchase(product, answered, refused)).Error;
        // The order matters: the cancelled purchase leaves nothing behind, the second one is
        // completed, and the one that stops halfway leaves an open transaction. That transaction
        // is what makes the purchase of 101 fail afterwards.
        foreach (var (ending, error) in new[] { (PurchaseEnding.IsCancelled, "PURCHASE_CANCELED"),
            (PurchaseEnding.Succeeds, ""), (PurchaseEnding.StopsHalfway, "STORE_SERVER_ERROR") })
        {
            Server.NextPurchase = ending;
            Assert.Equal(error, Buy(102));
        }
        Assert.Equal("PRODUCT_TRANSACTION_EXISTS", Buy(101));

        var status = Ask(GlimmetAPIProxy.GetInAppPurchasingStatus).Answer!;
        Assert.True(GlimmetAPIProxy.IsExistTransaction(status));
        Assert.Equal("102", GlimmetAPIProxy.GetProductIdByResponse(status));
        // Recovering completes the open transaction and names its product; the status asked for
        // next has no product any more.
        Assert.Equal("102", GlimmetAPIProxy.GetProductIdByResponseRecover(Ask(GlimmetAPIProxy.InAppRecover).Answer!));
        status = Ask(GlimmetAPIProxy.GetInAppPurchasingStatus).Answer!;
        Assert.Null(GlimmetAPIProxy.GetProductIdByResponse(status));
        Assert.Equal("102",
            GlimmetAPIProxy.GetProductIdByPaymentLast(Ask((answered, refused) => GlimmetAPIProxy.InAppGetPayments("", answered, refused)).Answer!));

        // Two purchases of 102 are ready, the completed one and the recovered one. Counting takes
        // them out of the store, so the second count is 0.
        Assert.Equal(2, Bought());
        Assert.Equal(0, Bought());
        Assert.Equal("MONTHLY_TOTAL_AMOUNT_OVER", Buy(105));
    }

    [Fact]
    public void A_player_moves_by_pass_phrase_and_the_old_device_hears_of_it()
    {
        LogIn();
        var player = SVO.user_id;
        var phrase = (string)Ask(GlimmetAPIProxy.GetPassphrase).Answer!["passphrase"]!;
        // UseNewDevice replaces the library and deletes the stored values, so what makes up the
        // old device is kept here for the way back.
        var old = (GlimmetSystem.Library, Uuid: PlayerPrefsEx.GetString("uuid", ""), Salt: PlayerPrefsEx.GetString("salt", ""));

        UseNewDevice();
        LogIn();
        string Move(string words) => Ask((answered, refused) => GlimmetAPIProxy.CreatePlayerFromPassphraseWithPlayerId(player, words, answered, refused)).Error;
        Assert.Equal("PLAYER_NOT_FOUND", Move("wrong"));
        Assert.Equal("", Move(phrase));
        // The move on the platform comes first, then a token for the moved player, and with it the
        // game's ActivateDevice, which puts the old account's number back into SVO.user_id.
        SVO.glimmet_player_token = (string)Ask(GlimmetAPIProxy.GetLinkagePlayerToken_Call).Answer!["glimmet_player_game_linkage_token"]!;
        Assert.Equal("", Ask(AuthProxy.m_ActivateDevice, AuthProxy.GetActivateDevice));
        Assert.Equal(player, SVO.user_id);

        // From here on the test acts as the old device again. The platform no longer knows its
        // session, and the game refuses its uuid and salt.
        GlimmetSystem.Library = old.Library;
        PlayerPrefsEx.SetString("uuid", old.Uuid);
        PlayerPrefsEx.SetString("salt", old.Salt);
        Assert.Equal("SESSION_NOT_FOUND", Ask(GlimmetAPIProxy.GetLinkagePlayerToken_Call).Error);
        Assert.Equal("errors.createsession.already_changed_device", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
        // The same question gets 2, 2 and then 0, so the answer depends on how often it was asked;
        // another status call put in before this loop would shift the row.
        foreach (var status in (long[])[2, 2, 0])
            Assert.Equal(status, Ask(GlimmetAPIProxy.GetPlayerStatus_Call).Answer!["is_created"]);
    }

    /// <summary>The new salt was on its way when the program ended.</summary>
    [Fact]
    public void A_device_that_never_heard_of_its_new_salt_can_still_log_in()
    {
        LogIn();
        var salt = PlayerPrefsEx.GetString("salt", "");
        // A session brings a new salt, and putting the old one back plays a device that never
        // received it. The old salt works here time after time, because no session has yet been
        // made with a newer one.
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal("", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
            PlayerPrefsEx.SetString("salt", salt);
        }
        Assert.Equal("", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
        // This session uses the salt that the call before it brought. That proves the new salt
        // arrived, and from then on the old one is refused.
        Assert.Equal("", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
        PlayerPrefsEx.SetString("salt", salt);
        Assert.Equal("errors.createsession.already_changed_device", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
    }

    /// <summary>Each kind of server has an account of its own on the device.</summary>
    [Fact]
    public void A_test_servers_account_is_found_again_and_leaves_the_live_one_alone()
    {
        var before = SVO.server_define_type;
        try
        {
            // The mark "live" lies under the plain name. Logging in on Stage2 must keep its uuid
            // elsewhere, so that the mark is still there at the end.
            PlayerPrefsEx.SetString("uuid", "live");
            SVO.server_define_type = ServerDefineType.Stage2;
            LogIn();
            var uuid = SVO.uuid;
            // Reads the stored values back into SVO as a fresh start would; the same uuid and a
            // working session show that they were kept for this kind of server.
            OutGameUtility.LoadUUIDAndSalt();
            Assert.Equal(uuid, SVO.uuid);
            Assert.Equal("", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
            Assert.Equal("live", PlayerPrefsEx.GetString("uuid", ""));
        }
        finally
        {
            // The server type is static and would otherwise follow into later tests.
            SVO.server_define_type = before;
        }
    }

    [Fact]
    public void A_letter_to_the_support_is_answered_and_read_by_its_writer_alone()
    {
        LogIn();
        using var browser = new HttpClient();
        string Page(string address) => Task.Run(() => browser.GetStringAsync(address)).GetAwaiter().GetResult();
        object? Replies() => Ask(GlimmetAPIProxy.GetInquiryResponsesNumber).Answer!["num_replies"];

        var page = (string)Ask(GlimmetAPIProxy.GetInformationURL_Call).Answer!["url_with_token"]!;
        // Sent twice by mistake it is one letter; once its reply was read, the same words are another.
        for (var i = 0; i < 2; i++)
        {
            Write(page, "<b>道</b>にまよいました");
            Write(page, "<b>道</b>にまよいました");
            Assert.Equal(1L, Replies());
            // Opening the page is what marks the reply as read, so the count falls from 1 to 0.
            // The writer's tags come back escaped, as text.
            Assert.Contains("&lt;b&gt;道", Page(page), StringComparison.Ordinal);
            Assert.Equal(0L, Replies());
        }
        // The address carries the player's number. With a neighbour's number and the same token
        // the server must refuse, which GetStringAsync turns into an exception.
        Assert.Throws<HttpRequestException>(() => Page(page.Replace($"/{SVO.user_id}-", $"/{SVO.user_id + 1}-", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Redirects are not followed, because one leading back to the page would open it and so mark
    /// the reply as read before the test has counted it.
    /// </summary>
    static void Write(string page, string text)
    {
        using var browser = new HttpClient(new HttpClientHandler { AllowAutoRedirect = false });
        using var letter = new FormUrlEncodedContent([new("text", text)]);
        using var answer = Task.Run(() => browser.PostAsync(page, letter)).GetAwaiter().GetResult();
    }

    /// <summary>
    /// Counts by collecting: what was counted is gone from the store, so a second call in a row
    /// gives 0.
    /// </summary>
    int Bought() => Server.Exclusively(() => StoreOperations.Collect(Server.Store, SVO.user_id).Count);
}

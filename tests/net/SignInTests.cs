/*
 * Links players to an outside account through GlimmetAPIProxy, with an HttpClient posting the form
 * a player would fill in at the browser. WithBrowser starts a call, waits for a new
 * Device.LastAddress, posts to it through SignIn and returns the error code that came back. Tests
 * that need a page without the browser ask for its address and call SignIn themselves. The
 * constructor logs in, so a test begins with a known player.
 */
namespace Tomoshibi.Tests;

/// <summary>Sign-in with an outside service, with the test as the player at the browser.</summary>
public sealed class SignInTests : ServerStage
{
    static readonly HttpClient browser = new();

    public SignInTests()
    {
        Device.ReachesOut = false;
        LogIn();
    }

    public override void Dispose()
    {
        Device.ReachesOut = true;
        base.Dispose();
    }

    [Fact]
    public void A_linked_player_comes_back_on_a_new_device()
    {
        // Kept before the device changes, so that the id from the server can be held against it at
        // the end.
        var player = SVO.user_id;
        Assert.Equal("", WithBrowser(GlimmetAPIProxy.LinkWithTwitter, "kaoru"));
        Assert.Equal(true, Ask(GlimmetAPIProxy.GetTwitterLinkageStatus).Answer!["twitter_linkage"]);

        UseNewDevice();
        Assert.Equal("PLAYER_NOT_FOUND", WithBrowser(GlimmetAPIProxy.CreatePlayerFromTwitter, "somebody else"));
        Assert.Equal("", WithBrowser(GlimmetAPIProxy.CreatePlayerFromTwitter, "kaoru"));
        // The cast matters: the answer holds objects, and a boxed int never equals a boxed long.
        Assert.Equal((long)player, Ask(GlimmetAPIProxy.GetPlayerStatus_Call).Answer!["player_id"]);
    }

    [Fact]
    public void Who_returns_without_signing_in_goes_on_without_a_link()
    {
        var error = "";
        GlimmetAPIProxy.LinkWithLine(static _ => Assert.Fail("linked"), refused => error = refused.ErrorCode);
        // The return has to come after the page was opened but with no form posted, which is what
        // makes it a cancel.
        Until(() => Device.LastAddress.Contains("/signin/", StringComparison.Ordinal));
        GlimmetAPIProxy.LinkWithLineAfterOAuth();
        Until(() => error.Length > 0);
        Assert.Equal("OAUTH_CANCELED", error);
    }

    [Fact]
    public void Who_leaves_before_the_page_is_known_is_not_sent_to_the_browser()
    {
        var (before, error) = (Device.LastAddress, "");
        // The address is held back for 200 ms, so the two steps and the clearing below come before
        // it.
        Server.Trouble.DelayNext("/sdk/GlimmetTwitterGetAuthenticateUrl", TimeSpan.FromMilliseconds(200));
        GlimmetAPIProxy.LinkWithTwitter(static _ => Assert.Fail("linked"), refused => error = refused.ErrorCode);
        Step(2);
        GlimmetAPIProxy.ClearCallbackWithTwitter();
        Until(() => error.Length > 0);
        // Lets the late address arrive; without this wait, the unchanged LastAddress would prove
        // nothing.
        AwaitJobs();
        Step(5);
        Assert.Equal(("OAUTH_CANCELED", before), (error, Device.LastAddress));
    }

    [Fact]
    public void A_page_in_the_game_ends_its_flow_once_and_an_unasked_return_does_nothing()
    {
        var heard = new List<string>();
        var receiver = new Node("GlimmetEventCallback").Add<GlimmetEventCallback>();
        receiver.CallLinkageCallback("line");

        var page = (string)Ask(GlimmetAPIProxy.GetLineAuthenticateUrl).Answer!["authenticate_url"]!;
        receiver.SetCallback(_ => heard.Add("linked"), error => heard.Add(error.ErrorCode));
        // Comes before the form is posted and must not end in an error: the list compared below
        // holds one "linked" and nothing else.
        receiver.CallLinkageCallback("Line");
        Assert.True(SignIn(page, "kaoru"));
        Until(() => heard.Count > 0);
        receiver.CallLinkageCallback("line");
        Step(30);
        Assert.Equal(["linked"], heard);
    }

    /// <summary>Names are no secret, and a player's account hangs on them.</summary>
    [Fact]
    public void Who_signed_in_first_under_a_name_keeps_it_with_a_word()
    {
        string NewPage() => (string)Ask(GlimmetAPIProxy.GetLineAuthenticateUrl).Answer!["authenticate_url"]!;
        Assert.True(SignIn(NewPage(), "kaoru", "lamp"));
        var page = NewPage();
        // Both words go to the same page in this order, so a wrong word must not use the page up.
        Assert.Equal([false, true], [SignIn(page, "kaoru", "guessed"), SignIn(page, "kaoru", "lamp")]);
    }

    string WithBrowser(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, string account)
    {
        var before = Device.LastAddress;
        // Null means no answer yet, an empty string success, and other text is the refusal's code.
        string? error = null;
        call(_ => error = "", refused => error = refused.ErrorCode);
        Until(() => Device.LastAddress != before);
        Assert.True(SignIn(Device.LastAddress, account));
        Until(() => error is not null);
        return error!;
    }

    static bool SignIn(string page, string account, string word = "")
    {
        using var form = new FormUrlEncodedContent([new("account", account), new("word", word)]);
        // Started on the pool, so that PostAsync doesn't wait for a context that this blocked
        // thread would have to serve.
        using var answer = Task.Run(() => browser.PostAsync(page, form)).GetAwaiter().GetResult();
        return answer.IsSuccessStatusCode;
    }
}

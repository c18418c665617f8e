/*
 * Checks the layer between the game and the platform's library in both directions. Going out, the
 * arguments must become the right JSON for the recording library. Coming back, the test plays the
 * library and hands reports to the GlimmetCallback node itself, using the numbers recorded with
 * the calls. Frames have to pass before a handler hears its result.
 */
namespace Tomoshibi.Tests;

public sealed class PlatformTests : Stage
{
    readonly RecordingLibrary library = new();
    readonly GlimmetCallback receiver;

    public PlatformTests()
    {
        GlimmetSystem.Library = library;
        receiver = new Node("Receiver").Add<GlimmetCallback>();
    }

    [Fact]
    public void Arguments_are_written_by_their_kinds()
    {
        // The differences to keep: a null list is written as null, a null among strings is left
        // out, but a null log entry stays in its place. A record that is null gives "{}", and an
        // operation without arguments gives an empty text.
        GlimmetAchievement.GetAchievementRecords(null, null, null);
        GlimmetAchievement.GetAchievementRecords(["a", null, "b"], null, null);
        GlimmetPayment.GetProducts(new GlimmetProductCriteria(2), 1, 30, null, null);
        GlimmetPayment.GetPayments(null, null, null);
        GlimmetPayment.Recover(null, null);
        GlimmetPlayerData.SavePlayerData(["base"], "{}", true, null, null, null);
        GlimmetHadoopLog.SendLogToHadoop([new() { EventId = "A", JsonData = "{}" }, null, new() { EventId = "B" }], null, null);
        GlimmetBbs.CreateThread(null, null, null);
        GlimmetLine.CallLinkWithLineAfterOAuth();

        Assert.Equal(
        [
            ("GlimmetAchievementGetAchievementRecords", """{"keys":null}"""),
            ("GlimmetAchievementGetAchievementRecords", """{"keys":["a","b"]}"""),
            ("GlimmetPaymentGetProducts", """{"currencyId":2,"productType":0,"page":1,"ipp":30}"""),
            ("GlimmetPaymentGetPayments", "{}"),
            ("GlimmetPaymentRecover", ""),
            ("GlimmetPlayerDataSavePlayerData", """{"names":["base"],"playerData":"{}","replace":true,"inventoryIds":null}"""),
            ("GlimmetHadoopLogSendLogToHadoop", """{"logData":[{"eventId":"A","jsonData":"{}"},null,{"eventId":"B"}]}"""),
            ("GlimmetBbsCreateThread", "{}"),
            ("GlimmetLineCallLinkWithLineAfterOAuth", ""),
        ], library.Calls.Select(call => (call.Entry, call.Json)));
        // The last call takes no handlers, so it goes out with the callback number 0.
        Assert.Equal(0, library.Calls[^1].Id);
    }

    [Fact]
    public void Results_arrive_one_a_frame_in_order_and_once()
    {
        var heard = new List<string>();
        GlimmetPassphrase.GetPassphrase(json => heard.Add(json), null);
        GlimmetPayment.Recover(null, error => heard.Add($"{error.ResponseCode} {error.ErrorCode}"));
        var (first, second) = (library.Calls[^2].Id, library.Calls[^1].Id);

        // A report without a number is passed over. In the next one only the first colon parts
        // number and result, so "a:b" arrives whole.
        receiver.NotifyOnSuccess("no report at all");
        receiver.NotifyOnSuccess($"{first}:a:b");
        receiver.NotifyOnError($$"""{{second}}:{"responseCode":401.9,"responseBodyJSON":"gone"}""");
        // This call already has its error report, so a second one must not be heard.
        receiver.NotifyOnSuccess($"{second}:late");
        Step();
        // Even with the jobs done nothing is told in this frame. The next frame brings the first
        // result alone and a later one the error, where 401.9 is cut to 401.
        AwaitJobs();
        Assert.Empty(heard);
        Step();
        Assert.Equal(["a:b"], heard);
        Step(3);
        Assert.Equal(["a:b", "401 SESSION_NOT_FOUND"], heard);
    }

    /// <summary>
    /// A body with an error_code is taken as it stands. Any other body gets a code from the
    /// response code, such as SESSION_NOT_FOUND for 401, and becomes the message of its detail. A
    /// report that is no object, or has no body at all, turns into 603.
    /// </summary>
    [Theory]
    [InlineData("""{"responseCode":500.9,"responseBodyJSON":"{\"error_code\":\"BUSY\"}"}""", 500, "BUSY", null, """{"error_code":"BUSY"}""")]
    [InlineData("""{"responseCode":409,"responseBodyJSON":"{\"error_code\":\"HAS\",\"error_detail\":{\"age\":3}}"}""",
        409, "HAS", """{"age":3}""", """{"error_code":"HAS","error_detail":{"age":3}}""")]
    [InlineData("""{"responseCode":401,"responseBodyJSON":"gone"}""", 401, "SESSION_NOT_FOUND",
        """{"message":"gone"}""", """{"error_code":"SESSION_NOT_FOUND","error_detail":{"message":"gone"}}""")]
    [InlineData("""{"responseCode":600,"responseBodyJSON":null}""", 600, "INTERNAL_CLIENT_ERROR",
        """{"message":null}""", """{"error_code":"INTERNAL_CLIENT_ERROR","error_detail":{"message":null}}""")]
    [InlineData("[1]", 603, "INTERNAL_SERVER_ERROR", """{"message":"NETWORK_ERROR: Can't parse response JSON:  [1]"}""", null)]
    [InlineData("""{"responseCode":500}""", 603, "INTERNAL_SERVER_ERROR", null, null)]
    public void Error_reports_are_told_in_one_form(string report, int responseCode, string errorCode, string? detail, string? body)
    {
        var error = GlimmetErrorCallbackHandler.jsonToGlimmetError(report);
        Assert.Equal((responseCode, errorCode), (error.ResponseCode, error.ErrorCode));
        // A null detail is compared if a body is given, as in the first row; with both null, as in
        // the last, the codes alone are checked.
        if (body is not null || detail is not null)
            Assert.Equal(detail, error.ErrorDetailJSON);
        if (body is not null)
            Assert.Equal(body, error.ResponseBodyJSON);
    }

    [Fact]
    public void A_cancelled_call_hears_nothing()
    {
        Assert.True(GlimmetSystem.Initialize(GlimmetSystem.ServerMode.PRODUCTION, "game", "key"));
        var call = GlimmetPassphrase.GetPassphrase(static _ => Assert.Fail("told"), null);
        // No call has the number 0, so there is nothing to cancel.
        Assert.False(GlimmetSystem.CancelAPICall(0));
        Assert.True(call.Cancel());
        // The report arrives after the cancelling, as it would from a library that was already at
        // work; the handler fails the test if it is told.
        receiver.NotifyOnSuccess($"{library.Calls[^1].Id}:late");
        Step();
        AwaitJobs();
        Step(2);
        GlimmetSystem.Finish();
        // The call was cancelled before and the system is finished, so cancelling again gives
        // false.
        Assert.False(call.Cancel());
    }
}

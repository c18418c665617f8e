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
        GlimmetAchievement.GetAchievementRecords(null, null, null);
        GlimmetAchievement.GetAchievementRecords(["a", null, "b"], null, null);
        GlimmetPayment.GetProducts(new GlimmetProductCriteria(2), 1, 30, null, null);
        GlimmetPayment.GetPayments(null, null, null);
        GlimmetPayment.Recover(null, null);
        GlimmetPlayerData.SavePlayerData(["base"], "{}", true, null, null, null);
        GlimmetHadoopLog.SendLogToHadoop([new() { EventId = "A", JsonData = "{}" }, null, new() { EventId = "B" }], null, null);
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
            ("GlimmetLineCallLinkWithLineAfterOAuth", ""),
        ], library.Calls.Select(call => (call.Entry, call.Json)));
        Assert.Equal(0, library.Calls[^1].Id);
    }

    [Fact]
    public void Results_arrive_one_a_frame_in_order_and_once()
    {
        var heard = new List<string>();
        GlimmetPassphrase.GetPassphrase(json => heard.Add(json), null);
        GlimmetPayment.Recover(null, error => heard.Add($"{error.ResponseCode} {error.ErrorCode}"));
        var (first, second) = (library.Calls[^2].Id, library.Calls[^1].Id);

        receiver.NotifyOnSuccess("no report at all");
        receiver.NotifyOnSuccess($"{first}:a:b");
        receiver.NotifyOnError($$"""{{second}}:{"responseCode":401.9,"responseBodyJSON":"gone"}""");
        receiver.NotifyOnSuccess($"{second}:late");
        Step();
        Thread.Sleep(50);
        Assert.Empty(heard);
        Step();
        Assert.Equal(["a:b"], heard);
        Step(3);
        Assert.Equal(["a:b", "401 SESSION_NOT_FOUND"], heard);
    }
}

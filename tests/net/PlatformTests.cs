using System.Text.Json;
using Tomoshibi.App;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class PlatformTests : Stage
{
    sealed class Recorder : IGlimmetLibrary
    {
        public readonly List<(string Entry, int Id, string Json)> Calls = [];
        public bool Initialize(string binding, string version, int serverMode, string gameId, string commonKey, int paymentType) => true;
        public void SetCallbackReceiverName(string name) { }
        public void Pause() { }
        public void Resume() { }
        public void Finish() { }
        public void CancelAPICall(int callId) { }
        public void SetActiveGameId(string gameId) { }
        public string GetConnectingGameId() => "";

        public int Call(string entry, int callbackId, string json)
        {
            Calls.Add((entry, callbackId, json));
            return Calls.Count;
        }
    }

    readonly Recorder library = new();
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

    [Fact]
    public async Task A_device_gets_a_player_and_a_token_and_moves_him_by_pass_phrase()
    {
        Files.DataFolder = Directory.CreateTempSubdirectory("tomoshibi-").FullName;
        var settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!;
        await using var server = await GameServer.Start(new ServerOptions { DataFolder = Files.DataFolder, Settings = settings });
        ServerSettings.Set("sdk.address", server.Url);
        GlimmetCallbackRegistry.ReceiverObjectName = "Receiver";

        UseDevice(settings);
        Assert.Equal("0", Ask(GlimmetUserToken.GetPlayerStatus).GetProperty("is_created").ToString());
        var player = Ask(GlimmetUserToken.CreatePlayer).GetProperty("player_id").GetInt32();
        Assert.Equal(409, Ask(GlimmetUserToken.CreatePlayer).GetProperty("refused").GetInt32());
        Assert.Equal(40, Ask(GlimmetGameServerLinkage.GetLinkagePlayerToken).GetProperty("glimmet_player_game_linkage_token").GetString()!.Length);
        var phrase = Ask(GlimmetPassphrase.GetPassphrase).GetProperty("passphrase").GetString();
        var old = GlimmetSystem.Library;

        File.Delete(Path.Combine(Files.DataFolder, "platform.json"));
        UseDevice(settings);
        Assert.Equal(404, Ask((success, error) => GlimmetUserToken.CreatePlayerFromPassphraseWithPlayerId(player, "wrong", success, error)).GetProperty("refused").GetInt32());
        Assert.Equal(player, Ask((success, error) => GlimmetUserToken.CreatePlayerFromPassphraseWithPlayerId(player, phrase, success, error)).GetProperty("player_id").GetInt32());
        GlimmetSystem.Library = old;
        Assert.Equal(2, Ask(GlimmetUserToken.GetPlayerStatus).GetProperty("is_created").GetInt32());
    }

    static void UseDevice(Dictionary<string, string> settings)
    {
        GlimmetSystem.Library = new GlimmetLibrary();
        Assert.True(GlimmetSystem.Library.Initialize("", "", 1, settings["sdk.gameId"], settings["sdk.commonKey"], 1));
        GlimmetSystem.Library.SetCallbackReceiverName("Receiver");
    }

    static JsonElement Ask(Func<GlimmetSystemCallback.OnSuccess, GlimmetSystemCallback.OnError, GlimmetAPICallContext> call)
    {
        JsonElement? answer = null;
        call(json => answer = JsonSerializer.Deserialize<JsonElement>(json), error => answer = JsonSerializer.SerializeToElement(new { refused = error.ResponseCode }));
        for (var i = 0; answer is null && i < 500; i++)
        {
            Thread.Sleep(5);
            Step();
        }
        return answer!.Value;
    }
}

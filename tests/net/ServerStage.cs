/*
 * Gives tests a running game server, an empty device and the game's resident scene, and the means
 * to wait for answers. The constructor sets these up in order, and UseNewServer, UseServer and
 * UseNewDevice exchange server or device in the middle of a test. Calls go through one of the Ask
 * forms, which start them and let Until run frames until they have ended. Settings, SVO, the
 * library and the gateway are static, so each test sets them anew.
 */
using System.Text.Json;
using Tomoshibi.App;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The resident services of the game on a new device, and servers of its own that answer them.</summary>
public abstract class ServerStage : Stage
{
    /// <summary>
    /// Holds the data of all servers and devices of a test, so that deleting it once clears
    /// everything.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-servers-").FullName;

    protected ServerStage()
    {
        // A call left over from an earlier test would block the gateway. The server comes before
        // the device, because UseServer loads the settings from which UseNewDevice takes the
        // game's id and key.
        GlimmetAPIProxy.Forget();
        Server = UseNewServer();
        UseNewDevice();
        ExcelMasterUtil.mfLoadInternalAll();
        Node.Copy(Templates.Find("scene/root")!);
        Step();
    }

    protected GameServer Server { get; private set; }

    /// <summary>The times that a dialog asked the player to try again, and he did.</summary>
    protected int Retries { get; private set; }

    public override void Dispose()
    {
        // The server has to end before the folder goes, since its data lies in there.
        Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    /// <summary>
    /// Seed and clock are fixed, so that two servers treated alike end with the same accounts;
    /// LostAnswersTests compares them.
    /// </summary>
    protected GameServer UseNewServer() => UseServer(new()
    {
        DataFolder = Path.Combine(folder, Guid.NewGuid().ToString("N")),
        TableFolder = Path.Combine(Resources.Folder, "tables"), AssetVersion = "one", Start = AccountStart.Advanced,
        Seed = 1, Time = new SetClock("2026-07-01 03:00:00"),
        Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
    });

    protected GameServer UseServer(ServerOptions options)
    {
        ServerSettings.Load(Path.Combine(AppContext.BaseDirectory, "server.json"));
        var server = Task.Run(() => GameServer.Start(options)).GetAwaiter().GetResult();
        // The addresses are known once the server has started, and are set after Load so that they
        // replace those from the file. The former server ends last; in the constructor there is
        // none yet.
        foreach (var name in (string[])["api.live", "api.review", "sdk.address"])
            ServerSettings.Set(name, server.Url);
        if (Server is not null)
            Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
        return Server = server;
    }

    protected void UseNewDevice(AccountStart? start = null)
    {
        Files.DataFolder = Path.Combine(folder, Guid.NewGuid().ToString("N"));
        Directory.CreateDirectory(Files.DataFolder);
        OutGameUtility.DeletePlayerPrefs();
        SVO.session = null;
        SVO.user_id = 0;
        GlimmetSystem.Library = new GlimmetLibrary(start);
        GlimmetSystem.Library.SetCallbackReceiverName("GlimmetCallback");
        GlimmetSystem.Library.Initialize("", "", 1, ServerSettings.Get("sdk.gameId"), ServerSettings.Get("sdk.commonKey"), 1);
    }

    /// <summary>Lets frames pass; the player answers every dialog by trying again.</summary>
    protected new void Until(Func<bool> reached)
    {
        // Gives up after 100 seconds. The short sleep in each round leaves time to the server,
        // which runs in the same process.
        var end = Environment.TickCount64 + 100_000;
        while (!reached())
        {
            Assert.True(Environment.TickCount64 < end, "no answer");
            Step();
            Thread.Sleep(1);
            if (!SA.m_CommonDialogCtrl.IsOpen())
                continue;
            Retries++;
            ButtonCtrl? right = null;
            // Takes the last active node named Right as the retry button. A dialog without one is
            // answered with the back key, and the release follows a frame later.
            SA.m_CommonDialogCtrl.Node.Visit(node => right = node is { ActiveInScene: true, Name: "Right" } ? node.Get<ButtonCtrl>() : right);
            if (right != null)
                right.OnPointerClick(new());
            else
                Input.FeedKey(Key.Escape, true);
            Step();
            Input.FeedKey(Key.Escape, false);
            Step();
        }
    }

    /// <summary>One call through the gateway: its answer, or the refusal's code.</summary>
    protected (Dictionary<string, object?>? Answer, string Error) Ask(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call)
    {
        (Dictionary<string, object?>?, string)? result = null;
        call(answer => result = (answer, ""), error => result = (null, error.ErrorCode));
        // The answer alone is not enough: the handler may run while the gateway still counts as
        // busy, and a call begun then would be dropped.
        Until(() => result is not null && !GlimmetAPIProxy.IsCalling);
        return result!.Value;
    }

    /// <summary>One operation of the game API: "" or the error's code.</summary>
    protected string Ask(BaseProxy slot, Action call)
    {
        call();
        Until(() => slot.m_callback_task_finish);
        return slot.GetStatusCode() == BaseProxy.STATUS_ERROR ? slot.GetErrorCode() : "";
    }

    protected string Ask(string api, Dictionary<string, object?> param)
    {
        var slot = new BaseProxy();
        return Ask(slot, () => slot.Ask(api, param, static _ => { }));
    }

    /// <summary>A player on the platform and his account, as the title makes them.</summary>
    protected void LogIn()
    {
        // Creates a player only when the status is 0, so a second LogIn on the same device keeps
        // the one it has. The platform's token is then stored in SVO before the game is asked for
        // an account.
        if (Convert.ToInt32(Ask(GlimmetAPIProxy.GetPlayerStatus_Call).Answer!["is_created"]) == 0)
            Ask((answered, refused) => GlimmetAPIProxy.CreatePlayer_Call(null, true, answered, refused));
        SVO.glimmet_player_token = (string)Ask(GlimmetAPIProxy.GetLinkagePlayerToken_Call).Answer!["glimmet_player_game_linkage_token"]!;
        Assert.Equal("", Ask(AuthProxy.m_CreateUUID, AuthProxy.CreateUUID_Call));
    }
}

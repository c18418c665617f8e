using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>A server with the tables as they are written, and this process logged in to it as a new player.</summary>
sealed class PlayerSession : IDisposable
{
    /// <summary>Real time; only a call that hangs reaches it.</summary>
    static readonly TimeSpan limit = TimeSpan.FromSeconds(100);

    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-session-").FullName;
    readonly MasterTables tables = MasterTables.AsWritten();

    public PlayerSession(AccountStart start = AccountStart.Ready, TimeProvider? time = null, string? content = null)
    {
        var settings = new Dictionary<string, string> { ["api.aesKey"] = "017084042003091069118065021108009070088027055112", ["api.passcode"] = "x" };
        tables.WriteTo(folder);
        // A Wednesday: what costs less at a weekend or on a Monday has its full price.
        if (time is null)
            Clock.Use(time = new SetClock("2026-05-13 03:00:00"));
        Server = Task.Run(() =>
            GameServer.Start(new()
            {
                DataFolder = folder, TableFolder = folder, ContentFolder = content, Settings = settings, Start = start, Time = time, Seed = 1
            }))
            .GetAwaiter().GetResult();
        foreach (var (name, value) in settings)
            ServerSettings.Set(name, value);
        ServerSettings.Set("api.live", Server.Url);

        SVO.SetDefault();
        SVO.accessory_list = new();
        SVO.party_list = new();
        SVO.user_data = new();
        SVO.on_view_chara = new();
        SVO.m_FileListName = null;
        SA.m_SQManager = new();
        SA.m_APIErrorDialogCtrl = new();
        SA.m_HadoopLogManager = new();
        LogIn("first");
    }

    public GameServer Server { get; }

    /// <summary>Goes on as that player, a new one the first time.</summary>
    public void LogIn(string name)
    {
        Server.Store.Run("INSERT OR IGNORE INTO platform_token VALUES ($0, $1, $2)", name, name, long.MaxValue);
        SVO.glimmet_player_token = name;
        AuthProxy.CreateUUID_Call();
        Until(AuthProxy.m_CreateUUID);
        SVO.m_CallCharaProxyList = SVO.m_CallAccessoryProxyList = SVO.m_CallPartyProxyList = SVO.m_CallItemBoxProxyList = false;
    }

    /// <summary>Runs frames until the call has ended well, or with that code.</summary>
    public void Until(BaseProxy call, string? error = null)
    {
        var waited = System.Diagnostics.Stopwatch.StartNew();
        while (!call.m_callback_task_finish)
        {
            Assert.True(waited.Elapsed < limit, "The call did not end.");
            Frame.Run(1f / 30f, draw: false);
            Thread.Sleep(1);
        }

        Assert.Equal(error ?? "", call.GetStatusCode() == BaseProxy.STATUS_ERROR ? call.GetErrorCode() : "");
    }

    public void Dispose()
    {
        Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
        tables.Dispose();
        Clock.Use(TimeProvider.System);
        Directory.Delete(folder, true);
    }
}

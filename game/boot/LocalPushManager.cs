namespace Tomoshibi;

/// <summary>Keeps what the player wants to be told of while he is away, and hands it to the device whenever the game goes to the background.</summary>
public sealed class LocalPushManager : Component
{
    public const string ID_REQUEST_SLOT_FORMAT = "ID_REQUEST_SLOT_{0}";
    public const string ID_ACTION_RECOVER = "ID_ACTION_RECOVER";
    const string LOCAL_SAVE_AND_LOAD_KEY = "key_local_push_list";
    const string CHANNEL_ID = "jp.tomoshibi.local";
    const string CHANNEL_NAME = "LocalPushNotification";
    const int Importance_IMPORTANCE_HIGH = 4;
    /// <summary>How many notices the device holds. Whoever was ended in the background finds them here again.</summary>
    const string ScheduledKey = "key_local_push_scheduled";
    const string RequestIds = "ID_REQUEST_SLOT";

    /// <summary>What to say, and when, in the server's time.</summary>
    public sealed class NotificationData
    {
        public string Message = "";
        public long Unixtime;
    }

    public static readonly Dictionary<string, NotificationData> m_NotificationDatas = [];
    static LocalPushPlugin m_LocalPushPlugin = null!;

    /// <summary>Adds a notice, or replaces the one of that id.</summary>
    public static void Add(string id, string message, long unixTime) => m_NotificationDatas[id] = new() { Message = message, Unixtime = unixTime };

    public static void Remove(string id) => m_NotificationDatas.Remove(id);

    /// <summary>Nobody here waits for these any more.</summary>
    public static void Forget()
    {
        m_NotificationDatas.Clear();
        PlayerPrefsEx.DeleteKey(LOCAL_SAVE_AND_LOAD_KEY);
    }

    protected override void Awake()
    {
        m_LocalPushPlugin = new();
        m_LocalPushPlugin.ChannelInit(CHANNEL_ID, CHANNEL_NAME, Importance_IMPORTANCE_HIGH);
        Load();
        Cancel();
    }

    protected override void OnPause(bool paused)
    {
        Cancel();
        if (!paused)
            return;
        var now = TimeUtil.GetNowUnixTimeStamp();
        foreach (var (id, data) in m_NotificationDatas)
            if (data.Unixtime < now)
                m_NotificationDatas.Remove(id);
        Schedule();
        Save();
    }

    static void Cancel()
    {
        var count = Math.Max(m_NotificationDatas.Count, PlayerPrefsEx.GetInt(ScheduledKey, 0));
        for (var number = 1; number <= count; number++)
            m_LocalPushPlugin.CancelNotification(number);
        PlayerPrefsEx.DeleteKey(ScheduledKey);
    }

    static void Schedule()
    {
        var number = 0;
        foreach (var (id, data) in m_NotificationDatas)
            if (IsWanted(id))
                m_LocalPushPlugin.SendNotification(++number, data.Message,
                    new DateTimeOffset(TimeUtil.ServerUnixTimeToDateTimeForSv(data.Unixtime), TimeSpan.Zero).ToUnixTimeMilliseconds());
        PlayerPrefsEx.SetInt(ScheduledKey, number);
    }

    static bool IsWanted(string id) =>
        (!id.Contains(RequestIds, StringComparison.Ordinal) || Preferences.GetInt(OutGameConst.settingPushSwitchRequestKey, 1) == 1)
        && (!id.Contains(ID_ACTION_RECOVER, StringComparison.Ordinal) || Preferences.GetInt(OutGameConst.settingPushSwitchActRecoverKey, 1) == 1);

    static void Save()
    {
        PlayerPrefsEx.SetString(LOCAL_SAVE_AND_LOAD_KEY,
            JSONUtil.Stringify(m_NotificationDatas.ToDictionary(static entry => entry.Key, static entry => (object?)new Dictionary<string, object?>
            {
                ["Message"] = entry.Value.Message, ["Unixtime"] = entry.Value.Unixtime,
            })));
        PlayerPrefsEx.Save();
    }

    /// <summary>What can't be read ends the list.</summary>
    static void Load()
    {
        foreach (var (id, value) in JSONUtil.ParseObject(PlayerPrefsEx.GetString(LOCAL_SAVE_AND_LOAD_KEY, "")) ?? [])
        {
            if (value is not Dictionary<string, object?> data || data.GetValueOrDefault("Message") is not string message || !data.ContainsKey("Unixtime"))
                return;
            Add(id, message, DictionaryUtil.GetLong(data, "Unixtime"));
        }
    }
}

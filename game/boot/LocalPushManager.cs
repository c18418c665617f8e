namespace Tomoshibi;

/// <summary>Notices that come while the game is not being played.</summary>
public partial class LocalPushManager : Component
{
    public const string ID_REQUEST_SLOT_FORMAT = "ID_REQUEST_SLOT_{0}";
    public const string ID_ACTION_RECOVER = "ID_ACTION_RECOVER";

    /// <summary>What to say, and when, in the server's time.</summary>
    public sealed class NotificationData
    {
        public string Message = "";
        public long Unixtime;
    }

    public static readonly Dictionary<string, NotificationData> m_NotificationDatas = [];

    /// <summary>Adds a notice, or replaces the one of that id.</summary>
    public static void Add(string id, string message, long unixTime) => m_NotificationDatas[id] = new() { Message = message, Unixtime = unixTime };

    public static void Remove(string id) => m_NotificationDatas.Remove(id);
}

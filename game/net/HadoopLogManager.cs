/*
 * Collects events as JSON in m_Queues and hands them to GlimmetHadoopLog. The Add overloads all go
 * through Queue, which puts the base data and the event's own pairs together and then sends a
 * batch if enough events wait. AddQuick sends at once, however few there are. AddQueue only
 * stores, so its event waits for the next Add or AddQuick.
 */
namespace Tomoshibi;

/// <summary>Notes what the player does and sends it in batches of ten. Nothing of it is repeated or shown.</summary>
public sealed class HadoopLogManager : Component
{
    const int SEND_MAX = 10;

    readonly BaseDebug m_Debug = new();
    readonly Queue<GlimmetHadoopLogData> m_Queues = new();
    /// <summary>
    /// Filled anew for each full batch. Its length is the SEND_MAX that Send checks for, so Dequeue
    /// can't run out of events.
    /// </summary>
    readonly GlimmetHadoopLogData[] m_SendDatas = [.. Enumerable.Range(0, SEND_MAX).Select(static _ => new GlimmetHadoopLogData())];

    protected override void Awake() => SA.m_HadoopLogManager = this;

    protected override void OnDestroy()
    {
        // Events that still wait are dropped, not sent.
        m_Queues.Clear();
        SA.m_HadoopLogManager = null!;
    }

    public void Add(string eventId) => Queue(eventId);
    public void Add(string eventId, string key1, string value1) => Queue(eventId, (key1, value1));
    public void Add(string eventId, string key1, string value1, string key2, string value2) => Queue(eventId, (key1, value1), (key2, value2));
    public void Add(string eventId, string key1, string value1, string key2, string value2, string key3, string value3) =>
        Queue(eventId, (key1, value1), (key2, value2), (key3, value3));
    public void Add(string eventId, string key1, string value1, string key2, string value2, string key3, string value3, string key4, string value4) =>
        Queue(eventId, (key1, value1), (key2, value2), (key3, value3), (key4, value4));
    public void Add(string eventId, string key1, string value1, string key2, List<string> value2, string key3, string value3) =>
        Queue(eventId, (key1, value1), (key2, value2), (key3, value3));
    public void Add(string eventId, string key1, string value1, string key2, string value2,
        string key3, List<string> value3, string key4, List<string> value4) =>
        Queue(eventId, (key1, value1), (key2, value2), (key3, value3), (key4, value4));
    public void Add(string eventId, string key1, List<string> value1, string key2, List<string> value2) => Queue(eventId, (key1, value1), (key2, value2));

    /// <summary>Sends everything that waits, this event with it.</summary>
    public void AddQuick(string eventId)
    {
        AddQueue(eventId, GetBaseLogData());
        SendQuick();
    }

    /// <summary>
    /// The data becomes text here, so later changes to the dictionary don't reach the event.
    /// </summary>
    public void AddQueue(string eventId, Dictionary<string, object?> data) =>
        m_Queues.Enqueue(new() { EventId = eventId, JsonData = JSONUtil.Stringify(data) });

    /// <summary>
    /// Before there is user data the id is 0 and the uqid empty. The time is that of the event, not
    /// of its sending.
    /// </summary>
    public Dictionary<string, object?> GetBaseLogData() => new()
    {
        ["user_id"] = SVO.user_data?.user_id ?? 0L,
        ["user_uqid"] = SVO.user_data?.user_uqid ?? "",
        ["timestamp"] = TimeUtil.GetNowUnixTimeStamp(),
    };

    void Queue(string eventId, params ReadOnlySpan<(string Key, object Value)> pairs)
    {
        var data = GetBaseLogData();
        // A pair whose key is already there replaces the value, those of the base data included.
        foreach (var (key, value) in pairs)
            data[key] = value;
        AddQueue(eventId, data);
        Send();
    }

    void Send()
    {
        if (m_Queues.Count < SEND_MAX)
            return;
        // One batch at most goes per call, oldest first: if AddQueue has stored 12 events, the
        // next Add makes 13, sends ten and leaves three.
        foreach (var slot in m_SendDatas)
        {
            var next = m_Queues.Dequeue();
            (slot.EventId, slot.JsonData) = (next.EventId, next.JsonData);
        }
        Send(m_SendDatas);
    }

    void SendQuick()
    {
        if (m_Queues.Count == 0)
            return;
        // The new array keeps the events when the queue is cleared, and its size is whatever
        // waits: four events and a quick one go as five.
        Send([.. m_Queues]);
        m_Queues.Clear();
    }

    void Send(GlimmetHadoopLogData[] batch) =>
        GlimmetHadoopLog.SendLogToHadoop(batch, _ => m_Debug.Log("HadoopLogManager >> OnSuccess"), _ => m_Debug.Log("HadoopLogManager >> OnError"));
}

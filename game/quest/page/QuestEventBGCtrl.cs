namespace Tomoshibi;

/// <summary>The picture behind an event's chapters, and the one behind its lords.</summary>
public sealed class QuestEventBGCtrl : Component
{
    /// <summary>Pictures that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList { get; } = [];

    public void Init() => _ = Node;
    public void LoadBGImage(string eventType, string eventId, string url, string bossUrl, long updateTime, long lastUpdateTime) => _ = Node;
    public bool IsReady() => Node.Active;
    public void SetActiveBG(bool isBoss) => _ = Node;
    public void OpenRq() => _ = Node;
    public void CloseRq() => _ = Node;
    public bool IsOpen() => Node.Active;
    public bool IsClose() => !Node.Active;
}

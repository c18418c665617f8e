namespace Tomoshibi;

/// <summary>What an event gives for its points.</summary>
public sealed class QuestEventRewardListCtrl : Component
{
    public bool IsInitialized => Node.Active;

    public void Init(string event_id) => _ = Node;
    public void OpenRq() => _ = Node;
    public void CloseRq() => _ = Node;
    public bool IsOpen() => Node.Active;
    public bool IsClose() => !Node.Active;
}

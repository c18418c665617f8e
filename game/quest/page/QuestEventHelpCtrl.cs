namespace Tomoshibi;

/// <summary>Explains an event in pictures.</summary>
public sealed class QuestEventHelpCtrl : Component
{
    public bool IsExistsImages => Node.Active;
    public bool IsCompletedLoad => Node.Active;
    /// <summary>Pictures that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList { get; } = [];

    public void Init(Action closeButtonCallback, string[]? help_urls, long updateTime, long lastUpdateTime, Node canvasRectTransform, bool activeCloseButton) => _ = Node;
    public void OpenRq() => _ = Node;
    public void CloseRq() => _ = Node;
    public bool IsOpen() => Node.Active;
    public bool IsClose() => !Node.Active;
    public void Clear() => ErrorUrlList.Clear();
    public void Release() => Clear();
}

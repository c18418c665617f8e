namespace Tomoshibi;

/// <summary>Short ready-made words for each other; nobody hears them alone.</summary>
public partial class RadioChatCtrl
{
    public static void Create(Node parent, Action<int, string> sendMessageCallback, string eventType) { }
    public static void Destroy() { }
}

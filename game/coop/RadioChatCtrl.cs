namespace Tomoshibi;

public partial class RadioChatCtrl : Component
{
    public static void Destroy() { }
}

namespace Tomoshibi;

/// <summary>What a row in the list of stories consists of.</summary>
public sealed class ScrViewNodeBoardCtrl : Component
{
    [Wired] public Text m_AdventureScrName = null!;
    [Wired] public AdventureScrButtonCtrl m_AdventureScrButton = null!;
    [Wired(Optional = true)] public ButtonCtrl? m_ButtonCtrl;
}

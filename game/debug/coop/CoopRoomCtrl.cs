namespace Tomoshibi;

/// <summary>Inside of a room: its master starts, everybody else says when he is ready.</summary>
public sealed class CoopRoomCtrl : Component
{
    [Wired] public ButtonCtrl m_StartBattleButton = null!, m_ReadyButton = null!, m_LeaveRoomButton = null!;
    [Wired] Text m_RoomNameText = null!, m_UserNameText = null!;

    public void Init(bool isMasterClient) => (m_StartBattleButton.Node.Active, m_ReadyButton.Node.Active) = (isMasterClient, !isMasterClient);

    public void SetUserName(string name) => m_UserNameText.Value = name.ToPlain();
    public void SetRoomName(string name) => m_RoomNameText.Value = name.ToPlain();
}
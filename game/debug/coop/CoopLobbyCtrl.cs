/*
 * Gives the lobby's buttons and texts to SQ_CoopCtrl, which hangs the click callbacks on them and
 * reads the room name for creating and joining.
 */
namespace Tomoshibi;

/// <summary>A room is made, entered by its name, or found.</summary>
public sealed class CoopLobbyCtrl : Component
{
    const string DefaultRoom = "PravostRoom0";

    [Wired] public ButtonCtrl m_CreateRoomButton = null!, m_JoinRoomButton = null!, m_JoinRandomRoomButton = null!;
    [Wired] Text m_UserNameText = null!;
    [Wired] InputField m_InputField = null!;

    /// <summary>
    /// Read afresh at each use; an empty input field gives DefaultRoom.
    /// </summary>
    public string m_RoomName => m_InputField.Value.Length > 0 ? m_InputField.Value : DefaultRoom;

    public void SetUserName(string name) => m_UserNameText.Value = name.ToPlain();
}

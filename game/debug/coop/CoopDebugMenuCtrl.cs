/*
 * Debug menu that opens the room test scene, passes its buttons on to that scene's controller and
 * carries a chat between the members of a room. A chat line isn't written directly: AddLog sends a
 * room call, and Chat appends the text where the call arrives. The name labels stay hidden until
 * the scene is opened from here, and from then on they are refreshed on each update.
 */
namespace Tomoshibi;

/// <summary>Leads into the test scene for rooms, and talks with everybody in one's room.</summary>
public sealed class CoopDebugMenuCtrl : RoomObject
{
    const int OwnView = 99;
    const float Strip = 100f;

    static readonly string[] m_TextColor = ["red", "blue", "green", "yellow"];

    [Wired] InputField m_InputField = null!;
    [Wired] Text m_PhotonRoomNameText = null!, m_PhotonUserNameText = null!, m_Log = null!, m_Chat = null!;

    /// <summary>While its scene is open.</summary>
    public SQ_CoopCtrl? m_SQ_CoopCtrl { get; set; }

    protected override void Awake()
    {
        SA.m_CoopDebugMenuCtrl = this;
        SA.m_PhotonNetworkCtrl.Place(this, OwnView);
        m_PhotonRoomNameText.Node.Active = m_PhotonUserNameText.Node.Active = false;
        CloseRq();
    }

    public void OpenRq() => Node.Active = true;
    public void CloseRq() => Node.Active = false;
    public void OnClickX() => CloseRq();
    /// <summary>
    /// Slides between open at 0 and tucked away to the left with 100 units still showing: a width
    /// of 400 gives X = -300.
    /// </summary>
    public void OnClickOpenClose() => Node.AnchoredPosition = new(Node.AnchoredPosition.X < 0f ? 0f : Strip - Node.Size.X, 0f);

    public void OnClickRunSQCoop()
    {
        Arrivals.Go(SQ.COOP, new Dictionary<string, string>());
        // Update takes the labels' visibility as its sign to fill them.
        m_PhotonRoomNameText.Node.Active = m_PhotonUserNameText.Node.Active = true;
    }

    /// <summary>
    /// Without a live scene controller this and the next four buttons do nothing.
    /// </summary>
    public void OnClickCreateRoom() => m_SQ_CoopCtrl.Alive()?.OnCreateRoomButton();
    public void OnClickJoinRoom() => m_SQ_CoopCtrl.Alive()?.OnJoinRoomButton();
    public void OnClickJoinRandomRoom() => m_SQ_CoopCtrl.Alive()?.OnJoinRoomRandomButton();
    public void OnClickStartCoopBattle() => m_SQ_CoopCtrl.Alive()?.OnStartBattleButton();
    public void OnClickLeaveRoom() => m_SQ_CoopCtrl.Alive()?.OnLeaveRoomButton();
    public void OnClickDisconnect() => SA.m_PhotonNetworkCtrl.Disconnect(null);

    public void OnClickSendChat()
    {
        // Outside a room nothing is sent. The member's number picks the colour and wraps round: 5
        // % 4 = 1 gives blue.
        if (Rooms is { } rooms)
            AddLog($"<color={m_TextColor[rooms.Self.Number % m_TextColor.Length]}>{SVO.user_data.user_name.ToPlain()}</color>:{m_InputField.Value}");
    }

    public void AddLog(string text) => Call(CallTo.All, nameof(Chat), text);
    /// <summary>
    /// Replaces the text of another label on this machine alone, unlike AddLog.
    /// </summary>
    public void ChangeLog(string text) => m_Log.Value = text;

    /// <summary>
    /// Invoked by name through the room call, so its signature has to match what AddLog sends.
    /// </summary>
    [RoomCall]
    void Chat(string text) => m_Chat.Value += "\n" + text;

    protected override void Update()
    {
        if (m_PhotonRoomNameText.Node.Active)
            (m_PhotonRoomNameText.Value, m_PhotonUserNameText.Value) = (SA.m_PhotonNetworkCtrl.RoomName.ToPlain(), SVO.user_data.user_name.ToPlain());
    }
}

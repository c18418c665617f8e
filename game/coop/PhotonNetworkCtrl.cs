/*
 * Holds the connection to the other players and the state of the room, and is itself the object on
 * which room calls arrive. Callers hand in callbacks with Run, CreateRoom, JoinRoom and the like;
 * the client answers later through OnHappened, which sets the state flags and then fires the
 * matching callback. Awake has to run before any of this, as it registers the value types and the
 * event handler. Update counts the frames outside a room, which IsReadyRoomFunction uses as a
 * second way to become ready.
 */
namespace Tomoshibi;

/// <summary>
/// Everything that battles in company go through. A battle alone takes the same roads: outside of a room, what all are to do is carried out here and at once.
/// </summary>
public partial class PhotonNetworkCtrl : RoomObject
{
    /// <summary>Frames without a room after which one may be asked for, whatever the relay has said.</summary>
    const int CONNECTED_MASTER_CHECK_FRAME = 30;

    /// <summary>
    /// The lambda reads NewLine at the moment a line is needed, so a factory set after this object
    /// was made still counts.
    /// </summary>
    readonly RoomClient m_Client = new(static () => NewLine());
    int m_CountOfConnectedMaster;
    /// <summary>
    /// One field per kind of answer, so a new request replaces the callback of the one before. The
    /// failure callback is shared by connecting, creating, joining and leaving: the last request to
    /// set it is the one that hears of a failure.
    /// </summary>
    Action? m_OnConnectedPhotonCallback, m_OnDisonnectedPhotonCallback, m_OnCreateRoomPhotonCallback, m_OnLeaveRoomPhotonCallback, m_OnFailedPhotonCallback;
    Action<int>? m_OnJoinRoomPhotonCallback;
    Action<bool>? m_OnSwitchedMasterClientCallback;

    /// <summary>How the next connection reaches the others.</summary>
    public static Func<IRoomLine> NewLine { get; set; } = static () => new UdpRoomLine();

    /// <summary>A wave start was sent and has not come back.</summary>
    public bool IsStartWaveRPCStack { get; set; }

    public string RoomName { get; set; } = "PravostRoom0";
    public bool ConnectFailed { get; private set; }
    public bool IsConnectedToMaster { get; private set; }
    /// <summary>The player is in a room.</summary>
    public bool SuccessConnectRoom { get; private set; }
    public bool FailedConnectRoom { get; private set; }

    protected override void Awake()
    {
        SA.m_PhotonNetworkCtrl = this;
        // Values of these types travel as arguments of room calls or as properties, and each needs
        // its writer and reader under a letter of its own. PvpRecord, for one, is carried by
        // GetGoal and GetPvpRecord.
        RoomValues.Register('R', CoopResurrectionEventVO.Serialize, CoopResurrectionEventVO.Deserialize);
        RoomValues.Register('D', CoopDamageEventVO.Serialize, CoopDamageEventVO.Deserialize);
        RoomValues.Register('S', CoopPartyVO.SerializeCharaSlotVO, CoopPartyVO.DeserializeCharaSlotVO);
        RoomValues.Register('O', BattlePvpPlayerCtrl.SerializePvpRecord, BattlePvpPlayerCtrl.DeserializePvpRecord);
        m_Client.Place(this);
        m_Client.Happened += OnHappened;
    }

    protected override void Update()
    {
        UpdateLocks();
        // Held at the limit so that it can't grow without end; any frame that isn't outside sets
        // it back to 0.
        m_CountOfConnectedMaster = m_Client.IsOutside ? Math.Min(m_CountOfConnectedMaster + 1, CONNECTED_MASTER_CHECK_FRAME) : 0;
    }

    protected override void LastUpdate() => m_Client.Flush();

    /// <summary>Somebody who looks at another window still plays; a room ends with a window that is put away.</summary>
    protected override void OnPause(bool paused)
    {
        // The argument isn't looked at: a pause with the window still in view leaves the
        // connection alone.
        if (Frame.IsPutAway)
            m_Client.Disconnect();
    }

    /// <summary>Says goodbye, so that nobody waits for a sign of life.</summary>
    protected override void OnQuit() => m_Client.Disconnect();

    protected override void OnDestroy()
    {
        // Taken off before the disconnect, so that its events no longer reach the callbacks of an
        // object that is going away.
        m_Client.Happened -= OnHappened;
        m_Client.Disconnect();
        AllDestroyGameObjectAndCtrl();
    }

    public void Run(Action? successCallback, Action? failureCallback)
    {
        (m_OnConnectedPhotonCallback, m_OnFailedPhotonCallback) = (successCallback, failureCallback);
        m_Client.Connect(SVO.user_id, SVO.session ?? "");
    }

    public bool IsConnected() => m_Client.IsConnected;

    /// <summary>The window was put away while the way to the others was being opened: nobody is told of that.</summary>
    public bool IsGivenUp => m_Client.IsClosed && !Frame.IsPutAway;

    /// <summary>
    /// Ready at once after the Connected event, otherwise after 30 updates in a row outside a room.
    /// </summary>
    public bool IsReadyRoomFunction() => IsConnectedToMaster || m_CountOfConnectedMaster >= CONNECTED_MASTER_CHECK_FRAME;

    public void Disconnect(Action? successCallback)
    {
        // Asked before the disconnect, which changes the answer. With a connection the callback is
        // left for the Disconnected event; without one no such event is awaited, so it is called
        // directly below. Either way it isn't called twice.
        var isConnected = IsConnected();
        m_OnDisonnectedPhotonCallback = isConnected ? successCallback : null;
        m_Client.Disconnect();
        if (!isConnected)
            successCallback?.Invoke();
    }

    public void SetConnectedPhotonCallback(Action? callback) => m_OnConnectedPhotonCallback = callback;
    public void SetOnDisconnectCallback(Action? callback) => m_OnDisonnectedPhotonCallback = callback;
    public void SetLeaveRoomPhotonCallback(Action? callback) => m_OnLeaveRoomPhotonCallback = callback;
    public void SetSwitchedMasterClientCallback(Action<bool>? callback) => m_OnSwitchedMasterClientCallback = callback;
    public void SetPlayerCustomProperties(IReadOnlyDictionary<string, object?> properties) => m_Client.SetProperties(properties);

    /// <summary>
    /// Both flags go back to false, which means no answer yet; OnCreatedRoom or OnRoomFailed then
    /// sets one of them. The callbacks are stored before the request goes out, so that even an
    /// immediate answer finds them.
    /// </summary>
    public bool CreateRoom(string name, Action? successCallback, Action? failureCallback)
    {
        (m_OnCreateRoomPhotonCallback, m_OnFailedPhotonCallback, SuccessConnectRoom, FailedConnectRoom) = (successCallback, failureCallback, false, false);
        return m_Client.Create(name);
    }

    public bool JoinRoom(string name, Action<int>? successCallback, Action? failureCallback)
    {
        (m_OnJoinRoomPhotonCallback, m_OnFailedPhotonCallback, SuccessConnectRoom, FailedConnectRoom) = (successCallback, failureCallback, false, false);
        return m_Client.Join(name);
    }

    /// <summary>
    /// Shares its success callback with JoinRoom, but a failure here opens a dialog first, while a
    /// failed JoinRoom calls back at once.
    /// </summary>
    public void JoinRandomRoom(Action<int>? successCallback, Action? failureCallback)
    {
        (m_OnJoinRoomPhotonCallback, m_OnFailedPhotonCallback, SuccessConnectRoom, FailedConnectRoom) = (successCallback, failureCallback, false, false);
        m_Client.JoinAny();
    }

    public void LeaveRoom(Action? successCallback, Action? failureCallback)
    {
        (m_OnLeaveRoomPhotonCallback, m_OnFailedPhotonCallback) = (successCallback, failureCallback);
        // False means that there is nothing to leave and no Left event to wait for, so success is
        // reported here.
        if (!m_Client.Leave())
            successCallback?.Invoke();
    }

    /// <summary>Something else that every member has from the beginning.</summary>
    public void Place(RoomObject thing, int id) => m_Client.Place(thing, id);
    /// <summary>
    /// The argument says whether the room is open: true opens it, false closes it.
    /// </summary>
    public void CloseRoom(bool isOpen) => m_Client.SetOpen(isOpen);
    public int GetRoomPlayerCount() => m_Client.Members.Count;

    /// <summary>
    /// The member is only read for MasterSwitched and MemberLeft, which must bring one. Events not
    /// listed here are passed over.
    /// </summary>
    void OnHappened(RoomEvent what, RoomMember? member)
    {
        switch (what)
        {
            case RoomEvent.Connected: OnConnected(); break;
            case RoomEvent.ConnectFailed: OnConnectFailed(); break;
            case RoomEvent.Disconnected: OnDisconnected(); break;
            case RoomEvent.Created: OnCreatedRoom(); break;
            case RoomEvent.Joined: OnJoinedRoom(); break;
            case RoomEvent.CreateFailed: OnRoomFailed("PHOTON_ERROR_FAILED_CREATE_ROOM"); break;
            case RoomEvent.JoinFailed: OnJoinFailed(); break;
            case RoomEvent.JoinAnyFailed: OnRoomFailed("PHOTON_ERROR_FAILED_RANDOM_JOIN"); break;
            case RoomEvent.Left: OnLeftRoom(); break;
            case RoomEvent.MasterSwitched: OnMasterSwitched(member!); break;
            case RoomEvent.MemberLeft: OnMemberLeft(member!); break;
        }
    }

    void OnConnected()
    {
        (m_CountOfConnectedMaster, IsConnectedToMaster, ConnectFailed) = (0, true, false);
        // Used up by this: a later connection doesn't call it again unless it is set anew.
        Once(ref m_OnConnectedPhotonCallback);
    }

    void OnConnectFailed()
    {
        ConnectFailed = true;
        // The failure callback waits until the dialog is answered, and the loading display is
        // closed before it runs.
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(m_Client.Cause, _ =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            m_OnFailedPhotonCallback?.Invoke();
        }, "", true);
    }

    void OnJoinedRoom()
    {
        (SuccessConnectRoom, FailedConnectRoom, RoomName) = (true, false, m_Client.RoomName);
        // The flags and the name are set before this, so the callback can read them. The name
        // comes from the client, because a random join doesn't know it beforehand. The callback
        // gets the number of members, the new one included.
        m_OnJoinRoomPhotonCallback?.Invoke(m_Client.Members.Count);
        IsStreaming = false;
    }

    void OnCreatedRoom()
    {
        (SuccessConnectRoom, FailedConnectRoom) = (true, false);
        m_OnCreateRoomPhotonCallback?.Invoke();
    }

    void OnJoinFailed()
    {
        FailedConnectRoom = true;
        m_OnFailedPhotonCallback?.Invoke();
    }

    /// <summary>The player reads why before he goes on.</summary>
    void OnRoomFailed([TextKey("", "_TITLE")] [TextKey("", "_TEXT")] string text)
    {
        // The flag is set at once, but the callback only runs when the dialog is closed. Who polls
        // the flag therefore learns of the failure earlier than who waits for the callback.
        FailedConnectRoom = true;
        MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, text_mast_Proxy.Get_string(text + "_TITLE"), text_mast_Proxy.Get_string(text + "_TEXT"),
            center: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_OK, () => m_OnFailedPhotonCallback?.Invoke()));
    }

    void OnLeftRoom()
    {
        (m_CountOfConnectedMaster, IsConnectedToMaster, SuccessConnectRoom, FailedConnectRoom) = (0, false, false, false);
        // Runs before the clearing up below, so the callback still finds the objects of the room.
        // It isn't used up and stays set for the next time.
        m_OnLeaveRoomPhotonCallback?.Invoke();
        (m_OnPlayerKickedCallback, IsStreaming) = (null, false);
        AllDestroyGameObjectAndCtrl();
    }

    /// <summary>The callback may set the next one.</summary>
    static void Once(ref Action? callback)
    {
        var due = callback;
        // Emptied before the call, not after. If the callback for phase 2 asks for phase 3, it
        // stores a new one in the same field, and emptying the field afterwards would lose it.
        callback = null;
        due?.Invoke();
    }
}

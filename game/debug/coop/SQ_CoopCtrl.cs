/*
 * Leads the player from the lobby through a room into the battle scene as a state machine. Update
 * looks at m_Mode.Now: INIT modes do one step and move on, while LOOP modes wait for a prefab, the
 * network or a button. Button handlers and network callbacks mostly just change the mode, and
 * m_ClickLock holds back buttons while a step is under way. Run must come first, because it
 * creates the SVO.battle_coop_party that the rest reads through Party. Both the master's SetOut
 * and the others' FollowMaster end in GoToBattle, after which the connection and the party outlive
 * this component.
 */
using System.Collections;
using static Tomoshibi.SQ_CoopCtrl.MODE;

namespace Tomoshibi;

/// <summary>Meets other devices in a room, without the quest page, and sets out with them.</summary>
public sealed class SQ_CoopCtrl : Component
{
    public enum MODE
    {
        NONE, START, LOAD_INIT, LOAD_LOOP, LOBBY_INIT, LOBBY_LOOP, CREATE_ROOM_INIT, CREATE_ROOM_LOOP, JOIN_ROOM_INIT, JOIN_ROOM_LOOP,
        JOIN_ROOM_RANDOM_INIT, JOIN_ROOM_RANDOM_LOOP, BATTLE_READY_WAIT_INIT, BATTLE_READY_WAIT_LOOP,
        BATTLE_START_WAIT_INIT, BATTLE_START_WAIT_LOOP, LEAVE_ROOM_INIT, LEAVE_ROOM_LOOP, MOVE_COOP_BATTLE, MOVE_MYPAGE, CLOSE,
    }

    public const string BGM_NAME = "bgm003001";
    const string LobbyTemplate = "Coop/CoopLobbyPrefab", RoomTemplate = "Coop/CoopRoomPrefab";

    [Wired] Node m_UILayer = null!;

    /// <summary>
    /// Starts in NONE, for which Update has no case, so nothing happens until Run changes it to
    /// START.
    /// </summary>
    readonly SceneModes<MODE> m_Mode = new(NONE, static _ => { });
    CoopLobbyCtrl? m_LobbyCtrl;
    CoopRoomCtrl? m_RoomCtrl;
    /// <summary>
    /// m_ClickLock is true from the start until OnConnected frees it, and again while a room is
    /// being entered or the battle is being set out for. hasBegun keeps GoToBattle from loading the
    /// scene twice.
    /// </summary>
    bool m_ClickLock, hasBegun;

    static PhotonNetworkCtrl Net => SA.m_PhotonNetworkCtrl;
    static CoopPartyVO Party => SVO.battle_coop_party!;

    /// <summary>
    /// MOVE_MYPAGE counts as finished too, although the next Update turns it into CLOSE.
    /// </summary>
    public bool IsFinish() => m_Mode.Now is MOVE_COOP_BATTLE or MOVE_MYPAGE or CLOSE;

    protected override void Start()
    {
        if (SA.m_CoopDebugMenuCtrl != null)
            SA.m_CoopDebugMenuCtrl.m_SQ_CoopCtrl = this;
        Run();
    }

    public void Run()
    {
        // The leader is taken out of battle_party here, so this has to come before battle_party is
        // set to null.
        SVO.battle_coop_party = new() { player = new(SVO.user_data, SVO.battle_party!.leader_chara!, OutGameConst.EVENT_TYPE_COOP) };
        (SVO.battle_party, SVO.battle_helper) = (null, null);
        m_Mode.Change(START);
    }

    /// <summary>
    /// CLOSE has no case in Update, so the machine rests there, and the lock keeps the lobby and
    /// return buttons from waking it again.
    /// </summary>
    public void CloseRq()
    {
        m_ClickLock = true;
        m_Mode.Change(CLOSE);
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case START:
                m_ClickLock = true;
                m_Mode.Change(LOAD_INIT);
                break;
            case LOAD_INIT:
                ResourceUtil.LoadUIPrefab(LobbyTemplate, TakeLobby);
                ResourceUtil.LoadUIPrefab(RoomTemplate, TakeRoom);
                SA.m_ChangeViewLoadingCtrl.CloseRq();
                SA.m_TipLoadingCtrl.CloseRq();
                SA.m_HeaderCtrl.Init(true, false);
                SA.m_HeaderCtrl.SetCallbackReturnButton(OnReturnButton);
                SA.m_HeaderCtrl.OpenRq();
                m_Mode.Change(LOAD_LOOP);
                break;
            // The prefabs arrive through TakeLobby and TakeRoom. From here on m_LobbyCtrl and
            // m_RoomCtrl are set, which is what the later modes rely on when they use them without
            // a null check.
            case LOAD_LOOP when m_LobbyCtrl != null && m_RoomCtrl != null && SA.m_HeaderCtrl.IsOpen() && !SA.m_SoundManagerCtrl.m_IsLoading:
                SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
                m_Mode.Change(LOBBY_INIT);
                break;
            case LOBBY_INIT:
                SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("COOP_TITLE_LOBBY"));
                Party.RemoveSubPlayerInfo();
                // The mode is changed before Net.Run, so that a callback that came at once with
                // MOVE_MYPAGE would not be overwritten by LOBBY_LOOP. LOBBY_LOOP itself has no
                // case: it waits for OnConnected to free the buttons and then for a click.
                m_Mode.Change(LOBBY_LOOP);
                Net.Run(OnConnected, () => m_Mode.Change(MOVE_MYPAGE));
                break;
            case CREATE_ROOM_INIT:
                Net.CreateRoom(m_LobbyCtrl!.m_RoomName, null, null);
                m_Mode.Change(CREATE_ROOM_LOOP);
                break;
            // The creator enters as master and goes straight to waiting for the start; those who
            // join go to the ready button first.
            case CREATE_ROOM_LOOP: AwaitRoom(true, BATTLE_START_WAIT_INIT); break;
            case JOIN_ROOM_INIT:
                Net.JoinRoom(m_LobbyCtrl!.m_RoomName, null, null);
                m_Mode.Change(JOIN_ROOM_LOOP);
                break;
            case JOIN_ROOM_RANDOM_INIT:
                Net.JoinRandomRoom(null, null);
                m_Mode.Change(JOIN_ROOM_RANDOM_LOOP);
                break;
            case JOIN_ROOM_LOOP or JOIN_ROOM_RANDOM_LOOP: AwaitRoom(false, BATTLE_READY_WAIT_LOOP); break;
            case BATTLE_START_WAIT_INIT: m_Mode.Change(BATTLE_START_WAIT_LOOP); break;
            case LEAVE_ROOM_INIT:
                // Whoever leaves while the others set out stays behind.
                StopAllRoutines();
                // The lock may still be held by a SetOut that was just stopped, and the lobby's
                // buttons would stay dead if it were kept.
                m_ClickLock = false;
                Net.LeaveRoom(null, null);
                Show(isInRoom: false);
                Party.RemoveSubPlayerInfo();
                Party.player.phase = CoopPlayerVO.PHASE_MATCHING_DEFAULT;
                m_Mode.Change(LEAVE_ROOM_LOOP);
                break;
            // Goes back to LOBBY_LOOP and not to LOBBY_INIT, so Net.Run is not called a second
            // time.
            case LEAVE_ROOM_LOOP when Net.IsReadyRoomFunction(): m_Mode.Change(LOBBY_LOOP); break;
            case MOVE_MYPAGE:
                // The mode moves on before the load is asked for, so the next Update does not ask
                // for it again.
                m_Mode.Change(CLOSE);
                SA.m_SQManager.LoadAsync(SQ.MY_PAGE, null);
                break;
        }
    }

    /// <summary>
    /// The copy stays hidden until OnConnected shows the lobby, so nobody can ask for a room before
    /// there is a connection.
    /// </summary>
    void TakeLobby(Node? template)
    {
        m_LobbyCtrl = Node.Copy(template!, m_UILayer).Get<CoopLobbyCtrl>()!;
        m_LobbyCtrl.m_CreateRoomButton.SetOnPointerClickCallback(OnCreateRoomButton);
        m_LobbyCtrl.m_JoinRoomButton.SetOnPointerClickCallback(OnJoinRoomButton);
        m_LobbyCtrl.m_JoinRandomRoomButton.SetOnPointerClickCallback(OnJoinRoomRandomButton);
        m_LobbyCtrl.Node.Active = false;
    }

    void TakeRoom(Node? template)
    {
        m_RoomCtrl = Node.Copy(template!, m_UILayer).Get<CoopRoomCtrl>()!;
        m_RoomCtrl.m_StartBattleButton.SetOnPointerClickCallback(OnStartBattleButton);
        m_RoomCtrl.m_ReadyButton.SetOnPointerClickCallback(OnReadyButton);
        m_RoomCtrl.m_LeaveRoomButton.SetOnPointerClickCallback(OnLeaveRoomButton);
        m_RoomCtrl.Node.Active = false;
    }

    /// <summary>
    /// Runs once the network is up. The disconnect callback is set here, so that from now on a lost
    /// connection leads to my page, until GoToBattle or OnDestroy removes it.
    /// </summary>
    void OnConnected()
    {
        Net.SetPlayerCustomProperties(Party.MakeMyPlayerProperties());
        Net.SetOnDisconnectCallback(() => m_Mode.Change(MOVE_MYPAGE));
        m_LobbyCtrl!.SetUserName(SVO.user_data.user_name);
        Show(isInRoom: false);
        m_ClickLock = false;
    }

    /// <summary>
    /// Exactly one of the two views is active after this; both must be loaded.
    /// </summary>
    void Show(bool isInRoom) => (m_LobbyCtrl!.Node.Active, m_RoomCtrl!.Node.Active) = (!isInRoom, isInRoom);

    /// <summary>In the room once everybody who was there has said who he is.</summary>
    void AwaitRoom(bool isMasterClient, MODE next)
    {
        // A failure frees the buttons and returns to the lobby for another try. Otherwise the wait
        // goes on until the room and the party agree: with three players in the room and a
        // PlayerNum of 2, one has not been entered yet, and the mode stays as it is until
        // PlayerNum is 3.
        if (Net.FailedConnectRoom)
        {
            m_ClickLock = false;
            m_Mode.Change(LOBBY_LOOP);
        }
        else if (Net.SuccessConnectRoom && Net.GetRoomPlayerCount() == Party.PlayerNum)
        {
            OnJoinedRoomInit(isMasterClient);
            m_Mode.Change(next);
        }
    }

    /// <summary>
    /// Called once per entered room, from AwaitRoom. hasBegun is reset here, and the callbacks are
    /// set before the room is shown.
    /// </summary>
    void OnJoinedRoomInit(bool isMasterClient)
    {
        (m_ClickLock, hasBegun) = (false, false);
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("COOP_TITLE_ROOM"));
        Net.SetSwitchedMasterClientCallback(OnSwitchedMasterClient);
        Net.SetRequestReadyApiCallback(static fight => CoopQuestProxy.CoopQuestReady(fight, null, null));
        // The routine belongs to this component, so the StopAllRoutines of LEAVE_ROOM_INIT ends it
        // too.
        Net.SetStartBattleSequenceCallback(() => StartRoutine(FollowMaster()));
        m_RoomCtrl!.Init(isMasterClient);
        m_RoomCtrl.SetRoomName(Net.RoomName);
        m_RoomCtrl.SetUserName(SVO.user_data.user_name);
        Show(isInRoom: true);
        Net.TakePlace();
    }

    public void OnCreateRoomButton() => Leave(LOBBY_LOOP, CREATE_ROOM_INIT);
    public void OnJoinRoomButton() => Leave(LOBBY_LOOP, JOIN_ROOM_INIT);
    public void OnJoinRoomRandomButton() => Leave(LOBBY_LOOP, JOIN_ROOM_RANDOM_INIT);

    /// <summary>
    /// Lets a click through only in the expected mode and while unlocked. The lock then stays until
    /// AwaitRoom has seen success or failure, so a second click cannot ask for another room.
    /// </summary>
    void Leave(MODE from, MODE to)
    {
        if (m_Mode.Now != from || m_ClickLock)
            return;
        m_ClickLock = true;
        m_Mode.Change(to);
    }

    /// <summary>
    /// Works once per room: the mode moves on to BATTLE_START_WAIT_INIT, which the check refuses
    /// from then on. The lock is left open, so the return button still works while waiting for the
    /// master.
    /// </summary>
    public void OnReadyButton()
    {
        if (m_Mode.Now != BATTLE_READY_WAIT_LOOP || m_ClickLock)
            return;
        m_RoomCtrl!.m_ReadyButton.Node.Active = false;
        Net.UpdatePlayerPhaseEverywhere(CoopPlayerVO.PHASE_MATCHING_READY);
        m_Mode.Change(BATTLE_START_WAIT_INIT);
    }

    public void OnStartBattleButton()
    {
        if (m_Mode.Now != BATTLE_START_WAIT_LOOP || m_ClickLock || !Party.IsMasterClient)
            return;
        // Starts at once if every other player's phase is above PHASE_MATCHING_ORGANAZING;
        // TrueForAll is also true for an empty list, so a master alone gets no question. If one
        // player is still at that phase or below, a dialog asks whether to start anyway.
        if (Party.sub_players.TrueForAll(static other => other.phase > CoopPlayerVO.PHASE_MATCHING_ORGANAZING))
            StartRoutine(SetOut());
        else
            MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, text_mast_Proxy.Get_string("COOP_START_DIALOG_TITLE"),
                text_mast_Proxy.Get_string("COOP_START_DIALOG_TEXT"),
                left: MessageDialog.Closing("COOP_START_DIALOG_BUTTON1", SoundManagerCtrl.COMMON_SE_CANCEL),
                right: MessageDialog.Closing("COOP_START_DIALOG_BUTTON2", SoundManagerCtrl.COMMON_SE_OK, () => StartRoutine(SetOut())));
    }

    /// <summary>
    /// The master's way into battle. The lock is taken first, so a second press on start does
    /// nothing while CoopArrival works; leaving the room stops the routine before GoToBattle.
    /// </summary>
    IEnumerator SetOut()
    {
        m_ClickLock = true;
        yield return CoopArrival.SetOut(Net, Party);
        GoToBattle();
    }

    IEnumerator FollowMaster()
    {
        // Looks once per frame whether the ready call has been answered, and only then follows
        // into battle.
        while (!CoopQuestProxy.m_CoopQuestReady.m_callback_task_finish)
            yield return null;
        GoToBattle();
    }

    public void GoToBattle()
    {
        // Whichever routine comes first loads the scene; later calls return here.
        if (hasBegun)
            return;
        hasBegun = true;
        // Removed before the scene changes, so that a disconnect from now on does not send the
        // player to my page.
        Net.SetOnDisconnectCallback(null);
        m_Mode.Change(MOVE_COOP_BATTLE);
        Party.is_update_party_info = false;
        SA.m_SQManager.LoadAsync(SQ.BATTLE, null);
    }

    /// <summary>Leaving is always possible.</summary>
    public void OnLeaveRoomButton()
    {
        // Does not ask for m_ClickLock, so a player can leave even while SetOut is running.
        if (m_Mode.Now is BATTLE_READY_WAIT_LOOP or BATTLE_START_WAIT_LOOP)
            m_Mode.Change(LEAVE_ROOM_INIT);
    }

    public void OnReturnButton()
    {
        if (m_ClickLock)
            return;
        m_ClickLock = true;
        m_Mode.Change(MOVE_MYPAGE);
    }

    /// <summary>Only the new master may start.</summary>
    public void OnSwitchedMasterClient(bool isMasterClient)
    {
        Party.player.master_client = isMasterClient;
        if (!isMasterClient)
            return;
        m_RoomCtrl!.Init(true);
        // The new master may still be in BATTLE_READY_WAIT_LOOP, where OnStartBattleButton refuses
        // the click. This leads by way of Update to BATTLE_START_WAIT_LOOP, where it is accepted.
        m_Mode.Change(BATTLE_START_WAIT_INIT);
    }

    protected override void OnDestroy()
    {
        // On the way to battle the connection and the party must stay, as the battle goes on with
        // them. On other ways out both are given up, and the callback is removed first, so that
        // this disconnect does not change the mode.
        if (m_Mode.Now == MOVE_COOP_BATTLE)
            return;
        Net.SetOnDisconnectCallback(null);
        Net.Disconnect(null);
        if (SA.m_BattleDebugParam != null)
            Destroy(SA.m_BattleDebugParam.Node);
        SVO.battle_coop_party = null;
    }
}

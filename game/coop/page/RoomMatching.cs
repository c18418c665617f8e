/*
 * Leads the player into a network room and out of it again through a chain of modes, where one
 * step starts something and a later one waits for its end. Search asks the server for room names,
 * Join tries them in turn, and Create opens a room of the player's own when none is left.
 * CheckRoomCreatedOrJoined then decides whether the stay begins or the search starts again. Facts
 * about the room live in RoomStay; this class itself keeps the running time limit and the names of
 * rooms it gave up.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>Into a room where somebody waits, or else into one of the player's own, in which others find him; and out again.</summary>
public sealed class RoomMatching(SceneModes<MODE> mode, ClickLock clicks,
    QuestPageChoice choice, RoomStay stay, RoomConnection connection, Action<string> endPage)
{
    /// <summary>Whatever the others are doing, nobody waits longer for them.</summary>
    const float LongestWait = 30f;
    const int CharsAfterTime = 10;

    /// <summary>Rooms in which nobody said who he is.</summary>
    readonly HashSet<string> silent = [];
    /// <summary>
    /// Set anew by GoTo for getting the connection ready, and again by Begin for the wait that
    /// follows, so neither eats into the other's 30 seconds.
    /// </summary>
    BattleLimit limit;

    static PhotonNetworkCtrl Net => SA.m_PhotonNetworkCtrl;

    public void Search()
    {
        stay.m_ChangeToUseCoopChara = false;
        // The answer is awaited in the mode right after the current one, so the two must stay
        // neighbours in MODE.
        mode.Call(mode.Now + 1, () => stay.Requests.SearchRoomList.Call(choice.m_SelectQuestVO!, choice.EventId, stay.m_JoinMutual, SetCoopRoomName, null));
    }

    void SetCoopRoomName(List<string>? roomNames)
    {
        // Rooms that ran out of time are struck out, or the search could lead straight back into
        // them. A null list, or one with nothing left, gives the empty name, on which AwaitRooms
        // opens a room instead.
        roomNames?.RemoveAll(silent.Contains);
        (stay.m_SearchRoomNames, stay.m_JoinRoomRetryCount, stay.m_SelectRoomName) = (roomNames, 0, roomNames?.FirstOrDefault() ?? "");
    }

    public void AwaitRooms() => mode.Await(stay.Requests.SearchRoomList.Slot, () =>
    {
        if (stay.m_SelectRoomName.Length == 0)
            GoTo(MODE.PHOTON_CREATE_ROOM_INIT, stay.Requests.Create);
        else
            GoTo(MODE.PHOTON_JOIN_ROOM_INIT, MODE.COOP_QUEST_MATCHING_OPEN_INIT);
    });

    public void Join()
    {
        if (!IsReady())
            return;
        Begin(MODE.PHOTON_JOIN_ROOM_LOOP);
        if (!Net.JoinRoom(stay.m_SelectRoomName, null, OnFailedPhotonCreateOrJoinRoom))
            OnFailedPhotonCreateOrJoinRoom();
    }

    /// <summary>Full, closed or gone: the player sees nothing of it.</summary>
    void OnFailedPhotonCreateOrJoinRoom()
    {
        mode.Recover = stay.Requests.Search;
        // The count is raised before it serves as an index: name 0 was tried first, so the first
        // failure takes name 1. Past the end of the list the element is null, and then, as when
        // the retries are used up, the player gets a room of his own.
        if (++stay.m_JoinRoomRetryCount <= OutGameConst.COOP_JOINROOM_RETRY_MAX
            && stay.m_SearchRoomNames?.ElementAtOrDefault(stay.m_JoinRoomRetryCount) is { } next)
        {
            stay.m_SelectRoomName = next;
            GoTo(MODE.PHOTON_JOIN_ROOM_INIT, MODE.COOP_QUEST_MATCHING_OPEN_INIT);
        }
        else
            GoTo(MODE.PHOTON_CREATE_ROOM_INIT, stay.Requests.Create);
    }

    public void Create()
    {
        if (!IsReady())
            return;
        Begin(MODE.PHOTON_CREATE_ROOM_LOOP);
        // The ten hex digits of a fresh GUID keep two names apart even when the same player makes
        // both at the same time.
        stay.m_SelectRoomName = string.Create(CultureInfo.InvariantCulture,
            $"{SVO.user_id}{TimeUtil.GetNowUnixTimeStamp()}{Guid.NewGuid().ToString("N")[..CharsAfterTime].ToUpperInvariant()}");
        if (!Net.CreateRoom(stay.m_SelectRoomName, null, OnFailedPhotonCreateOrCreateRoom))
            OnFailedPhotonCreateOrCreateRoom();
    }

    void OnFailedPhotonCreateOrCreateRoom()
    {
        SA.m_APILoadingCtrl.CloseRq();
        mode.Change(MODE.QUEST_CHAPTER_LIST_POST_CHECK);
    }

    /// <summary>Who came before tells who he is first, so that everybody counts the places alike.</summary>
    public void CheckRoomCreatedOrJoined(bool isMasterClient)
    {
        // Does nothing until one of the three cases holds, so it must be called again and again.
        // Somebody who joins waits until everybody is known; the master client needn't.
        if (!Net.IsConnected())
            SearchAgain();
        else if (Net.SuccessConnectRoom && (isMasterClient || Net.IsEverybodyKnown))
        {
            stay.m_IsMatchingMode = true;
            OnJoinedRoomInit();
            connection.OnPhotonSuccessCallback();
        }
        else if (limit.IsOver)
        {
            silent.Add(stay.m_SelectRoomName);
            connection.Then(MODE.PHOTON_LEAVE_ROOM_INIT, stay.Requests.Search);
        }
    }

    void OnJoinedRoomInit()
    {
        Net.SetOnPlayerKickCallback(OnPlayerKickedFromPhotonCallback);
        Net.TakePlace();
    }

    void OnPlayerKickedFromPhotonCallback() => mode.Change(MODE.PHOTON_KICKED_DIALOG_INIT);

    public void Register() =>
        mode.Call(mode.Now + 1, () => stay.Requests.CreateRoom.Call(choice.m_SelectQuestVO!, choice.EventId, stay.m_JoinMutual, SetCoopRoomNo, null));
    public void AwaitRegistered() => mode.Await(stay.Requests.CreateRoom.Slot, MODE.COOP_QUEST_MATCHING_OPEN_INIT);

    void SetCoopRoomNo(long roomNo)
    {
        stay.m_CoopRoomNo = roomNo;
        if (RoomStay.Party is { } party)
            (party.room_name, party.room_no) = (Net.RoomName, roomNo);
        Net.SetRoomNoAndNameEverywhere(roomNo);
    }

    public void Leave()
    {
        mode.Change(MODE.PHOTON_LEAVE_ROOM_LOOP);
        SA.m_APILoadingCtrl.OpenRq();
        Net.LeaveRoom(OnSuccessPhotonLeaveRoom, null);
    }

    void OnSuccessPhotonLeaveRoom()
    {
        if (RoomStay.Party is { } party)
        {
            // Logged before RemoveOthers, which would take away the members being counted: 3 when
            // he was alone in the room, 2 when others stay behind.
            RoomStay.HadoopLogForCoop(party.PlayerNum, party.IsOnlyPlayer ? 3 : 2);
            stay.RemoveOthers();
            party.player.phase = CoopPlayerVO.PHASE_MATCHING_DEFAULT;
        }
        stay.m_IsMatchingMode = false;
        connection.OnPhotonSuccessCallback();
    }

    public void AwaitLeft()
    {
        if (Net.IsConnected())
            return;
        SA.m_APILoadingCtrl.CloseRq();
        stay.RemoveOthers();
        mode.Change(MODE.COOP_QUEST_MATCHING_CLOSE_INIT);
    }

    /// <summary>The server knows the room no longer.</summary>
    public void GiveRoomUp()
    {
        clicks.IsOn = clicks.IsHeld = false;
        mode.Change(MODE.PHOTON_LEAVE_ROOM_INIT);
    }

    public void Disband()
    {
        Begin(MODE.PARTY_DISBAND_WAIT_OTHERS);
        Net.CloseRoom(false);
        Net.RequestPartyDisbandEverywhere();
    }

    public void AwaitOthersGone()
    {
        // The one who may remain is the player himself. After 30 seconds the disbanding goes on
        // even if somebody lingers.
        if (Net.GetRoomPlayerCount() <= 1 || limit.IsOver)
            mode.Change(MODE.PARTY_DISBAND_DIALOG_INIT);
    }

    public void TellDisbanded()
    {
        SA.m_APILoadingCtrl.CloseRq();
        stay.RemoveOthers();
        clicks.IsOn = false;
        endPage("PHOTON_ROOM_DISBAND_DIALOG_MESSAGE");
    }

    /// <summary>He came when the others were about to leave. That he is disconnected with it needs no word of its own.</summary>
    public void TellKicked()
    {
        SA.m_APILoadingCtrl.CloseRq();
        stay.RemoveOthers();
        // The page rests in this mode until the dialog is closed, which picks the way back:
        // through the list of people if that is open, else through the room panel.
        mode.Change(MODE.PHOTON_DISCONNECTED_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_ERROR"),
            text_mast_Proxy.Get_string("PHOTON_ROOM_ALREADY_DEPLOYED_DIALOG_MESSAGE"),
            center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CANCEL,
                () => mode.Change(connection.IsPeopleListOpen ? MODE.CHARA_LIST_CLOSE_INIT : MODE.COOP_QUEST_MATCHING_CLOSE_INIT)));
    }

    void GoTo(MODE step, MODE after)
    {
        limit = new(LongestWait);
        connection.Then(step, after);
    }

    void Begin(MODE waiting)
    {
        limit = new(LongestWait);
        SA.m_APILoadingCtrl.OpenRq();
        mode.Change(waiting);
    }

    /// <summary>
    /// Asked by Join and Create before they act; false means come again later. While connected but
    /// not ready it waits out the limit and then disconnects, so that a later call finds no
    /// connection and searches anew.
    /// </summary>
    bool IsReady()
    {
        if (Net.IsReadyRoomFunction())
            return true;
        if (!Net.IsConnected())
            SearchAgain();
        else if (limit.IsOver)
            Net.Disconnect(null);
        return false;
    }

    void SearchAgain() => connection.ConnectTo(stay.Requests.Search);
}

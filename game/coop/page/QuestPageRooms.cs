/*
 * Runs the part of the quest page that is played with others, as a machine of modes. Follow and
 * then Step are called with the page's progress; Step hands the present mode to connection,
 * matching, panel or departure, and these choose the next one through the shared SceneModes. They
 * also share one RoomStay, with the chosen person and the wish to set out, and one ClickLock.
 * While the page is idle, Listen turns what happened meanwhile into the next mode. Enter connects,
 * Exit disconnects, and Stop decides at the end whether the connection outlives the page.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>
/// Quests for several players, fights and races alike: who waits where, who comes along, and how all set out.
/// What a room of each kind asks the game's server is a value (<see cref="RoomRequests"/>).
/// </summary>
public sealed class QuestPageRooms
{
    readonly SceneModes<MODE> mode;
    /// <summary>
    /// IsOn keeps taps out while something runs. IsHeld says that this player has become the room's
    /// owner and that this has still to be dealt with; departure sets it, and Listen or
    /// AwaitEverybody acts on it.
    /// </summary>
    readonly ClickLock clicks;
    readonly QuestPageParts parts;
    readonly QuestPageChoice choice;
    readonly RoomStay stay;
    readonly RoomConnection connection;
    readonly RoomMatching matching;
    readonly RoomPanel panel;
    readonly RoomDeparture departure;

    /// <param name="setOut">Leaves the page for the battle.</param>
    public QuestPageRooms(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
        QuestPageChoice choice, QuestPageInfo info, QuestPageSortie sortie, Action setOut)
    {
        (this.mode, this.clicks, this.parts, this.choice) = (mode, clicks, parts, choice);
        stay = new(parts, choice);
        // departure doesn't exist yet at this point, so the lambda reads the field only when a
        // connection succeeds. Callbacks that StopListening took off are registered again in this
        // way.
        connection = new(mode, clicks, parts, choice, stay, info, () => departure!.Listen());
        matching = new(mode, clicks, choice, stay, connection, sortie.ShowLimitQuestErrorDialog);
        panel = new(mode, clicks, parts, choice, stay, connection, info, sortie);
        departure = new(mode, clicks, parts, choice, stay, info, sortie, setOut);
        panel.TimeOver += departure.ForceSortieFinishCoopQuestBattleCallback;
    }

    /// <summary>
    /// Null until AskEverybody fills it, and null again when a request to declare ready comes in,
    /// so a reader has to reckon with null.
    /// </summary>
    public List<CoopReadyCheck>? m_CoopReadyChecks => departure.m_CoopReadyChecks;

    static PhotonNetworkCtrl Net => SA.m_PhotonNetworkCtrl;

    /// <summary>
    /// False leaves the mode to the caller. A step that doesn't change the mode is simply called
    /// again with the next frame, which is how the waiting steps wait.
    /// </summary>
    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.CLICK_LOOP: Listen(); return true;

            case MODE.PHOTON_CONNECT_INIT: connection.Connect(); return true;
            case MODE.PHOTON_CONNECT_LOOP: connection.AwaitWay(); return true;
            case MODE.PHOTON_DISCONNECT_INIT: connection.Disconnect(); return true;
            case MODE.PHOTON_DISCONNECTED_DIALOG_INIT or MODE.PHOTON_PVP_DISCONNECTED_DIALOG_INIT: connection.TellLost(); return true;

            case MODE.COOP_QUEST_ROOM_SEARCH_API_INIT or MODE.PVP_QUEST_ROOM_SEARCH_API_INIT: matching.Search(); return true;
            case MODE.COOP_QUEST_ROOM_SEARCH_API_LOOP or MODE.PVP_QUEST_ROOM_SEARCH_API_LOOP: matching.AwaitRooms(); return true;
            case MODE.PHOTON_JOIN_ROOM_INIT: matching.Join(); return true;
            case MODE.PHOTON_JOIN_ROOM_LOOP: matching.CheckRoomCreatedOrJoined(false); return true;
            case MODE.PHOTON_CREATE_ROOM_INIT: matching.Create(); return true;
            case MODE.PHOTON_CREATE_ROOM_LOOP: matching.CheckRoomCreatedOrJoined(true); return true;
            case MODE.COOP_QUEST_CREATE_ROOM_API_INIT or MODE.PVP_QUEST_CREATE_ROOM_API_INIT: matching.Register(); return true;
            case MODE.COOP_QUEST_CREATE_ROOM_API_LOOP or MODE.PVP_QUEST_CREATE_ROOM_API_LOOP: matching.AwaitRegistered(); return true;
            case MODE.PHOTON_LEAVE_ROOM_INIT: matching.Leave(); return true;
            case MODE.PHOTON_LEAVE_ROOM_LOOP: matching.AwaitLeft(); return true;
            case MODE.PHOTON_TIMEOUT_TO_INIT or MODE.PHOTON_NOSUCHROOM_TO_INIT: matching.GiveRoomUp(); return true;
            case MODE.PARTY_DISBAND_INIT: matching.Disband(); return true;
            case MODE.PARTY_DISBAND_WAIT_OTHERS: matching.AwaitOthersGone(); return true;
            case MODE.PARTY_DISBAND_DIALOG_INIT: matching.TellDisbanded(); return true;
            case MODE.PHOTON_KICKED_DIALOG_INIT: matching.TellKicked(); return true;

            case MODE.COOP_QUEST_MATCHING_OPEN_INIT: panel.Open(); return true;
            case MODE.COOP_QUEST_MATCHING_OPEN_LOOP or MODE.COOP_PARTY_UI_OPEN_LOOP: panel.AwaitOpen(); return true;
            // now + 1 lets one method serve both closings, so each LOOP mode has to stand right
            // after its INIT mode in the enum. The two LOOP modes then go on differently.
            case MODE.COOP_QUEST_MATCHING_CLOSE_INIT or MODE.COOP_PARTY_UI_CLOSE_INIT: panel.Close(now + 1); return true;
            case MODE.COOP_QUEST_MATCHING_CLOSE_LOOP: panel.AwaitClosed(); return true;
            case MODE.COOP_PARTY_UI_CLOSE_LOOP: panel.AwaitRoomForPeople(); return true;
            case MODE.COOP_PARTY_UI_OPEN_INIT: panel.Reopen(); return true;

            case MODE.COOP_EQUIP_DIALOG_INIT: departure.WarnOfEquipment(); return true;
            case MODE.COOP_FORCE_START_DIALOG_INIT: departure.WarnOfLoneliness(); return true;
            case MODE.COOP_EQUIP_DIALOG_LOOP or MODE.COOP_FORCE_START_DIALOG_LOOP: departure.AwaitQuestion(); return true;
            case MODE.COOP_BATTLE_START_WAIT: departure.AwaitEverybody(); return true;
            // ChangeOwner and AwaitOwner read mode.Now to tell whether the change came up before
            // the start, while idle or while waiting, and return to the matching place afterwards.
            case MODE.COOP_CHANGE_OWNER_API_INIT or MODE.COOP_ROOM_CHANGE_OWNER_API_INIT_FOR_CLICK_LOOP or MODE.COOP_ROOM_CHANGE_OWNER_API_INIT_FOR_START_WAIT
                or MODE.PVP_CHANGE_OWNER_API_INIT or MODE.PVP_ROOM_CHANGE_OWNER_API_INIT_FOR_CLICK_LOOP or MODE.PVP_ROOM_CHANGE_OWNER_API_INIT_FOR_START_WAIT:
                departure.ChangeOwner();
                return true;
            case MODE.COOP_CHANGE_OWNER_API_LOOP or MODE.COOP_ROOM_CHANGE_OWNER_API_LOOP_FOR_CLICK_LOOP or MODE.COOP_ROOM_CHANGE_OWNER_API_LOOP_FOR_START_WAIT
                or MODE.PVP_CHANGE_OWNER_API_LOOP or MODE.PVP_ROOM_CHANGE_OWNER_API_LOOP_FOR_CLICK_LOOP or MODE.PVP_ROOM_CHANGE_OWNER_API_LOOP_FOR_START_WAIT:
                departure.AwaitOwner();
                return true;
            case MODE.COOP_QUEST_START_API_INIT or MODE.PVP_QUEST_START_API_INIT: departure.StartQuest(); return true;
            case MODE.COOP_QUEST_START_API_LOOP or MODE.PVP_QUEST_START_API_LOOP: departure.AwaitQuest(); return true;
            case MODE.COOP_QUEST_JOIN_NPC_INIT: departure.FillPlaces(); return true;
            case MODE.COOP_QUEST_READY_RPC_INIT: departure.AskEverybody(); return true;
            case MODE.COOP_QUEST_READY_API_INIT or MODE.PVP_QUEST_READY_API_INIT: departure.DeclareReady(); return true;
            case MODE.COOP_QUEST_READY_API_LOOP or MODE.PVP_QUEST_READY_API_LOOP: departure.AwaitReady(); return true;
            case MODE.COOP_QUEST_ALLREADY_INFINITY: departure.AwaitSign(); return true;
            case MODE.COOP_QUEST_ALLREADY_WAIT: departure.AwaitReadyMembers(); return true;
            case MODE.COOP_QUEST_ALLREADY_START_BATTLE: departure.GiveSign(); return true;
            default: return false;
        }
    }

    public void Load()
    {
        parts.m_RadioChatRoot.Active = false;
        parts.m_EventMenuCtrl.InitJoinRoomToOtherMutualFollowTab(OnSetJoinRoomToOtherMutualFollowButtonCallback);
        RadioChatCtrl.Create(parts.m_RadioChatRoot, panel.OnRecieveRadioChatMessage, choice.EventType);
    }

    /// <summary>Every frame, before the page's own step: who came and who is ready changes whatever the player is doing.</summary>
    public void Follow()
    {
        panel.UpdateJoinCoopPartyMemberTime();
        panel.UpdateCoopPartyMemberPhase();
        // Comes after the panel's calls, so that a TimeOver raised in them takes effect in the
        // same frame.
        departure.LeaveStores();
    }

    /// <summary>The event's chapters open once the others can be reached.</summary>
    public void Enter()
    {
        // With the flag still set from an earlier loss, GoToRooms would answer with the event list
        // instead of connecting.
        stay.m_ShowPhotonErrorDialogFlag = false;
        parts.m_EventMenuCtrl.ChangeJoinRoomToOtherMutualFollowTab((int)stay.m_JoinMutual);
        connection.ConnectTo(MODE.EVENT_BACKGROUND_LOAD_WAIT);
    }

    /// <summary>The window was put away, and the others went on without the player.</summary>
    public void Return(MODE next) => connection.ConnectTo(next);

    /// <summary>False when nobody has to be left.</summary>
    public bool Exit()
    {
        // Without a connection there is no callback to wait for. Otherwise CLICK_INIT follows once
        // the disconnection has succeeded.
        if (!Net.IsConnected())
            return false;
        connection.Then(MODE.PHOTON_DISCONNECT_INIT, MODE.CLICK_INIT);
        return true;
    }

    public void LeaveRoom()
    {
        stay.RemoveOthers();
        connection.Then(MODE.PHOTON_LEAVE_ROOM_INIT, MODE.COOP_QUEST_MATCHING_CLOSE_INIT);
    }

    /// <summary>What follows a tap on a quest: whoever went there last goes again, else the player chooses.</summary>
    public MODE Begin(QuestVO quest) =>
        stay.Person is { } person && quest.IsPlayable(person) && stay.IsLastQuest ? GoToRooms(person) : MODE.CHARA_LIST_OPEN_INIT;

    public void Bring(CharaVO chara)
    {
        stay.Person = chara;
        chara.GetClientMaster();
        // GoOnWithPerson asks for this flag; without it the choice would count as none and lead
        // back to the chapters.
        stay.m_ChangeToUseCoopChara = true;
    }

    /// <summary>What follows the list of people.</summary>
    public MODE GoOnWithPerson()
    {
        if (Net.IsConnected() && Net.SuccessConnectRoom)
            return MODE.COOP_PARTY_UI_OPEN_INIT;
        // Nobody new was chosen. After a loss that the player was told of, GoToRooms(null) neither
        // searches nor connects, but clears the stay and answers with the event list.
        if (!stay.m_ChangeToUseCoopChara || stay.Person is not { } person)
            return stay.m_ShowPhotonErrorDialogFlag ? GoToRooms(null) : MODE.QUEST_CHAPTER_LIST_POST_CHECK;
        SVO.m_LastSelectedQuestVO = choice.m_SelectQuestVO;
        return GoToRooms(person);
    }

    /// <summary>
    /// Connected and with a person, the search comes at once. Otherwise, if no loss was told, the
    /// connection comes first with the search booked behind it, and its success callback sets up
    /// the party. After a told loss the stay is cleared and the event list follows. The mode is
    /// only answered, so the caller has to change to it.
    /// </summary>
    MODE GoToRooms(CharaVO? person)
    {
        if (Net.IsConnected() && person is not null)
        {
            SVO.RefreshPhotonCharaVO();
            stay.SetInitPhotonParty(stay.Person ?? person);
            return stay.Requests.Search;
        }
        if (!stay.m_ShowPhotonErrorDialogFlag)
            return connection.Book(MODE.PHOTON_CONNECT_INIT, stay.Requests.Search);
        stay.ClearCoopParam();
        return MODE.QUEST_EVENT_LIST_OPEN_INIT;
    }

    /// <summary>What the game's server refuses to a room. True when it has been dealt with.</summary>
    public bool HandleError(string code)
    {
        // Drops a waiting change of owner as well; if it stayed held, Listen would send it again
        // as soon as the page is idle.
        clicks.IsHeld = false;
        switch (code)
        {
            case "errors.battlestart.notavailablequest":
                stay.ClearCoopParam();
                return false;
            // Stands before the test of IsWithOthers, so the party is disbanded whatever kind of
            // quest is chosen.
            case "errors.chara.osdnotavailable" or "errors.chara.coopnotavailable":
                mode.Change(MODE.PARTY_DISBAND_INIT);
                return true;
        }
        if (!choice.IsWithOthers)
            return false;
        // Book is evaluated as an argument, so the closing of the panel is stored before
        // mode.HandleError runs. Both groups end in GiveRoomUp; only the mode that leads there
        // differs.
        switch (code)
        {
            case "errors.battlestart.nosuchroom" or "errors.register.nosuchcoopquest" or "errors.member.nosuchuser"
                or "errors.member.nosuchchara" or "errors.register.nosuchquestno" or "errors.register.nosuchosdquest"
                or "errors.battlestart.noosdquest" or "errors.battlestart.nosuchquest"
                or "errors.member.nouser" or "errors.itembox.shortitem" or "errors.battlestart.shortitem":
                mode.HandleError(code, connection.Book(MODE.PHOTON_NOSUCHROOM_TO_INIT, MODE.COOP_QUEST_MATCHING_CLOSE_INIT));
                return true;
            case "errors.battlestart.timeout":
                mode.HandleError(code, connection.Book(MODE.PHOTON_TIMEOUT_TO_INIT, MODE.COOP_QUEST_MATCHING_CLOSE_INIT));
                return true;
            default: return false;
        }
    }

    /// <summary>The server would refuse it again: back to the chapters, out of the room if there is one.</summary>
    public void GiveUp()
    {
        stay.RemoveOthers();
        connection.Then(MODE.PHOTON_NOSUCHROOM_TO_INIT, MODE.COOP_QUEST_MATCHING_CLOSE_INIT);
    }

    /// <summary>A room lives on only when it has set out.</summary>
    public void Stop()
    {
        // Read before the connection and the party are given up below, because the log needs it;
        // without a party it is 0.
        var count = RoomStay.Party?.PlayerNum ?? 0;
        if (!stay.m_StartCoopQuest)
        {
            // The callbacks come off first, so that this disconnection can't change the mode of a
            // page that is being closed. After a start, connection and party are left alone for
            // the battle.
            RoomDeparture.StopListening();
            if (Net.IsConnected())
                Net.Disconnect(null);
            SVO.battle_coop_party = null;
        }
        RadioChatCtrl.Destroy();
        if (stay.m_StartCoopQuest || stay.m_IsMatchingMode)
            RoomStay.HadoopLogForCoop(count, stay.m_StartCoopQuest ? 1 : 5);
    }

    /// <summary>
    /// Changes the mode for one reason at most: owner before loss, loss before sortie. A sortie
    /// that has to stand back keeps its value for a later idle frame.
    /// </summary>
    void Listen()
    {
        // A room that the player has left meanwhile needs no owner from him.
        clicks.IsHeld &= RoomStay.IsInRoom;
        if (clicks.IsHeld)
            mode.Change(stay.Requests.OwnerWhileIdle);
        else if (connection.IsLossToTell)
            mode.Change(stay.Requests.TellLost);
        else if (stay.m_CoopSortie != COOP_SORTIE.NONE)
        {
            // Kept and cleared before the call, so that one wish leads to one attempt even if
            // GoCoopSortie turns it down. Clearing also ends the work of LeaveStores, which lasts
            // as long as GO_FORCE stands.
            var isForced = stay.m_CoopSortie == COOP_SORTIE.GO_FORCE;
            stay.m_CoopSortie = COOP_SORTIE.NONE;
            departure.GoCoopSortie(isForced);
        }
    }

    void OnSetJoinRoomToOtherMutualFollowButtonCallback(int index)
    {
        if (clicks.IsOn)
            return;
        // The index is cast as it is, so the tabs must stand in the order of the JoinMutual
        // values; Enter casts it back to show the same tab.
        stay.m_JoinMutual = (QuestEventCommonMenuCtrl.JoinMutual)index;
        parts.m_EventMenuCtrl.ChangeJoinRoomToOtherMutualFollowTab(index);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_HORIZONTAL_TAB_TAP);
    }
}

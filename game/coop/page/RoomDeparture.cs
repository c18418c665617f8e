/*
 * Runs the steps between the wish to set out and the battle: GoCoopSortie begins them, up to two
 * questions may come between, and SetOut ends them for owner and member alike. The steps hand the
 * numbers of room and quest to one another through RoomStay, and the waits share one clock.
 * Messages from the network can arrive during any step, so OnSwitchedMasterClient only leaves a
 * mark in ClickLock for a later step. Listen has to register the handlers after connecting, and
 * SetOut takes them off again.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>
/// From the sortie button of a room into the battle. Everybody declares himself ready; then the room's owner starts the quest on the game server,
/// fills the free places, waits until each member has been told what lies in his boxes, and gives the sign.
/// </summary>
public sealed class RoomDeparture(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
    QuestPageChoice choice, RoomStay stay, QuestPageInfo info, QuestPageSortie sortie, Action setOut)
{
    /// <summary>
    /// One clock for all the waits, so it is set to 0 before a new one begins. IsOverTime adds a
    /// frame's time whenever it is called; two calls in one frame would halve the wait.
    /// </summary>
    float m_CoopReadyTimeCount;

    static PhotonNetworkCtrl Net => SA.m_PhotonNetworkCtrl;
    static CoopPartyVO Party => SVO.battle_coop_party!;
    static bool IsOwnerKnown => Party.CheckOwnerUserId(Party.player.user_id);
    RoomRequests Requests => stay.Requests;

    /// <summary>Whom the owner waits for before the battle.</summary>
    public List<CoopReadyCheck>? m_CoopReadyChecks { get; private set; }

    public void Listen()
    {
        Net.SetSwitchedMasterClientCallback(OnSwitchedMasterClient);
        Net.SetStartBattleSequenceCallback(StartCoopQuestBattleSequenceCallback);
        Net.SetRequestPartyDisbandCallback(RequestPartyDisbandCallback);
        Net.SetRequestReadyApiCallback(RequestCoopQuestReadyApiCallback);
    }

    void RequestPartyDisbandCallback() => mode.Change(MODE.PARTY_DISBAND_DIALOG_INIT);

    /// <summary>A new owner asks again; whoever is just being told tells him too.</summary>
    void RequestCoopQuestReadyApiCallback(long quest_no)
    {
        if (Party.player.phase != CoopPlayerVO.PHASE_MATCHING_READY)
        {
            // The others set out while the player was still coming in.
            StopListening();
            Net.Disconnect(null);
            mode.Change(MODE.PHOTON_KICKED_DIALOG_INIT);
            return;
        }
        // Ready + 1 is the mode that awaits the server's answer. If it is already running for this
        // same quest, it goes on and its end reports to the new owner; another quest number means
        // declaring ready anew.
        var isBeingTold = mode.Now == Requests.Ready + 1 && stay.m_CoopQuestNo == quest_no;
        (stay.m_CoopQuestNo, m_CoopReadyChecks) = (quest_no, null);
        if (!isBeingTold)
            mode.Change(Requests.Ready);
    }

    /// <summary>
    /// Also takes off callbacks that Listen doesn't set, such as those for a disconnection or a
    /// kick, so Listen alone doesn't restore them.
    /// </summary>
    public static void StopListening()
    {
        Net.SetOnDisconnectCallback(null);
        Net.SetSwitchedMasterClientCallback(null);
        Net.SetLeaveRoomPhotonCallback(null);
        Net.SetStartBattleSequenceCallback(null);
        Net.SetRequestPartyDisbandCallback(null);
        Net.SetRequestReadyApiCallback(null);
        Net.SetOnPlayerKickCallback(null);
    }

    void OnSwitchedMasterClient(bool isMasterClient)
    {
        if (RoomStay.Party is not { } party)
            return;
        stay.m_CoopRoomNo = party.room_no;
        party.player.master_client = isMasterClient;
        // Only marked here, as another step may be running. The mark isn't lifted when the
        // ownership passes on again; GoOnAsOwner, HandleError or an idle page outside a room does
        // that.
        clicks.IsHeld |= isMasterClient;
    }

    /// <summary>The player has waited long enough for himself.</summary>
    public void ForceSortieFinishCoopQuestBattleCallback()
    {
        if (Party.player.phase == CoopPlayerVO.PHASE_MATCHING_READY)
            return;
        info.Close();
        if (!SA.m_CommonMenuCtrl.IsClose())
        {
            SA.m_CommonMenuCtrl.SetCallbackClose(null);
            SA.m_CommonMenuCtrl.CloseRq();
        }
        // QuestPageRooms.Listen picks this up when the page is idle. The lock is opened because
        // GoCoopSortie has to take it.
        stay.m_CoopSortie = COOP_SORTIE.GO_FORCE;
        clicks.IsOn = false;
    }

    /// <summary>
    /// Whoever is taken along buys nothing more, unless he has already paid.
    /// A store that still opens closes as soon as it can; then the offers below it come back.
    /// </summary>
    public void LeaveStores()
    {
        if (stay.m_CoopSortie != COOP_SORTIE.GO_FORCE)
            return;
        if (SQ_ShopDialogCtrl.Instance != null)
            SQ_ShopDialogCtrl.Instance.CloseRq();
        if (mode.Now is not (MODE.BOOST_PURCHASE_LIST_LOOP or MODE.BOOST_PURCHASE_CONFIRM_LOOP))
            return;
        if (mode.Now == MODE.BOOST_PURCHASE_LIST_LOOP)
            parts.m_QuestBoostRecoverDialogCtrl.CloseRq();
        mode.Change(MODE.CLICK_INIT);
    }

    public void GoCoopSortie(bool isSkipEquipDialog)
    {
        // A forced sortie puts an open question away, since WarnOfLoneliness goes on only when the
        // dialog is closed.
        if (isSkipEquipDialog && !SA.m_CommonDialogCtrl.IsClose())
            SA.m_CommonDialogCtrl.CloseRq();
        if (!clicks.Take())
            return;
        SVO.battle_quest = choice.m_SelectQuestVO;
        if (sortie.CheckTimeInSortieBattle() && RoomStay.Party is not null
            && (!choice.m_SelectQuestVO!.IsLimitQuest() || sortie.CheckShowLimitQuestErrorDialog()))
            mode.Change(isSkipEquipDialog ? MODE.COOP_FORCE_START_DIALOG_INIT : MODE.COOP_EQUIP_DIALOG_INIT);
    }

    public void WarnOfEquipment()
    {
        if (Party.player.chara is { } person && person.IsEquipSkillCheck() && !person.IsEquipSkillAvailableForCoopBeta())
            Ask(Requests.AskUseless, () => mode.Change(MODE.COOP_FORCE_START_DIALOG_INIT));
        else
            mode.Change(MODE.COOP_FORCE_START_DIALOG_INIT);
    }

    public void WarnOfLoneliness()
    {
        // The question about equipment may still be closing. The mode stays as it is, so this step
        // comes again until the dialog is free.
        if (!SA.m_CommonDialogCtrl.IsClose())
            return;
        if (Party.IsOnlyPlayer)
            Ask(Requests.AskAlone, OnCoopQuestStart);
        else
            OnCoopQuestStart();
    }

    void Ask([TextKey] string textKey, Action goOn)
    {
        mode.Change(mode.Now + 1);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(textKey),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL, () => mode.Change(MODE.CLICK_INIT)), right: new("TEXT_YES", () =>
            {
                clicks.IsOn = true;
                SA.m_CommonDialogCtrl.CloseRq();
                goOn();
            }));
    }

    public void AwaitQuestion()
    {
        // With the question open the page becomes idle beneath it, so a loss, a new owner or a
        // forced sortie is still noticed. That is why the answer yes locks the taps again.
        if (SA.m_CommonDialogCtrl.IsOpen())
            mode.Change(MODE.CLICK_INIT);
    }

    void OnCoopQuestStart()
    {
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.sortieButtonSE, 1f, 1f);
        // From here on Stop keeps connection and party for the battle; AwaitEverybody takes it
        // back when the connection is lost.
        stay.m_StartCoopQuest = true;
        Net.SetMyReadyToSortieEverywhere(parts.m_QuestPartyGroupCtrl.IsUseExpBooster());
        stay.SetButtons(false);
        m_CoopReadyTimeCount = 0f;
        sortie.OnQuestStart();
    }

    public void AwaitEverybody()
    {
        if (!Net.IsConnected())
        {
            stay.m_StartCoopQuest = false;
            stay.SetButtons(true);
            mode.Change(Requests.TellLost);
        }
        else if (clicks.IsHeld)
            mode.Change(Requests.OwnerWhileWaiting);
        else if (Party.IsMasterClient && Party.IsAllPlayerPhaseMatchingReady)
        {
            // As long as strangers had to be sent away, the room isn't closed yet and the test is
            // made again with the next frame.
            if (Net.SendStrangersAway())
                return;
            Net.CloseRoom(false);
            mode.Change(IsOwnerKnown ? Requests.Start : Requests.OwnerBeforeStart);
        }
        else if (!stay.m_CoopForceSortieCountDownInfo.is_running && IsOverTime())
        {
            // The owner removes whoever is late; a member leaves by himself, and the next frame
            // finds him unconnected and tells him of the loss.
            if (Party.IsMasterClient)
                Net.SendLateAway();
            else
                Net.Disconnect(null);
        }
    }

    /// <summary>The game server has to know who speaks for the room.</summary>
    public void ChangeOwner()
    {
        // AwaitEverybody chooses OwnerBeforeStart only when the owner isn't known, so that step
        // asks the server in any case. The other two skip the request if it is needless, and pass
        // Now + 1 because GoOnAsOwner compares with the mode of the answer.
        if (mode.Now != Requests.OwnerBeforeStart && IsOwnerKnown)
            GoOnAsOwner(mode.Now + 1);
        else
            mode.Call(mode.Now + 1, () => Requests.ChangeOwner.Call(Party.room_no, Party.owner_user_id, Net.UpdateOwnerEverywhere, null));
    }

    public void AwaitOwner() => mode.Await(Requests.ChangeOwner.Slot, () => GoOnAsOwner(mode.Now));

    void GoOnAsOwner(MODE asked)
    {
        clicks.IsHeld = false;
        m_CoopReadyTimeCount = 0f;
        mode.Change(asked == Requests.OwnerBeforeStart + 1 ? Requests.Start
            : asked == Requests.OwnerWhileWaiting + 1 ? MODE.COOP_BATTLE_START_WAIT
            : MODE.CLICK_LOOP);
    }

    public void StartQuest() =>
        mode.Call(mode.Now + 1, () => Requests.QuestStart.Call(stay.m_CoopRoomNo, number => stay.m_CoopQuestNo = number, null), MODE.COOP_BATTLE_START_WAIT);
    public void AwaitQuest() => mode.Await(Requests.QuestStart.Slot, MODE.COOP_QUEST_JOIN_NPC_INIT);

    public void FillPlaces()
    {
        if (choice.IsPvP || battle_group_mast_Proxy.GetGroupId(choice.m_SelectQuestVO!.enlist_chara_group_id ?? "") is not null)
            Party.SetPvPNPCPlayers(choice.EventType);
        else
            Party.SetNPCSubPlayers(choice.EventType, SVO.helper_list);
        mode.Change(MODE.COOP_QUEST_READY_RPC_INIT);
    }

    public void AskEverybody()
    {
        // Needs the places filled before it, as computer players are left out: with one person and
        // two of them the list has one entry. An empty list counts as complete in
        // AwaitReadyMembers.
        m_CoopReadyChecks = [.. Party.sub_players.Where(static other => !other.npc).Select(static other => new CoopReadyCheck { user_id = other.user_id })];
        Net.RequestReadyApiEverywhere(stay.m_CoopQuestNo);
        mode.Change(Requests.Ready);
    }

    public void DeclareReady() => mode.Call(mode.Now + 1, () => Requests.QuestReady.Call(stay.m_CoopQuestNo, null, null));

    public void AwaitReady() => mode.Await(Requests.QuestReady.Slot, () =>
    {
        m_CoopReadyTimeCount = 0f;
        if (!Party.IsMasterClient)
            Net.FinishedReadyApiEverywhere();
        // Somebody who became owner during the request has no list yet; he goes to AwaitSign,
        // which sends him on to ask everybody again.
        mode.Change(Party.IsMasterClient && m_CoopReadyChecks is not null ? MODE.COOP_QUEST_ALLREADY_WAIT : MODE.COOP_QUEST_ALLREADY_INFINITY);
    });

    /// <summary>Whoever never hears the sign goes alone. When its owner has left, the next one asks everybody again and gives it.</summary>
    public void AwaitSign()
    {
        if (Party.IsMasterClient)
            mode.Change(MODE.COOP_QUEST_READY_RPC_INIT);
        else if (IsOverTime())
            BeginAlone();
    }

    /// <summary>Whoever has left meanwhile is led by the computer.</summary>
    public void AwaitReadyMembers()
    {
        // A member who can't be found in the party doesn't count as ready, so this limit is what
        // ends the wait for him.
        if (IsOverTime())
            BeginAlone();
        else if (m_CoopReadyChecks!.TrueForAll(static check => check.is_ready || Party.GetPlayerVOByUserId(check.user_id) is { npc: true }))
            mode.Change(MODE.COOP_QUEST_ALLREADY_START_BATTLE);
    }

    void BeginAlone()
    {
        // This mode keeps the clock from being asked again while the connection closes; the
        // callback then leads to GiveSign.
        mode.Change(MODE.PHOTON_DISCONNECT_LOOP);
        Net.Disconnect(() => mode.Change(MODE.COOP_QUEST_ALLREADY_START_BATTLE));
    }

    public void GiveSign()
    {
        if (SVO.m_QuestStartResponseVO.coop_quest_no == 0)
            SVO.m_QuestStartResponseVO = new(stay.m_CoopQuestNo, []);
        // The answer of the server goes out before the sign, because members set out as soon as
        // the sign reaches them.
        Net.UpdateQuestStartResponseVOEverywhere();
        Net.StartBattleSequenceEverywhere();
        SetOut();
    }

    void StartCoopQuestBattleSequenceCallback()
    {
        Party.is_update_party_info = Party.is_entry_sub_player = false;
        SetOut();
    }

    void SetOut()
    {
        // Comes before setOut, so that a late message or a lost connection can't change the page's
        // mode during the battle.
        StopListening();
        setOut();
    }

    bool IsOverTime() => (m_CoopReadyTimeCount += Clock.SmoothDelta) > OutGameConst.COOP_START_READY_TIMELIMIT;
}

/*
 * Shows the party gathered in a room and runs the countdown to a forced start. Open builds the
 * panel and Close takes it down, with Await methods that hold the mode until the movement is over;
 * Reopen brings it back after the list of people. Beside this, UpdateCoopPartyMemberPhase starts
 * or stops the countdown when somebody turns ready, and UpdateJoinCoopPartyMemberTime runs it
 * down, refreshes the members and raises TimeOver. The countdown and the record of ready members
 * are kept in RoomStay.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>Everybody in the room before the gate, with their words, and how long they will wait.</summary>
public sealed class RoomPanel(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
    QuestPageChoice choice, RoomStay stay, RoomConnection connection, QuestPageInfo info, QuestPageSortie sortie)
{
    static PhotonNetworkCtrl Net => SA.m_PhotonNetworkCtrl;
    static CoopPartyVO Party => SVO.battle_coop_party!;
    QuestPartyGroupCtrl Panel => parts.m_QuestPartyGroupCtrl;
    CoopSortieLimitCtrl LimitPanel => parts.m_CoopSortieLimitCtrl;

    /// <summary>Sends the player out when the others have waited long enough.</summary>
    public event Action? TimeOver;

    public void Open()
    {
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_QUEST_LIST;
        CreateCoopPartySelect();
        Show();
        mode.Change(MODE.COOP_QUEST_MATCHING_OPEN_LOOP);
    }

    public void AwaitOpen()
    {
        if (Panel.IsOpen())
            mode.Change(MODE.CLICK_INIT);
    }

    void CreateCoopPartySelect()
    {
        var quest = choice.m_SelectQuestVO!;
        Make();
        Panel.SetDispMode(QuestPartyGroupCtrl.DISP_MODE_SINGLE);
        Panel.Set(quest, choice.RunningChapter, info.OnQuestInfoButtonClickCallback);
        // The panel has just been built from the party, so news noted before is already shown;
        // flags left standing would cause a needless refresh.
        Party.is_update_party_info = Party.is_entry_sub_player = false;
        Panel.m_SortieButton.SetOnPointerClickCallback(OnCoopSortieButtonClickCallback);
        Panel.m_FlickInputCtrl.SetCallbackFlick(null);
        Panel.m_FlickInputCtrl.SetCallbackMove(null);
        Panel.SetInteractiveButtonsWithColorChange(true);
    }

    /// <summary>A tap while the panel goes would be due elsewhere.</summary>
    void OnCoopSortieButtonClickCallback()
    {
        if (!clicks.IsOn)
            stay.m_CoopSortie = COOP_SORTIE.GO_NORMAL;
    }

    void Make()
    {
        ShareCoins();
        Panel.Make(Party, choice.m_SelectQuestVO!, OnCharaSelectClickCallback, stay.m_CoopForceSortieCountDownInfo.is_running, choice.EventType);
    }

    void ShareCoins()
    {
        if (choice.EventType == OutGameConst.EVENT_TYPE_PVP)
            Party.SetPartyDefaultCoin();
    }

    void Show()
    {
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(stay.Requests.Title));
        Panel.Node.Active = parts.m_RadioChatRoot.Active = true;
        RadioChatCtrl.Setting(RadioChatCtrl.GetModeFromEventType(choice.EventType));
        Panel.OpenRq();
    }

    public void Close(MODE waiting)
    {
        RadioChatCtrl.ForceCloseRadioChat();
        Panel.CloseRq();
        mode.Change(waiting);
    }

    public void AwaitClosed()
    {
        if (!Hide())
            return;
        // Still connected, or cut off without the player knowing: on to the check, in the second
        // case after connecting again. If he already knows of the error, the room is forgotten and
        // the event list opens.
        if (Net.IsConnected())
            mode.Change(MODE.QUEST_CHAPTER_LIST_POST_CHECK);
        else if (!stay.m_ShowPhotonErrorDialogFlag)
            connection.ConnectTo(MODE.QUEST_CHAPTER_LIST_POST_CHECK);
        else
        {
            stay.ClearCoopParam();
            mode.Change(MODE.QUEST_EVENT_LIST_OPEN_INIT);
        }
    }

    public void AwaitRoomForPeople()
    {
        if (Hide())
            mode.Change(MODE.CHARA_LIST_OPEN_INIT);
    }

    /// <summary>
    /// False while the panel still moves, so callers ask again; the nodes are switched off only
    /// once it has closed.
    /// </summary>
    bool Hide()
    {
        if (!Panel.IsClose())
            return false;
        Panel.Node.Active = parts.m_RadioChatRoot.Active = false;
        return true;
    }

    void OnCharaSelectClickCallback(int index)
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        if (!choice.IsInHeldTime(choice.m_SelectQuestVO!))
        {
            sortie.ShowLimitQuestErrorDialog("LIMIT_QUEST_TIME_OVER");
            return;
        }
        // Besides telling the others that he is away choosing, this phase lets
        // UpdateJoinCoopPartyMemberTime open the separate time panel while the count runs.
        Net.UpdatePlayerPhaseEverywhere(CoopPlayerVO.PHASE_MATCHING_ORGANAZING);
        mode.Change(MODE.COOP_PARTY_UI_CLOSE_INIT);
    }

    /// <summary>Back from the list of people, perhaps with somebody else.</summary>
    public void Reopen()
    {
        Show();
        Net.UpdatePlayerPhaseEverywhere(CoopPlayerVO.PHASE_MATCHING_IN_ROOM);
        if (stay.m_ChangeToUseCoopChara && stay.Person is { } person)
        {
            // The party changes first, because the panel and the properties sent out are both made
            // from it.
            Party.player.chara = new(person);
            Make();
            Net.SetPlayerCustomProperties(Party.MakePlayerCharaHash());
            Net.UpdatePlayerCharaPropertyEverywhere();
        }
        stay.m_ChangeToUseCoopChara = false;
        mode.Change(MODE.COOP_PARTY_UI_OPEN_LOOP);
    }

    /// <summary>Every frame, whatever the page does.</summary>
    public void UpdateJoinCoopPartyMemberTime()
    {
        var isAway = stay.m_CoopForceSortieCountDownInfo.is_running && RoomStay.Party?.player.phase == CoopPlayerVO.PHASE_MATCHING_ORGANAZING;
        // Stands before the check for a room, so that the time panel also closes when there is no
        // party any more.
        if (!isAway && !LimitPanel.IsClose())
            LimitPanel.Close();
        if (!RoomStay.IsInRoom)
            return;
        if (isAway && !LimitPanel.IsOpen())
            LimitPanel.Open();
        if (stay.m_CoopForceSortieCountDownInfo.is_running)
            UpdateForceSortieTime();
        if (!Party.is_update_party_info)
            return;
        ShareCoins();
        // When the panel doesn't take the refresh, the flags stay set and the next call tries
        // again.
        if (!Panel.UpdateCoopPartyUI(stay.m_CoopForceSortieCountDownInfo.is_running))
            return;
        Party.is_update_party_info = false;
        // Somebody new is passed on to the countdown. Without one, the count is dropped when no
        // member is ready, for instance after the only ready one has gone.
        if (Party.is_entry_sub_player)
        {
            stay.m_CoopForceSortieCountDownInfo.StartCoopForceSortieCountDown(true);
            Party.is_entry_sub_player = false;
        }
        else if (Party.PvpPlayerList.TrueForAll(static member => member.phase != CoopPlayerVO.PHASE_MATCHING_READY))
        {
            stay.m_CoopForceSortieCountDownInfo.ResetCoopForceSortieCountDownInfo();
            Panel.UpdateCoopPartyUI(false);
        }
    }

    void UpdateForceSortieTime()
    {
        if (stay.m_CoopForceSortieCountDownInfo.UpdateForceSortieTime() is { } seconds)
        {
            Panel.SetForcedSortieTime(seconds);
            if (stay.m_CoopForceSortieCountDownInfo.is_running)
                LimitPanel.UpdateTimeText(seconds);
        }
        // The count was running on entry, so if it isn't now, it ended in this very call; that is
        // why TimeOver comes once per count.
        if (!stay.m_CoopForceSortieCountDownInfo.is_running)
            TimeOver?.Invoke();
    }

    /// <summary>The first who is ready begins the count for the others, and everybody who follows begins it anew.</summary>
    public void UpdateCoopPartyMemberPhase()
    {
        if (!RoomStay.IsInRoom)
            return;
        var (members, isNews) = (Party.PvpPlayerList, false);
        for (var i = 0; i < stay.m_CoopPartyPhaseList.Length; i++)
        {
            var isReady = i < members.Count && members[i].phase == CoopPlayerVO.PHASE_MATCHING_READY;
            isNews |= isReady && !stay.m_CoopPartyPhaseList[i];
            // A place once seen ready stays marked while it is filled, and is cleared when the
            // party shrinks below it. So each place gives news once: with three members, the first
            // ready one gives true, false, false and starts the count, the second starts it anew,
            // and the third completes the list and stops it.
            stay.m_CoopPartyPhaseList[i] = isReady || i < members.Count && stay.m_CoopPartyPhaseList[i];
        }
        if (!isNews)
            return;
        // Empty places are cut off, or a party that isn't full could never count as all ready.
        ForceSortieStartCoopQuestBattleCallback(stay.m_CoopPartyPhaseList.Take(members.Count).All(static isReady => isReady));
    }

    void ForceSortieStartCoopQuestBattleCallback(bool isMatchingReadyAll)
    {
        if (isMatchingReadyAll)
        {
            stay.m_CoopForceSortieCountDownInfo.ResetCoopForceSortieCountDownInfo();
            Panel.UpdateCoopPartyUI(false);
        }
        else
        {
            stay.m_CoopForceSortieCountDownInfo.StartCoopForceSortieCountDown(false);
            Panel.SetForcedSortieTimeTextActive();
        }
    }

    public void OnRecieveRadioChatMessage(int photonId, string message)
    {
        // No party or an unknown sender gives -1, and isSelf is then true before Party is touched.
        // The player's balloon has place 0, so the second of the others, index 1, gets place 2.
        var place = RoomStay.Party?.sub_players.FindIndex(other => other.photon_player_id == photonId) ?? -1;
        var isSelf = place < 0 || Party.player.photon_player_id == photonId;
        Panel.PlayBalloonPopup(message, isSelf ? 0 : place + 1, isSelf);
    }
}

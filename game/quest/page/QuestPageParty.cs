/*
 * Runs the party panel of the quest page as a chain of modes. Step gets the current mode, does its
 * piece of work and answers whether the mode is handled here; an INIT mode starts a movement or a
 * server call, and the LOOP mode after it waits and then moves on. One panel serves two parties,
 * the player's chosen one and that of a continual battle room, and choice.IsRoom decides which of
 * them is edited and stored. Whoever closes the panel names the following mode first, because the
 * closing steps look it up once the panel is gone.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>
/// The party that is about to set out, before the quest's gate.
/// What changes in it is stored on the server at once; which one is shown counts from the sortie on.
/// </summary>
public sealed class QuestPageParty(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
    QuestPageChoice choice, QuestPageSortie sortie, QuestPagePeople people, QuestPageInfo info)
{
    /// <summary>
    /// CloseRoom writes it before the closing begins and AwaitClosedRoom reads it when the panel
    /// has gone. The ordinary panel leaves its next mode in choice instead.
    /// </summary>
    MODE m_ChangeModeFromContinualBattleRoomPartyClose;

    QuestPartyGroupCtrl Panel => parts.m_QuestPartyGroupCtrl;
    /// <summary>
    /// Looked up anew at each use, so it follows choice.IsRoom. The party of that kind must exist
    /// already, since null isn't caught here.
    /// </summary>
    PartyVO Edited => (choice.IsRoom ? choice.m_ContinualBattleRoomPartyVO : choice.m_PartyVO)!;

    /// <summary>
    /// True means that the mode belongs here, even while its step is still waiting; false leaves it
    /// to the caller.
    /// </summary>
    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.QUEST_PARTY_SET_PARTY_API_INIT: StoreFirst(); return true;
            // A first party takes two calls: once it is stored, it is also made the default.
            case MODE.QUEST_PARTY_SET_PARTY_API_LOOP: mode.Await(PartyProxy.m_SetParty, MODE.QUEST_SET_DEFAULT_PARTY_API_INIT); return true;
            case MODE.QUEST_PARTY_SET_PARTY_API_TO_CLOSE_CHARA_LIST_INIT: Store(MODE.QUEST_PARTY_SET_PARTY_API_TO_CLOSE_CHARA_LIST_LOOP); return true;
            // Success closes the character list. A refusal goes to TakeBack, which undoes the
            // edit.
            case MODE.QUEST_PARTY_SET_PARTY_API_TO_CLOSE_CHARA_LIST_LOOP: mode.Await(PartyProxy.m_SetParty, MODE.CHARA_LIST_CLOSE_INIT, TakeBack); return true;
            case MODE.CONTINUAL_BATTLE_ROOM_PARTY_LIST_API_INIT:
                mode.Call(MODE.CONTINUAL_BATTLE_ROOM_PARTY_LIST_API_LOOP, static () => PartyProxy.List(null, null, true));
                return true;
            case MODE.CONTINUAL_BATTLE_ROOM_PARTY_LIST_API_LOOP: mode.Await(PartyProxy.m_List, TakeRoomParty); return true;
            // QuestPageSortie awaits the answer to this call, because the battle starts from
            // there.
            case MODE.CONTINUAL_BATTLE_ROOM_PARTY_SET_PARTY_API_INIT: Store(MODE.CONTINUAL_BATTLE_ROOM_PARTY_SET_PARTY_API_LOOP); return true;
            case MODE.QUEST_SET_DEFAULT_PARTY_API_INIT: MakeDefault(); return true;
            case MODE.QUEST_PARTY_OPEN_INIT: CreatePartySelect(); return true;
            case MODE.QUEST_PARTY_OPEN_LOOP: AwaitOpen(); return true;
            case MODE.QUEST_PARTY_CLOSE_INIT: Close(MODE.QUEST_PARTY_CLOSE_LOOP); return true;
            case MODE.QUEST_PARTY_CLOSE_LOOP: AwaitClosed(); return true;
            case MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_OPEN_INIT: CreateContinualBattleRoomPartySelect(); return true;
            case MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_OPEN_LOOP: AwaitOpenRoom(); return true;
            case MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_CLOSE_INIT: Close(MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_CLOSE_LOOP); return true;
            case MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_CLOSE_LOOP: AwaitClosedRoom(); return true;
            case MODE.PARTY_GROUP_SLIDE_LOOP: AwaitSlide(); return true;
            default: return false;
        }
    }

    /// <summary>
    /// A player who can fight gets the default party and goes on to the items. Anybody else first
    /// has the party in choice stored and made the default.
    /// </summary>
    public void TakeList()
    {
        choice.m_PartyVO ??= new();
        if (QuestPageChoice.HasLearnedToFight)
            TakeDefault();
        mode.Change(QuestPageChoice.HasLearnedToFight ? MODE.ITEM_LIST_API_INIT : MODE.QUEST_PARTY_SET_PARTY_API_INIT);
    }

    void CreatePartySelect()
    {
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_QUEST_LIST;
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("QUEST_PARTY_SELECT"));
        var quest = choice.m_SelectQuestVO!;
        // A guest's party replaces the player's, and a prologue party replaces even that, so this
        // order matters. Both have to be settled before Panel.Make draws the party.
        if (quest.GetGuestCharaId() is { } guest && !guest.IsNullOrNullStringOrEmpty())
            choice.m_PartyVO = new(guest);
        // The tutorial row is found by chapter and quest together: chapter 3 and quest 2 ask for
        // "3-2". Without a row the party stays as it is.
        if (quest.IsPrologueChapter() && tutorial_party_mast_Proxy.GetTutorialPartyByStageId($"{quest.chapter_id}-{quest.quest_id}") is { } row)
            choice.m_PartyVO = PartyVO.CreatePrologueParty(row);
        PartyProxy.RemoveContinualBattleRoom();

        Panel.Node.Active = true;
        Panel.Make(choice.m_PartyVO!, choice.m_SelectHelperVO, choice.EventType, quest, false, parts.m_QuestHelperListCtrl.IsBringingRandomHelper(),
            OnCharaSelectClickCallback, OnPartyHelperSelectButton, people.OnChangeSkillAreaButtonClickCallback);
        Panel.m_ArrowLeftButton.SetOnPointerClickCallback(OnPartyArrowLeftButton);
        Panel.m_ArrowRightButton.SetOnPointerClickCallback(OnPartyArrowRightButton);
        Panel.m_SortieButton.SetOnPointerClickCallback(sortie.OnSortieButtonClickCallback);
        Panel.Set(quest, choice.RunningChapter, info.OnQuestInfoButtonClickCallback);
        // A trial party can't be flicked away either, although the single display is kept for
        // choice.IsPartyFixed.
        var isFixed = choice.IsPartyFixed || choice.m_PartyVO!.party_no == PartyVO.TRIAL_PARTY_NO;
        Listen(!isFixed);
        Panel.SetDispMode(choice.IsPartyFixed ? QuestPartyGroupCtrl.DISP_MODE_SINGLE : QuestPartyGroupCtrl.DISP_MODE_MULTI);
        Panel.OpenRq();
        SA.m_HadoopLogManager.Add("QUEST_PAGE_PARTY_VIEW");
        mode.Change(MODE.QUEST_PARTY_OPEN_LOOP);
    }

    /// <summary>The latest list may have another price for the chosen quest.</summary>
    public void UpdatePrice()
    {
        // Nothing happens before a quest is chosen, or when the running chapter doesn't have it.
        if (choice.m_SelectQuestVO is not { } quest || choice.RunningChapter?.Find(quest) is not { } latest)
            return;
        // The price is written into the chosen quest itself, so whoever holds that object sees it
        // without choosing again.
        quest.campaign_cost = latest.campaign_cost;
        if (Panel.Node.Active)
            Panel.Set(quest, choice.RunningChapter, info.OnQuestInfoButtonClickCallback);
    }

    void AwaitOpen()
    {
        // Asked again on every pass until the panel stands; the arrows and the clicks wait for
        // that.
        if (!Panel.IsOpen())
            return;
        Panel.SetArrow(!choice.IsPartyFixed);
        mode.Change(MODE.CLICK_INIT);
    }

    void AwaitClosed()
    {
        if (!Panel.IsClose())
            return;
        Panel.Node.Active = false;
        // A fixed or trial party ends with the panel. The default one takes its place before the
        // next mode starts, or the borrowed party would be carried along.
        if (choice.IsPartyFixed || choice.m_PartyVO?.party_no == PartyVO.TRIAL_PARTY_NO)
            TakeDefault();
        mode.Change(choice.TakeNext());
    }

    /// <summary>The room's party is empty for every quest that it was not made for.</summary>
    public void TakeRoomParty()
    {
        var quest = choice.m_SelectQuestVO!;
        // The new party needs the room's number, because TakeBack looks the stored one up by it.
        choice.m_ContinualBattleRoomPartyVO = SVO.continual_battle_room?.GetDefaultParty(quest.chapter_id, quest.quest_id)
            ?? new() { party_no = PartyVO.CONTINUAL_BATTLE_ROOM_PARTY_NO };
        mode.Change(MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_OPEN_INIT);
    }

    void CreateContinualBattleRoomPartySelect()
    {
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_QUEST_LIST;
        parts.m_SuppressionGauge.Node.Active = false;
        SVO.m_ContinualBattlePreQuestClearRate = choice.GetTotalEventQuestClearRateFromVOs();
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("CONTINUAL_BATTLE_ROOM_PARTY_HEADER_TEXT"));
        var quest = choice.m_SelectQuestVO!;
        Panel.Node.Active = true;
        Panel.Make(choice.m_ContinualBattleRoomPartyVO!, null, choice.EventType, quest, choice.IsAllClearSelectQuestFromEvent, false,
            OnCharaSelectClickCallback, OnPartyHelperSelectButton, people.OnChangeEquipButtonClickCallback);
        Panel.m_SortieButton.SetOnPointerClickCallback(sortie.OnContinualBattleRoomSortieButtonClickCallback);
        Panel.Set(quest, choice.RunningChapter, info.OnQuestInfoButtonClickCallback);
        // The panel is shared, so flick handlers from the player's own parties may still be
        // attached and have to go.
        Listen(false);
        Panel.SetDispMode(QuestPartyGroupCtrl.DISP_MODE_SINGLE);
        Panel.OpenRq();
        mode.Change(MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_OPEN_LOOP);
    }

    void AwaitOpenRoom()
    {
        if (!Panel.IsOpen())
            return;
        // From here on the return button closes this panel. The character list saves this value
        // when it opens and puts it back when it closes.
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_CLOSE_CONTINUAL_BATTLE_ROOM_PARTY;
        mode.Change(MODE.CLICK_INIT);
    }

    public void CloseRoom(MODE next)
    {
        m_ChangeModeFromContinualBattleRoomPartyClose = next;
        mode.Change(MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_CLOSE_INIT);
    }

    /// <summary>
    /// Both kinds of party close the same way; the waiting mode decides which of the two endings
    /// follows.
    /// </summary>
    void Close(MODE waiting)
    {
        Panel.CloseRq();
        mode.Change(waiting);
    }

    void AwaitClosedRoom()
    {
        if (!Panel.IsClose())
            return;
        Panel.Node.Active = false;
        mode.Change(m_ChangeModeFromContinualBattleRoomPartyClose);
    }

    void AwaitSlide()
    {
        // Clicks come back when the new party is loaded, so a second turn can't overtake the
        // first.
        if (Panel.IsLoaded())
            mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>
    /// Edited is looked up when the call is made, so this stores the room's party in a room and the
    /// player's otherwise.
    /// </summary>
    void Store(MODE waiting) => Call(waiting, () => PartyProxy.SetParty(Edited, OnSuccessSetPartyAPICallback, null));
    /// <summary>
    /// Takes the player's party whatever choice.IsRoom says, since it belongs to the first setup.
    /// </summary>
    void StoreFirst() => Call(MODE.QUEST_PARTY_SET_PARTY_API_LOOP, () => PartyProxy.SetParty(choice.m_PartyVO, OnSuccessSetPartyAPICallback, null));
    void MakeDefault() => Call(MODE.QUEST_SET_DEFAULT_PARTY_API_LOOP, () => PartyProxy.SetDefault(choice.m_PartyVO!, null, null));

    /// <summary>What the server refuses is shown as it is there.</summary>
    public void TakeBack(string code)
    {
        // The stored values are copied into the same object, because the panel and the character
        // list may hold it. If nothing is stored under this number, the edit stays.
        if (PartyListVO.GetPartyVoByPartyNo(Edited.party_no) is { } stored)
        {
            Edited.Copy(stored);
            Edited.SetReference();
        }
        mode.HandleError(code, MODE.CLICK_INIT);
    }

    /// <summary>The party on show is none of the player's own, or is the one that sets out anyway.</summary>
    public bool IsDefault => choice.m_PartyVO is not { } party || party.party_no == SVO.party_list.default_party?.party_no
        || party.party_no == PartyVO.TRIAL_PARTY_NO || choice.m_SelectQuestVO?.IsPrologueChapter() == true;

    void Call(MODE waiting, Action call)
    {
        mode.Call(waiting, call, MODE.CLICK_INIT);
        // Before the player has learned to fight, the loading display is told to close at once,
        // while the answer is still awaited.
        if (!QuestPageChoice.HasLearnedToFight)
            SA.m_APILoadingCtrl.CloseRq();
    }

    void OnSuccessSetPartyAPICallback()
    {
        // The room notes the quest that its party was set for; TakeRoomParty later asks it with
        // the same chapter and quest.
        if (SVO.IsPlayingContinualBattle && choice.m_SelectQuestVO is { } quest)
            SVO.continual_battle_room!.OnSetParty(quest.chapter_id, quest.quest_id);
    }

    void TakeDefault()
    {
        // A fresh object keeps later edits off the party in the list, which TakeBack needs as its
        // source.
        choice.m_PartyVO = new();
        // After a jump the party with the remembered number is tried first, then the default. With
        // jump number 3, party 3 is taken if it exists. If there is no default either, the party
        // stays empty.
        if ((SVO.QuestJumpState == JUMP_STATE_NONE ? null : PartyListVO.GetPartyVoByPartyNo(SVO.m_TransratePartyNo)) is not { } party
            && (party = SVO.party_list.default_party) is null)
            return;
        choice.m_PartyVO.Copy(party);
        choice.m_PartyVO.SetReference();
    }

    void OnCharaSelectClickCallback(int index)
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        if (index == (int)QuestPartyRootCtrl.CharaIndex.HELPER)
            Leave(MODE.QUEST_HELPER_LIST_OPEN_INIT);
        else
        {
            // The list has to know the party and the place before the panel closes, as the opening
            // step doesn't get them.
            people.Edit(Edited, index);
            if (choice.IsRoom)
                CloseRoom(MODE.CHARA_LIST_OPEN_INIT);
            else
                Leave(MODE.CHARA_LIST_OPEN_INIT);
        }
    }

    void OnPartyHelperSelectButton()
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        Leave(MODE.QUEST_HELPER_LIST_OPEN_INIT);
    }

    /// <summary>
    /// The next mode is set before the closing starts, because AwaitClosed asks choice for it at
    /// the end.
    /// </summary>
    void Leave(MODE next)
    {
        choice.m_AfterCloseOpenMode = next;
        mode.Change(MODE.QUEST_PARTY_CLOSE_INIT);
    }

    void Listen(bool isTurning)
    {
        Panel.m_FlickInputCtrl.SetCallbackFlick(isTurning ? OnCallbackFlick : null);
        Panel.m_FlickInputCtrl.SetCallbackMove(isTurning ? OnCallbackMove : null);
    }

    void OnCallbackFlick(Vector2 delta)
    {
        // Only the sideways part counts: (-12, 3) brings the next party, (12, 3) the previous one,
        // and an X of 0 does nothing.
        if (delta.X < 0f)
            OnPartyFlickLeftButton();
        else if (delta.X > 0f)
            OnPartyFlickRightButton();
    }

    void OnPartyArrowLeftButton() => Turn(PartyListVO.GetPrevPartyVO, QuestPartyGroupCtrl.SLIDE_MODE.RIGHT_OUT, COMMON_SE_OK);
    void OnPartyArrowRightButton() => Turn(PartyListVO.GetNextPartyVO, QuestPartyGroupCtrl.SLIDE_MODE.LEFT_OUT, COMMON_SE_OK);
    /// <summary>
    /// A flick runs against the arrows: pulling to the left does what the right arrow does, but
    /// without the tap sound.
    /// </summary>
    void OnPartyFlickLeftButton() => Turn(PartyListVO.GetNextPartyVO, QuestPartyGroupCtrl.SLIDE_MODE.LEFT_OUT);
    void OnPartyFlickRightButton() => Turn(PartyListVO.GetPrevPartyVO, QuestPartyGroupCtrl.SLIDE_MODE.RIGHT_OUT);

    /// <summary>The party follows the finger, unless the next one is still coming in.</summary>
    void OnCallbackMove(Vector2 position)
    {
        // Height and depth stay at 0, so the party moves sideways only.
        if (!clicks.IsOn)
            Panel.SetPartyRootPosition(new(position.X, 0f, 0f));
    }

    void Turn(Func<PartyVO, PartyVO> next, QuestPartyGroupCtrl.SLIDE_MODE slide, int? sound = null)
    {
        // The lookup comes before clicks.Take(), so a party that isn't in the list doesn't lock
        // the page.
        if (PartyListVO.GetPartyVoByPartyNo(choice.m_PartyVO!.party_no) is not { } shown || !clicks.Take())
            return;
        // The neighbour is counted from the stored party and copied into the shown object. Nothing
        // is sent to the server.
        choice.m_PartyVO.Copy(next(shown));
        choice.m_PartyVO.SetReference();
        Panel.SetSlide(choice.m_PartyVO, choice.m_SelectHelperVO, slide);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_PAGE_CHANGE);
        if (sound is { } tapped)
            SA.m_SoundManagerCtrl.PlayCommonSE(tapped);
        mode.Change(MODE.PARTY_GROUP_SLIDE_LOOP);
    }
}

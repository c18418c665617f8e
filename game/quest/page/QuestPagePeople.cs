/*
 * Changes one place of a party through a sortable character list. Load has to finish first, since
 * the list and its sort dialog are used without a check; Edit then names the party and the place
 * before the list opens. A tapped character is written straight into that party, QuestPageParty
 * stores it, and the closed list leads back to the panel. When the player goes with others there
 * is no party to edit: the chosen person is handed to rooms instead, and nothing is stored here.
 * Step drives the opening and closing of both the list and the dialog.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>Somebody else for a place in the party, chosen from everybody whom the player knows.</summary>
public sealed class QuestPagePeople(SceneModes<MODE> mode, ClickLock clicks,
    QuestPageParts parts, QuestPageChoice choice, QuestPageExits exits, QuestPageRooms rooms)
{
    const int Leader = 0;

    SortableCharaListCtrl? m_SortableCharaListCtrl;
    CharaSortDialogCtrl? m_CharaSortDialogCtrl;
    /// <summary>
    /// The very object that Edit was given, not a copy: Put changes the caller's party before the
    /// server has agreed, and QuestPageParty.TakeBack undoes it on a refusal.
    /// </summary>
    PartyVO party = new();
    /// <summary>
    /// The place being filled: 0 for the leader, 1 and 2 for the others.
    /// </summary>
    int m_ChangePartyCharaIndex;

    /// <summary>
    /// The dialog is loaded after the list, so both are there once the dialog is.
    /// </summary>
    public bool IsLoaded => m_SortableCharaListCtrl != null && m_CharaSortDialogCtrl != null;

    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.CHARA_LIST_OPEN_INIT: Open(); return true;
            case MODE.CHARA_LIST_OPEN_LOOP: AwaitOpen(); return true;
            case MODE.CHARA_LIST_CLOSE_INIT: Close(); return true;
            case MODE.CHARA_LIST_CLOSE_LOOP: AwaitClosed(); return true;
            case MODE.CHARA_SORT_DIALOG_OPEN_INIT: OpenSorting(); return true;
            case MODE.CHARA_SORT_DIALOG_OPEN_LOOP: AwaitSorting(); return true;
            case MODE.CHARA_SORT_DIALOG_CLOSE_INIT: CloseSorting(); return true;
            case MODE.CHARA_SORT_DIALOG_CLOSE_LOOP: AwaitClosedSorting(); return true;
            default: return false;
        }
    }

    public void Load()
    {
        if (IsLoaded)
            return;
        // The sort settings are asked for before the list is loaded, because the list is sorted as
        // soon as it exists.
        CharaProxy.LoadCharaSortVO(SortableCharaListType.PARTY);
        ResourceUtil.LoadUIPrefab("CommonUI/SortAbleCharaListPrefab", template =>
        {
            var list = m_SortableCharaListCtrl = Node.Copy(template!, parts.m_CharaListParent).Get<SortableCharaListCtrl>()!;
            Fill(list, SortableCharaListType.PARTY, choice.m_PartyVO, null);
            // The number goes into m_SortOrderMode: 1 for ascending, 0 for descending.
            list.AscendingSwitchButton.SetOnPointerClickCallback(() => OnSwicthSortOrderButtonCallback(1));
            list.DescendingSwitchButton.SetOnPointerClickCallback(() => OnSwicthSortOrderButtonCallback(0));
            list.Sort();
            list.Node.Active = false;
            // The dialog is loaded from inside this callback, because its Init needs the finished
            // list.
            LoadSorting(list);
        });
    }

    void LoadSorting(SortableCharaListCtrl list) => ResourceUtil.LoadUIPrefab("CommonUI/CharaSortDialogPrefab", template =>
        {
            var dialog = m_CharaSortDialogCtrl = Node.Copy(template!, parts.m_DialogLayer).Get<CharaSortDialogCtrl>()!;
            dialog.Init(OnSortDialogReturnButtonCallback, OnSortDialogDecesionButtonCallback, list);
            dialog.Node.Active = false;
        });

    /// <summary>
    /// Sets the callbacks for editing a party each time, so a list with other callbacks has to set
    /// them after this call.
    /// </summary>
    void Fill(SortableCharaListCtrl list, SortableCharaListType type, PartyVO? shown, QuestVO? quest) =>
        list.Init(type, shown, quest, OnSortDialogOpenButtonCallback, OnCharaIconOfDefaultCharaListClickCallback, OnCharaListRemoveButtonClickCallback);

    public void Edit(PartyVO edited, int index)
    {
        (party, m_ChangePartyCharaIndex) = (edited, index);
        var chara = edited.GetByInex(index);
        // The room's list has a type of its own and isn't given the quest.
        Fill(m_SortableCharaListCtrl!, choice.IsRoom ? SortableCharaListType.CONTINUAL_BATTLE_ROOM : SortableCharaListType.PARTY,
            edited, choice.IsRoom ? null : choice.m_SelectQuestVO);
        // In the room's list the leader is nobody whom another could be compared with.
        m_SortableCharaListCtrl!.SetSelectedCharaId(choice.IsRoom && index == Leader ? "" : chara?.chara_id ?? "");
        // The room's list compares with nobody at any place, while the mark for the selected
        // character is left out for its leader alone.
        m_SortableCharaListCtrl.SetCompareOriginCharaVO(choice.IsRoom ? null : chara);
    }

    void Open()
    {
        var list = m_SortableCharaListCtrl!;
        list.Node.Active = true;
        // Going with others needs other contents and callbacks, so the list is filled again there.
        // The usual one was already filled by Edit.
        if (choice.IsWithOthers)
        {
            OpenForRoom(list);
            return;
        }
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("QUEST_CHARA_SELECT_TITLE"));
        // Has to come before the room reads the sort kind and before the list is sorted.
        CharaProxy.LoadCharaSortVO(list.SortAbleCharaListType);
        if (choice.IsRoom)
        {
            list.SetSortableCharaListKind(SVO.m_CharaSortVO.m_SortKind);
            list.SetIsAllClear(choice.IsAllClearSelectQuestFromEvent);
            list.DisableIconFromDefendingChara();
        }
        list.Sort();
        list.OpenRq(null);
        mode.Change(MODE.CHARA_LIST_OPEN_LOOP);
    }

    /// <summary>One person goes, and whoever the quest doesn't enlist isn't shown.</summary>
    void OpenForRoom(SortableCharaListCtrl list)
    {
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(choice.IsPvP ? "OSD_CHARA_SELECT_TITLE" : "QUEST_CHARA_SELECT_TITLE"));
        // Comes first, because it sets the callbacks for party editing that are replaced below. A
        // PvP event gets the list of its own kind, any other event the one for coop.
        Fill(list, choice.EventType switch
        {
            OutGameConst.EVENT_TYPE_PVP => SortableCharaListType.PVP,
            OutGameConst.EVENT_TYPE_PVP2 => SortableCharaListType.PVP2,
            _ => SortableCharaListType.COOP,
        }, null, null);
        // Clears what an earlier Edit may have left selected; there is no former member here.
        list.SetSelectedCharaId("");
        list.SetCompareOriginCharaVO(null);
        list.SetIconClickCallback(OnCharaIconOfCoopCharaListClickCallback);
        list.SetRemoveButtonClickCallback(null);
        CharaProxy.LoadCharaSortVO(list.SortAbleCharaListType);
        list.FilterByGroupID(choice.m_SelectQuestVO?.enlist_chara_group_id ?? "");
        list.Sort();
        list.OpenRq(null);
        mode.Change(MODE.CHARA_LIST_OPEN_LOOP);
    }

    void AwaitOpen()
    {
        if (!m_SortableCharaListCtrl!.IsOpen())
            return;
        // AwaitClosed gives the button back this meaning. It is saved once the list is open, so a
        // panel that sets the button while opening has done so by then.
        choice.m_PreReturnButton = choice.m_ReturnButtonMode;
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_CLOSE_CHARA_LIST;
        mode.Change(MODE.CLICK_INIT);
    }

    void Close()
    {
        // The sort dialog can still be up when the list has to go, so it is told to close as well.
        if (m_CharaSortDialogCtrl!.Node.Active)
            m_CharaSortDialogCtrl.CloseRq();
        m_SortableCharaListCtrl!.CloseRq(null);
        mode.Change(MODE.CHARA_LIST_CLOSE_LOOP);
    }

    void AwaitClosed()
    {
        if (!m_SortableCharaListCtrl!.IsClose())
            return;
        (choice.m_ReturnButtonMode, choice.m_PreReturnButton) = (choice.m_PreReturnButton, 0);
        m_SortableCharaListCtrl.Node.Active = false;
        // Going with others is asked first, as in Open. The other two ways build their panel anew,
        // which is how the changed party gets onto it.
        mode.Change(choice.IsWithOthers ? rooms.GoOnWithPerson() : choice.IsRoom ? MODE.QUEST_CONTINUAL_BATTLE_ROOM_PARTY_OPEN_INIT
            : MODE.QUEST_PARTY_OPEN_INIT);
    }

    void OpenSorting()
    {
        m_CharaSortDialogCtrl!.Node.Active = true;
        m_CharaSortDialogCtrl.OpenRq();
        mode.Change(MODE.CHARA_SORT_DIALOG_OPEN_LOOP);
    }

    void AwaitSorting()
    {
        if (m_CharaSortDialogCtrl!.IsOpen())
            mode.Change(MODE.CLICK_INIT);
    }

    void CloseSorting()
    {
        m_CharaSortDialogCtrl!.CloseRq();
        mode.Change(MODE.CHARA_SORT_DIALOG_CLOSE_LOOP);
    }

    void AwaitClosedSorting()
    {
        if (!m_CharaSortDialogCtrl!.IsClose())
            return;
        m_CharaSortDialogCtrl.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>
    /// The two panels share the same way to the equipment and differ in the party that the index is
    /// looked up in.
    /// </summary>
    public void OnChangeSkillAreaButtonClickCallback(int index) => GoToEquipment(choice.m_PartyVO, index);
    public void OnChangeEquipButtonClickCallback(int index) => GoToEquipment(choice.m_ContinualBattleRoomPartyVO, index);

    void GoToEquipment(PartyVO? shown, int index)
    {
        // An empty place is sorted out before the click is taken, so tapping it doesn't lock the
        // page.
        if (shown?.GetByInex(index) is { } chara && clicks.Take())
            exits.OnClickGotoCharaInfoEquip(chara.chara_id);
    }

    /// <summary>Whoever stands in another place changes with the one who is replaced.</summary>
    void OnCharaIconOfDefaultCharaListClickCallback(cCharaIconCtrl icon)
    {
        if (!clicks.Take())
            return;
        var chosen = icon.CharaVO!;
        // Looks for the chosen one in the other places by group, so the same person under another
        // id is found too. No match gives -1.
        var before = Enumerable.Range(0, PartyVO.MAX_CHARA_NUM)
            .FirstOrDefault(index => index != m_ChangePartyCharaIndex && party.GetByInex(index)?.chara_group_id == chosen.chara_group_id, -1);
        // Moving the leader to an empty place would swap that emptiness into the leader's place,
        // so it is refused. The room's party is exempt.
        if (!choice.IsRoom && before == Leader && party.GetByInex(m_ChangePartyCharaIndex) is null)
        {
            MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, text_mast_Proxy.Get_string("PARTY_CHANGE_DIALOG_TITLE"),
                text_mast_Proxy.Get_string("PARTY_CHANGE_DIALOG_CANNOT_READER_SUB_MESSAGE"),
                center: MessageDialog.Closing("TEXT_OK", COMMON_SE_OK, () => clicks.IsOn = false));
            return;
        }
        // The one being replaced moves first, since the next Put overwrites that place. With A, B,
        // C and A chosen for place 2, C goes to place 0 and then A to place 2.
        if (before >= 0)
            Put(before, party.GetByInex(m_ChangePartyCharaIndex));
        Put(m_ChangePartyCharaIndex, chosen);
        Store();
    }

    void OnCharaIconOfCoopCharaListClickCallback(cCharaIconCtrl icon)
    {
        if (!clicks.Take())
            return;
        // The person is handed over before the closing starts, because rooms is asked how to go on
        // as soon as the list is gone.
        rooms.Bring(icon.CharaVO!);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.CHARA_LIST_CLOSE_INIT);
    }

    void OnCharaListRemoveButtonClickCallback(cCharaIconCtrl icon)
    {
        if (!clicks.Take())
            return;
        // The leader's place is never emptied from here; storing and closing follow all the same.
        if (m_ChangePartyCharaIndex != Leader)
            Put(m_ChangePartyCharaIndex, null);
        Store();
    }

    void Store()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        // QuestPageParty handles this mode. It sends the party and closes the list after success.
        mode.Change(MODE.QUEST_PARTY_SET_PARTY_API_TO_CLOSE_CHARA_LIST_INIT);
    }

    void Put(int index, CharaVO? chara)
    {
        // Character, id and group of a place change together; null clears the character and leaves
        // both ids empty. An index other than 0, 1 or 2 changes nothing.
        var (id, group) = (chara?.chara_id ?? "", chara?.chara_group_id ?? "");
        switch (index)
        {
            case Leader: (party.leader_chara, party.leader_chara_id, party.leader_chara_group_id) = (chara, id, group); break;
            case 1: (party.sub1_chara, party.sub1_chara_id, party.sub1_chara_group_id) = (chara, id, group); break;
            case 2: (party.sub2_chara, party.sub2_chara_id, party.sub2_chara_group_id) = (chara, id, group); break;
        }
    }

    void OnSortDialogOpenButtonCallback() => Leave(MODE.CHARA_SORT_DIALOG_OPEN_INIT, COMMON_SE_OK);
    void OnSortDialogReturnButtonCallback() => Leave(MODE.CHARA_SORT_DIALOG_CLOSE_INIT, COMMON_SE_CANCEL);

    void OnSortDialogDecesionButtonCallback()
    {
        if (!clicks.Take())
            return;
        // The dialog was given this list at Init, so its choice shows here at once and is saved
        // for the kind of event.
        m_SortableCharaListCtrl!.Sort();
        OutGameUtility.SaveCharaSortVOByMissionType(choice.EventType);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.CHARA_SORT_DIALOG_CLOSE_INIT);
    }

    void OnSwicthSortOrderButtonCallback(int sortOrderMode)
    {
        // The lock is looked at but not taken, since no change of mode follows that could release
        // it.
        if (clicks.IsOn)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // Set before the saving and the sorting, which both need the new order.
        m_SortableCharaListCtrl!.GetCharaSortVO().m_SortOrderMode = sortOrderMode;
        OutGameUtility.SaveCharaSortVOByMissionType(choice.EventType);
        m_SortableCharaListCtrl.Sort();
    }

    void Leave(MODE next, int sound)
    {
        // A tap that isn't accepted makes no sound and changes nothing.
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        mode.Change(next);
    }
}

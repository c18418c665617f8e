/*
 * Leads from the list of types over the quests and the people to the departure, as a chain of
 * modes that Step moves on. Clicks store the choice in road, set road.m_SceneMovemode to the
 * destination and start the closing of the present screen; the closing mode then reads the
 * destination to tell forward from back. Once a screen has arrived, Rest sets m_SceneMovemode to
 * that screen and waits for input. Build has to run before Step, since it creates the people list,
 * the sort dialog and the departure scene.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_RequestCtrl;

namespace Tomoshibi;

/// <summary>From a free place to the departure: what kind, what for, who goes. "Back" leads the same way back.</summary>
public sealed class RequestOrdering(SceneModes<MODE> mode, PageFrame<MODE> page, ClickLock clickLock, RequestRoad road, Node road_picture,
    RequestBGCtrl background, RequestTypeListCtrl types, RequestQuestListCtrl quests, RequestQuestInfoCtrl slip,
    RequestBGCharaCtrl picture, RequestCharaInfoCtrl panel, RequestPageLayerCtrl layers, RequestLessons lessons)
{
    /// <summary>
    /// Shared by the type and quest lists, which are not in motion together. Bring and Send start
    /// it anew for each movement.
    /// </summary>
    readonly ListSlide slide = new();
    SortableCharaListCtrl? m_CharaListCtrl;
    CharaSortDialogCtrl? m_CharaSortDialogCtrl;
    RequestStartEndRenditionCtrl? m_RequestStartRenditionCtrl;

    static CommonCanvasCtrl Curtain => SA.m_CommonCanvasCtrl;

    public void Build()
    {
        m_CharaListCtrl = PrefabHolder.InstantiatePrefabTo<SortableCharaListCtrl>("CommonUI/SortAbleCharaListPrefab", layers.m_CharaRectTransform);
        m_CharaListCtrl.Init(SortableCharaListType.REQUEST, null, null, OnSortButtonCallback, OnRequestCharaClickCallback, null);
        // Each of the two buttons sets the order opposite to its name, so pressing one switches
        // the list over.
        m_CharaListCtrl.AscendingSwitchButton.SetOnPointerClickCallback(() => OnSwicthSortOrderButtonCallback(CharaSortVO.SORT_ORDER_MODE_DESCENDING));
        m_CharaListCtrl.DescendingSwitchButton.SetOnPointerClickCallback(() => OnSwicthSortOrderButtonCallback(CharaSortVO.SORT_ORDER_MODE_ASCENDING));
        m_CharaSortDialogCtrl = PrefabHolder.InstantiatePrefabTo<CharaSortDialogCtrl>("CommonUI/CharaSortDialogPrefab", layers.m_DialogRectTransform);
        // The dialog works on the people list, which therefore has to be created first.
        m_CharaSortDialogCtrl.Init(SortDialog_OnReturnButtonCallback, SortDialog_OnDecesionButtonCallback, m_CharaListCtrl);
        m_RequestStartRenditionCtrl = PrefabHolder.InstantiatePrefabTo<RequestStartEndRenditionCtrl>(layers.m_RequestStartRenditionPrefab,
            layers.m_DialogRectTransform);
        slip.SortieButton.SetOnPointerClickCallback(OnSortieButtonClickCallback);
        types.SetTypeClickCallback(OnRequestTypeClickCallback);
        quests.SetQuestClickCallback(OnRequestQuestClickCallback);
    }

    public void Step()
    {
        switch (mode.Now)
        {
            case MODE.TYPE_LIST_LOAD_INIT:
                background.LoadBGImage(RequestBGCtrl.BG_TYPE_LIST);
                types.MakeRq();
                Bring(types.OpenRq, text_mast_Proxy.Get_string("REQUEST_TYPE_SELECT"), MODE.TYPE_LIST_OPEN_LOOP);
                break;
            case MODE.TYPE_LIST_OPEN_LOOP when slide.IsIn(types): Rest(SCENE_MOVEMODE_AREA_LIST); break;
            case MODE.TYPE_LIST_CLOSE_INIT: Send(types.CloseRq, MODE.TYPE_LIST_CLOSE_LOOP); break;
            case MODE.TYPE_LIST_CLOSE_LOOP when slide.IsOut(types):
                // Only a chosen type leads on to the quests; every other destination leads back to
                // the slots.
                mode.Change(road.m_SceneMovemode == SCENE_MOVEMODE_QUEST_LIST ? MODE.QUEST_LIST_LOAD_INIT : MODE.SLOT_LIST_LOAD_INIT);
                break;

            case MODE.QUEST_LIST_LOAD_INIT:
                background.LoadBGImage(road.m_SelectedRequestTypeVO?.request_type_id ?? "");
                quests.MakeRq(road.m_SelectedRequestTypeVO);
                // The curtain is down when the player comes back from the people, but not when
                // coming from the types, where there is nothing to lift.
                if (Curtain.IsFade2DIn())
                    Curtain.Fade2DOut();
                Bring(quests.OpenRq, text_mast_Proxy.Format("REQUEST_QUEST_SELECT", road.m_SelectedRequestTypeVO?.m_request_type_mast_VO?.request_type_name),
                    MODE.QUEST_LIST_OPEN_LOOP);
                break;
            // Waits for the curtain as well as the rows, so that input does not begin during the
            // fade.
            case MODE.QUEST_LIST_OPEN_LOOP when slide.IsIn(quests) && !Curtain.IsFade(): Rest(SCENE_MOVEMODE_QUEST_LIST); break;
            case MODE.QUEST_LIST_CLOSE_INIT:
                // The curtain falls on the way forward to the people. On the way back to the types
                // the list just slides out.
                if (road.m_SceneMovemode == SCENE_MOVEMODE_CHARA_SELECT)
                    Curtain.Fade2DIn();
                Send(quests.CloseRq, MODE.QUEST_LIST_CLOSE_LOOP);
                break;
            case MODE.QUEST_LIST_CLOSE_LOOP when slide.IsOut(quests) && !Curtain.IsFade():
                mode.Change(road.m_SceneMovemode == SCENE_MOVEMODE_CHARA_SELECT ? MODE.CHARA_SELECT_LOAD_INIT : MODE.TYPE_LIST_LOAD_INIT);
                break;

            case MODE.CHARA_SELECT_LOAD_INIT: Prepare(); break;
            case MODE.CHARA_LIST_OPEN_INIT: OpenPeople(); break;
            case MODE.CHARA_LIST_OPEN_LOOP when !Curtain.IsFade() && m_CharaListCtrl!.IsOpen(): Rest(SCENE_MOVEMODE_CHARA_SELECT); break;
            case MODE.CHARA_SORT_DIALOG_OPEN_INIT:
                m_CharaSortDialogCtrl!.OpenRq();
                mode.Change(MODE.CHARA_SORT_DIALOG_OPEN_LOOP);
                break;
            // The sort dialog stays open while input is awaited; its own buttons start the
            // closing.
            case MODE.CHARA_SORT_DIALOG_OPEN_LOOP when m_CharaSortDialogCtrl!.IsOpen(): mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.CHARA_SORT_DIALOG_CLOSE_INIT:
                m_CharaSortDialogCtrl!.CloseRq();
                mode.Change(MODE.CHARA_SORT_DIALOG_CLOSE_LOOP);
                break;
            case MODE.CHARA_SORT_DIALOG_CLOSE_LOOP when m_CharaSortDialogCtrl!.IsClose(): mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.CHARA_LIST_CLOSE_INIT:
                Curtain.Fade2DIn();
                m_CharaListCtrl!.CloseRq(null);
                mode.Change(MODE.CHARA_LIST_CLOSE_LOOP);
                break;
            case MODE.CHARA_LIST_CLOSE_LOOP when !Curtain.IsFade() && m_CharaListCtrl!.IsClose():
                // Going forward keeps the road picture for the departure. Going back hides it, and
                // the quest list lifts the curtain.
                if (road.m_SceneMovemode == SCENE_MOVEMODE_CHARA_SORTIE)
                    mode.Change(MODE.SORTIE_OPEN_INIT);
                else
                {
                    road_picture.Active = false;
                    mode.Change(MODE.QUEST_LIST_LOAD_INIT);
                }
                break;

            // The picture was asked for in Show, at the click or in Prepare. The departure opens
            // once it has loaded.
            case MODE.SORTIE_OPEN_INIT when picture.IsLoadComplete: OpenDeparture(); break;
            case MODE.SORTIE_OPEN_LOOP when !Curtain.IsFade() && slip.IsOpen() && picture.IsOpen():
                Rest(SCENE_MOVEMODE_CHARA_SORTIE);
                // Comes after Rest on purpose: a due warning replaces the waiting mode Rest has
                // just set, and returns to it when finished.
                if (lessons.IsTriggerTutorial(TutorialManager.CATEGORY.REQUEST_WARNING, MODE.INPUT_WAIT_INIT))
                    mode.Change(MODE.TUTORIAL_LOAD_INIT);
                break;
            case MODE.REQUEST_START_API_INIT:
                mode.Call(MODE.REQUEST_START_API_LOOP,
                    () => RequestProxy.Start(road.m_SelectedSlotVO.slot_no, road.m_SelectedRequestTypeVO?.request_type_id ?? "",
                        road.m_SelectedRequestQuestId, road.m_SelectedCharaGroupId, road.ProposalNumber),
                    MODE.INPUT_WAIT_INIT);
                break;
            case MODE.REQUEST_START_API_LOOP: mode.Await(RequestProxy.m_Start, SeeOff); break;
            // Picture and voice both have to be loaded, or the scene would start without one of
            // them. The touch mask set in SeeOff is lifted here.
            case MODE.START_REQUEST_RENDITION_LOAD_LOOP when !m_RequestStartRenditionCtrl!.IsLoading() && !SA.m_SoundManagerCtrl.m_IsLoading:
                m_RequestStartRenditionCtrl.OpenRq(RequestStartEndRenditionCtrl.MODE_START);
                SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.requestStartVoiceKey, 1f, 1f);
                Curtain.SetActiveTouchMask(false);
                mode.Change(MODE.START_REQUEST_RENDITION_PLAY_LOOP);
                break;
            // The scene has to be seen open before the next mode asks whether it is closed.
            case MODE.START_REQUEST_RENDITION_PLAY_LOOP when m_RequestStartRenditionCtrl!.m_IsOpen: mode.Change(MODE.START_REQUEST_RENDITION_END_WAIT); break;
            // Waits for the voice too, because LeaveDeparture unloads it.
            case MODE.START_REQUEST_RENDITION_END_WAIT when m_RequestStartRenditionCtrl!.IsClose() && !SA.m_SoundManagerCtrl.IsPlayingAnyVoice():
                mode.Change(MODE.SORTIE_CLOSE_INIT);
                break;
            // Departing and going back both pass here; LeaveDeparture tells them apart.
            case MODE.SORTIE_CLOSE_INIT:
                Curtain.Fade2DIn();
                slip.CloseRq(null);
                picture.CloseRq(null);
                mode.Change(MODE.SORTIE_CLOSE_LOOP);
                break;
            case MODE.SORTIE_CLOSE_LOOP when !Curtain.IsFade() && slip.IsClose() && picture.IsClose(): LeaveDeparture(); break;
        }
    }

    void Bring(Action open, string title, MODE next)
    {
        background.OpenRq(null);
        open();
        SA.m_HeaderCtrl.SetTitleName(title);
        slide.Begin();
        mode.Change(next);
    }

    void Send(Action close, MODE next)
    {
        background.CloseRq(null);
        close();
        slide.Begin();
        mode.Change(next);
    }

    /// <summary>
    /// From here until the next click m_SceneMovemode names the screen shown, no longer the
    /// destination.
    /// </summary>
    void Rest(int screen)
    {
        road.m_SceneMovemode = screen;
        mode.Change(MODE.INPUT_WAIT_INIT);
    }

    void OnRequestTypeClickCallback(string id) => page.Take(COMMON_SE_OK, () =>
    {
        // Chosen before the list closes, since the quest list takes its rows, title and background
        // from this type.
        road.SelectType(id);
        road.m_SceneMovemode = SCENE_MOVEMODE_QUEST_LIST;
        mode.Change(MODE.TYPE_LIST_CLOSE_INIT);
    });

    void OnRequestQuestClickCallback(string id) => page.Take(COMMON_SE_OK, () =>
    {
        road.m_SelectedRequestQuestId = id;
        road.m_SceneMovemode = SCENE_MOVEMODE_CHARA_SELECT;
        SA.m_HadoopLogManager.Add("REQUEST_CLICK_LIST", "request_type_id", road.m_SelectedRequestTypeVO?.request_type_id ?? "", "salvage_id", id);
        mode.Change(MODE.QUEST_LIST_CLOSE_INIT);
    });

    void OnRequestCharaClickCallback(cCharaIconCtrl icon)
    {
        // An icon without a character, or one whose character is away on a request, does not react
        // and makes no sound.
        if (icon.CharaVO is not { is_salvage: false } person)
            return;
        page.Take(COMMON_SE_OK, () =>
        {
            road.SelectPerson(person);
            // Loading starts while the list is still closing, which shortens the wait at
            // SORTIE_OPEN_INIT.
            Show(person);
            road.m_SceneMovemode = SCENE_MOVEMODE_CHARA_SORTIE;
            mode.Change(MODE.CHARA_LIST_CLOSE_INIT);
        });
    }

    void OnSortieButtonClickCallback() => page.Take(COMMON_SE_DECIDE, () =>
    {
        SA.m_HadoopLogManager.Add("REQUEST_CLICK_LIST", "request_type_id", road.m_SelectedRequestTypeVO?.request_type_id ?? "",
            "salvage_id", road.m_SelectedRequestQuestId, "chara_id", road.m_SelectedCharaId);
        mode.Change(MODE.REQUEST_START_API_INIT);
    });

    void OnSortButtonCallback() => page.Take(COMMON_SE_OK, MODE.CHARA_SORT_DIALOG_OPEN_INIT);
    void SortDialog_OnReturnButtonCallback() => page.Take(COMMON_SE_CANCEL, MODE.CHARA_SORT_DIALOG_CLOSE_INIT);

    /// <summary>The list is sorted already.</summary>
    void SortDialog_OnDecesionButtonCallback() => page.Take(COMMON_SE_OK, () =>
    {
        // The order is saved before the dialog closes.
        CharaProxy.SaveCharaSortVO(SortableCharaListType.REQUEST);
        mode.Change(MODE.CHARA_SORT_DIALOG_CLOSE_INIT);
    });

    void OnSwicthSortOrderButtonCallback(int order)
    {
        // The mode does not change here, so this handler does without page.Take: it asks the lock
        // itself and plays the sound itself.
        if (clickLock.IsOn)
            return;
        // The order has to be set before saving and sorting, which both use it.
        m_CharaListCtrl!.GetCharaSortVO().m_SortOrderMode = order;
        CharaProxy.SaveCharaSortVO(SortableCharaListType.REQUEST);
        m_CharaListCtrl.Sort();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
    }

    void Show(CharaVO person)
    {
        // Without a growth the panel shows the present trust.
        panel.Init(person, null);
        picture.MakeCharaImageRq(person);
    }

    void Prepare()
    {
        road_picture.Active = true;
        // Set on the straight way as well: going back from the departure opens the people list
        // without passing through here again.
        m_CharaListCtrl!.SetSelectedQuestParams(road.m_SelectedRequestTypeVO, road.m_SelectedRequestQuestId);
        if (road.Quest is { } quest)
            slip.SetInfomation(quest);
        // Both the wish and a person are needed. If the person can't be found, the list opens and
        // the player chooses.
        if (road.IsGoingStraightToRequestConfirmationScreen && road.Person is { } person)
        {
            Show(person);
            mode.Change(MODE.SORTIE_OPEN_INIT);
        }
        else
            mode.Change(MODE.CHARA_LIST_OPEN_INIT);
    }

    void OpenPeople()
    {
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("REQUEST_CHARACTER_SELECT"));
        // Sorted before it opens, so the list takes in the quest set in Prepare.
        m_CharaListCtrl!.Sort();
        m_CharaListCtrl.OpenRq(null);
        Curtain.Fade2DOut();
        mode.Change(MODE.CHARA_LIST_OPEN_LOOP);
    }

    void OpenDeparture()
    {
        // Both are cleared on arrival, whichever way led here, so they do not carry over to the
        // next round.
        road.m_StartAtSortie = road.m_RedoRequest = false;
        panel.Node.Active = true;
        slip.OpenRq(null);
        picture.OpenRq(null);
        SA.m_HeaderCtrl.SetActiveUiObject(true);
        // Whoever goes again has just brought something.
        SA.m_HeaderCtrl.UpdateParameter();
        SA.m_HeaderCtrl.SetTitleName(road.DepartureTitle);
        page.Open();
        mode.Change(MODE.SORTIE_OPEN_LOOP);
    }

    void SeeOff()
    {
        // Whoever sets out can't stay chosen for a battle, so a matching choice for coop or PvP is
        // dropped; another character's stays.
        if (SVO.battle_coop_chara?.chara_id == road.m_SelectedCharaId)
            SVO.battle_coop_chara = null;
        if (SVO.battle_PvP_chara?.chara_id == road.m_SelectedCharaId)
            SVO.battle_PvP_chara = null;
        // Tells LeaveDeparture that the departure took place, so that it leads to the slots and
        // not back to the people.
        road.m_SceneMovemode = SCENE_MOVEMODE_STATUS_LIST;
        m_RequestStartRenditionCtrl!.Init(road.m_SelectedCharaId, () =>
        {
            // A touch ends the scene early, but not before it may be skipped.
            if (m_RequestStartRenditionCtrl.m_IsSkippable)
                m_RequestStartRenditionCtrl.ForceClose();
        });
        // Uses the character's own voice key, or the character id where there is none. Loaded
        // under the character id, by which LeaveDeparture unloads it.
        SA.m_SoundManagerCtrl.LoadOutgameVoice(road.m_SelectedCharaId, road.Person?.voice_key_id ?? road.m_SelectedCharaId);
        // Keeps touches away until the scene has loaded and opens.
        Curtain.SetActiveTouchMask(true);
        mode.Change(MODE.START_REQUEST_RENDITION_LOAD_LOOP);
    }

    void LeaveDeparture()
    {
        panel.Node.Active = false;
        // Still the departure screen means nobody set out: the people list opens again, the road
        // picture stays, and there is no departure voice to unload.
        if (road.m_SceneMovemode == SCENE_MOVEMODE_CHARA_SORTIE)
        {
            mode.Change(MODE.CHARA_LIST_OPEN_INIT);
            return;
        }
        road_picture.Active = false;
        SA.m_SoundManagerCtrl.UnloadByCategoryAndName(Adx2Const.CATEGORY.VOICE, road.m_SelectedCharaId);
        mode.Change(MODE.SLOT_LIST_LOAD_INIT);
    }
}

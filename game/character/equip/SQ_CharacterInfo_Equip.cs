/*
 * Runs the equipment page as a chain of modes: OnUpdate gets the current one, INIT steps start
 * something, LOOP steps wait for it, and taps mostly just set the next mode. A change first puts
 * the ids of the slots into the decision data, then goes through Send, TakeSlots and a new fetch
 * of the accessories to a dialog with the result. The scene move mode tells whether the list of
 * one slot lies over the page; both ways share many steps and branch on it. EquipmentDetails runs
 * its two dialogs through the same mode.
 */
using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.CharacterEquipDecisionData;
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.CharacterInfoBoardCtrl;
using static Tomoshibi.CharacterInfoDialogParent;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.TutorialManager;

namespace Tomoshibi;

/// <summary>
/// The page of equipment. A tapped slot opens the list of what fits,
/// a chosen accessory a question, and what the server has taken over is shown with its difference.
/// Each change sends all slots. In a battle room it is about what people wear there.
/// </summary>
public sealed class SQ_CharacterInfo_Equip : SQ_CharacterInfo_Base
{
    static readonly string[] m_RandomVoiceKeys = [OutGameConst.equipChangeVoiceKey1, OutGameConst.equipChangeVoiceKey2];

    [Wired] CharacterEquipDecisionData m_CharacterEquipDecisionData = null!;

    EquipmentDetails details = null!;
    CharacterEquipAccessoryListCtrl? m_CharacterEquipAccessoryListCtrl;
    AccessorySortDialogCtrl? m_AccessorySortDialogCtrl;
    Node? m_BGObject;
    AccessoryEnvironmentVO m_AccessoryEnvironmentVO = new();
    /// <summary>
    /// m_IsInitialize turns true after the first EndMaking. m_IsCharaAutoEquip goes to the server
    /// with the slots. m_IsPlayResonanceBuffEffect is set by a change and cleared when the
    /// resonance dialog has closed.
    /// </summary>
    bool m_IsInitialize, m_IsCharaAutoEquip, m_IsPlayResonanceBuffEffect;

    static CharaVO Person => SVO.on_view_chara;
    static bool IsInRoom => SVO.IsPlayingContinualBattle;
    static StatusType Page => IsInRoom ? StatusType.EventEquip : StatusType.Equip;

    MODE Mode { set => m_CharacterInfo_Common.mode = value; }
    SceneModes<MODE> Modes => m_CharacterInfo_Common.m_Mode;
    /// <summary>The list of one slot lies over the page.</summary>
    bool IsInList => m_CharacterInfo_Common.sceneMovemode == SCENE_MOVEMODE_EQUIP_TOP;
    CharacterEquipDecisionData Decision => m_CharacterEquipDecisionData;
    CharacterEquipInfoCtrl Slots => m_CharacterInfoBoardCtrl.characterEquipInfoCtrl!;
    CharacterEquipAccessoryListCtrl List => m_CharacterEquipAccessoryListCtrl!;
    CharacterInfoDialogParent Dialogs => m_characterInfoDialogParent;
    CharacterEquipChangeDialogCtrl Question => Dialogs.characterEquipChangeDialogCtrl;
    CharacterEquipConfirmDialogCtrl Result => Dialogs.characterEquipConfirmDialog;
    /// <summary>The selected slot holds the selected accessory, which so comes off.</summary>
    bool IsRemoval => Decision.selectedAccessoryVo is { } chosen && chosen.accessory_uqid == Decision.selectedSlotVo?.accessory_uqid;

    public override void AllDestroyGameObjectAndCtrl()
    {
        foreach (var part in (Component?[])[m_CharacterEquipAccessoryListCtrl, m_AccessorySortDialogCtrl])
            if (part != null)
                Destroy(part.Node);
        if (m_BGObject != null)
            Destroy(m_BGObject);
        (m_CharacterEquipAccessoryListCtrl, m_AccessorySortDialogCtrl, m_BGObject) = (null, null, null);
        // Null when Create hasn't run yet.
        details?.Destroy();
        SVO.m_KnownAccessoryUniqueIDs = null;
    }

    /// <summary>
    /// Asks only for the background that Create loads; the list and the sort dialog have a waiting
    /// mode of their own.
    /// </summary>
    public override bool IsNullCheckController() => m_BGObject != null;

    /// <summary>
    /// A step whose condition fails does nothing and leaves the mode alone, so it is tried again on
    /// the next call.
    /// </summary>
    public override void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.UI_CREATE_INIT: Create(); break;

            case MODE.CHARACTER_EQUIP_INFO_OPEN_INIT_FIRST: ShowPerson(); break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_DIALOG_CREATE_INIT: LoadList(); break;
            // The two prefabs load side by side and may arrive in either order.
            case MODE.CHARACTER_EQUIP_ACCESSORY_DIALOG_CREATE_LOOP when m_CharacterEquipAccessoryListCtrl != null && m_AccessorySortDialogCtrl != null:
                Mode = MODE.CHARACTER_EQUIP_INFO_LOAD_INIT;
                break;
            case MODE.CHARACTER_EQUIP_INFO_LOAD_INIT:
                if (m_CharacterInfoBoardCtrl.characterEquipInfoCtrl == null)
                    m_CharacterInfoBoardCtrl.LoadAsyncCtrl(Page);
                Mode = MODE.CHARACTER_EQUIP_INFO_LOAD_LOOP;
                break;
            case MODE.CHARACTER_EQUIP_INFO_LOAD_LOOP when !m_CharacterInfoBoardCtrl.IsLoadCtrl:
                // On the first visit the accessories aren't fetched yet, so the slots stay blank
                // until MakeList fills them.
                if (m_IsInitialize)
                    ShowSlots();
                else
                    Slots.Reset();
                Mode = MODE.CHARACTER_EQUIP_INFO_OPEN_INIT;
                break;
            case MODE.CHARACTER_EQUIP_INFO_OPEN_INIT: OpenPage(); break;
            // Coming from the list, the fade must have ended too, since EndOpening may start the
            // voice and the result dialog.
            case MODE.CHARACTER_EQUIP_INFO_OPEN_LOOP when m_CharacterInfoBoardCtrl.IsOpen() && !(IsInList && SA.m_CommonCanvasCtrl.IsFade()):
                EndOpening();
                break;
            case MODE.CHARACTER_EQUIP_INFO_OPEN_START_INIT: Mode = MODE.CHARACTER_EQUIP_ACCESSORY_LIST_API_INIT; break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_API_INIT:
                if (IsInList)
                    Dialogs.CloseRq();
                Modes.Call(MODE.CHARACTER_EQUIP_ACCESSORY_LIST_API_LOOP, static () => AccessoryProxy.List());
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_API_LOOP when !IsInList || Dialogs.IsClose(): Modes.Await(AccessoryProxy.m_List, TakeAccessories); break;
            // From the list this waits until the screen is covered, so that nobody sees the list
            // give way to the page.
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_MAKE_INIT when !IsInList || SA.m_CommonCanvasCtrl.IsFade2DIn(): MakeList(); break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_MAKE_LOOP: EndMaking(); break;

            case MODE.CHARACTER_EQUIP_INFO_CLOSE_INIT: Cover(MODE.CHARA_EQUIP_INFO_CLOSE_LOOP); break;
            // The slots and the person vanish only behind the full cover; OpenList uncovers the
            // screen again.
            case MODE.CHARA_EQUIP_INFO_CLOSE_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn():
                Slots.Node.Active = m_EmoteRenderImageCtrl.Node.Active = false;
                Mode = MODE.CHARACTER_EQUIP_ACCESSORY_LIST_OPEN_INIT;
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_OPEN_INIT: OpenList(); break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_OPEN_LOOP:
                // From here on IsInList is true, and it stays so on the way back until EndOpening.
                m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_EQUIP_TOP;
                Mode = MODE.INPUT_WAIT_INIT;
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_CLOSE_INIT:
                Dialogs.CloseRq();
                // Leaving without a choice drops the selected accessory, so that EndOpening finds
                // no change to report.
                Forget();
                Cover(MODE.CHARACTER_EQUIP_ACCESSORY_LIST_CLOSE_LOOP);
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_LIST_CLOSE_LOOP when SA.m_CommonCanvasCtrl.IsFade2DIn() && Dialogs.IsClose():
                List.Node.Active = m_BGObject!.Active = false;
                Mode = MODE.CHARACTER_EQUIP_INFO_OPEN_INIT_FIRST;
                break;

            case MODE.CHARACTER_EQUIP_DIALOG_OPEN_INIT:
                Dialogs.Show(DialogType.EquipChange, OnChangeDialogCancelButton, isClosedOutside: false);
                Mode = MODE.CHARACTER_EQUIP_DIALOG_OPEN_LOOP;
                break;
            // Two questions of the shared dialog wait here too, until one of their buttons leads on.
            case MODE.CHARACTER_EQUIP_DIALOG_OPEN_LOOP when Dialogs.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_EQUIP_DIALOG_CLOSE_INIT: CloseDialog(MODE.CHARACTER_EQUIP_DIALOG_CLOSE_LOOP); break;
            case MODE.CHARACTER_EQUIP_DIALOG_CLOSE_LOOP when Dialogs.IsClose():
                // On the way to the resonance dialog the selection must survive, because the
                // question comes back afterwards and its yes button needs it.
                if (!details.m_IsResonanceBuffOpenRequest)
                    Decision.selectedAccessoryVo = null;
                Mode = details.Next(MODE.INPUT_WAIT_INIT);
                break;
            // This is the way after a yes. Unlike the closing above it keeps the selected
            // accessory, which the result dialog still needs, and goes on to send.
            case MODE.CHARACTER_EQUIP_CHANGE_DIALOG_CLOSE_INIT: CloseDialog(MODE.CHARACTER_EQUIP_CHANGE_DIALOG_CLOSE_LOOP); break;
            case MODE.CHARACTER_EQUIP_CHANGE_DIALOG_CLOSE_LOOP when Dialogs.IsClose(): Mode = MODE.SET_SLOT_API_INIT; break;
            case MODE.SET_SLOT_API_INIT: Send(); break;
            // The answer is awaited from the same proxy that Send called, which IsInRoom decides
            // in both places.
            case MODE.SET_SLOT_API_LOOP: Modes.Await(IsInRoom ? ContinuousBattleProxy.m_SetSlot : CharaProxy.m_SetSlot, TakeSlots, Refuse); break;

            case MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_OPEN_INIT:
                // The old accessory was noted when the choice was made, since by now the slot
                // holds the new one. A removal has no new one and passes null.
                Result.Init(Decision.slotAccessoryVo, IsRemoval ? null : Decision.selectedAccessoryVo,
                    OnCofirmDialogCloseButton, Question.isAlreadyEquip, m_IsPlayResonanceBuffEffect);
                Dialogs.Show(DialogType.EquipConfirm, OnCofirmDialogCloseButton);
                Mode = MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_OPEN_INIT:
                // Compares the ids from before the change with those set by it, both taken from
                // the decision data.
                Result.InitAutoEquip(Decision.preSetAccessoryUqids, Decision.slotAccessoryUqids, OnCofirmDialogAutoCloseButton, m_IsPlayResonanceBuffEffect);
                Dialogs.Show(DialogType.EquipConfirm, OnCofirmDialogAutoCloseButton);
                Mode = MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_OPEN_LOOP;
                break;
            // The condition holds for both modes: neither plays the effect before the dialog is
            // fully open.
            case MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_OPEN_LOOP or MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_OPEN_LOOP when Dialogs.IsOpen():
                Result.PlayEffect();
                Mode = MODE.INPUT_WAIT_INIT;
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_CLOSE_INIT: CloseResult(MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_CLOSE_LOOP); break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_CLOSE_LOOP when Dialogs.IsClose():
                // The result dialog opens again after the resonance dialog and reads the slot
                // through IsRemoval. Otherwise the slot is forgotten, and EndOpening can't report
                // the same change twice.
                if (!details.m_IsResonanceBuffOpenRequest)
                    Decision.selectedSlotVo = null;
                Mode = details.Next(MODE.INPUT_WAIT_INIT);
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_CLOSE_INIT:
                CloseResult(MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_CLOSE_LOOP);
                break;
            case MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_CLOSE_LOOP when Dialogs.IsClose():
                // The failure is told only after the result is closed for good; a detour to the
                // resonance dialog comes first and leads back to the result.
                Mode = details.Next(IsInRoom && SVO.continual_battle_room!.isLastSyncEquipFailure
                    ? MODE.EVENT_EQUIP_FAILED_DIALOG_OPEN_INIT : MODE.INPUT_WAIT_INIT);
                break;
            case MODE.EVENT_EQUIP_FAILED_DIALOG_OPEN_INIT: TellThatRoomDiffers(); break;

            case MODE.CHARACTER_EQUIP_SORT_DIALOG_OPEN_INIT:
                m_AccessorySortDialogCtrl!.OpenRq(m_AccessoryEnvironmentVO);
                Mode = MODE.CHARACTER_EQUIP_SORT_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_EQUIP_SORT_DIALOG_OPEN_LOOP when m_AccessorySortDialogCtrl!.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_EQUIP_SORT_DIALOG_CLOSE_INIT:
                m_AccessorySortDialogCtrl!.CloseRq();
                Mode = MODE.CHARACTER_EQUIP_SORT_DIALOG_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_EQUIP_SORT_DIALOG_CLOSE_LOOP when m_AccessorySortDialogCtrl!.IsClose():
                m_AccessorySortDialogCtrl.Node.Active = false;
                Mode = MODE.INPUT_WAIT_INIT;
                break;

            // This range rests on the order of MODE: the steps that EquipmentDetails handles must
            // be declared from DETAIL_LOAD_LOOP on and before RESONANCE_BUFF_CLOSE_LOOP, which is
            // handled below.
            case >= MODE.DETAIL_LOAD_LOOP and < MODE.RESONANCE_BUFF_CLOSE_LOOP: details.OnUpdate(mode); break;
            case MODE.RESONANCE_BUFF_CLOSE_LOOP when details.IsResonanceClosed:
                // A result dialog that opens again after this doesn't play its effect a second
                // time.
                m_IsPlayResonanceBuffEffect = false;
                Mode = details.m_ResonanceBuffCloseAfterMode;
                break;

            case MODE.CHARACTER_EQUIP_INFO_CLOSE_RETURN_TOP_INIT:
                m_CharacterInfoUnderLeftObjects.CloseRq();
                m_CharacterInfoBoardCtrl.CloseRq();
                Mode = MODE.CHARACTER_EQUIP_INFO_CLOSE_RETURN_TOP_LOOP;
                break;
            case MODE.CHARACTER_EQUIP_INFO_CLOSE_RETURN_TOP_LOOP when m_CharacterInfoBoardCtrl.IsClose():
                Mode = MODE.CHARACTER_EQUIP_INFO_CLOSE_RETURN_TOP;
                break;
        }
    }

    void Create()
    {
        var lowerLeft = m_CharacterInfoUnderLeftObjects;
        lowerLeft.SetButtonCallbackWithHelpEquip(() => IfFree(OnHelpButtonCallback));
        lowerLeft.SetButtonCallbackWithAutoEquip(() => IfFree(OnAutoEquipButtonCallback));
        lowerLeft.SetButtonCallbackWithReleaseAll(() => IfFree(OnReleaseAllEquipButtonCallback));
        lowerLeft.SetButtonCallbackWithSyncEquip(() => IfFree(OnSyncEquipButtonCallback));
        Question.decisionButton.SetOnPointerClickCallback(() => IfFree(OnChangeDialogDecisionButton), text_mast_Proxy.Get_string("TEXT_YES"));
        // Isn't wrapped in IfFree like the button above, because the callback takes the lock
        // itself; a second IfFree inside the first would find it taken and do nothing.
        Question.cancelButton.SetOnPointerClickCallback(OnChangeDialogCancelButton, text_mast_Proxy.Get_string("TEXT_NO"));
        Question.SetOnClickResonanceBuffCallback(accessory => IfFree(() => OnClickChangeDialogResonanceBuff(accessory)));
        Result.SetOnClickResonanceBuffCallback(accessory => IfFree(() => OnClickCofirmDialogResonanceBuff(accessory)));
        // Must exist before any slot or list entry can be tapped, since their callbacks go through
        // it.
        details = new(this);
        ResourceUtil.LoadUIPrefab("CommonUI/CommonBGPrefab", template =>
        {
            // The page may be gone by the time the prefab arrives, and then nothing may be made
            // from it.
            if (this == null || template == null)
                return;
            m_BGObject = Node.Copy(template, m_CharacterInfoLayerCtrl.m_MainBGRectTransform, keepPlace: true);
            m_BGObject.Active = false;
        });
    }

    void LoadList()
    {
        // The waiting mode is set at once; it ends when both callbacks below have filled their
        // fields.
        Mode = MODE.CHARACTER_EQUIP_ACCESSORY_DIALOG_CREATE_LOOP;
        ResourceUtil.LoadUIPrefab("CharacterEquip/CharacterEquipAccessoryListPrefab", template =>
        {
            if (this == null || template == null)
                return;
            var list = m_CharacterEquipAccessoryListCtrl = PrefabHolder.InstantiatePrefabTo<CharacterEquipAccessoryListCtrl>(template,
                m_CharacterInfoLayerCtrl.m_UIRectTransform);
            list.SetOnAccessoryClickCallback(entry => IfFree(() => OnAccessoryClickCallback(entry)));
            // The callback itself takes the lock, and only if no dialog is open.
            list.SetOnAccessoryLongPressCallback(OnAccessoryLongPressCallback);
            list.sortButton.SetOnPointerClickCallback(() => IfFree(() => Mode = MODE.CHARACTER_EQUIP_SORT_DIALOG_OPEN_INIT));
            // These two take no lock, as they lead to no other mode.
            list.ascendingOrderButton.SetOnPointerClickCallback(OnAscendingButtonOrderClickCallback);
            list.descendingOrderButton.SetOnPointerClickCallback(OnDescendingButtonOrderClickCallback);
            list.Node.Active = false;
        });
        ResourceUtil.LoadUIPrefab("Accessory/AccessorySortDialogPrefab", template =>
        {
            if (this == null || template == null)
                return;
            m_AccessorySortDialogCtrl = PrefabHolder.InstantiatePrefabTo<AccessorySortDialogCtrl>(template, m_CharacterInfoLayerCtrl.m_MainDialogRectTransform);
            m_AccessorySortDialogCtrl.SetOnDecisionButtonCallback(SortDialog_OnDecisionButtonCallback);
            m_AccessorySortDialogCtrl.SetOnCloseButtonCallback(SortDialog_OnCloseButtonCallback);
        });
    }

    /// <summary>
    /// Starts each showing of the page, both the first one and the return from the list.
    /// </summary>
    void ShowPerson()
    {
        // Without this, EndMaking could take an earlier change of all slots for a new one and show
        // its result again.
        Decision.equipChangeFlg = EquipChangeAction.NONE;
        m_EmoteRenderImageCtrl.Node.Active = true;
        m_EmoteRenderImageCtrl.OpenRq();
        m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_CHARA_EQUIP_POSITION);
        // On the first visit the slots aren't loaded yet; the load step follows later.
        if (m_CharacterInfoBoardCtrl.characterEquipInfoCtrl != null)
            Slots.Node.Active = true;
        m_AccessoryEnvironmentVO = SVO.m_AccessoryEnvironmentVO_Equip;
        // The first visit makes the list and the sort dialog on the way, later ones skip that.
        Mode = m_IsInitialize ? MODE.CHARACTER_EQUIP_INFO_LOAD_INIT : MODE.CHARACTER_EQUIP_ACCESSORY_DIALOG_CREATE_INIT;
    }

    /// <summary>
    /// Only the first call hands over the callbacks; each one refreshes the slots.
    /// </summary>
    void ShowSlots() => Slots.Init(OnSlotClickCallback, OnSlotInfoClickCallback, OnSlotResonanceBuffClickCallback);

    void OpenPage()
    {
        m_CharacterInfoBoardCtrl.Node.Active = true;
        m_CharacterInfoBoardCtrl.ChangeInformation(Page);
        m_CharacterInfoBoardCtrl.OpenRq();
        m_CharacterInfoUnderLeftObjects.MakeCharacterInformationRevise();
        m_CharacterInfoUnderLeftObjects.ChangeInformation(CharacterInfoUnderLeftObjects.DisplayType.Equip);
        m_CharacterInfoUnderLeftObjects.OpenRq();
        m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(IsInRoom ? "CHARACTER_EVENT_EQUIP_TOP" : "CHARACTER_EQUIP_TOP"));
        if (SVO.m_CharacterInfoType is CharacterInfoType.EquipToParty or CharacterInfoType.Equip or CharacterInfoType.EquipToQuest)
        {
            SA.m_ChangeViewLoadingCtrl.CloseRq();
            m_HeaderCtrl.SetActiveCommonObject(false);
            m_HeaderCtrl.OpenRq();
        }
        // Only a person coming from these two places has the cover to be taken away.
        if (m_CharacterInfo_Common.sceneMovemode is SCENE_MOVEMODE_CHARA_INFO or SCENE_MOVEMODE_EQUIP_TOP)
            SA.m_CommonCanvasCtrl.Fade2DOut();
        // Coming from the list, the old move mode must stay until EndOpening, which tells by it
        // where the person came from.
        if (!IsInList)
            m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_EQUIP;
        m_EmoteCtrl.PlayDefaultAnimation();
        Mode = MODE.CHARACTER_EQUIP_INFO_OPEN_LOOP;
    }

    /// <summary>Whoever comes back from the list with something new says so, and sees what it brought.</summary>
    void EndOpening()
    {
        // A direct opening still has to fetch the accessories. From the list they are known
        // already, and after a change they have just been fetched.
        if (!IsInList)
        {
            Mode = MODE.CHARACTER_EQUIP_INFO_OPEN_START_INIT;
            return;
        }
        var isChanged = Decision is { selectedAccessoryVo: not null, selectedSlotVo: not null };
        // Taking something off is no reason to speak.
        if (isChanged && !IsRemoval)
            PlayChangeVoice();
        if (SVO.m_CharacterInfoType == CharacterInfoType.Equip)
            SVO.m_CharacterInfoType = CharacterInfoType.Normal;
        // The list counts as left only now; before this line the shared steps still had to see it
        // as open.
        m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_EQUIP;
        m_IsPlayResonanceBuffEffect |= isChanged;
        Mode = isChanged ? MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_OPEN_INIT : MODE.INPUT_WAIT_INIT;
    }

    /// <summary>
    /// Runs when the accessories have arrived, and prepares what the list and the slots read: the
    /// ids already seen and each slot's master data.
    /// </summary>
    void TakeAccessories()
    {
        SVO.m_KnownAccessoryUniqueIDs = AccessoryProxy.LoadKnownAccessoryUniqueIDs();
        foreach (var slot in Person.slot)
            slot.GetClientMaster(Person);
        // Begins the cover that the next step waits for before it hides the list.
        if (IsInList)
            SA.m_CommonCanvasCtrl.Fade2DIn();
        Mode = MODE.CHARACTER_EQUIP_ACCESSORY_LIST_MAKE_INIT;
    }

    void MakeList()
    {
        // The list is made only once; m_IsInitialize turns true in the step after this.
        if (!m_IsInitialize)
        {
            ShowSlots();
            List.Make(m_AccessoryEnvironmentVO);
        }
        // The screen is covered at this point, so list and background can go unseen.
        if (IsInList)
            List.Node.Active = m_BGObject!.Active = false;
        Slots.UpdateInfomation();
        m_HeaderCtrl.SetActiveCommonObject(false);
        Mode = MODE.CHARACTER_EQUIP_ACCESSORY_LIST_MAKE_LOOP;
    }

    /// <summary>
    /// Ends every fetch of accessories and decides what the player sees next.
    /// </summary>
    void EndMaking()
    {
        m_IsInitialize = true;
        List.UpdateAccessoryVo(TAB_MODE_SKILL);
        List.UpdateAccessoryVo(TAB_MODE_EQUIPMENT);
        var isChanged = Decision.equipChangeFlg != EquipChangeAction.NONE;
        // From the list the effect is left to EndOpening, which goes by the selection rather than
        // by this flag.
        m_IsPlayResonanceBuffEffect |= !IsInList && isChanged;
        // Three ways: after a change in the list back to the page, where EndOpening shows the
        // result; after a change of all slots, such as ENTRUST, to the result for all; with NONE
        // to input, in a battle room by way of the tutorial if it is due.
        Mode = IsInList ? MODE.CHARACTER_EQUIP_INFO_OPEN_INIT_FIRST
            : isChanged ? MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_OPEN_INIT
            : IsInRoom && m_CharacterInfo_Common.IsTriggerTutorial(CATEGORY.CHARAINFO_EVENT_EQUIP, MODE.INPUT_WAIT_INIT) ? MODE.TUTORIAL_LOAD_INIT
            : MODE.INPUT_WAIT_INIT;
    }

    /// <summary>
    /// Works behind the cover that was closed over the page; the fade out comes last, when the list
    /// is filled.
    /// </summary>
    void OpenList()
    {
        List.Node.Active = m_BGObject!.Active = true;
        m_CharacterInfoUnderLeftObjects.CloseRq();
        List.UpdateAccessoryVo(TAB_MODE_SKILL);
        List.UpdateAccessoryVo(TAB_MODE_EQUIPMENT);
        m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("CHARACTER_EQUIP_SELECT"));
        SA.m_CommonCanvasCtrl.Fade2DOut();
        Mode = MODE.CHARACTER_EQUIP_ACCESSORY_LIST_OPEN_LOOP;
    }

    void Send()
    {
        // This is the decision's own list, not a copy, so it must not change before the call has
        // read it.
        var ids = Decision.slotAccessoryUqids;
        Modes.Call(MODE.SET_SLOT_API_LOOP, () =>
        {
            // Emptying all slots and syncing both send an empty list; in a room only the SYNC flag
            // tells them apart. Outside, the proxy learns instead whether the game chose by
            // itself.
            if (IsInRoom)
                ContinuousBattleProxy.SetSlot(SVO.continual_battle_room!.event_id,
                    Person.chara_group_id, Decision.equipChangeFlg == EquipChangeAction.SYNC, ids);
            else
                CharaProxy.SetSlot(ids, m_IsCharaAutoEquip);
        }, MODE.INPUT_WAIT_INIT);
    }

    /// <summary>
    /// Runs when the server has accepted the slots. The person's record is current by then, so the
    /// page is drawn from it.
    /// </summary>
    void TakeSlots()
    {
        Slots.UpdateInfomation();
        m_CharacterInfoUnderLeftObjects.UpdateButtons();
        // The move is done; left standing, the id would make the next change shift that accessory
        // again.
        Decision.swapAccessoryUqid = null;
        // A sync was sent without ids. They are taken from the person's slots now, so that the
        // result dialog has something to compare with the old ones.
        if (Decision.equipChangeFlg == EquipChangeAction.SYNC)
        {
            Decision.slotAccessoryUqids.Clear();
            Decision.slotAccessoryUqids.AddRange(Person.slot.Select(static slot => slot.accessory_uqid));
        }
        // Who wears what has changed, so the accessories are fetched again before any result is
        // shown.
        Mode = MODE.CHARACTER_EQUIP_ACCESSORY_LIST_API_INIT;
    }

    /// <summary>
    /// A refused change keeps the slots as they were; only the planned move is dropped before the
    /// error is handled.
    /// </summary>
    void Refuse(string code)
    {
        Decision.swapAccessoryUqid = null;
        m_CharacterInfo_Common.HandleError(code);
    }

    /// <summary>
    /// The selected slot stays, because the list may still be open and the next choice is meant for
    /// it.
    /// </summary>
    void Forget() => (Decision.selectedAccessoryVo, Decision.swapAccessoryUqid) = (null, null);

    /// <summary>
    /// The next mode has to wait for the cover itself; this only starts it.
    /// </summary>
    void Cover(MODE next)
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        Mode = next;
    }

    void CloseDialog(MODE next)
    {
        Dialogs.CloseRq();
        // Takes the callback off the area around the dialog, so that a tap there during the
        // closing does nothing.
        Dialogs.m_OuterDialogButton.SetOnPointerClickCallback(null);
        Mode = next;
    }

    /// <summary>
    /// This one does the closing as a step of OnUpdate; the other CloseResult only answers the tap
    /// and sets the mode that leads here.
    /// </summary>
    void CloseResult(MODE next)
    {
        Result.StopEffect();
        Result.StopCloseFadeAnimation();
        CloseDialog(next);
    }

    void TellThatRoomDiffers()
    {
        // OnUpdate does nothing in this mode, so the page waits until the button of the message
        // sets the next one.
        Mode = MODE.EVENT_EQUIP_FAILED_DIALOG_OPEN_LOOP;
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("CHARACTER_EQUIP_SYNC_FAILED_MESSAGE"),
            center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CLOSE, () =>
            {
                // Cleared once the player has read it, so that the next result isn't followed by
                // the same message.
                SVO.continual_battle_room!.isLastSyncEquipFailure = false;
                Mode = MODE.INPUT_WAIT_INIT;
            }));
    }

    void PlayChangeVoice() => m_EmoteVoiceSynchronicity.Play(Person, m_EmoteCtrl, OutGameUtility.GetRandomKeys(m_RandomVoiceKeys), m_EmoteVoiceParameter, true);

    /// <summary>One tap at a time.</summary>
    internal void IfFree(Action action)
    {
        // The lock isn't released here. What runs inside must not call IfFree again, as the inner
        // action would be dropped without a word.
        if (m_CharacterInfo_Common.clickLock)
            return;
        m_CharacterInfo_Common.clickLock = true;
        action();
    }

    void OnSlotClickCallback(int number)
    {
        var index = Person.slot.FindIndex(slot => slot.no == number);
        // Unknown and locked slots are left alone before the lock is taken, so such a tap doesn't
        // block the next one. The count goes by position: with three slots released, indexes 0 to
        // 2 pass.
        if (index < 0 || index >= Person.GetReleasedSlotCount())
            return;
        IfFree(() =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            var slot = Person.slot[index];
            // The answer to a change may empty the person's own record.
            Decision.selectedSlotVo = new() { no = slot.no, type = slot.type, accessory_uqid = slot.accessory_uqid, accessory_id = slot.accessory_id };
            List.m_SelectedSlotAccessoryVO = slot.accessory_vo;
            // Anything that isn't equipment opens the tab of skills.
            List.SetActiveScrollRect(slot.type == AccessoryVO.TYPE_EQU ? TAB_MODE_EQUIPMENT : TAB_MODE_SKILL);
            // Needs the selected accessory and the tab set above.
            List.AccessorySet();
            Mode = MODE.CHARACTER_EQUIP_INFO_CLOSE_INIT;
        });
    }

    void OnSlotInfoClickCallback(AccessoryVO? accessory)
    {
        // An empty slot hands over null, and then not even the lock is taken.
        if (accessory is not null)
            IfFree(() => details.ShowDetail(accessory, null));
    }

    void OnSlotResonanceBuffClickCallback(AccessoryVO? accessory)
    {
        if (accessory is not null)
            IfFree(() => details.ShowResonance(accessory, MODE.INPUT_WAIT_INIT));
    }

    void OnAccessoryClickCallback(AccessoryData entry)
    {
        var chosen = entry.AccessoryVo;
        // An accessory on another person with is_salvage set can't be taken away. The player gets
        // a message, and nothing of the decision changes.
        if (chosen.equip_chara_group_id != Person.chara_group_id
            && SVO.chara_list.GetCharaVOByCharaGroupId(chosen.equip_chara_group_id) is { is_salvage: true })
        {
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("CHARCTER_EQUIP_NOT_EQUIP_FOR_SEARCHING"),
                center: MessageDialog.Closing("CHARACTER_EQUIP_NOT_EQUIP_DIALOG_CLOSE", COMMON_SE_CANCEL, () => Mode = MODE.INPUT_WAIT_INIT),
                isOpenedByUser: true);
            return;
        }
        Decision.selectedAccessoryVo = chosen;
        // Marks a move within the same person. Say slot 1 holds 11 and slot 2 holds 22: with slot
        // 1 selected and 22 chosen, SetAccessoryUqids gives 22, 11. Had slot 1 been empty, slot 2
        // would end up empty.
        if (chosen.equip_chara_group_id == Person.chara_group_id)
            Decision.swapAccessoryUqid = chosen.accessory_uqid;
        // Looked up now, while the slot still holds it; the result dialog needs it after the
        // change.
        Decision.slotAccessoryVo = SVO.accessory_list.GetAccessoryVOByUqid(Decision.selectedSlotVo?.accessory_uqid);
        // Null as the new accessory makes this a question about taking it off. IsRemoval already
        // sees the choice, since it was stored above.
        Question.SetInformation(Decision.slotAccessoryVo, IsRemoval ? null : chosen, Person);
        entry.SetActiveNewMark(false);
        // Known ids are kept as text, and the invariant culture gives the same text for a number
        // whatever the player's language.
        var id = chosen.accessory_uqid.ToString(System.Globalization.CultureInfo.InvariantCulture);
        // Saved only when something is new, so repeated taps on the same entry write nothing.
        if (SVO.m_KnownAccessoryUniqueIDs is { } known && !known.Contains(id))
        {
            known.Add(id);
            AccessoryProxy.SaveKnownAccessoryUniqueIDs(known);
        }
        Mode = MODE.CHARACTER_EQUIP_DIALOG_OPEN_INIT;
    }

    void OnAccessoryLongPressCallback(AccessoryData entry)
    {
        // While the question is open or still closing, a long press on the list behind it is
        // ignored.
        if (Dialogs.IsClose())
            IfFree(() => details.ShowDetail(entry.AccessoryVo, Person));
    }

    /// <summary>
    /// A tap on either button sets the opposite order: the ascending button gives descending, the
    /// descending one ascending.
    /// </summary>
    void OnAscendingButtonOrderClickCallback() => Turn(SORT_ORDER_MODE_DESCENDING);
    void OnDescendingButtonOrderClickCallback() => Turn(SORT_ORDER_MODE_ASCENDING);

    /// <summary>
    /// Changes no mode, so the list stays open and is only set again in the new order.
    /// </summary>
    void Turn(int order)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        m_AccessoryEnvironmentVO.SetSortOrderMode(order);
        List.AccessorySet();
    }

    void SortDialog_OnDecisionButtonCallback() => IfFree(() =>
    {
        // The list is put in order before the dialog closes, so the player finds it sorted.
        List.AccessorySet();
        Mode = MODE.CHARACTER_EQUIP_SORT_DIALOG_CLOSE_INIT;
    });

    void SortDialog_OnCloseButtonCallback() => IfFree(() => Mode = MODE.CHARACTER_EQUIP_SORT_DIALOG_CLOSE_INIT);

    /// <summary>
    /// Turns the question's yes into ids for all released slots and sends them, from the list only
    /// after the dialog has closed.
    /// </summary>
    void OnChangeDialogDecisionButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        m_IsCharaAutoEquip = false;
        // Slot numbers start at 1, so 0 matches none and means putting on. If slot 2 holds 22 and
        // 22 is chosen, 2 is passed and that slot's id becomes null.
        Decision.SetAccessoryUqids(IsRemoval ? Decision.selectedSlotVo!.no : 0);
        Mode = IsInList ? MODE.CHARACTER_EQUIP_CHANGE_DIALOG_CLOSE_INIT : MODE.SET_SLOT_API_INIT;
    }

    /// <summary>
    /// Serves the no button and the dialog's own cancel alike, which is why the lock is taken in
    /// here.
    /// </summary>
    void OnChangeDialogCancelButton() => IfFree(() =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        Forget();
        Mode = MODE.CHARACTER_EQUIP_DIALOG_CLOSE_INIT;
    });

    /// <summary>
    /// The question closes, the resonance dialog opens, and after it the same question opens again
    /// with the selection kept.
    /// </summary>
    void OnClickChangeDialogResonanceBuff(AccessoryVO accessory) =>
        details.ShowResonance(accessory, MODE.CHARACTER_EQUIP_DIALOG_OPEN_INIT, MODE.CHARACTER_EQUIP_DIALOG_CLOSE_INIT);

    void OnCofirmDialogCloseButton() => CloseResult(MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_CLOSE_INIT, true);
    /// <summary>
    /// The result for all slots ignores taps until it is fully open; the one for a single slot
    /// doesn't ask.
    /// </summary>
    void OnCofirmDialogAutoCloseButton() => CloseResult(MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_CLOSE_INIT, Dialogs.IsOpen());

    void CloseResult(MODE closing, bool isThere)
    {
        // A tap that comes too early takes no lock, so a later one still works.
        if (isThere)
            IfFree(() =>
            {
                SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
                Mode = closing;
            });
    }

    void OnClickCofirmDialogResonanceBuff(AccessoryVO accessory)
    {
        // The closing mode and the one to return to must belong to the same result dialog, or the
        // other result would open afterwards.
        if (Result.IsAutoEquip)
            details.ShowResonance(accessory, MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_OPEN_INIT,
                MODE.CHARACTER_EQUIP_ACCESSORY_AUTO_CONFIRM_DIALOG_CLOSE_INIT);
        else
            details.ShowResonance(accessory, MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_OPEN_INIT, MODE.CHARACTER_EQUIP_ACCESSORY_CONFIRM_DIALOG_CLOSE_INIT);
    }

    void OnHelpButtonCallback()
    {
        // The answer isn't needed: help is shown whether or not the tutorial was due.
        _ = m_CharacterInfo_Common.IsTriggerTutorial(CATEGORY.CHARAINFO_EVENT_EQUIP, MODE.INPUT_WAIT_INIT);
        Mode = MODE.TUTORIAL_HELP_IMAGE_INIT;
    }

    void OnAutoEquipButtonCallback() =>
        Ask(text_mast_Proxy.Get_string("CHARACTER_EQUIP_DIALOG_AUTO_EQUIP_TITLE"), "CHARACTER_EQUIP_DIALOG_AUTO_EQUIP_MESSAGE", () =>
        {
            m_IsCharaAutoEquip = true;
            // The ids have to be chosen before ChangeAll starts the sending. The choice also notes
            // what was worn before, for the result.
            Decision.SetAutoEquipUqids();
            PlayChangeVoice();
            ChangeAll(EquipChangeAction.ENTRUST);
        });

    /// <summary>
    /// Nothing changes until the player says yes; then an empty list of ids is sent.
    /// </summary>
    void OnReleaseAllEquipButtonCallback() => Ask("", "CHARACTER_EQUIP_DIALOG_RELEASE_ALL_EQUIP_MESSAGE", () => TakeAllOff(EquipChangeAction.ENTRUST));

    /// <summary>
    /// Starts at once, without a question.
    /// </summary>
    void OnSyncEquipButtonCallback()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        PlayChangeVoice();
        TakeAllOff(EquipChangeAction.SYNC);
    }

    void TakeAllOff(EquipChangeAction action)
    {
        m_IsCharaAutoEquip = false;
        // Notes what is worn and then empties the list of ids, so the result can still show what
        // came off.
        Decision.ReleaseAllEquipUqids();
        ChangeAll(action);
    }

    void ChangeAll(EquipChangeAction action)
    {
        // The flag outlasts the sending: Send and TakeSlots check it for SYNC, and EndMaking sees
        // by it that a result is due.
        Decision.equipChangeFlg = action;
        Mode = MODE.SET_SLOT_API_INIT;
    }

    void Ask(string title, [TextKey] string message, Action yes)
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, title, text_mast_Proxy.Get_string(message),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL, () => Mode = MODE.INPUT_WAIT_INIT),
            right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, yes), isOpenedByUser: true);
        // This mode watches the page's own dialogs, not this message, so it holds until one of the
        // two buttons sets another.
        Mode = MODE.CHARACTER_EQUIP_DIALOG_OPEN_LOOP;
    }
}

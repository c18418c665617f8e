/*
 * Runs the character page as a sequence of modes kept in one CharacterInfo_Common, which the parts
 * and the helpers for lessons and exits share. Start sets MODE.START, and from there the modes
 * fetch the character, items and visit, load voices, balloon, illustration and background, and
 * open the first page. In each frame the parts get OnUpdate first, then the switch in Update takes
 * the step of the current mode. Parts and helpers can change the mode as well, so a step may be
 * entered from outside this class. Teardown gives the header back before the page is destroyed.
 */
using static Tomoshibi.Adx2Const;
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.CharacterInfoBoardCtrl;
using static Tomoshibi.CharacterInfoType;

namespace Tomoshibi;

/// <summary>
/// Somebody looked at closely. Everybody who works on the page stands below this object; this brings them together, and has the way in and out.
/// </summary>
public sealed class SQ_CharacterInfoCtrl : Component
{
    const string Balloon = "CommonUI/CharacterViewMessageMiniPrefab";

    readonly CharacterInfo_Common m_CharacterInfo_Common = new();
    readonly EmoteVoiceParameter m_EmoteVoiceParameter = new();

    [Wired] SQ_CharacterInfo_InfoBoard m_SQ_characterInfo_InfoBoard = null!;
    [Wired] SQ_CharacterInfo_View m_SQ_characterInfo_View = null!;
    [Wired] SQ_CharacterInfo_Gift m_SQ_characterInfo_Gift = null!;
    [Wired] CharacterInfoLayerCtrl m_CharacterInfoLayerCtrl = null!;
    [Wired] CharacterInfoBGCtrl m_characterInfoBgCtrl = null!;
    [Wired] CharacterInfoUnderLeftObjects m_CharacterInfoUnderLeftObjects = null!;
    [Wired] CharacterInfoDialogParent m_CharacterInfoDialogParent = null!;
    [Wired] CharacterInfoBoardCtrl m_CharacterInfoBoardCtrl = null!;
    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;
    [Wired] ButtonCtrl m_CharaViewReturnButtonCtrl = null!;

    /// <summary>
    /// Found in Awake among the components at and below this node, so a new part joins in by
    /// standing there; nothing has to be registered.
    /// </summary>
    SQ_CharacterInfo_Base[] m_SQ_CharacterInfo_Bases = [];
    CharacterViewMessageCtrl? m_CharacterViewMessageCtrl;
    EmoteCtrl? m_EmoteCtrl;
    /// <summary>Where the page stood when this frame began.</summary>
    MODE m_Mode;
    CharacterInfoTalk talk = null!;
    CharacterInfoLessons lessons = null!;
    CharacterInfoExits exits = null!;

    public MODE mode => m_CharacterInfo_Common.mode;
    SceneModes<MODE> Modes => m_CharacterInfo_Common.m_Mode;

    public void ModeChange(MODE mode) => m_CharacterInfo_Common.mode = mode;
    public void Run() => ModeChange(MODE.START);

    /// <summary>
    /// Clicks are locked first, then the target is noted. The closing itself is done by exits, once
    /// Update meets CLOSE_INIT.
    /// </summary>
    public void CloseRq()
    {
        m_CharacterInfo_Common.clickLock = true;
        m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_CLOSE;
        ModeChange(MODE.CLOSE_INIT);
    }

    /// <summary>
    /// True once the page has ended, by closing, by an error or by leaving for another page.
    /// CLOSE_INIT is not among these modes, so a close that was merely requested does not count
    /// yet.
    /// </summary>
    public bool IsClose() =>
        mode is MODE.CLOSE or MODE.ERROR_FINISH or MODE.RETURN_LIST or MODE.MOVE_CHARACTER_BURNISH or MODE.MOVE_CHARACTER_EQUIP or MODE.MOVE_CHARACTER_REVISE;

    protected override void Awake()
    {
        m_SQ_CharacterInfo_Bases = [.. Node.GetAll<SQ_CharacterInfo_Base>()];
        talk = new(m_SQ_characterInfo_InfoBoard, m_SQ_characterInfo_View);
        // The helpers get the same CharacterInfo_Common as the parts, so a mode set by any of them
        // is seen by Update.
        lessons = new(m_CharacterInfo_Common, m_SQ_characterInfo_InfoBoard, m_SQ_characterInfo_View, m_SQ_characterInfo_Gift,
            m_CharacterInfoLayerCtrl, OnReturnButtonCallback);
        exits = new(m_CharacterInfo_Common, m_SQ_characterInfo_InfoBoard, AllDestroyGameObjectAndCtrl);
    }

    protected override void Start() => Run();

    protected override void OnDestroy()
    {
        // The mode sequence is stopped before the objects it works on are taken down.
        Modes.Stop();
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        AllDestroyGameObjectAndCtrl();
    }

    protected override void Update()
    {
        PushByShaking();
        m_Mode = mode;
        // The mode is read again for each part and once more by the switch. If a part changes it,
        // the parts after it and the switch already see the new mode in this same frame.
        foreach (var part in m_SQ_CharacterInfo_Bases)
            part.OnUpdate(mode);
        switch (mode)
        {
            case MODE.START: Begin(); break;
            case MODE.GET_CHARACTERLIST_API_INIT: Modes.Call(MODE.GET_CHARACTERLIST_API_LOOP, CharaProxy.List); break;
            case MODE.GET_CHARACTERLIST_API_LOOP: Modes.Await(CharaProxy.m_List, TakeCharacter); break;
            case MODE.GET_ITEMLIST_API_INIT: Modes.Call(MODE.GET_ITEMLIST_API_LOOP, static () => ItemBoxProxy.List()); break;
            case MODE.GET_ITEMLIST_API_LOOP: Modes.Await(ItemBoxProxy.m_List, MODE.VISIT_API_INIT); break;
            case MODE.VISIT_API_INIT: Visit(); break;
            // The guard holds the page here until the sounds requested in Visit are loaded; the
            // reply to the visit is looked at after that.
            case MODE.VISIT_API_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: Modes.Await(CharaProxy.m_Visit, MODE.DATA_LOAD_INIT); break;
            case MODE.DATA_LOAD_INIT: LoadBalloon(); break;
            // The field is filled by the callback in LoadBalloon, and this mode repeats until
            // then.
            case MODE.DATA_LOAD_LOOP when m_CharacterViewMessageCtrl != null: HandOut(m_CharacterViewMessageCtrl); break;
            case MODE.UI_CREATE_COMMON_INIT: LoadIllustration(); break;
            case MODE.UI_CREATE_COMMON_LOOP when m_EmoteCtrl!.IsLoadedFile(): Play(); break;
            case MODE.UI_CREATE_INIT: ModeChange(MODE.UI_CREATE_LOOP); break;
            case MODE.UI_CREATE_LOOP:
                _ = Array.TrueForAll(m_SQ_CharacterInfo_Bases, static part => part.IsNullCheckController());
                ModeChange(MODE.CHARACTER_INFO_LOAD_INIT);
                break;
            case MODE.CHARACTER_INFO_LOAD_INIT: Tell(static part => part.CharacterInfoLoadInit(), MODE.CHARACTER_INFO_LOAD_LOOP); break;
            case MODE.CHARACTER_INFO_LOAD_LOOP when m_characterInfoBgCtrl.IsCompleteLoad: ShowFirstPage(); break;

            case MODE.INPUT_WAIT_INIT:
                // Clicks locked by an earlier step are let through again here, so a step that
                // locks them has to lead back to INPUT_WAIT_INIT if the page is to go on.
                m_CharacterInfo_Common.clickLock = false;
                ModeChange(MODE.INPUT_WAIT_LOOP);
                break;
            case MODE.INPUT_WAIT_LOOP: talk.GoOn(m_SQ_characterInfo_Gift.giftingMessageCtrl); break;

            case MODE.CHARACTER_GIFT_GIFTING_API_LOOP: Modes.Await(CharaProxy.m_Gifting, TakeGift, m_SQ_characterInfo_Gift.HandleGiftError); break;
            case MODE.CHARACTER_GIFT_GIFT_MAX_CNT_API_LOOP:
                Modes.Await(CharaProxy.m_MaxGiftCnt, MODE.GIFTING_DIALOG_OPEN_INIT, m_SQ_characterInfo_Gift.HandleGiftError);
                break;
            case MODE.CHARACTER_GIFT_RENDITION_OPEN_INIT:
                Tell(static part => part.CharacterGiftRenditionOpenInit(), MODE.CHARACTER_GIFT_RENDITION_OPEN_LOOP);
                break;
            case MODE.CHARACTER_GIFT_CLOSE_END: EndGifts(); break;

            case MODE.CHARACTER_STORY_LIST_OPEN_INIT: OpenStories(MODE.CHARACTER_STORY_LIST_OPEN_LOOP); break;
            case MODE.CHARACTER_STORY_LIST_RETURN_ADV_OPEN_INIT:
                OpenStories(MODE.CHARACTER_STORY_LIST_RETURN_ADV_OPEN_LOOP);
                // The story brought its own voices.
                LoadVoice();
                break;
            case MODE.CHARACTER_EQUIP_INFO_CLOSE_RETURN_TOP:
                m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION);
                ModeChange(MODE.CHARACTER_INFO_OPEN_INIT);
                break;

            // These two cases depend on the order of the MODE members. A member put between the
            // bounds goes to lessons or exits without a case of its own, unless a case further up
            // takes it.
            case >= MODE.TUTORIAL_LOAD_INIT and <= MODE.TUTORIAL_HELP_IMAGE_END_LOOP: lessons.OnUpdate(mode); break;
            case >= MODE.CLOSE_INIT and <= MODE.CLOSE_GOTO_SQ_QUEST_LOOP: exits.OnUpdate(mode); break;
        }
    }

    public void OnReturnButtonCallback()
    {
        // One part that holds the lock is enough to ignore the request. The header's button, the
        // device's back key and the viewer's button all come through here.
        if (!Array.Exists(m_SQ_CharacterInfo_Bases, static part => part.AndroidBackKeyLock()))
            exits.Return();
    }

    public void OnCharacterClick(int id)
    {
        // Compares with the mode noted at the start of the latest Update, so a tap does not count
        // if the page came to wait only later in that frame.
        if (m_Mode == MODE.INPUT_WAIT_LOOP)
            talk.OnCharacterClick(id);
    }

    public void OnCharacterZoomUp(int id) => talk.OnCharacterZoomUp(id);

    public void PlayVoiceWithWindow(chara_voice_mast_VO voiceVO, bool resetAnimation) => talk.PlayVoiceWithWindow(voiceVO, resetAnimation);

    /// <summary>Without a change of face, and where the viewer has its balloon.</summary>
    public void PlayVoiceWithWindowOnly(chara_voice_mast_VO voiceVO, bool isLoop)
    {
        // Needs m_EmoteCtrl, which is null until LoadIllustration has run.
        m_EmoteVoiceSynchronicity.Play(m_EmoteCtrl!, voiceVO.voice_id, m_EmoteVoiceParameter, isLoop);
        m_SQ_characterInfo_View.ShowMessage(voiceVO.message);
    }

    public void PlayAnimation(string mainAnimLabel, List<string>? diffAnimLabel, bool isLoop, int animationFlag) =>
        m_EmoteCtrl!.PlayAnimation(mainAnimLabel, diffAnimLabel, isLoop, animationFlag);

    /// <summary>Another illustration, for everybody on the page.</summary>
    public void SetEmoteUI(EmoteCtrl emote, EmoteRenderImageCtrl view)
    {
        (m_EmoteCtrl, m_EmoteRenderImageCtrl) = (emote, view);
        // Each part is handed the illustration, so replacing the fields here alone would leave the
        // parts with the earlier one. Touch is not set up by this; InitEmoteUI does that for the
        // present illustration.
        foreach (var part in m_SQ_CharacterInfo_Bases)
            part.Setup_CommonUi(emote, view, m_EmoteVoiceSynchronicity, m_EmoteVoiceParameter);
    }

    /// <summary>Lets the present illustration be touched, at its usual place.</summary>
    public void InitEmoteUI()
    {
        m_EmoteRenderImageCtrl.Init();
        m_EmoteRenderImageCtrl.SetClickCallback(OnCharacterClick);
        m_EmoteRenderImageCtrl.SetZoomUpCallback(OnCharacterZoomUp);
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION, 1f);
    }

    /// <summary>Puts the one who was asked for before the player.</summary>
    public static void SetCharaData()
    {
        // GiftToBurnish and BurnishToInfo have no case and keep the person already in
        // SVO.on_view_chara.
        switch (SVO.m_CharacterInfoType)
        {
            case Normal: SA.m_HadoopLogManager.Add("CHARACTER_INFO_TOP", "chara_id", SVO.on_view_chara.chara_id); break;
            // Only the id is known at this point. TakeCharacter looks up the rest by it when the
            // character list has arrived.
            case Equip or Story or EquipToParty or EquipToQuest: SVO.on_view_chara = new() { chara_id = SVO.m_TransrateCharacterInfoId ?? "" }; break;
            case Gift or Revise:
                // The substitute comes first, then the main favourite. With neither, the id
                // becomes an empty string.
                SVO.on_view_chara.chara_id = SVO.user_data.substitute_chara_id.IsNullOrNullStringOrEmpty()
                    ? SVO.user_data.favorite.Main?.chara_id ?? "" : SVO.user_data.substitute_chara_id;
                break;
        }
    }

    /// <summary>A shaken device shakes hair and cloth, unless a finger pulls at them. In the viewer they may lie on their side.</summary>
    void PushByShaking()
    {
        var push = SA.m_ShakePhysicsCtrl.GetShakedPos();
        if (m_EmoteCtrl == null || push == Vector2.Zero)
            return;
        // A drag discards the push only while the device is not being shaken; during a shake the
        // push goes through despite the finger.
        if (m_SQ_characterInfo_View.characterViewInputCtrl.m_OnDrag && !SA.m_ShakePhysicsCtrl.m_bIsShaking)
        {
            SA.m_ShakePhysicsCtrl.ResetShakedPos();
            return;
        }
        // Turns the push by a quarter to match a page lying on its side. A push of (3, 1) becomes
        // (-1, 3) for orientation 1 and (1, -3) for orientation 2.
        m_EmoteCtrl.SetOuterForceDirectly(m_SQ_characterInfo_View.ScreenOrientation switch { 1 => new(-push.Y, push.X), 2 => new(push.Y, -push.X), _ => push });
    }

    void Begin()
    {
        // An additive scene lies over another one, whose back key callbacks have to survive;
        // otherwise the stack starts empty.
        if (!SVO.m_IsSceneAdditive)
            SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnReturnButtonCallback);
        // Has to come before the character list is taken, since TakeCharacter searches by the id
        // that is set here.
        SetCharaData();
        if (SVO.m_CharacterInfoType == BurnishToInfo)
            lessons.m_IsFinishedTutorialBurnishCancel = true;
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        // The parts have already had OnUpdate with MODE.START in this frame, before they are given
        // the shared state here, so their START step can't rely on it.
        foreach (var part in m_SQ_CharacterInfo_Bases)
            part.Setup_CharacterInfo_Common(m_CharacterInfo_Common);
        ModeChange(MODE.GET_CHARACTERLIST_API_INIT);
    }

    void TakeCharacter()
    {
        // The page views a new CharaVO built from the entry in the player's list. If the id isn't
        // found there, the person set by SetCharaData stays.
        if (CharaVO.SerchFrom_chara_id(SVO.on_view_chara.chara_id) is { } owned)
            SVO.on_view_chara = new(owned);
        ModeChange(MODE.GET_ITEMLIST_API_INIT);
    }

    void Visit()
    {
        Modes.Call(MODE.VISIT_API_LOOP, CharaProxy.Visit);
        // Voices of the category are unloaded before the new ones are requested; in the other
        // order the new ones would be thrown out too.
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        LoadVoice();
        SA.m_SoundManagerCtrl.LoadCharaSongBgmAsync(chara_bgm_mast_Proxy.GetAllCostumeBgmFromCharaGroupID(SVO.on_view_chara.chara_group_id));
    }

    static void LoadVoice() => SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_LOAD_KEY, SVO.on_view_chara.voice_key_id);

    void LoadBalloon()
    {
        m_CharacterInfoBoardCtrl.ChangeInformation(StatusType.Info);
        SA.m_HeaderCtrl.Init(true, true);
        SA.m_HeaderCtrl.SetActiveUiObject(true);
        SA.m_HeaderCtrl.SetCallbackReturnButton(OnReturnButtonCallback);
        SA.m_HeaderCtrl.SetParent(m_CharacterInfoLayerCtrl.m_InputRectTransform);
        m_CharaViewReturnButtonCtrl.SetOnPointerClickCallback(OnReturnButtonCallback);
        m_CharacterInfoDialogParent.EnabledDialog(CharacterInfoDialogParent.DialogType.None);
        // Set before the load is requested. The next step depends on the field and not on the
        // callback's timing, so an immediate answer works as well as a late one.
        ModeChange(MODE.DATA_LOAD_LOOP);
        ResourceUtil.LoadUIPrefab(Balloon, template =>
        {
            // The page may have been closed while the prefab was loading; then there is nothing
            // left to put the balloon into.
            if (this == null || template == null)
                return;
            m_CharacterViewMessageCtrl = PrefabHolder.InstantiatePrefabTo<CharacterViewMessageCtrl>(template, m_CharacterInfoLayerCtrl.m_MessageRectTransform);
            m_CharacterViewMessageCtrl.Init(false);
        });
    }

    void HandOut(CharacterViewMessageCtrl balloon)
    {
        // The parts receive the balloon here, which is why this step waits for it. The later steps
        // that load and open pages build on this Initialize.
        foreach (var part in m_SQ_CharacterInfo_Bases)
            part.Initialize(SA.m_HeaderCtrl, m_characterInfoBgCtrl, m_CharacterInfoLayerCtrl,
                m_CharacterInfoDialogParent, balloon, m_CharacterInfoBoardCtrl, m_CharacterInfoUnderLeftObjects);
        m_SQ_characterInfo_View.SetBurnishCancelAction(PlayVoiceWithWindow);
        ModeChange(MODE.UI_CREATE_COMMON_INIT);
    }

    void LoadIllustration()
    {
        // From here on m_EmoteCtrl is set, so PushByShaking starts to act and the modes that
        // follow may use it without a check.
        m_EmoteCtrl = m_EmoteRenderImageCtrl.m_EmoteCtrl;
        InitEmoteUI();
        m_EmoteCtrl.Init(false);
        m_EmoteCtrl.LoadPSB(null, null);
        ModeChange(MODE.UI_CREATE_COMMON_LOOP);
    }

    void Play()
    {
        var song = SVO.on_view_chara.GetCostumeSongName(SVO.on_view_chara.costume_id);
        // A costume without a song of its own gets the common music of the page. Music that is
        // already playing is not started again.
        if (song.IsNullOrNullStringOrEmpty())
            song = OutGameConst.infoBgmKey;
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(song))
            SA.m_SoundManagerCtrl.PlayBGM(song);
        SetEmoteUI(m_EmoteCtrl!, m_EmoteRenderImageCtrl);
        ModeChange(MODE.UI_CREATE_INIT);
    }

    void Tell(Action<SQ_CharacterInfo_Base> news, MODE next)
    {
        // All parts are told before the mode is set, so next replaces any mode that a part has set
        // while being told.
        foreach (var part in m_SQ_CharacterInfo_Bases)
            news(part);
        ModeChange(next);
    }

    void ShowFirstPage()
    {
        // Reached when the background is complete, so the illustration doesn't appear before it.
        m_EmoteRenderImageCtrl.Node.Active = true;
        m_SQ_characterInfo_InfoBoard.CharacterInfoLoadLoop();
        var first = SVO.m_CharacterInfoType switch
        {
            Equip or EquipToParty or EquipToQuest => MODE.CHARACTER_EQUIP_INFO_OPEN_INIT_FIRST,
            Gift or GiftToBurnish or BurnishToInfo => MODE.CHARACTER_GIFT_LOAD_INIT,
            Story => MODE.CHARACTER_STORY_LIST_LOAD_INIT,
            _ => MODE.CHARACTER_INFO_OPEN_INIT,
        };
        // Marks that the player came straight to an inner page instead of the information page.
        // For the information page the flag is left as it is, not cleared.
        if (first != MODE.CHARACTER_INFO_OPEN_INIT)
            m_CharacterInfo_Common.isFirstVisit = true;
        ModeChange(first);
    }

    void OpenStories(MODE next)
    {
        // TrueForAll asks the parts in order and stops at the first that answers false; the mode
        // moves on in either case.
        _ = Array.TrueForAll(m_SQ_CharacterInfo_Bases, static part => part.CharacterStoryListOpenInit());
        ModeChange(next);
    }

    /// <summary>The first gift of all ends a lesson.</summary>
    void TakeGift()
    {
        // Tell already sets the mode for showing the gift. For the lesson it is replaced below by
        // TUTORIAL_PROGRESS_API_INIT, and the showing is kept in TutorialRecoverMode as the place
        // to come back to.
        Tell(static part => part.CharacterGiftGiftingApiLoop(), MODE.CHARACTER_GIFT_RENDITION_OPEN_INIT);
        if (!m_SQ_characterInfo_Gift.IsProgresGiftTutorial)
            return;
        // Cleared at once, so later gifts skip the lesson and go straight to the showing.
        m_SQ_characterInfo_Gift.IsProgresGiftTutorial = false;
        m_CharacterInfo_Common.TutorialRecoverMode = MODE.CHARACTER_GIFT_RENDITION_OPEN_INIT;
        ModeChange(MODE.TUTORIAL_PROGRESS_API_INIT);
    }

    void EndGifts()
    {
        // Read before the parts are told, so that nothing they do to sceneMovemode can make the
        // mode and the header below disagree.
        var isStoryNext = m_CharacterInfo_Common.sceneMovemode == SCENE_MOVEMODE_STORY;
        Tell(static part => part.CharacterGiftCloseLoop(), isStoryNext ? MODE.CHARACTER_STORY_LIST_LOAD_INIT : MODE.CHARACTER_INFO_OPEN_INIT);
        if (!isStoryNext)
            return;
        SA.m_HeaderCtrl.OpenRq();
        SA.m_HeaderCtrl.SetActiveCommonObject(false);
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("CHARACTER_INFO_STORY"));
    }

    void AllDestroyGameObjectAndCtrl()
    {
        // Before the page goes: the header stands in it, hidden while somebody refuses to be cared for.
        SA.m_HeaderCtrl.Node.Active = true;
        SA.m_HeaderCtrl.ResetParent();
        foreach (var part in m_SQ_CharacterInfo_Bases)
            part.AllDestroyGameObjectAndCtrl();
        // The balloon is null if the page goes before its prefab was loaded, and teardown is also
        // handed to exits, so each entry is checked before it is destroyed.
        foreach (var part in (Component?[])[m_CharacterInfoLayerCtrl, m_CharacterInfoBoardCtrl, m_characterInfoBgCtrl,
            m_CharacterInfoUnderLeftObjects, m_CharacterInfoDialogParent, m_CharacterViewMessageCtrl])
            if (part != null)
                Destroy(part.Node);
        // The illustration is switched off here, not destroyed like the objects above.
        if (m_EmoteRenderImageCtrl != null && m_EmoteCtrl != null)
            m_EmoteCtrl.Node.Active = false;
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.UnloadCharaSongBGM();
    }
}

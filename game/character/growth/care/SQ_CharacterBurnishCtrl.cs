/*
 * Runs the care scene as a state machine: each Update performs the step of the current mode, and a
 * LOOP mode with a when clause stays until its condition holds. The path leads from loading and
 * the person's entrance through a lesson for newcomers, a spoken line, the dusting and the cloth
 * to the result, then back to the character page. Input arrives through callbacks that change the
 * same mode, so the handlers for dusting, skipping and leaving look at it before they act. Create
 * fills the fields that the later modes rely on.
 */
using static Tomoshibi.Adx2Const;
using static Tomoshibi.TutorialGuideWindowCtrl;

namespace Tomoshibi;

/// <summary>
/// Somebody who is tired or was left alone is cared for: the player dusts the coat for five seconds, then a cloth goes over it. What it gains is decided before
/// and shown afterwards, on the person's page.
/// </summary>
public sealed partial class SQ_CharacterBurnishCtrl : Component
{
    /// <summary>
    /// The number of dust clouds kept for reuse, not a limit on strokes. IsCreated also waits for
    /// exactly this many.
    /// </summary>
    public const int DUSTING_CNT_MAX = 3;
    public const float DUSTING_LIMIT_TIME = 5f;
    const string VOICE_KEY_NAME = "character_burnish", START_BGM_NAME = "bgm001001", RESULT_BGM_NAME = "bgm001004";
    const string Mouth = "face_talk";
    /// <summary>Seconds, but for the sizes of mouth and strokes.</summary>
    const float MouthOpen = 5f, StrokePower = 40f, Quiet = 0.1f, MusicFade = 0.5f, Shade = 0.5f;

    readonly SceneModes<MODE> modes = new();
    readonly EmoteVoiceParameter m_EmoteVoiceParameter = new();
    readonly List<DustingPowderCtrl> m_DustingPowderCtrls = [];

    [Wired] CharacterBurnishLayerCtrl m_CharacterBurnishLayerCtrl = null!;
    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] CommonSelectBGCtrl m_CommonSelectBGCtrl = null!;
    [Wired] CharacterBurnishBGCtrl m_BurnishBGCtrl = null!;
    [Wired] CharacterBurnishDustingCtrl m_CharacterBurnishDustingCtrl = null!;
    [Wired] CharacterBurnishWipeCtrl m_CharacterBurnishWipeCtrl = null!;
    [Wired] CharacterBurnishTextCtrl m_CharacterBurnishTextCtrl = null!;
    [Wired] CharacterViewMessageCtrl m_CharacterViewMessageCtrl = null!;
    [Wired] DustingItemCtrl m_DustingItemCtrl = null!;
    [Wired] CharacterBurnishInputCtrl m_CharacterBurnishInputCtrl = null!;
    /// <summary>Asks for a tap at the end.</summary>
    [Wired] Node m_GoNextObject = null!;
    [Wired] Node m_SkipButtonObject = null!;
    [Wired] ButtonCtrl m_SkipButtonCtrl = null!;
    [Wired] EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;

    EmoteCtrl? m_EmoteCtrl;
    /// <summary>
    /// The back key calls the same handler as the button, so hiding the button alone wouldn't stop
    /// a skip; this flag does.
    /// </summary>
    bool m_SkipActive;
    /// <summary>
    /// Counts taps and strong strokes together; its remainder chooses the next cloud.
    /// </summary>
    int m_DustingCnt;
    /// <summary>
    /// Zero means that the dusting hasn't begun, which IsDusting relies on.
    /// </summary>
    float m_DustingElapseTime;
    /// <summary>
    /// Either may be null. The balloon then opens with empty text and no voice is played.
    /// </summary>
    chara_voice_mast_VO? m_StartVoiceMast, m_ResultVoiceMast;
    List<chara_voice_mast_VO> m_DustingVoiceMasts = [], m_WipeVoiceMasts = [];

    static CharaVO Person => SVO.on_view_chara;
    static TutorialManager Guide => SA.m_TutorialManager;
    /// <summary>
    /// False only for somebody of normal status while the lesson is unfinished. It sends the scene
    /// through the lesson and keeps the skip button hidden.
    /// </summary>
    static bool IsKnown => SVO.user_data.IsFinishedTutorial(TutorialManager.CATEGORY.BUNIRSH) || Person.status != CharaVO.STATUS_NORMAL;

    public MODE m_Mode => modes.Now;
    EmoteCtrl Emote => m_EmoteCtrl!;
    MODE Mode { set => modes.Change(value); }

    public void ModeChange(MODE mode) => Mode = mode;
    public void Run() => Mode = MODE.START;
    public bool IsClose() => m_Mode == MODE.CLOSE;
    public void CloseRq() => Mode = MODE.CLOSE_INIT;

    public void SetActiveSkipButton(bool isActive) => m_SkipActive = m_SkipButtonObject.Active = isActive;

    protected override void Start() => Run();

    /// <summary>
    /// After a normal end Leave has cleaned up already, so the cleanup has to bear a second run.
    /// </summary>
    protected override void OnDestroy()
    {
        modes.Stop();
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnClickSkipButton);
        AllDestroyGameObjectAndCtrl();
    }

    protected override void Update()
    {
        if (m_EmoteCtrl != null)
            m_EmoteCtrl.SetOuterForceDirectly(SA.m_ShakePhysicsCtrl.GetShakedPos());
        // A mode whose when clause fails matches no case, so nothing happens and the same test is
        // made at the next Update.
        switch (m_Mode)
        {
            case MODE.START: Begin(); break;
            case MODE.UI_LOAD_INIT: Mode = MODE.UI_LOAD_LOOP; break;
            case MODE.UI_LOAD_LOOP: Mode = MODE.UI_CREATE_INIT; break;
            case MODE.UI_CREATE_INIT: Create(); break;
            case MODE.UI_CREATE_LOOP when IsCreated: Mode = MODE.COMMON_BG_OPEN_INIT; break;
            case MODE.COMMON_BG_OPEN_INIT: Uncover(); break;
            case MODE.COMMON_BG_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): Mode = MODE.BEFORE_CHARA_OPEN_INIT; break;
            case MODE.BEFORE_CHARA_OPEN_INIT: ShowPerson(MODE.BEFORE_CHARA_OPEN_LOOP); break;
            case MODE.BEFORE_CHARA_OPEN_LOOP when m_EmoteRenderImageCtrl.IsOpen():
                Mode = IsKnown ? MODE.BEFORE_MESSAGE_OPEN_INIT : MODE.TUTORIAL_LOAD_INIT;
                break;

            case MODE.TUTORIAL_LOAD_INIT:
                // The guide may exist already from elsewhere. If not, the next mode waits until
                // the loaded one has registered itself.
                if (Guide == null)
                    TutorialManager.LoadUIPrefab(m_CharacterBurnishLayerCtrl.Node);
                Mode = MODE.TUTORIAL_LOAD_LOOP;
                break;
            case MODE.TUTORIAL_LOAD_LOOP when Guide != null:
                Guide.AddTutorialGuideMessage(text_mast_Proxy.Get_string("TUTORIAL_CHARA_WORD_BURNISH_2"));
                Mode = MODE.TUTORIAL_GUIDE_MESSAGE_INIT;
                break;
            case MODE.TUTORIAL_GUIDE_MESSAGE_INIT: Teach(); break;
            case MODE.TUTORIAL_GUIDE_MESSAGE_LOOP when Guide.GuideWindow.IsOpened:
                Guide.TutorialTouchScreenCtrl.ActiveTapObject();
                // From here the taps on the lesson's touch screen lead on, through
                // TutorialTouchScreenCallbakc.
                Mode = MODE.INPUT_WAIT_INIT;
                break;
            case MODE.TUTORIAL_PROGRESS_API_INIT:
                modes.Call(MODE.TUTORIAL_PROGRESS_API_LOOP,
                    static () => MemberProxy.TutorialProgress((int)TutorialManager.CATEGORY.BUNIRSH, (int)MemberProxy.TutorialStatus.TUTORIAL_END));
                break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP:
                modes.Await(MemberProxy.m_TutorialProgress, MODE.BEFORE_MESSAGE_OPEN_INIT,
                    code => modes.HandleError(code, MODE.TUTORIAL_PROGRESS_API_INIT, () => Mode = MODE.BEFORE_MESSAGE_OPEN_INIT));
                break;

            case MODE.BEFORE_MESSAGE_OPEN_INIT: ShowLine(m_StartVoiceMast, MODE.BEFORE_MESSAGE_OPEN_LOOP); break;
            // The voice starts only when the balloon is open, so that words and sound come
            // together.
            case MODE.BEFORE_MESSAGE_OPEN_LOOP when m_CharacterViewMessageCtrl.IsOpen(): Speak(m_StartVoiceMast, MODE.BEFORE_MESSAGE_LOOP); break;
            case MODE.BEFORE_MESSAGE_LOOP when m_CharacterViewMessageCtrl.IsSaid: Mode = MODE.BEFORE_MESSAGE_CLOSE_INIT; break;
            case MODE.BEFORE_MESSAGE_CLOSE_INIT:
                m_CharacterViewMessageCtrl.CloseRq();
                // Skipping ends here, in step with the upper bound that OnClickSkipButton checks.
                SetActiveSkipButton(false);
                Mode = MODE.BEFORE_MESSAGE_CLOSE_LOOP;
                break;
            case MODE.BEFORE_MESSAGE_CLOSE_LOOP when m_CharacterViewMessageCtrl.IsClose():
                m_EmoteVoiceSynchronicity.Stop(Emote);
                Mode = MODE.BEFORE_FADE_OUT_INIT;
                break;
            case MODE.BEFORE_FADE_OUT_INIT:
                // 1 / 0.5 gives a rate of 2 per second, so a full fade takes half a second. Rate
                // and white colour stay in force for the later fades until CLOSE_INIT sets them
                // back.
                SA.m_CommonCanvasCtrl.SetFade2DPerSeconds(1f / Shade, 1f / Shade);
                SA.m_CommonCanvasCtrl.SetFade2DColor(1f, 1f, 1f);
                SA.m_CommonCanvasCtrl.Fade2DIn();
                Mode = MODE.BEFORE_FADE_OUT_LOOP;
                break;
            case MODE.BEFORE_FADE_OUT_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): ComeClose(); break;

            case MODE.DUSTING_FADE_IN_INIT: FadeOut(MODE.DUSTING_FADE_IN_LOOP); break;
            case MODE.DUSTING_FADE_IN_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): Mode = MODE.DUSTING_OPEN_INIT; break;
            case MODE.DUSTING_OPEN_INIT: OpenDusting(); break;
            case MODE.DUSTING_OPEN_LOOP when m_CharacterBurnishDustingCtrl.IsOpen(): LetDust(); break;
            case MODE.BURNISH_START_OPEN_INIT:
                m_CharacterBurnishTextCtrl.StartOpenRq();
                Mode = MODE.BURNISH_START_OPEN_LOOP;
                break;
            case MODE.BURNISH_START_OPEN_LOOP when m_CharacterBurnishTextCtrl.IsStartOpen(): Mode = MODE.BURNISH_START_CLOSE_LOOP; break;
            case MODE.BURNISH_START_CLOSE_LOOP when m_CharacterBurnishTextCtrl.IsClose(): LetDust(); break;
            case MODE.DUSTING_INPUT_WAIT_LOOP: Dust(); break;
            case MODE.DUSTING_CLOSE_INIT: EndDusting(); break;
            // Dusting panel, caption and brush close at their own pace, and all three must be away
            // before the picture changes. Only common care gets the cloth; otherwise Cover follows
            // at once.
            case MODE.DUSTING_CLOSE_LOOP when m_CharacterBurnishDustingCtrl.IsClose() && m_CharacterBurnishTextCtrl.IsClose() && m_DustingItemCtrl.IsClose():
                Mode = Person.Burnish == BurnishType.COMMON ? MODE.WIPE_OPEN_INIT : MODE.BURNISH_NON_FADE_IN;
                break;

            case MODE.WIPE_OPEN_INIT:
                // Create left the cloth's node inactive, so it is switched on before it is asked
                // to move.
                m_CharacterBurnishWipeCtrl.Node.Active = true;
                m_CharacterBurnishDustingCtrl.Node.Active = false;
                m_CharacterBurnishWipeCtrl.OpenRq();
                Emote.PlayDefaultAnimation();
                Mode = MODE.WIPE_OPEN_LOOP;
                break;
            case MODE.WIPE_OPEN_LOOP when m_CharacterBurnishWipeCtrl.IsOpen(): Cover(); break;
            case MODE.WIPE_CLOSE_LOOP when m_CharacterBurnishWipeCtrl.IsClose(): Mode = MODE.RESULT_FADE_IN_INIT; break;
            case MODE.BURNISH_NON_FADE_IN: Cover(); break;

            case MODE.RESULT_FADE_IN_INIT:
                // Dusting or the cloth may have left a reaction and an open mouth; both are put
                // back before the cover lifts.
                Emote.PlayDefaultAnimation();
                CloseMouth();
                FadeOut(MODE.RESULT_FADE_IN_LOOP);
                break;
            case MODE.RESULT_FADE_IN_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): Mode = MODE.RESULT_TEXT_OPEN_INIT; break;
            case MODE.RESULT_TEXT_OPEN_INIT:
                m_CharacterBurnishTextCtrl.ResultOpenRq();
                Emote.PlayPreasureAnimation();
                // Brings the music back to full volume after OpenDusting lowered it to 0.1.
                SA.m_SoundManagerCtrl.SetFadeCategoryVolume(CATEGORY.BGM, 1f, MusicFade);
                PlayMusic(RESULT_BGM_NAME);
                Mode = MODE.RESULT_TEXT_OPEN_LOOP;
                break;
            case MODE.RESULT_TEXT_OPEN_LOOP when m_CharacterBurnishTextCtrl.IsResultOpen(): Mode = MODE.RESULT_TEXT_CLOSE_LOOP; break;
            case MODE.RESULT_TEXT_CLOSE_LOOP when m_CharacterBurnishTextCtrl.IsClose(): Mode = MODE.RESULT_CHARA_OPEN_INIT; break;
            case MODE.RESULT_CHARA_OPEN_INIT: ShowPerson(MODE.RESULT_CHARA_OPEN_LOOP); break;
            case MODE.RESULT_CHARA_OPEN_LOOP when m_EmoteRenderImageCtrl.IsOpen(): Mode = MODE.RESULT_MESSAGE_OPEN_INIT; break;
            case MODE.RESULT_MESSAGE_OPEN_INIT:
                // EndDusting removed the click callback, so taps need a new one. It can be set
                // this early because OnEndResult ignores taps until the line is being spoken.
                m_CharacterBurnishInputCtrl.SetClickCallback(OnEndResult);
                ShowLine(m_ResultVoiceMast, MODE.RESULT_MESSAGE_OPEN_LOOP);
                break;
            case MODE.RESULT_MESSAGE_OPEN_LOOP when m_CharacterViewMessageCtrl.IsOpen():
                m_CharacterBurnishInputCtrl.SetInputMode(CharacterBurnishInputCtrl.MODE_MESSAGE_SKIP);
                Speak(m_ResultVoiceMast, MODE.RESULT_MESSAGE_LOOP);
                break;
            case MODE.RESULT_MESSAGE_LOOP when m_CharacterViewMessageCtrl.IsSaid: Mode = MODE.RESULT_MESSAGE_CLOSE_INIT; break;
            case MODE.RESULT_MESSAGE_CLOSE_INIT:
                m_CharacterViewMessageCtrl.CloseRq();
                Mode = MODE.RESULT_MESSAGE_CLOSE_LOOP;
                break;
            case MODE.RESULT_MESSAGE_CLOSE_LOOP when m_CharacterViewMessageCtrl.IsClose():
                m_GoNextObject.Active = true;
                Mode = MODE.INPUT_WAIT_INIT;
                break;

            // Several stages share this wait: the lesson, the time before the first touch and the
            // end of the scene. Its LOOP mode has no case in the switch, so only a callback leads
            // out of it.
            case MODE.INPUT_WAIT_INIT: Mode = MODE.INPUT_WAIT_LOOP; break;
            // The skip handler has asked the balloon to close and covered the screen; the scene
            // leaves once the balloon is gone.
            case MODE.BURNISH_SKIP when m_CharacterViewMessageCtrl.IsClose():
                m_EmoteVoiceSynchronicity.Stop(Emote);
                Mode = MODE.CLOSE_INIT;
                break;
            case MODE.CLOSE_INIT:
                // The fade belongs to the shared canvas, so the white and the quick rate must not
                // follow the player into the next scene.
                SA.m_CommonCanvasCtrl.ResetFade2DPerSeconds();
                SA.m_CommonCanvasCtrl.SetFade2DColor(0f, 0f, 0f);
                SA.m_ChangeViewLoadingCtrl.OpenRq();
                Mode = MODE.CLOSE_LOOP;
                break;
            // Things are destroyed only when the loading screen is fully open, so the player
            // doesn't see them vanish.
            case MODE.CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): Leave(); break;
        }
    }

    /// <summary>
    /// Create has set the emote controller before this is asked. The header counts too, because
    /// Create asks it to close and the scene shouldn't be uncovered with it still there.
    /// </summary>
    bool IsCreated => m_CommonSelectBGCtrl.m_IsLoadCompleted && m_DustingPowderCtrls.Count == DUSTING_CNT_MAX
        && Emote.IsLoadedFile() && !SA.m_SoundManagerCtrl.m_IsLoading && SA.m_HeaderCtrl.IsClose();

    void Begin()
    {
        // Handlers left by an earlier scene are dropped first, so the back key reaches this
        // scene's skip handler.
        SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnClickSkipButton);
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_BURNISH_PLAY", "chara_id", Person.chara_id);
        Mode = MODE.UI_LOAD_INIT;
    }

    void Create()
    {
        m_CommonSelectBGCtrl.Init(Person.background_id);
        m_BurnishBGCtrl.Node.Active = false;
        m_CharacterBurnishDustingCtrl.Init();
        m_CharacterBurnishWipeCtrl.Init(OnWipeComplete);
        m_CharacterBurnishWipeCtrl.Node.Active = m_GoNextObject.Active = false;

        // The emote controller belongs to the render image and is only switched off at cleanup,
        // not destroyed, so it is switched on again here before it loads its figure.
        m_EmoteCtrl = m_EmoteRenderImageCtrl.m_EmoteCtrl;
        m_EmoteCtrl.Node.Active = true;
        m_EmoteRenderImageCtrl.Init();
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
        m_EmoteCtrl.Init(false);
        m_EmoteCtrl.LoadPSB(OutGameConst.burnishCostume.GetValueOrDefault(Person.costume_id), null);

        m_CharacterBurnishTextCtrl.Init();
        m_DustingItemCtrl.Init();
        SetActiveSkipButton(false);
        m_SkipButtonCtrl.SetOnPointerClickCallback(OnClickSkipButton, text_mast_Proxy.Get_string("ADV_UI_SKIP"));
        // The clouds are made once and reused, so quick tapping doesn't create a new one each
        // time.
        for (var i = 0; i < DUSTING_CNT_MAX; i++)
        {
            var powder = PrefabHolder.InstantiatePrefabTo<DustingPowderCtrl>(m_CharacterBurnishLayerCtrl.dustingPowderPrefab,
                m_CharacterBurnishLayerCtrl.effectRectTransform);
            powder.Init();
            m_DustingPowderCtrls.Add(powder);
        }
        m_CharacterBurnishInputCtrl.Init();
        m_CharacterBurnishInputCtrl.SetClickCallback(OnClickBeforeBurnish);
        m_CharacterBurnishInputCtrl.SetSwipeCallback(OnWipe);

        var voice = Person.voice_key_id;
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY_NAME, voice);
        // Start and result lines also depend on the person's trust state, while the lists for
        // dusting and wiping are fetched with 0 in its place and may hold several lines to draw
        // from.
        m_ResultVoiceMast = chara_voice_mast_Proxy.Get_chara_voice_mast_VO_From_TrustLevel(voice,
            Person.trust_level, OutGameConst.burnishResultVoiceKeys, Person.user_trust_state);
        m_StartVoiceMast = chara_voice_mast_Proxy.Get_chara_voice_mast_VO_From_TrustLevel(voice,
            Person.trust_level, OutGameConst.burnishStartVoiceKeys, Person.user_trust_state);
        m_DustingVoiceMasts = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel(voice,
            Person.trust_level, OutGameConst.burnishDustingVoiceKeys, 0);
        m_WipeVoiceMasts = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel(voice, Person.trust_level, OutGameConst.burnishWipeVoiceKeys, 0);
        SA.m_HeaderCtrl.CloseRq();
        Mode = MODE.UI_CREATE_LOOP;
    }

    void Uncover()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        PlayMusic(START_BGM_NAME);
        // Newcomers get no skip button, so they can't pass over the lesson.
        SetActiveSkipButton(IsKnown);
        FadeOut(MODE.COMMON_BG_OPEN_LOOP);
    }

    void ShowPerson(MODE next)
    {
        m_EmoteRenderImageCtrl.Node.Active = true;
        m_EmoteRenderImageCtrl.OpenRq();
        Mode = next;
    }

    /// <summary>
    /// Shows the first message and hands the following taps to TutorialTouchScreenCallbakc. The
    /// touch screen becomes tappable only when the window has opened.
    /// </summary>
    void Teach()
    {
        Guide.GuideWindow.Node.AnchorAndPositionChange(AnchorType.BottomCenter, ANCHOR_BUTTON_CENTER_WHEN_OF_COORDINATE);
        if (Guide.GetGuideMessage() is { } message)
        {
            Say(message);
            Guide.TutorialTouchScreenCtrl.SetActive(true);
            Guide.TutorialTouchScreenCtrl.Init(TutorialTouchScreenCallbakc);
        }
        Mode = MODE.TUTORIAL_GUIDE_MESSAGE_LOOP;
    }

    /// <summary>
    /// Each tap brings the next message. When none is left, the window and touch screen go away and
    /// the finished lesson is reported to the server before the care goes on.
    /// </summary>
    void TutorialTouchScreenCallbakc()
    {
        if (Guide.GetGuideMessage() is { } message)
        {
            Say(message);
            return;
        }
        Guide.GuideWindow.Close();
        Guide.TutorialTouchScreenCtrl.SetActive(false);
        Mode = MODE.TUTORIAL_PROGRESS_API_INIT;
    }

    static void Say(string message) =>
        Guide.TutorialGuidWindowOpen(Chara.C01000, message, TutorialManager.CHARA_BURNISH_TUTORIAL_GUID_WINDOW_POSITION, -1f, false);

    /// <summary>
    /// Shared by the start and result lines. It only asks for the balloon; the mode passed in waits
    /// until it is open.
    /// </summary>
    void ShowLine(chara_voice_mast_VO? line, MODE next)
    {
        m_CharacterViewMessageCtrl.SetMessageText(line?.message ?? "", false, false);
        m_CharacterViewMessageCtrl.FallOpenRq();
        Mode = next;
    }

    /// <summary>
    /// Without a line the mode still moves on, so a missing voice entry doesn't hold up the scene
    /// here.
    /// </summary>
    void Speak(chara_voice_mast_VO? line, MODE next)
    {
        if (line is not null)
            m_EmoteVoiceSynchronicity.Play(Person, Emote, line.voice_id, m_EmoteVoiceParameter, true);
        Mode = next;
    }

    /// <summary>Behind the white.</summary>
    void ComeClose()
    {
        // Scale, position, sword and background all change while the white cover is closed, so the
        // jump from the full figure to the close view isn't seen.
        m_EmoteRenderImageCtrl.SetScale(EmoteRenderImageCtrl.BURNISH_SCALE);
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_BURNISH_ZOOM_POSITION, 1f);
        Emote.SetVisibleSword(false);
        m_BurnishBGCtrl.Node.Active = true;
        m_BurnishBGCtrl.Init(Person.background_id);
        m_BurnishBGCtrl.SetActiveEffect(false);
        m_BurnishBGCtrl.OpenRq();
        Mode = MODE.DUSTING_FADE_IN_INIT;
    }

    void OpenDusting()
    {
        m_CharacterBurnishDustingCtrl.OpenRq();
        if (Person.Burnish == BurnishType.UNIQUE)
            m_CharacterBurnishDustingCtrl.KatanaImageHide();
        SA.m_SoundManagerCtrl.PlaySE("se036", 1f, 1f);
        // The music sinks to a tenth over half a second and stays low until the result text opens.
        SA.m_SoundManagerCtrl.SetFadeCategoryVolume(CATEGORY.BGM, Quiet, MusicFade);
        Mode = MODE.DUSTING_OPEN_LOOP;
    }

    /// <summary>
    /// Swaps the click handler from the one that cuts the first line short to the one that dusts,
    /// then waits. The clock stands still until IsDusting sees the first touch.
    /// </summary>
    void LetDust()
    {
        m_CharacterBurnishTextCtrl.TapLoopOpenRq();
        m_CharacterBurnishInputCtrl.SetInputMode(CharacterBurnishInputCtrl.MODE_DUSTING);
        m_CharacterBurnishInputCtrl.SetClickCallback(OnDusting);
        Mode = MODE.INPUT_WAIT_INIT;
    }

    void Dust()
    {
        // Runs once per Update, so the limit is measured in time and not in touches. With steps of
        // 0.02 seconds the dusting lasts about 250 updates.
        m_DustingElapseTime += Clock.SmoothDelta;
        if (m_CharacterBurnishInputCtrl.m_OnDrag)
        {
            // The brush is asked for again during a drag only while it isn't resting open, and
            // sent away when the finger lifts.
            if (!m_DustingItemCtrl.IsOpen())
                m_DustingItemCtrl.OpenLoopRq();
            m_DustingItemCtrl.SetPosition(m_CharacterBurnishInputCtrl.GetDragPosition());
        }
        else if (m_DustingItemCtrl.IsOpen())
            m_DustingItemCtrl.CloseRq();
        // Exclaim opens the mouth and nothing there shuts it again, so it is shut here once the
        // voice has ended.
        if (!SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            CloseMouth();
        if (m_DustingElapseTime > DUSTING_LIMIT_TIME)
            Mode = MODE.DUSTING_CLOSE_INIT;
    }

    void EndDusting()
    {
        m_CharacterBurnishDustingCtrl.CloseRq();
        m_CharacterBurnishTextCtrl.CloseRq();
        // With both callbacks gone, a late touch can't call the brush back while
        // DUSTING_CLOSE_LOOP waits for it to be away.
        m_CharacterBurnishInputCtrl.SetClickCallback(null);
        m_CharacterBurnishInputCtrl.SetSwipeCallback(null);
        CloseMouth();
        m_DustingItemCtrl.CloseRq();
        Mode = MODE.DUSTING_CLOSE_LOOP;
    }

    /// <summary>The clean coat is seen when the cover goes.</summary>
    void Cover()
    {
        // The screen is covered first, so that the removal of the cloth, the background effect and
        // the sword's return stay hidden until the fade in RESULT_FADE_IN_INIT.
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        m_CharacterBurnishWipeCtrl.Node.Active = false;
        m_BurnishBGCtrl.SetActiveEffect(true);
        Emote.SetVisibleSword(true);
        Mode = MODE.RESULT_FADE_IN_INIT;
    }

    /// <summary>
    /// The fade is that of the cover, not of the picture: Fade2DOut takes the cover away. That is
    /// why modes named FADE_IN call it.
    /// </summary>
    void FadeOut(MODE next)
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        Mode = next;
    }

    /// <summary>
    /// Runs behind the loading screen. It silences music and voice and resets the music's volume
    /// before the character page is loaded.
    /// </summary>
    void Leave()
    {
        AllDestroyGameObjectAndCtrl();
        SA.m_SoundManagerCtrl.StopAllBGM();
        SA.m_SoundManagerCtrl.StopAllVoice();
        SA.m_SoundManagerCtrl.ResetSubVolume(CATEGORY.BGM);
        Mode = MODE.CLOSE;
        SA.m_SQManager.LoadAsync(SQ.CHARACTER_INFO, null);
    }

    void OnClickBeforeBurnish(Vector2 pos)
    {
        // A tap cuts the line short only while it is being spoken; at other times it does nothing.
        if (m_Mode == MODE.BEFORE_MESSAGE_LOOP)
            Mode = MODE.BEFORE_MESSAGE_CLOSE_INIT;
    }

    /// <summary>The time begins with the first touch.</summary>
    bool IsDusting()
    {
        // The same waiting mode returns at the end of the scene, but by then more than five
        // seconds have been counted, so the test for zero keeps the dusting from starting again.
        if (m_Mode == MODE.INPUT_WAIT_LOOP && m_DustingElapseTime <= 0f)
            Mode = MODE.DUSTING_INPUT_WAIT_LOOP;
        return m_Mode == MODE.DUSTING_INPUT_WAIT_LOOP;
    }

    /// <summary>
    /// The brush is moved before PlayDusting, which places the spark where the brush is. Open is
    /// called directly, so the brush doesn't wait for its own Update.
    /// </summary>
    void OnDusting(Vector2 pos)
    {
        if (!IsDusting())
            return;
        m_DustingItemCtrl.SetPosition(pos);
        m_DustingItemCtrl.Open();
        // The count is read before PlayDusting raises it: taps alone use clouds 0, 1, 2, then 0
        // again. A strong stroke shows no cloud but counts too, so tap, stroke, tap uses clouds 0
        // and 2.
        var powder = m_DustingPowderCtrls[m_DustingCnt % DUSTING_CNT_MAX];
        powder.SetPosition(pos);
        powder.OpenRq();
        PlayDusting();
    }

    void OnWipe(float wipePower)
    {
        // IsDusting is asked first, so even a stroke weaker than 40 can start the clock, though it
        // brings no spark or sound.
        if (IsDusting() && wipePower >= StrokePower)
            PlayDusting();
    }

    void PlayDusting()
    {
        m_DustingCnt++;
        var spark = Node.Copy(m_CharacterBurnishLayerCtrl.dustingHeartPrefab, m_CharacterBurnishLayerCtrl.mainUIRectTransform);
        spark.LocalPosition = m_DustingItemCtrl.Node.LocalPosition;
        SA.m_SoundManagerCtrl.PlaySE("se043", 0.8f, 1f);
        // A new exclamation waits for silence, so quick tapping doesn't cut the voice off over and
        // over.
        if (!SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            Exclaim(m_DustingVoiceMasts, OutGameConst.InitialTalkSpan);
        m_BurnishBGCtrl.FadeInBGRq();
    }

    /// <summary>
    /// Reached through the cloth's animation by way of the callback given in Create. Unlike
    /// PlayDusting, it speaks without asking whether a voice is still playing.
    /// </summary>
    void OnWipeComplete()
    {
        SA.m_SoundManagerCtrl.PlaySE("se044", 0.8f, 1f);
        Exclaim(m_WipeVoiceMasts, 0f);
    }

    void Exclaim(List<chara_voice_mast_VO> lines, float mouthTime)
    {
        // There would be nothing to draw from an empty list, so the person stays silent and keeps
        // the present animation.
        if (lines.Count == 0)
            return;
        var line = lines[Dice.Range(0, lines.Count)];
        SA.m_SoundManagerCtrl.PlayVoice(line.voice_id, 1f, 1f);
        Emote.PlayerSetVariable(Mouth, MouthOpen, mouthTime, 0f);
        Emote.PlayAnimationByCharAnimeMaster(Person.voice_key_id, (int)line.emote_id, false);
    }

    void OnEndResult(Vector2 pos)
    {
        // From the moment the result line is spoken, a tap leaves the scene at once instead of
        // only closing the balloon. Taps while the balloon is still opening are ignored.
        if (m_Mode is MODE.RESULT_MESSAGE_LOOP or MODE.RESULT_MESSAGE_CLOSE_INIT or MODE.RESULT_MESSAGE_CLOSE_LOOP or MODE.INPUT_WAIT_LOOP)
            Mode = MODE.CLOSE_INIT;
    }

    void OnClickSkipButton()
    {
        // The comparison rests on the order in which MODE declares its values, so a mode inserted
        // or moved there changes when skipping is allowed.
        if (!m_SkipActive || m_Mode is < MODE.COMMON_BG_OPEN_LOOP or > MODE.BEFORE_MESSAGE_LOOP)
            return;
        // Clears the flag as well, so a second press of the button or back key is ignored.
        SetActiveSkipButton(false);
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        // Also a balloon that is only about to open.
        m_CharacterViewMessageCtrl.CloseRq();
        m_EmoteVoiceSynchronicity.Stop(Emote);
        Mode = MODE.BURNISH_SKIP;
    }

    void CloseMouth() => Emote.PlayerSetVariable(Mouth, 0f, 0f, 0f);

    /// <summary>
    /// Music already playing under this name goes on instead of starting from the beginning.
    /// </summary>
    static void PlayMusic(string name)
    {
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(name))
            SA.m_SoundManagerCtrl.PlayBGM(name);
    }

    /// <summary>
    /// Called by Leave and again by OnDestroy. The emptied list and the null checks let the second
    /// run pass over what is gone. Voices loaded in Create are unloaded here too.
    /// </summary>
    void AllDestroyGameObjectAndCtrl()
    {
        if (m_EmoteCtrl != null)
            m_EmoteCtrl.Node.Active = false;
        m_DustingPowderCtrls.ForEach(static powder => Destroy(powder.Node));
        m_DustingPowderCtrls.Clear();
        foreach (var part in (Component?[])[m_CharacterBurnishLayerCtrl, m_CommonSelectBGCtrl, m_BurnishBGCtrl,
            m_CharacterBurnishDustingCtrl, m_CharacterBurnishWipeCtrl, m_CharacterBurnishTextCtrl,
            m_CharacterViewMessageCtrl, m_DustingItemCtrl, m_CharacterBurnishInputCtrl])
            if (part != null)
                Destroy(part.Node);
        foreach (var part in (Node?[])[m_GoNextObject, m_SkipButtonObject])
            if (part != null)
                Destroy(part);
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
    }
}

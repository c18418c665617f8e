/*
 * Runs the navigator as a small state machine that Update advances by at most one case a frame.
 * Start leads through SetUp and the wait for loading to FinishSetUp, which leaves the UI hidden in
 * UI_CLOSE. A caller needs IsSetupComplete before it uses UIOpenRq, NextMessage shows one queued
 * line at a time, and UICloseRq leads back to UI_CLOSE. The lines lie in the queue of
 * SA.m_TutorialManager, which the home page uses too.
 */
namespace Tomoshibi;

/// <summary>
/// Somebody who leads new players on: the scene is laid over another one, which queues lines, opens it, goes on at each touch and closes it again.
/// </summary>
public sealed class SQ_TutorialNavigatorCtrl : Component
{
    /// <summary>
    /// NONE, UI_CLOSE and INPUT_WAIT have no case in Update, so the machine rests there until a
    /// call from elsewhere changes it.
    /// </summary>
    public enum MODE { NONE, START, SETUP_INIT, SETUP_LOOP, UI_OPEN_LOOP, UI_CLOSE_LOOP, UI_CLOSE, INPUT_WAIT_INIT, INPUT_WAIT }
    public enum MESSAGE_TYPE { INTRODUCTION, BATTLE_BEFORE, BATTLE_AFTER, GACHA_BEFORE, GACHA_AFTER }

    const string CANVAS_LAYER = "FrontUI";
    const int BackgroundOrder = -11;

    /// <summary>
    /// MESSAGE_TYPE is the index into this table, so both must keep the same order: GACHA_BEFORE is
    /// 3 and picks TUTORIAL_CHARA_WORD_4.
    /// </summary>
    static readonly (string Text, int Motion)[] lines =
    [
        ("TUTORIAL_CHARA_WORD_1", TutorialManager.EMOTE_MOTION_ID_FAINT_HAPPY1),
        ("TUTORIAL_CHARA_WORD_2", TutorialManager.EMOTE_MOTION_ID_SERIOUS),
        ("TUTORIAL_CHARA_WORD_3", TutorialManager.EMOTE_MOTION_ID_SMILE),
        ("TUTORIAL_CHARA_WORD_4", TutorialManager.EMOTE_MOTION_ID_FAINT_CONSENT),
        ("TUTORIAL_CHARA_WORD_5", TutorialManager.EMOTE_MOTION_ID_SMILE),
    ];

    [Wired(Optional = true)] string NAVI_CHARA_ID = "c00570";
    [Wired(Optional = true)] string BG_IMAGE = "bg010500";
    [Wired] Canvas m_Canvas = null!;
    [Wired] Canvas m_BgCanvas = null!;
    [Wired] CommonSelectBGCtrl m_BgCtrl = null!;
    [Wired] Image m_BgImage = null!;
    [Wired] CanvasGroupTweenAlpha m_ShadowAlpha = null!;
    [Wired] ButtonCtrl m_TouchScreen = null!;
    [Wired] Node m_EmoteRoot = null!;
    [Wired] CharacterViewMessageCtrl m_MessageCtrl = null!;

    readonly SceneModes<MODE> m_Mode = new();
    EmoteRenderImageCtrl? m_EmoteRenderImageCtrl;
    EmoteCtrl? m_EmoteCtrl;
    Action? m_OnTouchScreenCallback;
    /// <summary>
    /// Touches pass only while this is false: from INPUT_WAIT_INIT until the next UIOpenRq or
    /// UICloseRq.
    /// </summary>
    bool m_ClickLock = true;

    public static SQ_TutorialNavigatorCtrl? Instance { get; private set; }

    /// <summary>Background and person are loaded.</summary>
    public bool IsSetupComplete { get; private set; }

    protected override void Awake()
    {
        Instance = this;
        m_TouchScreen.SetOnPointerClickCallback(OnTouchScreenCallback);
        SetBGActive(false);
        SetUIActive(false);
    }

    protected override void Start() => m_Mode.Change(MODE.START);

    protected override void OnDestroy()
    {
        Release();
        // A newer navigator may have put itself into Instance already, so only a reference to this
        // one is cleared.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START: m_Mode.Change(MODE.SETUP_INIT); break;
            case MODE.SETUP_INIT: SetUp(); break;
            // The view arrives by callback and its file loads after that, so both references are
            // checked for null before IsLoadedFile is asked. Until everything holds, no case
            // matches and the next frame tries again.
            case MODE.SETUP_LOOP when m_BgCtrl.m_IsLoadCompleted && m_EmoteRenderImageCtrl != null && m_EmoteCtrl != null && m_EmoteCtrl.IsLoadedFile():
                FinishSetUp();
                break;
            // The balloon doesn't count here, as NextMessage opens it separately.
            case MODE.UI_OPEN_LOOP when m_EmoteRenderImageCtrl!.IsOpen() && m_ShadowAlpha.IsOpen(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.INPUT_WAIT_INIT:
                m_ClickLock = false;
                m_Mode.Change(MODE.INPUT_WAIT);
                break;
            // Shade, figure and balloon must all have closed first, because SetUIActive(false)
            // would cut a running fade short.
            case MODE.UI_CLOSE_LOOP when m_EmoteRenderImageCtrl!.IsClose() && m_MessageCtrl.IsClose() && m_ShadowAlpha.IsClose():
                SetUIActive(false);
                m_Mode.Change(MODE.UI_CLOSE);
                break;
        }
    }

    public void SetBGActive(bool on) => m_BgImage.Node.Active = on;
    public void SetBGLayer(string layer, int order) => (m_BgCanvas.SortingLayer, m_BgCanvas.SortingOrder) = (layer, order);

    public void SetUIActive(bool on) => m_ShadowAlpha.Node.Active = m_MessageCtrl.Node.Active = m_TouchScreen.Node.Active = on;

    public void SetOnTouchScreenCallback(Action? action) => m_OnTouchScreenCallback = action;

    public void OnTouchScreenCallback()
    {
        if (!m_ClickLock)
            m_OnTouchScreenCallback?.Invoke();
    }

    public void MessageSetup(MESSAGE_TYPE type)
    {
        // An index outside the table gives the default tuple, whose Text is null, so the pattern
        // fails and nothing is queued. The user's name is filled in now, not when the line is
        // shown.
        if (lines.ElementAtOrDefault((int)type) is { Text: { } text } line)
            SA.m_TutorialManager.AddMessageWithMyPage(line.Motion, text_mast_Proxy.Format(text, SVO.user_data.user_name),
                TutorialManager.TUTORIAL_NAVIGATOR_MESSAGE_DEFAULT_POS);
    }

    /// <summary>
    /// Call it only after IsSetupComplete, since the figure is null until its prefab has come.
    /// Touches stay locked until figure and shade both report open.
    /// </summary>
    public void UIOpenRq()
    {
        m_ClickLock = true;
        SetUIActive(true);
        m_ShadowAlpha.OpenRq(null);
        m_EmoteRenderImageCtrl!.OpenRq();
        m_Mode.Change(MODE.UI_OPEN_LOOP);
    }

    public bool IsUIOpenRq() => m_Mode.Now is MODE.UI_OPEN_LOOP;

    public void UICloseRq()
    {
        m_ClickLock = true;
        m_ShadowAlpha.CloseRq(null);
        m_EmoteRenderImageCtrl!.CloseRq();
        m_MessageCtrl.CloseRq();
        m_Mode.Change(MODE.UI_CLOSE_LOOP);
    }

    public bool IsUICloseRq() => m_Mode.Now is MODE.UI_CLOSE_LOOP;
    public bool IsMessageOpen() => m_MessageCtrl.IsOpen();
    public static bool IsExistNextMessage() => SA.m_TutorialManager != null && SA.m_TutorialManager.IsExistNextMessageWithMyPage();

    /// <summary>
    /// Takes one line off the shared queue for good. With an empty queue or no manager the balloon
    /// stays as it is.
    /// </summary>
    public void NextMessage()
    {
        if (!IsExistNextMessage())
            return;
        var message = SA.m_TutorialManager.GetNextMessageWithMyPage()!;
        m_EmoteCtrl!.PlayAnimationByMotionId(message.MotionId);
        m_MessageCtrl.Node.Active = true;
        m_MessageCtrl.SetMessageText(message.Message, true, true);
        m_MessageCtrl.AdjustMessage(CharacterViewMessageCtrl.SPRITE_BG_ID_PINK);
        m_MessageCtrl.FallOpenRq();
        m_MessageCtrl.SetWindowPosition(message.Position);
    }

    void SetUp()
    {
        (m_Canvas.Mode, m_Canvas.Camera) = (CanvasMode.Camera, Camera.Main);
        m_Canvas.SortingLayer = CANVAS_LAYER;
        SetBGLayer(CANVAS_LAYER, BackgroundOrder);
        // This replaces the viewed character in the shared state, not just for this scene;
        // character and costume get the same id.
        SVO.on_view_chara = new() { chara_id = NAVI_CHARA_ID, costume_id = NAVI_CHARA_ID };
        SVO.on_view_chara.GetClientMaster();
        m_BgCtrl.Init(BG_IMAGE);
        m_Mode.Change(MODE.SETUP_LOOP);
        ResourceUtil.LoadUIPrefab("common/illustration_view", template =>
        {
            // The load may finish after this component is destroyed; then nothing is copied.
            if (this == null)
                return;
            m_EmoteRenderImageCtrl = Node.Copy(template!, m_EmoteRoot).Get<EmoteRenderImageCtrl>()!;
            m_EmoteRenderImageCtrl.Init();
            m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION, 1f);
            m_EmoteCtrl = m_EmoteRenderImageCtrl.Driver;
            m_EmoteCtrl.Init(true);
            m_EmoteCtrl.LoadPSB(null, null);
        });
    }

    /// <summary>A picture that could not be loaded leaves the user's own background.</summary>
    void FinishSetUp()
    {
        m_BgImage.Enabled = m_BgImage.Sprite is not null;
        IsSetupComplete = true;
        m_Mode.Change(MODE.UI_CLOSE);
    }

    void Release()
    {
        MemUtil.SafeDestroy(ref m_EmoteRenderImageCtrl);
        m_EmoteCtrl = null;
    }
}

/*
 * Gathers the wired parts of the story screen behind one object, which others reach through
 * Instance. Awake fits the screen to a notch and claims Instance, Init fills in the texts, the
 * message speed and the effect colours, and InitEmoteAnimation hands over the illustrations.
 * Update drives the background fade whose state lives with the picture methods. m_SelectWindowMode
 * is shared by SetSelectWindowMode, which sets it, and mfSetEraseMode, which reads it to know
 * which window to show or hide, so the mode must be set first.
 */
using static Tomoshibi.BattleUICinemaShatter;

namespace Tomoshibi;

/// <summary>
/// The screen of a story: places, people, what is said, what can be answered.
/// It knows nothing of scripts; each operation changes one thing that one sees.
/// </summary>
public sealed partial class AdventureUI : Component
{
    public enum SelectWindowMode { OFF, NORMAL, REQUEST_PROPOSAL }

    const float IPHONEX_GO_NEXT_POSITION_X = 500f;
    static readonly Color AUTO_BUTTON_TEXT_COLOR_OFF = Color.FromBytes(75, 101, 95), AUTO_BUTTON_TEXT_COLOR_ON = Color.White;

    [Wired] BattleUICinemaShatter m_CinemaShatter = null!;
    [Wired] public ImageFadeCtrl m_Fade2D = null!;
    [Wired] AdventureMessageWindowCtrl m_AdvMessCtrl = null!;
    [Wired] AdventureWindowInput ctrlWindowTap = null!;
    [Wired] public GoNextCtrl ctrlGoNext = null!;
    [Wired] public ButtonCtrl m_BtnCtrlEventSkip = null!, m_AutoButtonCtrl = null!,
        m_BtnCtrlBackLog = null!, m_BtnCtrlBackLogReturn = null!, m_BtnCtrlErace_On = null!,
        m_BtnCtrlErace_Off = null!, m_BtnCtrlSettings = null!;
    [Wired] Image m_AutoButtonImage = null!;
    [Wired] Sprite[] m_AutoButtonSprites = [];
    [Wired] Text m_AutoButtonLabelText = null!, m_AutoButtonValueText = null!;
    [Wired] List<Text> m_EraseButtonLabelText = [];
    [Wired] Text m_EraseButtonONText = null!, m_EraseButtonOFFText = null!;
    [Wired] public Node _BackLogTop = null!;
    [Wired] Node _BackLogInsertNode = null!;
    [Wired] public ScrollView _BckLogScroolRect = null!;
    [Wired] Node m_obj_BackLogNode = null!;
    [Wired] public AdventureSelectCtrl m_AdvSelectCtrl = null!;
    [Wired] public AdventureSelectRequestCtrl m_AdvReqestProposalSelectCtrl = null!;
    [Wired] public Node m_obj_EmoteRenderImagePrefab01 = null!, m_obj_EmoteRenderImagePrefab02 = null!;
    /// <summary>What goes when the player only wants to look.</summary>
    [Wired] public List<Node> m_EraseObjects = [];
    [Wired] AdventureSettingsUICtrl m_SettingsUICtrl = null!;
    [Wired] public AdventureSpeakerLight m_SpeakerLight = null!;
    /// <summary>They grow with a screen that has a notch.</summary>
    [Wired] Node m_CCTransform = null!, m_Fade2DTransform = null!;
    [Wired(Optional = true)] Node? m_IPhoneXBottomFrame;
    bool m_IsAutoMode;
    SelectWindowMode m_SelectWindowMode;

    public static AdventureUI? Instance { get; private set; }
    public ButtonCtrl SettingsUICloseButton => m_SettingsUICtrl.CloseButton;

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            FillNotchedScreen();
        // Without a running SQ_AdventureCtrl the screen may live only below one of the two viewing
        // components. Otherwise it destroys its own node and returns before touching Instance.
        if (SQ_AdventureCtrl.Instance == null && GetInParents<SQ_Debug_EmoteCtrl>() == null && GetInParents<AssetBundleViewer>() == null)
        {
            Log.Error(Name + ": SQ_AdventureCtrl is null !:");
            EngineObject.Destroy(Node);
            return;
        }
        // The newer screen wins: the older one's node is destroyed, and Instance is overwritten
        // below.
        if (Instance != null)
        {
            Log.Error("AdventureUI is Already Created :" + Instance.Name);
            EngineObject.Destroy(Instance.Node);
        }
        Instance = this;
    }

    /// <summary>
    /// Widens the parts that must reach the edges. The message window and the background are sized
    /// by the common canvas control, while the two wired nodes and the screen effect images take
    /// one fixed scale. The bottom frame is optional, hence the null test.
    /// </summary>
    void FillNotchedScreen()
    {
        SA.m_CommonCanvasCtrl.SetIphoneXMessageWidth(m_AdvMessCtrl.Node);
        SA.m_CommonCanvasCtrl.SetIPhoneXBackgroundSize(m_BGParent);
        foreach (var node in (Node[])[m_CCTransform, m_Fade2DTransform, .. m_ScreenEffectImage.Select(static image => image.Node)])
            node.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        if (m_IPhoneXBottomFrame != null)
            m_IPhoneXBottomFrame.Active = true;
        ctrlGoNext.Node.LocalPosition = ctrlGoNext.Node.LocalPosition with { X = IPHONEX_GO_NEXT_POSITION_X };
    }

    public void Init(AdventureConst.MessageSpeed messageSpeed)
    {
        m_AdvReqestProposalSelectCtrl.Init();
        m_SettingsUICtrl.Init(messageSpeed);
        foreach (var label in m_EraseButtonLabelText)
            label.Value = text_mast_Proxy.Get_string("ADV_UI_ERASE");
        m_EraseButtonONText.Value = text_mast_Proxy.Get_string("ADV_UI_ON");
        // The auto value starts with the same word as the erase button's OFF text, in keeping with
        // m_IsAutoMode, which is false in a new screen.
        m_EraseButtonOFFText.Value = m_AutoButtonValueText.Value = text_mast_Proxy.Get_string("ADV_UI_OFF");
        m_AutoButtonLabelText.Value = text_mast_Proxy.Get_string("ADV_UI_AUTO");
        m_BtnCtrlEventSkip.SetTitle(text_mast_Proxy.Get_string("ADV_UI_SKIP"));
        // From here until mfSetEmoteCharLayerPos is called, StopEmoteShake would put a person at
        // the origin.
        Array.Clear(m_BeforeShakeCharaPosition);
        // These indices are the colour ids that ChangeScreenEffectColor takes as a number. The
        // second colour uses one value for red, green and blue, which makes it a grey.
        m_ScreenEffectColor[0] = new(AdventureConst.SCREEN_HAZE_PAST_COLOR_R,
            AdventureConst.SCREEN_HAZE_PAST_COLOR_G, AdventureConst.SCREEN_HAZE_PAST_COLOR_B, 1f);
        m_ScreenEffectColor[1] = new(AdventureConst.SCREEN_HAZE_BLUR_COLOR, AdventureConst.SCREEN_HAZE_BLUR_COLOR, AdventureConst.SCREEN_HAZE_BLUR_COLOR, 1f);
    }

    /// <summary>
    /// Both receive the same array, and m_SpeakerLight takes its indices as the layers of the
    /// speakers.
    /// </summary>
    public void InitEmoteAnimation(EmoteCtrl[] emotes)
    {
        m_SettingsUICtrl.InitEmoteAnimation(emotes);
        m_SpeakerLight.Init(emotes);
    }

    /// <summary>
    /// One fade step an update, so the length of a fade hangs on the frame rate and not on the
    /// clock.
    /// </summary>
    protected override void Update() => mfBgFadeTask();

    protected override void OnDestroy()
    {
        // A screen that was replaced in Awake may end after the newer one has taken Instance; the
        // test keeps it from clearing the newer one's entry.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    public AdventureMessageWindowCtrl mfGetMessWindowCtrlP() => m_AdvMessCtrl;
    public void mfMessWindowAllReset() => m_AdvMessCtrl.mfReset();
    /// <summary>
    /// There is room for one callback: a second call replaces the first.
    /// </summary>
    public void mfSetOnClickMessWindowCallback(Action aOnPointerClickCallback) => ctrlWindowTap.SetOnPointerClickCallback(aOnPointerClickCallback);

    /// <summary>False leaves only the picture.</summary>
    public void mfSetEraseMode(bool tIsErase)
    {
        // True brings the parts back and false takes them away, whatever the parameter's name
        // suggests.
        foreach (var part in m_EraseObjects)
            part.Active = tIsErase;
        // A choice can't be skipped, nor does it read itself.
        m_BtnCtrlEventSkip.Node.Active = m_AutoButtonCtrl.Node.Active = tIsErase && m_SelectWindowMode == SelectWindowMode.OFF;
        if (tIsErase)
            ctrlGoNext.mfOpenRq();
        // Changes the one window that belongs to the present mode. While a choice is open the
        // message window is left out, so coming back from the bare picture doesn't lay it over the
        // choice.
        switch (m_SelectWindowMode)
        {
            case SelectWindowMode.NORMAL: m_AdvSelectCtrl.mfSetVisible(tIsErase); break;
            case SelectWindowMode.REQUEST_PROPOSAL: m_AdvReqestProposalSelectCtrl.mfSetVisible(tIsErase); break;
            default: m_AdvMessCtrl.Node.Active = tIsErase; break;
        }
    }

    /// <summary>
    /// Sets the message window and the skip and auto buttons to match the mode. It doesn't open a
    /// choice window; that is up to the caller.
    /// </summary>
    public void SetSelectWindowMode(SelectWindowMode mode)
    {
        m_SelectWindowMode = mode;
        m_AdvMessCtrl.Node.Active = m_BtnCtrlEventSkip.Node.Active = m_AutoButtonCtrl.Node.Active = mode == SelectWindowMode.OFF;
    }

    public void SetActiveSettingsWindow(bool active) => m_SettingsUICtrl.SetActiveAndSaveSettings(active);
    public AdventureConst.MessageSpeed GetMessageSpeedSetting() => m_SettingsUICtrl.m_MessageSpead;

    public void ToggleAutoButton()
    {
        m_IsAutoMode = !m_IsAutoMode;
        m_AutoButtonValueText.Value = text_mast_Proxy.Get_string(m_IsAutoMode ? "ADV_UI_ON" : "ADV_UI_OFF");
        // Sprite 0 is for off and 1 for on, so at least two must be wired.
        m_AutoButtonImage.Sprite = m_AutoButtonSprites[m_IsAutoMode ? 1 : 0];
        m_AutoButtonLabelText.Color = m_AutoButtonValueText.Color = m_IsAutoMode ? AUTO_BUTTON_TEXT_COLOR_ON : AUTO_BUTTON_TEXT_COLOR_OFF;
    }

    public void ChangeCinemaShatter(CINEMA_SHATTER_MODE mode) => m_CinemaShatter.ChangeCinemaShatter(mode);

    /// <summary>
    /// Copies the wired template once for each message. The template must carry an
    /// AdventureBackLogNode, since the result of Get is used without a test. A message without text
    /// passes an empty list, so Init gets no null there.
    /// </summary>
    public void mfUpdateBacklog(ScriptCommandMessageAction scrAction, string sourceName, string voiceKey) =>
        Node.Copy(m_obj_BackLogNode, _BackLogInsertNode).Get<AdventureBackLogNode>()!.Init(scrAction._eArg_Talker,
            BaseScriptController.getTalkName(scrAction), scrAction._TextLineList ?? [], sourceName, voiceKey);
}

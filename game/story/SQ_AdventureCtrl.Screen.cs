/*
 * Brings up the story's screen, fills it with one emote view per layer, and takes those views down
 * again. LoadScreen either reuses the screen it has or asks for the prefab, in which case
 * TakeScreen goes on from there; both ways rebuild the emotes and end in GoOnLoaded, which sets
 * the next mode. m_EmoteRenderImageCtrls and m_EmoteCtrls are filled and cleared together, with
 * the layer as index.
 */
using static Tomoshibi.SQ_AdventureCtrl.MODE;

namespace Tomoshibi;

/// <summary>How the screen of a story comes and goes.</summary>
public sealed partial class SQ_AdventureCtrl
{
    void LoadScreen()
    {
        if (m_AdventureUI == null)
        {
            ResourceUtil.LoadAdventurePrefab(ScreenName, TakeScreen, false);
            return;
        }
        SetActiveCanvas(true);
        mfEmoteInit();
        GoOnLoaded();
    }

    void TakeScreen(string name, Node? template)
    {
        // The scene may be gone by now.
        if (this == null)
            return;
        var screen = template == null ? null : Node.Copy(template, m_BaseContainer).Get<AdventureUI>();
        // Covers both a prefab that did not load and a copy without an AdventureUI on it.
        if (screen == null)
        {
            HandleError(ScriptMissing);
            return;
        }
        // Must be set before mfEmoteInit, which takes its templates and parents from this field.
        m_AdventureUI = screen;
        screen.Init(m_MessageSpeed);
        screen.mfSetOnClickMessWindowCallback(OnClickMessWindow);
        screen.mfMessWindowAllReset();
        screen.mfGetMessWindowCtrlP().SetTextSendSpead(m_MessageSendSpeed);
        screen.m_BtnCtrlEventSkip.SetOnPointerClickCallback(OnClickSkip);
        screen.m_AutoButtonCtrl.SetOnPointerClickCallback(OnClickAutoMode);
        screen.m_BtnCtrlBackLog.SetOnPointerClickCallback(OnClickBackLog);
        screen.m_BtnCtrlBackLogReturn.SetOnPointerClickCallback(OnClickBackLogReturn);
        screen.m_BtnCtrlErace_On.SetOnPointerClickCallback(OnClickErase);
        screen.m_BtnCtrlErace_Off.SetOnPointerClickCallback(OnClickErase);
        screen.m_BtnCtrlSettings.SetOnPointerClickCallback(OnClickSettingsButton);
        screen.SettingsUICloseButton.SetOnPointerClickCallback(OnClickSettingsButton);
        ShowAutoMode();
        if (_tIsAutoMode)
            screen.ToggleAutoButton();
        screen.m_Fade2D.SetColor(0f, 0f, 0f);
        // The loading screen is lifted here only when the story does not start with the fade-out.
        if (m_tIsStartWithFadeOut)
            screen.m_Fade2D.StateFadeOut();
        else
        {
            screen.m_Fade2D.StateFadeIn();
            if (SA.m_ChangeViewLoadingCtrl != null)
                SA.m_ChangeViewLoadingCtrl.CloseRq();
        }
        mfEmoteInit();
        if (m_tIsCinemaCloseStart)
            screen.ChangeCinemaShatter(BattleUICinemaShatter.CINEMA_SHATTER_MODE.FAST_CLOSE);
        GoOnLoaded();
    }

    void GoOnLoaded() => ModeChange(m_tIsStopFinishLoaded ? LOAD_FINISH : SCRIPT_INIT);

    void mfEmoteInit()
    {
        // Old views go first, so a reused screen does not gather a second set. If a template is
        // missing, the arrays then stay empty and the callers still go on.
        mfEmoteFree();
        Node?[] templates = [m_AdventureUI!.m_obj_EmoteRenderImagePrefab01, m_AdventureUI.m_obj_EmoteRenderImagePrefab02];
        if (templates.Contains(null))
        {
            Log.Error("AdventureUI.prefab Attach Emote Object is Null");
            return;
        }
        // The layer indexes the two templates and the screen's bases, so LayerCount cannot exceed
        // two without another template.
        for (var layer = 0; layer < LayerCount; layer++)
        {
            var view = Node.Copy(templates[layer]!, m_AdventureUI.m_CharEmoteBases[layer]).Get<EmoteRenderImageCtrl>()!;
            view.Node.Active = true;
            view.m_EmoteCtrl.Init(true);
            view.Init();
            view.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
            view.Node.LocalScale = Vector3.One;
            view.Node.LocalPosition = default;
            m_EmoteRenderImageCtrls[layer] = view;
            m_EmoteCtrls[layer] = view.m_EmoteCtrl;
            // Views are active only while they are set up, and wait hidden afterwards.
            view.Node.Active = false;
        }
        // The spread makes a new collection, so Array.Clear in mfEmoteFree does not blank the one
        // handed over.
        m_AdventureUI.InitEmoteAnimation([.. m_EmoteCtrls!]);
    }

    void mfEmoteFree()
    {
        foreach (var view in m_EmoteRenderImageCtrls)
            if (view != null)
                EngineObject.Destroy(view.Node);
        Array.Clear(m_EmoteCtrls);
        Array.Clear(m_EmoteRenderImageCtrls);
    }

    void AllDestroyGameObjectAndCtrl()
    {
        // Lets go of the views before the collection below, so that they no longer hold on to
        // memory through these arrays.
        mfEmoteFree();
        if (m_UIParent != null)
            m_UIParent.Camera = null;
        _ = MemUtil.Collect(false);
    }
}

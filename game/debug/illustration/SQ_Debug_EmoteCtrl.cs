/*
 * Runs an illustration viewer as a state machine that Update steps. Begin prepares the scene, the
 * screen arrives through a load callback, and BindPanels wires the panels once an EmoteCtrl
 * exists; then the machine rests in INPUT_WAIT. Choosing a file only stores its name, and the load
 * button starts the load modes, after which ShowPerson places the person, refills the animation
 * lists and gives input back. The handlers share the chosen file, its id and the two timeline
 * labels.
 */
using static Tomoshibi.SQ_Debug_EmoteCtrl.MODE;

namespace Tomoshibi;

/// <summary>Anybody's illustration on the screen of a story: loaded, moved, with all faces, gestures and signs.</summary>
public sealed class SQ_Debug_EmoteCtrl : Component
{
    /// <summary>
    /// The INIT modes do one thing and move on, and the LOOP modes wait until their guard in Update
    /// holds. NONE, INPUT_WAIT and CLOSE have no case there, so the machine stays in them until a
    /// handler changes the mode.
    /// </summary>
    public enum MODE { NONE, START, UI_LOAD_INIT, UI_LOAD_LOOP, INPUT_INIT, INPUT_WAIT, EMOTE_LOAD_INIT, EMOTE_LOAD_LOOP, CLOSE }

    const string ScreenName = "AdventureUI", ScreenMissing = "errors.adv.scriptloadfailued";
    const string Evolved = "epsb", Illustration = "psb";
    const int MainTimelines = 0, DiffTimelines = 1;
    const float ScalePower = 5f, MovePower = 0.25f;

    [Wired] Node m_UIParent = null!;
    [Wired] DebugEmoteMainMenuCtrl m_DebugEmoteMainMenuCtrl = null!;
    [Wired] DebugEmoteLoadCtrl m_DebugEmoteLoadCtrl = null!;
    [Wired] DebugEmoteAnimSelectCtrl m_DebugEmoteAnimSelectCtrl = null!;
    [Wired] DebugEmoteEffectSelectCtrl m_DebugEmoteEffectSelectCtrl = null!;
    [Wired] CharacterViewInputCtrl m_CharacterViewInputCtrl = null!;

    readonly SceneModes<MODE> m_Mode = new();
    readonly BaseDebug m_BaseDebug = new();
    AdventureUI? m_AdventureUI;
    EmoteRenderImageCtrl? m_EmoteImageCtrl;
    EmoteCtrl? m_EmoteCtrl;
    /// <summary>
    /// m_EraceUI flips with each OnClickErace. m_ClickLock is set by CloseRq and lifted in
    /// INPUT_INIT, and it blocks the load button.
    /// </summary>
    bool m_EraceUI, m_ClickLock;
    string m_FileName = "", m_FileID = "", m_MainTimeLineLabel = "", m_DiffTimeLineLabel = "";
    /// <summary>
    /// The running copy of the view's local scale, from which pinches count on; it has to be reset
    /// together with the node.
    /// </summary>
    Vector3 m_Scale;

    public bool IsFinish => m_Mode.Now == CLOSE;

    protected override void Start() => Run();

    public void Run() => m_Mode.Change(START);

    public void CloseRq()
    {
        m_ClickLock = true;
        m_Mode.Change(CLOSE);
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case START: Begin(); break;
            case UI_LOAD_INIT:
                // The mode changes before the request, so that a load which fails at once does not
                // have its error handling overwritten by the loop mode.
                m_Mode.Change(UI_LOAD_LOOP);
                ResourceUtil.LoadAdventurePrefab(ScreenName, TakeScreen, false);
                break;
            // AddView sets m_EmoteCtrl at the end of a successful screen load; a failed one leaves
            // it null, and this case does not run.
            case UI_LOAD_LOOP when m_EmoteCtrl != null: BindPanels(); break;
            case INPUT_INIT:
                m_ClickLock = false;
                m_Mode.Change(INPUT_WAIT);
                break;
            // Only OnCharaLoadButton leads here, and only from INPUT_WAIT, which lies behind
            // BindPanels; so m_EmoteCtrl has been set by then.
            case EMOTE_LOAD_INIT:
                m_EmoteCtrl!.LoadPSB(m_FileName, null);
                m_Mode.Change(EMOTE_LOAD_LOOP);
                break;
            case EMOTE_LOAD_LOOP when m_EmoteCtrl!.IsLoadedFile(): ShowPerson(m_EmoteCtrl); break;
        }
    }

    void Begin()
    {
        SA.m_HeaderCtrl.Init(true, true);
        DebugScene.LiftCurtains();
        OutGameUtility.EnabledMultiTouch(true);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnCloseScene);
        // The panels stay closed until BindPanels has given their buttons something to do and
        // opens the menu.
        foreach (var panel in (DebugEmotePanel[])[m_DebugEmoteMainMenuCtrl, m_DebugEmoteLoadCtrl, m_DebugEmoteAnimSelectCtrl, m_DebugEmoteEffectSelectCtrl])
            panel.Close();
        m_Mode.Change(UI_LOAD_INIT);
    }

    /// <summary>
    /// Answers the screen load. A missing template, or a copy that lacks the AdventureUI or its
    /// emote view, is reported as an error with a handler that returns to the title. Otherwise the
    /// copy is initialised first and gets its character view last.
    /// </summary>
    void TakeScreen(string name, Node? template)
    {
        // The scene may be gone by now.
        if (this == null)
            return;
        var screen = template == null ? null : Node.Copy(template, m_UIParent).Get<AdventureUI>();
        if (screen == null || screen.m_obj_EmoteRenderImagePrefab01 == null)
        {
            m_Mode.HandleError(ScreenMissing, static _ => SA.m_SQManager.ReturnTitle());
            return;
        }
        screen.Node.MoveToBack();
        m_AdventureUI = screen;
        screen.Init(AdventureConst.MessageSpeed.NORMAL);
        screen.mfMessWindowAllReset();
        // There is no story that they could lead.
        foreach (var button in (ButtonCtrl[])[screen.m_BtnCtrlEventSkip, screen.m_AutoButtonCtrl, screen.m_BtnCtrlBackLog, screen.m_BtnCtrlSettings])
            button.SetInteractive(false);
        screen.m_BtnCtrlErace_On.SetOnPointerClickCallback(OnClickErace);
        screen.m_BtnCtrlErace_Off.SetOnPointerClickCallback(OnClickErace);
        // On the first load this flips m_EraceUI from false to true, which shows the Off button
        // and hides the On button and the choices. It needs m_AdventureUI, set above.
        OnClickErace();
        screen.m_Fade2D.SetColor(0f, 0f, 0f);
        screen.m_Fade2D.StateFadeOut();
        AddView(screen);
    }

    void AddView(AdventureUI screen)
    {
        var view = Node.Copy(screen.m_obj_EmoteRenderImagePrefab01, screen.m_CharEmoteBases[0]).Get<EmoteRenderImageCtrl>()!;
        view.Init();
        m_EmoteImageCtrl = view;
        // The reset returns early while m_EmoteImageCtrl is null, so the field is set first. It
        // also lifts m_Scale from its zero default to one; without that the first pinch would
        // count from zero.
        OnResetCharacterTransformButton();
        view.OpenRq();
        m_EmoteCtrl = view.m_EmoteCtrl;
        m_EmoteCtrl.Init(false);
    }

    void BindPanels()
    {
        m_CharacterViewInputCtrl.Init(null);
        // Taps get empty handlers; drags and pinches are the gestures that have an effect here.
        m_CharacterViewInputCtrl.SetClickCallback(static _ => { });
        m_CharacterViewInputCtrl.SetDoubleClickCallback(static () => { });
        m_CharacterViewInputCtrl.SetMoveCallback(OnCharacterMove);
        m_CharacterViewInputCtrl.SetScaleCallback(OnCharacterScale);
        m_EmoteCtrl!.SetOuterForce(Vector2.Zero);

        var menu = m_DebugEmoteMainMenuCtrl;
        menu.m_CharaSelectButton.SetOnPointerClickCallback(OnCharaSelectOpenButton);
        menu.m_AnimSelectButton.SetOnPointerClickCallback(OnAnimSelectOpenButton);
        menu.m_EffectSelectButton.SetOnPointerClickCallback(OnEffectSelectOpenButton);
        menu.m_SetInputEnableButton.SetOnPointerClickCallback(OnSetEnableEmoteInputButton);
        menu.m_ResetCharacterTransformButton.SetOnPointerClickCallback(OnResetCharacterTransformButton);
        menu.m_SceneCloseButton.SetOnPointerClickCallback(OnCloseScene);
        menu.SetInputEnableText(m_CharacterViewInputCtrl.IsTouchable());

        m_DebugEmoteLoadCtrl.Init(SA.m_AssetBundleManager.GetAssetFileNameList("character", Illustration, ".bytes"), OnCharaSelectButton);
        m_DebugEmoteLoadCtrl.m_LoadButton.SetOnPointerClickCallback(OnCharaLoadButton);
        // The close buttons take the same handler as the menu's open buttons, because Switch works
        // in both directions.
        m_DebugEmoteLoadCtrl.m_CloseButton.SetOnPointerClickCallback(OnCharaSelectOpenButton);
        m_DebugEmoteAnimSelectCtrl.m_PlayAnimationButton.SetOnPointerClickCallback(OnPlayAnimationButton);
        m_DebugEmoteAnimSelectCtrl.m_CloseButton.SetOnPointerClickCallback(OnAnimSelectOpenButton);
        m_DebugEmoteEffectSelectCtrl.Init(OnPlayEffectButton);
        m_DebugEmoteEffectSelectCtrl.m_ClearButton.SetOnPointerClickCallback(OnClearEffectButton);
        m_DebugEmoteEffectSelectCtrl.m_CloseButton.SetOnPointerClickCallback(OnEffectSelectOpenButton);
        menu.Open();
        m_Mode.Change(INPUT_INIT);
    }

    void ShowPerson(EmoteCtrl person)
    {
        // The pattern needs a row with at least two position numbers. A missing row or a shorter
        // list ends in the else branch, which puts the person at the origin with scale 1.
        if (chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(m_FileID) is { adv_emote_position: [var x, var y, ..] } row)
            person.Place(new(x, y), row.adv_emote_scale);
        else
        {
            m_BaseDebug.LogError("座標データが見つかりません");
            person.Place(Vector2.Zero, 1f);
        }
        person.ChangeEmoteQuality();
        // The old labels name timelines of the previous illustration, so they are dropped before
        // the lists are filled for the new one.
        m_MainTimeLineLabel = m_DiffTimeLineLabel = "";
        m_DebugEmoteAnimSelectCtrl.Init(person.GetTimelineLabels(MainTimelines), person.GetTimelineLabels(DiffTimelines),
            chara_anime_mast_Proxy.Get_chara_anim_mast_VOs(m_FileID), OnMainTimelineSelectButton, OnDiffTimelineSelectButton, OnAnimMastSelectButton);
        // Loading turns touch on even if it was switched off before, so the label is set to match.
        m_CharacterViewInputCtrl.Open();
        m_DebugEmoteMainMenuCtrl.SetInputEnableText(true);
        person.SetColor(Color.White);
        m_Mode.Change(INPUT_INIT);
    }

    public void OnCharaSelectOpenButton() => Switch(m_DebugEmoteLoadCtrl);
    public void OnAnimSelectOpenButton() => Switch(m_DebugEmoteAnimSelectCtrl);
    public void OnEffectSelectOpenButton() => Switch(m_DebugEmoteEffectSelectCtrl);

    /// <summary>
    /// Swaps the given panel with the main menu. If the panel is closed, the menu closes and the
    /// panel opens; if it is open, the same call brings the menu back.
    /// </summary>
    void Switch(DebugEmotePanel panel)
    {
        var (closed, opened) = panel.IsOpen ? (panel, (DebugEmotePanel)m_DebugEmoteMainMenuCtrl) : (m_DebugEmoteMainMenuCtrl, panel);
        closed.Close();
        opened.Open();
    }

    public void OnCharaSelectButton(string fileName)
    {
        m_FileName = fileName;
        // The evolved marker contains the plain one and is tried first: c01001epsb becomes c01001,
        // where the plain replacement would leave c01001e. A name with neither marker gets an
        // empty id.
        m_FileID = fileName.Contains(Evolved, StringComparison.Ordinal) ? fileName.Replace(Evolved, "", StringComparison.Ordinal)
            : fileName.Contains(Illustration, StringComparison.Ordinal) ? fileName.Replace(Illustration, "", StringComparison.Ordinal) : "";
    }

    public void OnCharaLoadButton()
    {
        // A press while something loads, or after CloseRq, is dropped and not kept for later.
        if (m_ClickLock || m_Mode.Now != INPUT_WAIT)
            return;
        if (m_FileName.Length == 0)
            m_BaseDebug.LogError("キャラが選択されていません");
        else
            m_Mode.Change(EMOTE_LOAD_INIT);
    }

    public void OnMainTimelineSelectButton(string label) => m_MainTimeLineLabel = label;
    public void OnDiffTimelineSelectButton(string label) => m_DiffTimeLineLabel = label;
    public void OnPlayAnimationButton() => m_EmoteCtrl!.PlayAnimation(m_MainTimeLineLabel, m_DiffTimeLineLabel, true);

    public void OnAnimMastSelectButton(int motionId)
    {
        // Cleared so that a later press on play does not bring back timelines picked before this
        // motion.
        m_MainTimeLineLabel = m_DiffTimeLineLabel = "";
        m_EmoteCtrl!.PlayAnimationByCharAnimeMaster(m_FileID, motionId, false);
    }

    public void OnPlayEffectButton(int effect)
    {
        if (m_FileName.Length == 0)
            m_BaseDebug.LogError("キャラが選択されていません");
        else if (chara_effect_mast_Proxy.Get_chara_effect_mast_VO(m_FileID, effect) is null)
            m_BaseDebug.LogError("エフェクトデータが見つかりません");
        else
        {
            // The running effect is cleared only after the new one has been found in the table, so
            // a request that fails leaves it on the screen.
            OnClearEffectButton();
            m_AdventureUI!.ShowCharEffect(0, m_FileID, effect, 1f);
        }
    }

    public void OnClearEffectButton() => m_AdventureUI!.ClearCharEffects(0);

    public void OnSetEnableEmoteInputButton()
    {
        if (m_CharacterViewInputCtrl.IsTouchable())
            m_CharacterViewInputCtrl.Close();
        else
            m_CharacterViewInputCtrl.Open();
        m_DebugEmoteMainMenuCtrl.SetInputEnableText(m_CharacterViewInputCtrl.IsTouchable());
    }

    public void OnResetCharacterTransformButton()
    {
        if (m_EmoteImageCtrl == null)
            return;
        m_EmoteImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
        m_EmoteImageCtrl.Node.LocalPosition = Vector3.Zero;
        m_EmoteImageCtrl.Node.LocalScale = m_Scale = Vector3.One;
    }

    public void OnClickErace()
    {
        m_EraceUI = !m_EraceUI;
        m_AdventureUI!.m_BtnCtrlErace_On.Node.Active = !m_EraceUI;
        m_AdventureUI.m_BtnCtrlErace_Off.Node.Active = m_EraceUI;
        m_AdventureUI.mfSetEraseMode(!m_EraceUI);
        m_AdventureUI.m_AdvSelectCtrl.mfSetVisible(!m_EraceUI);
    }

    /// <summary>Fingers that come together are a positive amount.</summary>
    public void OnCharacterScale(float amount)
    {
        // An amount of 0.1 takes 0.1 * 5 = 0.5 off X and Y, so a scale of 1 becomes 0.5. Spreading
        // fingers give a negative amount and enlarge the view. Z keeps its value.
        m_Scale -= new Vector3(amount * ScalePower, amount * ScalePower, 0f);
        m_EmoteImageCtrl!.Node.LocalScale = m_Scale;
    }

    /// <summary>
    /// The view follows at a quarter of the movement: (40, 8) shifts it by (10, 2).
    /// </summary>
    public void OnCharacterMove(Vector2 move) => m_EmoteImageCtrl!.Node.LocalPosition += new Vector3(move * MovePower, 0f);

    /// <summary>
    /// Nothing changes until the player confirms: only then is the multi-touch that Begin enabled
    /// turned off again and the mode set to CLOSE. The other button merely closes the dialog.
    /// </summary>
    public void OnCloseScene() => SA.m_CommonDialogCtrl.OpenRq(CommonDialogCtrl.TYPE_SMALL, "デバッグ終了確認", "デバッグシーンを終了してタイトルに戻ります", true, "終わる", () =>
    {
        OutGameUtility.EnabledMultiTouch(false);
        SA.m_SQManager.ReturnTitle();
        m_Mode.Change(CLOSE);
    }, false, "", null, true, "続ける", SA.m_CommonDialogCtrl.CloseRq, true, true);
}

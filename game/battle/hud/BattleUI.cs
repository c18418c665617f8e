/*
 * Sets up the fight's display, keeps it current and takes it down again. Awake claims Instance and
 * writes the labels; Init then binds the players, skills and pools and sets isInitialized last,
 * before which Update does nothing. In each frame Update moves panels and fades, and
 * LateUpdateAfterCamera follows for what hangs on places in the world. SwitchReset, ResetFaces and
 * ResetForRetry rebind the same buttons to other players or values without building them anew.
 * OnDestroy gives up Instance and the panels made along the way.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>The display over a fight, and the one way to everything in it.</summary>
[Order(-19)]
public sealed partial class BattleUI : Component
{
    /// <summary>
    /// PlayWipeAnimation uses these names as animator triggers, so renaming one here means renaming
    /// its trigger too.
    /// </summary>
    public enum WipeType { OpenLeftToRight, OpenRightToLeft, CloseLeftToRight, CloseRightToLeft, ForceClose }

    /// <summary>What a long display has beyond the part that carries the display over the fight.</summary>
    static readonly Vector2 IPHONEX_ANCHORS_MIN = new(0.06f);
    const float IPHONEX_SWITCH_POSY_OFFSET = -42f;

    [Wired] CanvasGroup m_CanvasGroup = null!, m_LeftButtonPanel = null!;
    [Wired(Optional = true)] BattleWoodenDummyUICtrl? m_BattleWoodenDummyUICtrl;
    [Wired(Optional = true)] Node? m_BattleExtraUIRect;
    [Wired] BattleUIScreenFade m_Screenfade = null!;
    [Wired] BattleUIScreenCaptureEffect m_ScreenCaptureEffect = null!;
    [Wired] Animator m_WipeAnimator = null!;
    [Wired] BattleStickController m_StickController = null!;
    [Wired] ScaleButton2D m_AttackButton = null!;
    [Wired] BattleUISkillButton[] m_SkillButton = [];
    [Wired] BattleUISuperSkillButton m_SuperSkilllButton = null!;
    [Wired] BattleUIComboRing m_ComboRing = null!;
    [Wired] BattleUICharacterFace m_CharacterFace = null!;
    [Wired] BattleUICharacterSwitchButton[] m_CharacterSwitchButton = [];
    [Wired] BattleUIComboCount m_Combo = null!;
    [Wired] ButtonCtrl m_PauseButton = null!, m_AutoButton = null!;
    [Wired] Text m_PauseButtonText = null!;
    [Wired(Optional = true)] Sprite? m_RetireButtonImage;
    [Wired] Text[] m_AutoButtonTexts = [];
    [Wired] Text m_BossNameOverlay = null!, m_BossNameRubyOverlay = null!, m_DefenseNameOverlay = null!,
        m_DefenseNameRubyOverlay = null!, m_DefenseNameEffectOverlay = null!;
    [Wired] Animator m_BossNameAnimator = null!, m_DefenseNameAnimator = null!;
    /// <summary>Lies over the buttons while whom they steer is down.</summary>
    [Wired] Node m_ClickGuard = null!;
    [Wired] Node m_DropEffectRoot = null!;
    [Wired] BattleUIGaugeUp m_BattleUIGaugeUp = null!;
    /// <summary>Whatever in them hangs on a place in the world counts on the whole screen.</summary>
    [Wired(Optional = true)] Node[] m_ResetCanvasBoundsTargets = [];

    /// <summary>
    /// Filled by LoadBattleExtraUI. Entries may be destroyed elsewhere, hence the null checks
    /// wherever the list is walked.
    /// </summary>
    readonly List<BattleExtraUICtrl> m_ExtraUICtrl = [];
    readonly BattleEventObjectColor m_FadeColor = new();
    TutorialSideboardWindowCtrl? m_SideBoardCtrl;
    Canvas? m_Canvas;
    bool isInitialized;

    /// <summary>Null outside a battle.</summary>
    public static BattleUI? Instance { get; private set; }

    public bool StopCount { get; set; }
    public CanvasGroup UICanvasGroup => m_CanvasGroup;
    public CanvasGroup LeftButtonPanel => m_LeftButtonPanel;
    public BattleUIScreenFade Screenfade => m_Screenfade;
    public BattleUIScreenCaptureEffect ScreenCaptureEffect => m_ScreenCaptureEffect;
    public BattleStickController StickController => m_StickController;
    public ScaleButton2D AttackButton => m_AttackButton;
    public BattleUISkillButton[] SkillButtons => m_SkillButton;
    public BattleUISuperSkillButton SuperSkilllButton => m_SuperSkilllButton;
    public BattleUIComboRing ComboRing => m_ComboRing;
    public BattleUICharacterFace CharacterFace => m_CharacterFace;
    public BattleUICharacterSwitchButton[] CharacterSwitchButtons => m_CharacterSwitchButton;
    public BattleUIComboCount Combo => m_Combo;
    public ButtonCtrl PauseButton => m_PauseButton;
    public ButtonCtrl AutoButton => m_AutoButton;
    public Text BossNameOverlay => m_BossNameOverlay;
    public Text BossNameRubyOverlay => m_BossNameRubyOverlay;
    public Animator BossNameAnimator => m_BossNameAnimator;
    public Text DefenseNameOverlay => m_DefenseNameOverlay;
    public Text DefenseNameRubyOverlay => m_DefenseNameRubyOverlay;
    public Text DefenseNameEffectOverlay => m_DefenseNameEffectOverlay;
    public Animator DefenseNameAnimator => m_DefenseNameAnimator;
    public Node DropEffectRoot => m_DropEffectRoot;
    public BattleUIGaugeUp BattleUIGaugeUp => m_BattleUIGaugeUp;
    public TutorialSideboardWindowCtrl? SideBoardCtrl => m_SideBoardCtrl;

    /// <summary>It is there, and takes touches.</summary>
    public bool IsAlphaFade => m_CanvasGroup.BlocksTouches;
    public bool IsEndWipeAnimation => m_WipeAnimator.RestsIn("Closed");
    /// <summary>
    /// The canvas is looked up in Init; until then the distance is 1.
    /// </summary>
    public float GetCanvasPlaneDistance() => m_Canvas == null ? 1f : m_Canvas.PlaneDistance;

    /// <summary>
    /// The null is waved through here, so use it while a battle exists; Awake tests the real
    /// Instance before its first use.
    /// </summary>
    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    protected override void Awake()
    {
        // Without a battle the node removes itself and never becomes Instance.
        if (SQ_BattleCtrl.Instance == null)
        {
            Destroy(Node);
            return;
        }
        if (Battle.IsIphoneX)
            FitToLongScreen();
        // The newcomer wins. The old display's OnDestroy compares Instance with itself, so it does
        // not wipe out the new entry if it runs after the assignment below.
        if (Instance != null)
            Destroy(Instance.Node);
        foreach (var guide in (Animator[])[m_BattleGuideGoRight, m_BattleGuideGoLeft])
            guide.SetTrigger("ForceClose");
        Instance = this;
        m_EnemyDataGroup.Active = false;
        if (m_EnemyHpBreak != null)
            m_EnemyHpBreak.Node.Active = false;
        m_FadeColor.Init(m_CanvasGroup.Node);
        WriteLabels();
        m_EnemyHp.Init(null);
        m_EnemyBuff.Init(null, null);
        // Read before anything recolours the clock, so that the colour set in the scene can be
        // restored.
        m_DefaultGameTimeColor = m_GameTime.Color;
    }

    void FitToLongScreen()
    {
        m_WipeAnimator.Node.AnchorMin = -IPHONEX_ANCHORS_MIN;
        SA.m_CommonCanvasCtrl.SetIphoneXFullScreen(m_Screenfade.Node);
        // Shifts from the present position, so a second call would move the buttons another 42
        // down.
        foreach (var button in m_CharacterSwitchButton)
            button.Node.LocalPosition += new Vector3(0f, IPHONEX_SWITCH_POSY_OFFSET, 0f);
    }

    void WriteLabels()
    {
        m_GameTimeText.Value = text_mast_Proxy.Get_string("BATTLE_TEXT_UI_TIME_LIMIT");
        m_WaveText.Value = text_mast_Proxy.Get_string("BATTLE_TEXT_UI_WAVE");
        m_EnemyNumText.Value = text_mast_Proxy.Get_string("BATTLE_TEXT_UI_ENEMY_NUM");
        m_EnemyLvText.Value = text_mast_Proxy.Get_string("BATTLE_TEXT_UI_ENEMY_LV");
        m_PauseButtonText.Value = text_mast_Proxy.Get_string(Battle.IsCoop ? "BATTLE_RETIRE_BTN_TEXT" : "BATTLE_AUTO_STOP");
        if (Battle.IsCoop && m_RetireButtonImage is not null)
            m_PauseButton.SetImageSprite(m_RetireButtonImage);
        // The position in this list is the position in m_AutoButtonTexts, which may hold up to
        // three texts; a fourth would run past the end.
        string[] auto = ["BATTLE_AUTO_OFF", "BATTLE_AUTO_ON", "BATTLE_AUTO_ON_DOUBLE"];
        for (var i = 0; i < m_AutoButtonTexts.Length; i++)
            m_AutoButtonTexts[i].Value = text_mast_Proxy.Get_string(auto[i]);
    }

    /// <summary>
    /// Meant to run once for each display: FillPools appends, so a second call would add another
    /// full set of copies.
    /// </summary>
    public void Init(BattlePlayer player, string areaName, string questName)
    {
        // These nodes are resized before anything below is bound to them.
        if (Battle.IsIphoneX)
            foreach (var target in m_ResetCanvasBoundsTargets)
                ResetCanvasBounds.ResetRectTransformToScreenSize(target, 0);
        m_CharacterFace.Init(player);
        BindSwitchButtons();
        m_SuperSkilllButton.Init(player);
        for (var i = 0; i < m_SkillButton.Length; i++)
        {
            // A player with fewer skills than there are buttons gives null here, and the spare
            // buttons are hidden. With two skills and three buttons, the third goes.
            var skill = player.Skills.ElementAtOrDefault(i);
            m_SkillButton[i].Node.Active = skill is not null;
            m_SkillButton[i].Init(skill);
        }
        OnChangeAutoMode(Battle.AutoMode);
        FillPools();
        m_Combo.Init();
        m_BattleUIGaugeUp.Init();
        OnAddDrop();
        // Follows OnAddDrop so that hiding the groups has the last word.
        if (Battle.IsOsd)
            m_NomalDropGroup.Active = m_GoldDropGroup.Active = false;
        m_Canvas = Node.GetInParents<Canvas>();
        IsEnabledInput(true);
        m_StickController.InputCommand.InitParamsFromGameConstMast();
        ChooseDummyIcon(player);
        // Set last, since Update would otherwise touch parts that are not bound yet.
        isInitialized = true;
    }

    void BindSwitchButtons()
    {
        // In coop, everyone but the player at this device, each with the original place in the
        // party. That place must be noted before the filter, because FieldPlayers is read by it.
        // Null means no coop party.
        var others = SVO.battle_coop_party is { } party
            ? party.PlayerList.Select(static (member, index) => (Member: member, Index: index)).Where(static entry => !entry.Member.self).ToArray()
            : null;
        for (var i = 0; i < m_CharacterSwitchButton.Length; i++)
        {
            var button = m_CharacterSwitchButton[i];
            // For a party of A, oneself and C, the others are A with 0 and C with 2. Button 0 then
            // shows FieldPlayers[0], button 1 shows FieldPlayers[2], and a third button gets
            // nobody and is hidden. Alone, GetSwitchCharacter decides and there is no member.
            var (shown, member) = others is null ? (Battle.GetSwitchCharacter(i), null)
                : i < others.Length ? (Battle.FieldPlayers[others[i].Index], others[i].Member)
                : default;
            button.Node.Active = shown != null;
            if (shown != null)
                button.Init(shown, member);
        }
    }

    void ChooseDummyIcon(BattlePlayer player)
    {
        // Either of the two buffs is enough, but the hiding one overrules both.
        if (m_BattleWoodenDummyUICtrl != null && (player.HasBuff(BUFF_ID.WOODEN_DUMMY) || player.HasBuff(BUFF_ID.BUFF_COUNT_UI))
            && !player.HasBuff(BUFF_ID.WOODEN_DUMMY_ICON_HIDDEN))
            m_BattleWoodenDummyUICtrl.ChangeWoodenDummyIcon();
    }

    protected override void Update()
    {
        if (!isInitialized)
            return;
        // Touches the panel only for a dead enemy: it stays while the body is still fading and
        // goes when the alpha reaches 0. A living enemy's panel is left as ShowBossHp set it.
        if (m_ShowDataEnemy != null && m_ShowDataEnemy.IsDead && m_ShowDataEnemy.AnimEventObjectColor is { } color)
            m_EnemyDataGroup.Active = color.Current.A > 0f;
        if (m_BattleWoodenDummyUICtrl != null)
            m_BattleWoodenDummyUICtrl.DisplayUpdate();
        BattleExtraUIUpdate();
        UpdateGameTime();
        // Without a player the guard keeps its last state.
        if (Battle.Player != null)
            m_ClickGuard.Active = Battle.Player.IsDead;
        // The two fades run on different clocks, one that leaves out the pause and one that leaves
        // out the time scale, so they should not be merged.
        m_FadeColor.UpdateManual(Battle.GameDeltTimeNoPause);
        m_Screenfade.UpdateManual(Battle.GameDeltTimeNoScale);
        // Undoes what Fade did for the left panel, once the whole display is opaque again: the
        // panel fades with its parent and the pause button returns to it. Checked after the fade's
        // step, not before, so a fade out begun in this frame has had its turn.
        if (m_LeftButtonPanel.IgnoresParentGroups && m_CanvasGroup.Alpha >= 1f)
        {
            m_LeftButtonPanel.IgnoresParentGroups = false;
            m_PauseButton.Node.SetParent(m_LeftButtonPanel.Node);
        }
        m_EnemyBuff.UpdateManual();
    }

    public void LateUpdateAfterCamera()
    {
        // Expects to be called once the camera stands where it will be drawn from. Sleeping pool
        // entries are skipped.
        foreach (var number in m_DamageNumbers)
            if (number.Node.Active)
                number.LateUpdateAfterCamera();
        SpreadSigns();
    }

    /// <param name="isShowLeftPanelOnly">Pause and auto stay; the pause button itself goes with the rest.</param>
    /// <param name="isBeforeAdv">A story begins: nothing stays.</param>
    public void Fade(bool isIn, float time, bool isShowLeftPanelOnly, bool isBeforeAdv)
    {
        // This case wins if both flags are set. With neither, the left panel keeps the mode it
        // had. The pause button must leave the panel here, or it would stay visible along with it.
        if (isShowLeftPanelOnly)
        {
            ShowLeftPanel(true);
            m_PauseButton.Node.SetParent(m_CanvasGroup.Node);
        }
        else if (isBeforeAdv)
            ShowLeftPanel(false);
        m_Combo.OnFade(isIn);
        m_BattleUIGaugeUp.OnFade(isIn);
        // Changes at once, while the alpha takes the given time. Fading out over 0.5, the display
        // ignores touches from the first moment.
        m_CanvasGroup.BlocksTouches = isIn;
        m_FadeColor.ColorToUpdate(Color.White.WithAlpha(isIn ? 1f : 0f), time, 1f);
    }

    public void ShowLeftPanel(bool flg)
    {
        // True lets the panel stay visible while the display around it fades; false makes it fade
        // along. Its own alpha is full in either case, so that the parent alone decides.
        m_LeftButtonPanel.IgnoresParentGroups = flg;
        m_LeftButtonPanel.Alpha = 1f;
    }

    public void PlayWipeAnimation(WipeType wipeType, bool isUnscaleTime)
    {
        m_WipeAnimator.SetTrigger(wipeType.ToString());
        m_WipeAnimator.Clock = isUnscaleTime ? AnimatorClock.Unscaled : AnimatorClock.Normal;
    }

    public void SwitchReset(BattlePlayer inPlayer, BattlePlayer outPlayer, int index)
    {
        m_CharacterFace.Reset(inPlayer);
        // The button pressed now offers the one who left. In coop the buttons stand for other
        // members of the party, so they are not exchanged and index goes unused.
        if (!Battle.IsCoop)
            m_CharacterSwitchButton[index].Reset(outPlayer, false);
        ResetSkillButtons(inPlayer);
        ChooseDummyIcon(inPlayer);
    }

    void ResetSkillButtons(BattlePlayer player)
    {
        m_SuperSkilllButton.Reset(player, false);
        for (var i = 0; i < m_SkillButton.Length; i++)
        {
            var skill = player.Skills.ElementAtOrDefault(i);
            m_SkillButton[i].Node.Active = skill is not null;
            // Unlike Init, a hidden button is not told about a missing skill and keeps its former
            // one.
            if (skill is not null)
                m_SkillButton[i].Reset(skill);
        }
    }

    public void BackGroundConditionChange(BattlePlayer player)
    {
        // A player whom no button shows changes nothing.
        foreach (var button in m_CharacterSwitchButton)
            if (button.Player == player)
                button.Reset(player, true);
    }

    /// <summary>Everybody's health is another at once.</summary>
    public void ResetFaces()
    {
        if (Battle.Player != null)
            m_CharacterFace.Reset(Battle.Player);
        if (!Battle.IsCoop)
            for (var i = 0; i < Math.Min(m_CharacterSwitchButton.Length, Battle.BackGroundPlayers.Count); i++)
                m_CharacterSwitchButton[i].Reset(Battle.BackGroundPlayers[i], false);
    }

    public void ResetForRetry()
    {
        if (Battle.Player.Alive() is not { } player)
            return;
        ResetFaces();
        ResetSkillButtons(player);
        // Emptied before OnAddDrop, so that the drops of the last try are no longer in the list
        // when it runs.
        SVO.m_QuestRegisterBattleVO.m_Drop.Clear();
        OnAddDrop();
        m_Screenfade.Reset();
        CloseDeadEndBossHp();
        HideGuidGo();
    }

    /// <summary>Some people have a display of their own.</summary>
    public IEnumerator LoadBattleExtraUI()
    {
        // Panels from an earlier load go first, or a second run would show them twice.
        DestroyExtraUI();
        // The ids are compared exactly and nothing is trimmed, so a space after a comma would keep
        // a player from matching.
        var known = game_const_mast_Proxy.Get_string("HAVE_ONLY_UI_CHARALIST").Split(',');
        foreach (var player in Battle.AllPlayer)
        {
            if (player == null || player.CharacterType != BattleCharacterBase.CHARACTER_TYPE.PLAYER || !known.Contains(player.Id))
                continue;
            // A fresh flag for each player, caught by the callback below. The loads thus run one
            // after another.
            var isLoaded = false;
            ResourceUtil.LoadBattleExtraUIPrefab(player.Id, template =>
            {
                // Set before the checks, so that a missing prefab or panel still ends the wait;
                // the player then simply has no extra display.
                isLoaded = true;
                if (template == null || Node.Copy(template, m_BattleExtraUIRect).Get<BattleExtraUICtrl>() is not { } panel)
                    return;
                panel.Init(player);
                panel.Node.Active = true;
                m_ExtraUICtrl.Add(panel);
            });
            // If the callback has already come, no frame is lost. Otherwise the coroutine looks
            // again in each frame.
            while (!isLoaded)
                yield return null;
        }
    }

    public void BattleExtraUIUpdate()
    {
        foreach (var panel in m_ExtraUICtrl)
            if (panel != null)
                panel.DisplayUpdate();
    }

    public void DestroyExtraUI()
    {
        foreach (var panel in m_ExtraUICtrl)
            if (panel != null)
                Destroy(panel.Node);
        m_ExtraUICtrl.Clear();
    }

    public void LoadSideboard()
    {
        // One window at a time: a second call while it exists does nothing, and neither does a
        // missing resource.
        if (m_SideBoardCtrl == null && Resources.Load<Node>("Tutorial/TutorialSideboardWindow") is { } template)
            m_SideBoardCtrl = Node.Copy(template, m_LeftButtonPanel.Node).Get<TutorialSideboardWindowCtrl>();
    }

    public void DeleteSideboard()
    {
        if (m_SideBoardCtrl != null)
            Destroy(m_SideBoardCtrl.Node);
        // Cleared even though the node is being destroyed, so that LoadSideboard can build a new
        // one straight away.
        m_SideBoardCtrl = null;
    }

    protected override void OnDestroy()
    {
        // A display that has been replaced must leave its successor's entry alone.
        if (Instance == this)
            Instance = null;
        // Walks a copy, since destroying children may change the collection being read.
        foreach (var child in m_DropEffectRoot.Children.ToArray())
            Destroy(child);
        DestroyExtraUI();
        m_ShowDataEnemy = null;
    }
}

/*
 * Runs a battle as a state machine over MODE: Run makes this the current Instance and enters
 * START, and Update then hands the present mode to the step that belongs to it. Longer steps are
 * routines of helper objects built in Awake; Go starts them and sets a waiting mode, which the
 * routine has to lead out of. A fight goes on through maps and stages to FINALIZE and the result
 * scene, or through RETRY_INIT to a reload. In a room only the leading program decides that a map
 * or stage is done and sends it through the network controller.
 */
using static Tomoshibi.SQ_BattleCtrl.MODE;

namespace Tomoshibi;

/// <summary>
/// The battle: leads from loading through waves and stages to its end, and holds what everybody in it shares. Its flows have classes of their own;
/// four machines run side by side: the scene, dialogs over it, the pause, and the room.
/// </summary>
[Order(-10)]
public sealed partial class SQ_BattleCtrl : Component
{

    [Wired] Canvas m_Canvas = null!;
    [Wired] Node m_UIParent = null!, m_UIDialogParent = null!, m_UILoadingParent = null!, m_UIRadioChatParent = null!;
    [Wired] BattlePlayer m_PlayerPrefab = null!;
    [Wired] BattleAnimeEffect m_AnimeEffectPrefab = null!;
    [Wired] Node m_BgCanvas = null!;
    [Wired] BattleUIScreenFade m_BgFade = null!;
    [Wired] Node m_EffectPoolParent = null!;
    [Wired] BattleCamera m_Camera = null!;
    [Wired] BattleMap m_Map = null!;
    [Wired] BattleSoundManager m_SoundManager = null!;
    [Wired] BattleShaderManager m_ShaderManager = null!;

    readonly SceneModes<MODE> modes = new();
    readonly BattleTimeScaleCtrl m_GameTimeScaleCtrl = new();
    readonly BattleGravityCtrl m_BattleGravityCtrl = new();
    BattleAutoModeCtrl m_AutoModeCtrl = null!;
    BattleLoading loading = null!;
    BattleWaves waves = null!;
    BattleEnding ending = null!;
    BattleDialogs dialogs = null!;
    BattlePause pause = null!;
    BattleRace race = null!;
    BattleRecord record = null!;
    COOP_MODE m_CoopMode;
    OSD_TYPE m_OsdType;
    float m_GameTime;
    /// <summary>
    /// Refilled by ShowEnemyGuides on each call, so no new lists are made every frame.
    /// </summary>
    readonly List<Vector3> m_LeftEnemyPosList = [], m_RightEnemyPosList = [];

    /// <summary>Null outside a battle.</summary>
    public static SQ_BattleCtrl? Instance { get; set; }

    public MODE m_Mode => modes.Now;
    public DIALOG_MODE m_Dmode => dialogs.Now;
    public PAUSE_MODE m_PauseMode => pause.Now;
    /// <summary>Since scene or dialog went on last.</summary>
    public float m_ModeTime { get; set; }

    public Canvas Canvas => m_Canvas;
    public Node UIParent => m_UIParent;
    public Node UIDialogParent => m_UIDialogParent;
    public Node UILoadingParent => m_UILoadingParent;
    public Node UIRadioChatParent => m_UIRadioChatParent;
    public BattlePlayer PlayerPrefab => m_PlayerPrefab;
    public BattleAnimeEffect AnimeEffectPrefab => m_AnimeEffectPrefab;
    public Node BgCanvasGameObject => m_BgCanvas;
    public Canvas BgCanvas => m_BgCanvas.Get<Canvas>()!;
    public float BgCanvasDefaultDistance { get; set; }
    public int BgCanvasDefaultOrder { get; set; }
    public BattleUIScreenFade BgFade => m_BgFade;
    public Node EffectParent => m_EffectPoolParent;
    public BattleCamera BattleCamera => m_Camera;
    public BattleMap Map => m_Map;
    public BattleSoundManager SoundManager => m_SoundManager;
    public BattleShaderManager ShaderManager => m_ShaderManager;
    public BattleTimeScaleCtrl GameTimeScaleCtrl => m_GameTimeScaleCtrl;
    public BattleGravityCtrl BattleGravityCtrl => m_BattleGravityCtrl;

    /// <summary>Null until the first stage loads.</summary>
    public BattleUI m_BattleUI { get; internal set; } = null!;
    public BattleEffectManager EffectManager { get; internal set; } = null!;
    public BattleEnemyManager EnemyManager { get; internal set; } = null!;
    public BattleAdventureCtrl m_AdventureCtrl { get; internal set; } = null!;
    public BattleTutorialCtrl TutorialCtrl { get; internal set; } = null!;
    public BattleUITimeUp? m_TimeUp { get; internal set; }
    public BattleUIRetireLimit? m_RetireLimit { get; internal set; }
    public List<BattleUILoading>? BattleUILoading { get; internal set; }
    public BattlePvpManager? PvpManager { get; internal set; }
    public BattlePvpCoinCtrl? PvpCoinCtrl { get; internal set; }
    public BattlePvpUICtrl? PvpUICtrl { get; internal set; }

    /// <summary>From 1.</summary>
    public int m_StageNo { get; internal set; }
    public int m_ReachStageNoMax { get; internal set; }
    /// <summary>Somebody fell, and the party is back on the stage before.</summary>
    public bool m_BackStageByFall { get; internal set; }
    /// <summary>What plays on this stage; null where a lord brings its own.</summary>
    public string? m_StageBgmID { get; internal set; }
    public BattleUI.WipeType OpenWipeType { get; set; }
    public BattleUI.WipeType CloseWipeType { get; set; }
    /// <summary>
    /// Must be set before ADV_INIT, as PlayStory reads it without a test; EndStory clears it.
    /// </summary>
    public RequestAdvParam? m_RequestAdvParam { get; internal set; }
    public bool m_AdvSkipFlg { get; private set; }
    public string m_AdditiveSceneName { get; internal set; } = "";

    public battle_chapter_mast_VO? ChapterMast { get; set; }
    public bool IsIphoneX { get; set; }
    public bool IsTutorialBattle { get; set; }
    public bool IsTutorialPause { get; set; }
    public bool IsTutorialAttackDisable { get; set; }
    /// <summary>Nobody takes the place of whoever falls.</summary>
    public bool IsDisableChange { get; set; }
    public bool IsContinueOpened { get; set; }
    public Dictionary<string, BattleMasterData> BattleMasterChash { get; set; } = [];
    public List<BattleCollisionUtil.FindTargetsResult> BattleFindTargetsCache { get; set; } = [];

    public battle_quest_mast_VO? QuestMast => SVO.battle_quest?.m_battle_quest_mast_VO;
    public battle_quest_dificality_mast_VO? DifficalityMast => SVO.battle_quest?.m_battle_quest_dificality_VO;
    public battle_quest_rarity_mast_VO? RarityMast => SVO.battle_quest?.m_battle_quest_rarity_VO;
    /// <summary>
    /// Without a rarity row the battle has a single stage.
    /// </summary>
    public int StageCount => (int)(RarityMast?.map_num ?? 1);
    /// <summary>
    /// Read from the party anew each time, so the answer changes as soon as the party is set or
    /// dropped. The OSD type is instead fixed once in Run.
    /// </summary>
    public bool IsCoop => SVO.battle_coop_party is not null;
    public bool IsOsd => m_OsdType is OSD_TYPE.VS or OSD_TYPE.COOP;
    public bool IsOsdVs => m_OsdType == OSD_TYPE.VS;
    public bool IsOsdCoop => m_OsdType == OSD_TYPE.COOP;
    public List<BattleEnemy> Enemies => m_Map.Enemies;
    public int EnemyNum => m_Map.Enemies.AliveCount();
    internal BattleRace Race => race;
    public bool HasNavMesh => m_AdditiveSceneName != "";

    /// <summary>The fight stands still for everybody: something is told, loaded or asked.</summary>
    public bool IsEvent => IsTutorialPause
        || m_Mode is not (NEXT_MAP_GUID_LOOP or STAGE_OUT_GUID_INIT or STAGE_OUT_GUID_WAIT or STAGE_OUT_GUID_LOOP or BATTLE_LOOP)
        || !IsCoop && IsRunDmode;
    /// <summary>
    /// Alone, an open dialog stops the fight by way of IsEvent; in a room the fight goes on behind
    /// it.
    /// </summary>
    public bool IsRunDmode => m_Dmode != DIALOG_MODE.NONE;
    /// <summary>
    /// Relies on the order in which MODE is declared: whatever stands before WAVE_IN_LOOP counts as
    /// loading. LastUpdate compares with LOAD_LOOP in the same way.
    /// </summary>
    public bool IsLoadingOrWaveInOut => m_Mode is <= WAVE_IN_LOOP or WAVE_OUT_LOOP;
    public bool IsCoopContinueExecutable => !IsCoop || m_Mode is NEXT_MAP_GUID_LOOP or STAGE_OUT_GUID_LOOP or BATTLE_LOOP or COOP_GAMEOVER_WAIT;
    /// <summary>The very first battle, before anything is downloaded.</summary>
    public bool IsStreamingAssetTutorialBattle => SVO.battle_quest?.chapter_id == "t00001";
    public bool IsTutorialCommonDialogPause => IsStreamingAssetTutorialBattle;
    /// <summary>
    /// Two ranges of DIALOG_MODE, so the order of its values matters; those between the ranges
    /// don't count as game over.
    /// </summary>
    public bool IsGameOver => m_Dmode is >= DIALOG_MODE.GAME_OVER_INIT and <= DIALOG_MODE.GAME_OVER_LOOP
        or >= DIALOG_MODE.GAME_OVER_FAILED_COOP_DISCONNECT_INIT and <= DIALOG_MODE.GAME_OVER_FAILED_END_LOOP;
    public bool IsPlayerBreak => m_Mode == BATTLE_LOOP_DEAD;
    public bool IsPause => m_PauseMode != PAUSE_MODE.NONE;
    /// <summary>
    /// Also true at 0, before Begin has set the first stage.
    /// </summary>
    public bool IsFirstStage => m_StageNo < 2;
    public bool IsAllStageEnd => m_Map.IsAllWaveEnd && m_Map.IsAllMapEnd && m_StageNo >= StageCount;
    /// <summary>The party has never been here in this battle.</summary>
    public bool IsNewEntryStage => m_ReachStageNoMax < m_StageNo;
    public BattleAutoModeCtrl.AUTO_MODE AutoMode => m_AutoModeCtrl.AutoMode;
    public BattleAutoModeCtrl AutoModeCtrl => m_AutoModeCtrl;
    /// <summary>
    /// Stands still during events, unlike m_ModeTime, which goes on in every frame.
    /// </summary>
    public float GameTime => m_GameTime;

    protected override void Awake()
    {
        m_AutoModeCtrl = new(this);
        record = new(this);
        loading = new(this);
        // Must exist before race and dialogs, which are handed it below.
        ending = new(this);
        race = new(this, ending);
        waves = new(this);
        dialogs = new(this, ending);
        pause = new(this);
        // Update only adds to m_ModeTime, so this is what starts it anew with a new mode.
        modes.Changed += _ => m_ModeTime = 0f;
    }

    protected override void Start()
    {
        // Somebody may have called Run before the first frame; the mode is then no longer NONE and
        // the battle isn't begun twice.
        if (m_Mode == NONE)
            Run();
        SA.m_HadoopLogManager.Add("BATTLE_START");
    }

    public void Run()
    {
        // An earlier battle is torn down while Instance still points to it, and only then
        // replaced.
        if (Instance != null && Instance != this)
            Instance.AllDestroyGameObjectAndCtrl();
        Instance = this;
        m_OsdType = BattleUtili.GetOsdType();
        FPSManager.Set(FPSManager.MODE.LOADING);
        m_AutoModeCtrl.Init();
        // At a DefaultTimeScale of 2 the limit is half the constant, so limit times scale stays
        // the same at any scale.
        Clock.MaximumDelta = Define.MAXIMUM_DELTA_TIME_BATTLE / DefaultTimeScale;
        m_CoopMode = IsCoop ? COOP_MODE.ISCONNECTED_LOOP : COOP_MODE.NONE;
        // The result starts as failed, so a battle that ends without setting another counts as not
        // won. It needs m_OsdType from above, because IsOsd decides whether there is a PvP record.
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_MissionClear = [false, false, false], m_QuestResult = QuestRegisterBattleVO.RESULT_FAILED, m_PvpVo = IsOsd ? new() : null
        };
        // Stories are skipped only if the setting is 1 and this quest was already cleared with its
        // story. Without a quest the flag is false.
        m_AdvSkipFlg = Preferences.GetInt(OutGameConst.settingAdvEventSwitchKey) == 1 && SVO.battle_quest is { } quest
            && OutGameUtility.IsClearedQuestWithADV(quest.chapter_id, quest.quest_id, quest.part_no);
        // Read before the battle gets going, while the canvas still has the values it came with.
        BgCanvasDefaultDistance = BgCanvas.PlaneDistance;
        BgCanvasDefaultOrder = BgCanvas.SortingOrder;
        ModeChange(START);
    }

    protected override void Update()
    {
        var frame = Clock.SmoothDelta;
        m_ModeTime += frame;
        if (!IsEvent)
        {
            // Combo and game time are held here together, so neither runs on while something is
            // told, loaded or asked.
            UpdateComboTime();
            m_GameTime += GameDeltTime;
        }
        m_BgFade.UpdateManual(frame);
        m_GameTimeScaleCtrl.Update(frame);
        UpdateCoop();
        // UpdateDialog stands on the left so that it runs in a room too. Alone, true from it holds
        // the main mode for this frame; in a room the main mode goes on regardless.
        if (!dialogs.UpdateDialog() || IsCoop)
            UpdateNormal();
        pause.UpdatePause();
        dialogs.UpdateFinishTheRetire();
    }

    void UpdateNormal()
    {
        // A case whose condition fails does nothing and is tried again in the next frame. Modes
        // without a case, such as LOAD_LOOP, wait for a routine or message to change them.
        switch (m_Mode)
        {
            case START: Begin(); break;
            case LOAD_INIT: Go(loading.CoroutineLoad(), LOAD_LOOP); break;
            case ADV_INIT: PlayStory(); break;
            case ADV_WAIT when m_AdventureCtrl.IsStarted: ModeChange(ADV_LOOP); break;
            case ADV_LOOP when m_AdventureCtrl.IsFinished(): EndStory(); break;
            case WAVE_IN_INIT: Go(waves.CoroutineWaveIn(), WAVE_IN_LOOP); break;
            // The pause holds this step only; IsEvent doesn't look at it.
            case BATTLE_LOOP when !IsPause: Fight(); break;
            case NEXT_MAP_GUID_LOOP when IsLeading && !IsPause: LookForNextMap(); break;
            case STAGE_OUT_GUID_INIT: Go(waves.CoroutineWaveOutGuid(), STAGE_OUT_GUID_WAIT); break;
            // Bodies are still kept apart while the routine runs, but nobody looks for the way out
            // yet.
            case STAGE_OUT_GUID_WAIT: UpdateCharacterCollision(); break;
            // Whoever isn't leading doesn't decide here, and the leader waits until no network
            // lock is left.
            case STAGE_OUT_GUID_LOOP when IsLeading && !SA.m_PhotonNetworkCtrl.IsAnyLock() && !IsPause: LookForWayOut(); break;
            case STAGE_FALL_OUT_INIT: Go(waves.CoroutineStageFallOut(), STAGE_FALL_OUT_LOOP); break;
            case FINALIZE: Finish(); break;
            // The sound must be finalized in any case. A lost battle in a room also waits for the
            // connection to close, which Finish asks for only when it wasn't won.
            case FINALIZE_WAIT when m_SoundManager.IsFinalized && (!IsCoop || IsWon || CoopIsDisconnected()): CoverScreen(); break;
            // The result is loaded only behind the closed screen, so the change of scene isn't
            // seen. FINISH_END has no case, so the load is asked for once.
            case FINISH when IsScreenCovered:
                SA.m_SQManager.LoadAsync(SQ.QUEST_RESULT, null);
                ModeChange(FINISH_END);
                break;
            case RETRY_INIT: Retry(); break;
        }
    }

    protected override void LastUpdate()
    {
        if (m_Camera == null || m_Mode is <= LOAD_LOOP or FINISH)
            return;
        // The camera goes first, so the characters, billboards and display updated below find it
        // in its place for this frame.
        m_Camera.UpdateManual();
        UpdateCharacterAfterPos();
        UpdateBillboards();
        if (m_BattleUI != null)
            m_BattleUI.LateUpdateAfterCamera();
    }

    protected override void OnPause(bool paused)
    {
        // Treated like the back key, whatever paused says. A room takes no notice, and neither
        // does a battle that hasn't begun.
        if (!IsCoop && m_Mode != NONE)
            pause.OnAndroidBackKeyOrApplicationPause();
    }

    protected override void OnDestroy()
    {
        // A battle that never ran and isn't the current one has nothing to leave.
        if (m_Mode != NONE || Instance == this)
            Leave();
    }

    /// <summary>Alone, or the first of a room.</summary>
    public bool IsLeading => SVO.battle_coop_party?.IsMasterClient ?? true;

    static bool IsWon => SVO.m_QuestRegisterBattleVO.m_QuestResult == QuestRegisterBattleVO.RESULT_CLEAR;

    void Go(System.Collections.IEnumerator steps, MODE waiting)
    {
        // The mode is set before the routine starts, so one that the routine sets in its very
        // first step isn't overwritten. The routine carries the mode's name, such as LOAD_LOOP.
        ModeChange(waiting);
        StartRoutine(steps, waiting.ToString());
    }

    void Begin()
    {
        IsIphoneX = SVO.IsIphoneX();
        // An additive battle lies over another scene, whose callbacks are kept; otherwise they are
        // cleared. The battle's own is pushed after that, or it would be cleared too.
        if (!SVO.m_IsSceneAdditive)
            SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(pause.OnAndroidBackKeyOrApplicationPause);
        ChapterMast = battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(SVO.battle_quest?.chapter_id ?? "");
        m_StageNo = 1;
        // At 0 the first stage counts as new, since IsNewEntryStage then compares 0 with 1.
        m_ReachStageNoMax = 0;
        m_BackStageByFall = false;
        // Has to come before the next line, which takes its size from GameConstEnemyMaxNum.
        ReadGameConst();
        BattleFindTargetsCache = new(GameConstEnemyMaxNum);
        m_GameTimeScaleCtrl.Init();
        m_BattleGravityCtrl.Init();
        ModeChange(LOAD_INIT);
    }

    void PlayStory()
    {
        var request = m_RequestAdvParam!;
        m_AdventureCtrl.Play(AdventureConst.mfGetMainScenarioName(QuestMast, request.ScenarioType)!, request.RestoreBgm, request.IsOverlay);
        ModeChange(ADV_WAIT);
    }

    void EndStory()
    {
        m_AdventureCtrl.Release();
        var request = m_RequestAdvParam;
        // Cleared before the callback, so a request made inside the callback isn't wiped out. The
        // mode isn't changed here; leading on from ADV_LOOP is up to the callback.
        m_RequestAdvParam = null;
        request?.OnFinishedCallback?.Invoke();
    }

    void Fight()
    {
        UpdateCharacterCollision();
        UpdateBackGroundPlayers();
        ShowRemainingTime();
        ShowEnemyGuides();
        // Tested before a loss, so a map that is finished and lost in the same frame counts as
        // cleared.
        if (m_Map.IsAllWaveEnd)
        {
            // The others stay in BATTLE_LOOP until the leader's message about the cleared map
            // moves them on.
            if (!IsLeading)
                return;
            ClearMap(null);
            if (IsCoop)
                SA.m_PhotonNetworkCtrl.SendClearMap();
        }
        else if (m_Map.IsLose)
            StartRoutine(ending.CoroutineTimeUp());
        else if (m_FieldPlayers.Exists(static player => player != null && player.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER && player.IsFall))
        {
            // The mode changes first, so the same fall isn't found again in the next frame. Only
            // characters of type PLAYER are looked at, not a friend or another member of the room.
            ModeChange(STAGE_OUT_GUID_LOOP_COOP_WAIT);
            waves.BackStage();
        }
    }

    internal void ShowRemainingTime()
    {
        if (m_TimeUp == null || !m_Map.IsTimeUpConditionCurrentMap)
            return;
        var remaining = m_Map.CurrentMapParam!.LimitTime - m_Map.GameTime;
        // With a limit of 60, a time of 57.5 and an offset of 0.5, remaining is 2.5 and shown is
        // 3. The offset brings the numbers forward, but the sign for the end still waits until
        // remaining itself is 0.
        var shown = Math.Max(remaining + m_TimeUp.TimeCountAnimOffset, 0f);
        // The fraction is cut off, so 2.7 shows as 2; the lowest values of SHOW_MODE must
        // therefore be the numbers themselves. From TimeCountNum upwards nothing is shown yet.
        if (shown >= 1f && shown < m_TimeUp.TimeCountNum)
            m_TimeUp.Show((BattleUITimeUp.SHOW_MODE)(int)shown);
        else if (remaining <= 0f)
        {
            m_BattleUI.UpdateGameTime();
            // Where a gimmick has to survive, running out of time is no failure. That is asked
            // first, so it also goes before the sign for OSD.
            m_TimeUp.Show(m_Map.CurrentMapParam.m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE ? BattleUITimeUp.SHOW_MODE.TIME_UP
                : IsOsd ? BattleUITimeUp.SHOW_MODE.PVP_END
                : BattleUITimeUp.SHOW_MODE.TIME_UP_FAILED);
        }
    }

    void ShowEnemyGuides()
    {
        m_LeftEnemyPosList.Clear();
        m_RightEnemyPosList.Clear();
        var middle = m_Camera.Node.Position.X;
        foreach (var enemy in m_Map.Enemies)
        {
            // Only the living who are off the screen get a guide. One exactly at the camera's X
            // falls to neither side.
            if (enemy == null || enemy.IsDead || !m_Camera.IsOutScreen(enemy))
                continue;
            var place = enemy.Node.Position;
            if (place.X > middle)
                m_RightEnemyPosList.Add(place);
            else if (place.X < middle)
                m_LeftEnemyPosList.Add(place);
        }
        // Called with empty lists too, so the display also learns that nobody is left outside.
        m_BattleUI.SetEnemyGuide(m_RightEnemyPosList, m_LeftEnemyPosList);
    }

    void LookForNextMap()
    {
        UpdateCharacterCollision();
        UpdateBackGroundPlayers();
        if (!m_Map.CheckNextMap())
            return;
        // Leaves the searching mode before sending, so the message goes out once. Playing alone
        // takes the same way through the network controller, as there is no test for a room.
        ModeChange(NEXT_MAP_GUID_LOOP_COOP_WAIT);
        SA.m_PhotonNetworkCtrl.SendStartMap(0);
    }

    void LookForWayOut()
    {
        UpdateCharacterCollision();
        UpdateBackGroundPlayers();
        // One character at the edge is enough to leave for all, but not in the middle of a switch,
        // which would be cut off halfway.
        if (!m_Map.IsAllMapEnd || IsSwitching || !m_FieldPlayers.Exists(IsLeavingStage))
            return;
        ModeChange(STAGE_OUT_GUID_LOOP_COOP_WAIT);
        SA.m_PhotonNetworkCtrl.SendClearStage(0);
    }

    /// <summary>
    /// NPCs don't count, though a friend may well stand at the edge. Either end of the map will do,
    /// and the character must be in IsCommon.
    /// </summary>
    bool IsLeavingStage(BattlePlayer player) =>
        player != null && player.CharacterType is not (BattleCharacterBase.CHARACTER_TYPE.NPC
            or BattleCharacterBase.CHARACTER_TYPE.PHOTON_NPC) && player.IsCommon
        && (m_Map.IsRightScrollEnd(player.Node.Position) || m_Map.IsLeftScrollEnd(player.Node.Position));

    void Finish()
    {
        ending.ResetMiniCharaAndCache();
        m_SoundManager.FinalizeBattle(IsStreamingAssetTutorialBattle);
        // A won room is told that the battle is over, a lost one is disconnected. The wait in
        // FINALIZE_WAIT is built on this difference.
        if (IsCoop && IsWon)
            SA.m_PhotonNetworkCtrl.OnFinishBattle();
        else if (IsCoop)
            CoopDisconnect();
        ModeChange(FINALIZE_WAIT);
    }

    static bool HasLearnedToFight => SVO.user_data.HasLearnedToFight;
    /// <summary>
    /// Must ask the same screen that CoverScreen opens. Without a tip screen it counts as covered,
    /// or FINISH would wait forever.
    /// </summary>
    static bool IsScreenCovered => HasLearnedToFight ? SA.m_ChangeViewLoadingCtrl.IsOpen() : SA.m_TipLoadingCtrl == null || SA.m_TipLoadingCtrl.IsOpen();

    void CoverScreen()
    {
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        if (HasLearnedToFight)
            SA.m_ChangeViewLoadingCtrl.OpenRq();
        else if (SA.m_TipLoadingCtrl != null)
        {
            SA.m_TipLoadingCtrl.SetTipsIdForTutorial(2);
            SA.m_TipLoadingCtrl.OpenRqExceptSetTips();
        }
        ModeChange(FINISH);
    }

    void Retry()
    {
        SVO.m_BattleRetriedFlg = true;
        SA.m_SoundManagerCtrl.StopAllBGM();
        ending.ResetMiniCharaAndCache();
        // The forced pause layer goes back to a scale of 1 before the reload, so the next battle
        // isn't begun under it.
        m_GameTimeScaleCtrl.SetAndAllClear(TIME_SCALE_LAYER.SYSTEM_PAUSE_FORCE, 1f, -1f, false);
        SA.m_SQManager.ReLoadForBattleRetry();
        // RETRY_WAIT has no case in UpdateNormal, so the reload is asked for only once.
        ModeChange(RETRY_WAIT);
    }
}

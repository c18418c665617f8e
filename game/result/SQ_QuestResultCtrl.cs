/*
 * Runs the whole result scene as one chain of modes: it posts the battle's outcome, prepares the
 * page, and then hands each mode to a helper for growth, gains, races, story or playing again.
 * Update performs the case of the present mode, and helpers and button callbacks choose the next
 * one through the shared m_Mode. Pauses, taps and the click lock are shared through pace. Input is
 * accepted in INPUT_WAIT_LOOP, which is entered through Rest. On the way out CloseQuestResult
 * copies the new levels to the characters and clears the battle's data before the quest page is
 * loaded.
 */
using static Tomoshibi.SQ_QuestResultCtrl.MODE;

namespace Tomoshibi;

/// <summary>After a battle: posts how it went, shows what it brought, and leads back to the quest page or into the same battle again.</summary>
public sealed partial class SQ_QuestResultCtrl : BaseSQ
{
    /// <summary>
    /// The least number of added rounds for which ResultGrowth tells about them: 1 is passed over,
    /// 2 is told.
    /// </summary>
    public const int ROUND_COUNT_SKIP_DIALOG_HIDDEN_ADD_ROUND_COUNT = 2;

    const string VOICE_KEY = "result_page", BGM_NAME = "bgm003002";
    /// <summary>All first battles are done.</summary>
    const int BattleLessons = 8001, LessonsDone = 25;

    [Wired] Node m_BGLayer = null!, m_DialogLayer = null!;
    [Wired] QuestResultScreenCtrl m_QuestResultScreenCtrl = null!;
    [Wired] UserLevelUpDialogCtrl m_UserLevelUpDialogCtrl = null!;
    [Wired] EventPointRewardDialogCtrl m_EventPointRewardDialogCtrl = null!;
    [Wired] Pvp2RankRewardDialogCtrl m_pvp2RankRewardDialogCtrl = null!;
    [Wired] PlayAgainDialogCtrl m_PlayAgainDialogCtrl = null!;
    [Wired] FollowDialogCtrl m_FollowDialogCtrl = null!;
    [Wired(Optional = true)] Node[] m_IphonexScaleUIList = [];

    /// <summary>
    /// One object for all helpers, so a change of mode in any of them decides which case Update
    /// performs next.
    /// </summary>
    readonly SceneModes<MODE> m_Mode;
    ResultPace pace = null!;
    ResultGrowth growth = null!;
    ResultGains gains = null!;
    ResultStory story = null!;
    ResultAgain again = null!;
    ResultDropDetail detail = null!;
    ResultCompany company = null!;
    ResultFollow follow = null!;
    ResultRace race = null!;
    ResultRaceTogether raceTogether = null!;
    ResultTopPlayers topPlayers = null!;
    /// <summary>
    /// m_Skipflg is set in Run, the other three in Begin from the kind of event. Until then CloseRq
    /// takes the plain way out.
    /// </summary>
    bool m_Skipflg, m_IsGuestQuest, m_IsCoop, m_IsContinuousBattle;
    /// <summary>
    /// Static, so that IsPvP can be asked without the scene at hand. It keeps its last value until
    /// the next result begins.
    /// </summary>
    static bool m_IsPvp;

    public SQ_QuestResultCtrl() => m_Mode = new(ERROR_DIALOG, HandleError);

    public static bool IsPvP => m_IsPvp;
    public MODE NowMode => m_Mode.Now;

    static QuestVO Quest => SVO.battle_quest!;
    static bool IsRaceTogether => ResultCompany.EventType == OutGameConst.EVENT_TYPE_PVP2;
    /// <summary>
    /// Read from what the battle itself recorded, not from the server's response. After
    /// CloseQuestResult the record is a new, empty one, so ask before that.
    /// </summary>
    static bool m_IsFailure => SVO.m_QuestRegisterBattleVO.m_QuestResult == QuestRegisterBattleVO.RESULT_FAILED;
    static bool m_IsAbort => SVO.m_QuestRegisterBattleVO.m_QuestResult == QuestRegisterBattleVO.RESULT_ABORT;

    /// <summary>
    /// The order matters: pace comes first because nearly all helpers take it or its click lock,
    /// and gains has to exist before raceTogether.
    /// </summary>
    protected override void Awake()
    {
        pace = new(m_Mode, m_QuestResultScreenCtrl);
        growth = new(m_Mode, pace, m_QuestResultScreenCtrl, m_UserLevelUpDialogCtrl, m_DialogLayer);
        gains = new(m_Mode, pace, m_QuestResultScreenCtrl, m_EventPointRewardDialogCtrl, m_DialogLayer);
        story = new(m_Mode);
        again = new(m_Mode, pace.m_ClickLock, m_PlayAgainDialogCtrl);
        detail = new(m_Mode, pace.m_ClickLock, m_DialogLayer);
        company = new(m_Mode, m_QuestResultScreenCtrl, m_DialogLayer);
        follow = new(m_Mode, pace.m_ClickLock, m_FollowDialogCtrl);
        race = new(m_Mode, pace, m_QuestResultScreenCtrl);
        raceTogether = new(m_Mode, pace, gains, m_QuestResultScreenCtrl, m_pvp2RankRewardDialogCtrl);
        topPlayers = new(m_Mode, pace, m_QuestResultScreenCtrl, m_DialogLayer);
    }

    protected override void Start()
    {
        if (SVO.IsIphoneX())
        {
            SA.m_CommonCanvasCtrl.SetActionIphoneXBackground(true, false, true);
            foreach (var panel in m_IphonexScaleUIList)
                panel.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
            SA.m_CommonCanvasCtrl.SetIphoneXFullScreen(m_BGLayer);
        }
        Run();
        SA.m_HadoopLogManager.Add("QUEST_RESULT_START");
    }

    /// <summary>
    /// Stops the modes before anything else is taken down, so that none of them goes on with a
    /// scene that is being removed.
    /// </summary>
    protected override void OnDestroy()
    {
        m_Mode.Stop();
        RadioChatCtrl.Destroy();
        // The next battle begins with that voice.
        if (SA.m_SQManager.CurrectSQ != SQ.BATTLE)
            SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        base.OnDestroy();
    }

    public override void Run()
    {
        // The story is left out only if the player has chosen so and has already cleared this
        // quest with its story. The answer is fixed here, before the result is posted, and used in
        // OnClickNext.
        m_Skipflg = Preferences.GetInt(OutGameConst.settingAdvEventSwitchKey) == 1
            && OutGameUtility.IsClearedQuestWithADV(Quest.chapter_id, Quest.quest_id, Quest.part_no);
        m_Mode.Change(START);
    }

    /// <summary>
    /// True only in CLOSE, which lasts until Update performs that case and moves on to NONE.
    /// </summary>
    public override bool IsClose() => m_Mode.Now == CLOSE;
    /// <summary>
    /// A battle with other players has a connection to leave first; others go straight to the
    /// screen cover.
    /// </summary>
    public override void CloseRq() => m_Mode.Change(m_IsCoop || m_IsPvp ? QUEST_RESULT_PHOTON_DISCONNECT_INIT : CLOSE_INIT);

    /// <summary>A result can be posted again as long as the line is at fault; nothing of it is lost or counted twice.</summary>
    public override void HandleError(string responceCode) => m_Mode.HandleError(responceCode, m_Mode.Recover, SA.m_SQManager.ReturnTitle);

    /// <summary>
    /// Performs at most one case per call. Where a when condition is false no case matches, and the
    /// mode simply waits. Modes without a case, such as INPUT_WAIT_LOOP, wait for a callback. A new
    /// mode therefore needs a case here or a callback that leaves it.
    /// </summary>
    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case START: Begin(); break;
            // The posting modes come in pairs: INIT sends the request and names the LOOP mode, and
            // LOOP waits for that same request. Both halves have to name the same call. The four
            // ways of posting a battle all end in TakeResult.
            case QUEST_RESULT_API_INIT: m_Mode.Call(QUEST_RESULT_API_LOOP, QuestProxy.QuestRegister); break;
            case QUEST_RESULT_API_LOOP: m_Mode.Await(QuestProxy.m_QuestRegister, TakeResult); break;
            case TRIAL_QUEST_RESULT_API_INIT: m_Mode.Call(TRIAL_QUEST_RESULT_API_LOOP, QuestProxy.TrialQuestRegister); break;
            case TRIAL_QUEST_RESULT_API_LOOP: m_Mode.Await(QuestProxy.m_TrialQuestRegister, TakeResult); break;
            case COOP_QUEST_RESULT_API_INIT: m_Mode.Call(COOP_QUEST_RESULT_API_LOOP, CoopQuestProxy.CoopQuestRegister); break;
            case COOP_QUEST_RESULT_API_LOOP: m_Mode.Await(CoopQuestProxy.m_CoopQuestRegister, TakeResult); break;
            case PVP_QUEST_RESULT_API_INIT:
                // The same question is asked again in the LOOP case, so the request that is
                // awaited is the one that was sent.
                m_Mode.Call(PVP_QUEST_RESULT_API_LOOP, IsRaceTogether ? PvpQuestProxy.Pvp2QuestRegister : PvpQuestProxy.PvpQuestRegister);
                break;
            case PVP_QUEST_RESULT_API_LOOP:
                m_Mode.Await(IsRaceTogether ? PvpQuestProxy.m_Pvp2QuestRegister : PvpQuestProxy.m_PvpQuestRegister, TakeResult);
                break;
            case TUTORIAL_PROGRESS_API_INIT:
                m_Mode.Call(TUTORIAL_PROGRESS_API_LOOP, static () => MemberProxy.TutorialProgress(BattleLessons, LessonsDone));
                break;
            case TUTORIAL_PROGRESS_API_LOOP: m_Mode.Await(MemberProxy.m_TutorialProgress, EndLesson); break;

            case DATA_LOAD_INIT: Prepare(); break;
            // The page opens only when the voice has loaded and the small figures are there, so
            // the greeting pose has both.
            case DATA_LOAD_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading && m_QuestResultScreenCtrl.IsLoadMinichara(): Stand(); break;
            case UI_WAIT_LOOP: pace.Count(); break;
            case UI_OPEN_INIT: Open(); break;
            case UI_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade():
                // Three ways begin here: the growth page for all battles that are no race, and one
                // page for each kind of race. Races never pass through the growth page.
                m_Mode.Change(!m_IsPvp ? USER_LEVEL_UP_FRAME_IN_INIT : IsRaceTogether ? QUEST_RESULT_PVP2_EFFECT_INIT : QUEST_RESULT_PVP_EFFECT_INIT);
                break;

            case USER_LEVEL_UP_FRAME_IN_INIT: growth.Begin(); break;
            case USER_LEVEL_UP_DIALOG_IN_OUT_LOOP when m_QuestResultScreenCtrl.IsFrameIn(0): growth.ListenToTaps(); break;
            case USER_RECORD_UPDATE_INIT: growth.NextRecord(); break;
            case USER_RECORD_UPDATE_LOOP: growth.FinishRecord(); break;
            case USER_MISSION_EVALUATION_INIT: growth.Grade(); break;
            case USER_MISSION_EVALUATION_LOOP when m_QuestResultScreenCtrl.IsEvaluationFinish(): growth.Cheer(); break;
            case AUTO_LEVELUP_QUEST_DIALOG_OPEN: growth.TellRounds(); break;
            case AUTO_LEVELUP_QUEST_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): m_Mode.Change(USER_LEVEL_UP_RENDITION_INIT); break;
            case USER_LEVEL_UP_RENDITION_INIT: growth.RunRank(); break;
            // Goes on when the gauge has stopped by itself or a tap has left it out.
            case USER_LEVEL_UP_RENDITION_LOOP when !m_QuestResultScreenCtrl.UserInfo.m_IsMoving || pace.m_IsSkip:
                m_Mode.Change(USER_LEVEL_UP_DIALOG_INIT);
                break;
            case USER_LEVEL_UP_DIALOG_INIT: growth.TellRank(); break;
            case USER_LEVEL_UP_DIALOG_LOOP: growth.AwaitRank(); break;
            case CHARACTER_EXP_BONUS_RENDITION_INIT: growth.AddBonus(); break;
            case CHARACTER_EXP_BONUS_RENDITION_LOOP: growth.RunBonus(); break;
            case CHARACTER_EXP_BONUS_RENDITION_FINISH: growth.EndBonus(); break;
            case CHARACTER_LEVEL_UP_RENDITION_INIT: growth.RunLevels(); break;
            case CHARACTER_LEVEL_UP_RENDITION_LOOP: growth.AwaitLevels(); break;
            case CHARACTER_LEVEL_UP_DIALOG_INIT: growth.BuildLevelDialogs(); break;
            case CHARACTER_LEVEL_UP_DIALOG_IMAGE_LOAD_LOOP: growth.OpenLevelDialog(); break;
            case CHARACTER_LEVEL_UP_DIALOG_LOOP: growth.AwaitLevelDialog(); break;
            case USER_LEVEL_UP_DIALOG_FRAME_OUT_INIT: growth.End(); break;
            case USER_LEVEL_UP_DIALOG_FRAME_OUT_LOOP when growth.IsOver:
                // Only a battle fought in company shows its best fighter before the rewards.
                m_Mode.Change(m_IsCoop ? QUEST_RESULT_COOP_LOAD_INIT : QUEST_REWARD_SCREEN_INIT);
                break;
            case QUEST_RESULT_COOP_LOAD_INIT: company.LoadCharaMvpCutinPrefab(); break;
            case QUEST_RESULT_COOP_LOAD_LOOP: company.AwaitPicture(); break;
            case QUEST_RESULT_COOP_ANIME_LOOP: company.AwaitClosed(); break;

            case QUEST_RESULT_PVP_EFFECT_INIT:
                company.LetShadowSpeak();
                race.Begin();
                break;
            case QUEST_RESULT_PVP_EFFECT_LOOP: race.AwaitCoins(); break;
            case QUEST_RESULT_PVP_LOAD_INIT: topPlayers.LoadPvpTopPlayerPrefab(QUEST_RESULT_PVP_LOAD_LOOP); break;
            case QUEST_RESULT_PVP_LOAD_LOOP: topPlayers.AwaitPictures(QUEST_RESULT_PVP_LOAD_VOICE); break;
            // The winner's voice was requested in the step before; opening waits for it so that
            // the cheer doesn't come without sound.
            case QUEST_RESULT_PVP_LOAD_VOICE when !SA.m_SoundManagerCtrl.m_IsLoading: m_Mode.Change(QUEST_RESULT_PVP_LOAD_OPEN); break;
            case QUEST_RESULT_PVP_LOAD_OPEN: topPlayers.Open(QUEST_RESULT_PVP_ANIME_INIT); break;
            case QUEST_RESULT_PVP_ANIME_INIT: topPlayers.Cheer(QUEST_RESULT_PVP_ANIME_LOOP); break;
            case QUEST_RESULT_PVP_ANIME_LOOP when topPlayers.IsClosed:
                topPlayers.Hide();
                race.End();
                break;

            case QUEST_RESULT_PVP2_EFFECT_INIT:
                company.LetShadowSpeak();
                raceTogether.Begin();
                break;
            case QUEST_RESULT_PVP2_CONTRIBUTION_LOOP: raceTogether.AwaitContribution(); break;
            case QUEST_RESULT_PVP2_EFFECT_LOOP: raceTogether.AwaitFigures(); break;
            case QUEST_RESULT_PVP2_LOAD_INIT: topPlayers.LoadPvpTopPlayerPrefab(QUEST_RESULT_PVP2_LOAD_LOOP); break;
            case QUEST_RESULT_PVP2_LOAD_LOOP: topPlayers.AwaitPictures(QUEST_RESULT_PVP2_LOAD_VOICE); break;
            case QUEST_RESULT_PVP2_LOAD_VOICE when !SA.m_SoundManagerCtrl.m_IsLoading: m_Mode.Change(QUEST_RESULT_PVP2_LOAD_OPEN); break;
            case QUEST_RESULT_PVP2_LOAD_OPEN: topPlayers.Open(QUEST_RESULT_PVP2_ANIME_INIT); break;
            case QUEST_RESULT_PVP2_ANIME_INIT: topPlayers.Cheer(QUEST_RESULT_PVP2_MVP_DIALOG_LOOP); break;
            case QUEST_RESULT_PVP2_MVP_DIALOG_LOOP when topPlayers.IsClosed:
                topPlayers.Hide();
                // Frees the lock taken when the dialog closed and forgets earlier taps, so the
                // slide that follows starts unskipped.
                pace.Listen();
                m_Mode.Change(QUEST_RESULT_PVP2_SLIDE_RESULT_INIT);
                break;
            case QUEST_RESULT_PVP2_SLIDE_RESULT_INIT: raceTogether.Slide(); break;
            case QUEST_RESULT_PVP2_SLIDE_RESULT_LOOP: raceTogether.AwaitSlide(); break;
            case QUEST_RESULT_PVP2_SCORE_ANIMATION_LOOP: raceTogether.AwaitTotals(); break;
            case QUEST_RESULT_PVP2_RANK_ANIMATION_LOOP: raceTogether.AwaitRank(); break;
            case PVP2_RANK_REWARD_DIALOG_OPEN: raceTogether.OpenRewards(); break;
            case PVP2_RANK_REWARD_SPLIT_REWARDS: raceTogether.ShowRewards(); break;
            // An open dialog also rests in the common input mode. Passing through Rest frees the
            // click lock, which its close button needs.
            case PVP2_RANK_REWARD_DIALOG_OPEN_LOOP when raceTogether.AreRewardsOpen: m_Mode.Change(INPUT_WAIT_INIT); break;
            case PVP2_RANK_REWARD_DIALOG_CLOSE: raceTogether.CloseRewards(); break;
            case PVP2_RANK_REWARD_DIALOG_CLOSE_LOOP: raceTogether.AwaitRewardsClosed(); break;

            case QUEST_REWARD_SCREEN_INIT: gains.Begin(); break;
            case QUEST_REWARD_SCREEN_LOOP: gains.AwaitPage(!m_IsContinuousBattle); break;
            case QUEST_FIRST_CLEAR_INIT: gains.ShowFirstClear(); break;
            case MISSION_RESULT_DIALOG_INIT: gains.ShowMission(); break;
            case GET_COPPER_COIN_BONUS_INIT: gains.AddCoins(); break;
            case GET_COPPER_COIN_BONUS_LOOP: gains.RunCoins(); break;
            case GET_COPPER_COIN_BONUS_FINISH: gains.BeginChests(); break;
            case RESULT_ACQUISITION_ITEM_DIALOG_INIT: gains.OpenChest(); break;
            case RESULT_OPEN_ACQUISITION_ITEM_FADE_INIT when gains.IsNewItemReady: gains.ShowNewItem(); break;
            case RESULT_ACQUISITION_ITEM_DIALOG_LOOP: gains.AwaitChest(); break;
            case EVENT_POINT_GET_DIALOG_OPEN: gains.OpenEventPoints(); break;
            // The condition holds for both modes, since when applies to the whole pattern. The
            // dialogs for points and for rewards share their open and closed checks.
            case EVENT_POINT_GET_DIALOG_OPEN_LOOP or EVENT_REWARD_GET_DIALOG_OPEN_LOOP when gains.IsEventDialogOpen: m_Mode.Change(INPUT_WAIT_INIT); break;
            case EVENT_POINT_GET_DIALOG_CLOSE: gains.CloseEventDialog(EVENT_POINT_GET_DIALOG_CLOSE_LOOP); break;
            case EVENT_REWARD_GET_DIALOG_OPEN: gains.OpenEventRewards(); break;
            case EVENT_REWARD_GET_DIALOG_CLOSE: gains.CloseEventDialog(EVENT_REWARD_GET_DIALOG_CLOSE_LOOP); break;
            case EVENT_POINT_GET_DIALOG_CLOSE_LOOP or EVENT_REWARD_GET_DIALOG_CLOSE_LOOP when gains.IsEventDialogClosed: gains.GoOnFromEvent(); break;
            case ITEMBOXLIST_API_INIT: gains.UpdateItems(); break;
            case ITEMBOXLIST_API_LOOP: m_Mode.Await(ItemBoxProxy.m_List, gains.EndUpdate); break;
            // Has to stand before the unconditional case of the same mode. In a continuous battle
            // the follow offer is replaced by the message about fighters who stay behind.
            case FOLLOW_DIALOG_INIT when m_IsContinuousBattle: m_Mode.Change(CHARACTER_DEPLOYMENT_DIALOG_INIT); break;
            case FOLLOW_DIALOG_INIT: follow.Offer(); break;
            case FOLLOW_API_INIT: follow.Follow(); break;
            case FOLLOW_API_LOOP: follow.Await(); break;
            case CHARACTER_DEPLOYMENT_DIALOG_INIT: TellDeployment(); break;
            case CHARACTER_DEPLOYMENT_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): m_Mode.Change(QUEST_RESULT_COMPLETION_INIT); break;

            case QUEST_RESULT_COMPLETION_INIT:
                // Forgets a tap from the steps before, then lets the page rest for input. Closing
                // the drop dialog also leads back here.
                pace.Listen();
                m_Mode.Change(INPUT_WAIT_INIT);
                break;
            case INPUT_WAIT_INIT: Rest(); break;
            case QUEST_RESULT_DROP_DIALOG_OPEN: detail.Open(); break;
            case QUEST_RESULT_DROP_DIALOG_OPEN_LOOP when detail.IsOpen: m_Mode.Change(INPUT_WAIT_INIT); break;
            case QUEST_RESULT_DROP_DIALOG_CLOSE: detail.Close(); break;
            case QUEST_RESULT_DROP_DIALOG_CLOSE_LOOP when detail.IsClosed: m_Mode.Change(QUEST_RESULT_COMPLETION_INIT); break;
            case QUEST_PLAY_AGAIN_DIALOG_OPEN_INIT: again.Ask(); break;
            case QUEST_PLAY_AGAIN_DIALOG_OPEN_LOOP when again.IsOpen: m_Mode.Change(INPUT_WAIT_INIT); break;
            case QUEST_PLAY_AGAIN_DIALOG_CLOSE_INIT: again.Close(); break;
            case QUEST_PLAY_AGAIN_DIALOG_CLOSE_LOOP: again.GoOn(); break;
            case ACT_POINT_RECOVER_DIALOG_OPEN_INIT: again.OpenRecovery(); break;
            // After the recovery dialog the question is asked again from the start rather than the
            // battle being begun at once.
            case ACT_POINT_RECOVER_DIALOG_LOOP when ResultAgain.IsRecoveryOver: m_Mode.Change(QUEST_PLAY_AGAIN_DIALOG_OPEN_INIT); break;
            case QUEST_PLAY_AGAIN_START_API_INIT: again.Start(); break;
            case QUEST_PLAY_AGAIN_START_API_LOOP:
                // An error here hands over the start request as the mode to repeat and CloseRq as
                // the way out, unlike the general HandleError, which hands over the return to the
                // title.
                m_Mode.Await(QuestProxy.m_QuestStart, CLOSE_TO_PLAY_AGAIN, code => m_Mode.HandleError(code, QUEST_PLAY_AGAIN_START_API_INIT, CloseRq));
                break;
            case CLOSE_TO_PLAY_AGAIN: again.Leave(); break;

            case QUEST_RESULT_ADVENTURE_PART_INIT: story.Load(); break;
            case QUEST_RESULT_ADVENTURE_PART_WAIT: story.Begin(); break;
            case QUEST_RESULT_ADVENTURE_PART_LOOP: story.Await(); break;
            case QUEST_RESULT_ADVENTURE_ANSWER_API_INIT: m_Mode.Call(QUEST_RESULT_ADVENTURE_ANSWER_API_LOOP, ResultStory.Answer); break;
            case QUEST_RESULT_ADVENTURE_ANSWER_API_LOOP: m_Mode.Await(QuestProxy.m_ScenarioReadCall, QUEST_RESULT_ADVENTURE_FINISH); break;
            case QUEST_RESULT_ADVENTURE_FINISH: story.End(); break;
            case QUEST_RESULT_PHOTON_DISCONNECT_INIT: company.Leave(); break;
            case CLOSE_INIT: CoverScreen(); break;
            // The battle's data is cleared only when the cover is fully open, because the page
            // below still draws on it.
            case CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen():
                CloseQuestResult();
                m_Mode.Change(CLOSE);
                break;
            case CLOSE:
                // NONE has no case, so the quest page is requested once and not again with the
                // next Update.
                m_Mode.Change(NONE);
                SA.m_SQManager.LoadAsync(SQ.QUEST_PAGE, null);
                break;
        }
    }

    /// <summary>Forgets the battle.</summary>
    public static void CloseQuestResult()
    {
        // Has to come first: it reads the quest and the response that the following lines remove.
        SyncCharacterParameterAfterQuest();
        SVO.battle_party = null;
        SVO.battle_quest = null;
        // The array is kept and each of its entries is set to -1.
        Array.Fill(SVO.battle_quest_randoms, -1);
        SVO.battle_helper = null;
        SVO.battle_coop_party = null;
        // These three get new objects instead of null, so code that reads their members afterwards
        // finds empty values and doesn't fail.
        SVO.m_QuestStartResponseVO = new();
        SVO.m_QuestRegisterBattleVO = new();
        SVO.m_QuestRegisterResponseVO = new();
    }

    /// <summary>The player's people know what they have learned. After the prologue, which others than they have fought, the server is asked.</summary>
    public static void SyncCharacterParameterAfterQuest()
    {
        // Can only clear the flag, never set it: outside the prologue it stays as it was, after
        // the prologue it becomes false.
        SVO.m_CallCharaProxyList &= !Quest.IsPrologueChapter();
        // With a guest, in the prologue or in a race the levels in the response are not copied to
        // the player's characters.
        if (!Quest.GetGuestCharaId().IsNullOrNullStringOrEmpty() || Quest.IsPrologueChapter() || CoopPartyVO.IsOsd(SVO.battle_quest_list_type))
            return;
        // Copies level, experience and table from the response into the local list, so the other
        // pages show the new values. Characters missing from the list are passed over. The table
        // also depends on whether the new level is the character's highest.
        foreach (var growth in SVO.m_QuestRegisterResponseVO.party)
            if (SVO.chara_list.GetCharaVOByCharaId(growth.chara_id) is { } chara)
                (chara.level, chara.exp, chara.exp_table) = (growth.level_after, growth.exp_after,
                    OutGameUtility.GetReachedExpTable(growth.exp_table, growth.level_after == chara.max_level));
    }

    /// <summary>
    /// Only a battle fought alone, with one's own party and outside prologue and continuous battles
    /// can be started again; for others the button is hidden.
    /// </summary>
    public bool IsQuestReplayable() => !Quest.IsPrologueChapter() && !m_IsGuestQuest && !m_IsCoop && !m_IsPvp && !m_IsContinuousBattle;

    /// <summary>
    /// Unloads the whole voice category first, so only the voice requested last stays available.
    /// Loading takes time: callers wait for m_IsLoading to become false before they let anyone
    /// speak.
    /// </summary>
    internal static void LoadVoice(string voiceId, Action? loaded = null)
    {
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY, voiceId, loaded);
    }

    internal static void Dismiss(StandardDialogCtrl dialog)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        dialog.CloseRq(null);
    }

    void Begin()
    {
        Clock.TimeScale = 1f;
        // In an additive scene the callbacks already on the stack are kept; otherwise they are
        // dropped before the dummy is pushed.
        if (!SVO.m_IsSceneAdditive)
            SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        SA.m_AndroidBackKeyCtrl.PushDummyCallback();
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        // The kind of event decides how the result is posted and shown. A chapter without an event
        // entry leaves this null, which equals none of the kinds compared below.
        var kind = event_control_mast_Proxy.GetEventControlMastFromChapterId(Quest.chapter_id)?.event_type;
        (m_IsCoop, m_IsPvp) = (kind == OutGameConst.EVENT_TYPE_COOP, CoopPartyVO.IsOsd(kind));
        (m_IsGuestQuest, m_IsContinuousBattle) = (kind == OutGameConst.EVENT_TYPE_GUEST, kind == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT);
        // A continuous battle has no request of its own and is posted like a plain quest; its flag
        // only matters for later steps.
        m_Mode.Change(m_IsCoop ? COOP_QUEST_RESULT_API_INIT : m_IsPvp ? PVP_QUEST_RESULT_API_INIT
            : m_IsGuestQuest ? TRIAL_QUEST_RESULT_API_INIT
            : QUEST_RESULT_API_INIT);
    }

    /// <summary>
    /// Decides after the posting what is shown. A lost or aborted battle is posted too but leaves
    /// without a result page. A plain quest that belongs to the tutorial reports its progress
    /// instead of showing a result. All others go on to load the page, and only plain ones log
    /// their rank.
    /// </summary>
    void TakeResult()
    {
        var isPlain = !m_IsGuestQuest && !m_IsCoop && !m_IsPvp;
        if (m_IsFailure || m_IsAbort)
            CloseRq();
        else if (isPlain && (Quest.m_battle_quest_mast_VO is { tutorial_progress: > 0 } || Quest.chapter_id == OutGameConst.HIDE_TUTORIAL_QUEST))
            m_Mode.Change(TUTORIAL_PROGRESS_API_INIT);
        else
        {
            if (isPlain)
                SA.m_HadoopLogManager.Add("BATTLE_CLEAR_RANK", "chapter_id", Quest.chapter_id, "quest_id", Quest.quest_id,
                    "difficulty", $"{Quest.difficulty}", "rank", $"{SVO.m_QuestRegisterBattleVO.m_ClearRank}");
            m_Mode.Change(DATA_LOAD_INIT);
        }
    }

    /// <summary>
    /// The tutorial shows no result page, so it is hidden. Either the story follows, which closes
    /// the result itself, or the battle is cleared here and the scene closes without a cover.
    /// </summary>
    void EndLesson()
    {
        m_QuestResultScreenCtrl.Node.Active = false;
        if (ResultStory.Exists)
        {
            ResultStory.Cover();
            m_Mode.Change(QUEST_RESULT_ADVENTURE_PART_INIT);
            return;
        }
        CloseQuestResult();
        m_Mode.Change(CLOSE);
    }

    /// <summary>
    /// Builds the page and connects all its buttons while it is still covered. The callbacks guard
    /// themselves by mode or click lock, so connecting them this early does no harm.
    /// </summary>
    void Prepare()
    {
        var background = ResourceUtil.LoadCommonBGPrefab();
        if (background != null)
            background.SetParent(m_BGLayer, keepWorldPlace: false);
        if (m_IsPvp)
            PrefabHolder.InstantiatePrefabTo<ParticleSystem>("QuestResult/Pvp/BackGroundCoinPrefab", m_BGLayer);
        // Compares and saves in one call, and so should run once per result. The two answers go to
        // Init below, which marks new records.
        var (isFastest, isLongest) = QuestResultRecords.CheckAndSaveQuestResultRecords(Quest, SVO.m_QuestRegisterBattleVO);
        // CloseQuestResult leaves this field alone, so the quest is still known after the result
        // has closed.
        if (SVO.IsLvUpEvent)
            SVO.clear_quest = Quest;
        m_QuestResultScreenCtrl.Init(isFastest, isLongest, Quest, m_IsContinuousBattle);
        // This button, the race window and the next button of the race together share one
        // callback, so all of them leave under the same conditions.
        m_QuestResultScreenCtrl.m_NextButton.SetOnPointerClickCallback(OnClickNext);
        m_QuestResultScreenCtrl.m_MissionWindow.SetOnPointerClickCallback(pace.OnClickMissionSkip);
        m_QuestResultScreenCtrl.SetOnPlayAgainButtonCallback(OnPlayAgainButtonCallback);
        m_QuestResultScreenCtrl.SetOnPlayAgainButtonActive(IsQuestReplayable());
        if (m_IsCoop || m_IsPvp)
            company.Listen();
        m_QuestResultScreenCtrl.m_PvPWindow.SetOnPointerClickCallback(OnClickNext);
        m_QuestResultScreenCtrl.m_Pvp2NextButton.SetOnPointerClickCallback(OnClickNext);
        m_QuestResultScreenCtrl.m_Pvp2SkipButton.SetOnPointerClickCallback(OnClickSkipPvp2Animation);
        raceTogether.Listen();
        gains.Listen();
        m_QuestResultScreenCtrl.SetOnLongPressDropItem(detail.OnLongPressDropItem);
        m_QuestResultScreenCtrl.SetOnLongPressDropItemList(detail.OnLongPressDropItem);
        again.Listen();
        // Has to start before the mode changes: DATA_LOAD_LOOP only asks whether something is
        // loading and would otherwise pass too soon.
        LoadVoice(SVO.GetPartyTopCharaVoiceId());
        m_Mode.Change(DATA_LOAD_LOOP);
    }

    void Stand()
    {
        // The buttons stay off through all animations until Rest turns them on.
        m_QuestResultScreenCtrl.SetButtonTopEnable(false);
        m_QuestResultScreenCtrl.StandPose();
        m_Mode.Change(UI_OPEN_INIT);
    }

    void Open()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_TipLoadingCtrl.CloseRq();
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        // The player's panel belongs to the growth page and is set up only when that follows. A
        // race against each other gets its screen here, while a race together is set up in
        // ResultRaceTogether.Begin.
        if (!m_IsPvp)
            m_QuestResultScreenCtrl.UserInfo.Init();
        else if (!IsRaceTogether)
            m_QuestResultScreenCtrl.CreatePvPScreenInit();
        m_Mode.Change(UI_OPEN_LOOP);
    }

    /// <summary>
    /// The one way into INPUT_WAIT_LOOP, for the finished page as well as for open dialogs. It
    /// frees the click lock that the last button took; without that, the next tap would be ignored.
    /// </summary>
    void Rest()
    {
        pace.m_ClickLock.IsOn = false;
        m_QuestResultScreenCtrl.m_RewardWindow.Node.Active = false;
        m_QuestResultScreenCtrl.SetButtonTopEnable(true);
        m_Mode.Change(INPUT_WAIT_LOOP);
    }

    void OnClickNext()
    {
        // The mode is tested first, so a tap at the wrong time doesn't take the lock. Once taken,
        // the lock keeps a second tap from starting another way out.
        if (m_Mode.Now != INPUT_WAIT_LOOP || !pace.m_ClickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        // With the story switched off or none to tell, the normal closing follows. Otherwise the
        // cover is requested here, since ResultStory.Load waits for it.
        if (m_Skipflg || !ResultStory.Exists)
        {
            CloseRq();
            return;
        }
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        m_Mode.Change(QUEST_RESULT_ADVENTURE_PART_INIT);
    }

    void OnClickSkipPvp2Animation()
    {
        // Skip answers true for the first tap of a part only; the button then goes off until a
        // later part turns it on again.
        if (pace.Skip())
            m_QuestResultScreenCtrl.SetPvp2SkipButtonEnable(false);
    }

    void OnPlayAgainButtonCallback()
    {
        if (m_Mode.Now != INPUT_WAIT_LOOP || !pace.m_ClickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        m_Mode.Change(QUEST_PLAY_AGAIN_DIALOG_OPEN_INIT);
    }

    /// <summary>In a room of many battles whoever fought stays behind.</summary>
    void TellDeployment()
    {
        // If no character was locked there is nothing to tell, and the page goes straight to its
        // end.
        if (!SVO.m_QuestRegisterResponseVO.IsLockedChara)
        {
            m_Mode.Change(QUEST_RESULT_COMPLETION_INIT);
            return;
        }
        // Update has no case for this mode, so the page waits for the dialog's button, which sets
        // the closing mode.
        m_Mode.Change(CHARACTER_DEPLOYMENT_DIALOG_OPEN_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("CHARACTER_DEPLOYMENT_DIALOG_MESSAGE"),
            center: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_CANCEL, () => m_Mode.Change(CHARACTER_DEPLOYMENT_DIALOG_CLOSE_LOOP)));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }

    void CoverScreen()
    {
        // The picture is shown only after a victory. This has to be read now, because
        // CloseQuestResult replaces the battle's record while the cover is open.
        SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = !m_IsFailure && !m_IsAbort;
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        m_Mode.Change(CLOSE_LOOP);
    }
}

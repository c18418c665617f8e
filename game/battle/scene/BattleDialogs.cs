/*
 * Runs the questions laid over a battle as a state machine: UpdateDialog does one step for the
 * current DIALOG_MODE, and button callbacks, server answers and finished loads move it on through
 * Change. OnChanged then does what goes with a transition, such as holding a solo battle or
 * dropping an open retire question. A defeat fetches prices, loads the panel and shows it, and
 * from there leads to a paid continue, the shop, a retry or the failure routines. The defeat panel
 * and the retired flag live in the shared BattleEnding, while the retire panel is owned here.
 */
using System.Globalization;
using static Tomoshibi.BattleCharacterBase;
using static Tomoshibi.SQ_BattleCtrl;
using static Tomoshibi.SQ_BattleCtrl.DIALOG_MODE;

namespace Tomoshibi;

/// <summary>What is asked over the battle: go on for coins, try again, or give up. Alone the fight waits for the answer.</summary>
public sealed class BattleDialogs
{
    readonly SQ_BattleCtrl battle;
    readonly BattleEnding ending;
    readonly SceneModes<DIALOG_MODE> modes;
    /// <summary>Seconds left to decide while others fight on; NaN without a limit.</summary>
    float m_GameoverLasttime = float.NaN;
    /// <summary>
    /// m_MapTimeup makes ShowGameOver skip the offer to continue and is not lowered again here;
    /// m_FinishTheRetireFlag remembers a retire question that must be closed once its dialog has
    /// opened.
    /// </summary>
    bool m_MapTimeup, m_FinishTheRetireFlag;
    /// <summary>
    /// The request being waited for; AwaitAnswer sets it back to null once the answer has been
    /// handled.
    /// </summary>
    BaseProxy? m_BaseProxy;
    BattleUIRetire? m_Retire;
    /// <summary>
    /// Shared by both panel loads: GAME_OVER_LOAD_WAIT and COOP_RETIRE_LOAD stay where they are
    /// until it is false.
    /// </summary>
    bool isLoading;

    public BattleDialogs(SQ_BattleCtrl battle, BattleEnding ending)
    {
        (this.battle, this.ending) = (battle, ending);
        modes = new(ERROR_DIALOG_LOOP, isLogged: false);
        modes.Changed += OnChanged;
    }

    public DIALOG_MODE Now => modes.Now;

    static CommonDialogCtrl Dialog => SA.m_CommonDialogCtrl;
    static int GoldPrice => SVO.gold_shop.GetCost(GoldShopListVO.CATEGORY.CONTINUE_GAME);
    static int SilverPrice => SVO.gold_shop.GetCostSilver(GoldShopListVO.CATEGORY.CONTINUE_GAME);
    /// <summary>
    /// With a limit of 3, two used continues still leave one (3 &gt; 2), and after the third none
    /// is left. Without a quest there is no limit.
    /// </summary>
    static bool IsContinueLeft =>
        SVO.battle_quest is not { } quest || quest.UnlimitedContinue || quest.ContinueLimitNum > SVO.m_QuestRegisterBattleVO.m_QuestContinue;

    public void Change(DIALOG_MODE mode) => modes.Change(mode);

    /// <summary>
    /// Runs after the switch, so Now is the new mode and before is the one just left.
    /// </summary>
    void OnChanged(DIALOG_MODE before)
    {
        // RETIRE_INIT and NONE are left out because the yes and no steps have already put the
        // panel away. Other ways out, such as a clear or the map's time running out, cut the
        // question short and need the cleanup.
        if (Now is not (RETIRE_INIT or NONE) && !IsRetireDmode(Now) && IsRetireDmode(before))
            FinishTheRetire();
        // The others may win or run out of time before the server has answered.
        if (before is GOLD_SHOP_LIST_API_LOOP or CONTINUE_GAME_API_GOLD_LOOP or CONTINUE_GAME_API_SILVER_LOOP)
            SA.m_APILoadingCtrl.CloseRq();
        // All is decided, so nobody counts any more.
        if (Now is CLEAR or GAME_OVER_FAILED_COOP_DISCONNECT_INIT && !float.IsNaN(m_GameoverLasttime))
        {
            m_GameoverLasttime = float.NaN;
            DispRetireLimit(false, 0f);
        }
        // Each change restarts the time, so CONTINUE_LOOP measures its 1.3 from the moment it was
        // entered.
        battle.m_ModeTime = 0f;
        // In coop the battle keeps its own mode, which is why the others can go on fighting and
        // CatchUp can still see BATTLE_LOOP.
        if (!battle.IsCoop && battle.m_Mode != MODE.NONE && Now != NONE)
            battle.ModeChange(MODE.DIALOG_MODE_WAIT);
    }

    /// <summary>
    /// Relies on the declaration order of DIALOG_MODE: a mode inserted between these two counts as
    /// part of the retire question.
    /// </summary>
    public static bool IsRetireDmode(DIALOG_MODE mode) => mode is >= COOP_RETIRE_INIT and <= COOP_RETIRE_NO_LOOP;

    /// <summary>One step; false if nothing is asked.</summary>
    public bool UpdateDialog()
    {
        if (Now == NONE)
            return false;
        // Comes before the switch, so when the time runs out, the mode set by OnGameOverTimeup is
        // already handled in this same step.
        CountDown();
        // A case whose when condition fails does nothing and is tried again at the next step.
        // Modes without a case, such as CONTINUE_CONFIRM_WAIT or SHOP_DIALOG_LOOP, simply wait for
        // a callback to change them.
        switch (Now)
        {
            case RETIRE_INIT:
                // Makes ShowGameOver go straight to the failure instead of offering a continue.
                ending.m_Retired = true;
                Change(GAME_OVER_INIT);
                break;
            case MAP_TIMEUP_INIT:
                m_MapTimeup = true;
                Dialog.CloseRq();
                Change(GAME_OVER_INIT);
                break;
            case CLEAR:
                battle.UpdateCharacterCollision();
                Change(CLEAR_LOOP);
                break;
            case CLEAR_LOOP: Change(NONE); break;
            case PLAYER_DEAD_FINISH:
                // The countdown starts before the prices are requested, so a slow server uses up
                // part of the time to decide.
                m_GameoverLasttime = battle.IsCoop ? Define.COOP_GAMEOVER_TIMELIMIT : float.NaN;
                Change(GOLD_SHOP_LIST_API_INIT);
                break;
            case GOLD_SHOP_LIST_API_INIT when Dialog.IsClose():
                modes.Call(GOLD_SHOP_LIST_API_LOOP, () => m_BaseProxy = GoldShopProxy.List(), GAME_OVER_INIT);
                break;
            // Without prices the way out still stands open: the panel offers to give up.
            case GOLD_SHOP_LIST_API_LOOP: AwaitAnswer(() => Change(GOLD_SHOP_LIST_API_CLOSE_LOOP)); break;
            case GOLD_SHOP_LIST_API_CLOSE_LOOP when SA.m_APILoadingCtrl.IsClose(): Change(GAME_OVER_INIT); break;

            case GAME_OVER_INIT when Dialog.IsClose(): LoadGameOver(); break;
            case GAME_OVER_LOAD_WAIT when !isLoading: ShowGameOver(); break;
            // Only in coop can the battle be won behind the panel; alone it is stopped.
            case GAME_OVER_LOOP or GAME_OVER_FAILED_LOOP when battle.IsCoop: CatchUp(); break;
            case GAME_OVER_CLOSE_TO_SHOP_DIALOG when ending.m_GameOver!.IsCloseEnd: Change(SHOP_DIALOG_INIT); break;
            case GAME_OVER_CLOSE_TO_CONTINUE_GOLD_CONFIRM_DIALOG when ending.m_GameOver!.IsCloseEnd: Change(CONTINUE_GOLD_CONFIRM_DIALOG); break;
            case GAME_OVER_CLOSE_TO_CONTINUE_SILVER_CONFIRM_DIALOG when ending.m_GameOver!.IsCloseEnd: Change(CONTINUE_SILVER_CONFIRM_DIALOG); break;
            case GAME_OVER_CLOSE_TO_ESCAPE_CONFIRM_DIALOG when ending.m_GameOver!.IsCloseEnd: Change(ESCAPE_CONFIRM_DIALOG); break;
            case GAME_OVER_FAILED_COOP_DISCONNECT_INIT:
                // The waiting mode is set before the disconnect begins, so the next step only
                // polls and does not disconnect twice.
                Change(GAME_OVER_FAILED_COOP_DISCONNECT_WAIT);
                battle.CoopDisconnect();
                break;
            case GAME_OVER_FAILED_COOP_DISCONNECT_WAIT when battle.CoopIsDisconnected(): Change(GAME_OVER_FAILED_INIT); break;
            case GAME_OVER_FAILED_INIT:
                Change(GAME_OVER_FAILED_LOOP);
                battle.StartRoutine(ending.CoroutineMissionFailed());
                break;
            case GAME_OVER_FAILED_END_INIT:
                Change(GAME_OVER_FAILED_END_LOOP);
                battle.StartRoutine(ending.CoroutineMissionFailedEnd());
                break;

            case CONTINUE_GOLD_CONFIRM_DIALOG: AskContinue(isGold: true); break;
            case CONTINUE_SILVER_CONFIRM_DIALOG: AskContinue(isGold: false); break;
            case ESCAPE_CONFIRM_DIALOG: AskEscape(); break;
            // Payment starts only after the confirmation has fully closed; until then the step
            // repeats without sending anything.
            case CONTINUE_GAME_API_GOLD_INIT when Dialog.IsClose(): PayContinue(true, CONTINUE_GAME_API_GOLD_LOOP); break;
            case CONTINUE_GAME_API_SILVER_INIT when Dialog.IsClose(): PayContinue(false, CONTINUE_GAME_API_SILVER_LOOP); break;
            case CONTINUE_GAME_API_GOLD_LOOP or CONTINUE_GAME_API_SILVER_LOOP: AwaitAnswer(() => Change(CONTINUE_INIT)); break;
            case CONTINUE_INIT:
                ending.m_GameOver!.ShowGameOver(BattleUIGameOver.SHOW_MODE.CLOSE);
                // The continue is paid, so the countdown ends here and its display is hidden
                // before the panel has finished closing.
                m_GameoverLasttime = float.NaN;
                DispRetireLimit(false, 0f);
                Change(CONTINUE_CLOSE_WAIT);
                break;
            case CONTINUE_CLOSE_WAIT: Continue(); break;
            case CONTINUE_LOOP when battle.m_ModeTime > 1.3f: EndContinue(); break;

            case SHOP_DIALOG_INIT: TellShortage(); break;
            case SHOP_IAP_DIALOG_INIT:
                Change(SHOP_IAP_DIALOG_LOOP);
                OpenIapList();
                break;

            case COOP_RETIRE_INIT:
                LoadRetire();
                Change(COOP_RETIRE_LOAD);
                break;
            case COOP_RETIRE_LOAD when !isLoading: AskCoopRetire(); break;
            case COOP_RETIRE_YES_LOOP when Dialog.IsClose():
                HideRetire();
                // The result is set before RETIRE_INIT, from which the path runs through the
                // defeat panel's loading to the disconnect and the failure routines.
                battle.SetResult(QuestRegisterBattleVO.RESULT_ABORT);
                Change(RETIRE_INIT);
                break;
            case COOP_RETIRE_NO_LOOP when Dialog.IsClose():
                HideRetire();
                Change(NONE);
                break;
            case PVP_GOAL:
                Change(PVP_GOAL_LOOP);
                battle.StartRoutine(battle.Race.CoroutinePvpGoal());
                break;
        }
        return true;
    }

    /// <summary>
    /// Uses unscaled time, so slow motion or a stopped fight does not lengthen the limit. With 0.01
    /// left and a step of 0.016, the value is cut to 0 and the time is up in that step.
    /// </summary>
    void CountDown()
    {
        // Whoever has paid in the last moment has paid in time.
        if (float.IsNaN(m_GameoverLasttime) || Now is CONTINUE_INIT or >= CONTINUE_GAME_API_GOLD_INIT and <= CONTINUE_GAME_API_SILVER_LOOP)
            return;
        m_GameoverLasttime = Math.Max(0f, m_GameoverLasttime - Clock.UnscaledDelta);
        SetRetireLimit(m_GameoverLasttime);
        if (m_GameoverLasttime <= 0f)
            OnGameOverTimeup();
    }

    void OnGameOverTimeup()
    {
        // Cleared first, so that the next step does not count down again and report the same end
        // twice.
        m_GameoverLasttime = float.NaN;
        battle.ModeChange(MODE.COOP_GAMEOVER_WAIT);
        // Whoever still waited for prices has no panel yet.
        m_MapTimeup = true;
        // Without a panel the way leads through GAME_OVER_INIT, which loads one; m_MapTimeup then
        // sends ShowGameOver on to the disconnect. With a panel the disconnect starts at once.
        Change(ending.m_GameOver == null ? GAME_OVER_INIT : GAME_OVER_FAILED_COOP_DISCONNECT_INIT);
        Dialog.CloseRq();
    }

    void SetRetireLimit(float seconds)
    {
        if (battle.m_RetireLimit != null)
            battle.m_RetireLimit.SetLimit(seconds);
    }

    void DispRetireLimit(bool isShown, float seconds)
    {
        if (battle.m_RetireLimit != null)
            battle.m_RetireLimit.SetDisp(isShown, seconds);
    }

    /// <summary>
    /// Polled at each step while a request runs, returning early until its callback task has
    /// finished. A failed answer is passed to HandleError together with GAME_OVER_INIT as the mode
    /// to go on with.
    /// </summary>
    void AwaitAnswer(Action succeeded)
    {
        if (m_BaseProxy is not { m_callback_task_finish: true } answered)
            return;
        modes.Await(answered, () =>
        {
            // Cleared before the mode changes, since succeeded may lead to another request that
            // fills the field anew.
            m_BaseProxy = null;
            succeeded();
        }, code =>
        {
            m_BaseProxy = null;
            modes.HandleError(code, GAME_OVER_INIT);
        });
    }

    // The panel of defeat

    void LoadGameOver()
    {
        battle.SoundManager.StopSE("se048");
        Change(GAME_OVER_LOAD_WAIT);
        // A panel that was only closed is kept and used again. As isLoading is then false,
        // ShowGameOver follows at the next step.
        if (ending.m_GameOver != null)
            return;
        Load<BattleUIGameOver>("BattleUIGameOVer", battle.UIDialogParent, panel =>
        {
            ending.m_GameOver = panel;
            if (panel == null)
                return;
            // Each handler checks the mode itself, because the buttons stay wired for the whole
            // life of the panel.
            panel.m_GameOverReturnButton.SetOnPointerClickCallback(OnGameOverReturn);
            panel.m_GameOverContinueSilver.SetOnPointerClickCallback(OnGameOverContinueSilver);
            panel.m_GameOverContinueGold.SetOnPointerClickCallback(OnGameOverContinueGold);
            panel.m_GameOverFailedClose.SetOnPointerClickCallback(OnGameOverFailedClose);
            panel.m_GameOverFailedCloseScreen.SetOnPointerClickCallback(OnGameOverFailedClose);
            // The new panel is added to the same interface, so the countdown is moved to the front
            // to stay visible above it.
            if (battle.m_RetireLimit != null)
                battle.m_RetireLimit.Node.MoveToFront();
        });
    }

    /// <summary>
    /// Copies the named prefab under parent and hands over its component, or null if there is no
    /// template. If the battle or the parent is gone when the prefab arrives, took is not called at
    /// all.
    /// </summary>
    void Load<T>(string name, Node parent, Action<T?> took) where T : Component
    {
        // Raised before the request, because a callback that came at once would otherwise be
        // overwritten and the wait would never end.
        isLoading = true;
        ResourceUtil.LoadBattlePrefab(name, (_, template) =>
        {
            isLoading = false;
            if (battle != null && parent != null)
                took(template == null ? null : Node.Copy(template, parent).Get<T>());
        }, false);
    }

    void ShowGameOver()
    {
        if (ending.m_GameOver == null)
        {
            // Nothing can be asked, but the battle still ends.
            battle.SetResult(ending.m_Retired ? QuestRegisterBattleVO.RESULT_ABORT : QuestRegisterBattleVO.RESULT_FAILED);
            Change(NONE);
            battle.ModeChange(MODE.FINALIZE);
            return;
        }
        // No choice is left here: the panel serves only to show the failure. In coop the
        // connection is ended before that.
        if (ending.m_Retired || !IsContinueLeft || m_MapTimeup)
        {
            Change(battle.IsCoop ? GAME_OVER_FAILED_COOP_DISCONNECT_INIT : GAME_OVER_FAILED_INIT);
            return;
        }
        DispRetireLimit(!float.IsNaN(m_GameoverLasttime), float.IsNaN(m_GameoverLasttime) ? 0f : m_GameoverLasttime);
        ending.m_GameOver.ShowGameOver(BattleUIGameOver.SHOW_MODE.OPEN);
        Change(GAME_OVER_LOOP);
        // The panel opens again after every declined question, but the voice asks only once per
        // defeat; Continue lowers the flag for the next one.
        if (battle.IsContinueOpened)
            return;
        if (battle.Player != null && battle.Player.m_BattleVoice?.GetRandomVoice("NeedContinue") is { } voice)
            battle.SoundManager.PlayVoice2D(voice, 1f, 1f);
        battle.IsContinueOpened = true;
    }

    /// <summary>The others may win while somebody thinks.</summary>
    void CatchUp()
    {
        // Runs at each step while the panel is up. The win counts only when the waves and maps are
        // done and the last stage is reached: with StageCount 3, m_StageNo 2 returns and 3 goes
        // on.
        if (battle.m_Mode != MODE.BATTLE_LOOP || !battle.Map.IsAllWaveEnd)
            return;
        if (battle.Map.CurrentMapParam != null)
            battle.Map.ClearMap();
        if (!battle.Map.IsAllMapEnd || battle.m_StageNo < battle.StageCount)
            return;
        ending.m_GameOver!.ShowGameOver(BattleUIGameOver.SHOW_MODE.CLOSE);
        // CLEAR also stops the countdown through OnChanged, so it cannot run out during the
        // victory.
        Change(CLEAR);
        battle.StartRoutine(ending.CoroutineLastEnemyDestroy(null));
    }

    void OnGameOverReturn()
    {
        // ClosePanel leaves GAME_OVER_LOOP, so a second press, or one on another button while the
        // panel closes, is ignored.
        if (Now != GAME_OVER_LOOP)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        ClosePanel(GAME_OVER_CLOSE_TO_ESCAPE_CONFIRM_DIALOG);
    }

    void OnGameOverContinueSilver()
    {
        if (Now != GAME_OVER_LOOP)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        ClosePanel(GAME_OVER_CLOSE_TO_CONTINUE_SILVER_CONFIRM_DIALOG);
    }

    void OnGameOverContinueGold()
    {
        if (Now != GAME_OVER_LOOP)
            return;
        // Having exactly the price is enough. With too little gold, coop shows the panel again and
        // a solo battle leads to the shop question.
        if (SVO.user_data.gold_coin >= GoldPrice)
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            ClosePanel(GAME_OVER_CLOSE_TO_CONTINUE_GOLD_CONFIRM_DIALOG);
        }
        else if (battle.IsCoop)
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
            Change(GAME_OVER_INIT);
        }
        else
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            var isShopClosed = SVO.common_defines.is_obt_progress;
            // With the shop closed, SHOP_DIALOG_LOOP only waits until the error dialog's callback
            // brings the panel back.
            ClosePanel(isShopClosed ? SHOP_DIALOG_LOOP : GAME_OVER_CLOSE_TO_SHOP_DIALOG);
            if (isShopClosed)
                Dialog.OpenShopOBTError(() => Change(GAME_OVER_INIT));
        }
    }

    /// <summary>
    /// The panel is closed but not destroyed. The GAME_OVER_CLOSE_TO modes wait for IsCloseEnd
    /// before the next question opens, so the two do not overlap.
    /// </summary>
    void ClosePanel(DIALOG_MODE next)
    {
        ending.m_GameOver!.ShowGameOver(BattleUIGameOver.SHOW_MODE.FAILED_CLOSE);
        Change(next);
    }

    void OnGameOverFailedClose()
    {
        // This class does not enter that mode itself, so presses do nothing until the running
        // failure sequence has been brought to the point of accepting them.
        if (Now != GAME_OVER_FAILED_INPUT_WAIT)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        Change(GAME_OVER_FAILED_END_INIT);
    }

    // Questions

    static string Words([TextKey] string key) => text_mast_Proxy.Get_string(key);

    /// <summary>
    /// The left button is always no and the right one yes; the middle button appears only if center
    /// is given.
    /// </summary>
    static void Ask(string title, string message, Action no, Action yes,
        (string Label, Action Action)? center = null, bool withSound = false, Node? content = null) =>
        Dialog.OpenRq(CommonDialogCtrl.TYPE_SMALL, title, message, true, Words("TEXT_NO"), no, center.HasValue, center?.Label ?? " ", center?.Action,
            true, Words("TEXT_YES"), yes, false, withSound, AnimatorClock.Unscaled, content);

    /// <summary>
    /// Builds a button callback that closes the dialog before it goes on. Modes that need the next
    /// dialog or a request wait for Dialog.IsClose, so the close must already have been asked for.
    /// </summary>
    static Action Answer(int sound, Action next) => () =>
    {
        Dialog.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        next();
    };

    static void UseBattleButtons()
    {
        Dialog.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        Dialog.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        Dialog.SetLeftButtonType(CommonDialogCtrl.ButtonSizeType.Normal);
        Dialog.SetRightButtonType(CommonDialogCtrl.ButtonSizeType.Normal);
        Dialog.SetBattleDialogButtonMagine();
    }

    void TellShortage()
    {
        Ask(Words("BATTLE_TEXT_CONTINUE_GOLD_HEAD"), Words("BATTLE_TEXT_SHORT_GOLD_TITLE") + Words("BATTLE_TEXT_SHORT_GOLD_DESC"),
            Answer(SoundManagerCtrl.COMMON_SE_CANCEL, () => Change(GAME_OVER_INIT)), Answer(SoundManagerCtrl.COMMON_SE_OK, () => Change(SHOP_IAP_DIALOG_INIT)));
        Dialog.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        Dialog.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        // Set after the dialog is requested. If the mode stayed at SHOP_DIALOG_INIT, each step
        // would open the question again.
        Change(SHOP_DIALOG_LOOP);
    }

    void AskContinue(bool isGold)
    {
        // Becomes part of the text keys, for example BATTLE_TEXT_CONTINUE_GOLD_HEAD, so both words
        // must match the keys exactly.
        var coin = isGold ? "GOLD" : "SILVER";
        var price = string.Format(CultureInfo.InvariantCulture, Words($"BATTLE_TEXT_CONTINUE_{coin}_CONFIRM"), isGold ? GoldPrice : SilverPrice);
        // Not built with Answer, because it must be able to leave the dialog open: it then sets
        // itself as the right button's callback again, so that a later press is checked anew.
        void Yes()
        {
            // While a stage changes nobody can come back; the button waits for a better moment.
            if (!battle.IsCoopContinueExecutable)
            {
                Dialog.SetCallbackRButton(Yes);
                return;
            }
            Dialog.CloseRq();
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_DECIDE);
            Change(isGold ? CONTINUE_GAME_API_GOLD_INIT : CONTINUE_GAME_API_SILVER_INIT);
        }
        Ask(Words($"BATTLE_TEXT_CONTINUE_{coin}_HEAD"), price + "\n" + Words("BATTLE_TEXT_CONTINUE_CONFIRM"),
            Answer(SoundManagerCtrl.COMMON_SE_CANCEL, () => Change(GAME_OVER_INIT)), Yes);
        UseBattleButtons();
        Dialog.SetContinuePos();
        Dialog.EnableMessageRichText(true);
        if (isGold && !battle.IsCoop)
            Dialog.SetActiveCommercialLawButton(true);
        Change(CONTINUE_CONFIRM_WAIT);
    }

    /// <summary>
    /// In coop there are two answers, and yes leads to the disconnect. Alone a third one in the
    /// middle restarts the battle.
    /// </summary>
    void AskEscape()
    {
        var no = Answer(SoundManagerCtrl.COMMON_SE_CANCEL, () => Change(GAME_OVER_INIT));
        var message = Words("BATTLE_TEXT_CONTINUE_ESCAPE_CONFIRM") + "\n" + Words("BATTLE_TEXT_CONTINUE_CONFIRM");
        if (battle.IsCoop)
            Ask(Words("BATTLE_TEXT_ESCAPE_HEAD"), message, no, Answer(SoundManagerCtrl.COMMON_SE_OK, () =>
            {
                m_GameoverLasttime = float.NaN;
                Change(GAME_OVER_FAILED_COOP_DISCONNECT_INIT);
            }));
        else
        {
            Ask(Words("BATTLE_TEXT_ESCAPE_HEAD"), message, no,
                Answer(SoundManagerCtrl.COMMON_SE_OK, () => Change(GAME_OVER_FAILED_INIT)), (Words("TEXT_BATTLE_RETRY"), () =>
                {
                    Dialog.CloseRq();
                    // With NONE, UpdateDialog reports that nothing is asked, and OnChanged does
                    // not put the battle back into DIALOG_MODE_WAIT.
                    Change(NONE);
                    battle.ModeChange(MODE.RETRY_INIT);
                }));
            Dialog.SetCenterButtonImage(CommonDialogCtrl.BUTTON_TYPE_NONE);
            Dialog.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        }
        Dialog.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        // After the pictures, which make a button that is alone recommended larger.
        if (!battle.IsCoop)
            Dialog.SetRightButtonSize(CommonDialogCtrl.BUTTON_SIZE_SMALL);
        Change(CONTINUE_CONFIRM_WAIT);
    }

    /// <summary>
    /// The store lies over the battle, which asks again when the player has closed it. It moves in the engine's time, which stands still once that of
    /// the fight has run out.
    /// </summary>
    void OpenIapList()
    {
        Clock.TimeScale = 1f;
        SQ_ShopDialogCtrl.Open(() =>
        {
            // The scale is read when the store closes, not remembered from its opening, so changes
            // made in between are respected.
            BattleTimeScaleCtrl.SetEngineTimeScale(battle.GameTimeScaleCtrl.EngineTimeScale);
            Change(GAME_OVER_INIT);
        });
    }

    // Going on

    void PayContinue(bool isGold, DIALOG_MODE waiting) =>
        modes.Call(waiting, () => m_BaseProxy = battle.IsCoop ? GoldShopProxy.CoopContinueGame(isGold) : GoldShopProxy.ContinueGame(isGold), GAME_OVER_INIT);

    /// <summary>
    /// Called at each step in CONTINUE_CLOSE_WAIT until the panel has closed and, in coop, a return
    /// is possible. What follows these checks runs once, because the mode changes at the end.
    /// </summary>
    void Continue()
    {
        if (ending.m_GameOver != null)
        {
            if (!ending.m_GameOver.IsCloseEnd)
                return;
            // Destroyed and forgotten, so later steps pass this block while coop still waits, and
            // the next defeat loads a fresh panel.
            EngineObject.Destroy(ending.m_GameOver.Node);
            ending.m_GameOver = null;
        }
        if (battle.IsCoop)
        {
            // The coop battle was already over when the answer came, so it is settled as a clear
            // and nobody is brought back.
            if (battle.m_Mode == MODE.COOP_GAMEOVER_WAIT)
            {
                battle.SetResult(QuestRegisterBattleVO.RESULT_CLEAR);
                battle.WinWithoutLastEnemy();
                return;
            }
            if (!battle.IsCoopContinueExecutable)
                return;
            SA.m_PhotonNetworkCtrl.SendResurrection(new(battle.Player!));
        }
        battle.IsContinueOpened = false;
        // This is the count that IsContinueLeft compares with the quest's limit.
        SVO.m_QuestRegisterBattleVO.m_QuestContinue++;
        foreach (var player in battle.AllPlayer)
            if (player != null && player.CharacterType is CHARACTER_TYPE.PLAYER or CHARACTER_TYPE.NPC && player != null)
            {
                // Taken before ChargeMax, so the refill cannot change the answer. Only a fallen
                // friend is sent through CONTINUE; one still standing is just refilled.
                var isFriendDown = player == battle.Friend && player.IsDead;
                player.ChargeMax();
                foreach (var skill in player.Skills)
                    skill?.ChargeMax();
                if (isFriendDown)
                    player.ModeChange(CHARA_MODE.CONTINUE);
            }
        battle.m_BattleUI.ResetFaces();
        // LoadGameOver stopped this sound at the defeat, so it is started again if the guide is
        // still open.
        if (battle.m_BattleUI.CurrentGuidGoType == BattleUI.GuidGoType.Open)
            battle.SoundManager.PlaySe2D("se048", 1f, 1f);
        if (!battle.IsCoop)
        {
            // Only a solo battle was stopped for the question, so only here are the pause layers
            // set back to normal speed and the time-up state reset.
            battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE, 1f, -1f);
            battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE_FORCE, 1f, -1f);
            if (battle.m_TimeUp != null)
                battle.m_TimeUp.Reset(null);
        }
        battle.m_BattleUI.UICanvasGroup.BlocksTouches = true;
        battle.Map.ResetContinue();
        battle.EndSwitch();
        if (battle.Player != null)
            battle.Player.ModeChange(CHARA_MODE.CONTINUE);
        Change(CONTINUE_LOOP);
    }

    void EndContinue()
    {
        // When the gimmicks must stay alive, the player's return alone is not enough: the lost
        // ones are refilled and revived as well.
        if (!battle.IsCoop && battle.Map.CurrentMapParam is { m_ClearCondition: CLEAR_CONDITION.GIMMICK_ALIVE } map && map != null)
        {
            if (map.m_ClearConditionWaveParam != null)
                foreach (var thing in map.m_ClearConditionWaveParam.Gimmicks.ToArray())
                    if (thing != null)
                    {
                        thing.ChargeMax();
                        battle.Map.ReliveGimmick(thing);
                    }
            foreach (var player in battle.FieldPlayers)
                if (player != null && player.CharacterType == CHARACTER_TYPE.NPC)
                    player.ModeChange(CHARA_MODE.WAIT);
        }
        // Before the battle loop resumes, so that no question remains open once it runs.
        Change(NONE);
        // In company the stage may have changed while the lamp was lit again.
        if (!battle.IsCoop || battle.IsCoopContinueExecutable)
            battle.ModeChangeBattleLoop();
    }

    // Leaving others

    public void OnRetireMenuOpen()
    {
        if (!battle.IsEvent && Now == NONE)
            Change(COOP_RETIRE_INIT);
    }

    /// <summary>
    /// The result is fixed as failed before the dialogs start. MAP_TIMEUP_INIT then closes what is
    /// open and takes the way without a continue.
    /// </summary>
    public void OnMapTimeup()
    {
        battle.ModeChange(MODE.COOP_GAMEOVER_WAIT);
        battle.SetResult(QuestRegisterBattleVO.RESULT_FAILED);
        Change(MAP_TIMEUP_INIT);
    }

    void LoadRetire()
    {
        // With a panel at hand, or in an Osd battle, nothing is loaded and COOP_RETIRE_LOAD can
        // pass at the next step.
        if (m_Retire == null && !battle.IsOsd)
            Load<BattleUIRetire>("BattleUIRetire", battle.UIDialogParent, panel =>
            {
                m_Retire = panel;
                if (panel != null)
                    panel.Node.Active = false;
            });
    }

    void AskCoopRetire()
    {
        // If the panel is missing, the question is still asked, only without content.
        Ask(Words("BATTLE_TEXT_PAUSE_RETIRE_TITLE"), battle.IsOsd ? Words("OSD_PAUSE_RETIRE_DESC") : "",
            Answer(SoundManagerCtrl.COMMON_SE_CANCEL, () => Change(COOP_RETIRE_NO_LOOP)),
            Answer(SoundManagerCtrl.COMMON_SE_OK, () => Change(COOP_RETIRE_YES_LOOP)), withSound: true, content: m_Retire != null ? m_Retire.Node : null);
        UseBattleButtons();
        Change(COOP_RETIRE_LOOP);
        if (m_Retire == null)
            return;
        m_Retire.Node.Active = true;
        m_Retire.Init();
    }

    void HideRetire()
    {
        if (m_Retire == null)
            return;
        m_Retire.Node.Active = false;
        // The dialog received this node as its content. It is taken back under the battle's own
        // parent so that the next question can use it again.
        m_Retire.Node.SetParent(battle.UIDialogParent, keepWorldPlace: false);
    }

    /// <summary>A question that has not come yet would come after this, so it is closed once it is there.</summary>
    void FinishTheRetire()
    {
        // IsOpenRq means the opening is requested but not yet done. The flag then leaves the work
        // to UpdateFinishTheRetire, which comes back here once the request is through.
        m_FinishTheRetireFlag = Dialog.IsOpenRq();
        if (m_FinishTheRetireFlag)
            return;
        HideRetire();
        Dialog.CloseRq();
    }

    /// <summary>
    /// Must be called at each step apart from UpdateDialog: after a clear the mode can reach NONE
    /// while the flag is still up, and UpdateDialog then returns at once.
    /// </summary>
    public void UpdateFinishTheRetire()
    {
        if (m_FinishTheRetireFlag && !Dialog.IsOpenRq())
            FinishTheRetire();
    }

    /// <summary>
    /// Removes only the retire panel; the defeat panel is held by BattleEnding.
    /// </summary>
    public void Destroy()
    {
        if (m_Retire != null)
            EngineObject.Destroy(m_Retire.Node);
        m_Retire = null;
    }
}

/*
 * Runs the pause menu and the retire question as a state machine held in Now. A press leads to
 * WaitForPauseLoading, which stops game time, loads the menu the first time and opens it. The
 * menu's callbacks close it and name the next state; UpdatePause, one step per call, then resumes
 * the battle or goes on to load and ask the retire question. Yes ends the battle as aborted, No
 * leads back to the menu. Switching auto mode sits here as well and reads Now.
 */
using System.Collections;
using System.Globalization;
using static Tomoshibi.SQ_BattleCtrl;
using static Tomoshibi.SQ_BattleCtrl.PAUSE_MODE;

namespace Tomoshibi;

/// <summary>The pause: everything stands still but its own menu.</summary>
public sealed class BattlePause(SQ_BattleCtrl battle)
{
    QuestInfoDialogCtrl? m_PauseMenuCtrl;
    BattleUIRetire? m_PauseRetire;
    /// <summary>
    /// Shared by both loads: it keeps OnPauseMenu from starting a second routine and holds
    /// UpdatePause in RETIRE_LOAD until the callback has come.
    /// </summary>
    bool isLoading;

    public PAUSE_MODE Now { get; private set; }

    static CommonDialogCtrl Dialog => SA.m_CommonDialogCtrl;
    static string GetPauseMenuPath => SVO.battle_quest_list_type == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT
        ? "QuestInfo/ContinualQuestInfoDialogPrefab" : "QuestInfo/QuestInfoDialogPrefab";
    /// <summary>
    /// An event blocks opening, resuming and retiring alike, unless it is the tutorial's own pause.
    /// </summary>
    bool IsOutOfReach => !battle.IsTutorialPause && battle.IsEvent;

    public void Change(PAUSE_MODE mode) => Now = mode;

    public void OnPauseOrRetireMenu()
    {
        if (battle.IsCoop)
            battle.OnRetireMenuOpen();
        else
            OnPauseMenu();
    }

    public void OnAndroidBackKeyOrApplicationPause()
    {
        // Asks for NONE, so this way in can open a pause but not close one; OnPauseOrRetireMenu
        // called directly can do both.
        if (Now == NONE && battle.m_BattleUI != null && battle.m_BattleUI.IsAlphaFade && battle.Player is { IsSuperSkill: false } && battle.Player != null)
            OnPauseOrRetireMenu();
    }

    void OnPauseMenu()
    {
        if (IsOutOfReach || battle.GameTime <= 0f || battle.Player == null || battle.Player.IsDead || isLoading)
            return;
        if (m_PauseMenuCtrl != null && m_PauseMenuCtrl.IsOpen() && Now == PAUSE_LOOP)
            OnPauseMenuReturn();
        else
            battle.StartRoutine(WaitForPauseLoading());
    }

    IEnumerator WaitForPauseLoading()
    {
        // A coop battle keeps its clock. GoOn makes the same test, so the layer is released just
        // where it was stopped.
        if (!battle.IsCoop)
            battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE_FORCE, 0f, -1f);
        battle.m_BattleUI.UICanvasGroup.BlocksTouches = false;
        BattleTutorialCtrl.Show(false);
        battle.SoundManager.StopSE(Define.GO_SIGN_SE);
        // The tutorial asks with the common dialog and needs no prefab. Its animator runs on
        // unscaled time, as game time may just have been set to 0, and its button ends in
        // OnPauseMenuReturn like the menu's.
        if (battle.IsTutorialCommonDialogPause)
        {
            Dialog.OpenRq(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("BATTLE_TEXT_TUTORIAL_PAUSE"), false, " ", null,
                true, text_mast_Proxy.Get_string("QUEST_INFO_RESUME_BUTTON_TEXT"), () =>
                {
                    Dialog.CloseRq();
                    SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
                    OnPauseMenuReturn();
                }, false, " ", null, false, true, AnimatorClock.Unscaled);
            Dialog.SetCenterButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
            Now = PAUSE_LOOP;
            yield break;
        }
        if (m_PauseMenuCtrl == null)
        {
            Now = PAUSE_LOAD;
            // Raised before the call: a callback that came at once would otherwise be overwritten,
            // and the loop below would wait for good.
            isLoading = true;
            ResourceUtil.LoadUIPrefab(GetPauseMenuPath, template =>
            {
                isLoading = false;
                if (template != null && battle != null)
                    m_PauseMenuCtrl = Node.Copy(template, battle.UIDialogParent).GetInChildren<QuestInfoDialogCtrl>();
            });
            while (isLoading)
                yield return null;
            // Nothing was loaded, so GoOn undoes the stop; otherwise the battle would stand still
            // with no menu to leave by.
            if (m_PauseMenuCtrl == null)
            {
                GoOn();
                yield break;
            }
            m_PauseMenuCtrl.SetupForBattle(true);
            m_PauseMenuCtrl.SetDisplay(SVO.battle_quest!, SVO.is_battle_actpoint_campaign, OnPauseMenuReturn, OnPauseMenuRetire);
        }
        else
        {
            m_PauseMenuCtrl.SetTime();
            m_PauseMenuCtrl.Node.Active = true;
        }
        m_PauseMenuCtrl.OpenRq(null);
        var buttons = battle.m_BattleUI.LeftButtonPanel.Node;
        // The left buttons move into the menu, one place after its touch mask: with the mask at 2
        // they stand at 3. CloseMenu hands them back to the battle's canvas.
        buttons.SetParent(m_PauseMenuCtrl.Node);
        buttons.SiblingIndex = m_PauseMenuCtrl.GetTouchMaskObjIndex() + 1;
        Now = PAUSE_LOOP;
    }

    void GoOn()
    {
        if (!battle.IsCoop)
            battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE_FORCE, 1f, -1f);
        Now = NONE;
        battle.m_BattleUI.UICanvasGroup.BlocksTouches = true;
        BattleTutorialCtrl.Show(true);
    }

    void OnPauseMenuReturn()
    {
        if (IsOutOfReach)
            return;
        // WaitForPauseLoading silenced the GO sign; it sounds again if the guide is still open.
        if (battle.m_BattleUI.CurrentGuidGoType == BattleUI.GuidGoType.Open)
            battle.SoundManager.PlaySe2D(Define.GO_SIGN_SE, 1f, 1f);
        CloseMenu(PAUSE_CLOSE_LOOP);
    }

    void OnPauseMenuRetire()
    {
        if (!IsOutOfReach)
            CloseMenu(PAUSE_CLOSE_LOOP_TO_RETIRE);
    }

    void CloseMenu(PAUSE_MODE next)
    {
        if (m_PauseMenuCtrl != null)
            m_PauseMenuCtrl.CloseRq(null);
        battle.m_BattleUI.LeftButtonPanel.Node.SetParent(battle.m_BattleUI.UICanvasGroup.Node);
        Now = next;
    }

    public void UpdatePause()
    {
        // RETIRE_LOOP has no case: it waits for Answer. A guarded case that does not hold yet
        // leaves Now alone and is tried again on the next call.
        switch (Now)
        {
            case PAUSE_CLOSE_LOOP: GoOn(); break;
            case PAUSE_CLOSE_LOOP_TO_RETIRE: Now = RETIRE_INIT; break;
            case RETIRE_INIT: LoadRetire(); break;
            case RETIRE_LOAD when !isLoading: AskRetire(); break;
            case RETIRE_CLOSE_LOOP when Dialog.IsClose():
                HideRetire();
                battle.SetResult(QuestRegisterBattleVO.RESULT_ABORT);
                battle.DmodeChange(DIALOG_MODE.RETIRE_INIT);
                Now = NONE;
                break;
            case RETIRE_CLOSE_LOOP_TO_PAUSE when Dialog.IsClose():
                HideRetire();
                OnPauseMenu();
                break;
        }
    }

    void LoadRetire()
    {
        Now = RETIRE_LOAD;
        // With the panel there from an earlier question, isLoading stays false and the next
        // UpdatePause asks at once.
        if (m_PauseRetire != null)
            return;
        isLoading = true;
        ResourceUtil.LoadBattlePrefab("BattleUIRetire", (_, template) =>
        {
            // Lowered before the checks, so that a failed load still leads to the question, just
            // without the panel.
            isLoading = false;
            if (template == null || battle == null)
                return;
            m_PauseRetire = Node.Copy(template, battle.UIDialogParent).Get<BattleUIRetire>();
            m_PauseRetire!.Node.Active = false;
        }, false);
    }

    void AskRetire()
    {
        Dialog.OpenRq(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("BATTLE_TEXT_PAUSE_RETIRE_TITLE"), "",
            true, text_mast_Proxy.Get_string("TEXT_NO"), () => Answer(SoundManagerCtrl.COMMON_SE_CANCEL, RETIRE_CLOSE_LOOP_TO_PAUSE), false, " ", null,
            true, text_mast_Proxy.Get_string("TEXT_YES"), () => Answer(SoundManagerCtrl.COMMON_SE_OK, RETIRE_CLOSE_LOOP), false, false, AnimatorClock.Unscaled,
            m_PauseRetire != null ? m_PauseRetire.Node : null);
        Dialog.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        Dialog.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        Dialog.SetLeftButtonType(CommonDialogCtrl.ButtonSizeType.Normal);
        Dialog.SetRightButtonType(CommonDialogCtrl.ButtonSizeType.Normal);
        Dialog.SetBattleDialogButtonMagine();
        Now = RETIRE_LOOP;
        if (m_PauseRetire == null)
            return;
        m_PauseRetire.Node.Active = true;
        m_PauseRetire.Init();
    }

    void Answer(int sound, PAUSE_MODE next)
    {
        Dialog.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        Now = next;
    }

    /// <summary>
    /// Puts the panel back under UIDialogParent, so that the next AskRetire can hand it to the
    /// dialog again.
    /// </summary>
    void HideRetire()
    {
        if (m_PauseRetire == null)
            return;
        m_PauseRetire.Node.Active = false;
        m_PauseRetire.Node.SetParent(battle.UIDialogParent, keepWorldPlace: false);
    }

    public void OnAuto()
    {
        SA.m_HadoopLogManager.Add("BATTLE_CLICK_AUTO", "type_id", ((int)battle.AutoMode).ToString(CultureInfo.InvariantCulture));
        battle.SoundManager.PlaySe2D(Define.AUTOBUTTON_SE, 1f, 1f);
        SetAuto(battle.AutoModeCtrl.GetNextAuto());
    }

    public void SetAuto(BattleAutoModeCtrl.AUTO_MODE mode)
    {
        battle.AutoModeCtrl.SetAuto(mode);
        battle.RunAtDefaultSpeed(isTimeFree: Now == NONE);
        battle.m_BattleUI.OnChangeAutoMode(battle.AutoMode);
    }

    /// <summary>
    /// Both references are cleared after the destruction, so a later pause would load anew instead
    /// of opening a dead menu.
    /// </summary>
    public void Destroy()
    {
        foreach (var panel in (Component?[])[m_PauseMenuCtrl, m_PauseRetire])
            if (panel != null)
                EngineObject.Destroy(panel.Node);
        (m_PauseMenuCtrl, m_PauseRetire) = (null, null);
    }
}

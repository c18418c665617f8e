/*
 * Answers the buttons around a running story: skip, auto mode, backlog, hiding the window and
 * settings. Each handler first checks the shared flags and returns without effect when the story
 * is in a state that forbids it. Skipping drives PlayNextAction in a loop until a choice or the
 * end, while the other handlers only change flags and what the screen shows. Backlog and settings
 * also register themselves for the back key, so that key closes them.
 */
using static Tomoshibi.ScriptCommandConst;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The buttons around a story.</summary>
public abstract partial class BaseScriptController
{
    /// <summary>A story that goes round without a choice ends when it is skipped.</summary>
    const int LongestSkip = 2000;

    /// <summary>
    /// These commands can ask to be run again until something has finished, which a skip can't wait
    /// for.
    /// </summary>
    public static bool IsWaitAction(ScriptCommandAction? action) =>
        action is ScriptCommandEmoteAction { IsWaitCommand: true } or ScriptCommandFadeAction { _Type: FadeType.FADE_WAIT }
            or ScriptCommandBattleAction { _Type: BattleType.BCHAR_WAIT };

    /// <summary>To the next choice, or to the end.</summary>
    public void OnClickSkip()
    {
        if (!_tIsStart || _tIsSelectMode || _tIsSkipAdv)
            return;
        _tIsSkipAdv = true;
        for (var steps = 0; !_tIsEnd && steps < LongestSkip; steps++)
        {
            // Played in the loop, a wait would come back unfinished in each step, so it is stepped
            // over. Of two waits in a row, the second is met by PlayNextAction and stepped over in
            // the next round.
            if (IsWaitAction(_NextRunAction))
            {
                _tIsFuncRetry = false;
                _NextRunAction = _NextRunAction!._cNextAction;
            }
            // Otherwise a voice from an earlier step would be put in the backlog beside a later
            // message.
            m_LastPlayedVoiceSourceName = m_LastPlayedVoiceId = "";
            PlayNextAction();
            // Drops the waits this step began; one left standing at a choice would keep IsIdle
            // false afterwards.
            _iMastWaitFrame = 0;
            _tIsMastWait = _tIsFuncRetry = false;
            if (_tIsSelectMode)
            {
                EndSkipAtChoice();
                return;
            }
        }
        Sound.PlayCommonSE(COMMON_SE_OK);
        Screen.m_Fade2D.SetColor(0f, 0f, 0f);
        Screen.m_Fade2D.SetFadeInPerSec(FastestFade);
        Screen.mfSetEraseMode(true);
        if (m_tIsCinemaCloseStart)
            Screen.ChangeCinemaShatter(BattleUICinemaShatter.CINEMA_SHATTER_MODE.CLOSE);
        // Needed when the loop ran out of steps before the story reached its end.
        _tIsEnd = true;
        SA.m_HadoopLogManager.Add("ADVENTURE_SKIP", "scenario_id", SVO._AdventureScenarioID);
    }

    void EndSkipAtChoice()
    {
        // While skipping, music is only remembered by name. If A and then B were passed, only B
        // starts here.
        if (m_LastPlayedBGMName != "")
            Sound.PlayBGM(m_LastPlayedBGMName);
        m_LastPlayedBGMName = "";
        StopEmoteFace();
        _SwitchAnimActions.Clear();
        Sound.PlayCommonSE(COMMON_SE_OK);
        _tIsSkipAdv = false;
    }

    bool IsIdle => _tIsStart && !_tIsSkipAdv && !_tIsMastWait;

    public void OnClickAutoMode()
    {
        if (!IsIdle || _tIsSelectMode || _tIsEraseMode)
            return;
        Sound.PlayCommonSE(COMMON_SE_OK);
        _iAutoModeWait = _DEF_iAutoWait;
        _tIsAutoMode = !_tIsAutoMode;
        ShowAutoMode();
        Screen.ToggleAutoButton();
    }

    /// <summary>What can't be used while the story reads itself.</summary>
    protected void ShowAutoMode()
    {
        Screen.m_BtnCtrlErace_Off.SetInteractive(!_tIsAutoMode);
        Screen.m_BtnCtrlSettings.SetInteractive(!_tIsAutoMode);
    }

    public void OnClickBackLog()
    {
        if (!IsIdle)
            return;
        Sound.PlayCommonSE(COMMON_SE_OPEN);
        _tIsBackLogView = true;
        Screen._BackLogTop.Active = true;
        // What was said since the last time has no height yet.
        Layouts.Now(Screen._BackLogTop);
        Screen._BckLogScroolRect.NormalizedPosition = default;
        ShowStory(false);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnClickBackLogReturn);
    }

    public void OnClickBackLogReturn()
    {
        if (_tIsSkipAdv)
            return;
        Sound.PlayCommonSE(COMMON_SE_CLOSE);
        Screen._BackLogTop.Active = false;
        _tIsBackLogView = false;
        ShowStory(true);
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnClickBackLogReturn);
    }

    void ShowStory(bool isShown)
    {
        Screen.mfSetEraseMode(isShown);
        Screen.m_BtnCtrlErace_Off.Node.Active = isShown;
    }

    public void OnClickErase()
    {
        if (!IsIdle || _tIsAutoMode)
            return;
        Sound.PlayCommonSE(COMMON_SE_OK);
        // All three calls use the flag before it is flipped. Entering, it is false: the On button
        // appears, the Off button goes, and false hides the story as in ShowStory.
        Screen.m_BtnCtrlErace_On.Node.Active = !_tIsEraseMode;
        Screen.m_BtnCtrlErace_Off.Node.Active = _tIsEraseMode;
        Screen.mfSetEraseMode(_tIsEraseMode);
        _tIsEraseMode = !_tIsEraseMode;
    }

    public void OnClickSettingsButton()
    {
        if (!IsIdle || _tIsAutoMode)
            return;
        _OnSettings = !_OnSettings;
        ShowStory(!_OnSettings);
        Screen.SetActiveSettingsWindow(_OnSettings);
        // Taken off both ways and put back only on opening, so closing leaves none behind.
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnClickSettingsButton);
        if (_OnSettings)
        {
            SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnClickSettingsButton);
            Sound.PlayCommonSE(COMMON_SE_OK);
            return;
        }
        // The chosen speed is taken over only when the window closes.
        TakeMessageSpeed(Screen.GetMessageSpeedSetting());
        Window.SetTextSendSpead(m_MessageSendSpeed);
        Sound.PlayCommonSE(COMMON_SE_CLOSE);
    }
}

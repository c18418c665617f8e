/*
 * Drives a story from frame to frame through a set of wait flags. SetScript must come first, as it
 * resets the state and picks the first command; StartScript then loads what is needed and plays
 * that command. From there the owner calls UpdateAdventure regularly, which writes the message,
 * counts the waits down and plays the next command when one is over. OnClickMessWindow is the
 * other way forward and shares the same flags, so a new kind of wait has to be considered in both.
 * Once _tIsEnd is set, UpdateAdventure stops the voices and returns false.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>
/// Plays a story: runs command after command until one makes it wait, and goes on at a tap, after some frames, when a sound or a movement has
/// ended, or when the player has chosen.
/// </summary>
public abstract partial class BaseScriptController : Component
{
    /// <summary>How far the message is; from 0 on it is being written.</summary>
    public enum CurrentTextIndexState { WaitingConfirm = -2, None, Writing }

    protected const int LayerCount = 2;
    const int _iScriptCommandLimitCount = 100;
    /// <summary>
    /// Seconds that auto mode lets pass once the message is written and the sounds are quiet.
    /// </summary>
    const float _DEF_iAutoWait = 1f;
    const float TEXT_SPEED_BASE = 1.5f;

    static readonly Vector2[] CharaViewPositions = [new(-350f, 0f), default, new(350f, 0f)];

    /// <summary>Who proposes something wears what the player gave him.</summary>
    static readonly int[] m_OverwriteCostumeRequestCategoryList = [AdventureConst.REQUEST_PROPOSAL_CATEGORY_NUM,
        AdventureConst.REQUEST_CLEAR_CONVO_CATEGORY_NUM];

    protected AdventureUI? m_AdventureUI;
    protected readonly EmoteCtrl?[] m_EmoteCtrls = new EmoteCtrl?[LayerCount];
    protected readonly EmoteRenderImageCtrl?[] m_EmoteRenderImageCtrls = new EmoteRenderImageCtrl?[LayerCount];
    protected bool m_tIsCinemaCloseStart, m_tIsStopFinishLoaded;

    string _ScenarioID = "";
    clsParsedScript _ParsedScript = new();
    ScriptCommandAction? _NextRunAction;
    /// <summary>Where it goes on after a label or a block; null ends the story.</summary>
    readonly Stack<ScriptCommandAction?> _WaitActions = [];
    /// <summary>
    /// UpdateViewText takes the last entry as the message being written.
    /// </summary>
    readonly List<ScriptCommandMessageAction> _MessageLogs = [];
    /// <summary>
    /// Animations still to be played during the current message, in the same order as the switch
    /// points of that message.
    /// </summary>
    readonly List<ScriptCommandEmoteAction> _SwitchAnimActions = [];

    string? m_ResultA, m_GenvalA, m_GenvalB;
    protected int m_ReturnValue;

    bool _tIsStart, _tIsEnd, _tEndClose;
    bool _tIsFuncRetry, _tIsMastWait, _tIsMessageWait, _tIsOptionalWait, _tIsSelectMode;
    /// <summary>The player chooses, and nobody is to be seen meanwhile.</summary>
    bool isAlone;
    /// <summary>
    /// Both are counted in calls of GoOnWaiting, not in seconds.
    /// </summary>
    int _iMastWaitFrame, _iMessageWaitTime;
    protected bool _tIsAutoMode;
    float _iAutoModeWait;
    bool _tIsBackLogView, _tIsEraseMode, _OnSettings, _tIsSkipAdv;
    CurrentTextIndexState _iCurrentTextIndex = CurrentTextIndexState.None;

    protected AdventureConst.MessageSpeed m_MessageSpeed = AdventureConst.MessageSpeed.NORMAL;
    int _iTextAddSpeed = 5;
    protected float m_MessageSendSpeed;
    FontSize _iCurFontSize;

    bool _overwriteCostume;
    /// <summary>By the person's id.</summary>
    readonly Dictionary<string, string> m_ChangeCharaCostumeId = [];

    readonly bool[] m_ReshowEmoteFlag = new bool[LayerCount], m_IsStartedEmoteShake = new bool[LayerCount];
    readonly int[] m_EmoteShakeTime = new int[LayerCount];

    string m_LastPlayedVoiceSourceName = "", m_LastPlayedVoiceId = "", m_LastPlayedBGMName = "";

    static SoundManagerCtrl Sound => SA.m_SoundManagerCtrl;
    AdventureUI Screen => m_AdventureUI!;
    AdventureMessageWindowCtrl Window => Screen.mfGetMessWindowCtrlP();

    public bool CheckEnd() => _tIsEnd;
    public bool IsActiveCanvas() => m_AdventureUI != null && m_AdventureUI.Node.Active;

    public void SetActiveCanvas(bool active)
    {
        if (m_AdventureUI != null)
            m_AdventureUI.Node.Active = active;
    }

    public void SetEndClose(bool Close) => _tEndClose = Close;
    public void Close() => Sound.StopAllVoice();

    public void SetScript(string scenarioID, clsParsedScript parsedScript)
    {
        _ScenarioID = scenarioID;
        _ParsedScript = parsedScript;
        _NextRunAction = parsedScript.ScriptCommandActions.FirstOrDefault();
        _tIsStart = _tIsEnd = false;
        // The character behind the category digits is read as a number, so '3' becomes 3. The
        // length check before it keeps the index inside the id.
        _overwriteCostume = scenarioID.StartsWith('c') && scenarioID.Length > AdventureConst.ADV_CONVERSATION_CATEGORY_DIGIT
            && m_OverwriteCostumeRequestCategoryList.Contains(scenarioID[AdventureConst.ADV_CONVERSATION_CATEGORY_DIGIT] - '0');
        m_ChangeCharaCostumeId.Clear();
        // Needs _ParsedScript, _overwriteCostume and the emptied costume table from above, since
        // it enters costumes while it collects names.
        SetCategorizeImageNames();

        var speed = (AdventureConst.MessageSpeed)Preferences.GetInt(OutGameConst.settingAdvMessageSpeedPrefsKey, (int)AdventureConst.MessageSpeed.NORMAL);
        // A stored number that is no known speed falls back to NORMAL.
        TakeMessageSpeed(Enum.IsDefined(speed) ? speed : AdventureConst.MessageSpeed.NORMAL);
        _tIsAutoMode = PlayerPrefsEx.GetInt(OutGameConst.advAutoModeKey, 0) != 0;
        _iAutoModeWait = _DEF_iAutoWait;
        _tIsBackLogView = _tIsSelectMode = isAlone = _tIsFuncRetry = _tIsMastWait = _tIsEraseMode = _tIsSkipAdv = false;
        _iMastWaitFrame = 0;
    }

    void TakeMessageSpeed(AdventureConst.MessageSpeed speed)
    {
        m_MessageSpeed = speed;
        // A higher speed gives a smaller step: 1 gives 5, 2 gives 3, 3 gives 1. From 4 on it is
        // below 1, and UpdateViewText then shows the message whole.
        _iTextAddSpeed = 7 - 2 * (int)speed;
        // A step of 5 at 60 frames a second gives 5 * 1.5 / 60 = 0.125 seconds a character.
        // DEFAULT_FPS stands in for a rate of zero or less, which can't be divided by.
        m_MessageSendSpeed = GetMessageSendSpeed(_iTextAddSpeed);
    }

    /// <summary>Seconds in which a character comes in.</summary>
    public static float GetMessageSendSpeed(int textAddSpeed) =>
        textAddSpeed * TEXT_SPEED_BASE / (FPSManager.FPS > 0 ? FPSManager.FPS : FPSManager.DEFAULT_FPS);

    public void StartScript()
    {
        if (SA.m_APILoadingCtrl != null)
            SA.m_APILoadingCtrl.OpenRq();
        StartRoutine(CacheImages(() =>
        {
            if (SA.m_APILoadingCtrl != null)
                SA.m_APILoadingCtrl.CloseRq();
            // Until this is set, UpdateAdventure writes no text and counts no waits, and a tap
            // does not move the story on.
            _tIsStart = true;
            PlayNextAction();
        }));
    }

    /// <summary>False when the story is over.</summary>
    public bool UpdateAdventure()
    {
        // With no voice noted, the faces stop talking when the text is complete. With one noted,
        // they go on until the voice ends, and the reset then clears the id so that this happens
        // once per voice.
        if (m_LastPlayedVoiceId == "")
        {
            if (_iCurrentTextIndex == CurrentTextIndexState.WaitingConfirm)
                StopEmoteFace();
        }
        else if (!Sound.IsPlayingAnyVoice())
            ResetEmoteFaceAnimation();
        if (isAlone)
            HidePeople();
        // The log and the hidden window freeze text, waits and shaking; returning true keeps the
        // story alive meanwhile.
        if (_tIsBackLogView || _tIsEraseMode)
            return true;
        if (_tIsStart)
        {
            // Behind the settings there is no window to write in.
            if (!_OnSettings)
                UpdateViewText(false);
            GoOnWaiting();
            for (var layer = 0; layer < LayerCount; layer++)
                if (m_IsStartedEmoteShake[layer])
                    EmoteShakeTimeCount(layer);
        }
        if (!_tIsEnd)
            return true;
        Close();
        return false;
    }

    /// <summary>
    /// Handles one kind of wait per call, in a fixed order, so a forced wait holds back those below
    /// it.
    /// </summary>
    void GoOnWaiting()
    {
        if (_tIsMastWait)
        {
            // From 3 frames, the third call ends the wait and only the fourth plays the next
            // command, through _tIsFuncRetry.
            if (--_iMastWaitFrame > 0)
                return;
            _iMastWaitFrame = 0;
            _tIsMastWait = false;
            _tIsFuncRetry = true;
        }
        else if (_tIsFuncRetry)
        {
            // Cleared before playing, so that a retry the next command may ask for is not wiped
            // out.
            _tIsFuncRetry = false;
            PlayNextAction();
        }
        else if (_tIsMessageWait)
        {
            if (--_iMessageWaitTime > 0)
                return;
            _iMessageWaitTime = 0;
            // Nothing is played here; the story moves on by one of the other waits, by auto mode
            // or by a tap.
            _tIsMessageWait = false;
        }
        else if (_tIsOptionalWait)
        {
            // Lasts as long as a choice is open or something is heard. A tap can cut the sounds
            // short, but not the choice.
            if (_tIsSelectMode || IsAnythingHeard)
                return;
            _tIsOptionalWait = false;
            if (_NextRunAction is not null)
                PlayNextAction();
        }
        else if (_tIsAutoMode && _iCurrentTextIndex == CurrentTextIndexState.WaitingConfirm && !IsAnythingHeard)
        {
            // Runs only while the message is complete and quiet; a sound in between pauses the
            // countdown without resetting it.
            _iAutoModeWait -= Clock.SmoothDelta;
            if (_iAutoModeWait > 0f)
                return;
            _iAutoModeWait = _DEF_iAutoWait;
            Screen.ctrlGoNext.mfCloseRq();
            ResetEmoteFaceAnimation();
            PlayNextAction();
        }
    }

    /// <summary>Goes on without a tap, once a fade, a person or some frames are over.</summary>
    bool IsOnItsWay => _tIsFuncRetry || _tIsMastWait;

    /// <summary>
    /// Music is left out, since it may play on behind the whole scene and would block the waits
    /// that ask for silence.
    /// </summary>
    static bool IsAnythingHeard => Sound.IsPlayingAnySE() || Sound.IsPlayingAnyVoice();

    public void UpdateViewText(bool isViewAll)
    {
        isViewAll |= _iTextAddSpeed < 1;
        if (_iCurrentTextIndex >= CurrentTextIndexState.Writing || isViewAll)
        {
            // Without a message there is nothing to write, so the window is emptied and the state
            // goes back to None.
            if (_MessageLogs is not [.., var message])
            {
                Window.mfReset();
                _iCurrentTextIndex = CurrentTextIndexState.None;
                return;
            }
            var isAllShown = Window.TextSending(isViewAll);
            var points = message._animSwitchInfo;
            // Plays at most one switch per call and removes it from both lists, which keeps them
            // in step. With offsets 5 and 12, the first plays once 5 characters are visible.
            if (points.Count > 0 && _SwitchAnimActions.Count > 0 && Window.GetVisibleMessageCharCnt() >= points[0].offset)
            {
                PlayAtSwitch(_SwitchAnimActions[0]);
                _SwitchAnimActions.RemoveAt(0);
                points.RemoveAt(0);
            }
            if (isAllShown)
            {
                // If the text was completed before its later points were reached, only the last
                // animation is played, so the face ends as the message wants it and the ones
                // between are skipped.
                if (points.Count > 0 && _SwitchAnimActions.Count > 0)
                    PlayAtSwitch(_SwitchAnimActions[^1]);
                _SwitchAnimActions.Clear();
                _iCurrentTextIndex = CurrentTextIndexState.WaitingConfirm;
            }
        }
        // The sign to go on is shown only when a tap is what the story waits for.
        if (!_tIsAutoMode && !IsOnItsWay && _iCurrentTextIndex == CurrentTextIndexState.WaitingConfirm)
            Screen.ctrlGoNext.mfOpenRq();
        else
            Screen.ctrlGoNext.mfCloseRq();
    }

    void PlayAtSwitch(ScriptCommandEmoteAction action)
    {
        // A layer outside 0 to LayerCount - 1, or one without an emote, is passed over.
        if (IndexOf(action._sArg_Layer) is >= 0 and < LayerCount and var layer && m_EmoteCtrls[layer] != null)
            m_EmoteCtrls[layer]!.PlayAnimationByCharAnimeMaster(action._sArg_ChangeCharacter ?? "", action._iArg_EmoteFlag, false);
    }

    public void OnClickMessWindow()
    {
        if (_tIsEraseMode)
        {
            OnClickErase();
            return;
        }
        if (!_tIsStart || _tIsSelectMode || IsOnItsWay)
            return;
        // The first tap completes the text; it takes another to go on.
        if (_iCurrentTextIndex >= CurrentTextIndexState.Writing)
        {
            UpdateViewText(true);
            return;
        }
        if (_tIsOptionalWait)
        {
            Sound.StopAllSE();
            // Cleared here because GoOnWaiting would otherwise end the same wait later and play
            // one command too many.
            _tIsOptionalWait = false;
        }
        Sound.StopAllVoice();
        ResetEmoteFaceAnimation();
        Screen.ctrlGoNext.mfCloseRq();
        PlayNextAction();
    }

    public void StopEmoteFace()
    {
        foreach (var emote in m_EmoteCtrls)
            if (emote != null)
                emote.StopTalkAnimation();
    }

    public void ResetEmoteFaceAnimation()
    {
        StopEmoteFace();
        m_LastPlayedVoiceSourceName = m_LastPlayedVoiceId = "";
    }

    public void EmoteShakeTimeCount(int layerID)
    {
        // The count is in frames: a value of 1 reaches 0 on this call and ends the shaking.
        if (--m_EmoteShakeTime[layerID] < 1)
            StopEmoteShake(layerID);
    }

    public void StopEmoteShake(int layerID)
    {
        m_IsStartedEmoteShake[layerID] = false;
        m_EmoteShakeTime[layerID] = 0;
        Screen.StopEmoteShake(layerID);
    }
}

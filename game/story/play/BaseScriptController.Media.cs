/*
 * Carries out the commands for text, sound, pictures and fades. Each Play method switches on the
 * command's type and tells PlayNextAction by its result whether to stop. A message goes through
 * Say, which fills the window by way of SetUpMessages, moves the speakers and adds to the backlog.
 * Sounds heed _tIsSkipAdv: while skipping, voices and effects stay silent and music is only
 * remembered. Pictures come from the caches by name, and fades are started by one command and
 * waited for by another.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Messages, sounds and pictures.</summary>
public abstract partial class BaseScriptController
{
    public const string _OUTGAME_VOICE_SOURCE_NAME_FORMAT = "adv_outgame_voice_{0}";
    public const string _ADV_VOICE_SOURCE_NAME = "adv_scenario_voice";
    public const string _ADV_SE_SOURCE_NAME = "external_se_adv";
    /// <summary>Whole fades a second.</summary>
    const float FastestFade = 10f;

    /// <summary>
    /// The player's label is replaced by the user's name; a missing name becomes empty text.
    /// </summary>
    public static string getTalkName(ScriptCommandMessageAction action) =>
        action._sArg_TalkName == LabelTackPlayer ? SVO.user_data.user_name : action._sArg_TalkName ?? "";

    /// <summary>
    /// Only a new message and MES_WAIT give 1 and stop the run; the others let the next command
    /// follow at once.
    /// </summary>
    public int PlayMessageAction(ScriptCommandMessageAction action)
    {
        switch (action._Type)
        {
            case MessageType.MES:
                Say(action);
                return 1;
            case MessageType.MES_CLEAR: ClearMessage(); break;
            case MessageType.MES_CLOSE:
                Screen.ctrlGoNext.mfCloseRq();
                Window.mfReset();
                _iCurrentTextIndex = CurrentTextIndexState.None;
                break;
            case MessageType.MES_DELAY:
                // A delay of 0 goes back to the usual speed, _iTextAddSpeed.
                m_MessageSendSpeed = GetMessageSendSpeed(action._iArg_DelayTime != 0 ? action._iArg_DelayTime : _iTextAddSpeed);
                Window.SetTextSendSpead(m_MessageSendSpeed);
                break;
            case MessageType.MES_WAIT:
                _tIsMessageWait = true;
                // The time to wait comes in the field named for shaking.
                _iMessageWaitTime = action._iArg_ShakeTime;
                return 1;
            case MessageType.MES_SIZE:
                _iCurFontSize = (FontSize)action._iArg_FontSize;
                // SetUpMessages writes only to the lines of the current size, so text of the
                // former size would stay on screen.
                ClearMessage();
                break;
        }
        return 0;
    }

    void ClearMessage()
    {
        Window.mfClearMessageAll();
        _iCurrentTextIndex = CurrentTextIndexState.None;
    }

    void Say(ScriptCommandMessageAction action)
    {
        Window.mfReset();
        Window.mfSetTalkName(action._eArg_Talker, getTalkName(action));
        // Has to come before the lines are set up and logged, so that window and backlog show the
        // inserted result.
        if (action._HasInsert)
            action.SetInsertMessage(m_ResultA ?? "");
        SetUpMessages(action);
        // "ALL" is checked by itself because IndexOf would read it as the first layer.
        if (action._sArg_Layer is { } layer && action._iArg_IsTalk != 0)
            for (var i = 0; i < LayerCount; i++)
                if ((layer == "ALL" || IndexOf(layer) == i) && m_EmoteCtrls[i] != null)
                    m_EmoteCtrls[i]!.PlayTalkAnimation(OutGameConst.InitialMouseSize, OutGameConst.InitialTalkSpan);
        // A monologue or "ALL" lights everybody, layer "2" lights index 1, and a message without a
        // layer counts as spoken by somebody else. "ALL" has to be matched before the general
        // layer for the same reason as above.
        Screen.m_SpeakerLight.Turn(action switch
        {
            { _eArg_Talker: Talker.monologue } or { _sArg_Layer: "ALL" } => AdventureSpeakerLight.EVERYBODY,
            { _sArg_Layer: { } place } => IndexOf(place),
            _ => AdventureSpeakerLight.SOMEBODY_ELSE,
        });
        _MessageLogs.Add(action);
        _iCurrentTextIndex = CurrentTextIndexState.Writing;
        _iAutoModeWait = _DEF_iAutoWait;
        // The voice is the one remembered by ADV_VOICE, so that command has to run before its
        // message.
        Screen.mfUpdateBacklog(action, m_LastPlayedVoiceSourceName, m_LastPlayedVoiceId);
    }

    void SetUpMessages(ScriptCommandMessageAction action)
    {
        var lines = action._TextLineList ?? [];
        for (var i = 0; i < lines.Count; i++)
        {
            var text = string.Concat(lines[i]._BaseList.Select(static piece => piece?.Text));
            var ruby = string.Concat(lines[i]._RubyList.Select(static piece => piece?.Text));
            // A line without pieces is switched off, yet still gets its empty text, so nothing of
            // an earlier message is left in it.
            var isActive = lines[i]._BaseList.Count > 0;
            switch (_iCurFontSize)
            {
                // Small lines take no ruby.
                case FontSize.small:
                    Window.mfSetSmallMessageActive(i, isActive);
                    Window.mfSetSmallMessage(i, text);
                    break;
                case FontSize.big:
                    Window.mfSetBigMessageActive(i, isActive, isActive);
                    Window.mfSetBigMessage(i, text, ruby);
                    break;
                default:
                    Window.mfSetMessageActive(i, isActive, isActive);
                    // Only this size is given colours, gathered from the pieces that have one.
                    Window.mfSetMessage(i, text, ruby,
                        [.. lines[i]._BaseList.Where(static piece => piece?.TextColor is not null).Select(static piece => piece!.TextColor!)]);
                    break;
            }
        }
    }

    public bool PlaySystemAction(ScriptCommandSystemAction action)
    {
        if (action._Type != SystemType.SYS_WAIT)
            return false;
        // The run stops here; a skip clears both the flag and the frames again.
        _tIsMastWait = true;
        _iMastWaitFrame = action._iArg_WaitTime;
        return true;
    }

    public bool PlaySoundAction(ScriptCommandSoundAction action)
    {
        switch (action._Type)
        {
            case SoundType.SE_PLAY:
                // Earlier effects end even while skipping; only the new one is held back.
                Sound.StopAllSE();
                if (!_tIsSkipAdv)
                    Sound.PlaySE(action._s_Arg_ID, 1f, 1f, default);
                // Stays raised until SE_STOP or the end of a choice lowers it.
                _tIsOptionalWait = true;
                return true;
            case SoundType.SE_STOP:
                if (!_tIsSkipAdv)
                    Sound.StopAllSE();
                _tIsOptionalWait = false;
                break;
            // Each one passed overwrites the last, and EndSkipAtChoice starts what remains.
            case SoundType.BGM_PLAY when _tIsSkipAdv: m_LastPlayedBGMName = action._s_Arg_ID ?? ""; break;
            case SoundType.BGM_PLAY: Sound.PlayBGM(action._s_Arg_ID); break;
            case SoundType.BGM_STOP:
                // Also what a skip holds back.
                m_LastPlayedBGMName = "";
                Sound.StopAllBGM();
                break;
            case SoundType.VOICE:
                Speak(string.Format(System.Globalization.CultureInfo.InvariantCulture, _OUTGAME_VOICE_SOURCE_NAME_FORMAT, action._s_Arg_CharaID),
                    action._s_Arg_ID);
                break;
            case SoundType.ADV_VOICE:
                // Remembered even while skipping, so a message in the same step still gets its
                // voice in the backlog.
                Speak(_ADV_VOICE_SOURCE_NAME, action._s_Arg_ID);
                (m_LastPlayedVoiceSourceName, m_LastPlayedVoiceId) = (_ADV_VOICE_SOURCE_NAME, action._s_Arg_ID ?? "");
                break;
        }
        return false;
    }

    void Speak(string sheet, string? voice)
    {
        // The old voice is cut off in a skip too, before the check that keeps the new one silent.
        Sound.StopAllVoice();
        if (!_tIsSkipAdv)
            Sound.PlayVoice(sheet, voice, 1f, 1f, default);
    }

    /// <summary>Layers count from 1 in a script; anything else is the first.</summary>
    static int IndexOf(string? layer) => int.TryParse(layer, out var number) ? number - 1 : 0;

    public void PlayImageAction(ScriptCommandImageAction action)
    {
        ShowScreen();
        var layer = IndexOf(action._sArg_Layer);
        switch (action._Type)
        {
            // A picture that isn't in the cache leaves the background as it is. An alpha of 255 is
            // passed as opaque, and 51 as see-through at 0.2.
            case ImageType.IMG_BG_SHOW when m_Cache_BgImages.Find(entry => entry._filename == action._sArg_BackGround)?._sSpr is { } background:
                Screen.mfSetBgImage(background, action._iArg_Alpga < 255, action._iArg_Alpga / 255f);
                break;
            case ImageType.IMG_CH_SHOW when m_Cache_CharImages.Find(entry => entry._filename == action._sArg_ChangeCharacter)?._sSpr is { } person:
                Screen.mfSetCharImage(person, false, layer, CharaViewPositions[(int)action._eArg_Position]);
                break;
            // Clears the layer only when the command names no character.
            case ImageType.IMG_CH_CLEAR when action._sArg_ChangeCharacter is null: Screen.mfSetCharClear(layer); break;
            case ImageType.IMG_SHAKE: Screen.SetShakeBG(action._iArg_Shake, action._iArg_ShakeCycle); break;
            case ImageType.IMG_JUMP:
                var shaker = Screen.mfGetCharLayerP(layer);
                if (shaker != null)
                    shaker.mfShakeJumpRq();
                break;
            case ImageType.IMG_HIDE or ImageType.IMG_SHOW:
                Screen.mfSetBgDisp(action._Type == ImageType.IMG_SHOW);
                Screen.mfSetCharDispAll(action._Type == ImageType.IMG_SHOW);
                break;
            case ImageType.IMG_LAYER: Screen.mfSetFrontCharLayerP(layer); break;
            case ImageType.IMG_EFFECT_SHOW:
                Show(Screen.m_ScreenEffects, action._iArg_EffectId);
                // A colour written as text goes before a numbered one, and with neither (-1) the
                // effect keeps its colour.
                if (!string.IsNullOrEmpty(action._iArg_RGB))
                    Screen.ChangeScreenEffectColor(action._iArg_RGB, action._iArg_EffectId);
                else if (action._iArg_Color != -1)
                    Screen.ChangeScreenEffectColor(action._iArg_Color, action._iArg_EffectId);
                break;
            case ImageType.IMG_EFFECT_CLEAR: HideAll(Screen.m_ScreenEffects); break;
            case ImageType.IMG_BG_EFFECT_SHOW:
                Show(Screen.m_BackGroundEffects, action._iArg_EffectId);
                if (!string.IsNullOrEmpty(action._iArg_RGB))
                    Screen.ChangeBackGroundEffectColor(action._iArg_RGB, action._iArg_EffectId);
                break;
            case ImageType.IMG_BG_EFFECT_CLEAR: HideAll(Screen.m_BackGroundEffects); break;
        }
    }

    static void Show(Node[] effects, int number)
    {
        // A number outside the array is ignored. Others already shown stay on, so effects add up
        // until HideAll.
        if (number >= 0 && number < effects.Length)
            effects[number].Active = true;
    }

    static void HideAll(Node[] effects)
    {
        foreach (var effect in effects)
            effect.Active = false;
    }

    /// <summary>
    /// Bars give 1 and stop the run, starting a fade gives 0 and goes straight on, and FADE_WAIT
    /// gives -1 for as long as the fade lasts.
    /// </summary>
    public int PlayFadeAction(ScriptCommandFadeAction action)
    {
        ShowScreen();
        switch (action._Type)
        {
            case FadeType.FADE_CINEMA_FULL: return Bars(BattleUICinemaShatter.CINEMA_SHATTER_MODE.OPEN);
            case FadeType.FADE_CINEMA_MIDDLE: return Bars(BattleUICinemaShatter.CINEMA_SHATTER_MODE.CINEMA);
            case FadeType.FADE_CINEMA_CLOSE: return Bars(BattleUICinemaShatter.CINEMA_SHATTER_MODE.CLOSE);
            case FadeType.FADE_CINEMA_FAST: return Bars(BattleUICinemaShatter.CINEMA_SHATTER_MODE.FAST_CLOSE);
            case FadeType.FADE_IN:
                // Colour and speed are set before the fade begins, so it doesn't start with those
                // of the last one.
                TakeFadeColor(action);
                // The number in the command works as a speed in hundredths: 50 gives 0.5 a second,
                // 200 gives 2, and 0 gives FastestFade.
                Screen.m_Fade2D.SetFadeInPerSec(SpeedOf(action));
                Screen.m_Fade2D.FadeIn();
                break;
            case FadeType.FADE_OUT:
                TakeFadeColor(action);
                Screen.m_Fade2D.SetFadeOutPerSec(SpeedOf(action));
                Screen.m_Fade2D.FadeOut();
                break;
            case FadeType.FADE_WAIT when Screen.m_Fade2D.IsFade(): return -1;
        }
        return 0;
    }

    /// <summary>One that is told no time would never end.</summary>
    static float SpeedOf(ScriptCommandFadeAction action) => action._iArg_Time > 0 ? action._iArg_Time / 100f : FastestFade;

    int Bars(BattleUICinemaShatter.CINEMA_SHATTER_MODE mode)
    {
        Screen.ChangeCinemaShatter(mode);
        return 1;
    }

    /// <summary>One that can't be read leaves the colour as it was.</summary>
    void TakeFadeColor(ScriptCommandFadeAction action)
    {
        // The script's colour comes without the "#" that is put before it here.
        if (Color.TryParse("#" + action._sArg_Color, out var color))
            Screen.m_Fade2D.SetColor(color.R, color.G, color.B);
        else
            Log.Error($"story {_ScenarioID}: \"{action._sArg_Color}\" is no colour");
    }
}

/*
 * Takes the player through the day's greetings by a guest on the home page, with the steps handing
 * over by naming the next mode. CheckFirstVisit leads to Decide on the first login of the day, and
 * Decide sets two flags, fatigue and left. CallGreeter puts the guest on the page, Begin uses up
 * the flag, and Fill, Speak and the tap handler run the message. Fatigue goes first when both
 * flags are set, and CallGreeter and Begin must agree on that order, or one guest would speak with
 * the other's voice key.
 */
using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>Once a day, somebody who is tired or was left alone comes forward and has a word with the player.</summary>
public sealed class MyPageGreetings(SceneModes<MODE> mode, ClickLock clicks, MyPageNavigator navigator, MyPageParts parts, FatigueAndLeftMessageCtrl window)
{
    const string Nobody = "NULL";

    /// <summary>
    /// Decide sets the two event flags and Begin clears them one by one; CallGreeter reads without
    /// clearing, because Begin still needs the flag for the same guest.
    /// </summary>
    bool m_IsDailyFirstLogin, m_DailyLoginPlayFatigueEvent, m_DailyLoginPlayLeftEvent;
    string m_FatigueAndLeftVoiceKey = "";
    chara_voice_mast_VO m_LoginVoiceMast = new();

    /// <summary>The window shows a greeting and waits for a tap.</summary>
    public bool m_IsFatigueAndLeftEvent { get; private set; }
    public bool IsDue => m_DailyLoginPlayFatigueEvent || m_DailyLoginPlayLeftEvent;
    public bool IsGreeterLoaded => navigator.Emote.IsLoadedFile() && parts.IsBackgroundLoaded && !SA.m_SoundManagerCtrl.m_IsLoading;
    public bool IsStageClear => window.IsOpen() && parts.IsAside;
    public bool IsClose => window.IsClose();

    /// <summary>
    /// Writes the marker that IsNamed rejects, so that a later Decide finds nobody for either
    /// greeting.
    /// </summary>
    public static void Forget()
    {
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginFatigueKey, Nobody);
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginLeftKey, Nobody);
    }

    public void CheckFirstVisit()
    {
        var first = PlayerPrefsEx.GetString(OutGameConst.dailyLoginFirstKey, "");
        // Nothing stored gives an empty string, and the field then keeps its value, which is false
        // in a new object.
        if (first.Length > 0)
            m_IsDailyFirstLogin = first == "true";
        mode.Change(m_IsDailyFirstLogin ? MODE.SET_FATIGUE_AND_LEFT_EVENT : MODE.UI_LOAD_INIT);
    }

    public void Decide()
    {
        m_DailyLoginPlayFatigueEvent = CheckDailyLoginPlayFatigueEvent();
        m_DailyLoginPlayLeftEvent = CheckDailyLoginPlayLeftEvent();
        m_IsDailyFirstLogin = false;
        // The stored false sends a later CheckFirstVisit straight to UI_LOAD_INIT, so the choice
        // is not made twice.
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginFirstKey, "false");
        mode.Change(MODE.UI_LOAD_INIT);
    }

    public void Prepare()
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        mode.Call(MODE.ADV_EVENT_OPEN_LOOP, CharaProxy.List);
    }

    /// <summary>After the last greeting the favourite is called back.</summary>
    public void CallGreeter()
    {
        if (IsDue)
        {
            navigator.SetOnViewCharacter(
                PlayerPrefsEx.GetString(m_DailyLoginPlayFatigueEvent ? OutGameConst.dailyLoginFatigueKey : OutGameConst.dailyLoginLeftKey, ""), false);
            parts.ShowGuestBackground();
        }
        else
        {
            navigator.ShowFavorite();
            parts.ShowHomeBackground();
        }
        navigator.StepForward();
        mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_LOOP);
    }

    public void Begin()
    {
        m_IsFatigueAndLeftEvent = false;
        window.Node.Active = true;
        window.messageCtrl.Init();
        // With both flags used up the favourite is on the page again, and the round ends without
        // opening the message.
        if (!IsDue)
        {
            mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_END_INIT);
            return;
        }
        // One greeting a round: with both flags set, this round clears fatigue and leaves the
        // other due for the next. Storing Nobody as well keeps a new object from greeting again.
        if (m_DailyLoginPlayFatigueEvent)
        {
            m_FatigueAndLeftVoiceKey = OutGameConst.myPageFatigueVoiceKey;
            m_DailyLoginPlayFatigueEvent = false;
            PlayerPrefsEx.SetString(OutGameConst.dailyLoginFatigueKey, Nobody);
        }
        else
        {
            m_FatigueAndLeftVoiceKey = OutGameConst.myPageLeftVoiceKey;
            m_DailyLoginPlayLeftEvent = false;
            PlayerPrefsEx.SetString(OutGameConst.dailyLoginLeftKey, Nobody);
        }
        window.OpenRq(null);
        parts.StepAside();
        mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_OPEN_INIT);
    }

    public void Fill()
    {
        m_IsFatigueAndLeftEvent = true;
        // The last voice with the key wins; without a match m_LoginVoiceMast keeps what it had.
        // Its message must parse into at least three lines, as indexes 0 to 2 are read below.
        if (SVO.on_view_chara.m_chara_voice_mast_VOs.FindLast(voice => voice.voice_id == m_FatigueAndLeftVoiceKey) is { } voice)
            m_LoginVoiceMast = voice;
        var lines = OutGameUtility.ParseMessage(m_LoginVoiceMast.message);
        window.messageCtrl.SetMessage(lines[0], lines[1], lines[2], SVO.on_view_chara.m_chara_mast_VO?.chara_name ?? "");
        window.screenButtonCtrl.Node.Active = true;
        window.screenButtonCtrl.Init(OnFatigueAndLeftMessage);
        navigator.Illustration.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
        SA.m_CommonCanvasCtrl.Fade2DOut();
        mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_OPEN_LOOP);
    }

    public void Speak()
    {
        window.messageCtrl.MessageOpen();
        navigator.Speak(m_FatigueAndLeftVoiceKey, false);
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>
    /// False lets the text run on at its own pace; the tap handler passes true to complete it.
    /// </summary>
    public void GoOn() => window.messageCtrl.UpdateTextSending(false);

    public void Dismiss()
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_LOOP);
    }

    public void End()
    {
        navigator.StepBack();
        window.CloseRq(null);
        window.screenButtonCtrl.Node.Active = false;
        mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_END_LOOP);
    }

    /// <summary>
    /// The stored entry tells whether there is a guest, while today's id is compared with whoever
    /// is on view, so SVO.on_view_chara must be set before Decide runs.
    /// </summary>
    static bool CheckDailyLoginPlayFatigueEvent() => IsNamed(OutGameConst.dailyLoginFatigueKey, SVO.user_data.today_fatigue_chara_id);
    static bool CheckDailyLoginPlayLeftEvent() => IsNamed(OutGameConst.dailyLoginLeftKey, SVO.user_data.today_left_chara_id);

    /// <summary>Who stands on the page anyway needs no greeting of their own.</summary>
    static bool IsNamed(string key, string? today) => PlayerPrefsEx.GetString(key, "") is not ("" or Nobody) && SVO.on_view_chara.chara_id != today;

    /// <summary>The first tap completes the text, the next one lets the guest go.</summary>
    void OnFatigueAndLeftMessage()
    {
        if (!clicks.Take())
            return;
        if (window.messageCtrl.isPlay)
        {
            window.messageCtrl.UpdateTextSending(true);
            // Back to CLICK_INIT, because the completed text still needs a second tap to close it.
            mode.Change(MODE.CLICK_INIT);
        }
        else
            mode.Change(MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_INIT);
    }
}

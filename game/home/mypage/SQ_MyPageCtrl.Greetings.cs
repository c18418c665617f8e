/*
 * Lets a tired or neglected character take the page over for a greeting and then puts the usual
 * one back. DecideGreetings sets two flags from stored ids, CallGreeter brings the person in, and
 * BeginGreeting, FillGreeting and SpeakGreeting open the window and play the line. A tap ends it
 * through OnFatigueAndLeftMessage, and RestorePage undoes the changes to the page. The flags and
 * the stored ids are cleared together when a greeting begins, so the steps can run again for a
 * second person.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// Once a day, somebody who is tired or was left alone has a word with the player.
public sealed partial class SQ_MyPageCtrl
{
    /// <summary>
    /// Stored in place of a character id when no greeting is due; IsDue treats it like a missing
    /// entry.
    /// </summary>
    const string Nobody = "NULL";

    /// <summary>The window shows a greeting and waits for a tap.</summary>
    bool m_IsFatigueAndLeftEvent;
    /// <summary>
    /// Chosen in BeginGreeting; FillGreeting finds the text by it and SpeakGreeting the voice.
    /// </summary>
    string m_FatigueAndLeftVoiceKey = "";

    static void ForgetGreetings()
    {
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginFatigueKey, Nobody);
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginLeftKey, Nobody);
    }

    void DecideGreetings()
    {
        m_DailyLoginPlayFatigueEvent = CheckDailyLoginPlayFatigueEvent();
        m_DailyLoginPlayLeftEvent = CheckDailyLoginPlayLeftEvent();
        m_IsDailyFirstLogin = false;
        // CheckFirstVisit reads this on later visits and then skips this step.
        PlayerPrefsEx.SetString(OutGameConst.dailyLoginFirstKey, "false");
        ModeChange(MODE.UI_LOAD_INIT);
    }

    /// <summary>
    /// The stored id only has to name somebody; the comparison is between the character on the page
    /// and today's id. With A stored and A as today's id, B on the page makes the greeting due, A
    /// on the page does not.
    /// </summary>
    public bool CheckDailyLoginPlayFatigueEvent() => IsDue(OutGameConst.dailyLoginFatigueKey, SVO.user_data.today_fatigue_chara_id);
    public bool CheckDailyLoginPlayLeftEvent() => IsDue(OutGameConst.dailyLoginLeftKey, SVO.user_data.today_left_chara_id);

    /// <summary>Who stands on the page anyway needs no greeting of their own.</summary>
    static bool IsDue(string key, string? today) => PlayerPrefsEx.GetString(key, "") is not ("" or Nobody) && SVO.on_view_chara.chara_id != today;

    void PrepareGreetings()
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        Call(MODE.ADV_EVENT_OPEN_LOOP, CharaProxy.List);
    }

    /// <summary>
    /// Works in both directions: with a flag set it brings the greeter, with none it brings back
    /// the usual character and background.
    /// </summary>
    void CallGreeter()
    {
        var isGreeting = m_DailyLoginPlayFatigueEvent || m_DailyLoginPlayLeftEvent;
        if (isGreeting)
        {
            // Fatigue is tested before left, as in BeginGreeting, so that person and voice key
            // match when both are due.
            SetOnViewCharacter(PlayerPrefsEx.GetString(m_DailyLoginPlayFatigueEvent ? OutGameConst.dailyLoginFatigueKey : OutGameConst.dailyLoginLeftKey, ""), false);
            m_MyPageBGCtrl!.LoadBackground(SVO.on_view_chara.background_id.Length > 0 ? SVO.on_view_chara.background_id : OutGameConst.mypageBackground_yoru);
        }
        else
        {
            // Passing true applies the rules for substitute and guide again; a greeter is set with
            // false and taken exactly as named.
            SetOnViewCharacter(MainFavorite?.chara_id ?? m_NaviCharaId, true);
            m_MyPageBGCtrl!.ReturnNormalBackground();
        }
        if (m_CommonSelectBGCtrl != null && isGreeting)
        {
            // The greeter's background was loaded into m_MyPageBGCtrl, so the selected one must
            // not cover it. RestorePage chooses between them again.
            m_CommonSelectBGCtrl!.Node.Active = false;
            m_MyPageBGCtrl.SetActive(true);
        }
        m_EmoteRenderImageCtrl.Init();
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
        m_EmoteCtrl!.Init(false);
        m_EmoteCtrl.LoadPSB(null, null);
        SetCharacterVoice(SVO.on_view_chara.voice_key_id, false);
        ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_LOOP);
    }

    void BeginGreeting()
    {
        m_IsFatigueAndLeftEvent = false;
        var window = m_FatigueAndLeftMessageCtrl!;
        window.Node.Active = true;
        window.messageCtrl.Init();
        if (m_DailyLoginPlayFatigueEvent)
        {
            m_FatigueAndLeftVoiceKey = OutGameConst.myPageFatigueVoiceKey;
            // Only the greeting that begins is cleared; if the other is due too, its flag stays
            // for the next round.
            m_DailyLoginPlayFatigueEvent = false;
            PlayerPrefsEx.SetString(OutGameConst.dailyLoginFatigueKey, Nobody);
        }
        else if (m_DailyLoginPlayLeftEvent)
        {
            m_FatigueAndLeftVoiceKey = OutGameConst.myPageLeftVoiceKey;
            m_DailyLoginPlayLeftEvent = false;
            PlayerPrefsEx.SetString(OutGameConst.dailyLoginLeftKey, Nobody);
        }
        else
        {
            // No greeting is left. The window activated above is closed again by RestorePage.
            ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_END_INIT);
            return;
        }
        PlayBGM(BGM_NAME);
        window.OpenRq(null);
        SA.m_HeaderCtrl.CloseRq();
        m_MyPageUICtrl!.CloseRq();
        m_MyPageTickerCtrl!.CloseRq();
        ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_OPEN_INIT);
    }

    bool IsStageClear => m_FatigueAndLeftMessageCtrl!.IsOpen() && SA.m_HeaderCtrl.IsClose() && m_MyPageUICtrl!.IsClose() && m_MyPageTickerCtrl!.IsClose();

    void FillGreeting()
    {
        // From here Idle advances the window's text and nothing else, and IsTouchable refuses
        // touches on the figure.
        m_IsFatigueAndLeftEvent = true;
        if (SVO.on_view_chara.m_chara_voice_mast_VOs.FindLast(voice => voice.voice_id == m_FatigueAndLeftVoiceKey) is { } voice)
            m_LoginVoiceMast = voice;
        // Three entries are read below, so ParseMessage has to give at least that many.
        var lines = OutGameUtility.ParseMessage(m_LoginVoiceMast.message);
        var window = m_FatigueAndLeftMessageCtrl!;
        window.messageCtrl.SetMessage(lines[0], lines[1], lines[2], SVO.on_view_chara.m_chara_mast_VO?.chara_name ?? "");
        window.screenButtonCtrl.Node.Active = true;
        window.screenButtonCtrl.Init(OnFatigueAndLeftMessage);
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
        SA.m_CommonCanvasCtrl.Fade2DOut();
        ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_OPEN_LOOP);
    }

    void SpeakGreeting()
    {
        m_FatigueAndLeftMessageCtrl!.messageCtrl.MessageOpen();
        m_EmoteVoiceSynchronicity.Play(SVO.on_view_chara, m_EmoteCtrl!, m_FatigueAndLeftVoiceKey, m_EmoteVoiceParameter, false);
        ModeChange(MODE.CLICK_INIT);
    }

    /// <summary>
    /// A tap while the text is still running completes it; a tap after that closes the window. The
    /// lock is taken first, so further taps are ignored until it is released.
    /// </summary>
    void OnFatigueAndLeftMessage()
    {
        if (m_ClickLock)
            return;
        m_ClickLock = true;
        var message = m_FatigueAndLeftMessageCtrl!.messageCtrl;
        if (message.isPlay)
        {
            message.UpdateTextSending(true);
            ModeChange(MODE.CLICK_INIT);
        }
        else
            ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_CLOSE_INIT);
    }

    void RestorePage()
    {
        ShowBackground();
        // The greeting played BGM_NAME; this returns to the song OpenPage remembered.
        PlayBGM(m_CurrentBgmName);
        SA.m_HeaderCtrl.OpenRq();
        m_MyPageUICtrl!.OpenRq();
        SetInteractive(true);
        if (HasTickerEntries)
            OpenTicker();
        m_EmoteRenderImageCtrl.SetScale(OutGameConst.MypageEmoteScale);
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_MYPAGE_POSITION, m_EmoteScaleRate);
        var window = m_FatigueAndLeftMessageCtrl!;
        window.CloseRq(null);
        window.screenButtonCtrl.Node.Active = false;
        ModeChange(MODE.FATIGUE_AND_LEFT_EVENT_END_LOOP);
    }

    /// <summary>
    /// The ticker is opened only when it has entries, so waiting for it without any would not end.
    /// </summary>
    bool IsPageRestored => m_FatigueAndLeftMessageCtrl!.IsClose() && SA.m_HeaderCtrl.IsOpen() && m_MyPageUICtrl!.IsOpen() && (!HasTickerEntries || m_MyPageTickerCtrl!.IsOpen());
}

/*
 * Gives the viewed person a voice and gestures that no touch has asked for. GoOn, called
 * repeatedly while the page waits, adds up idle time and then ends whatever has finished; it does
 * nothing until LeaveModeEnable has run. A short wait brings a wordless sad animation, a longer
 * one a spoken line. Greetings and answers to buttons share PlayVoiceWithWindow with the idle
 * lines, and its open window holds the idle time still.
 */
namespace Tomoshibi;

/// <summary>What the viewed person says without being touched: a greeting, an answer to a button, and something when the player does nothing.</summary>
public sealed class CharacterInfoIdle(SQ_CharacterInfo_InfoBoard board, ButtonCtrl m_GiftingButtonCtrl)
{
    static readonly string[] m_LeaveVoiceKeys = [OutGameConst.myPageLeaveVoiceKey1, OutGameConst.myPageLeaveVoiceKey2];

    float m_InputWaitElapsedTime, m_InputWaitElapsedTimeNeedVoice, m_LeaveAnimTimer;
    /// <summary>The person sighs.</summary>
    bool m_IsAnimLeaveNoVoice;
    bool m_IsLeaveModeEnable;

    public bool m_IsOpenVoiceWindow { get; private set; }

    EmoteCtrl Emote => board.m_EmoteCtrl;

    public void LeaveModeEnable()
    {
        m_InputWaitElapsedTime = m_InputWaitElapsedTimeNeedVoice = m_LeaveAnimTimer = 0f;
        m_IsAnimLeaveNoVoice = m_IsOpenVoiceWindow = false;
        m_IsLeaveModeEnable = true;
    }

    public void LeaveModeDisable()
    {
        // Runs even if no window is open, so the animation returns to the default and every voice
        // stops in any case.
        CloseVoiceWindow();
        m_IsLeaveModeEnable = false;
    }

    /// <summary>Whoever is touched has company again.</summary>
    public void ResetLeaveAnimation()
    {
        // A touch restarts the wait only if a sigh or a line is under way; time that is merely
        // being counted goes on.
        if (m_IsLeaveModeEnable && (m_IsAnimLeaveNoVoice || m_IsOpenVoiceWindow))
            LeaveModeEnable();
    }

    /// <summary>
    /// Only the waiting time starts anew; a sigh or a balloon in progress is left alone.
    /// </summary>
    public void ResetLeaveAnimationParam() => m_InputWaitElapsedTime = m_InputWaitElapsedTimeNeedVoice = 0f;

    public void GoOn()
    {
        if (!m_IsLeaveModeEnable)
            return;
        UpdateInputWaitElapsedTime();
        CheckFinishedLeaveAnimation();
    }

    public void PlayVoiceTrustLevel()
    {
        var greeting = MyPageTalk.GreetingOf(SVO.on_view_chara.status, TimeUtil.GetNowDateTimeForSv().TimeOfDay);
        if (greeting.Length > 0)
            PlayVoiceWithWindow(greeting);
    }

    public void PlayVoiceWithWindow(string voiceKey)
    {
        // Shown even if no text is found below, so that a tap can still cut the voice short.
        m_GiftingButtonCtrl.Node.Active = true;
        m_GiftingButtonCtrl.SetOnPointerClickCallback(CloseVoiceWindow);
        board.m_EmoteVoiceSynchronicity.Play(SVO.on_view_chara, Emote, voiceKey, board.m_EmoteVoiceParameter, true);
        OpenVoiceMessageWindow(voiceKey);
    }

    void OpenVoiceMessageWindow(string voiceKey)
    {
        // Without a row for the key the voice plays with no balloon, and the flag stays as it was.
        if (SVO.on_view_chara.m_chara_voice_mast_VOs.Find(row => row.voice_id == voiceKey) is not { } voice)
            return;
        board.ShowMessage(voice.message);
        m_IsOpenVoiceWindow = true;
    }

    public void CloseVoiceWindow()
    {
        Emote.PlayDefaultAnimation();
        SA.m_SoundManagerCtrl.StopAllVoice();
        board.m_CharacterViewMessageCtrl.CloseRq();
        m_IsOpenVoiceWindow = false;
        m_GiftingButtonCtrl.Node.Active = false;
    }

    void UpdateInputWaitElapsedTime()
    {
        // Time stands still while anything plays, so the waits count quiet time only.
        if (m_IsAnimLeaveNoVoice || m_IsOpenVoiceWindow || Emote.IsPlayingAnimation())
            return;
        m_InputWaitElapsedTime += Clock.Delta;
        m_InputWaitElapsedTimeNeedVoice += Clock.Delta;
        if (m_InputWaitElapsedTime < OutGameConst.myPageLeaveNoVoiceWaitTime)
            return;
        m_InputWaitElapsedTime = 0f;
        // The first counter restarts at each prompt, the second only after a spoken line. If the
        // waits were 10 and 30 seconds, the person would sigh after 10 and 20 quiet seconds and
        // speak after 30.
        if (m_InputWaitElapsedTimeNeedVoice < OutGameConst.myPageLeaveWithVoiceWaitTime)
        {
            Emote.PlaySadAnimation();
            m_IsAnimLeaveNoVoice = true;
            m_LeaveAnimTimer = OutGameConst.LeaveAnimPlayTime;
            return;
        }
        PlayVoiceWithWindow(OutGameUtility.GetRandomKeys(m_LeaveVoiceKeys));
        m_InputWaitElapsedTimeNeedVoice = 0f;
    }

    void CheckFinishedLeaveAnimation()
    {
        if (m_IsAnimLeaveNoVoice)
        {
            // GoOn comes here in the same update that started the sigh, so that frame already
            // counts.
            m_LeaveAnimTimer -= Clock.Delta;
            if (m_LeaveAnimTimer > 0f)
                return;
            Emote.PlayDefaultAnimation();
            m_IsAnimLeaveNoVoice = false;
        }
        else if (m_IsOpenVoiceWindow && !Emote.IsPlayingAnimation() && board.m_CharacterViewMessageCtrl.IsRead)
            CloseVoiceWindow();
    }
}

namespace Tomoshibi;

/// <summary>What somebody beside a menu says: answers to touches, and a word when the player does nothing.</summary>
public abstract class NavigatorTalk
{
    readonly List<List<chara_voice_mast_VO>> m_TouchVoices = [];
    /// <summary>The navigator is talking.</summary>
    bool m_IsAnimClickTalk;
    /// <summary>The navigator moves without a word.</summary>
    bool m_IsAnimLeaveNoVoice;
    float m_TalkTimer;
    float m_InputWaitElapseTime, m_LeftAnimPlayTime;
    float readingTime;

    protected abstract EmoteCtrl Emote { get; }
    protected abstract CharacterViewMessageCtrl Balloon { get; }
    /// <summary>What may be said to somebody who has left the game lying.</summary>
    protected abstract string[] LeaveVoices { get; }
    protected abstract void Speak(string voice_id);

    /// <summary>The lines for each part that can be touched, by what the person would say now.</summary>
    public virtual void InitVoiceMaster()
    {
        m_TouchVoices.Clear();
        foreach (var area in chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(SVO.on_view_chara.costume_id)
            .OrderBy(static row => row.area_no))
            m_TouchVoices.Add(LinesAmong(area.voice_id));
    }

    /// <summary>The player is there.</summary>
    public void ResetLeaveAnimationParam() => m_InputWaitElapseTime = m_LeftAnimPlayTime = 0f;

    /// <summary>The first tap ends a line, the next one gets an answer. Null when there is none.</summary>
    public virtual chara_voice_mast_VO? OnCharacterClickCallback(int id)
    {
        if (m_IsAnimClickTalk)
        {
            readingTime = 0f;
            Emote.PlayDefaultAnimation();
            SA.m_SoundManagerCtrl.StopAllVoice();
            return null;
        }
        if (id < 1)
            return null;
        SA.m_SoundManagerCtrl.PlayCommonSE(id == OutGameConst.touchRectId_Body
            ? SoundManagerCtrl.COMMON_SE_CHARA_TAP_OTHER : SoundManagerCtrl.COMMON_SE_CHARA_TAP_FACE);
        if (AnswerTo(id) is not { } voice)
            return null;
        PlayVoiceWithWindow(voice);
        return voice;
    }

    /// <summary>Every frame in which the page belongs to the player.</summary>
    /// <param name="isQuiet">Nobody begins to talk, as under the menu.</param>
    public void GoOn(bool isQuiet)
    {
        if (m_IsAnimClickTalk)
            EndTalk();
        else if (!isQuiet)
            UpdateLeaveAnimation();
        if (m_IsAnimLeaveNoVoice && (m_TalkTimer -= Clock.Delta) <= 0f)
        {
            m_IsAnimLeaveNoVoice = false;
            Emote.PlayDefaultAnimation();
            Balloon.CloseRq();
        }
    }

    /// <summary>Moves without a word; says for how long.</summary>
    protected virtual float Sulk()
    {
        Emote.PlaySadAnimation();
        return OutGameConst.LeaveAnimPlayTime;
    }

    protected virtual chara_voice_mast_VO? AnswerTo(int id) => AnyOf(LinesFor(id));
    protected List<chara_voice_mast_VO>? LinesFor(int id) => m_TouchVoices.ElementAtOrDefault(id - 1);

    protected void PlayVoiceWithWindow(chara_voice_mast_VO charaVoiceMast)
    {
        Greet(charaVoiceMast.voice_id, charaVoiceMast);
        ResetLeaveAnimationParam();
        m_IsAnimLeaveNoVoice = false;
    }

    /// <param name="words">Shown beside the navigator; without them only the voice is heard.</param>
    protected void Greet(string voice_id, chara_voice_mast_VO? words)
    {
        Speak(voice_id);
        if (words is not null)
            ShowMessage(words.message);
        m_IsAnimClickTalk = true;
    }

    /// <summary>Cuts the line that is shown off.</summary>
    protected void EndReading() => readingTime = 0f;

    protected static chara_voice_mast_VO? FindVoice(string voice_id) => SVO.on_view_chara.m_chara_voice_mast_VOs.Find(voice => voice.voice_id == voice_id);
    protected static chara_voice_mast_VO? AnyOf(List<chara_voice_mast_VO>? voices) => voices is { Count: > 0 } ? voices[Dice.Range(0, voices.Count)] : null;

    /// <summary>What the person would say now, of those lines.</summary>
    protected static List<chara_voice_mast_VO> LinesAmong(List<string> voice_ids)
    {
        var speaker = SVO.on_view_chara;
        return chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel(speaker.voice_key_id, speaker.trust_level, voice_ids, speaker.user_trust_state);
    }

    void ShowMessage(string message)
    {
        readingTime = BalloonText.ReadingTimeOf(message);
        Balloon.SetMessageText(message, false, false);
        Balloon.FallOpenRq();
    }

    void EndTalk()
    {
        readingTime -= Clock.Delta;
        if (Emote.IsPlayingAnimation() || readingTime > 0f)
            return;
        m_IsAnimClickTalk = false;
        Emote.PlayDefaultAnimation();
        Balloon.CloseRq();
    }

    void UpdateLeaveAnimation()
    {
        if (Emote.IsPlayingAnimation())
            return;
        m_InputWaitElapseTime += Clock.Delta;
        m_LeftAnimPlayTime += Clock.Delta;
        if (m_LeftAnimPlayTime < OutGameConst.myPageLeaveNoVoiceWaitTime)
            return;
        m_LeftAnimPlayTime = 0f;
        if (m_InputWaitElapseTime < OutGameConst.myPageLeaveWithVoiceWaitTime)
        {
            m_TalkTimer = Sulk();
            m_IsAnimLeaveNoVoice = true;
            return;
        }
        m_InputWaitElapseTime = 0f;
        var line = OutGameUtility.GetRandomKeys(LeaveVoices);
        Greet(line, SVO.on_view_chara.m_chara_voice_mast_VOs.Find(voice => voice.chara_id == SVO.on_view_chara.voice_key_id && voice.voice_id == line));
    }
}

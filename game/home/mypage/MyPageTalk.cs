using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>What is said on the home page: a welcome, answers to touches, and a word when the player does nothing.</summary>
public sealed class MyPageTalk(MyPageNavigator navigator, CharacterViewMessageCtrl balloon)
{
    readonly List<List<chara_voice_mast_VO>> m_TouchVoices = [];
    readonly int[] trustLevelArray = new int[3];
    bool m_IsPlayHomeVoice;
    /// <summary>The navigator is talking.</summary>
    bool m_IsAnimClickTalk;
    /// <summary>The navigator moves without a word.</summary>
    bool m_IsAnimLeaveNoVoice;
    float m_TalkTimer;
    float m_InputWaitElapseTime, m_LeftAnimPlayTime;
    float readingTime;

    public void InitVoiceMaster()
    {
        m_TouchVoices.Clear();
        foreach (var area in chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(SVO.on_view_chara.costume_id).OrderBy(static row => row.area_no))
            m_TouchVoices.Add(LinesAmong(area.voice_id));
    }

    /// <summary>The player is there.</summary>
    public void StartWaiting() => m_InputWaitElapseTime = m_LeftAnimPlayTime = 0f;

    public void OnCharacterClickCallback(int id)
    {
        if (!navigator.m_IsPossibleEmoteMove)
            return;
        if (m_IsAnimClickTalk)
        {
            readingTime = 0f;
            navigator.Emote.PlayDefaultAnimation();
            SA.m_SoundManagerCtrl.StopAllVoice();
            return;
        }
        if (id < 1)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(id == OutGameConst.touchRectId_Body ? COMMON_SE_CHARA_TAP_OTHER : COMMON_SE_CHARA_TAP_FACE);
        var voice = SVO.on_view_chara.status is CharaVO.STATUS_FATIGUE or CharaVO.STATUS_LEFT
            ? FindVoice(id == OutGameConst.touchRectId_Bust ? OutGameConst.abnomalStateCharaTouchVoiceKey_Bust : OutGameConst.abnomalStateCharaTouchVoiceKey_Other)
            : AnyOf(m_TouchVoices.ElementAtOrDefault(id - 1));
        if (voice is null)
            return;
        PlayVoiceWithWindow(voice);
        SA.m_HadoopLogManager.Add("MY_PAGE_CHARA_TOUCH", "favorite_chara_id", SVO.on_view_chara.chara_id, "touch_area", id.ToString(CultureInfo.InvariantCulture));
    }

    public void OnCharacterZoomUp(int id)
    {
        if (!navigator.m_IsPossibleEmoteMove)
            return;
        if (balloon.IsOpen())
        {
            readingTime = 0f;
            navigator.Emote.PlayDefaultAnimation();
            navigator.Emote.StopTalkAnimation();
            SA.m_SoundManagerCtrl.StopAllVoice();
            return;
        }
        navigator.StopSpeaking();
        if (SVO.on_view_chara.m_chara_zoom_rect_mast_VOs.Find(area => area.area_no == id) is { } area && AnyOf(LinesAmong(area.voice_id)) is { } voice)
            PlayVoiceWithWindow(voice);
    }

    /// <summary>Once a visit; the first since the game began goes by the hour.</summary>
    public void Welcome()
    {
        if (!SVO.m_IsVisitMyPageOnce)
        {
            SVO.m_IsVisitMyPageOnce = true;
            PlayLoginVoice();
        }
        else if (!m_IsPlayHomeVoice)
            PlayVoiceTrustLevel();
        m_IsPlayHomeVoice = true;
    }

    /// <summary>Every frame in which the page belongs to the player. Under the menu nobody begins to talk.</summary>
    public void GoOn(bool isUnderMenu)
    {
        if (m_IsAnimClickTalk)
            EndTalk();
        else if (!isUnderMenu)
            UpdateLeaveAnimation();
        if (m_IsAnimLeaveNoVoice && (m_TalkTimer -= Clock.Delta) <= 0f)
        {
            m_IsAnimLeaveNoVoice = false;
            navigator.Emote.PlayDefaultAnimation();
            balloon.CloseRq();
        }
    }

    /// <summary>Empty in the fractions of a second between two hours of the day.</summary>
    public static string GreetingOf(string status, TimeSpan now)
    {
        return status switch
        {
            CharaVO.STATUS_FATIGUE => OutGameConst.myPageFatigueVoiceKey,
            CharaVO.STATUS_LEFT => OutGameConst.myPageLeftVoiceKey,
            _ when IsWithin(OutGameConst.gozen1, OutGameConst.gozen2) => OutGameConst.myPageGozenVoiceKey,
            _ when IsWithin(OutGameConst.gogo1, OutGameConst.gogo2) => OutGameConst.myPageGogoVoiceKey,
            _ when IsWithin(OutGameConst.yoru1, OutGameConst.yoru2) => OutGameConst.myPageYoruVoiceKey,
            _ when IsWithin(OutGameConst.shinya1, OutGameConst.shinya2) => OutGameConst.myPageShinyaVoiceKey,
            _ => "",
        };

        bool IsWithin(TimeSpan from, TimeSpan to) => now >= from && now <= to;
    }

    void PlayLoginVoice()
    {
        if (navigator.m_IsPossibleEmoteMove)
            Greet(navigator.IsGuideShown ? OutGameUtility.GetRandomKeys(OutGameConst.NaviCharaSubstituteVoices) : GreetingOf(SVO.on_view_chara.status, TimeUtil.GetNowDateTimeForSv().TimeOfDay));
    }

    void PlayVoiceTrustLevel()
    {
        if (!navigator.m_IsPossibleEmoteMove)
            return;
        if (navigator.IsGuideShown)
        {
            Greet(OutGameUtility.GetRandomKeys(OutGameConst.NaviCharaSubstituteVoices));
            return;
        }
        var speaker = SVO.on_view_chara;
        var level = speaker.user_trust_state > 0 ? chara_voice_mast_Proxy.SpecifiedTrustLvBasedOnNormalization(speaker.user_trust_state, speaker.trust_level) : speaker.trust_level;
        foreach (var voice in speaker.m_chara_voice_mast_VOs)
            switch (voice.voice_id)
            {
                case OutGameConst.trustLevelOneVoiceKey: trustLevelArray[0] = (int)voice.trust_level; break;
                case OutGameConst.trustLevelFourVoiceKey: trustLevelArray[1] = (int)voice.trust_level; break;
                case OutGameConst.trustLevelSevenVoiceKey: trustLevelArray[2] = (int)voice.trust_level; break;
            }
        PlayVoiceRandom(level < trustLevelArray[1] ? VoiceRandomRange.OneThree : level < trustLevelArray[2] ? VoiceRandomRange.FourSix : VoiceRandomRange.SevenNine);
    }

    void PlayVoiceRandom(VoiceRandomRange range)
    {
        var first = (int)range * 3;
        if (FindVoice(OutGameConst.trustLevelVoiceArray[Math.Clamp(Dice.Range(first, first + 3), 0, 8)]) is { } voice)
            Greet(voice.voice_id);
    }

    void Greet(string voice_id)
    {
        navigator.Speak(voice_id);
        if (FindVoice(voice_id) is { } voice)
            ShowMessage(voice.message);
        m_IsAnimClickTalk = true;
    }

    void PlayVoiceWithWindow(chara_voice_mast_VO charaVoiceMast)
    {
        navigator.Speak(charaVoiceMast.voice_id);
        StartWaiting();
        m_IsAnimLeaveNoVoice = false;
        ShowMessage(charaVoiceMast.message);
        m_IsAnimClickTalk = true;
    }

    void OpenMessage(string key)
    {
        if (SVO.on_view_chara.m_chara_voice_mast_VOs.Find(voice => voice.chara_id == SVO.on_view_chara.voice_key_id && voice.voice_id == key) is { } voice)
            ShowMessage(voice.message);
    }

    void ShowMessage(string message)
    {
        readingTime = BalloonText.ReadingTimeOf(message);
        balloon.SetMessageText(message, false, false);
        balloon.FallOpenRq();
    }

    /// <summary>What the person would say now, of those lines.</summary>
    static List<chara_voice_mast_VO> LinesAmong(List<string> voice_ids)
    {
        var speaker = SVO.on_view_chara;
        return chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel(speaker.voice_key_id, speaker.trust_level, voice_ids, speaker.user_trust_state);
    }

    static chara_voice_mast_VO? FindVoice(string voice_id) => SVO.on_view_chara.m_chara_voice_mast_VOs.Find(voice => voice.voice_id == voice_id);
    static chara_voice_mast_VO? AnyOf(List<chara_voice_mast_VO>? voices) => voices is { Count: > 0 } ? voices[Dice.Range(0, voices.Count)] : null;

    void EndTalk()
    {
        readingTime -= Clock.Delta;
        if (navigator.Emote.IsPlayingAnimation() || readingTime > 0f)
            return;
        m_IsAnimClickTalk = false;
        navigator.Emote.PlayDefaultAnimation();
        balloon.CloseRq();
    }

    void UpdateLeaveAnimation()
    {
        if (!navigator.m_IsPossibleEmoteMove || navigator.Emote.IsPlayingAnimation())
            return;
        m_InputWaitElapseTime += Clock.Delta;
        m_LeftAnimPlayTime += Clock.Delta;
        if (m_LeftAnimPlayTime < OutGameConst.myPageLeaveNoVoiceWaitTime)
            return;
        m_LeftAnimPlayTime = 0f;
        if (m_InputWaitElapseTime < OutGameConst.myPageLeaveWithVoiceWaitTime)
        {
            navigator.Emote.PlaySadAnimation();
            m_IsAnimLeaveNoVoice = true;
            m_TalkTimer = OutGameConst.LeaveAnimPlayTime;
            return;
        }
        m_InputWaitElapseTime = 0f;
        var line = OutGameUtility.GetRandomKeys(navigator.IsGuideShown ? OutGameConst.NaviCharaSubstituteVoices : [OutGameConst.myPageLeaveVoiceKey1, OutGameConst.myPageLeaveVoiceKey2]);
        navigator.Speak(line);
        OpenMessage(line);
        m_IsAnimClickTalk = true;
    }
}

using System.Globalization;
using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>What is said on the home page: a welcome, answers to touches, and a word when the player does nothing.</summary>
public sealed class MyPageTalk(MyPageNavigator navigator, CharacterViewMessageCtrl balloon) : NavigatorTalk
{
    readonly int[] trustLevelArray = new int[3];
    bool m_IsPlayHomeVoice;

    protected override EmoteCtrl Emote => navigator.Emote;
    protected override CharacterViewMessageCtrl Balloon => balloon;
    protected override string[] LeaveVoices =>
        navigator.IsGuideShown ? OutGameConst.NaviCharaSubstituteVoices : [OutGameConst.myPageLeaveVoiceKey1, OutGameConst.myPageLeaveVoiceKey2];
    protected override void Speak(string voice_id) => navigator.Speak(voice_id);

    public override chara_voice_mast_VO? OnCharacterClickCallback(int id)
    {
        if (!navigator.m_IsPossibleEmoteMove || base.OnCharacterClickCallback(id) is not { } voice)
            return null;
        SA.m_HadoopLogManager.Add("MY_PAGE_CHARA_TOUCH", "favorite_chara_id",
            SVO.on_view_chara.chara_id, "touch_area", id.ToString(CultureInfo.InvariantCulture));
        return voice;
    }

    public void OnCharacterZoomUp(int id)
    {
        if (!navigator.m_IsPossibleEmoteMove)
            return;
        if (balloon.IsOpen())
        {
            EndReading();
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

    /// <summary>Empty in the fractions of a second between two hours of the day.</summary>
    public static string GreetingOf(string status, TimeSpan now)
    {
        return status switch
        {
            CharaVO.STATUS_FATIGUE => OutGameConst.myPageFatigueVoiceKey,
            CharaVO.STATUS_LEFT => OutGameConst.myPageLeftVoiceKey,
            _ when IsWithin(OutGameConst.gozen1_ticks, OutGameConst.gozen2_ticks) => OutGameConst.myPageGozenVoiceKey,
            _ when IsWithin(OutGameConst.gogo1_ticks, OutGameConst.gogo2_ticks) => OutGameConst.myPageGogoVoiceKey,
            _ when IsWithin(OutGameConst.yoru1_ticks, OutGameConst.yoru2_ticks) => OutGameConst.myPageYoruVoiceKey,
            _ when IsWithin(OutGameConst.shinya1_ticks, OutGameConst.shinya2_ticks) => OutGameConst.myPageShinyaVoiceKey,
            _ => "",
        };

        bool IsWithin(TimeSpan from, TimeSpan to) => now >= from && now <= to;
    }

    protected override chara_voice_mast_VO? AnswerTo(int id) => SVO.on_view_chara.status is CharaVO.STATUS_FATIGUE or CharaVO.STATUS_LEFT
        ? FindVoice(id == OutGameConst.touchRectId_Bust ? OutGameConst.abnomalStateCharaTouchVoiceKey_Bust : OutGameConst.abnomalStateCharaTouchVoiceKey_Other)
        : base.AnswerTo(id);

    void PlayLoginVoice()
    {
        if (navigator.m_IsPossibleEmoteMove)
            Greet(navigator.IsGuideShown
                ? OutGameUtility.GetRandomKeys(OutGameConst.NaviCharaSubstituteVoices)
                : GreetingOf(SVO.on_view_chara.status, TimeUtil.GetNowDateTimeForSv().TimeOfDay));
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
        var level = speaker.user_trust_state > 0
            ? chara_voice_mast_Proxy.SpecifiedTrustLvBasedOnNormalization(speaker.user_trust_state, speaker.trust_level)
            : speaker.trust_level;
        foreach (var voice in speaker.m_chara_voice_mast_VOs)
            switch (voice.voice_id)
            {
                case OutGameConst.trustLevelOneVoiceKey: trustLevelArray[0] = (int)voice.trust_level; break;
                case OutGameConst.trustLevelFourVoiceKey: trustLevelArray[1] = (int)voice.trust_level; break;
                case OutGameConst.trustLevelSevenVoiceKey: trustLevelArray[2] = (int)voice.trust_level; break;
            }
        PlayVoiceRandom(level < trustLevelArray[1] ? VoiceRandomRange.OneThree : level < trustLevelArray[2] ? VoiceRandomRange.FourSix
            : VoiceRandomRange.SevenNine);
    }

    void PlayVoiceRandom(VoiceRandomRange range)
    {
        var first = (int)range * 3;
        if (FindVoice(OutGameConst.trustLevelVoiceArray[Math.Clamp(Dice.Range(first, first + 3), 0, 8)]) is { } voice)
            Greet(voice.voice_id);
    }

    void Greet(string voice_id) => Greet(voice_id, FindVoice(voice_id));
}

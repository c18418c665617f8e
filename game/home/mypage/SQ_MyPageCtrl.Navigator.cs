/*
 * Decides which character stands on the home page and drives their voice, text and idle behaviour.
 * SetOnViewCharacter fills SVO.on_view_chara, which nearly everything else here reads, so it has
 * to run before the voices and touch lines are prepared. Taps, zooms, greetings and long idleness
 * each start a voice and show its text through ShowMessage. Idle then counts down with
 * Clock.Delta, and EndTalk closes the text once both the animation and the reading time are over.
 */
using System.Globalization;
using static Tomoshibi.Adx2Const;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// Who stands on the page, and what is said.
public sealed partial class SQ_MyPageCtrl
{
    const int ResetSteps = 40;
    /// <summary>A line stays at least as long as it takes to read it; voices are short.</summary>
    const float ReadingTimeOfCharacter = 0.09f, LeastReadingTime = 1.2f;

    /// <summary>
    /// One list for each touch area in the order of area_no; touch id 1 reads entry 0.
    /// </summary>
    readonly List<List<chara_voice_mast_VO>> m_TouchVoices = [];
    /// <summary>
    /// The trust levels at which the lines for one, four and seven begin, taken from the
    /// character's own voice rows.
    /// </summary>
    readonly int[] trustLevelArray = new int[3];
    readonly EmoteVoiceParameter m_EmoteVoiceParameter = new();
    /// <summary>
    /// The line last greeted with; FillGreeting uses it for the greeting window as well.
    /// </summary>
    chara_voice_mast_VO m_LoginVoiceMast = new();
    string m_PlayTalkSEKey = "";
    /// <summary>
    /// Begin sets this to false for the tutorial, which stops touches, spoken greetings and idle
    /// animations.
    /// </summary>
    bool m_IsPossibleEmoteMove = true;
    /// <summary>
    /// ComeToRest sets this after the home line and OpenPage clears it, so one opening of the page
    /// gives one such line.
    /// </summary>
    bool m_IsPlayHomeVoice;
    /// <summary>The navigator is talking.</summary>
    bool m_IsAnimClickTalk;
    /// <summary>The navigator moves without a word.</summary>
    bool m_IsAnimLeaveNoVoice;
    /// <summary>
    /// Seconds left of the silent idle animation.
    /// </summary>
    float m_TalkTimer;
    /// <summary>
    /// Two idle clocks in seconds: the first runs towards a spoken line, the second towards the
    /// next idle act of either kind. Input and new lines set both to zero.
    /// </summary>
    float m_InputWaitElapseTime, m_LeftAnimPlayTime;
    /// <summary>
    /// Seconds the current text still has to stay; setting it to zero lets EndTalk close it as soon
    /// as the animation stops.
    /// </summary>
    float readingTime;

    static CharaVO? MainFavorite => SVO.user_data.favorite.GetCharaVO(FavoriteCharaIndex.MAIN, false);
    /// <summary>The guide stands in for somebody. As the favourite, that person speaks as anybody else.</summary>
    bool IsGuideShown => SVO.on_view_chara.chara_id == m_NaviCharaId && (MainFavorite?.chara_id != m_NaviCharaId || MainFavorite.is_salvage);
    bool IsTouchable => m_IsPossibleEmoteMove && !m_IsFatigueAndLeftEvent && !m_ClickLock;

    /// <summary>
    /// On the first set, the rules of FirstNavigator decide who stands here and may pass over the
    /// given id. Otherwise the id is taken as it is, and a character who is not in the list gets
    /// just an id and a costume.
    /// </summary>
    public void SetOnViewCharacter(string chara_id, bool isFirstSet)
    {
        var owned = SVO.chara_list.chara.Find(chara => chara.chara_id == chara_id);
        SVO.on_view_chara = isFirstSet ? FirstNavigator(owned) : owned is null ? Stranger(chara_id) : new(owned);
        SVO.on_view_chara.GetClientMaster();
    }

    /// <summary>The favourite, or who stands in while the favourite is away.</summary>
    CharaVO FirstNavigator(CharaVO? owned)
    {
        var player = SVO.user_data;
        var favorite = MainFavorite;
        // A substitute comes before the favourite. The id may be null, empty or the text for null,
        // and all three mean that there is no substitute.
        if (!player.substitute_chara_id.IsNullOrNullStringOrEmpty())
            return new()
            {
                chara_id = player.substitute_chara_id,
                level = player.substitute_chara_level,
                max_level = player.substitute_chara_max_level,
                trust_level = player.substitute_chara_trust_level,
                trust_state = player.substitute_chara_trust_state,
                costume_id = player.substitute_chara_costume_id,
                chara_group_id = player.substitute_chara_group_id,
                status = player.substitute_chara_status,
                background_id = (owned ?? favorite)?.background_id ?? "",
            };
        if (favorite is null)
            return Stranger(m_NaviCharaId);
        // A favourite under salvage is away, so the guide stands in below but keeps the
        // favourite's background. Otherwise the entry from the character list is preferred to the
        // one in the favourites.
        if (!favorite.is_salvage)
            return new(owned ?? favorite);
        var guide = Stranger(m_NaviCharaId);
        guide.background_id = favorite.background_id;
        return guide;
    }

    /// <summary>
    /// The costume id is filled too, because touch areas and the costume's song are looked up by
    /// it.
    /// </summary>
    static CharaVO Stranger(string chara_id) => new() { chara_id = chara_id, costume_id = chara_id };

    void BuildNavigator(bool isTutorial)
    {
        m_CharacterViewInputCtrl!.SetScaleCallback(OnCharacterInputSetScale);
        m_CharacterViewInputCtrl.SetClickCallback(OnCharacterInputClick);
        m_CharacterViewInputCtrl.SetDoubleClickCallback(OnCharacterInputDoubleClick);
        m_CharacterViewInputCtrl.SetPointerUpCallback(OnPointerUp);
        m_CharacterViewInputCtrl.SetMoveCallback(OnCharacterInputMove);
        m_CharacterViewInputCtrl.Init(null);

        m_EmoteRenderImageCtrl.Init();
        m_EmoteRenderImageCtrl.SetClickCallback(OnCharacterClickCallback);
        m_EmoteRenderImageCtrl.SetZoomUpCallback(OnCharacterZoomUp);
        m_EmoteRenderImageCtrl.SetScale(OutGameConst.MypageEmoteScale);
        if (isTutorial)
            m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_MYPAGE_TUTORIAL_POSITION, 1f);
        else
            m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_MYPAGE_POSITION, m_EmoteScaleRate);

        // m_EmoteCtrl belongs to the render image and must be taken from it before the calls below
        // and the later steps use it.
        m_EmoteCtrl = m_EmoteRenderImageCtrl.m_EmoteCtrl;
        m_EmoteCtrl.Init(false);
        m_EmotePosCtrl.Init(this, m_EmoteRenderImageCtrl, m_MessageImageRect, m_CharacterViewInputCtrl, !isTutorial);
        m_MyPageBGCtrl!.Init(m_EmotePosCtrl, !isTutorial);
        m_EmoteCtrl.LoadPSB(null, null);
    }

    void SetCharacterVoice(string voice_id, bool isMyPage)
    {
        // The whole voice category is unloaded first, so the voices of the previous speaker are
        // gone afterwards. Whoever changes the speaker has to call this again.
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(isMyPage ? MYPAGE_VOICE_KEY : EVENT_VOICE_KEY, voice_id);
    }

    /// <summary>
    /// Needs on_view_chara to be set. An area whose lines do not fit the present trust gets no line
    /// but keeps its place, so the ids still match.
    /// </summary>
    void InitVoiceMaster()
    {
        m_TouchVoices.Clear();
        foreach (var area in chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(SVO.on_view_chara.costume_id).OrderBy(static row => row.area_no))
            m_TouchVoices.Add(LinesAmong(area.voice_id));
    }

    /// <summary>What the person would say now, of those lines.</summary>
    static List<chara_voice_mast_VO> LinesAmong(List<string> voice_ids)
    {
        var speaker = SVO.on_view_chara;
        return chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel(speaker.voice_key_id, speaker.trust_level, voice_ids, speaker.user_trust_state);
    }

    public void OnCharacterClickCallback(int id)
    {
        if (!IsTouchable)
            return;
        // A tap during a line cuts it short and starts no new one; EndTalk closes the text
        // afterwards.
        if (m_IsAnimClickTalk)
        {
            readingTime = 0f;
            m_EmoteCtrl!.PlayDefaultAnimation();
            SA.m_SoundManagerCtrl.StopAllVoice();
            return;
        }
        // Area ids start at 1; anything lower hit no area.
        if (id < 1)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(id == OutGameConst.touchRectId_Body ? COMMON_SE_CHARA_TAP_OTHER : COMMON_SE_CHARA_TAP_FACE);
        // A tired or neglected character has one line for the bust and one for everywhere else.
        // Others draw at random from the area's list, and an id beyond the lists gives null.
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
        if (!IsTouchable)
            return;
        if (m_CharacterViewMessageCtrl!.IsOpen())
        {
            readingTime = 0f;
            m_EmoteCtrl!.PlayDefaultAnimation();
            m_EmoteCtrl.StopTalkAnimation();
            SA.m_SoundManagerCtrl.StopAllVoice();
            return;
        }
        // PlayVoiceWithWindow starts no voice while one is playing, so the running one is stopped
        // first.
        m_EmoteVoiceSynchronicity.Stop(m_EmoteCtrl!);
        // Stays silent when the area has no row or none of its lines fits the present trust.
        if (SVO.on_view_chara.m_chara_zoom_rect_mast_VOs.Find(area => area.area_no == id) is { } area && AnyOf(LinesAmong(area.voice_id)) is { } voice)
            PlayVoiceWithWindow(voice);
    }

    public void OnCharacterInputClick(PointerEvent e) => m_EmoteRenderImageCtrl.OnPointerClick(e);
    public void OnCharacterInputDoubleClick() => m_EmotePosCtrl.UpdateCharacterReset(ResetSteps);
    public void OnCharacterInputSetScale(float scale) => m_EmotePosCtrl.UpdateCharacterScale(scale);

    public void OnCharacterInputMove(Vector2 moveVec)
    {
        m_EmotePosCtrl.UpdateCharacterInputMove(moveVec);
        // Moving the figure counts as input, so the idle clocks start over.
        m_InputWaitElapseTime = m_LeftAnimPlayTime = 0f;
    }

    public void OnPointerUp(PointerEvent e)
    {
        m_EmoteRenderImageCtrl.OnPointerUp(e);
        // Without this the pull of the finger would stay on the figure after it lifts.
        m_EmoteCtrl!.SetOuterForce(Vector2.Zero);
    }

    void PlayVoiceWithWindow(chara_voice_mast_VO charaVoiceMast)
    {
        // While a voice is still playing, only the text changes.
        if (!m_EmoteVoiceSynchronicity.m_IsPlaying)
        {
            m_PlayTalkSEKey = charaVoiceMast.voice_id;
            m_EmoteVoiceSynchronicity.Play(SVO.on_view_chara, m_EmoteCtrl!, m_PlayTalkSEKey, m_EmoteVoiceParameter, true);
        }
        m_InputWaitElapseTime = m_LeftAnimPlayTime = 0f;
        // Otherwise the timer of a silent animation still running would close the new text in
        // Idle.
        m_IsAnimLeaveNoVoice = false;
        ShowMessage(charaVoiceMast.message);
        m_IsAnimClickTalk = true;
    }

    void PlayLoginVoice()
    {
        if (m_IsPossibleEmoteMove)
            Greet(IsGuideShown ? OutGameUtility.GetRandomKeys(OutGameConst.NaviCharaSubstituteVoices) : GreetingOf(SVO.on_view_chara.status, TimeUtil.GetNowDateTimeForSv().TimeOfDay));
    }

    /// <summary>Empty in the fractions of a second between two hours of the day.</summary>
    public static string GreetingOf(string status, TimeSpan now)
    {
        // The status decides before the clock does, so a tired character says the same at every
        // hour.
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

        // Both ends belong to the span. A span cannot cross midnight, since no time is both after
        // from and before an earlier to.
        bool IsWithin(TimeSpan from, TimeSpan to) => now >= from && now <= to;
    }

    void PlayVoiceTrustLevel()
    {
        if (!m_IsPossibleEmoteMove)
            return;
        if (IsGuideShown)
        {
            Greet(OutGameUtility.GetRandomKeys(OutGameConst.NaviCharaSubstituteVoices));
            return;
        }
        var speaker = SVO.on_view_chara;
        // With a user_trust_state above zero the level is first converted, so that it can be
        // compared with the thresholds from the voice rows.
        var level = speaker.user_trust_state > 0 ? chara_voice_mast_Proxy.SpecifiedTrustLvBasedOnNormalization(speaker.user_trust_state, speaker.trust_level) : speaker.trust_level;
        foreach (var voice in speaker.m_chara_voice_mast_VOs)
            switch (voice.voice_id)
            {
                case OutGameConst.trustLevelOneVoiceKey: trustLevelArray[0] = (int)voice.trust_level; break;
                case OutGameConst.trustLevelFourVoiceKey: trustLevelArray[1] = (int)voice.trust_level; break;
                case OutGameConst.trustLevelSevenVoiceKey: trustLevelArray[2] = (int)voice.trust_level; break;
            }
        // If the thresholds are 4 and 7, level 3 draws from the first three lines, level 4 from
        // the middle three and level 7 from the last three.
        PlayVoiceRandom(level < trustLevelArray[1] ? VoiceRandomRange.OneThree : level < trustLevelArray[2] ? VoiceRandomRange.FourSix : VoiceRandomRange.SevenNine);
    }

    void PlayVoiceRandom(VoiceRandomRange range)
    {
        // Each range covers three entries: value 1 gives first = 3 and so entry 3, 4 or 5, because
        // the upper end of Dice.Range is excluded. The clamp keeps the index within 0 to 8.
        var first = (int)range * 3;
        if (FindVoice(OutGameConst.trustLevelVoiceArray[Math.Clamp(Dice.Range(first, first + 3), 0, 8)]) is { } voice)
            Greet(voice.voice_id);
    }

    void Greet(string voice_id)
    {
        m_EmoteVoiceSynchronicity.Play(SVO.on_view_chara, m_EmoteCtrl!, voice_id, new(), true);
        if (FindVoice(voice_id) is { } voice)
        {
            m_LoginVoiceMast = voice;
            ShowMessage(voice.message);
        }
        // Set even when no text was found, so that EndTalk still returns the figure to its default
        // animation.
        m_IsAnimClickTalk = true;
    }

    void OpenMessage(string key)
    {
        // Stricter than FindVoice: the row must also belong to the speaker's voice_key_id.
        if (SVO.on_view_chara.m_chara_voice_mast_VOs.Find(voice => voice.chara_id == SVO.on_view_chara.voice_key_id && voice.voice_id == key) is { } voice)
            ShowMessage(voice.message);
    }

    void ShowMessage(string message)
    {
        // A text of 20 characters stays 1.2 + 20 * 0.09 = 3 seconds, an empty one 1.2.
        readingTime = LeastReadingTime + message.Length * ReadingTimeOfCharacter;
        m_CharacterViewMessageCtrl!.SetMessageText(message, false, false);
        m_CharacterViewMessageCtrl.FallOpenRq();
    }

    static chara_voice_mast_VO? FindVoice(string voice_id) => SVO.on_view_chara.m_chara_voice_mast_VOs.Find(voice => voice.voice_id == voice_id);
    static chara_voice_mast_VO? AnyOf(List<chara_voice_mast_VO>? voices) => voices is { Count: > 0 } ? voices[Dice.Range(0, voices.Count)] : null;

    /// <summary>
    /// Runs once a frame. A talk is ended before idleness is counted, and an open menu halts the
    /// idle clocks.
    /// </summary>
    void Idle()
    {
        if (m_IsFatigueAndLeftEvent)
        {
            m_FatigueAndLeftMessageCtrl!.messageCtrl.UpdateTextSending(false);
            return;
        }
        FollowMenu();
        if (m_IsAnimClickTalk)
            EndTalk();
        else if (!m_isOpenCommonMenu)
            UpdateLeaveAnimation();
        // The timer runs down only while the flag is set, since the second condition is not
        // evaluated otherwise.
        if (m_IsAnimLeaveNoVoice && (m_TalkTimer -= Clock.Delta) <= 0f)
        {
            m_IsAnimLeaveNoVoice = false;
            m_EmoteCtrl!.PlayDefaultAnimation();
            m_CharacterViewMessageCtrl!.CloseRq();
        }
    }

    void FollowMenu()
    {
        var isOpen = !SA.m_CommonMenuCtrl.IsClose();
        // Acts on a change only, so the banners and the ticker are not told the same thing in each
        // frame.
        if (isOpen == m_isOpenCommonMenu)
            return;
        m_isOpenCommonMenu = isOpen;
        m_MyPageBannerCarouselScroll!.SetTimerScroll(!isOpen);
        m_MyPageTickerCtrl!.Pause(isOpen);
    }

    void EndTalk()
    {
        readingTime -= Clock.Delta;
        // The longer of the two wins: with 3 seconds of reading and 1.5 of animation, the text
        // closes after 3.
        if (m_EmoteCtrl!.IsPlayingAnimation() || readingTime > 0f)
            return;
        m_IsAnimClickTalk = false;
        m_EmoteCtrl.PlayDefaultAnimation();
        m_CharacterViewMessageCtrl!.CloseRq();
    }

    /// <summary>
    /// If the two waits were 10 and 30 seconds, a sad animation would come at about 10 and 20 and a
    /// spoken line at 30. Time in which an animation plays is not counted.
    /// </summary>
    void UpdateLeaveAnimation()
    {
        if (!m_IsPossibleEmoteMove || m_EmoteCtrl!.IsPlayingAnimation())
            return;
        m_InputWaitElapseTime += Clock.Delta;
        m_LeftAnimPlayTime += Clock.Delta;
        if (m_LeftAnimPlayTime < OutGameConst.myPageLeaveNoVoiceWaitTime)
            return;
        m_LeftAnimPlayTime = 0f;
        if (m_InputWaitElapseTime < OutGameConst.myPageLeaveWithVoiceWaitTime)
        {
            m_EmoteCtrl.PlaySadAnimation();
            m_IsAnimLeaveNoVoice = true;
            m_TalkTimer = OutGameConst.LeaveAnimPlayTime;
            return;
        }
        m_InputWaitElapseTime = 0f;
        var line = OutGameUtility.GetRandomKeys(IsGuideShown ? OutGameConst.NaviCharaSubstituteVoices : [OutGameConst.myPageLeaveVoiceKey1, OutGameConst.myPageLeaveVoiceKey2]);
        m_EmoteVoiceSynchronicity.Play(SVO.on_view_chara, m_EmoteCtrl, line, m_EmoteVoiceParameter, true);
        OpenMessage(line);
        m_IsAnimClickTalk = true;
    }

    /// <summary>A shaken device shakes hair and cloth, unless a finger pulls at them.</summary>
    void PushByShaking()
    {
        // May run before BuildNavigator has set m_EmoteCtrl; then nothing happens.
        if (m_EmoteCtrl != null && m_CharacterViewInputCtrl != null && !m_CharacterViewInputCtrl!.m_OnDrag)
            m_EmoteCtrl!.SetOuterForceDirectly(SA.m_ShakePhysicsCtrl.GetShakedPos());
    }
}

/*
 * Decides which character is on view on the home page and drives their picture and voice.
 * SetOnViewCharacter turns an id into SVO.on_view_chara, the shared record that speaking,
 * backgrounds and music work from, so it has to run before Build, StepForward or Speak. Build sets
 * the picture up for the page, StepForward brings a guest to the centre, and StepBack restores the
 * home scale and position.
 */
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>Who stands on the home page: the favourite, whoever stands in for them, or a guest.</summary>
public sealed class MyPageNavigator(EmoteRenderImageCtrl illustration, EmoteVoiceSynchronicity voices)
{
    const string MYPAGE_VOICE_KEY = "mypage_voice";
    const string EVENT_VOICE_KEY = "event_voice";

    /// <summary>
    /// The page's scale relative to the base scale; 0.9 over 0.6, for example, would give 1.5.
    /// </summary>
    static readonly float m_EmoteScaleRate = OutGameConst.MypageEmoteScale / OutGameConst.MypageEmoteBaseScale;

    readonly EmoteVoiceParameter m_EmoteVoiceParameter = new();
    readonly string m_NaviCharaId = game_const_mast_Proxy.Get_string("NAVI_CHARA_ID");

    /// <summary>Speaks and can be touched; not while the player is guided.</summary>
    public bool m_IsPossibleEmoteMove { get; set; } = true;

    public EmoteRenderImageCtrl Illustration => illustration;
    public EmoteCtrl Emote => illustration.m_EmoteCtrl;
    /// <summary>The guide stands in for somebody. As the favourite, that person speaks as anybody else.</summary>
    public bool IsGuideShown => SVO.on_view_chara.chara_id == m_NaviCharaId
        && (SVO.user_data.favorite.Main is not { is_salvage: false } favorite || favorite.chara_id != m_NaviCharaId);

    public void ShowFavorite() => SetOnViewCharacter(SVO.user_data.favorite.Main?.chara_id ?? m_NaviCharaId, true);

    public void SetOnViewCharacter(string chara_id, bool isFirstSet)
    {
        // Null when the player does not own the character; a guest is then made from the id alone.
        // With isFirstSet the id is merely a wish, as FirstNavigator may put somebody else on
        // view.
        var owned = SVO.chara_list.chara.Find(chara => chara.chara_id == chara_id);
        SVO.on_view_chara = isFirstSet ? FirstNavigator(owned) : owned is null ? Stranger(chara_id) : new(owned);
        SVO.on_view_chara.GetClientMaster();
    }

    public void Build(bool isGuided)
    {
        illustration.Init();
        StepBack();
        // StepBack has just set the normal home position; this later call replaces it, so the
        // order must stay.
        if (isGuided)
            illustration.SetPosition(EmoteRenderImageCtrl.AT_MYPAGE_TUTORIAL_POSITION, 1f);
        LoadIllustration();
    }

    /// <summary>Somebody else comes into the middle.</summary>
    public void StepForward()
    {
        illustration.Init();
        illustration.SetPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION, 1f);
        LoadIllustration();
        SetCharacterVoice(SVO.on_view_chara.voice_key_id, false);
    }

    public void StepBack()
    {
        illustration.SetScale(OutGameConst.MypageEmoteScale);
        illustration.SetPosition(EmoteRenderImageCtrl.AT_MYPAGE_POSITION, m_EmoteScaleRate);
    }

    public void SetCharacterVoice(string voice_id, bool isMyPage)
    {
        // Unloading takes in the whole voice category, so it must come first; the other way round
        // it would drop the voice just loaded.
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(isMyPage ? MYPAGE_VOICE_KEY : EVENT_VOICE_KEY, voice_id);
    }

    /// <summary>
    /// Speaks as the character on view at the time of the call, so a change of character has to
    /// come first.
    /// </summary>
    public void Speak(string voice_id, bool resetAnimationOnComplete = true) =>
        voices.Play(SVO.on_view_chara, Emote, voice_id, m_EmoteVoiceParameter, resetAnimationOnComplete);

    /// <summary>Mouth and face rest; the sound plays on.</summary>
    public void StopSpeaking() => voices.Stop(Emote);

    /// <summary>The favourite, or who stands in while the favourite is away.</summary>
    CharaVO FirstNavigator(CharaVO? owned)
    {
        // A substitute wins over the favourite but keeps the background of the owned record or,
        // without one, of the favourite. Next, no favourite gives the guide, and a favourite with
        // is_salvage false gives the owned record if there is one. With is_salvage true, the guide
        // stands in before the favourite's background.
        var player = SVO.user_data;
        var favorite = SVO.user_data.favorite.Main;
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
        if (!favorite.is_salvage)
            return new(owned ?? favorite);
        var guide = Stranger(m_NaviCharaId);
        guide.background_id = favorite.background_id;
        return guide;
    }

    /// <summary>
    /// There is no owned record to take a costume from, so the character id serves as the costume
    /// id too.
    /// </summary>
    static CharaVO Stranger(string chara_id) => new() { chara_id = chara_id, costume_id = chara_id };

    /// <summary>
    /// Returning from here does not mean that the picture is there: MyPageGreetings asks
    /// IsLoadedFile before it counts a guest as loaded.
    /// </summary>
    void LoadIllustration()
    {
        Emote.Init(false);
        Emote.LoadPSB(null, null);
    }
}

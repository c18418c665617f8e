namespace Tomoshibi;

/// <summary>Who keeps the workshop: stands beside the first page, answers touches, and has a word for what the player does.</summary>
public sealed class AccessoryNavigator(EmoteRenderImageCtrl view, EmoteVoiceSynchronicity voices, CharacterViewMessageCtrl balloon) : NavigatorTalk
{
    const string VOICE_KEY_NAME = "accessory_voice";

    readonly EmoteVoiceParameter m_EmoteVoiceParameter = new();
    bool isBuilt;

    protected override EmoteCtrl Emote => view.m_EmoteCtrl;
    protected override CharacterViewMessageCtrl Balloon => balloon;
    protected override string[] LeaveVoices => OutGameConst.AccessoryLeaveVoiceKeys;

    public bool IsLoaded => Emote.IsLoadedFile();
    public bool IsOpen => view.IsOpen();

    public void InitVoice()
    {
        SVO.on_view_chara = new();
        OutGameUtility.NaviCharaIdConfig(game_const_mast_Proxy.Get_string("ACCESSORY_NAVI_CHARA_ID"));
        var keeper = SVO.on_view_chara;
        var id = keeper.costume_id = keeper.chara_id;
        keeper.m_chara_image_position_mast_VO = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(id);
        keeper.m_chara_touch_rect_mast_VOs = chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(id);
        keeper.m_chara_zoom_rect_mast_VOs = chara_zoom_rect_mast_Proxy.Get_chara_zoom_rect_mast_VOs_From_chara_id(id);
        keeper.m_chara_voice_mast_VOs = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_chara_id(id);
        InitVoiceMaster();
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY_NAME, id);
    }

    public void Load(Action<int> touched)
    {
        if (isBuilt)
            return;
        isBuilt = true;
        view.Init();
        view.SetClickCallback(touched);
        view.SetPosition(EmoteRenderImageCtrl.AT_ACCESSORY_LIST_POSITION, 1f);
        Emote.Init(false);
        Emote.SetCheckTrust(false);
        Emote.LoadPSB(null, null);
    }

    public void Show()
    {
        view.Node.Active = balloon.Node.Active = true;
        view.OpenRq();
    }

    public void Hide() => view.Node.Active = balloon.Node.Active = false;

    public void PlayAppearAnimation() => Emote.PlayAppearAnimation();

    /// <summary>A shaken device shakes hair and cloth.</summary>
    public void Shake()
    {
        if (isBuilt)
            Emote.SetOuterForceDirectly(SA.m_ShakePhysicsCtrl.GetShakedPos());
    }

    public void PlayVoiceWithTopView()
    {
        if (voices.m_IsPlaying)
            return;
        var line = OutGameUtility.GetRandomKeys(OutGameConst.AccessoryTopViewVoiceList);
        Greet(line, FindVoice(line));
        StartWaiting();
    }

    /// <summary>Only heard; whatever is being said ends.</summary>
    public void PlayNaviVoice(string? voice_id)
    {
        if (voice_id is null)
            return;
        voices.Stop(Emote);
        Speak(voice_id);
    }

    /// <summary>Nobody who is touched says goodbye.</summary>
    protected override chara_voice_mast_VO? AnswerTo(int id) => AnyOf(LinesFor(id)?.FindAll(static voice => !OutGameConst.NaviCharaLeaveVoiceKeys.Contains(voice.voice_id)));

    protected override void Speak(string voice_id) => voices.Play(SVO.on_view_chara, Emote, voice_id, m_EmoteVoiceParameter, true);
}

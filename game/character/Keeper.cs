namespace Tomoshibi;

/// <summary>Who keeps a place: stands beside its menus, answers touches, and has a word for what the player does.</summary>
public abstract class Keeper(EmoteRenderImageCtrl view, EmoteVoiceSynchronicity voices, CharacterViewMessageCtrl balloon) : NavigatorTalk
{
    readonly EmoteVoiceParameter m_EmoteVoiceParameter = new();
    bool isBuilt;

    protected override EmoteCtrl Emote => view.m_EmoteCtrl;
    protected override CharacterViewMessageCtrl Balloon => balloon;
    /// <summary>The name under which the voice is loaded.</summary>
    protected abstract string VoiceBank { get; }
    protected abstract Vector3 Place { get; }
    protected virtual bool IsSleepy => SVO.m_IsChangedNaviCharaCostume;

    public bool IsLoaded => Emote.IsLoadedFile();
    public bool IsOpen => view.IsOpen();

    /// <summary>A costume of the season may stand in for that person.</summary>
    public void InitVoice(string person)
    {
        SVO.on_view_chara = new();
        OutGameUtility.NaviCharaIdConfig(person);
        var keeper = SVO.on_view_chara;
        var id = keeper.costume_id = keeper.chara_id;
        keeper.m_chara_image_position_mast_VO = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(id);
        keeper.m_chara_touch_rect_mast_VOs = chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(id);
        keeper.m_chara_zoom_rect_mast_VOs = chara_zoom_rect_mast_Proxy.Get_chara_zoom_rect_mast_VOs_From_chara_id(id);
        keeper.m_chara_voice_mast_VOs = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_chara_id(id);
        InitVoiceMaster();
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VoiceBank, id);
    }

    public void Load(Action<int> touched)
    {
        if (isBuilt)
            return;
        isBuilt = true;
        view.Init();
        view.SetClickCallback(touched);
        view.SetPosition(Place, 1f);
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

    /// <summary>A shaken device shakes hair and cloth.</summary>
    public void Shake()
    {
        if (isBuilt)
            Emote.SetOuterForceDirectly(SA.m_ShakePhysicsCtrl.GetShakedPos());
    }

    /// <summary>One of these lines, unless something is being said.</summary>
    protected void Say(params string[] lines)
    {
        if (voices.m_IsPlaying)
            return;
        var line = OutGameUtility.GetRandomKeys(lines);
        Greet(line, FindVoice(line));
        ResetLeaveAnimationParam();
    }

    /// <summary>Whatever is being said ends.</summary>
    public void Hush()
    {
        EndReading();
        voices.Stop(Emote);
        SA.m_SoundManagerCtrl.StopAllVoice();
    }

    /// <summary>Who waits in a costume of the season closes her eyes now and then.</summary>
    protected override float Sulk()
    {
        if (!IsSleepy)
            return base.Sulk();
        var isAsleep = OutGameUtility.IsPlayNaveCharaSleepAnimetion();
        Emote.PlayNaviCostumeSleepAnimation(isAsleep);
        return OutGameUtility.GetNaviCharaLeaveAnimationPlayTime(isAsleep);
    }

    protected override void Speak(string voice_id) => voices.Play(SVO.on_view_chara, Emote, voice_id, m_EmoteVoiceParameter, true);
}

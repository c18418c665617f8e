namespace Tomoshibi;

/// <summary>Who keeps the workshop, and stands beside its first page.</summary>
public sealed class AccessoryNavigator(EmoteRenderImageCtrl view, EmoteVoiceSynchronicity voices, CharacterViewMessageCtrl balloon)
    : Keeper(view, voices, balloon)
{
    protected override string VoiceBank => "accessory_voice";
    protected override Vector3 Place => EmoteRenderImageCtrl.AT_ACCESSORY_LIST_POSITION;
    protected override string[] LeaveVoices => OutGameConst.AccessoryLeaveVoiceKeys;
    /// <summary>In his costume he works.</summary>
    protected override bool IsSleepy => false;

    public void InitVoice() => InitVoice(game_const_mast_Proxy.Get_string("ACCESSORY_NAVI_CHARA_ID"));
    public void PlayAppearAnimation() => Emote.PlayAppearAnimation();
    public void PlayVoiceWithTopView() => Say(OutGameConst.AccessoryTopViewVoiceList);

    /// <summary>Only heard; whatever is being said ends.</summary>
    public void PlayNaviVoice(string? voice_id)
    {
        if (voice_id is null)
            return;
        Hush();
        Speak(voice_id);
    }

    /// <summary>Nobody who is touched says goodbye.</summary>
    protected override chara_voice_mast_VO? AnswerTo(int id) =>
        AnyOf(LinesFor(id)?.FindAll(static voice => !OutGameConst.NaviCharaLeaveVoiceKeys.Contains(voice.voice_id)));
}

/*
 * Chooses what the keeper at the gate says, going by the state of the request slots. The slots are
 * read anew at each question, so nothing here has to be refreshed. The first condition that holds
 * wins, and ordinary lines remain when none does; with everybody at home the ordinary lines are
 * joined by one more.
 */
namespace Tomoshibi;

/// <summary>Who waits at the gate, and has an eye on everybody who is away.</summary>
public sealed class RequestNavigator(EmoteRenderImageCtrl view, EmoteVoiceSynchronicity voices, CharacterViewMessageCtrl balloon)
    : Keeper(view, voices, balloon)
{
    protected override string VoiceBank => "request_navigator";
    protected override Vector3 Place => EmoteRenderImageCtrl.AT_REQUEST_POSITION;
    protected override string[] LeaveVoices => OutGameConst.NaviCharaLeaveVoiceKeys;

    static List<RequestSlotVO> Released => SVO.request_slots.FindAll(static slot => slot.status != RequestSlotVO.STATUS_UNRELEASED);
    /// <summary>
    /// Without a released slot this is false, and so is IsFreeAllSlot. The count is needed there
    /// because TrueForAll holds for an empty list.
    /// </summary>
    static bool IsBusyAllSlot() => Released is { Count: > 0 } slots && !slots.Exists(static slot => slot.status == RequestSlotVO.STATUS_EMPTY);
    static bool IsFreeAllSlot() => Released is { Count: > 0 } slots && slots.TrueForAll(static slot => slot.status == RequestSlotVO.STATUS_EMPTY);

    public void InitNaviCharaInfo(Action<int> touched)
    {
        // The voice is set up for the character named in the game constants before the picture is
        // loaded.
        InitVoice(game_const_mast_Proxy.Get_string("NAVI_CHARA_ID"));
        Load(touched);
    }

    /// <summary>By what matters most: somebody is back, a story waits, nobody is free.</summary>
    public void PlayNaviCharaTopViewVoice() =>
        Say(Released.Exists(static slot => slot.status == RequestSlotVO.STATUS_COMPLETED) ? [OutGameConst.requestNaviCompletedSlotVoiceKey]
            : Released.Exists(static slot => slot.scenario_id.Length > 0) ? [OutGameConst.requestNaviCheerEventVoiceKey]
            : IsBusyAllSlot() ? [OutGameConst.requestNaviAllSlotBusyVoiceKey]
            : IsFreeAllSlot() ? [.. OutGameConst.requestNaviNormalVoiceKeys, OutGameConst.requestNaviAllSlotFreeVoiceKey]
            : OutGameConst.requestNaviNormalVoiceKeys);

    /// <summary>Something else wants the player's eyes.</summary>
    public void OnCharaMessageCancel() => Hush();
}

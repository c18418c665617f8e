/*
 * Finds the special effect rows of events. With an event id alone the character is ignored, so one
 * row comes back even if several characters have one; with both ids the pair must match. The
 * existence check is that second lookup tested for null.
 */
namespace Tomoshibi;

public sealed class event_special_effect_mast_Proxy : StaticProxy<event_special_effect_mast_Proxy, event_special_effect_mast_VOs, event_special_effect_mast_VO>
{
    public static event_special_effect_mast_VOs? Get_special_effect_mast_VOs() => Asset;

    public static event_special_effect_mast_VO? GetEventSpecialEffectMastFromEventId(string a_event_id) =>
        Find(a_event_id, static (row, id) => row.event_id == id);

    public static event_special_effect_mast_VO? GetEventSpecialEffectMastFromEventIdAndCharaId(string a_event_id, string a_chara_id) =>
        Find((a_event_id, a_chara_id), static (row, key) => row.event_id == key.a_event_id && row.chara_id == key.a_chara_id);

    public static bool IsEventSpecialEffectMastExist(string a_event_id, string a_chara_id) =>
        GetEventSpecialEffectMastFromEventIdAndCharaId(a_event_id, a_chara_id) is not null;
}

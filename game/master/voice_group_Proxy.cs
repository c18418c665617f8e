/*
 * Indexes its rows by character id and voice key, and can also give one row for a character alone.
 */
namespace Tomoshibi;

public sealed class voice_group_Proxy : ActionProxy<voice_group_Proxy, voice_group_VOs, voice_group_VO>
{
    public static voice_group_VOs? Get_voice_group_VOs() => Asset;

    public static voice_group_VO? GetVoiceGroupMasterFromID(string a_chara_id) => FirstOf(a_chara_id);

    /// <summary>
    /// The second key is voice_key, not a row id.
    /// </summary>
    protected override ActionRows<voice_group_VO> Index(List<voice_group_VO> rows) =>
        ActionRows<voice_group_VO>.Create(rows, static row => row.chara_id, static row => row.voice_key);
}

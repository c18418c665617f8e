/*
 * Ties sounds to an action; motion_VO refers to these rows by their id.
 */
namespace Tomoshibi.Tables;

/// <summary>Sounds and voices of an action.</summary>
public sealed class se_VO
{
    public string chara_id = "";
    public int id;
    public float end_time;
    /// <summary>
    /// Several voice_group_VO rows may share this key, so it can stand for several voices.
    /// </summary>
    [IdOf<voice_group_VO>(nameof(voice_group_VO.voice_key))] public string voice_key = "";
    public string se_id = "";
    public float volume;
    public float pitch;
    public int type;
    public float time;
}

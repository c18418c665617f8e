/*
 * Maps a person or costume and a face number to the names of up to five actions.
 */
namespace Tomoshibi.Tables;

/// <summary>The timelines that an illustration plays for a face number.</summary>
public sealed class chara_anime_mast_VO
{
    /// <summary>
    /// Two references, because the id may be a person's or one of their costumes'.
    /// </summary>
    [Key, IdOf<chara_mast_VO>, IdOf<chara_mast_VO>(nameof(chara_mast_VO.costume_id))] public string chara_id = "";
    [Key] public uint face;
    public string name = "";
    public string face_name = "";
    public string action_name1 = "";
    public string action_name2 = "";
    public string action_name3 = "";
    public string action_name4 = "";
    public string action_name5 = "";
    public bool loop;
}

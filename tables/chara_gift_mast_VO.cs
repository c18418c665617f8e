/*
 * Holds a person's reactions to one item: a face, a voice and a message each for the gift, bunish
 * and return cases. Faces and voices refer to the person's animation and voice tables.
 */
namespace Tomoshibi.Tables;

/// <summary>How a person takes a gift; the item ETC stands for all without a row of their own.</summary>
public sealed class chara_gift_mast_VO
{
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    /// <summary>
    /// Both columns are keys, so "i1|i2" writes one reaction for two items.
    /// </summary>
    [Key, IdOf(typeof(item_mast_VO), Word = "ETC")] public string item_id = "";
    public string success_degree = "";
    /// <summary>
    /// Kept as text although the face it refers to is a uint, so an empty cell stays "" and is not
    /// face 0.
    /// </summary>
    [IdOf<chara_anime_mast_VO>(nameof(chara_anime_mast_VO.face))] public string gift_reaction_face = "";
    [IdOf<chara_voice_mast_VO>(nameof(chara_voice_mast_VO.voice_id))] public string gift_reaction_voice = "";
    public string gift_reaction_message = "";
    [IdOf<chara_anime_mast_VO>(nameof(chara_anime_mast_VO.face))] public string bunish_reaction_face = "";
    [IdOf<chara_voice_mast_VO>(nameof(chara_voice_mast_VO.voice_id))] public string bunish_reaction_voice = "";
    public string bunish_reaction_message = "";
    [IdOf<chara_anime_mast_VO>(nameof(chara_anime_mast_VO.face))] public string return_reaction_face = "";
    [IdOf<chara_voice_mast_VO>(nameof(chara_voice_mast_VO.voice_id))] public string return_reaction_voice = "";
    public string return_reaction_message = "";
}

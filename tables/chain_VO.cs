/*
 * Lists, for one segment of a person's action, up to ten pairs of a condition and the motion that
 * may follow. No field is a key, so "|" is not spread here and each following row must be written
 * out.
 */
namespace Tomoshibi.Tables;

/// <summary>Which action may follow during a segment, and when. Of several pairs that hold, the highest number counts.</summary>
public sealed class chain_VO
{
    public string chara_id = "";
    public int id;
    public float end_time;
    /// <summary>
    /// Pairs belong together by their number: this condition decides about next_motion_id_1. If
    /// pairs 2 and 7 both hold, next_motion_id_7 follows.
    /// </summary>
    public int next_condition_type_1;
    /// <summary>
    /// An empty cell leaves 0, the word that IdOf names beside the motion ids.
    /// </summary>
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_1;
    public int next_condition_type_2;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_2;
    public int next_condition_type_3;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_3;
    public int next_condition_type_4;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_4;
    public int next_condition_type_5;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_5;
    public int next_condition_type_6;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_6;
    public int next_condition_type_7;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_7;
    public int next_condition_type_8;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_8;
    public int next_condition_type_9;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_9;
    /// <summary>
    /// The last pair, which wins over the other nine when it holds.
    /// </summary>
    public int next_condition_type_10;
    [IdOf<motion_VO>(nameof(motion_VO.id), Word = "0")] public int next_motion_id_10;
}

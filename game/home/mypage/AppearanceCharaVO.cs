namespace Tomoshibi;

/// <summary>A costume that a guide wears at certain hours.</summary>
public sealed class AppearanceCharaVO(string chara_id, string e_mote_id, long validation_from, long validation_to, long occurrence_from, long occurrence_to)
{
    public string chara_id { get; set; } = chara_id;
    public string e_mote_id { get; set; } = e_mote_id;
    public long validation_from { get; set; } = validation_from;
    public long validation_to { get; set; } = validation_to;
    /// <summary>Only the time of day counts.</summary>
    public long occurrence_from { get; set; } = occurrence_from;
    public long occurrence_to { get; set; } = occurrence_to;
}

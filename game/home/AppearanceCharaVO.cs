namespace Tomoshibi;

/// <summary>A costume that a guide wears at certain hours.</summary>
public sealed class AppearanceCharaVO
{
    public string chara_id = "";
    public string e_mote_id = "";
    public long validation_from;
    public long validation_to;
    public long occurrence_from;
    public long occurrence_to;
}

namespace Tomoshibi;

/// <summary>A salvage quest. No table holds any.</summary>
public sealed class battle_salvage_mast_VO : request_mast_VO
{
    public string salvage_name = "";
    public string salvage_desc = "";
    public int difficulty;
    public string area_id = "";
}

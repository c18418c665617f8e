namespace Tomoshibi.Tables;

/// <summary>A page of the introductions shown during a download.</summary>
public sealed class chara_info_load_mast_VO
{
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    public string chara_name = "";
    public string chara_kana = "";
    public string chara_desc = "";
    public string cv = "";
    public string illustrator = "";
}

namespace Tomoshibi.Tables;

/// <summary>The music of a costume.</summary>
public sealed class chara_bgm_mast_VO
{
    public string costume_id = "";
    public string bgm_name = "";
}

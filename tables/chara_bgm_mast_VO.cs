namespace Tomoshibi.Tables;

/// <summary>The music of a costume.</summary>
public sealed class chara_bgm_mast_VO
{
    [Key, IdOf<chara_mast_VO>, IdOf<chara_mast_VO>(nameof(chara_mast_VO.costume_id))] public string costume_id = "";
    public string bgm_name = "";
}

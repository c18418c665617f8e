namespace Tomoshibi;

public partial class CharaVO
{
    public string chara_id = "";
    public string costume_id = "";
    public int element;
    public int trust_level;
    public int trust_state;

    /// <summary>The whole model of the small figure.</summary>
    public string MiniCharaFileName => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id)?.minichara_filename_normal ?? "";

    /// <summary>Whose voice speaks: the costume's, or the character's own.</summary>
    public string voice_key_id => string.IsNullOrEmpty(costume_id) ? chara_id : costume_id;

    public float GetAccessoryElementBonus(ParamType type) => 1f;
}

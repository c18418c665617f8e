namespace Tomoshibi;

public partial class CharaVO
{
    public string chara_id = "";
    public string costume_id = "";
    public int element;
    public int trust_level;
    public int trust_state;

    /// <summary>Whose voice speaks: the costume's, or the character's own.</summary>
    public string voice_key_id => string.IsNullOrEmpty(costume_id) ? chara_id : costume_id;

    public float GetAccessoryElementBonus(ParamType type) => 1f;
}

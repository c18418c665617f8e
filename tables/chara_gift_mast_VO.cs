namespace Tomoshibi.Tables;

/// <summary>How a person takes a gift; the item ETC stands for all without a row of their own.</summary>
public sealed class chara_gift_mast_VO
{
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    [Key, IdOf(typeof(item_mast_VO), Word = "ETC")] public string item_id = "";
    public string success_degree = "";
    public string gift_reaction_face = "";
    public string gift_reaction_voice = "";
    public string gift_reaction_message = "";
    public string bunish_reaction_face = "";
    public string bunish_reaction_voice = "";
    public string bunish_reaction_message = "";
    public string return_reaction_face = "";
    public string return_reaction_voice = "";
    public string return_reaction_message = "";
}

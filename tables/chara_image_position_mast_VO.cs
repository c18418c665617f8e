namespace Tomoshibi.Tables;

/// <summary>Where and how large an illustration stands on each screen.</summary>
public sealed class chara_image_position_mast_VO
{
    [Key, IdOf<chara_mast_VO>, IdOf<chara_mast_VO>(nameof(chara_mast_VO.costume_id))] public string chara_id = "";
    public List<int> emote_position = [];
    public float emote_scale;
    public List<float> face_position_pacentage = []; // x, y as fractions of the picture's size
    public List<int> adv_emote_position = [];
    public float adv_emote_scale;
    public List<int> battle_cutin_position = [];
    public List<int> stare_position = [];
    public List<int> favorite_position = [];
    public float mini_chara_position_y;
}

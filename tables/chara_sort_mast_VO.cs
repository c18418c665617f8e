namespace Tomoshibi.Tables;

/// <summary>A person's type: what it is called and how it fights.</summary>
public sealed class chara_sort_mast_VO
{
    public string chara_sort_id = ""; // second and third character: the main type
    [Key] public string chara_type = "";
    public string description = "";
    public List<int> attack_motion_1 = [];
    public List<int> attack_motion_2 = [];
    public string view_normal_attack_elements = "";
    public List<int> disable_auto_skill_motion = [];
}

namespace Tomoshibi.Tables;

/// <summary>An effect that a story scene can put on a person.</summary>
public sealed class chara_effect_mast_VO
{
    [Key, IdOf<chara_mast_VO>, IdOf<chara_mast_VO>(nameof(chara_mast_VO.costume_id))] public string chara_id = "";
    [Key] public uint effect_id;
    public string name = "";
    public List<int> effect_position = [];
    public uint direction; // 1 mirrors
}

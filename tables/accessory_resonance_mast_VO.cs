namespace Tomoshibi.Tables;

/// <summary>An extra effect of an accessory for those who match the row.</summary>
public sealed class accessory_resonance_mast_VO
{
    [IdOf<accessory_mast_VO>] public string accessory_id = "";
    [IdOf<chara_mast_VO>] public string chara_id = "";
    public int slot;
    public string buff_name = "";
    public string type = "";
    public uint set;
    [IdOf<battle_buff_mast_VO>(nameof(battle_buff_mast_VO.id))] public string buff_id = "";
    public float buff_param;
    public string buff_desc = "";
    public string resonance_element = "";
    public int is_equip_view; // 0 shown and applied, 1 shown only, 2 applied only
}

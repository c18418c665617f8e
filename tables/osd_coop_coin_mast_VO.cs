namespace Tomoshibi.Tables;

/// <summary>How many coins somebody carries in a race.</summary>
public sealed class osd_coop_coin_mast_VO
{
    public int chara_type_group; // 0: any
    [IdOf<chara_mast_VO>] public string chara_id = "";
    [IdOf<battle_chapter_mast_VO>] public string chapter_id = "";
    public int limit_coin;
    public float lost_rate;
}

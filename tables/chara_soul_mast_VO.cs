namespace Tomoshibi.Tables;

/// <summary>What a soul gives: a stat, something new that its owner can do in battle, or a buff.</summary>
public sealed class chara_soul_mast_VO
{
    [Key] public string soul_type = "";
    public string name = "";
    public string effect = "";
    public float value;
    public string desc = "";
    [IdOf(typeof(battle_buff_mast_VO), nameof(battle_buff_mast_VO.id), Word = "sta chg fav chr dsh atk equ")]
    public string type = ""; // these words with "set" stand for what CharaReviseType names; anything else is the id of a buff
    public uint set; // of "sta": 1 attack, 2 defense, 3 HP, 4 technique, 5 luck, 6 speed, 100 leader skill
    public string remarks = "";
}

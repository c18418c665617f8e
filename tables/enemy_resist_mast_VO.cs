/*
 * Lists resistances by kind of attack as whole numbers, one row for each enemy_id.
 */
namespace Tomoshibi.Tables;

/// <summary>What an enemy, or a rank of enemies, withstands.</summary>
public sealed class enemy_resist_mast_VO
{
    /// <summary>
    /// Five words are allowed here, from common to named_boss; a row under a word covers a rank,
    /// not a single enemy.
    /// </summary>
    [Key, IdOf<enemy_mast_VO>(Word = "common"), IdOf<enemy_mast_VO>(Word = "elite"), IdOf<enemy_mast_VO>(Word = "boss"),
        IdOf<enemy_mast_VO>(Word = "scenario_boss"), IdOf<enemy_mast_VO>(Word = "named_boss")] public string enemy_id = "";
    public int common_attack_resist;
    public int skill_attack_resist;
    public int spe_skill_attack_resist;
    public int throw_resist;
    public int bow_attack_resist;
    public int throw_bullet_resist;
    public int high_attack_resist;
    public string ex_resist = "";
    public int critical_resist;
}

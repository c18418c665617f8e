/*
 * Gives a character's attack rates, or 100 for each rate when it has no row or the table isn't
 * loaded.
 */
namespace Tomoshibi;

public sealed class chara_attack_rate_mast_Proxy : SingletonProxy<chara_attack_rate_mast_Proxy, chara_attack_rate_mast_VOs, chara_attack_rate_mast_VO>
{
    /// <summary>
    /// One object shared by all characters without a row, so changing it would change the rates of
    /// them all.
    /// </summary>
    static readonly chara_attack_rate_mast_VO m_Default = new()
    {
        chara_id = null!,
        common_attack_rate = 100,
        skill_attack_rate = 100,
        spe_skill_attack_rate = 100,
    };

    public static chara_attack_rate_mast_VOs? m_chara_attack_rate_mast_VOs => Asset;

    protected override string KeyOf(chara_attack_rate_mast_VO row) => row.chara_id;

    public static chara_attack_rate_mast_VO GetOrDefault(string chara_id) => Find(chara_id) ?? m_Default;
}

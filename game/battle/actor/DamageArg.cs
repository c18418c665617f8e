/*
 * Bundles one hit's attackers, attack, place and result into an immutable value that compares by
 * its members.
 */
namespace Tomoshibi;

/// <summary>One hit, on its way to whom it meets.</summary>
public readonly record struct DamageArg(
    BattleCharacterBase? RootAttacker, BattleCharacterBase? Attacker, BattleAttackData AttackData, BattleSkill? Skill,
    Vector3 HitPos, float DamageRate, bool IsCameraVib, BattleDamageUtili.DamageResult? DamageRes)
{
    /// <summary>
    /// Takes RootAttacker from the attacker's RootParent, so that the two belong together; without
    /// an attacker both are null.
    /// </summary>
    public DamageArg(BattleCharacterBase? attacker, BattleAttackData attackData, BattleSkill? skill,
        Vector3 hitPos, float damageRate, bool isCameraVib, BattleDamageUtili.DamageResult? damageRes)
        : this(attacker != null ? attacker.RootParent : null, attacker, attackData, skill, hitPos, damageRate, isCameraVib, damageRes) { }
}

namespace Tomoshibi;

/// <summary>One hit, as the others are told of it.</summary>
public sealed class CoopDamageEventVO
{
    public short m_AttackerID, m_RootAttackerID, m_AttackDataID, m_SkillID, m_TargetID;
    public BattleDamageUtili.DamageResult m_Result;

    public CoopDamageEventVO(BattleCharacterBase attacker, BattleAttackData data, int skillId, BattleCharacterBase target, BattleDamageUtili.DamageResult result)
    {
        m_AttackerID = (short)attacker.UnitId;
        m_RootAttackerID = (short)(attacker.RootParent.Alive() ?? attacker).UnitId;
        m_AttackDataID = (short)data.UqId;
        m_SkillID = (short)skillId;
        m_TargetID = (short)target.UnitId;
        m_Result = result;
    }
}

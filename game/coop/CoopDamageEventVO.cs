/*
 * Carries one hit to the other players as a compact byte record. The public constructor takes the
 * numbers from the battle, Serialize writes them, and Deserialize reads them back through the
 * private constructor. The record holds no names for its fields, so both sides must keep the same
 * order: five ids, a count with that many buffs, then damage, overkill, element hash and flags.
 */
namespace Tomoshibi;

/// <summary>One hit, as the others are told of it.</summary>
public sealed class CoopDamageEventVO
{
    /// <summary>More would not fit into a record.</summary>
    const int MostBuffs = 19;

    public short m_AttackerID, m_RootAttackerID, m_AttackDataID, m_SkillID, m_TargetID;
    public BattleDamageUtili.DamageResult m_Result;

    public CoopDamageEventVO(BattleCharacterBase attacker, BattleAttackData data,
        int skillId, BattleCharacterBase target, BattleDamageUtili.DamageResult result)
    {
        // Ids travel as shorts, so only values from -32768 to 32767 arrive unchanged.
        m_AttackerID = (short)attacker.UnitId;
        // Where Alive gives null for the root, the attacker counts as its own root.
        m_RootAttackerID = (short)OwnerOf(attacker.RootParent.Alive() ?? attacker).UnitId;
        m_AttackDataID = (short)data.UqId;
        m_SkillID = (short)skillId;
        m_TargetID = (short)target.UnitId;
        m_Result = result;
    }

    /// <summary>A shadow that has no number strikes for whom it belongs to; in a race every shadow does.</summary>
    static BattleCharacterBase OwnerOf(BattleCharacterBase root) =>
        root.IsShadowAvater && (root.UnitId == Define.UNIT_ID_UNDEFINE || SQ_BattleCtrl.Instance!.IsOsd) ? root.ShadowAvaterParent! : root;

    CoopDamageEventVO(ByteReader record)
    {
        (m_AttackerID, m_RootAttackerID, m_AttackDataID, m_SkillID, m_TargetID) =
            (record.ReadShort(), record.ReadShort(), record.ReadShort(), record.ReadShort(), record.ReadShort());
        m_Result = new();
        // Stops as soon as the record breaks, so a count larger than the bytes that follow adds no
        // long row of empty buffs.
        for (var left = record.ReadByte(); left > 0 && !record.IsBroken; left--)
            (m_Result.m_Buffs ??= []).Add(new(record.ReadInt(), record.ReadFloat(), record.ReadFloat()));
        (m_Result.m_Damage, m_Result.m_DamageOverKill, m_Result.m_ElementBuffIdHash, m_Result.Flags) =
            (record.ReadFloat(), record.ReadFloat(), record.ReadInt(), record.ReadInt());
    }

    public static byte[] Serialize(object value)
    {
        var hit = (CoopDamageEventVO)value;
        var record = new ByteWriter();
        foreach (var id in (ReadOnlySpan<short>)[hit.m_AttackerID, hit.m_RootAttackerID, hit.m_AttackDataID, hit.m_SkillID, hit.m_TargetID])
            record.Write(id);
        var buffs = hit.m_Result.m_Buffs ?? [];
        // At two bytes a short and four an int or float, 19 buffs take 228 bytes and the rest 27,
        // which makes 255. The count must be cut just as the list below is, or the reader would
        // take damage for a buff.
        record.Write((byte)Math.Min(buffs.Count, MostBuffs));
        foreach (var buff in buffs.Take(MostBuffs))
        {
            record.Write(buff.m_BuffIdHash);
            record.Write(buff.m_BuffParam);
            record.Write(buff.m_BuffTime);
        }
        record.Write(hit.m_Result.m_Damage);
        record.Write(hit.m_Result.m_DamageOverKill);
        record.Write(hit.m_Result.m_ElementBuffIdHash);
        record.Write(hit.m_Result.Flags);
        return record.Written.ToArray();
    }

    /// <summary>Null for what is too short or senseless to be a hit.</summary>
    public static CoopDamageEventVO? Deserialize(byte[] bytes)
    {
        var record = new ByteReader(bytes);
        var hit = new CoopDamageEventVO(record);
        return record.IsBroken ? null : hit;
    }
}

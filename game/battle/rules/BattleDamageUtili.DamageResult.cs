namespace Tomoshibi;

public static partial class BattleDamageUtili
{
    /// <summary>What one hit does. Whoever is hit keeps it, and others in the room are told it.</summary>
    public sealed class DamageResult
    {
        /// <summary>A buff that the hit brings, named by the hash of its row's id.</summary>
        public readonly record struct Buff(int m_BuffIdHash, float m_BuffParam, float m_BuffTime);

        /// <summary>What is taken, or given by a heal.</summary>
        public float m_Damage;
        /// <summary>The part of it that the target had no health for.</summary>
        public float m_DamageOverKill;
        public List<Buff>? m_Buffs;
        /// <summary>The attacker's own buff that found a weak point.</summary>
        public BattleBuffData? m_ElementBuff;
        public int m_ElementBuffIdHash;

        public bool m_IsCritical;
        public bool m_IsGuard;
        /// <summary>The target keeps its stance.</summary>
        public bool m_IsSuperArmor;
        /// <summary>The hit did not get through.</summary>
        public bool m_IsArmor;
        public bool m_IsKilled;
        /// <summary>There was no health left to take.</summary>
        public bool m_IsDead;
        public bool m_IsWeakness;
        public bool m_IsResist;
        public bool m_IsExGuard;
        public bool m_IsBulletGuard;
        public bool m_IsSuperSkill;
        public bool m_IsMiss;
        public bool m_IsCounter;
        public bool m_IsFatal;
        public bool m_IsLuckyHit;
        public bool m_IsGuardBreak;
        public bool m_IsTakenRateEffect;
        public bool m_IsSuperArmorBreak;

        public bool IsAnyGuard => m_IsGuard || m_IsExGuard || m_IsBulletGuard;

        /// <summary>All that is true of it in one number, as messages carry it.</summary>
        public int Flags
        {
            get
            {
                var flags = 0;
                ReadOnlySpan<bool> bits =
                [
                    m_IsCritical, m_IsGuard, m_IsSuperArmor, m_IsArmor, m_IsKilled, m_IsDead, m_IsWeakness, m_IsResist, m_IsExGuard,
                    m_IsBulletGuard, m_IsSuperSkill, m_IsMiss, m_IsCounter, m_IsFatal, m_IsLuckyHit, m_IsGuardBreak, m_IsTakenRateEffect, m_IsSuperArmorBreak,
                ];
                for (var bit = 0; bit < bits.Length; bit++)
                    if (bits[bit])
                        flags |= 1 << bit;
                return flags;
            }
            set
            {
                (m_IsCritical, m_IsGuard, m_IsSuperArmor, m_IsArmor, m_IsKilled, m_IsDead) = (Has(0), Has(1), Has(2), Has(3), Has(4), Has(5));
                (m_IsWeakness, m_IsResist, m_IsExGuard, m_IsBulletGuard, m_IsSuperSkill, m_IsMiss) = (Has(6), Has(7), Has(8), Has(9), Has(10), Has(11));
                (m_IsCounter, m_IsFatal, m_IsLuckyHit, m_IsGuardBreak, m_IsTakenRateEffect, m_IsSuperArmorBreak) =
                    (Has(12), Has(13), Has(14), Has(15), Has(16), Has(17));

                bool Has(int bit) => (value & 1 << bit) != 0;
            }
        }
    }
}

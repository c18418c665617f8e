namespace Tomoshibi;

/// <summary>Blows that split into several: the first hit comes at once with two shares of the damage, each further one later with one.</summary>
public sealed class BattleDelayAttackEntry
{
    /// <summary>Whoever was hit, as who he was then: dead shades are used again.</summary>
    public sealed class HitData(BattleCharacterBase target, DamageArg damageArg, int hitCount, float delayTime)
    {
        public readonly BattleCharacterBase m_Target = target;
        public readonly DamageArg m_DamageArg = damageArg;
        public readonly int m_HitCount = hitCount;
        public readonly float m_DelayTime = delayTime;
        public float m_DelayTimeCount;
        readonly ushort m_UnitId = target.UnitId;

        public bool IsGone => m_Target == null || m_Target.UnitId != m_UnitId;
        public int DueCount => (int)(m_DelayTimeCount / m_DelayTime);
    }

    List<HitData> m_HitDatas = [];
    BattleAttackCollider? m_Parent;

    public void Init(BattleAttackCollider parent)
    {
        m_HitDatas = [];
        m_Parent = parent;
    }

    public void HitEntry(HitData hitData) => m_HitDatas.Add(hitData);

    public void Update(float deltTime)
    {
        for (var i = 0; i < m_HitDatas.Count;)
        {
            if (Advance(m_HitDatas[i], deltTime))
                m_HitDatas.RemoveAt(i);
            else
                i++;
        }
    }

    public static float GetDamageRate(int hitNum, int currentNum) => (currentNum == 0 ? 2f : 1f) / (hitNum + 2);

    /// <summary>True when nothing more is to come.</summary>
    bool Advance(HitData hit, float deltTime)
    {
        var before = hit.DueCount;
        hit.m_DelayTimeCount += deltTime;
        var due = Math.Min(hit.DueCount, hit.m_HitCount);
        for (var i = before; i < due && !hit.IsGone; i++)
        {
            var arg = hit.m_DamageArg with { DamageRate = GetDamageRate(hit.m_HitCount, i + 1), IsCameraVib = false };
            var result = hit.m_Target.Damage(arg);
            m_Parent!.OnDamage(hit.m_Target, arg.Attacker, arg.AttackData, result, arg.HitPos);
        }
        return due >= hit.m_HitCount || hit.IsGone;
    }
}

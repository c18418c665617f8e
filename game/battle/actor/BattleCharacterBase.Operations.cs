namespace Tomoshibi;

/// <summary>Small things that others ask of an actor.</summary>
public partial class BattleCharacterBase
{
    const float WorstCriticalResist = 100f;

    public List<BattleBullet> BulletList => m_BulletList;
    public BattleBullet? LastBullet => m_BulletList.Count > 0 ? m_BulletList[^1] : null;

    /// <summary>Dies without a blow, once.</summary>
    public void Suicide(bool isOnDead)
    {
        if (IsDead)
            return;
        m_Hp = 0f;
        if (isOnDead)
            OnDead();
        ModeChange(CHARA_MODE.DEAD_FLY);
    }

    public virtual void ChargeMax()
    {
        m_Hp = MaxHp;
        IsDeadly = false;
        if (m_BattleUiMiniHp != null)
        {
            m_BattleUiMiniHp.Open();
            m_BattleUiMiniHp.Show(Vector3.Zero);
        }
        ModeChange(CHARA_MODE.WAIT);
    }

    /// <summary>The next of its sixteen numbers, which all come before any comes again.</summary>
    public float PopRandomTable()
    {
        var first = m_RandomTable[0];
        Array.Copy(m_RandomTable, 1, m_RandomTable, 0, m_RandomTable.Length - 1);
        m_RandomTable[^1] = first;
        return first;
    }

    public virtual int GetCoopRandom(int min, int max) => Dice.Range(min, max);

    public virtual void DestroyFakeClone()
    {
        ModeChange(CHARA_MODE.DEAD_FLY);
        SetNoGameTimeScale(NO_TIME_SCALE_TYPE.DAMAGE);
    }

    public float GetCriticalResist() =>
        Math.Clamp((EnemyResistMastVo?.critical_resist ?? 0f) + (m_Buff?.GetBuffParamSum(BUFF_ID.TECH_RESIST, 1f) ?? 0f), 0f, WorstCriticalResist);

    /// <summary>Whose leader skill somebody takes who copies one.</summary>
    public string GetCopiedLeaderSkillCharaID() => BattleCopyOtherCharaAnim.GetCopiedLeaderSkillCharaID(Id);
}

namespace Tomoshibi;

/// <summary>A deadly blow, or any blow answered by a quick tap, met only a wooden doll. That works a number of times.</summary>
public sealed class BattleWoodenDummyCtrl
{
    public const int CHAIN_INDEX_TAP = 6;
    public const int CHAIN_INDEX_ON_DEAD = 7;

    float m_PreHp, m_WoodenDummyTimesBackup;
    bool m_ApparentDeathFlg;

    public void Init(BattleCharacterBase parent)
    {
        m_WoodenDummyTimesBackup = parent.Buff!.GetBuffParamSum(BUFF_ID.WOODEN_DUMMY, 1f);
        foreach (var row in parent.m_BattleChain!.GetAll())
        {
            if (!IsWoodenDummyEnable(row))
                continue;
            row.NextConditionTypes[CHAIN_INDEX_TAP] = CONDITION.ON_STICK_TAP_WHEN_CAN_WOODEN_DUMMY;
            row.NextConditionTypes[CHAIN_INDEX_ON_DEAD] = CONDITION.ON_DEAD_WHEN_CAN_WOODEN_DUMMY;
            row.NextMotionIds[CHAIN_INDEX_TAP] = row.NextMotionIds[CHAIN_INDEX_ON_DEAD] = CHARA_MODE.WOODEN_DUMMY_START;
        }
    }

    public static bool IsWoodenDummyEnable(BattleChainData data) =>
        (CHARA_MODE)data.Id is >= CHARA_MODE.DAMAGE_START and < CHARA_MODE.DAMAGE_END
        && (data.Contains(CONDITION.ON_SUPER_SKILL) || data.Contains(CONDITION.ON_SUPER_SKILL_IN_AIR_DAMAGE));

    /// <summary>Before a blow lands. Until the doll shows, what counts is the health before the deadly one.</summary>
    public void Damage(BattleCharacterBase parent)
    {
        if (!m_ApparentDeathFlg)
            m_PreHp = parent.Hp;
    }

    public bool CheckAndSetOnDead(BattleBuff? buff)
    {
        if (buff?.IsBuff(BUFF_ID.WOODEN_DUMMY) != true)
            return false;
        m_ApparentDeathFlg = true;
        return true;
    }

    public bool CheckConditionOnDead(BattleCharacterBase parent)
    {
        if (!m_ApparentDeathFlg)
            return false;
        m_ApparentDeathFlg = false;
        WoodenDummyProcess(parent);
        return true;
    }

    public void WoodenDummyProcess(BattleCharacterBase parent)
    {
        parent.Hp = m_PreHp;
        parent.Buff!.SubBuffParam(BUFF_ID.WOODEN_DUMMY, 1f);
    }

    public void ChargeMax(BattleBuff buff)
    {
        var used = m_WoodenDummyTimesBackup - buff.GetBuffParamSum(BUFF_ID.WOODEN_DUMMY, 1f);
        if (used > 0f)
            buff.AttachBuffFromID(BUFF_ID.WOODEN_DUMMY, used, -1f);
    }
}

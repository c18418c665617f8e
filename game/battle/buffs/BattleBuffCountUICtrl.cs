namespace Tomoshibi;

/// <summary>Remembers how many counts somebody began with, so that they can be given back.</summary>
public sealed class BattleBuffCountUICtrl
{
    float m_SkillRecoveryRemainingMaxCount;

    public void Init(BattleCharacterBase parent) => m_SkillRecoveryRemainingMaxCount = parent.Buff?.GetBuffParamSum(BUFF_ID.COUNT_BUFF, 1f) ?? 0f;

    public void ChargeMax(BattleBuff buff)
    {
        var missing = m_SkillRecoveryRemainingMaxCount - buff.GetBuffParamSum(BUFF_ID.COUNT_BUFF, 1f);
        if (missing > 0f)
            buff.AttachBuffFromID(BUFF_ID.COUNT_BUFF, missing, -1f);
    }
}

namespace Tomoshibi;

/// <summary>Habits of a shade, in words.</summary>
public sealed class BattleEnemyAdditionalParam : BattleParamBase
{
    public const string NO_RESET_ON_CHANGE_ANIM = "NoResetOnChangeAnim";
    public const string INIT_BUFF_LOOP_EFFECT = "InitAttachBuffLoopEffect";
    public const string INIT_BUFF_CONDITION_UPDATE = "InitBuffConditionUpdate";
    public const string AUTO_TARGET_HEIGHT = "AutoTargetHeight";

    public bool IsResetOnChangeAnim => !m_Params.Contains(NO_RESET_ON_CHANGE_ANIM);
    public bool IsInitAttachBuffLoopEffect => m_Params.Contains(INIT_BUFF_LOOP_EFFECT);
    public bool IsAutoTargetHeight => m_Params.Contains(AUTO_TARGET_HEIGHT);
    /// <summary>A buff that looks at its condition from the start; empty for none.</summary>
    public string InitConditionUpdateBuff => m_Params.Select(static word => word.Split(':')).LastOrDefault(static parts => parts is [INIT_BUFF_CONDITION_UPDATE, _, ..])?[1] ?? "";
}

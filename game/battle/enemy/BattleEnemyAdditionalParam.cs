/*
 * Reads the habit words in m_Params once, in Awake, into fields that BattleEnemy asks for through
 * the properties. A habit whose word is missing keeps its default, and unknown words are passed
 * over in silence.
 */
namespace Tomoshibi;

/// <summary>Habits of a shade, given as words in its template.</summary>
public sealed class BattleEnemyAdditionalParam : BattleParamBase
{
    public const string NO_RESET_ON_CHANGE_ANIM = "NoResetOnChangeAnim";
    public const string INIT_BUFF_LOOP_EFFECT = "InitAttachBuffLoopEffect";
    public const string INIT_BUFF_CONDITION_UPDATE = "InitBuffConditionUpdate";
    public const string AUTO_TARGET_HEIGHT = "AutoTargetHeight";

    bool m_IsNoResetOnChangeAnim, m_IsInitAttachBuffLoopEffect, m_IsAutoTargetHeight;
    string m_InitConditionUpdateBuff = "";

    public bool IsResetOnChangeAnim => !m_IsNoResetOnChangeAnim;
    public bool IsInitAttachBuffLoopEffect => m_IsInitAttachBuffLoopEffect;
    public bool IsAutoTargetHeight => m_IsAutoTargetHeight;
    /// <summary>A buff that looks at its condition from the start; empty for none.</summary>
    public string InitConditionUpdateBuff => m_InitConditionUpdateBuff;

    protected override void Awake()
    {
        foreach (var word in m_Params)
            switch (word.Split(':'))
            {
                // The single-part patterns need the bare word; with a colon behind it, it matches
                // nothing.
                case [NO_RESET_ON_CHANGE_ANIM]: m_IsNoResetOnChangeAnim = true; break;
                case [INIT_BUFF_LOOP_EFFECT]: m_IsInitAttachBuffLoopEffect = true; break;
                case [AUTO_TARGET_HEIGHT]: m_IsAutoTargetHeight = true; break;
                // Takes the second part and ignores more: InitBuffConditionUpdate:abc:3 gives abc.
                // If the word comes twice, the later one wins.
                case [INIT_BUFF_CONDITION_UPDATE, var buff, ..]: m_InitConditionUpdateBuff = buff; break;
            }
    }
}

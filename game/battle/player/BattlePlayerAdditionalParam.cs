namespace Tomoshibi;

/// <summary>Words that a lantern-bearer's figure carries.</summary>
public sealed class BattlePlayerAdditionalParam : BattleParamBase
{
    const string INIT_BUFF_LOOP_EFFECT = "InitAttachBuffLoopEffect";

    /// <summary>What she has from the start shows from the start.</summary>
    public bool IsInitAttachBuffLoopEffect => m_IsInitAttachBuffLoopEffect;

    bool m_IsInitAttachBuffLoopEffect;

    protected override void Awake() => m_IsInitAttachBuffLoopEffect = m_Params.Contains(INIT_BUFF_LOOP_EFFECT);
}

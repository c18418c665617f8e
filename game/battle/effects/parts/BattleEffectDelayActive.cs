namespace Tomoshibi;

/// <summary>Shows something after a while of the battle's time, once.</summary>
public sealed class BattleEffectDelayActive : Component
{
    [Wired] Node m_Target = null!;
    [Wired] float m_ActiveTime;
    float m_TimeCount;

    protected override void Update()
    {
        if (SQ_BattleCtrl.Instance is var battle && battle == null)
            return;
        m_TimeCount += battle.GameDeltTime;
        if (m_TimeCount <= m_ActiveTime)
            return;
        m_Target.Active = true;
        Enabled = false;
    }
}

namespace Tomoshibi;

/// <summary>A display that only one person has.</summary>
public abstract class BattleExtraUICtrl : Component
{
    protected BattlePlayer? m_Player;

    public virtual void Init(BattlePlayer player)
    {
        m_Player = player;
        (Node.LocalPosition, Node.LocalScale, Node.LocalEulerAngles) = (default, Vector3.One, default);
    }

    /// <summary>Shows only while she is the one who is steered.</summary>
    public virtual void DisplayUpdate() => Node.Active = m_Player != null && SQ_BattleCtrl.Instance!.Player == m_Player;

    protected int SumOf(BUFF_ID id) => (int)(m_Player!.Buff?.GetBuffParamSum(id, 1f) ?? 0f);
}

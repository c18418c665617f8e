/*
 * Swings a node's local position about m_VibCenter until its time runs out. SetVib starts a shake,
 * replacing a running one, and ManualUpdate moves it on, called by Update or by the owner.
 */
namespace Tomoshibi;

/// <summary>Shakes its object: to and fro, each time a little less.</summary>
public sealed class BattleVib : Component
{
    const float Turn = 1f / 30f, Fading = -0.9f;

    Vector3 m_VibCenter, m_VibVector;
    float m_VibTime, m_VibStepCount;
    bool m_IsInit;

    /// <summary>Else its owner moves it on.</summary>
    public bool IsAutoUpdate { get; set; } = true;
    public bool IsVib => m_VibTime > 0f;
    public Vector3 VibVector => m_VibVector;

    /// <summary>Where it rests.</summary>
    public Vector3 VibCenter
    {
        get => m_VibCenter;
        set => Node.LocalPosition = m_VibCenter = value;
    }

    protected override void Start()
    {
        m_VibCenter = Node.LocalPosition;
        m_IsInit = true;
    }

    protected override void Update()
    {
        if (IsAutoUpdate)
            ManualUpdate();
    }

    public void SetVib(float strength, float time)
    {
        var angle = Dice.Range(0f, MathF.Tau);
        SetVib(new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0f) * strength, time);
    }

    public void SetVib(Vector3 vector, float time) => (m_VibVector, m_VibStepCount, m_VibTime) = (vector, 0f, time);

    public void ManualUpdate()
    {
        // Until Start has run, nothing moves.
        if (!m_IsInit)
            return;
        var time = SQ_BattleCtrl.Instance!.GameDeltTimeNoScale;
        m_VibTime -= time;
        // The last call, with the time used up, puts the node back on its centre.
        Node.LocalPosition = IsVib ? m_VibCenter + m_VibVector : m_VibCenter;
        if (!IsVib || (m_VibStepCount += time) < Turn)
            return;
        // After each 1/30 s the swing turns round and loses a tenth: 1, -0.9, 0.81.
        m_VibVector *= Fading;
        m_VibStepCount = 0f;
    }
}

namespace Tomoshibi;

/// <summary>A gauge that runs over whole levels: the whole part of its value counts full gauges, the rest is what it shows.</summary>
public class BaseGaugeCtrl : Component
{
    [Wired] protected TweenValue m_TweenValue = null!;
    [Wired] protected Image m_GaugeImage = null!;
    protected float m_CurrentValue, m_FromValue, m_ToValue;
    protected Action? m_ThresholdCallBack;
    protected int threshold_count;
    protected bool m_IsGaugeStop = true;
    protected bool m_IsResetOnMax;
    /// <summary>Full gauges below the value that was shown last.</summary>
    int shownLevel;

    public int m_ThresholdCount => threshold_count;
    public float m_Value => m_TweenValue.m_Value;
    public bool m_IsMoving => m_TweenValue.m_IsMoving;
    public bool isGaugeStop { get => m_IsGaugeStop; set => m_IsGaugeStop = value; }
    /// <summary>The last step of a run has reached a level of which nobody was told. To be asked before the gauge is set anew.</summary>
    public bool IsLastLevelUp() => LevelOf(m_Value) > shownLevel;

    /// <param name="a_From">Full gauges and the part that is shown.</param>
    /// <param name="a_OnUpdateCallBack">Gets every value; without one the earlier one stays.</param>
    /// <param name="a_ResetOnMax">A whole number is shown as an empty gauge.</param>
    public void Init(float a_From, Action<float>? a_OnUpdateCallBack, bool a_ResetOnMax)
    {
        m_IsResetOnMax = a_ResetOnMax;
        SetNextValue(a_From);
        m_IsGaugeStop = false;
        if (a_OnUpdateCallBack is not null)
            m_TweenValue.m_OnUpdateCallBack = a_OnUpdateCallBack;
    }

    public void SetNextValue(float a_From)
    {
        m_FromValue = a_From;
        m_TweenValue.SetValue(a_From);
        shownLevel = LevelOf(a_From);
        Show(a_From);
    }

    public virtual void Run(float a_From, float a_To, float a_Time, Action? a_CallBack, Action? a_ThresholdCallBack, float a_Delay, TweenEaseType a_EaseType)
    {
        (m_FromValue, m_ToValue, m_ThresholdCallBack) = (a_From, a_To, a_ThresholdCallBack);
        threshold_count = 0;
        shownLevel = LevelOf(a_From);
        m_TweenValue.Run(a_From, a_To, a_Time, a_Delay, a_EaseType, a_CallBack);
    }

    /// <summary>Breaks the movement off; its end is reported at once.</summary>
    public void Stop()
    {
        Tweens.Stop(Node, TweenKind.Value);
        m_TweenValue.DoCallBack();
        m_IsGaugeStop = true;
    }

    public void Release() => MemUtil.SafeDestroyImage(ref m_GaugeImage);

    protected override void Update()
    {
        if (m_IsGaugeStop)
            return;
        Show(m_Value);
        // A slow frame may cross several levels, and whoever is told of one may end the run with it.
        while (!m_IsGaugeStop && shownLevel < LevelOf(m_Value))
        {
            shownLevel++;
            threshold_count++;
            m_ThresholdCallBack?.Invoke();
        }
    }

    /// <summary>What the gauge shows of a value.</summary>
    protected float FillOf(float value) => m_IsResetOnMax || value > 1f ? value % 1f : value;

    int LevelOf(float value) => m_IsResetOnMax || value > 1f ? (int)value : 0;

    void Show(float value)
    {
        m_CurrentValue = FillOf(value);
        if (m_GaugeImage != null)
            m_GaugeImage.FillAmount = m_CurrentValue;
    }
}

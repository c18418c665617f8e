namespace Tomoshibi;

/// <summary>A number that runs from one value to another.</summary>
public class TweenValue : Component
{
    Action? m_CallBack;
    Tween? running;
    bool isMoving;

    public Action<float>? m_OnUpdateCallBack;
    public float m_Value { get; set; }
    public bool m_IsMoving => isMoving;

    public void Run(float a_From, float a_To, float a_Time, float a_Delay, TweenEaseType a_EaseType, Action? a_CallBack)
    {
        running?.Stop();
        m_CallBack = a_CallBack;
        SetValue(a_From);
        isMoving = true;
        running = Tweens.Value(Node, a_From, a_To, a_Time, SetValue, (Ease)a_EaseType, a_Delay, ended: DoCallBack);
    }

    public void SetValue(float value)
    {
        m_Value = value;
        m_OnUpdateCallBack?.Invoke(value);
    }

    /// <summary>The end of a run; whoever breaks one off calls it too.</summary>
    public void DoCallBack()
    {
        isMoving = false;
        m_CallBack?.Invoke();
        m_OnUpdateCallBack?.Invoke(m_Value);
    }
}

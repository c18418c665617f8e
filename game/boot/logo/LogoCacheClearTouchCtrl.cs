namespace Tomoshibi;

/// <summary>A finger that rests on the logos for two seconds asks for the downloaded data to be deleted. Single holds are not added up.</summary>
public sealed class LogoCacheClearTouchCtrl : Component, IPointerDown, IPointerUp
{
    const float TOUCH_MAX_SEC = 2f;

    float m_TouchStartTime;
    float m_ElapsedTouchTime;
    bool m_IsTouching;

    public void Init()
    {
        m_TouchStartTime = m_ElapsedTouchTime = 0f;
        m_IsTouching = false;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        m_TouchStartTime = (float)Clock.RealTime;
        m_IsTouching = true;
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        SetElapsedTouchTime();
        m_IsTouching = false;
    }

    public bool IsActiveClear()
    {
        if (m_IsTouching)
            SetElapsedTouchTime();
        return m_ElapsedTouchTime >= TOUCH_MAX_SEC;
    }

    void SetElapsedTouchTime() => m_ElapsedTouchTime = Math.Max(m_ElapsedTouchTime, (float)Clock.RealTime - m_TouchStartTime);
}

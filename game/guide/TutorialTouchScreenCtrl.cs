namespace Tomoshibi;

/// <summary>Lies over the whole screen: a tap anywhere goes on.</summary>
public class TutorialTouchScreenCtrl : Component, IPointerClick
{
    [Wired] Node m_ObjectTap = null!;

    Action? m_OnCallbackClick;

    public void Init(Action? m_callbackClick) => m_OnCallbackClick = m_callbackClick;

    /// <summary>The mark is hidden until it is asked for.</summary>
    public void SetActive(bool flag)
    {
        m_ObjectTap.Active = false;
        Node.Active = flag;
    }

    public void ActiveTapObject() => m_ObjectTap.Active = true;

    public virtual void OnPointerClick(PointerEvent pointer) => m_OnCallbackClick?.Invoke();
}

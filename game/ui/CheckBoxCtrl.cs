namespace Tomoshibi;

/// <summary>On or off, shown by two objects. A tap changes nothing by itself: the owner decides.</summary>
public sealed class CheckBoxCtrl : Component
{
    [Wired] Node m_On = null!;
    [Wired] Node m_Off = null!;
    [Wired] SimpleButtonCtrl m_Button = null!;

    protected override void OnDestroy()
    {
        SetButtonClickCallback(null);
        MemUtil.SafeDestroyGameObject(ref m_On);
        MemUtil.SafeDestroyGameObject(ref m_Off);
        MemUtil.SafeDestroy(ref m_Button);
    }

    public bool IsOn() => m_On.Active;

    public void SetOn(bool flag)
    {
        m_On.Active = flag;
        m_Off.Active = !flag;
    }

    public void ToggleOnOff() => SetOn(!IsOn());
    public void SetButtonClickCallback(Action? action) => m_Button.SetOnPointerClickCallback(action);
}

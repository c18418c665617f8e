namespace Tomoshibi;

/// <summary>Something to tap, without a look of its own.</summary>
public sealed class SimpleButtonCtrl : Component, IPointerClick
{
    Action? m_OnPointerClickCallback;

    public void SetOnPointerClickCallback(Action? action) => m_OnPointerClickCallback = action;
    public void OnPointerClick(PointerEvent pointer) => m_OnPointerClickCallback?.Invoke();
}

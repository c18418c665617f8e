/*
 * Passes each tap it receives to the callback set last; with null, taps have no effect.
 */
namespace Tomoshibi;

/// <summary>Catches taps over a whole area.</summary>
public sealed class ClickAllCtrl : Component, IPointerClick
{
    Action? m_OnPointerClickCallback;

    public void SetOnPointerClickCallback(Action? action) => m_OnPointerClickCallback = action;
    public void OnPointerClick(PointerEvent pointer) => m_OnPointerClickCallback?.Invoke();
}

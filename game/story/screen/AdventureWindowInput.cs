/*
 * Keeps one callback and calls it for each click while m_Interactive is true; setting another
 * replaces it, and null makes clicks do nothing.
 */
namespace Tomoshibi;

/// <summary>A tap anywhere on the story turns the page.</summary>
public sealed class AdventureWindowInput : Component, IPointerClick
{
    Action? m_OnPointerClickCallback;
    bool m_Interactive = true;

    public void SetOnPointerClickCallback(Action? callback) => m_OnPointerClickCallback = callback;
    public void SetInteractive(bool value) => m_Interactive = value;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (m_Interactive)
            m_OnPointerClickCallback?.Invoke();
    }
}

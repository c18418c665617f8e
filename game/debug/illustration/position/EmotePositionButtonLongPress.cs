namespace Tomoshibi;

/// <summary>Repeats what the button beside it does, as long as a finger holds it.</summary>
public sealed class EmotePositionButtonLongPress : Component, IPointerDown, IPointerUp, IPointerExit
{
    [Wired(Optional = true)] float m_HoldTime = 0.1f;
    Action? m_OnLongPress;
    PointerEvent? finger;
    float waited;

    protected override void Awake() => m_OnLongPress = Get<DebugAction>()!.Run;

    public void OnPointerDown(PointerEvent pointer) => (finger, waited) = (pointer, 0f);
    public void OnPointerUp(PointerEvent pointer) => finger = null;
    public void OnPointerExit(PointerEvent pointer) => finger = null;
    protected override void OnDisable() => finger = null;

    protected override void Update()
    {
        if (finger is null || (waited += Clock.UnscaledDelta) < m_HoldTime)
            return;
        waited -= m_HoldTime;
        // The lifted finger would count once more.
        finger.Used = true;
        OnLongPress();
    }

    public void OnLongPress() => m_OnLongPress?.Invoke();
}

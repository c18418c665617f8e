namespace Tomoshibi;

/// <summary>Reports how far a finger is drawn over the object, in canvas units. Receivers judge what counts.</summary>
public sealed class FlickInputCtrl : Component, IBeginDrag, IDrag, IEndDrag
{
    Vector2 m_StartPoint, m_EndPoint;
    Action<Vector2>? m_CallBackFlick, m_CallBackMove;

    public void SetCallbackFlick(Action<Vector2>? action) => m_CallBackFlick = action;
    public void SetCallbackMove(Action<Vector2>? action) => m_CallBackMove = action;

    public void OnBeginDrag(PointerEvent pointer) => (m_StartPoint, m_EndPoint) = (pointer.Travel, Vector2.Zero);

    public void OnDrag(PointerEvent pointer)
    {
        m_EndPoint = pointer.Travel;
        m_CallBackMove?.Invoke(m_EndPoint - m_StartPoint);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        m_CallBackFlick?.Invoke(pointer.Travel - m_StartPoint);
        m_StartPoint = m_EndPoint = Vector2.Zero;
    }
}

namespace Tomoshibi;

/// <summary>A panel that can be drawn out of the way.</summary>
public sealed class EmotePositionButtonsDragCtrl : Component, IPointerDown, IDrag
{
    Vector3 m_Offset;

    public void OnPointerDown(PointerEvent pointer) => m_Offset = Node.LocalPosition - Under(pointer);
    public void OnDrag(PointerEvent pointer) => Node.LocalPosition = Under(pointer) + m_Offset;

    Vector3 Under(PointerEvent pointer) => new(GetInParents<Canvas>()!.ToLocal(Node.Parent!, pointer.Position) ?? default, 0f);
}

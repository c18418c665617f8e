namespace Tomoshibi;

/// <summary>Whoever falls behind the one line is fetched; in company nobody should run past the other.</summary>
public sealed class BattlePvpWarpLine
{
    Node? m_LineObject, m_FrontLineObject;
    bool m_isCoop;

    public float LineX => m_LineObject != null ? m_LineObject.Position.X : 0f;
    public float FrontLineX => m_FrontLineObject != null ? m_FrontLineObject.Position.X : 0f;

    public void Init(Node? backLineObject, Node? frontLineObject, bool isCoop) => (m_LineObject, m_FrontLineObject, m_isCoop) = (backLineObject, frontLineObject, isCoop);

    public void UpdateManual() { }
}

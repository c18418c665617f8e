namespace Tomoshibi;

/// <summary>Turns to where it was in the last picture, so that what trails behind it lies on its way.</summary>
public sealed class BattleForwardTrace : Component
{
    Vector3 m_Pos;

    protected override void LateUpdate()
    {
        Node.LookAt(m_Pos, Vector3.UnitX);
        m_Pos = Node.Position;
    }
}

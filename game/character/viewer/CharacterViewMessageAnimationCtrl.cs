namespace Tomoshibi;

/// <summary>Moves the balloon, which belongs to the whole scene, and turns it with the layout.</summary>
public sealed class CharacterViewMessageAnimationCtrl : CharacterViewUIAnimationBase
{
    /// <summary>Where the balloon stands in the upright layout, and in the one that is turned by 90 degrees; the other one's place lies opposite.</summary>
    [Wired] Node m_HorizontalRectTransform = null!, m_VerticalRectTransform = null!;

    /// <summary>Whatever carries the balloon.</summary>
    public Node? Carrier { get; set; }
    protected override Node m_RectTransform => Carrier != null ? Carrier : Node;

    Vector3 m_WorldRightVerticalPosition, m_WorldLeftVerticalPosition;

    public override void Init()
    {
        m_HorizontalPosition = m_HorizontalRectTransform.LocalPosition;
        m_WorldLeftVerticalPosition = m_VerticalRectTransform.Position;
        m_WorldRightVerticalPosition = m_WorldLeftVerticalPosition with { X = -m_WorldLeftVerticalPosition.X, Y = -m_WorldLeftVerticalPosition.Y };
    }

    /// <summary>The carrier has another parent than the places.</summary>
    public override void InitRectTransform()
    {
        base.InitRectTransform();
        m_RectTransform.Position = LocalPosToWorldPos(m_HorizontalPosition);
    }

    public override void RightVerticalMove(float time) => WorldMove(m_WorldRightVerticalPosition, time);
    public override void LeftVerticalMove(float time) => WorldMove(m_WorldLeftVerticalPosition, time);
}

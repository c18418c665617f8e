namespace Tomoshibi;

/// <summary>Swings an arrow left and right, all arrows of a screen alike.</summary>
public sealed class ArrowAnimCtrl : Component
{
    /// <summary>Radians a frame.</summary>
    [Wired] float m_Speed;
    [Wired] float m_Width;
    Vector3 m_BasePos;

    protected override void Awake() => m_BasePos = Node.LocalPosition;
    protected override void Start() => m_BasePos = Node.LocalPosition;

    protected override void Update() => Node.LocalPosition = m_BasePos + new Vector3(m_Width * MathF.Sin(m_Speed * Clock.FrameCount), 0f, 0f);
}

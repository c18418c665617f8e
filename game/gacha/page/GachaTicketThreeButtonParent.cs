namespace Tomoshibi;

/// <summary>Where three buttons of a box stand side by side.</summary>
public sealed class GachaTicketThreeButtonParent : Component
{
    [Wired] Node m_ParentTransform = null!;

    public Node ParentTransform => m_ParentTransform;
}

/*
 * Holds the node that carries the balloon and shifts it sideways, between x 20 and x -94, at one
 * height.
 */
namespace Tomoshibi;

/// <summary>Where the navigator's balloon hangs.</summary>
public sealed class MyPageMessageParent : Component
{
    [Wired] Node m_CharacterMessageParent = null!;

    public Node characterMessageParent => m_CharacterMessageParent;

    public void ChangePosition(bool isFirst) => m_CharacterMessageParent.AnchoredPosition = new(isFirst ? 20f : -94f, 143f);
}

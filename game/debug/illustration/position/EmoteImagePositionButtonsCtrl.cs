/*
 * Shifts the wired node's local position by each step and leaves Z alone.
 */
namespace Tomoshibi;

public sealed class EmoteImagePositionButtonsCtrl : EmotePositionButtonsCtrl
{
    [Wired] Node m_Emote = null!;

    protected override void Move(Vector2 way) => m_Emote.LocalPosition += new Vector3(way, 0f);
}

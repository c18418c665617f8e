/*
 * Shifts the player's Coordinate by each step, not its node.
 */
namespace Tomoshibi;

public sealed class EmotePlayerPositionButtonsCtrl : EmotePositionButtonsCtrl
{
    [Wired] IllustrationPlayer m_Emote = null!;

    protected override void Move(Vector2 way) => m_Emote.Coordinate += way;
}

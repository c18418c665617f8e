/*
 * Component without members of its own, usable only as a marker.
 */
namespace Tomoshibi;

public sealed class BattleDebugCoopStart : Component
{
}
